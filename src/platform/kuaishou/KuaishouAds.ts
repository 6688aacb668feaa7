import type { Answers } from '../MiniGameHost';

/** Kuaishou tells apart that a video has paid and that it has closed: one that was watched tells both. */
export interface KuaishouVideoAd {
  show(answers: Answers): void;
  onClose(listener: (result?: unknown) => void): void;
  onReward(listener: (result?: unknown) => void): void;
}

export interface KuaishouInterstitialAd {
  show(answers: Answers): void;
  onClose(listener: (result?: unknown) => void): void;
  onError(listener: (error?: unknown) => void): void;
}

/** The ads that Kuaishou offers to games. It may have none to give. */
export interface KuaishouAds {
  createRewardedVideoAd(options: { adUnitId: string }): KuaishouVideoAd | null;
  createInterstitialAd(options: { adUnitId: string }): KuaishouInterstitialAd | null;
}
