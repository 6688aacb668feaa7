/** The groups of buildings, as in the building table. */
export enum BUILD {
  DOOR = 1,
  BED,
  CANNON,
  GAME_MACHINE,
  REPAIR,
  MINERAL,
  CATAPULT,
  ENERGY_HOOD,
  ATM,
  ICEBOX,
  TRAP,
  BARB,
  GUILLOTINE,
  LOOKOUT,
  ATK_SPEED,
  SOLENOID,
  GHOST_MAKE,
  GHOST_ARMOIRE,
  CRUCIBLE,
  GHOST_CHOCOLATE,
  SNOW,
  TOWER_SCATTER,
  TOWER_THROUGH,
  /** No group: lists with a place for each group are this long. */
  END,
}

/** The rules of both games, offline and online, have a line for what each does. */
export type BuildingName = Exclude<keyof typeof BUILD, 'END'>;
export const buildingName = (group: BUILD): BuildingName => BUILD[group] as BuildingName;

/** Those that shoot. */
export const TURRETS: readonly BUILD[] = [BUILD.CANNON, BUILD.TOWER_SCATTER, BUILD.TOWER_THROUGH];

/** What a building costs and what it earns. */
export enum PRODCUT {
  GOLD = 1,
  ENERGY,
  ATM,
  GHOST,
}

/** Whether one can walk over the cell of a building that is gone; after an invincible one the cell stays as it was. */
export enum BUILD_TYPE {
  normal,
  invincible,
}

/** What locked cells and eggs hold. */
export enum RewardType {
  GOLD = 1,
  LIGHTNING,
  GHOST,
  BUILDING,
}

/** What an egg's tie makes of a building's attack and earnings, per 1024. */
export const EGG_TIES_ADD = 1536;
