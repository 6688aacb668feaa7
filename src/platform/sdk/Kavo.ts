import type { LimitConfig } from '../../foundation/channels/LimitConfig';

/** What the game reads of the operator's answer to a login. */
export interface LoginReply {
  readonly openid: string;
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

/** The operator's script, which is loaded before the game. */
export interface Kavo {
  readonly Sdk: {
    /** `loggedIn` runs once a login has succeeded, which may be never. */
    init(
      name: string,
      id: number,
      version: string,
      openId: string | undefined,
      loggedIn: (reply: LoginReply) => void,
      log?: boolean,
    ): void;
    getLimitConfig(version: string, cb: (config?: LimitConfig | null) => void): void;
  };
}
