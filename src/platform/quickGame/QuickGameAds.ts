import type { NativeAdRecord } from '../../ads/NativeAdRecord';
import type { AdError, AdSize, BannerStyle, RewardedVideoAd, Tells, VideoCloseResult } from '../HostAds';
import type { QuickAnswers } from './QuickGame';

/** OPPO and Huawei know an ad's unit by the first name, vivo by the second, Xiaomi by the first. */
export type UnitOption = { readonly adUnitId: string } | { readonly posId: string };

export interface QuickVideoAd extends RewardedVideoAd, Tells<{ close: VideoCloseResult }> {
  destroy?(): void;
}

/** `hide`: the banner is gone from the screen. `size` and `resize` are the same on different hosts. */
export interface QuickBannerAd
  extends Tells<{ load: undefined; error: AdError; close: undefined; hide: undefined; size: AdSize; resize: AdSize }> {
  readonly style?: Partial<BannerStyle>;
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
}

export interface QuickInterstitialAd extends Tells<{ load: undefined; close: undefined; error: AdError }> {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
}

/** An ad that comes as data, for the game to draw. The game tells the host what the player saw and tapped. */
export interface QuickNativeAd
  extends Tells<{ load: { readonly adList?: readonly NativeAdRecord[] } | undefined; error: AdError }> {
  load(): void;
  reportAdShow(ad: { adId: string }): void;
  reportAdClick(ad: { adId: string }): void;
  destroy(): void;
}

/** OPPO: a box of other games. */
export interface OppoPortalAd extends Tells<{ load: undefined; close: undefined; error: AdError }> {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
}

/** vivo: a native ad that the host draws itself. */
export interface VivoNativeAd
  extends Tells<{
    load: { readonly adList?: readonly { adId: string }[] } | undefined;
    close: undefined;
    error: AdError;
  }> {
  show(options: { adId: string; formType: number; style: { gravity: string }; width?: number }): Promise<unknown>;
  hide(): void;
  destroy(): void;
}

/** vivo: an ad made from a template. */
export interface VivoCustomAd extends Tells<{ close: undefined; error: AdError }> {
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
}

/** vivo: a box of other games. */
export interface VivoBoxAd extends Tells<{ load: undefined; close: undefined; error: AdError }> {
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
}

/** The ads that the phone makers' hosts offer to games. What a version lacks is missing. */
export interface QuickGameAds {
  createRewardedVideoAd?(options: UnitOption): QuickVideoAd;
  createBannerAd?(options: UnitOption & { adIntervals?: number; style?: object }): QuickBannerAd;
  createInterstitialAd?(options: UnitOption): QuickInterstitialAd;
  createNativeAd?(options: UnitOption): QuickNativeAd;
  /** OPPO */
  createGamePortalAd?(options: UnitOption): OppoPortalAd;
  /** vivo */
  createNewNativeAd?(options: UnitOption): VivoNativeAd;
  /** vivo */
  createCustomAd?(options: UnitOption & { style?: Partial<BannerStyle> & { gravity?: string } }): VivoCustomAd;
  /** vivo */
  createBoxBannerAd?(options: UnitOption): VivoBoxAd;
  /** Xiaomi: boxes and icons of other games, by their type. */
  displayAd?(options: { type: number; upid: string } & QuickAnswers): void;
  closeAd?(options: { type: number } & QuickAnswers): void;
  /** Whether the game is on the phone's desktop. */
  hasShortcutInstalled?(answers: QuickAnswers & { complete?(): void }): void;
  installShortcut?(answers: QuickAnswers & { complete?(): void }): void;
}
