interface Corner<Value> {
  readonly left?: Value;
  readonly top?: Value;
}

/** One of the two WeChat ads that lie beside a screen's content. Positions are in the host's own pixels. */
export interface CustomAdSlot {
  /** The ad unit; a slot without one stays empty. */
  readonly adId?: string;
  /** The node of the screen whose top left corner places the ad. */
  readonly consultName?: string;
  /** Where the ad lies when no node places it. */
  readonly style?: { readonly left: number; readonly top: number };
  /** Which coordinates come from the usual place at the window's left edge instead. */
  readonly useLeftDef?: Corner<boolean>;
  readonly leftDefOffset?: Corner<number>;
  /** Which coordinates come from the usual place at the window's right edge. */
  readonly useRightDef?: Corner<boolean>;
  readonly rightDefOffset?: Corner<number>;
  /** In the first slot: games of our own take the place of an ad that fails. */
  readonly checkErr?: boolean;
  /** How many games of our own fit there. */
  readonly listNum?: number;
}

/** The left one and the right one. */
export type CustomAdSlots = readonly [CustomAdSlot, CustomAdSlot];
