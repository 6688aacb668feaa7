import type { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import type { BuildingRow } from '../tables/BuildingTable';
import type { PetConfig } from '../tables/PetMgr';
import type { SkillPublicConfig } from '../tables/SkillMgr';
import type { SpecialSkillConfig } from '../tables/SpecialSkillMgr';
import type { RandomUnlockConfig } from '../tables/UnlockCellMgr';
import type { SkillNpcConfig } from '../tables/WitchMgr';

/** Every row that a match reads, as plain data that nobody changes. With seed, map, users and actions it is the match. */
export interface MatchTables {
  /** Waves and ghosts' levels, each by `HardCfgType`: the usual ones, and those after a vote for hell. */
  readonly monsterConfigsList: readonly (readonly WaveRow[])[];
  readonly ghostConfigList: readonly (readonly MonsterRow[])[];
  /** The levels of the ghosts that a duel's players call. */
  readonly monsterSpecialConfigs: readonly MonsterRow[];
  readonly buildings: readonly OnlineBuildingRow[];
  readonly roommates: readonly RoommateRow[];
  readonly singleSkills: readonly SingleSkillRow[];
  readonly specialSkills: readonly SpecialSkillConfig[];
  readonly publicSkills: readonly SkillPublicConfig[];
  /** By a sleeper's skin: the public skill that comes with it, or 0. */
  readonly skinSkills: readonly number[];
  readonly potions: readonly SkillNpcConfig[];
  readonly rogueSkills: readonly RogueSkillRow[];
  readonly pets: readonly PetConfig[];
  readonly unlockRewards: readonly RandomUnlockConfig[];
  /** One row for each fog cell that is opened, whoever opens it. */
  readonly fogPrices: readonly { readonly consume: string }[];
}

// What their columns hold stands in `content/tables/schema/online/`.

/** Only the boss has skills, and only a duel rogue skills to pick from. */
export type WaveRow = Readonly<
  RowOf<typeof Cfg.GhostProductSingleOnline> &
    Partial<RowOf<typeof Cfg.GhostProductSingleOnlineBoss> & RowOf<typeof Cfg.GhostProductSole>>
>;

/** Light is for duels. */
export type MonsterRow = Readonly<
  RowOf<typeof Cfg.GhostSingleOnlineBoss> & Partial<RowOf<typeof Cfg.GhostAttBatSpecial1v1>>
>;

/** `att_pram` is a scatter tower's "a_b": it shoots at b ghosts at once. */
export type OnlineBuildingRow = BuildingRow & { readonly att_pram?: string };

export type RoommateRow = Readonly<RowOf<typeof Cfg.AI>>;

export type SingleSkillRow = Readonly<RowOf<typeof Cfg.SingleSkillOnline>>;
export type RogueSkillRow = Readonly<RowOf<typeof Cfg.RogueSkill1v1>>;

export enum RogueSkillType {
  ROGUE_CANNON_ATk_SPEED = 1,
  ROGUE_GHOST_CALL_ATK_NO_CD,
  ROGUE_GHOST_CALL_HP,
  ROGUE_UPGRADE_DOOR_BED_MINE,
  ROGUE_CALL_GHOST,
  ROGUE_RANDOM_STEAL_BUILDING,
  ROGUE_COIN_GAIN_CD_SHARE,
  ROGUE_CANNON_ATK_SHARE,
  ROGUE_GHOST_CALL_ATK_CD,
  ROGUE_ENERGY_GAIN_CD,
  ROGUE_DOOR_RECOVERY,
  ROGUE_GHOST_BACKFIRE,
  ROGUE_CANNON_ATTACK_COIN,
  ROGUE_UPGRADE_DOOR_BED_SHARE,
}

export function rowById<Row extends { readonly id: number }>(rows: readonly Row[], id: number): Row | undefined {
  return rows.find((row) => row.id === id);
}
