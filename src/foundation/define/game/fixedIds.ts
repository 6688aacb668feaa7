/** The rows that code asks for by their ids. The schema of the tables demands each of them. */

/** Buildings: the plain door, the plain bed, what appears in the middle of an electric net, and a pile of snow. */
export const DEFAULT_DOOR_ID = 101;
export const DEFAULT_BED_ID = 201;
export const ELECTRIC_NET_ID = 1101;
export const SNOW = 2101;

/** Rows of "map_manager": where ghosts never flee, and where the boss waits. */
export const NO_FLIGHT_MAP_ROW = 404;
export const BOSS_MAP_ROW = 405;

/** Maps: those with a small room that opens late, and the first dream's. */
export const SMALL_ROOM_MAPS: readonly number[] = [9, 16];
export const DREAM_MAP = 21;

/** Levels of ghosts: the boss, the small room's ghost, and where the second dream has its ending. */
export const BOSS_LEVEL = 100;
export const ROOM_GHOST_LEVEL = 30;
export const DREAM_TWO_ENDING_LEVEL = 20;

export const SUPER_EGG_ID = 101;

/** The pets that have an effect: the dog brings coins, the cat makes cannons stronger. */
export enum PetType {
  dog = 1,
  cat,
}

export enum ItemId {
  COIN = 101,
  PET_COIN,
}

/** Hidden skins: behind the small room, at the second dream's ending, in the snow and in the electric net. */
export const RED_GHOST_FIND = 23;
export const DREAM_GHOST_FIND = 24;
export const SNOW_FIND = 108;
export const KUILUOXIAOZI_SKIN = 109;

/** The other hidden skins: for five vending machines sold, for taps in the shop, in an egg cell, after the first dream. */
export const VENDING_FIND = 22;
export const SHOP_FIND = 102;
export const EGG_CELL_FIND = 103;
export const RED_HAT_FIND = 110;

/** The hidden build actions, by where they are found. */
export const RINGED_BED_ACTION_FIND = 202;
export const KEYPAD_ACTION_FIND = 302;
export const DANCE_ACTION_FIND = 402;
export const EGG_CELL_ACTION_FIND = 602;

/** The sleepers to tap in the shop, one after the other: the first three, there and back again. */
export const UNLOCK_FIND_CLICK_INFO = { [SHOP_FIND]: [1, 2, 3, 3, 2, 1] } as const;
