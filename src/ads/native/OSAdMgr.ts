import { LogUtils } from '../../foundation/utils/LogUtils';
import { host } from '../../platform/host';
import { plat } from '../../platform/native/plat';
import { AdBase } from '../AdBase';
import { videoShow } from '../VideoShow';

const BANNER_HEIGHT = 220;

/** The ads of the native app shells. The shell loads and draws them, and knows each kind by its method alone. */
export class OSAdMgr extends AdBase {
  /** How many screens want the banner of an id. */
  private readonly _bannerads = new Map<string, number>();
  private isVideoLoaded = false;

  override init(): void {
    this._bannerads.clear();
    plat.call('loadVideo');
    plat.call('loadInsert');
  }

  override getBannerHeight(): number {
    return BANNER_HEIGHT;
  }

  /** It shows from the first screen that wants it to the last. */
  override showBannerAd(unitId: string, visible: boolean): void {
    const wanted = Math.max(0, (this._bannerads.get(unitId) ?? 0) + (visible ? 1 : -1));
    this._bannerads.set(unitId, wanted);
    if (visible && wanted === 1) plat.call('showBanner');
    if (!visible && wanted === 0) plat.call('hideBanner');
  }

  override checkAd(_unitId: string): void {
    if (this.isVideoLoaded) return;
    this.isVideoLoaded = true;
    plat.call('loadVideo');
  }

  /** The shell tells the bridge how it went. */
  override showVideo(unitId: string, report?: string | number): void {
    if (!host.nativeShell) return super.showVideo(unitId, report);
    LogUtils.log('android showVideo:');
    videoShow.began(false);
    plat.ctrlVideoStatus(true);
    plat.call('showVideo');
  }

  override createInsertAd(): void {
    plat.call('loadInsert');
  }

  override showInsertAd(_unitId: string): void {
    plat.ctrlVideoStatus(true);
    plat.call('showInsert');
  }

  override showFullAd(): void {
    plat.call('showFullAd');
  }

  override showNative(_unitId: string): void {
    plat.call('showNative');
  }

  override hideNative(_unitId: string): void {
    plat.call('hideNative');
  }
}
