/*
 * Answers questions about ghost levels and waves from the tables that fit the mode being played.
 * The pair of table names is picked anew on each call, so the same level can give another row once
 * the mode or the selected map changes. Levels are indexed by id and kept per table until init
 * clears them, while waves are addressed by their position in the table. The levels for online
 * co-op are held apart, in a field that has to be filled for the number of players first.
 */
import {
  type GhostSkill,
  GhostSkillInfoList,
  GhostSkillList,
  type GhostSkillOffer,
  GhostUpgardeType,
} from '../foundation/define/GameDefine';
import { Singleton } from '../foundation/Singleton';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { above } from './above';
import { byId, numbersOf, rowsOf } from './rows';
import { SelectMapMgr } from './SelectMapMgr';

export type GhostLevelConfig = Readonly<RowOf<typeof Cfg.Ghost>>;
/** A wave. */
export type SingleLevelConfig = Readonly<RowOf<typeof Cfg.GhostProductSingle>>;

/** How far it is to the next larger reward on the boss map. */
export interface BossRewardPreview {
  readonly levelCount: number;
  readonly curNum: number;
  readonly nextRewardNum: number;
  readonly pieceId?: string;
}

/** A row of the ghosts' shop. */
export type GhostUpgradeItem =
  | { readonly type: GhostUpgardeType.level }
  | {
      readonly type: GhostUpgardeType.skill;
      readonly id: GhostSkill;
      readonly config: GhostSkillOffer;
      readonly lv: 1;
      readonly unlock: number;
    };

/** Endless coins and some houses of the single mode have ghosts of their own. */
const ENDLESS = { ghosts: Cfg.GhostSingleInfinite, waves: Cfg.GhostProductSingleInfinite };
const BOSS_MAP = { ghosts: Cfg.GhostSingleBoss, waves: Cfg.GhostProductSingleBoss };
const HARDER_HOUSES = { ghosts: Cfg.GhostSingleHouse, waves: Cfg.GhostProductSingleHouse };

const CO_OP_TABLES: Readonly<Partial<Record<number, string>>> = {
  2: Cfg.GhostSingleOnline2,
  3: Cfg.GhostSingleOnline3,
};

/** The experience that a level without a row asks for. */
const NEVER = 999_999_999;

/** The ghosts' levels and waves. Offline, each answer is that of the mode being played. */
export class GhostMgr extends Singleton {
  declare static readonly inst: GhostMgr;
  /** No ghost grows beyond this level, in any mode. */
  maxLv = 20;
  /** The levels of the coming online co-op match. */
  _ghostSingleOnlineCfg: readonly GhostLevelConfig[] = [];
  private readonly levels = new Map<string, Map<number, GhostLevelConfig>>();

  /**
   * Dropping the indexes makes the next lookup build its own again. The top level comes from the
   * Ghost table alone, whatever the mode; without rows the old value stays, since Math.max of
   * nothing is -Infinity.
   */
  init(): void {
    this.levels.clear();
    const ids = [...this.levelsOf(Cfg.Ghost).keys()];
    if (ids.length) this.maxLv = Math.max(...ids);
  }

  getCfgById(level: number): GhostLevelConfig | undefined {
    const { ghosts } = playedTables();
    // The traits may name no ghost table. Each level then counts as missing, and the getters below
    // fall back to their defaults.
    return ghosts === undefined ? undefined : this.levelsOf(ghosts).get(level);
  }

  getCfgDreamTwoById(level: number): GhostLevelConfig | undefined {
    return this.levelsOf(Cfg.GhostDream2).get(level);
  }

  getLevelExpById(level: number): number {
    return this.getCfgById(level)?.level_exp ?? NEVER;
  }

  getMaxHpById(level: number): number {
    return this.getCfgById(level)?.max_hp ?? 0;
  }

  getGoldById(level: number): number {
    return this.getCfgById(level)?.gold ?? 0;
  }

  /**
   * The experience is measured against the row of the current level, not of the next one. At maxLv
   * the answer is false however much there is.
   */
  hasUpgradeById(level: number, exp: number): boolean {
    return level < this.maxLv && exp >= this.getLevelExpById(level);
  }

  /** Row 0 is the first wave. */
  getSingleLevelConfig(row: number): SingleLevelConfig | undefined {
    return wavesOf(playedTables().waves)[row];
  }

  getSingleLastLevelConfig(): SingleLevelConfig | undefined {
    return wavesOf(playedTables().waves).at(-1);
  }

  getSingleBossNextReward(row: number): BossRewardPreview {
    return nextReward(wavesOf(Cfg.GhostProductSingleBoss), row);
  }

  getSingleBossOnlineNextReward(row: number): BossRewardPreview {
    return nextReward(this.getSingleOnlineBossWaveConfigs(), row);
  }

  getSingleLevelConfigs(): readonly SingleLevelConfig[] {
    return wavesOf(Cfg.GhostProductSingleOnline);
  }

  get1v1SingleLevelConfigs(): readonly SingleLevelConfig[] {
    return wavesOf(Cfg.GhostAttBatSpecial1v1);
  }

  getSingleOnlineBossWaveConfigs(): readonly SingleLevelConfig[] {
    return wavesOf(Cfg.GhostProductSingleOnlineBoss);
  }

  getSingleOnlineBossWaveConfig(row: number): SingleLevelConfig | undefined {
    return this.getSingleOnlineBossWaveConfigs()[row];
  }

  initGhostSingleOnline(players: number): void {
    // A count other than 2 or 3 takes the table for four.
    this._ghostSingleOnlineCfg = rowsOf(CO_OP_TABLES[players] ?? Cfg.GhostSingleOnline4) as readonly GhostLevelConfig[];
  }

  /** What the shop offers the player's ghost. */
  getGhostSkillData(): GhostUpgradeItem[] {
    // Online the ghost belongs to the match, offline to the map. Without one the shop has no rows
    // at all, not even the level.
    const ghost = above.LogicMgr.isNet ? above.LogicMgr.realityCore?.mineMonster : above.MapMgr.mineGhost?.skills;
    if (!ghost) return [];
    const skills = GhostSkillList.map(
      (id): GhostUpgradeItem => ({
        type: GhostUpgardeType.skill,
        id,
        config: GhostSkillInfoList[id],
        lv: 1,
        unlock: Number(ghost.getUnlockSkill(id)),
      }),
    );
    return [{ type: GhostUpgardeType.level }, ...skills];
  }

  /** A table is read when it is first needed: a player meets few of them in one sitting. */
  private levelsOf(table: string): Map<number, GhostLevelConfig> {
    const levels = this.levels.get(table) ?? byId(rowsOf(table) as readonly GhostLevelConfig[]);
    this.levels.set(table, levels);
    return levels;
  }
}

/**
 * The order decides: endless coins win over the boss map, and the selected map's harder flag is
 * looked at last. A selected map without a row falls back to the traits.
 */
function playedTables(): { readonly ghosts: string | undefined; readonly waves: string } {
  const map = above.MapMgr;
  if (!map.isSingleMode) return map.traits;
  if (map.hasEndlessCoins) return ENDLESS;
  if (map.isSingleBossMode()) return BOSS_MAP;
  const maps = SelectMapMgr.inst;
  return maps.getCfgById(maps.selectMapId)?.harder ? HARDER_HOUSES : map.traits;
}

function wavesOf(table: string): readonly SingleLevelConfig[] {
  return rowsOf(table) as readonly SingleLevelConfig[];
}

/**
 * Looks for the first later wave whose second number in skin_num is larger than that of the given
 * row. With 5, 5 and 8 in the table and row 0, the second wave is passed over as no larger, and
 * the third gives a levelCount of 2 and a nextRewardNum of 8.
 */
function nextReward(waves: readonly SingleLevelConfig[], row: number): BossRewardPreview {
  const rewards = waves.map((wave) => numbersOf(wave.skin_num));
  // A row outside the table counts as holding 0, so -1 finds the first wave with any reward.
  const curNum = rewards[row]?.[1] ?? 0;
  for (const [index, [piece, count = 0]] of rewards.entries()) {
    if (index > row && count > curNum)
      return { levelCount: index - row, curNum, nextRewardNum: count, pieceId: String(piece) };
  }
  // A levelCount of 0 without a pieceId means that nothing larger follows.
  return { levelCount: 0, curNum, nextRewardNum: 0 };
}
