// The ads that hosts offer to games. All hosts tell what happens to an ad in the same way, and differ in the rest.

type Listen<Told> = (listener: (...told: undefined extends Told ? [told?: Told] : [told: Told]) => void) => void;

/** An ad tells by `onClose`, `onError` and so on what happens to it, until the listener is taken off again. */
export type Tells<Events> = {
  [event in keyof Events & string as `on${Capitalize<event>}`]: Listen<Events[event]>;
} & {
  [event in keyof Events & string as `off${Capitalize<event>}`]: Listen<Events[event]>;
};

export type AdError = { readonly errCode?: number; readonly errMsg?: string } | undefined;

/** Old versions of the hosts tell nothing: there, a video can't be closed before its end. */
export type VideoCloseResult = { readonly isEnded?: boolean } | undefined;

/** In the host's own pixels. */
export interface AdSize {
  readonly width: number;
  readonly height: number;
}

/** A place in the host's own pixels, from the top left corner of its window. */
export interface HostPoint {
  left: number;
  top: number;
}

/** What a video must be able to do for `VideoShow`. */
export interface PlayableVideo {
  /** Fails while no video is loaded. */
  show(): Promise<unknown>;
  load(): Promise<unknown>;
}

/** A video that pays the player for watching it. */
export interface RewardedVideoAd
  extends PlayableVideo,
    Tells<{ load: undefined; close: VideoCloseResult; error: AdError }> {
  /** Where every show takes an ad of its own. */
  destroy?(): void;
}

/** An ad over the whole screen, which the player closes. */
export interface InterstitialAd extends Tells<{ load: undefined; close: undefined; error: AdError }> {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
}

/** An ad that stays until the game hides it, if the player doesn't close it before. */
export interface PlacedAd extends Tells<{ load: undefined; close: undefined; error: AdError }> {
  show(): Promise<unknown>;
  hide(): unknown;
  destroy(): void;
}

export interface BannerStyle extends HostPoint {
  width: number;
  /** Known once the host has drawn the banner. */
  readonly realHeight?: number;
}

/** An ad along an edge of the screen. It moves when its style is written. */
export interface BannerAd extends Tells<{ load: undefined; error: AdError; resize: AdSize }> {
  readonly style: BannerStyle;
  show(): Promise<unknown>;
  hide(): void;
  destroy(): void;
}
