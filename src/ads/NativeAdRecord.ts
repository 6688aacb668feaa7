/** Who asks for a native ad: a screen's key or a name. */
export type SaveFlag = number | string;

/** An ad that a quick-game host delivers as data, for the game to draw. */
export interface NativeAdRecord {
  readonly adId: string;
  readonly title: string;
  readonly desc: string;
  /** Huawei: who advertises. */
  readonly source?: string;
  readonly icon: string;
  readonly iconUrlList: readonly string[];
  readonly imgUrlList: readonly string[];
  readonly logoUrl: string;
  readonly clickBtnTxt: string;
  readonly creativeType: number;
  readonly interactionType: number;
  /** Set by the game, where there is room for the big layout. */
  isBig?: boolean;
}

declare module '../foundation/events/EventTypes' {
  interface OfflineEventTypes {
    nativeAd: NativeAdRecord;
  }
}
