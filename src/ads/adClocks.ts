import type { SuggestItem } from '../platform/sdk/Kavo';

/**
 * What ads are paced by. `GameMgr` counts it and offers the same; this is for the ad managers, which it calls itself and
 * which can't import it for that reason. Like all seconds of the game, these stand still while no frames run.
 */
export const adClocks = {
  /** Seconds since the start. */
  played: 0,
  /** Seconds since the last interstitial that somebody counted. */
  sinceInsert: 0,
  /** Seconds since the banner was last made anew. */
  sinceBanner: 0,
  /** When the player closed a native ad, in milliseconds; 0 if he hasn't, or if that was long ago. */
  nativeBannerClosedAt: 0,
  nativeInsertClosedAt: 0,
};

/** Our other games, as the operator suggests them. */
export const ourGames: { list: SuggestItem[] } = { list: [] };
