import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { host } from '../../platform/host';
import { FlashTextMgr } from '../../shell/toasts/FlashTextMgr';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import { adClocks } from '../adClocks';
import type { SaveFlag } from '../NativeAdRecord';
import { RewardedVideos, type VideoAdEntry } from '../RewardedVideos';
import { BannerOrNative } from './BannerOrNative';
import { isHostSince } from './hostVersion';
import type { NativeAds } from './NativeAds';
import { PacedBanner } from './PacedBanner';
import { askForShortcut, installShortcut } from './shortcut';

const VIDEO_SINCE = 1051;
const BANNER_HEIGHT = 150;
/** Seconds of play before the first banner. */
const QUIET_START = 60;

/** What OPPO's and Huawei's ads have in common. */
export abstract class MakerAds extends AdBase {
  protected abstract readonly bannerSince: number;
  protected abstract readonly nativeSince: number;
  protected abstract readonly natives: NativeAds;
  protected readonly place = new BannerOrNative();
  private readonly banner = new PacedBanner();
  private readonly videos = new RewardedVideos({
    make: (adUnitId) => host.quickGame?.createRewardedVideoAd?.({ adUnitId }),
    isUsedOnce: true,
    needsLoad: true,
  });

  override init(): void {
    this.banner.init();
    this.videos.clear();
    this.checkAd(Ad.VIDEO);
  }

  override getBannerHeight(): number {
    return Ad.BANNER ? BANNER_HEIGHT : 0;
  }

  override showBannerAd(unitId: string, visible: boolean): void {
    if (!unitId || !isHostSince(this.bannerSince) || adClocks.played < QUIET_START) return;
    if (!visible && this.place.giveBack('banner')) this.banner.hide();
    if (visible && this.banner.mayShow && this.place.take('banner')) this.banner.show(unitId);
  }

  override checkAd(unitId: string): void {
    if (isHostSince(VIDEO_SINCE)) this.videos.check(unitId);
  }

  override getVideoInfo(unitId: string): VideoAdEntry | undefined {
    return this.videos.get(unitId);
  }

  /** A build without a unit has no videos, and pays at once. So does a host that is too old for them. */
  override showVideo(unitId: string, report?: string | number): void {
    if (unitId && isHostSince(VIDEO_SINCE)) this.videos.show(unitId);
    else super.showVideo(unitId, report);
  }

  override showNativeAd(saveFlag: SaveFlag, unitId: string): void {
    if (!unitId || (host.quickGame && !isHostSince(this.nativeSince))) {
      EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, null, unitId);
    } else if (host.quickGame) {
      this.natives.request(saveFlag, unitId);
    } else {
      TimerMgr.inst.once(1, () => this.showNativeAdVivo(saveFlag, unitId));
    }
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

  override hasInstallShotcut(cb: (installed: boolean) => void): void {
    askForShortcut(cb);
  }

  override installShotcut(cb: () => void): void {
    installShortcut(cb, () => FlashTextMgr.toast(Lg.AD.SHORTCUT_LATER));
  }
}
