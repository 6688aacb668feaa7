import {
  BUILD,
  CELL_WIDTH,
  DREAM_LOWER_HALF_TOP,
  GhostSkillInfoList,
  GhostSkillList,
} from '../../src/foundation/define/GameDefine';
import type { Cell } from '../../src/foundation/grid/Cell';
import { getDistance } from '../../src/foundation/utils/geometry';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import { build, isAtLimit, isOwn, upgrade } from '../../src/offline/orders/building';
import { expand, freeCells, ownCells, useOf } from '../../src/offline/orders/cells';
import { buyGhostLevel, buyGhostSkill } from '../../src/offline/orders/ghost';
import { isDreamClosed } from '../../src/offline/orders/walking';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { shortfall } from '../../src/tables/costs';
import { GhostMgr } from '../../src/tables/GhostMgr';
import { type Branches, type Household, type Offer, together, worthStanding } from './Plan';

export interface Purchase extends Offer {
  readonly cell: Cell;
  readonly building?: BuildingBase;
  buy(): void;
}

/** A row of the ghosts' shop. */
export interface GhostPurchase {
  readonly price: number;
  buy(): void;
}

const { BED, GAME_MACHINE, MINERAL, DOOR, REPAIR, ICEBOX, CANNON, TRAP, BARB } = BUILD;
const { GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE } = BUILD;

export const BRANCHES: Branches = {
  income: { main: [BED, GAME_MACHINE, MINERAL], helpers: [] },
  door: { main: [DOOR], helpers: [REPAIR, ICEBOX] },
  weapons: { main: [CANNON, GHOST_MAKE], helpers: [TRAP, BARB, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE] },
};

export function householdOf(mine: Role): Household<Purchase> {
  const { map, room } = mine;
  const doors = RoomUtils.getRoomDoor(room);
  // The ghost stands a cell before the door.
  const reaches = ({ row, cell }: Purchase): boolean =>
    doors.some((door) => getDistance(door.position, map.cellPos(cell)) <= (row.range - 1) * CELL_WIDTH);
  return {
    purse: mine,
    branches: BRANCHES,
    offers: purchases(mine).filter((purchase) => !purchase.row.range || !doors.length || reaches(purchase)),
    cells: room?.cells.length ?? 0,
    machines: mine.getBuildings(GAME_MACHINE),
    countOf: (group) => mine.getBuildings(group).length,
    worthOf: (groups) =>
      worthStanding(
        groups.flatMap((group) => ownBuildings(mine, group)),
        BuildingMgr.inst,
      ),
    ownsAtLeast: (id) => mine.ownsAtLeast(id),
  };
}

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
  const offered = BuildingMgr.inst.rows.filter((row) => row.built_type && !row.shop_type && !isAtLimit(map, row));
  return offered.flatMap((row): Purchase | [] => {
    const cell = row.range ? free[0] : free.at(-1);
    if (cell) return { row, costs: row.costs, cell, buy: () => build(map, row.id, cell) };
    return fog ? { row, costs: together(row.costs, fogPrice), cell: fog, buy: () => expand(map, fog) } : [];
  });
}
