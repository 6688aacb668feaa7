/*
 * Makes at most one building decision per update for a computer sleeper, each time an
 * `AI_INTERVAL` has gone by. While ordered upgrades remain, `update` tries only the first; after
 * that a draw chooses between a new building and a higher level. `addBuilding` and
 * `upgradeBuilding` take no payment, so each path here also charges the role and notes the payment
 * on the building.
 */
import { type BUILD, TURRETS } from '../../../foundation/define/GameDefine';
import { AI_INTERVAL } from '../../../foundation/define/LogicDefine';
import type { BuildingConfig } from '../../../tables/BuildingTable';
import { numbersOf, pairsOf } from '../../../tables/rows';
import { LogicRoomUtils } from '../../core/LogicRoom';
import type { RoommateRow } from '../../MatchTables';
import type { Building } from '../building/Building';
import type { Role } from './Role';

/**
 * The scale of `rateToBuild`: a rate of 3000 builds in about 30 of 100 decisions and levels up in
 * the rest.
 */
const CERTAIN = 10_000;

/** How the computer builds for a sleeper in bed: first the upgrades that its row orders, then by chance. */
export class Roommate {
  private readonly rateToBuild: number;
  private readonly arrBuilt: readonly (readonly [group: BUILD, max: number])[];
  /** Ids of buildings' rows. */
  private readonly orderBuilt: number[];
  private readonly levelupGroups: readonly BUILD[];
  private costTime = 0;

  constructor(
    private readonly role: Role,
    config: RoommateRow,
  ) {
    role.coin = config.initial_gold;
    role.energy = config.initial_lightning;
    this.rateToBuild = numbersOf(config.bulit_or_levelup)[0] ?? 0;
    this.arrBuilt = pairsOf(config.bulit_limit);
    this.orderBuilt = pairsOf(config.order).map(([, id]) => id);
    this.levelupGroups = numbersOf(config.levelup_priority);
  }

  update(dt: number): void {
    this.costTime += dt;
    if (this.costTime < AI_INTERVAL) return;
    // Keeps the remainder, so that decisions don't drift: with an interval of 1000 and steps of
    // 300, the fourth step decides and leaves 200.
    this.costTime -= AI_INTERVAL;
    const [order] = this.orderBuilt;
    if (order !== undefined) this.followOrder(order);
    else if (this.role.core.rand.randInt(0, CERTAIN) < this.rateToBuild) this._autoBuild();
    else this._autoLevelUp();
  }

  /**
   * An order that can't be paid yet stays first and is tried again at the next decision. Its row
   * supplies the group and the price; the building raised is the first of that group that can
   * rise.
   */
  private followOrder(id: number): void {
    const { role } = this;
    const row = role.core.buildingTable.getBuildingByID(id);
    const building = row && this._getLevelUpBuilding(row.group_id);
    if (!row || !building || !role.isCostOK(row)) return;
    role.core.construction.upgradeBuilding(building);
    role.useCost(row);
    building.notePayment(row.costs);
    this.orderBuilt.shift();
  }

  private _autoBuild(): void {
    const { role } = this;
    const { core, room } = role;
    const row = core.rand.randArray(this.arrBuilt.flatMap(([group, max]) => this.buildable(group, max) ?? []));
    if (!row || !room) return;
    const free = LogicRoomUtils.getUnBuildingCellAll(room, core.board).filter(({ x, y }) => !core.fog.getFogCell(x, y));
    // Turrets get only the first cell whose `size` is within the role's power; other buildings may
    // get any of the free cells.
    const forTurrets = free.filter(({ size = 0 }) => size <= role.power).slice(0, 1);
    const cell = core.rand.randArray(TURRETS.includes(row.group_id) ? forTurrets : free);
    if (!cell) return;
    role.useCost(row);
    core.construction.addBuilding(row.id, cell, room, role)?.notePayment(row.costs);
  }

  private buildable(group: BUILD, max: number): BuildingConfig | undefined {
    const { role } = this;
    const row = role.core.buildingTable.getStartBuildConfig(group);
    return row && LogicRoomUtils.getRoleBuildings(role, group).length < max && role.isCostOK(row) ? row : undefined;
  }

  private _autoLevelUp(): void {
    for (const group of this.levelupGroups) {
      const building = this._getLevelUpBuilding(group);
      if (!building) continue;
      this.role.core.construction.upgradeBuilding(building);
      // After the upgrade `config` is the row of the level just reached, whose price is due; read
      // earlier, it would be the old level's.
      building.notePayment(building.config.costs);
      return this.role.useCost(building.config);
    }
  }

  private _getLevelUpBuilding(group: BUILD): Building | undefined {
    const { role } = this;
    return LogicRoomUtils.getRoleBuildings(role, group).find(
      (building) => !building.isKilled && building.canUpgrade(role),
    );
  }
}
