/** How a host tells the outcome. A failure on a phone maker's host has a code beside its answer. */
export interface Answers<Result = unknown> {
  success?(result: Result): void;
  fail?(error?: unknown, code?: number): void;
}

/** What the hosts tell of a player who has logged in: each has only some of it. */
export interface HostLogin {
  /** WeChat, QQ, ByteDance */
  readonly code?: string;
  /** ByteDance */
  readonly anonymousCode?: string;
  /** Kuaishou */
  readonly gameUserId?: string;
  /** OPPO and vivo; Xiaomi */
  readonly data?: { readonly token?: string; readonly appAccountId?: number | string; readonly session?: string };
}

/** Huawei's. */
export interface RealLogin {
  readonly playerId?: string;
  readonly playerLevel?: number | string;
  readonly gameAuthSign?: string;
  readonly ts?: string;
}

/** How the player came into the game. The query is a link's. */
export interface LaunchOptions {
  readonly scene?: number | string;
  readonly query?: Readonly<Record<string, unknown>>;
  readonly shareTicket?: string;
  readonly referrerInfo?: unknown;
  readonly chatType?: number;
}

/** The phone, and the window of the game in the host's own pixels. */
export interface Phone {
  readonly system?: string;
  readonly model?: string;
  /** The host's version. */
  readonly SDKVersion?: string;
  readonly windowWidth?: number;
  readonly windowHeight?: number;
}

/** Places an ad, in the host's own pixels. */
export interface AdStyle {
  left?: number;
  top?: number;
  width?: number;
  height?: number;
  /** Known once the host has drawn the ad. */
  readonly realWidth?: number;
  readonly realHeight?: number;
}

export type AdEvent = 'Load' | 'Close' | 'Error' | 'Hide' | 'Resize';

/** An ad that the host draws over the game. What it lacks depends on its kind and on the host's version. */
export type HostAd = {
  readonly style?: AdStyle;
  load?(): unknown;
  /** Fails while nothing is loaded. */
  show(): unknown;
  hide?(): unknown;
  isShow?(): boolean;
  destroy?(): void;
} & { readonly [call in `${'on' | 'off'}${AdEvent}`]?: (listener: (told?: unknown) => void) => void };

/** What the script uses of a mini-game host. What one of them lacks is left out. */
export interface HostApp {
  /** Tells the phone makers' hosts apart, which share one name. */
  getProvider?(): string;
  login?(options: { readonly force?: boolean } & Answers<HostLogin>): void;
  gameLoginWithReal?(
    options: { readonly forceLogin: 0 | 1; readonly appid: string | undefined } & Answers<RealLogin>,
  ): void;
  getLaunchOptionsSync?(): LaunchOptions;
  getSystemInfoSync?(): Phone;
  getNetworkType?(answers: Answers<{ readonly networkType?: string }>): void;
  /** WeChat */
  navigateToMiniProgram?(options: { appId?: string; path?: string } & Answers): void;
  /** OPPO */
  navigateToMiniGame?(options: { pkgName?: string; path?: string } & Answers): void;
  /** ByteDance */
  navigateToVideoView?(options: { videoId?: string } & Answers): void;
  /** WeChat */
  shareAppMessage?(message: { title?: string; imageUrl?: string; query: string }): void;
  onShow?(listener: () => void): void;
  onHide?(listener: () => void): void;
  offShow?(listener: () => void): void;
  offHide?(listener: () => void): void;
}

/** WeChat, whose ads the script can show. Other hosts have calls of the same names that work in other ways. */
export interface WeChatApp extends HostApp {
  /** For one unit, it may hand the same object to the game. */
  createRewardedVideoAd?(options: { adUnitId: string }): HostAd;
  createInterstitialAd?(options: { adUnitId: string }): HostAd;
  createBannerAd?(options: { adUnitId: string; style: AdStyle }): HostAd;
  createCustomAd?(options: { adUnitId: string; style: AdStyle }): HostAd;
}
