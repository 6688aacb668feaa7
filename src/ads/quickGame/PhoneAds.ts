import { host } from '../../platform/host';
import { MiniGameAds } from '../MiniGameAds';
import type { SaveFlag } from '../NativeAdRecord';
import type { NativeAds } from './NativeAds';
import { askForShortcut, installShortcut } from './shortcut';

/** What the ads of all phone makers have in common besides: native ads that the game draws, and the icon on the desktop. */
export abstract class PhoneAds extends MiniGameAds {
  protected abstract readonly natives: NativeAds;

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
