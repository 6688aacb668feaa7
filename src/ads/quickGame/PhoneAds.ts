import { host } from '../../platform/host';
import { AdBase } from '../AdBase';
import { Ad } from '../AdDefine';
import type { SaveFlag } from '../NativeAdRecord';
import type { RewardedVideos, VideoAdEntry } from '../RewardedVideos';
import type { NativeAds } from './NativeAds';
import { askForShortcut, installShortcut } from './shortcut';

/** What the ads of all phone makers have in common: videos, native ads that the game draws, and the icon on the desktop. */
export abstract class PhoneAds extends AdBase {
  protected abstract readonly bannerHeight: number;
  protected abstract readonly videos: RewardedVideos;
  protected abstract readonly natives: NativeAds;

  override init(): void {
    this.videos.clear();
    this.checkAd(Ad.VIDEO);
  }

  /** Screens leave no room for a banner that this build has no unit for. */
  override getBannerHeight(): number {
    return Ad.BANNER ? this.bannerHeight : 0;
  }

  override checkAd(unitId: string): void {
    if (this.hasVideos()) this.videos.check(unitId);
  }

  override getVideoInfo(unitId: string): VideoAdEntry | undefined {
    return this.videos.get(unitId);
  }

  /** A build without a unit has no videos, and pays at once. So does a host that is too old for them. */
  override showVideo(unitId: string, report?: string | number): void {
    if (unitId && this.hasVideos()) this.videos.show(unitId);
    else super.showVideo(unitId, report);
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
    installShortcut(cb);
  }

  protected hasVideos(): boolean {
    return host.quickGame !== undefined;
  }
}
