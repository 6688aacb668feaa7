export enum GHOST_TYPE {
  common = 1,
  super,
  superSingle,
  egg,
  room,
  pvp_3v3_special,
  singleBoss,
}

/** How hard, how far and how large a ghost strikes, beside a common one. */
export const GHOST_RATIO: { readonly [type in GHOST_TYPE]: number } = {
  [GHOST_TYPE.common]: 1,
  [GHOST_TYPE.super]: 1.5,
  [GHOST_TYPE.superSingle]: 1.8,
  [GHOST_TYPE.egg]: 1.5,
  [GHOST_TYPE.room]: 1,
  [GHOST_TYPE.pvp_3v3_special]: 1,
  [GHOST_TYPE.singleBoss]: 1.8,
};

/** Pixels from a ghost up to its hit points and its level. */
export const GHOST_TYPE_INFO_POS_Y: { readonly [type in GHOST_TYPE]: number } = {
  [GHOST_TYPE.common]: 150,
  [GHOST_TYPE.super]: 225,
  [GHOST_TYPE.superSingle]: 280,
  [GHOST_TYPE.egg]: 225,
  [GHOST_TYPE.room]: 150,
  [GHOST_TYPE.pvp_3v3_special]: 150,
  [GHOST_TYPE.singleBoss]: 280,
};

export enum GhostState {
  RUN_AWAY,
  SEARCH_ENEMY,
}

export enum GhostSubState {
  IDLE,
  MOVE,
}

export enum GhostAnimType {
  MOVE,
  ATTACK,
}

/** What holds for a while for a ghost of the offline game. */
export enum GhostBuff {
  timeStop = 1,
  accelerated,
  vine,
  bearSpirit,
}

/** What a player who is a ghost can buy. */
export enum GhostUpgardeType {
  skill = 1,
  level,
}

/** How far a common ghost reaches, in cells. */
export const GHOST_ATTACK_DIS = 1.2;

/** Seconds until a ghost looks for another target; the second is for ghost kings, whose ghosts hardly ever do. */
export const GHOST_ATTACK_SEARCH_TIME = 15;
export const GHOST_ATTACK_SEARCH_TIME_KING = 100_000;

/** After so many seconds of attacking, a ghost uses its skills. */
export const GHOST_ATTACK_SKILL_TIME = 10;

/** Seconds that a ghost rests all its skills after it has used one. */
export const GHOST_SKILL_PUBLIC_CD = 1;
