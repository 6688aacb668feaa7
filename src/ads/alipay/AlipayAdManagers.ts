export const ALIPAY_UNITS = {
  video: import.meta.env.VITE_ALIPAY_AD_VIDEO ?? '',
  interstitial: import.meta.env.VITE_ALIPAY_AD_INSERT ?? '',
};

/** Alipay's ads, for the reward layer. Still to come: it does nothing yet. */
export const AlipayAdManagers = {
  InitAdManger(_log: boolean): void {},
  AlipayPlayVideo(_adId: string, _result: (watched: boolean) => void): void {},
  AlipayShowBanenr(_index: number): void {},
  AlipayHideBanner(): void {},
  AlipayShowInterstitialAd(_adId: string): void {},
};
