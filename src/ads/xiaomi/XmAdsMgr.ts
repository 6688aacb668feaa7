import { attempt } from '../../engine/host/report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../../platform/host';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import type { SaveFlag } from '../NativeAdRecord';
import { NativeAds } from '../quickGame/NativeAds';
import { askForShortcut, installShortcut } from '../quickGame/shortcut';
import { RewardedVideos } from '../RewardedVideos';
import { XmBanner } from './XmBanner';

const BANNER_HEIGHT = 115;

/** Xiaomi's ads, and its boxes and icons of other games. */
export class XmAdsMgr extends AdBase {
  private readonly banner = new XmBanner();
  private readonly natives = new NativeAds();
  private readonly videos = new RewardedVideos({
    make: (adUnitId) => host.quickGame?.createRewardedVideoAd?.({ adUnitId }),
    loadsAgain: true,
    alwaysTellsResult: true,
  });

  override init(): void {
    this.videos.clear();
    this.checkAd(Ad.VIDEO);
  }

  override getBannerHeight(): number {
    return Ad.BANNER ? BANNER_HEIGHT : 0;
  }

  override showBannerAd(unitId: string, visible: boolean): void {
    if (!unitId || !host.quickGame) return;
    if (visible) this.banner.show(unitId);
    else this.banner.hide();
  }

  override checkAd(unitId: string): void {
    if (host.quickGame) this.videos.check(unitId);
  }

  /** A build without a unit has no videos, and pays at once. */
  override showVideo(unitId: string, report?: string | number): void {
    if (unitId && host.quickGame) this.videos.show(unitId);
    else super.showVideo(unitId, report);
  }

  override showInsertAd(unitId: string): void {
    if (!unitId) return;
    const ad = attempt(() => host.quickGame?.createInterstitialAd?.({ adUnitId: unitId }));
    ad?.onClose(() => attempt(() => ad.destroy()));
    ad?.show().then(
      () => this.banner.hide(),
      (error) => LogUtils.log('insert error:', error),
    );
  }

  override showNativeAdVivo(saveFlag: SaveFlag, unitId: string): void {
    if (!unitId) EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, null);
    else if (host.quickGame) this.natives.request(saveFlag, unitId);
    else super.showNativeAdVivo(saveFlag, unitId);
  }

  override tryDestroyNativeAd(saveFlag: SaveFlag): void {
    this.natives.destroy(saveFlag);
  }

  override tryReportAdShow(adId: string): void {
    this.natives.reportShow(adId);
  }

  override tryReportAdClick(adId: string): void {
    this.natives.reportClick(adId);
  }

  override showBoxIcon(unitId: string, type: number): void {
    if (unitId) attempt(() => host.quickGame?.displayAd?.({ type, upid: unitId }));
  }

  override hideBoxIcon(type: number): void {
    attempt(() => host.quickGame?.closeAd?.({ type }));
  }

  override hasInstallShotcut(cb: (installed: boolean) => void): void {
    askForShortcut(cb);
  }

  override installShotcut(cb: () => void): void {
    installShortcut(cb);
  }
}
