/** The numbers are keys in the players' save records: they may never change. */
export enum GameModeType {
  /** Six sleepers against one ghost. */
  NORMAL = 1,
  /** Another ghost comes every now and then; who holds out has won. */
  HARD = 2,
  /** The player is the ghost. */
  HUNTER = 3,
  /** The player alone against waves of ghosts. */
  SINGLE = 4,
  /** Who dies joins the ghosts. */
  JOIN = 5,
  /** Some skins are fond of each other. */
  DOUBLE = 6,
  /** The player secretly steers the ghosts and inherits from the dead. */
  INSIDER = 7,
  /** From time to time everybody dances. */
  DANCE = 8,
  /** The player alone against waves, with a lot of luck. */
  EGG = 9,
  /** Four camps send ghosts to each other. */
  GHOST_KING = 10,
  /** The online game. */
  NET = 11,
  /** The tutorial. */
  GUIDE = 12,
  /** The first chapter of the dream. */
  DREAM = 13,
  /** The second chapter of the dream. */
  DREAM_TWO = 14,
}

/** Sleepers in a game with others and in one of ghost kings, and ghosts at the start. */
export const PLAYER_COUNT = 6;
export const PLAYER_KING_COUNT = 4;
export const GHOST_COUNT = 1;

/** The player's place among several sleepers; alone he has place 0. */
export const MYINDEX = 1;

/** Whoever has fallen in the end is seen for so many seconds, before the results come. */
export const SECONDS_FOR_LAST_BLOW = 1.8;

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
