/** How often a day the player may play with endless coins, and how long the offer counts down, in milliseconds. */
export const LIMIT_DEFAULT_COUNT = 3;
export const LIMIT_DEFAULT_TIME = 600_000;

/** Keys pay for starting a mode. */
export const KEY_MAX_COUNT = 5;

/** Seconds that the search for other players lasts. */
export const MATCH_CLOSE_TIME = 10;

/** A snowball flies, then the ghost it hits is frozen (both in milliseconds), then the ghost may die (in per cent). */
export const SNOW_FLY_TIME = 1000;
export const SNOW_FREEZE_TIME = 3000;
export const SNOW_KILL_RATE = 20;

/** The levels of the single mode at which the small room with its own ghost and the dream map open. */
export const SHOW_SMALL_ROOM_COUNT = 30;
export const DREAM_LEVEL = 16;

/** The hit points of the ghost in the small room. */
export const GHOST_HP = 15_400_000;

/** Ghost skins: the small room's ghost, the red ghost, the boss of the single mode and the online boss. */
export const SKIN = 1;
export const RED_SKIN = 15;
export const BOSS_SKIN = 17;
export const BOSS_SKIN_ONLINE = 18;

/** After so many attacks of its own a red ghost becomes a super ghost. */
export const PK_COUNT = 10;

/** A red ghost's special strike: how many a game has seen when the last one may come, and the seconds between two. */
export const KILL_COUNT = 5;
export const KILL_TIME = 120;
