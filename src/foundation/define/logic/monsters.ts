export enum LogicGhostState {
  RUN_AWAY,
  SEARCH_ENEMY,
}

export enum LogicGhostSubState {
  IDLE,
  MOVE,
  ATTACK,
}

export enum MONSTER_TYPE {
  common = 1,
  super,
  room,
  pvp_1v1_special,
  boss,
}

export interface MonsterTypeInfo {
  /** How large a monster is drawn, how far it reaches and how hard it strikes, per 1024. */
  readonly body: number;
  readonly range: number;
  readonly attack: number;
  /** Pixels from a monster up to its hit points and its level. */
  readonly infoY: number;
}

const COMMON: MonsterTypeInfo = { body: 1024, range: 1024, attack: 1024, infoY: 200 };
const LARGE: MonsterTypeInfo = { body: 1536, range: 1536, attack: 1536, infoY: 275 };

export const MONSTER_TYPE_INFO: { readonly [type in MONSTER_TYPE]: MonsterTypeInfo } = {
  [MONSTER_TYPE.common]: COMMON,
  [MONSTER_TYPE.super]: LARGE,
  [MONSTER_TYPE.room]: COMMON,
  [MONSTER_TYPE.pvp_1v1_special]: LARGE,
  [MONSTER_TYPE.boss]: LARGE,
};

/** The boss of the boss fight: its level, and how many times the hit points of its row it has. */
export const BOSS_MAX_LEVEL = 100;
export const BOSS_MAX_HP_DOUBLES = 1000;
