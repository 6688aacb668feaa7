import type { BUILD, PRODCUT } from '../foundation/define/GameDefine';
import type { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { type Cost, parseCosts } from './costs';
import { byId, numbersOf } from './rows';

export type BuildingRow = RowOf<typeof Cfg.Building>;

/** One level of one kind of building, with its packed columns taken apart. */
export interface BuildingConfig extends Readonly<BuildingRow> {
  readonly productType: PRODCUT | 0;
  readonly productNumber: number;
  readonly reses: readonly string[];
  /** The price of reaching this level. */
  readonly costs: readonly Cost[];
}

/** Looks things up in one table of buildings, whichever game it belongs to. */
export class BuildingTable {
  rows!: readonly BuildingConfig[];
  private ids!: ReadonlyMap<number, BuildingConfig>;
  /** By group, then by level. */
  private levels!: BuildingConfig[][];
  private buildable!: Map<BUILD, BuildingConfig>;

  constructor(rows: readonly BuildingRow[] = []) {
    this.read(rows);
  }

  protected read(rows: readonly BuildingRow[]): void {
    this.rows = rows.map(prepare);
    this.ids = byId(this.rows);
    this.levels = [];
    this.buildable = new Map();
    for (const row of this.rows) {
      const group = this.levels[row.group_id] ?? [];
      group[row.level] = row;
      this.levels[row.group_id] = group;
      if (row.built_type) this.buildable.set(row.group_id, row);
    }
  }

  getBuildingByID(id: number): BuildingConfig | undefined {
    return this.ids.get(id);
  }

  getBuilding(group: BUILD, level: number): BuildingConfig | null {
    return this.levels[group]?.[level] ?? null;
  }

  getBuildingMax(group: BUILD): BuildingConfig | null {
    return this.levels[group]?.at(-1) ?? null;
  }

  /** The row that the build menu offers for a group. */
  getStartBuildConfig(group: BUILD): BuildingConfig | undefined {
    return this.buildable.get(group);
  }

  /** One tab of the build menu. */
  getBuiltTypeData(tab: number): BuildingConfig[] {
    return this.rows.filter((row) => row.built_type === tab);
  }

  getShopTypeData(type: number): BuildingConfig[] {
    return this.rows.filter((row) => row.shop_type === type);
  }

  /** The tabs of the build menu. */
  getBuiltTypeAll(): number[] {
    // biome-ignore lint/plugin: no two are equal, and no match asks for them.
    return [...new Set(this.rows.map((row) => row.built_type))].filter(Boolean).sort();
  }
}

function prepare(row: BuildingRow): BuildingConfig {
  const [productType = 0, productNumber = 0] = numbersOf(row.product);
  return { ...row, productType, productNumber, reses: row.res.split('_'), costs: parseCosts(row.levelup_cost) };
}
