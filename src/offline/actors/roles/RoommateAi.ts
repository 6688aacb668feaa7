/*
 * Plays for a computer's sleeper on up to three separate clocks, which the sleeper's update moves
 * only while he is in bed. The first gives him one job at a time: the ordered levels in turn, and
 * after them a draw between a new building and a higher level. The other two run only where there
 * are kings, and send ghosts or use a troop skill. His table row sets the purse, the order, the
 * limits and the odds.
 */
import {
  AI_INTERVAL,
  AI_MAKE_GHOST_INTERVAL,
  AI_USE_SKILL_GHOST_KING_TIME_RANGE,
  AIRoleSkill,
  BUILD,
} from '../../../foundation/define/GameDefine';
import { Cfg } from '../../../foundation/tables/Cfg';
import type { RowOf } from '../../../foundation/tables/ConfigMgr';
import { isHitPer100, randArray, randInt } from '../../../foundation/utils/picks';
import { random } from '../../../foundation/utils/random';
import { BuildingMgr } from '../../../tables/BuildingMgr';
import { pay, shortfall } from '../../../tables/costs';
import { numbersOf, pairsOf, rowsOf } from '../../../tables/rows';
import { RoomUtils } from '../../map/RoomUtils';
import type { BuildingBase } from '../buildings/BuildingBase';
import type { AIRole } from './AIRole';
import { Sending } from './GhostKing';

export type RoommateAiConfig = Readonly<RowOf<typeof Cfg.AI>>;

const EVEN_ODDS = 50;

/** What a sleeper of the computer's does while he lies in bed: every ten seconds he builds or raises one thing. */
export class RoommateAi {
  /**
   * A share from 0 to 1; the table counts in ten-thousandths, so 3000 there becomes 0.3 here.
   */
  private readonly rateToBuild: number;
  private readonly arrBuilt: readonly (readonly [group: BUILD, most: number])[];
  /** The ids of the levels that he goes for before he does anything else. */
  private readonly orderBuilt: number[];
  private readonly levelupGroups: readonly BUILD[];
  private costTime = 0;
  private makeGhostTime = 0;
  private untilKingSkill = randInt(...AI_USE_SKILL_GHOST_KING_TIME_RANGE);

  /** Each skin has its own habits in each mode, and its own purse to begin with. */
  static of(role: AIRole): RoommateAi | undefined {
    // A skin without a row of its own takes the first row. If the table is empty there is no AI at
    // all, and the sleeper just lies there.
    const { isHunting, traits } = role.map;
    const rows = rowsOf(isHunting ? Cfg.HUNTER_AI : traits.roommates);
    const config = rows[role.skinIndex] ?? rows[0];
    return config && new RoommateAi(role, config);
  }

  private constructor(
    private readonly role: AIRole,
    config: RoommateAiConfig,
  ) {
    role.coin = config.initial_gold;
    role.energy = config.initial_lightning;
    this.rateToBuild = (numbersOf(config.bulit_or_levelup)[0] ?? 0) / 10_000;
    this.arrBuilt = pairsOf(config.bulit_limit);
    this.orderBuilt = pairsOf(config.order).map(([, id]) => id);
    this.levelupGroups = numbersOf(config.levelup_priority);
  }

  _ailogic(dt: number): void {
    this.costTime += dt;
    if (this.costTime >= AI_INTERVAL) {
      // Subtracting keeps the overshoot: with an interval of 10, a count of 10.3 goes on from 0.3.
      // A very long frame still gives one job per call, and the rest follows in the next calls.
      this.costTime -= AI_INTERVAL;
      this._doAutoWork();
    }
    if (!this.role.map.traits.hasKings) return;
    this.makeGhostTime += dt;
    if (this.makeGhostTime >= AI_MAKE_GHOST_INTERVAL) {
      this.makeGhostTime -= AI_MAKE_GHOST_INTERVAL;
      this._autoMakeGhost();
    }
    this.untilKingSkill -= dt;
    if (this.untilKingSkill <= 0) {
      this.untilKingSkill += randInt(...AI_USE_SKILL_GHOST_KING_TIME_RANGE);
      this.role.skills.useSkill(isHitPer100(EVEN_ODDS) ? AIRoleSkill.WHOLE : AIRoleSkill.SPECIAL_FORCES);
    }
  }

  private _doAutoWork(): void {
    const [ordered] = this.orderBuilt;
    if (ordered !== undefined) this.followOrder(ordered);
    else if (random() < this.rateToBuild) this._autoBuild();
    else this._autoLevelUp();
  }

  /**
   * An order that can't be carried out yet stays at the head and holds up all other work, so he
   * saves for it. An id without a row is dropped, or it would block him for good.
   */
  private followOrder(id: number): void {
    const row = BuildingMgr.inst.getBuildingByID(id);
    if (row) {
      const building = this._getLevelUpBuilding(row.group_id);
      if (!building) return;
      this.role.map.upgradeBuilding(building);
      pay(this.role, row.costs);
    }
    this.orderBuilt.shift();
  }

  /** Cannons stand as near to the door as they can. */
  private _autoBuild(): void {
    const { role } = this;
    const [group] = randArray(this.arrBuilt.filter(([each, most]) => this._canBuild(each, most))) ?? [];
    const row = group && BuildingMgr.inst.getStartBuildConfig(group);
    if (!row || !role.room) return;
    // _canBuild has looked at the limit and the purse but not at the space. The cell is therefore
    // settled before he pays, and a full room costs him nothing.
    const free = RoomUtils.getUnBuildingCellAll(role.room);
    const cell = group === BUILD.CANNON ? free[0] : randArray(free);
    if (!cell) return;
    pay(role, row.costs);
    role.map.addBuilding(role.roleIndex, row.id, cell);
  }

  private _canBuild(group: BUILD, most: number): boolean {
    const row = BuildingMgr.inst.getStartBuildConfig(group);
    return row !== undefined && this.role.getBuildings(group).length < most && !shortfall(this.role, row.costs);
  }

  /**
   * The groups are tried in the order of the table, and the first that can be raised ends the
   * turn. The price is read from the building's config after the upgrade, so the two calls can't
   * simply be swapped.
   */
  private _autoLevelUp(): void {
    for (const group of this.levelupGroups) {
      const building = this._getLevelUpBuilding(group);
      if (!building) continue;
      this.role.map.upgradeBuilding(building);
      return pay(this.role, building.config.costs);
    }
  }

  /** He only ever raises the first one of a kind. */
  private _getLevelUpBuilding(group: BUILD): BuildingBase | undefined {
    // If the first one standing can't be raised, the group counts as having nothing to raise, even
    // when a later one could be.
    const first = this.role.getBuildings(group).find((building) => !building.isKilled);
    return first?.canUpgrade(this.role) ? first : undefined;
  }

  /** Unlike the player, he needs no charges. */
  private _autoMakeGhost(): void {
    const { king } = this.role;
    // At least one try, then another at even odds: one ghost half the time, two a quarter, three
    // an eighth. The limit is asked before each and counts queued ghosts too, so a lucky run stops
    // there.
    do {
      if (king.canRandomlyNewGhost() === Sending.AT_LIMIT) return;
      king.send(king.drawGhostType());
    } while (isHitPer100(EVEN_ODDS));
  }
}
