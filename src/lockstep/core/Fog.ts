/*
 * Keeps the match's own copy of the fog grid and opens it cell by cell. Digging out a cell pays
 * the current price, clears the cell, raises the count that selects the next price, and makes
 * locked neighbours ready for digging. Without a fog grid in the config, no clouds are kept
 * either.
 */
import { FOG, GRID_OUT_CELLS } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { parseCosts, pay } from '../../tables/costs';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import type { FogCell } from '../OnlineMapFile';

/** The boss map's fog. Every cell that is dug out makes the next one dearer, for all players. */
export class Fog {
  /**
   * Indexed by x, then y; null is a cell without fog.
   */
  readonly fogCells: (FogCell | null)[][];
  /** The cells of each cloud, by its id. */
  readonly clouds = new Map<number, Cell[]>();
  unclockCellCount = 0;

  constructor(private readonly core: GameCore) {
    const { fogCells = [], clouds = [] } = core.config;
    // Columns are copied because set() writes into them; the cell objects are still shared with
    // the config.
    this.fogCells = fogCells.map((column) => [...column]);
    for (const { x, y, cloudid } of fogCells.length ? clouds.flat() : []) {
      this.clouds.set(cloudid, [...(this.clouds.get(cloudid) ?? []), cellAt(x, y)]);
    }
  }

  clear(): void {
    this.fogCells.length = this.unclockCellCount = 0;
    this.clouds.clear();
  }

  getFogCell(x: number, y: number): FogCell | undefined {
    return this.fogCells[x]?.[y] ?? undefined;
  }

  /** Nothing when no more can be dug out. */
  get nextPrice(): { readonly consume: string } | undefined {
    // The count is the index: after three cells the price is fogPrices[3].
    const price = this.core.tables.fogPrices[this.unclockCellCount];
    if (!price) LogUtils.log('can not find unlock config:', this.unclockCellCount);
    return price;
  }

  actionExpandCell(role: Role, cell: Cell): void {
    const { core } = this;
    const fog = this.getFogCell(cell.x, cell.y);
    if (!fog) return;
    // Pay before the count goes up, or the player would be charged for the cell after this one.
    pay(role, parseCosts(this.nextPrice?.consume ?? ''));
    this.set(cell, null);
    this.unclockCellCount++;
    core.fire(GameEvent.CELL_FOG_TO_UNLOCk, cell);
    const cloud = fog.cloudid && this.clouds.get(fog.cloudid);
    if (cloud) core.fire(GameEvent.CELL_FOG_REMOVE_CLOUD, cloud);
    for (const { x, y } of GRID_OUT_CELLS) this.loosen(cellAt(cell.x + x, cell.y + y));
  }

  private loosen(cell: Cell): void {
    const fog = this.getFogCell(cell.x, cell.y);
    // Leaves out neighbours that have no fog, lie outside the grid or are already loosened.
    if (fog?.lock !== FOG.LOCK) return;
    // A new object, because the old one belongs to the config.
    this.set(cell, { ...fog, lock: FOG.EXCAVATE });
    this.core.fire(GameEvent.CELL_FOG_TO_EXCAVATE, cell.x, cell.y);
  }

  private set({ x, y }: Cell, fog: FogCell | null): void {
    const column = this.fogCells[x];
    if (column) column[y] = fog;
  }
}
