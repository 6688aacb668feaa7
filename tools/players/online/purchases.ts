import { SHOW_SMALL_ROOM_COUNT } from '../../../src/foundation/define/Const';
import { BUILD, FOG, GhostSkillInfoList, GhostSkillList } from '../../../src/foundation/define/GameDefine';
import type { Cell } from '../../../src/foundation/grid/Cell';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import type { Senders } from '../../../src/lockstep/Senders';
import { parseCosts, shortfall } from '../../../src/offline/tables/costs';
import { type Branches, type Household, type Offer, together, worthStanding } from '../Plan';

/** What the screens let a player buy without a video. The core would let him buy more, and run into debt. */
export interface Purchase extends Offer {
  readonly cell: Cell;
  readonly building?: Building;
  buy(front: Senders): void;
  /** Whether the order has come back, or a friend's has made it needless. */
  isDone(): boolean;
}

/** A row of the ghosts' shop. */
export interface GhostPurchase {
  readonly price: number;
  buy(front: Senders): void;
  isDone(): boolean;
}

const { BED, GAME_MACHINE, MINERAL, DOOR, REPAIR, ICEBOX, ENERGY_HOOD } = BUILD;
const { CANNON, TOWER_SCATTER, TRAP, ATK_SPEED, SOLENOID, ATM } = BUILD;

export const BRANCHES: Branches = {
  income: { main: [BED, GAME_MACHINE, MINERAL], helpers: [ATM] },
  door: { main: [DOOR], helpers: [REPAIR, ICEBOX, ENERGY_HOOD] },
  weapons: { main: [CANNON, TOWER_SCATTER], helpers: [ATK_SPEED, SOLENOID, TRAP] },
};

/** Friends in one room share its cells, its helpers and all that it earns. */
export function householdOf(mine: Role): Household<Purchase> {
  const { core, room } = mine;
  const working = (group: BUILD): Building[] =>
    LogicRoomUtils.getBuildings(room, group).filter((each) => !each.isKilled);
  const doors = frontDoors(mine);
  // The ghost stands a cell before the door.
  const reaches = ({ row, cell }: Purchase): boolean => doors.some((door) => cellsBetween(door, cell) < row.range);
  return {
    purse: mine,
    branches: BRANCHES,
    offers: purchases(mine).filter((purchase) => !purchase.row.range || !doors.length || reaches(purchase)),
    cells: room?.cells.length ?? 0,
    machines: working(GAME_MACHINE),
    countOf: (group) => working(group).length,
    worthOf: (groups) => worthStanding(groups.flatMap(working), core.buildingTable),
    ownsAtLeast(id) {
      const { group_id = DOOR, level = 0 } = core.buildingTable.getBuildingByID(id) ?? {};
      return LogicRoomUtils.getRoleBuildings(mine, group_id).some((building) => building.level >= level);
    },
  };
}

export function purchases(mine: Role): Purchase[] {
  const own = LogicRoomUtils.getRoleBuildings(mine).filter(({ isKilled, state }) => !isKilled && !state);
  return [...own.flatMap((building) => upgradeOf(building) ?? []), ...newBuildings(mine)];
}

export function upgradeOf(building: Building): Purchase | undefined {
  const row = building.getNextLevelConfig();
  if (!row) return undefined;
  const isDone = (): boolean => building.level >= row.level || building.isKilled;
  return {
    row,
    costs: row.costs,
    cell: building.cell,
    building,
    buy: (front) => front.upgradeBuilding(building),
    isDone,
  };
}

export function isAffordable(mine: Role, { building, costs }: Purchase): boolean {
  return building ? building.canUpgrade(mine) : !shortfall(mine, costs);
}

/** The level comes first, while there is one. */
export function ghostPurchases(ghost: Monster): GhostPurchase[] {
  const { level, config, core } = ghost;
  const next: GhostPurchase = {
    price: config.level_exp,
    buy: (front) => front.checkMonsterLevel(),
    isDone: () => ghost.level > level,
  };
  const skills = GhostSkillList.filter((skill) => !ghost.getUnlockSkill(skill)).map(
    (skill): GhostPurchase => ({
      price: GhostSkillInfoList[skill].cost,
      buy: (front) => front.unlockMonsterSkill(skill),
      isDone: () => ghost.getUnlockSkill(skill),
    }),
  );
  return core.getMonsterCfgById(level + 1) ? [next, ...skills] : skills;
}

/** Those to the corridor: all but the small room's. */
export function frontDoors({ room }: Role): Building[] {
  return LogicRoomUtils.getRoomDoor(room).filter(({ state }) => !state);
}

/** As turrets count their range. */
export function cellsBetween(a: Building | Cell, b: Building | Cell): number {
  return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
}

/** What shoots or snaps stands near a door, all else at the back. In a full room, a building begins with digging. */
function newBuildings(mine: Role): Purchase[] {
  const { core, room } = mine;
  const { fog, board, buildingTable, tables } = core;
  const fogOn = ({ x, y }: Cell): FOG => fog.getFogCell(x, y)?.lock ?? FOG.EMPTY;
  const empty = LogicRoomUtils.getUnBuildingCellAll(room, board).filter(
    ({ state }) => !state || core.getWave >= SHOW_SMALL_ROOM_COUNT,
  );
  const free = empty.filter((cell) => fogOn(cell) === FOG.EMPTY);
  const fogPrice = free.length ? undefined : tables.fogPrices[fog.unclockCellCount];
  const cells = fogPrice ? empty.filter((cell) => fogOn(cell) === FOG.EXCAVATE) : free;
  const [atDoor, atBack] = [nearestToWeakestDoor(mine, cells), cells.at(-1)];
  if (!atDoor || !atBack) return [];
  const offered = buildingTable.rows.filter(
    ({ id, built_type, shop_type, built_limit }) =>
      built_type && !shop_type && (!built_limit || LogicRoomUtils.getBuildingCount(mine, id) < built_limit),
  );
  return offered.map((row): Purchase => {
    const cell = row.range ? atDoor : atBack;
    if (fogPrice) {
      const costs = together(row.costs, parseCosts(fogPrice.consume));
      return { row, costs, cell, buy: (front) => front.expandCell(cell), isDone: () => fogOn(cell) === FOG.EMPTY };
    }
    const isDone = (): boolean => core.getBuilding(cell.x, cell.y) !== undefined;
    return { row, costs: row.costs, cell, buy: (front) => front.addBuilding(row.id, cell), isDone };
  });
}

/** The weakest is the one that the fewest cannons reach. */
function nearestToWeakestDoor(mine: Role, cells: readonly Cell[]): Cell | undefined {
  const cannons = LogicRoomUtils.getBuildings(mine.room, CANNON);
  const cover = (door: Building): number =>
    cannons.filter((each) => cellsBetween(each, door) < each.config.range).length;
  const [door] = frontDoors(mine).sort((a, b) => cover(a) - cover(b));
  return door ? cells.toSorted((a, b) => cellsBetween(a, door) - cellsBetween(b, door))[0] : cells[0];
}
