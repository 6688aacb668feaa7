/** What each is tells its row in `modeTraits`. The numbers are keys in the players' save records: they may never change. */
export enum GameModeType {
  NORMAL = 1,
  HARD,
  HUNTER,
  SINGLE,
  JOIN,
  DOUBLE,
  INSIDER,
  DANCE,
  EGG,
  GHOST_KING,
  /** The online game. */
  NET,
  GUIDE,
  DREAM,
  DREAM_TWO,
}

/** Sleepers in a game with others and in one of ghost kings, and ghosts at the start. */
export const PLAYER_COUNT = 6;
export const PLAYER_KING_COUNT = 4;
export const GHOST_COUNT = 1;

/** The player's place among several sleepers; alone he has place 0. */
export const MYINDEX = 1;

/** Whoever has fallen in the end is seen for so many seconds, before the results come. */
export const SECONDS_FOR_LAST_BLOW = 1.8;
/** The boss and giants take longer to fall. */
export const SECONDS_FOR_GREAT_FALL = 3.4;

/** Seconds until the ghosts come. */
export const GHOST_START_TIME = 30;

/** The hard mode: seconds between two more ghosts, and until the player has won. */
export const HARD_CREATE_GHOST_TIME = 30;
export const HARD_GAME_TIME = 600;

/** So many of the dead join the ghosts. */
export const JOIN_GHOST_COUNT = 2;

/** The dance mode, in seconds: between two dances, how long sleepers and ghosts dance, and what a freeze adds. */
export const DANCE_OPEN_INTERVAL = 120;
export const DANCE_TIME = 18;
export const DANCE_GHOST_TIME = DANCE_TIME + 10;
export const DANCE_FREEZING_TIME = 10;

/** Seconds between two super eggs. */
export const EGG_SUPER_CD = 60;

/** Which tables of monsters a lockstep game takes, and which of its two tables a duel. */
export enum HardCfgType {
  normal,
  hell,
  sole,
}
export enum SoleCfgType {
  normal,
  hell,
}
