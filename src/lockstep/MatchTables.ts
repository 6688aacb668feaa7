import type { SINGLE_SKILL_TYPE, SingleSkill } from '../foundation/define/GameDefine';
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

export interface WaveRow {
  /** Seconds to the next wave. */
  readonly time: number;
  readonly boss_num: number;
  readonly boss_level: number;
  readonly if_super: number;
  /** A big wave: it is announced, and brings a card. */
  readonly if_dabo: number;
  /** The witch's chance in 10000; -1 sends her away. */
  readonly witch: number;
  readonly boss_skill?: number;
  readonly rogue?: number;
}

/** Times count 1024 to the second; a speed of 128 is a cell a second. */
export interface MonsterRow {
  readonly max_hp: number;
  readonly attack: number;
  readonly attack_speed: number;
  readonly attack_acceleration: number;
  readonly attack_exp: number;
  readonly time_exp: number;
  readonly level_exp: number;
  readonly move_speed: number;
  /** In 10000 of its full hit points. */
  readonly dangerous_hp: number;
  readonly rage: number;
  readonly shake: number;
  readonly gold: number;
  /** In a duel: what its death brings the other camp, and what it costs to call. */
  readonly light?: number;
  readonly spend_light?: number;
}

/** `att_pram` is a scatter tower's "a_b": it shoots at b ghosts at once. */
export type OnlineBuildingRow = BuildingRow & { readonly att_pram?: string };

export type RoommateRow = Readonly<RowOf<typeof Cfg.AI>>;

export interface SingleSkillRow {
  readonly id: number;
  readonly groupid: SingleSkill;
  readonly type: SINGLE_SKILL_TYPE;
  readonly cd: number;
  readonly pram1: number;
  readonly pram2: number;
}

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

export interface RogueSkillRow {
  readonly id: number;
  /** 0 is a normal skill, anything else a special one. */
  readonly type: number;
  readonly groupid: RogueSkillType;
  readonly pram1: number;
  /** Seconds that it lasts; below 0, the rest of the match. */
  readonly pram2: number;
  /** Uses for each camp. */
  readonly limit: number;
  readonly display: number;
  readonly name: string;
  readonly des: string;
  readonly skill_icon: string;
}

export function rowById<Row extends { readonly id: number }>(rows: readonly Row[], id: number): Row | undefined {
  return rows.find((row) => row.id === id);
}
