import { attempt } from '../../engine/host/report';
import { isVersionBigger } from '../../foundation/utils/compareVersion';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { AdError, RewardedVideoAd, VideoCloseResult } from '../../platform/HostAds';
import { host, type SystemInfo } from '../../platform/host';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { VideoShow } from '../VideoShow';

const VIDEO_SINCE = '2.0.4';

export interface VideoAdEntry {
  readonly id: string;
  readonly ad: RewardedVideoAd;
  readonly loadCb: () => void;
  readonly closeCb: (result: VideoCloseResult) => void;
  readonly errorCb: (error?: AdError) => void;
}

/** WeChat's ads: one rewarded video for each unit. Still to come: the banner and the interstitial. */
export class WXAdMgr extends AdBase {
  private _sys: SystemInfo | undefined;
  private readonly _videoAds = new Map<string, VideoAdEntry>();
  private readonly videoShow = new VideoShow();

  override init(): void {
    const { weChat } = host;
    if (!weChat) return;
    for (const unitId of [...this._videoAds.keys()]) this.dropVideo(unitId);
    attempt(() => weChat.setKeepScreenOn({ keepScreenOn: true }));
    this._sys = attempt(() => weChat.getSystemInfoSync());
    this.checkAd(Ad.VIDEO);
  }

  /** There is no banner to show yet, and nothing to say about it. */
  override showBannerAd(_unitId: string, _visible: boolean): void {}

  override getVideoInfo(unitId: string): VideoAdEntry | undefined {
    return this._videoAds.get(unitId);
  }

  override checkAd(unitId: string): void {
    if (unitId && !this._videoAds.has(unitId)) attempt(() => this.createVideo(unitId));
  }

  override showVideo(unitId: string, reportKey?: string | number): void {
    if (!host.weChat) return super.showVideo(unitId, reportKey);
    this.checkAd(unitId);
    this.videoShow.start(this.getVideoInfo(unitId)?.ad);
  }

  override createVideo(unitId: string): void {
    const { weChat } = host;
    if (!weChat) return;
    this._sys ??= weChat.getSystemInfoSync();
    if (!isVersionBigger(VIDEO_SINCE, this._sys)) return LogUtils.log('video version not ok:', this._sys?.SDKVersion);
    LogUtils.log('video create:', unitId);
    // WeChat may hand out the same ad again, which must not get its handlers twice.
    this.dropVideo(unitId);
    const ad = weChat.createRewardedVideoAd({ adUnitId: unitId });
    const entry = this.entryFor(unitId, ad);
    ad.onLoad(entry.loadCb);
    ad.onClose(entry.closeCb);
    ad.onError(entry.errorCb);
    this._videoAds.set(unitId, entry);
    // The error handler hears of a failure too.
    ad.load().catch(() => {});
  }

  private entryFor(id: string, ad: RewardedVideoAd): VideoAdEntry {
    return {
      id,
      ad,
      loadCb: () => LogUtils.log('video load success:', id),
      closeCb: (result) => this.videoShow.closed(ad, !result || Boolean(result.isEnded)),
      errorCb: (error) => {
        LogUtils.log('video error:', error);
        this.dropVideo(id);
        this.videoShow.failed(ad, error);
      },
    };
  }

  /** The next check makes a new one. */
  private dropVideo(unitId: string): void {
    const entry = this._videoAds.get(unitId);
    if (!entry) return;
    this._videoAds.delete(unitId);
    attempt(() => {
      entry.ad.offLoad(entry.loadCb);
      entry.ad.offClose(entry.closeCb);
      entry.ad.offError(entry.errorCb);
    });
  }
}
