import { attempt } from '../../engine/host/report';
import type { PlacedAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { quickGameSystem } from '../quickGame/hostVersion';
import { LayerBanner } from '../reward/LayerBanner';
import { playVideoOnce } from '../reward/playVideoOnce';
import type { VideoAnswer } from '../VideoShow';

export const VIVO_UNITS = {
  video: import.meta.env.VITE_VIVO_AD_VIDEO ?? '',
  center: import.meta.env.VITE_VIVO_AD_CUSTOM_CENTER ?? '',
  bottom: import.meta.env.VITE_VIVO_AD_CUSTOM_BOTTOM ?? '',
  interstitial: import.meta.env.VITE_VIVO_AD_INSERT ?? '',
  banner: import.meta.env.VITE_VIVO_AD_BANNER ?? '',
  box: import.meta.env.VITE_VIVO_AD_BOX ?? '',
};

const INSERT_PAUSE_MS = 3000;
const USUAL_HEIGHT = 1334;
const CUSTOM_WIDTH = 720;
/** A share of the screen's height. */
const BOTTOM_AD_TOP = 0.735;

const customAds = new Map<string, PlacedAd>();
/** The units whose screens are open. */
const wanted = new Set<string>();
let isStarted = false;
let quietUntil = 0;
let box: { readonly ad: PlacedAd; isReady: boolean } | undefined;
let isBoxWanted = false;

const banner = new LayerBanner(() =>
  VIVO_UNITS.banner ? host.quickGame?.createBannerAd?.({ posId: VIVO_UNITS.banner, style: { top: 0 } }) : undefined,
);

/** vivo's ads, for the reward layer. */
export const VivoAdManagers = {
  InitAdManger(_log: boolean): void {
    if (isStarted) return;
    isStarted = true;
    banner.create();
    createBox();
  },

  /** A build without a unit has no videos, and pays at once. */
  VivoPlayVideo(adId: string, result: VideoAnswer): void {
    if (!adId) return result(true);
    playVideoOnce(
      attempt(() => host.quickGame?.createRewardedVideoAd?.({ posId: adId })),
      result,
    );
  },

  VivoShowBanenr(): void {
    banner.show();
  },

  VivoHideBanner(): void {
    banner.hide();
  },

  /** One that hasn't loaded yet is there the next time. */
  VivoShowBoxPortaAd(): void {
    isBoxWanted = true;
    if (!box?.isReady) return createBox();
    const { ad } = box;
    ad.show().then(() => isBoxWanted || ad.hide(), destroyBox);
  },

  VivoHideBoxPortaAd(): void {
    isBoxWanted = false;
    attempt(() => box?.ad.hide(), destroyBox);
  },

  /** The ad stays until the player closes it, and serves again. One that fails gives way to an interstitial. */
  VivoShowCustomAd(adId: string): void {
    if (!adId) return;
    wanted.add(adId);
    const ad = customAds.get(adId) ?? createCustomAd(adId);
    if (!ad) return giveWay(adId);
    ad.show().then(
      // It took so long that its screen has closed.
      () => wanted.has(adId) || ad.hide(),
      () => giveWay(adId),
    );
  },

  VivoHideCustomAd(adId: string): void {
    wanted.delete(adId);
    attempt(() => customAds.get(adId)?.hide());
  },
};

function createCustomAd(adUnitId: string): PlacedAd | undefined {
  const height = quickGameSystem()?.windowHeight ?? USUAL_HEIGHT;
  const place = adUnitId === VIVO_UNITS.center ? { gravity: 'center' } : { top: height * BOTTOM_AD_TOP };
  const ad = attempt(() => host.quickGame?.createCustomAd?.({ adUnitId, style: { width: CUSTOM_WIDTH, ...place } }));
  if (!ad) return undefined;
  customAds.set(adUnitId, ad);
  const forget = (): void => {
    if (customAds.get(adUnitId) === ad) customAds.delete(adUnitId);
    attempt(() => ad.destroy());
  };
  ad.onError(() => {
    forget();
    giveWay(adUnitId);
  });
  // The player wants no other one in its place.
  ad.onClose(forget);
  return ad;
}

/** A host may tell of the same failure twice, and after the screen has closed nothing takes the ad's place. */
function giveWay(adUnitId: string): void {
  if (wanted.delete(adUnitId)) showInterstitial();
}

function showInterstitial(): void {
  const posId = VIVO_UNITS.interstitial;
  if (!posId || Date.now() < quietUntil) return;
  const ad = attempt(() => host.quickGame?.createInterstitialAd?.({ posId }));
  ad?.show().then(
    () => {
      quietUntil = Date.now() + INSERT_PAUSE_MS;
    },
    () => {},
  );
}

function createBox(): void {
  const posId = VIVO_UNITS.box;
  const ad = posId ? attempt(() => host.quickGame?.createBoxBannerAd?.({ posId })) : undefined;
  if (!ad) return;
  const made = { ad, isReady: false };
  box = made;
  ad.onLoad(() => {
    made.isReady = true;
  });
  ad.onClose(() => box === made && destroyBox());
}

function destroyBox(): void {
  const old = box;
  box = undefined;
  attempt(() => old?.ad.destroy());
}
