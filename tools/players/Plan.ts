import { BUILD, CELL_WIDTH, PRODCUT } from '../../src/foundation/define/GameDefine';
import { getDistance } from '../../src/foundation/utils/geometry';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Role } from '../../src/offline/actors/roles/Role';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import type { BuildingConfig } from '../../src/offline/tables/BuildingTable';
import { pay, shortfall } from '../../src/offline/tables/costs';
import { ENERGY_WORTH, ownBuildings, type Purchase, purchases, worthOf, worthStanding } from './purchases';

export type Branch = 'income' | 'door' | 'weapons';

/** How a player divides what he spends. Only the proportions count. */
export type Shares = Readonly<Record<Branch, number>>;

const { BED, GAME_MACHINE, MINERAL, DOOR, REPAIR, ICEBOX, CANNON, TRAP, BARB } = BUILD;
const { GHOST_MAKE, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE } = BUILD;

/** What a branch is about, and the helpers that make more of it. */
const BRANCHES: Readonly<Record<Branch, { main: readonly BUILD[]; helpers: readonly BUILD[] }>> = {
  income: { main: [BED, GAME_MACHINE, MINERAL], helpers: [] },
  door: { main: [DOOR], helpers: [REPAIR, ICEBOX] },
  weapons: { main: [CANNON, GHOST_MAKE], helpers: [TRAP, BARB, GHOST_ARMOIRE, CRUCIBLE, GHOST_CHOCOLATE] },
};

const BRANCH_NAMES = Object.keys(BRANCHES) as Branch[];

/** Of the other helpers a second one adds nothing. */
const HELPERS_OF_USE: Partial<Record<number, number>> = { [REPAIR]: 2 };
/** A helper is worth having when it costs no more than this share of what it helps. */
const HELPER_SHARE = 0.5;
/** The most of a room's cells that each of these gets, so that there is room for the others. */
const CELL_SHARES: Partial<Record<number, number>> = { [CANNON]: 0.35, [GAME_MACHINE]: 0.15, [MINERAL]: 0.2 };
/** Who has the energy of so many seconds lying about needs no more of it. */
const ENERGY_SURPLUS_SECONDS = 90;
/** Nobody saves so long for energy without making more of it. */
const LONGEST_WAIT_FOR_ENERGY = 45;

/**
 * What a sensible player buys next. It knows no price by heart, so it holds for any table: each branch wants what gives
 * most for its price, and the branch that is furthest behind its share comes first.
 */
export class Plan {
  private readonly all: readonly Purchase[];
  private readonly energyRate: number;

  constructor(private readonly mine: Role) {
    this.all = purchases(mine).filter((purchase) => this.isOfUse(purchase));
    this.energyRate = mine.getBuildings(GAME_MACHINE).reduce((sum, { config }) => sum + yieldOf(config), 0);
  }

  /** Nothing while he saves. A later wish is only granted out of what the earlier ones don't need. */
  next(shares: Shares, spent: Shares): Purchase | undefined {
    const wishes = BRANCH_NAMES.filter((branch) => shares[branch]).flatMap((branch) =>
      this.wishesOf(branch).map((wish) => ({ wish, rank: (spent[branch] + worthOf(wish.costs)) / shares[branch] })),
    );
    const spare = { coin: this.mine.coin, energy: this.mine.energy };
    for (const { wish } of wishes.sort((a, b) => a.rank - b.rank)) {
      const step = this.firstStepTo(wish);
      if (!step) continue;
      if (!shortfall(spare, step.costs)) return step;
      pay(spare, step.costs);
    }
    return undefined;
  }

  /** One for his coins and, once he has energy, one for that alone: neither is to lie idle while he saves the other. */
  private wishesOf(branch: Branch): Purchase[] {
    const { main, helpers } = BRANCHES[branch];
    const mostForHelper = HELPER_SHARE * worthStanding(main.flatMap((group) => ownBuildings(this.mine, group)));
    const kinds = this.energyRate || this.mine.energy ? [true, false] : [true];
    return kinds.flatMap((forCoins) => {
      const bestOf = (groups: readonly BUILD[]): Purchase | undefined =>
        this.best((row) => groups.includes(row.group_id) && takesCoins(row) === forCoins);
      const helper = bestOf(helpers);
      return (helper && worthOf(helper.costs) <= mostForHelper ? helper : bestOf(main)) ?? [];
    });
  }

  /** A bed may ask for a better door first, and energy has to come from somewhere. Nothing where none can. */
  private firstStepTo(wish: Purchase): Purchase | undefined {
    const needed = wish.row.levelup_need_id;
    const step = (needed && !this.mine.ownsAtLeast(needed) && this.best((row) => row.group_id === DOOR)) || wish;
    const missing = (step.costs.find(({ type }) => type === PRODCUT.ENERGY)?.num ?? 0) - this.mine.energy;
    if (missing <= this.energyRate * LONGEST_WAIT_FOR_ENERGY) return step;
    return this.best((row) => row.group_id === GAME_MACHINE) ?? (this.energyRate ? step : undefined);
  }

  private best(isMeant: (row: BuildingConfig) => boolean): Purchase | undefined {
    const value = (purchase: Purchase): number => this.gainOf(purchase) / worthOf(purchase.costs);
    return this.all.filter(({ row }) => isMeant(row)).sort((a, b) => value(b) - value(a))[0];
  }

  /** In coins a second, or in damage. Of things that bring neither, the cheapest is the best. */
  private gainOf({ row, building }: Purchase): number {
    const more = (of: (config: BuildingConfig) => number): number => of(row) - (building ? of(building.config) : 0);
    if (row.group_id === CANNON) return more((config) => config.attack);
    if (row.productType === PRODCUT.GOLD) return more(yieldOf);
    if (row.productType !== PRODCUT.ENERGY) return 1;
    const hasSurplus = this.energyRate > 0 && this.mine.energy > this.energyRate * ENERGY_SURPLUS_SECONDS;
    return hasSurplus ? Number.EPSILON : more(yieldOf) * ENERGY_WORTH;
  }

  private isOfUse({ row, building, cell }: Purchase): boolean {
    const { map, room } = this.mine;
    // The ghost stands a cell before the door.
    const reaches = (door: BuildingBase): boolean =>
      getDistance(door.position, map.cellPos(cell)) <= (row.range - 1) * CELL_WIDTH;
    const doors = RoomUtils.getRoomDoor(room);
    if (row.range && doors.length && !doors.some(reaches)) return false;
    if (building) return true;
    const share = CELL_SHARES[row.group_id];
    const most = share ? share * (room?.cells.length ?? 0) : (HELPERS_OF_USE[row.group_id] ?? 1);
    return this.mine.getBuildings(row.group_id).length < most;
  }
}

export function branchOf({ group_id }: BuildingConfig): Branch {
  const has = ({ main, helpers }: (typeof BRANCHES)[Branch]): boolean => [...main, ...helpers].includes(group_id);
  return BRANCH_NAMES.find((branch) => has(BRANCHES[branch])) ?? 'weapons';
}

function takesCoins({ costs }: BuildingConfig): boolean {
  return costs.some(({ type }) => type === PRODCUT.GOLD);
}

function yieldOf({ productNumber, product_time }: BuildingConfig): number {
  return productNumber / product_time;
}
