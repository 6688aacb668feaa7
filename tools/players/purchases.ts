import {
  type BUILD,
  DREAM_LOWER_HALF_TOP,
  GhostSkillInfoList,
  GhostSkillList,
  PRODCUT,
} from '../../src/foundation/define/GameDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import { build, isAtLimit, isOwn, upgrade } from '../../src/offline/orders/building';
import { expand, freeCells, ownCells, useOf } from '../../src/offline/orders/cells';
import { buyGhostLevel, buyGhostSkill } from '../../src/offline/orders/ghost';
import { isDreamClosed } from '../../src/offline/orders/walking';
import { BuildingMgr } from '../../src/offline/tables/BuildingMgr';
import type { BuildingConfig } from '../../src/offline/tables/BuildingTable';
import { type Cost, shortfall } from '../../src/offline/tables/costs';
import { GhostMgr } from '../../src/offline/tables/GhostMgr';

/** A new building or the next level of one, whether the player can pay for it or not. */
export interface Purchase {
  readonly row: BuildingConfig;
  readonly costs: readonly Cost[];
  readonly cell: Cell;
  /** The one that rises. */
  readonly building?: BuildingBase;
  buy(): void;
}

/** A row of the ghosts' shop. */
export interface GhostPurchase {
  readonly price: number;
  buy(): void;
}

/** In coins, for comparing prices. */
export const ENERGY_WORTH = 2;

export function purchases(mine: Role): Purchase[] {
  return [...upgrades(mine), ...newBuildings(mine.map)];
}

export function isAffordable(mine: Role, { building, costs }: Purchase): boolean {
  return building ? building.canUpgrade(mine) : !shortfall(mine, costs);
}

/** The level comes first, while there is one. */
export function ghostPurchases({ map, lv, skills }: GhostPlayer): GhostPurchase[] {
  const level = { price: GhostMgr.inst.getLevelExpById(lv), buy: () => buyGhostLevel(map) };
  return [
    ...(lv < GhostMgr.inst.maxLv ? [level] : []),
    ...GhostSkillList.filter((skill) => !skills.getUnlockSkill(skill)).map((skill) => ({
      price: GhostSkillInfoList[skill].cost,
      buy: () => buyGhostSkill(map, skill),
    })),
  ];
}

export function canBuySomething({ mine, mineGhost }: MapMgr): boolean {
  if (mineGhost) return ghostPurchases(mineGhost).some(({ price }) => price <= mineGhost.exp);
  return mine !== undefined && purchases(mine).some((purchase) => isAffordable(mine, purchase));
}

/** Doors that rise together count as one. */
export function ownBuildings({ map, room }: Role, group?: BUILD): BuildingBase[] {
  const standing = group ? RoomUtils.getBuildings(room, group) : (room?.buildings.flat() ?? []);
  return standing.filter((each) => !each.isKilled && isOwn(map, each) && map.doors.withTwins(each)[0] === each);
}

export function worthOf(costs: readonly Cost[]): number {
  return costs.reduce((sum, { type, num }) => sum + (type === PRODCUT.ENERGY ? num * ENERGY_WORTH : num), 0);
}

/** What they would cost, with all their levels. */
export function worthStanding(buildings: readonly BuildingBase[]): number {
  let worth = 0;
  for (const { group_id, level } of buildings) {
    for (let each = 1; each <= level; each++)
      worth += worthOf(BuildingMgr.inst.getBuilding(group_id, each)?.costs ?? []);
  }
  return worth;
}

function upgrades(mine: Role): Purchase[] {
  return ownBuildings(mine).flatMap((building) => {
    const row = building.getNextLevelConfig();
    return row ? { row, costs: row.costs, cell: building, building, buy: () => upgrade(mine.map, building) } : [];
  });
}

/** What shoots or snaps stands near the door, all else at the back. In a full room, a building begins with digging. */
function newBuildings(map: MapMgr): Purchase[] {
  const free = freeCells(map).filter(({ y }) => !isDreamClosed(map) || map.cellY(y) >= DREAM_LOWER_HALF_TOP);
  const fogPrice = map.isSingleBossMode() && !free.length ? map.lockedCells.expansionPrice : undefined;
  const fog = fogPrice && ownCells(map).find((cell) => map.getFogCell(cell.x, cell.y) && useOf(map, cell) === 'expand');
  const offered = BuildingMgr.inst.table.rows.filter((row) => row.built_type && !row.shop_type && !isAtLimit(map, row));
  return offered.flatMap((row): Purchase | [] => {
    const cell = row.range ? free[0] : free.at(-1);
    if (cell) return { row, costs: row.costs, cell, buy: () => build(map, row.id, cell) };
    return fog ? { row, costs: together(row.costs, fogPrice), cell: fog, buy: () => expand(map, fog) } : [];
  });
}

function together(...prices: (readonly Cost[])[]): Cost[] {
  return [PRODCUT.GOLD, PRODCUT.ENERGY].map((type) => ({
    type,
    num: prices.flat().reduce((sum, cost) => sum + (cost.type === type ? cost.num : 0), 0),
  }));
}
