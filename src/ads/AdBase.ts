import type { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { LogUtils } from '../foundation/utils/LogUtils';
import type { SaveFlag } from './NativeAdRecord';
import { sampleNativeAd } from './sampleNativeAd';
import { videoShow } from './VideoShow';

export const DefaultShowTimes = 5;

export type BannerHeard = (isShown: boolean) => void;

/**
 * All that any channel's ads can do. Here it does nothing or answers at once, so callers needn't know their channel. An
 * operation that does nothing never calls its callback.
 */
export class AdBase {
  isShowVideo = false;

  init(): void {}

  isValid(): boolean {
    return true;
  }

  onEnterGame(): void {}
  fillServerData(): void {}

  // Banners

  /** In design pixels. */
  getBannerHeight(): number {
    return 0;
  }

  /** Where games keep its place clear, `told` hears when the banner comes, and when it goes or is shown for something else. */
  showBannerAd(_unitId: string, visible: boolean, _told?: BannerHeard): void {
    console.log('showBannerAd', visible);
  }

  existBannerInst(): boolean {
    return false;
  }

  tryCreateBanner(_unitId: string): void {}
  loadBanner(): void {}
  showBanner(): void {}
  updateBanner(): void {}
  getBannerInfo(): void {}
  canShowNewBanner(): void {}
  preloadBanner(): void {}
  modifyRollRefCount(): void {}
  wxShowBannerRoll(): void {}
  wxHideBannerRoll(): void {}

  // Rewarded videos

  /** Has the unit's video ready for the next show. */
  checkAd(_unitId: string): void {}

  /** `videoShow` hears how it goes. Without videos, every one counts as watched. */
  showVideo(unitId: string, _report?: string | number): void {
    LogUtils.log('showVideo:', unitId);
    videoShow.end(true);
  }

  getVideoError(): boolean {
    return false;
  }

  getVideoInfo(_unitId: string): object | undefined {
    return undefined;
  }

  createVideo(_unitId: string): void {}

  // Interstitials and full-screen ads

  createInsertAd(): void {}
  showInsertAd(_unitId: string, _uiKey?: UI): void {}
  showVivoInsertAd(_unitId: string, _uiKey: UI): void {}
  closeInsertAd(): void {}
  showFullAd(): void {}

  // Native ads that the game draws: they come as `NATIVE_AD_FILL`

  showNativeAd(_saveFlag: SaveFlag, _unitId: string): void {}

  showNativeAdVivo(saveFlag: SaveFlag, unitId: string): void {
    EventMgr.inst.fire(Evt.NATIVE_AD_FILL, saveFlag, [sampleNativeAd(unitId)]);
  }

  tryReportAdShow(_adId: string): void {}
  tryReportAdClick(_adId: string): void {}
  loadNativeAd(): void {}
  loadNative(): void {}
  clickNativeAd(): void {}
  getNativeData(): void {}
  /** Whoever asked for the ad no longer shows it. */
  tryDestroyNativeAd(_saveFlag: SaveFlag): void {}

  // Native and template ads that the host draws

  showNative(_unitId: string, _cb?: (ok: boolean) => void): void {}
  hideNative(_unitId: string): void {}
  showCustomAd(_unitId: string, _cb?: (ok: boolean) => void): void {}
  hideCustomAd(_unitId: string): void {}

  // The host's boxes of other games

  showBox(): void {}
  showBoxIcon(_unitId: string, _type: number): void {}
  hideBoxIcon(_type: number): void {}
  ctrlPortalVis(_visible: boolean): void {}
  createMoreGame(): void {}
  showMoreGame(): void {}
  hideMoreGame(): void {}

  // The game's icon on the phone's desktop

  hasInstallShotcut(_cb: (installed: boolean) => void): void {}
  installShotcut(_cb: () => void): void {}
  installShortcut(): void {}
  getToDesktopOppo(): void {}
  tryAddToDesktopOppo(): void {}
  addDesk(_cb: (ok: boolean) => void): void {}
  checkDeskStatus(_cb: (exists: boolean) => void): void {}

  // The game's own page on Douyin

  openAwemeUserProfile(): void {}
  checkFollowState(): void {}
}
