import { BUILD, PRODCUT } from '../../src/foundation/define/GameDefine';
import type { BuildingConfig, BuildingTable } from '../../src/tables/BuildingTable';
import { type Cost, type Purse, pay, shortfall } from '../../src/tables/costs';

/** A new building or the next level of one, whether the player can pay for it or not. */
export interface Offer {
  readonly row: BuildingConfig;
  readonly costs: readonly Cost[];
  /** The one that rises. */
  readonly building?: { readonly config: BuildingConfig };
}

/** What a plan needs to know of a sleeper and his room, offline or online. */
export interface Household<Purchase extends Offer> {
  readonly purse: Purse;
  readonly branches: Branches;
  /** Without what would shoot and not reach the door. */
  readonly offers: readonly Purchase[];
  /** How many cells he has to build on, taken or not. */
  readonly cells: number;
  /** What makes the energy that he gets. */
  readonly machines: readonly { readonly config: BuildingConfig }[];
  /** How many of a group work for him. */
  countOf(group: BUILD): number;
  /** What his buildings of these groups would cost, with all their levels. */
  worthOf(groups: readonly BUILD[]): number;
  ownsAtLeast(id: number): boolean;
}

export type Branch = 'income' | 'door' | 'weapons';

/** How a player divides what he spends. Only the proportions count. */
export type Shares = Readonly<Record<Branch, number>>;

/** What a branch is about, and the helpers that make more of it. */
export type Branches = Readonly<Record<Branch, { main: readonly BUILD[]; helpers: readonly BUILD[] }>>;

const { GAME_MACHINE, MINERAL, DOOR, REPAIR, CANNON, TOWER_SCATTER } = BUILD;
const BRANCH_NAMES: readonly Branch[] = ['income', 'door', 'weapons'];

/** In coins, for comparing prices. */
const ENERGY_WORTH = 2;
/** Of the other helpers a second one adds nothing. */
const HELPERS_OF_USE: Partial<Record<number, number>> = { [REPAIR]: 2 };
/** A helper is worth having when it costs no more than this share of what it helps. */
const HELPER_SHARE = 0.5;
/** The most of a room's cells that each of these gets, so that there is room for the others. */
const CELL_SHARES: Partial<Record<number, number>> = {
  [CANNON]: 0.35,
  [TOWER_SCATTER]: 0.15,
  [GAME_MACHINE]: 0.15,
  [MINERAL]: 0.2,
};
/** Who has the energy of so many seconds lying about needs no more of it. */
const ENERGY_SURPLUS_SECONDS = 90;
/** Nobody saves so long for energy without making more of it. */
const LONGEST_WAIT_FOR_ENERGY = 45;

/**
 * What a sensible player buys next. It knows no price by heart, so it holds for any table: each branch wants what gives
 * most for its price, and the branch that is furthest behind its share comes first.
 */
export class Plan<Purchase extends Offer> {
  private readonly all: readonly Purchase[];
  private readonly energyRate: number;

  constructor(private readonly home: Household<Purchase>) {
    this.all = home.offers.filter((purchase) => this.isOfUse(purchase));
    this.energyRate = home.machines.reduce((sum, { config }) => sum + yieldOf(config), 0);
  }

  /** Nothing while he saves. A later wish is only granted out of what the earlier ones don't need. */
  next(shares: Shares, spent: Shares): Purchase | undefined {
    const wishes = BRANCH_NAMES.filter((branch) => shares[branch]).flatMap((branch) =>
      this.wishesOf(branch).map((wish) => ({ wish, rank: (spent[branch] + worthOf(wish.costs)) / shares[branch] })),
    );
    const spare = { coin: this.home.purse.coin, energy: this.home.purse.energy };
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
    const { main, helpers } = this.home.branches[branch];
    const mostForHelper = HELPER_SHARE * this.home.worthOf(main);
    const kinds = this.energyRate || this.home.purse.energy ? [true, false] : [true];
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
    const step = (needed && !this.home.ownsAtLeast(needed) && this.best((row) => row.group_id === DOOR)) || wish;
    const missing = (step.costs.find(({ type }) => type === PRODCUT.ENERGY)?.num ?? 0) - this.home.purse.energy;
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
    if (row.group_id === CANNON || row.group_id === TOWER_SCATTER) return more((config) => config.attack);
    if (row.productType === PRODCUT.GOLD) return more(yieldOf);
    if (row.productType !== PRODCUT.ENERGY) return 1;
    const hasSurplus = this.energyRate > 0 && this.home.purse.energy > this.energyRate * ENERGY_SURPLUS_SECONDS;
    return hasSurplus ? Number.EPSILON : more(yieldOf) * ENERGY_WORTH;
  }

  private isOfUse({ row, building }: Purchase): boolean {
    if (building) return true;
    const share = CELL_SHARES[row.group_id];
    const most = share ? share * this.home.cells : (HELPERS_OF_USE[row.group_id] ?? 1);
    return this.home.countOf(row.group_id) < most;
  }
}

export function branchOf({ group_id }: BuildingConfig, branches: Branches): Branch {
  const has = ({ main, helpers }: Branches[Branch]): boolean => [...main, ...helpers].includes(group_id);
  return BRANCH_NAMES.find((branch) => has(branches[branch])) ?? 'weapons';
}

export function worthOf(costs: readonly Cost[]): number {
  return costs.reduce((sum, { type, num }) => sum + (type === PRODCUT.ENERGY ? num * ENERGY_WORTH : num), 0);
}

/** What they would cost, with all their levels. */
export function worthStanding(buildings: readonly { readonly config: BuildingConfig }[], table: BuildingTable): number {
  let worth = 0;
  for (const { config } of buildings) {
    for (let level = 1; level <= config.level; level++)
      worth += worthOf(table.getBuilding(config.group_id, level)?.costs ?? []);
  }
  return worth;
}

export function together(...prices: (readonly Cost[])[]): Cost[] {
  return [PRODCUT.GOLD, PRODCUT.ENERGY].map((type) => ({
    type,
    num: prices.flat().reduce((sum, cost) => sum + (cost.type === type ? cost.num : 0), 0),
  }));
}

function takesCoins({ costs }: BuildingConfig): boolean {
  return costs.some(({ type }) => type === PRODCUT.GOLD);
}

function yieldOf({ productNumber, product_time }: BuildingConfig): number {
  return productNumber / product_time;
}
