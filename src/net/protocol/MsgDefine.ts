/** The messages' types. The numbers go over the wire: they may never change. */
export enum MSG {
  LOGIN = 1,
  CREATE_ROOM = 2,
  ENTER_ROOM = 3,
  EXIT_ROOM = 4,
  START_GAME = 5,
  START_MATCH = 6,
  FRAME_CHECK = 7,
  HEART = 8,
  /** Asks for the room again, after a lost line or while waiting in it. */
  CONNECT_SUCCESS = 9,
  USER_ACTION = 10,
  BECOME_MONSTER = 11,
  USER_ENTER = 12,
  EXIT_GAME = 13,
  CHECK_START = 14,
  FRAME_INFO = 15,
  CHAT = 16,
  KICK_USER = 17,
  MATHCED_ROOM = 18,
  BECOME_CAMP = 19,
}

/** So long a match keeps the place of a player who is silent: longer than a match. Nobody waits for him there. */
export const LONGEST_SILENCE_IN_MATCH_MS = 1_200_000;

/** Why the room server refuses. */
export enum ERR {
  ROOM_MISS = 1,
  NO_USER = 2,
  ROOM_FULL = 3,
  ROOM_STARTED = 4,
  HAVE_MONSTER = 5,
  ROOM_MODE_ERR = 6,
  NOT_OWENR = 7,
  NOT_IN_ROOM = 8,
  IS_KICKED = 9,
  ROOM_MATCHING = 10,
}

/** What a room screen's large button does. */
export enum ROOM_STATE {
  START_MATCH = 1,
  MATCHING = 2,
  START_GAME = 3,
  /** No screen gets there. */
  STARTING = 4,
}

/** What a player can do in an online match. The numbers go over the wire: they may never change. */
export enum ACTION {
  MOVE = 0,
  DOOR = 1,
  SLEEP = 2,
  /** Nobody sends it, and it does nothing. */
  REPAIR = 3,
  BUILD = 4,
  UPGRADE = 5,
  UPGRADE_FREE = 6,
  DESTROY = 7,
  USE_SKILL = 8,
  USE_SINGLE_SKILL = 9,
  USE_SPECIAL_SKILL = 10,
  USE_PVP_SKILL = 11,
  HARD = 12,
  MONSTER_MOVE = 13,
  MONSTER_CHECK_LEVEL = 14,
  UNLOCK_MONSTER_SKILL = 15,
  USE_MONSTER_SKILL = 16,
  /** These two are the debug panel's. */
  ADD_LEVEL = 17,
  ADD_COIN = 18,
  SEL_NPC_SKILL = 19,
  USE_NPC_SKILL = 20,
  USE_SKILL_PUBLIC = 21,
  RESET_SKILL_PUBLIC_CD = 22,
  UNLOCK_CELL = 23,
  USE_KUILUOXIAOZI = 24,
  ADD_PVP_MONSTER = 25,
  EXPAND_CELL = 26,
  /** Only the room server makes it. */
  USER_EXIT = 100,
}

export enum ROOM_TYPE {
  /** Friends hold out together against waves. */
  NORAMLE = 1,
  /** One of them plays the ghost. */
  DOUBLE = 2,
  /** A duel of two camps. */
  SOLE = 3,
  BOSS = 4,
}
