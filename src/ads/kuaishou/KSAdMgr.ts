/*
 * Keeps one Kuaishou video and one interstitial ready and replaces each when it closes. Videos are
 * wrapped as `PlayableVideo` and handed to `videoShow`, which is told of rewards and closings;
 * interstitials are shown directly and pause the sound meanwhile. Handlers compare their own ad
 * with the current field, because the host may still report on one that has been replaced.
 */
import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { PlayableVideo } from '../../platform/HostAds';
import { host } from '../../platform/host';
import type { KuaishouInterstitialAd } from '../../platform/kuaishou/KuaishouAds';
import { FULL_AD_OVER } from '../../platform/native/plat';
import { AudioMgr } from '../../ui/audio/AudioMgr';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { videoShow } from '../VideoShow';

/** Kuaishou's ads: a rewarded video and an interstitial. Each is made anew after it was shown. */
export class KSAdMgr extends AdBase {
  private video: PlayableVideo | undefined;
  private _insertAds: KuaishouInterstitialAd | undefined;
  private isSoundHeld = false;

  override init(): void {
    this.checkAd(Ad.VIDEO);
    this.checkInsertAd(Ad.INSERT);
  }

  override checkAd(unitId: string): void {
    if (unitId && !this.video) attempt(() => this.createVideo(unitId));
  }

  override getVideoInfo(): PlayableVideo | undefined {
    return this.video;
  }

  /** A build without a unit has no videos, and pays at once. */
  override showVideo(unitId: string, report?: string | number): void {
    if (!host.kuaishou || !unitId) return super.showVideo(unitId, report);
    this.checkAd(unitId);
    // The same wrapper is passed on reward and on close, so that `videoShow` can tell which video
    // is meant.
    videoShow.start(this.video);
  }

  override createVideo(unitId: string): void {
    const ad = host.kuaishou?.createRewardedVideoAd({ adUnitId: unitId });
    if (!ad) return;
    const video: PlayableVideo = {
      show: () => new Promise<void>((success, fail) => ad.show({ success, fail })),
      // It can't be asked to load, so a refusal is final.
      load: () => Promise.reject(),
    };
    this.video = video;
    ad.onReward(() => videoShow.paid(video));
    ad.onClose(() => {
      // Emptied first, since `checkAd` makes nothing while a video is there.
      if (this.video === video) this.video = undefined;
      this.checkAd(unitId);
      EventMgr.inst.fire(FULL_AD_OVER);
      // Told as unpaid on every close. After a reward the video already has its answer from
      // `paid`.
      videoShow.closed(video, false);
    });
  }

  override showInsertAd(unitId: string): void {
    if (videoShow.isOn) return;
    const ad = this._insertAds;
    // Without an ad this call only prepares one; a later call shows it.
    if (!ad) return this.checkInsertAd(unitId);
    const success = (): void => {
      // Hosts may say so again once the player has closed it.
      if (this._insertAds === ad) this.holdSound(true);
    };
    const fail = (error: unknown): void => LogUtils.log('插屏视频播放失败: ', error);
    attempt(() => ad.show({ success, fail }));
  }

  /** While the interstitial shows. */
  private holdSound(held: boolean): void {
    // Repeats do nothing, so an error followed by a close resumes the sound once, and an ad that
    // never showed resumes nothing.
    if (held === this.isSoundHeld) return;
    this.isSoundHeld = held;
    if (held) AudioMgr.inst.pauseAll();
    else AudioMgr.inst.resumeAll();
  }

  private checkInsertAd(unitId: string): void {
    if (!unitId || this._insertAds) return;
    const ad = attempt(() => host.kuaishou?.createInterstitialAd({ adUnitId: unitId }));
    if (!ad) return;
    this._insertAds = ad;
    ad.onError((error) => {
      LogUtils.log('插屏视频显示失败: ', error);
      // It is not replaced here, so a unit that keeps failing can't start an endless round of new
      // ads.
      if (this._insertAds === ad) this._insertAds = undefined;
      this.holdSound(false);
    });
    ad.onClose(() => {
      this.holdSound(false);
      // The field must be empty before `checkInsertAd`, which returns at once while an ad is held.
      if (this._insertAds === ad) this._insertAds = undefined;
      this.checkInsertAd(unitId);
      EventMgr.inst.fire(FULL_AD_OVER);
    });
  }
}
