import type { AdError, BannerAd, BannerStyle, HostPoint, InterstitialAd, RewardedVideoAd, Tells } from '../HostAds';

/** What WeChat makes a custom ad from. */
export interface WeChatCustomAdOptions {
  adUnitId: string;
  adIntervals?: number | null;
  style: HostPoint & { fixed: number; width?: number };
}

/** A small ad that WeChat draws over the game. The player can close it. */
export interface WeChatCustomAd extends Tells<{ error: AdError; close: undefined }> {
  show(): Promise<unknown>;
  hide(): Promise<unknown>;
  isShow(): boolean;
  destroy(): void;
}

/** The ads that WeChat offers to games. */
export interface WeChatAds {
  /** WeChat's own button in the top right corner, in the host's pixels. */
  getMenuButtonBoundingClientRect(): { readonly bottom: number };
  setKeepScreenOn(options: { keepScreenOn: boolean }): void;
  /** For one unit it may hand out the same object again. After a close it loads the next video by itself. */
  createRewardedVideoAd(options: { adUnitId: string }): RewardedVideoAd;
  createInterstitialAd(options: { adUnitId: string }): InterstitialAd;
  createBannerAd(options: { adUnitId: string; style: BannerStyle }): BannerAd;
  /** Since version 2.11.1. */
  createCustomAd(options: WeChatCustomAdOptions): WeChatCustomAd;
}
