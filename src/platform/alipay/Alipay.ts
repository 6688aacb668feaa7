import type { BannerStyle, PlacedAd, RewardedVideoAd } from '../HostAds';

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
