import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { PathGrid } from '../../foundation/grid/PathGrid';
import type { MapLayout } from './MapLayout';

/** Ways of more cells than these are remembered: the last one, and the first few long ones. */
const SHORT_CELLS = 2;
const LONG_CELLS = 20;
const LONG_WAYS_KEPT = 6;

/** The ways over a map. Only walls stand in them: doors and buildings are what a ghost meets on its way. */
export class Paths {
  private readonly map2d: PathGrid;
  /** These begin with their start. */
  private _pathCachesLast: readonly Cell[] = [];
  private readonly _pathCaches: (readonly Cell[])[] = [];

  constructor(layout: MapLayout) {
    const isHome = (x: number, y: number): boolean => layout.ghostHomes.some((home) => home.x === x && home.y === y);
    const codes = layout.grid((x, y) => (layout.walls[x]?.[y] && !isHome(x, y) ? 0 : 1));
    this.map2d = new PathGrid(layout.width, layout.height, codes);
  }

  /** The cells up to the goal; none where there is no way. One that is newly found and not short begins with `from`. */
  getPath(from: Cell, to: Cell): Cell[] {
    const leads = (path: readonly Cell[]): boolean =>
      path.length > 0 && isSameCell(path[0] as Cell, from) && isSameCell(path.at(-1) as Cell, to);
    const known = leads(this._pathCachesLast) ? this._pathCachesLast : this._pathCaches.find(leads);
    if (known) {
      this._pathCachesLast = known;
      return known.slice(1);
    }
    const found = this.map2d.findPath(from, to);
    if (found.length <= SHORT_CELLS) return found;
    this._pathCachesLast = [from, ...found];
    if (found.length > LONG_CELLS && this._pathCaches.length < LONG_WAYS_KEPT)
      this._pathCaches.push(this._pathCachesLast);
    return [...this._pathCachesLast];
  }
}
