export const VIVO_UNITS = {
  video: import.meta.env.VITE_VIVO_AD_VIDEO ?? '',
  center: import.meta.env.VITE_VIVO_AD_CUSTOM_CENTER ?? '',
  bottom: import.meta.env.VITE_VIVO_AD_CUSTOM_BOTTOM ?? '',
};

/** vivo's ads, for the reward layer. Still to come: it does nothing yet. */
export const VivoAdManagers = {
  InitAdManger(_log: boolean): void {},
  VivoPlayVideo(_adId: string, _result: (watched: boolean) => void): void {},
  VivoShowBanenr(): void {},
  VivoHideBanner(): void {},
  VivoShowBoxPortaAd(): void {},
  VivoHideBoxPortaAd(): void {},
  VivoShowCustomAd(_adId: string): void {},
  VivoHideCustomAd(_adId: string): void {},
};
