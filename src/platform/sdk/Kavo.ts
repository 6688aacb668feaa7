import type { LimitConfig } from '../../foundation/channels/LimitConfig';

/** What the game reads of the operator's answer to a login. */
export interface LoginReply {
  /** Anything but 0: the login has failed for good, as it can on Huawei. */
  readonly err?: number;
  readonly openid?: number | string;
  /** The player is on the white list and sees no ads. */
  readonly isWight?: unknown;
  readonly adopen?: unknown;
}

/** Another game that ours advertises. */
export interface SuggestItem {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
}

/** What a share shows, and the start of its link's query. */
export interface ShareParams {
  readonly title?: string;
  readonly imageUrl?: string;
  readonly query: string;
}

/**
 * The operator's script, which is loaded before the game. It imports nothing of the game, nor the game of it: a test there
 * holds the two together.
 */
export interface Kavo {
  readonly Sdk: {
    /** Undefined on a device that has never logged in. */
    readonly openId: string | undefined;
    /** `loggedIn` runs once a login has succeeded, which may be never. */
    init(
      name: string,
      id: number,
      version: string,
      openId: string | undefined,
      loggedIn: (reply: LoginReply) => void,
      log?: boolean,
      /** The game's id at the host, for a host whose login asks for it. */
      appId?: string,
    ): void;
    getLimitConfig(version: string, cb: (config?: LimitConfig | null) => void): void;
    /** Tells the operator that the player is a registered one. */
    registered(): void;
    reportEvent(id: number, first?: unknown, second?: unknown): void;
    /** Tells whether this was the first time on this device. */
    reportOnceEvent(id: number, first?: unknown, second?: unknown): boolean;
    /** Gives back the picture and the title, unless the operator has some of its own. */
    getShareConfig(imageUrl: string, title: string): ShareParams;
    getNavigateConfigs(type: number, cb: (list?: readonly SuggestItem[] | null, extra?: unknown) => void): void;
    /** Counts these games as shown. */
    navigateShow(items: readonly SuggestItem[]): void;
    navigateTo(item: SuggestItem, cb?: (jumped: boolean) => void): void;
  };
}
