import type { RewardedVideoAd } from '../HostAds';

/** An ad that shows over the game or beside it. */
export interface PlacedAd {
  show(): Promise<void>;
  hide(): Promise<void>;
  destroy(): void;
  onLoad(listener: () => void): void;
  onClose(listener: () => void): void;
  onError(listener: (error?: { errCode?: number }) => void): void;
  offLoad(listener: () => void): void;
  offClose(listener: () => void): void;
  offError(listener: (error?: { errCode?: number }) => void): void;
}

export interface BannerStyle {
  left: number;
  top: number;
  width: number;
}

/** What the game uses of Alipay: its ads. */
export interface Alipay {
  getSystemInfo(answers: {
    success?(system: { screen: { width: number; height: number } }): void;
    fail?(): void;
  }): void;
  createRewardedAd(options: { adUnitId: string }): RewardedVideoAd;
  createInterstitialAd(options: { adUnitId: string }): PlacedAd;
  /** It follows changes of its style. */
  createBannerAd(options: { posId: string; style: BannerStyle }): PlacedAd & { readonly style: BannerStyle };
}
