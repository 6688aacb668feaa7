export enum SKIN_TYPE {
  ROLE = 1,
  GHOST,
  MAP,
}

/** The tabs of the mystery shop. */
export enum BuildingType {
  Basic = 1,
  Produces,
  HighTech,
  BlackTech,
  Mystery,
  Kill,
}

/** The tabs of the collection of building actions, pets and vehicles. */
export enum ACTION_TYPE {
  BUILD = 1,
  PET,
  CAR,
}

/** The pages of titles: nightmare and hell. */
export enum SKIN_NAME_TYPE {
  E_MENG = 1,
  DI_YU,
}

/** What a hidden find turns out to be. */
export enum EGG_SKIN {
  SKIN = 1,
  BUILD_ACTION,
}

/** What earns tickets that spare the player an ad. */
export enum FreeAdTaskType {
  VIDEO_COUNT = 1,
  PLAY_COUNT,
  ONLINE_TIME,
  MULTI_PLAYER_SHARE,
}

export enum BattlePassType {
  VIDEO_COUNT = 1,
  PLAY_COUNT,
  ONLINE_TIME,
  MULTI_PLAYER,
  LOGIN,
}

/** The currencies that have an icon. */
export const PropType = {
  COIN: 'coin',
  DIAMOND: 'diamond',
  PRODUCT: 'product',
  LIGHT: 'light',
} as const;
export type PropType = (typeof PropType)[keyof typeof PropType];

/** What a task of a player's first games asks for. */
export enum TaskKind {
  LIE_DOWN,
  /** The building that the task names, or a better one of its kind. */
  REACH_LEVEL,
  OWN_SEVERAL,
}

/** The large signs that call the player: something opens or begins, or he should run. */
export enum CALL {
  GO = 1,
  RUN,
}
