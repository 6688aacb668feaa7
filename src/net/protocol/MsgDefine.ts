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
