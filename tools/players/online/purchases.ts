import { BUILD, FOG, GhostSkillInfoList, GhostSkillList } from '../../../src/foundation/define/GameDefine';
import type { Cell } from '../../../src/foundation/grid/Cell';
import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Monster } from '../../../src/lockstep/actors/monster/Monster';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';
import type { Senders } from '../../../src/lockstep/Senders';
import { parseCosts, shortfall } from '../../../src/tables/costs';
import { type Branches, type Household, type Offer, together, worthStanding } from '../Plan';
import { bestRange, chooseSites, fogOn, frontDoors, isInRange } from './sites';

/** What the screens let a player buy without a video. */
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

const HELPERS = Object.values(BRANCHES).flatMap(({ helpers }) => helpers);

/** Friends in one room share its helpers and all that it earns. Each builds on his part of its cells. */
export function householdOf(mine: Role): Household<Purchase> {
  const { core, room } = mine;
  const working = (group: BUILD): Building[] =>
    LogicRoomUtils.getBuildings(room, group).filter((each) => !each.isKilled);
  const doors = frontDoors(mine);
  const reaches = ({ row, cell }: Purchase): boolean => {
    const range = Math.max(row.range, bestRange(mine, row.group_id));
    return doors.some((door) => isInRange(cell, door, range));
  };
  return {
    purse: mine,
    branches: BRANCHES,
    offers: purchases(mine).filter((purchase) => !purchase.row.range || !doors.length || reaches(purchase)),
    cells: (room?.cells.length ?? 0) / LogicRoomUtils.getRoomRoles(room).length,
    machines: working(GAME_MACHINE),
    countOf: (group) => working(group).filter(({ role }) => role === mine || HELPERS.includes(group)).length,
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

/** In the fog, a building may begin with digging. */
function newBuildings(mine: Role): Purchase[] {
  const { core } = mine;
  const sites = chooseSites(mine);
  if (!sites) return [];
  const offered = core.buildingTable.rows.filter(
    ({ id, built_type, shop_type, built_limit }) =>
      built_type && !shop_type && (!built_limit || LogicRoomUtils.getBuildingCount(mine, id) < built_limit),
  );
  return offered.map((row): Purchase => {
    const cell = row.range ? sites.atDoor : sites.atBack;
    const isDug = (): boolean => fogOn(core, cell) === FOG.EMPTY;
    if (!isDug()) {
      const costs = together(row.costs, parseCosts(core.tables.fogPrices[core.fog.unclockCellCount]?.consume ?? ''));
      return { row, costs, cell, buy: (front) => front.expandCell(cell), isDone: isDug };
    }
    const isDone = (): boolean => core.getBuilding(cell.x, cell.y) !== undefined;
    return { row, costs: row.costs, cell, buy: (front) => front.addBuilding(row.id, cell), isDone };
  });
}
