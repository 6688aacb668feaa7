import type { BannerAd, BannerStyle, InterstitialAd, RewardedVideoAd } from '../HostAds';

/** The ads that ByteDance's apps offer to games. Old versions lack some. */
export interface ByteDanceAds {
  canIUse?(method: string): boolean;
  createRewardedVideoAd?(options: { adUnitId: string }): RewardedVideoAd;
  createInterstitialAd?(options: { adUnitId: string }): InterstitialAd;
  /** The host shows another ad in it after so many seconds. */
  createBannerAd?(options: { adUnitId: string; adIntervals: number; style: BannerStyle }): BannerAd;
}
