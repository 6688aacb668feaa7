/*
 * Connects the shared phone ad calls to Xiaomi's host: rewarded videos, interstitials, native ads
 * and boxes of other games. Host calls that may fail go through `attempt`, and optional calls let
 * a host without a feature pass quietly. Boxes need memory of their own, since one can appear
 * after its screen has asked to hide it.
 */
import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../../platform/host';
import type { SaveFlag } from '../NativeAdRecord';
import { NativeAds } from '../quickGame/NativeAds';
import { PhoneAds } from '../quickGame/PhoneAds';
import { RewardedVideos } from '../RewardedVideos';
import { videoShow } from '../VideoShow';
import { XmBanner } from './XmBanner';

/** Xiaomi's ads, and its boxes and icons of other games. */
export class XmAdsMgr extends PhoneAds {
  protected readonly bannerHeight = 115;
  protected readonly banner = new XmBanner();
  /**
   * Types asked for and not hidden since. `success` looks here when the box finally appears.
   */
  private readonly wantedBoxes = new Set<number>();
  protected readonly natives = new NativeAds();
  protected readonly videos = new RewardedVideos({
    make: (adUnitId) => host.quickGame?.createRewardedVideoAd?.({ adUnitId }),
    loadsAgain: true,
    alwaysTellsResult: true,
  });

  override showInsertAd(unitId: string): void {
    if (!unitId || videoShow.isOn) return;
    const ad = attempt(() => host.quickGame?.createInterstitialAd?.({ adUnitId: unitId }));
    // Each call makes a new interstitial, so a closed one is given up and not kept for another
    // show.
    ad?.onClose(() => attempt(() => ad.destroy()));
    ad?.show().then(
      () => this.banner.hide(),
      (error) => LogUtils.log('insert error:', error),
    );
  }

  override showNativeAdVivo(saveFlag: SaveFlag, unitId: string): void {
    // Without a unit the request is answered at once with null, so whoever waits for the fill
    // event isn't left without an answer.
    if (!unitId) EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, null);
    else if (host.quickGame) this.natives.request(saveFlag, unitId);
    else super.showNativeAdVivo(saveFlag, unitId);
  }

  override showBoxIcon(unitId: string, type: number): void {
    if (!unitId) return;
    this.wantedBoxes.add(type);
    // It took so long that its screen has closed.
    const success = (): unknown => this.wantedBoxes.has(type) || this.hideBoxIcon(type);
    attempt(() => host.quickGame?.displayAd?.({ type, upid: unitId, success }));
  }

  override hideBoxIcon(type: number): void {
    // Taken out before the host is called, so a box that appears later finds itself unwanted and
    // is closed again.
    this.wantedBoxes.delete(type);
    attempt(() => host.quickGame?.closeAd?.({ type }));
  }
}
