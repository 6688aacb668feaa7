export interface AdError {
  readonly errCode?: number;
  readonly errMsg?: string;
}

/** Old versions of WeChat tell nothing: there, a video can't be closed before its end. */
export type VideoCloseResult = { readonly isEnded?: boolean } | undefined;

/** A video that pays the player for watching it. After a close it loads the next one by itself. */
export interface RewardedVideoAd {
  load(): Promise<void>;
  /** Fails while no video is loaded. */
  show(): Promise<void>;
  onLoad(listener: () => void): void;
  offLoad(listener: () => void): void;
  onClose(listener: (result: VideoCloseResult) => void): void;
  offClose(listener: (result: VideoCloseResult) => void): void;
  onError(listener: (error?: AdError) => void): void;
  offError(listener: (error?: AdError) => void): void;
}

/** The ads that WeChat offers to games. */
export interface WeChatAds {
  /** WeChat's own button in the top right corner, in the host's pixels. */
  getMenuButtonBoundingClientRect(): { readonly bottom: number };
  setKeepScreenOn(options: { keepScreenOn: boolean }): void;
  createRewardedVideoAd(options: { adUnitId: string }): RewardedVideoAd;
}
