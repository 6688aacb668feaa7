import type { NativeAdRecord } from '../../ads/NativeAdRecord';
import type { AdError, AdSize, BannerStyle, InterstitialAd, PlacedAd, RewardedVideoAd, Tells } from '../HostAds';
import type { QuickAnswers } from './QuickGame';

/** OPPO and Huawei know an ad's unit by the first name, vivo by the second, Xiaomi by the first. */
export type UnitOption = { readonly adUnitId: string } | { readonly posId: string };

/** `hide`: the banner is gone from the screen. `size` and `resize` are the same on different hosts. */
export interface QuickBannerAd extends PlacedAd, Tells<{ hide: undefined; size: AdSize; resize: AdSize }> {
  readonly style?: Partial<BannerStyle>;
}

/** An ad that comes as data, for the game to draw. The game tells the host what the player saw and tapped. */
export interface QuickNativeAd
  extends Tells<{ load: { readonly adList?: readonly NativeAdRecord[] } | undefined; error: AdError }> {
  load(): void;
  reportAdShow(ad: { adId: string }): void;
  reportAdClick(ad: { adId: string }): void;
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

/** The ads that the phone makers' hosts offer to games. What a version lacks is missing. */
export interface QuickGameAds {
  createRewardedVideoAd?(options: UnitOption): RewardedVideoAd;
  createBannerAd?(options: UnitOption & { adIntervals?: number; style?: object }): QuickBannerAd;
  createInterstitialAd?(options: UnitOption): InterstitialAd;
  createNativeAd?(options: UnitOption): QuickNativeAd;
  /** OPPO: a box of other games. */
  createGamePortalAd?(options: UnitOption): InterstitialAd;
  /** vivo */
  createNewNativeAd?(options: UnitOption): VivoNativeAd;
  /** vivo: an ad made from a template. */
  createCustomAd?(options: UnitOption & { style?: Partial<BannerStyle> & { gravity?: string } }): PlacedAd;
  /** vivo: a box of other games. */
  createBoxBannerAd?(options: UnitOption): PlacedAd;
  /** Xiaomi: boxes and icons of other games, by their type. */
  displayAd?(options: { type: number; upid: string } & QuickAnswers): void;
  closeAd?(options: { type: number } & QuickAnswers): void;
  /** Whether the game is on the phone's desktop. */
  hasShortcutInstalled?(answers: QuickAnswers & { complete?(): void }): void;
  installShortcut?(answers: QuickAnswers & { complete?(): void }): void;
}
