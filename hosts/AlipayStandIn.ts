/*
 * Answers the game's questions about the screen and keeps each ad that it creates in a list, where
 * a test can find it. Interstitials and banners are both `PlacedAdStandIn`, which holds its
 * listeners by event. Showing or hiding such an ad reports nothing by itself: load, close and
 * error come only when somebody calls `tell`.
 */
import type { Alipay } from '../src/platform/alipay/Alipay';
import type { BannerStyle, PlacedAd } from '../src/platform/HostAds';
import { RewardedVideoStandIn } from './RewardedVideoStandIn';

/** Alipay, for tests and development: put one on the global `my`. */
export class AlipayStandIn implements Alipay {
  screen = { width: 360, height: 640 };
  readonly videos: RewardedVideoStandIn[] = [];
  readonly interstitials: PlacedAdStandIn[] = [];
  readonly banners: (PlacedAdStandIn & { style: BannerStyle })[] = [];

  getSystemInfo({ success }: Parameters<Alipay['getSystemInfo']>[0]): void {
    success?.({ screen: this.screen });
  }

  createRewardedAd({ adUnitId }: { adUnitId: string }): RewardedVideoStandIn {
    const video = new RewardedVideoStandIn(adUnitId);
    this.videos.push(video);
    return video;
  }

  createInterstitialAd({ adUnitId }: { adUnitId: string }): PlacedAdStandIn {
    const ad = new PlacedAdStandIn(adUnitId);
    this.interstitials.push(ad);
    return ad;
  }

  createBannerAd({ posId, style }: { posId: string; style: BannerStyle }): PlacedAdStandIn & { style: BannerStyle } {
    // The style is put on the ad itself, so the game and `banners` hold the same object.
    const banner = Object.assign(new PlacedAdStandIn(posId), { style });
    this.banners.push(banner);
    return banner;
  }
}

/** An ad that shows until the game hides it. Call `tell` for what happens to it. */
export class PlacedAdStandIn implements PlacedAd {
  isShown = false;
  isDestroyed = false;
  private readonly listeners = {
    load: new Set<() => void>(),
    close: new Set<() => void>(),
    error: new Set<() => void>(),
  };

  constructor(readonly unit: string) {}

  tell(event: 'load' | 'close' | 'error', ...told: { errCode: number }[]): void {
    // Set before the listeners run, so that one which shows the ad again at once leaves it shown.
    if (event !== 'load') this.isShown = false;
    // Goes through a copy, so listeners may add or remove others meanwhile without changing this
    // round.
    for (const listener of [...this.listeners[event]] as ((...told: object[]) => void)[]) listener(...told);
  }

  /**
   * Succeeds even if no load was told.
   */
  async show(): Promise<void> {
    this.isShown = true;
  }

  async hide(): Promise<void> {
    this.isShown = false;
  }

  /**
   * The listeners stay, so `tell` still reaches them afterwards.
   */
  destroy(): void {
    this.isShown = false;
    this.isDestroyed = true;
  }

  /**
   * These are fields with arrow functions, so they keep their ad when passed around on their own.
   * Adding the same listener twice has it called once.
   */
  onLoad = (listener: () => void): void => void this.listeners.load.add(listener);
  onClose = (listener: () => void): void => void this.listeners.close.add(listener);
  onError = (listener: () => void): void => void this.listeners.error.add(listener);
  offLoad = (listener: () => void): void => void this.listeners.load.delete(listener);
  offClose = (listener: () => void): void => void this.listeners.close.delete(listener);
  offError = (listener: () => void): void => void this.listeners.error.delete(listener);
}
