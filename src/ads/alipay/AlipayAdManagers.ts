/*
 * Connects the reward layer to the ads of Alipay's global `my` object. Starting up asks for the
 * screen's size and creates the one banner; videos and interstitials are created anew at each
 * request. Outside Alipay `my` is undefined, and the optional calls then create nothing.
 */
import { attempt } from '../../engine/host/report';
import type { Alipay } from '../../platform/alipay/Alipay';
import { LayerBanner } from '../reward/LayerBanner';
import { playVideoOnce } from '../reward/playVideoOnce';
import type { VideoAnswer } from '../VideoShow';

export const ALIPAY_UNITS = {
  video: import.meta.env.VITE_ALIPAY_AD_VIDEO ?? '',
  interstitial: import.meta.env.VITE_ALIPAY_AD_INSERT ?? '',
  banner: import.meta.env.VITE_ALIPAY_AD_BANNER ?? '',
};

const BANNER_ABOVE_BOTTOM = 300;

/** Until Alipay has told the screen's size, it is taken for a usual one. */
const screen = { width: 750, height: 1334 };
let isStarted = false;

const alipay = (): Alipay | undefined => (globalThis as { my?: Alipay }).my;

const banner = new LayerBanner(() => {
  const { banner: posId } = ALIPAY_UNITS;
  // Read when the banner is created, so a size that arrives later no longer changes this width.
  const style = { left: 0, top: 0, width: screen.width };
  return posId ? alipay()?.createBannerAd({ posId, style }) : undefined;
});

/** Alipay's ads, for the reward layer. */
export const AlipayAdManagers = {
  InitAdManger(_log: boolean): void {
    if (isStarted) return;
    isStarted = true;
    // Written into the shared object, because the answer comes by callback and the banner reads
    // the height at each show.
    attempt(() => alipay()?.getSystemInfo({ success: (system) => Object.assign(screen, system.screen) }));
    banner.create();
  },

  /** A build without a unit has no videos, and pays at once. */
  AlipayPlayVideo(adId: string, result: VideoAnswer): void {
    if (!adId) return result(true);
    playVideoOnce(
      attempt(() => alipay()?.createRewardedAd({ adUnitId: adId })),
      result,
    );
  },

  AlipayShowBanenr(_index: number): void {
    banner.show(({ style }) => {
      // On the usual screen this is 1334 - 300 = 1034 from the top.
      style.top = screen.height - BANNER_ABOVE_BOTTOM;
    });
  },

  AlipayHideBanner(): void {
    banner.hide();
  },

  AlipayShowInterstitialAd(adId: string): void {
    if (!adId) return;
    const ad = attempt(() => alipay()?.createInterstitialAd({ adUnitId: adId }));
    // It shows only once it has loaded, and a refused show is dropped silently.
    ad?.onLoad(() => ad.show().catch(() => {}));
  },
};
