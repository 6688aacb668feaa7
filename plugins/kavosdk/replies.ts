/** What the operator's server answers. Whatever isn't listed here is handed on as it came. */
export interface Reply {
  /** Anything but 0: it failed. The script itself says -1 when no answer came in time, and 1 when the line failed. */
  readonly err?: number;
  readonly msg?: string;
}

/** Another title and picture for shares. */
export interface ShareConfigEntry {
  /** How often it is picked, beside the others' weights. */
  readonly weight: number | string;
  readonly text: string;
  readonly url: string;
  readonly shareid: number | string;
}

/** A game that is advertised. */
export interface SuggestItem {
  readonly id: number;
  readonly adtype?: number;
  readonly gameid?: number | string;
  readonly adgameid?: number | string;
  readonly name: string;
  readonly icon: string;
  /** Where a jump leads: on WeChat a game and a path in it, on OPPO a package and a path, on ByteDance a video. */
  readonly appid?: string;
  readonly pkg?: string;
  readonly path?: string;
}

export interface AdUnit {
  readonly type: 'rewarded' | 'streamer' | 'interst' | (string & {});
  readonly adId: string;
  readonly id?: number | string;
}

/** Remote switches: numbers, or texts that hold one. */
export type Switches = Record<string, number | string | undefined>;

/** The settings that come with a login. */
export type LoginConfig = Record<string, unknown>;

export interface LoginReply extends Reply {
  readonly token?: string;
  /** The player's id at the operator's. */
  readonly openid?: number | string;
  readonly shareConfigs?: readonly ShareConfigEntry[];
  readonly config?: LoginConfig;
  readonly newUser?: boolean;
  readonly userTag?: {
    readonly newUser?: boolean;
    readonly totalVideoFinishCount?: number;
    readonly level?: string;
  };
  readonly adconfig?: readonly AdUnit[];
  /** The player is on the white list and sees no ads. */
  readonly isWight?: unknown;
  /** WeChat: ads bother this player. */
  readonly adopen?: unknown;
}

export interface ConfigReply extends Reply {
  readonly config?: Switches;
}

export interface ListReply extends Reply {
  readonly list?: readonly SuggestItem[];
}
