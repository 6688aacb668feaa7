/** A plain number passes for any of these, so tables and records need no casts; but none passes for another. */
type Counted<As extends string> = number & { readonly countedAs?: As };

/** A skin's row in its table. Finds, levels and trials go by it. */
export type SkinId = Counted<'skin id'>;
/** A skin's place among those of its type, from 0. What is owned, worn and played goes by it. */
export type SkinIndex = Counted<'skin index'>;
/** The skin of a ghost in a game, from 1. */
export type GhostNumber = Counted<'ghost number'>;

export const ghostNumberOf = (index: SkinIndex): GhostNumber => index + 1;

/** How many skins there are to prepare for. */
export const GHOST_SKIN_COUNT = 15;
export const PLAYER_SKIN_COUNT = 13;
export const MAP_SKIN_COUNT = 8;
/** The sets of tiles: those skins, and after them the looks of places that have their own. */
export const TILE_SET_COUNT = 12;
/** The pictures of floors and walls in each map skin. */
export const TILE_COUNT = 25;

/** How a skin is had that costs more than one video. In the table a number follows: tickets, trials, or which piece. */
export enum SkinUnlockType {
  FREE_AD = 1,
  VIP,
  PIECE,
}

/** From this level on a skin brings its own skill into the game. */
export const SKIN_UNLOCK_SKILL_LEVEL = 3;

/** The index of the skin that is hidden in the electric nets. Who looks for it must wear the other. */
export const KUILUOXIAOZI_SKIN_INDEX = 16;
export const OUQI_SKIN = 10;

/** Skins of sleepers, counted from 1. */
export const ROLE_SKIN_SEX: { readonly [skin: number]: { readonly id: number; readonly sex: number } } = {
  1: { id: 1, sex: 2 },
  2: { id: 2, sex: 2 },
  3: { id: 3, sex: 1 },
  4: { id: 4, sex: 2 },
  5: { id: 5, sex: 1 },
  6: { id: 6, sex: 1 },
  7: { id: 7, sex: 1 },
  8: { id: 8, sex: 1 },
};

/** Ghosts with the first skin are fond of sleepers with the second, counted from 1. */
export const GHOST_ATTACK_EGG: { readonly [ghostSkin: number]: number } = { 9: 7 };
