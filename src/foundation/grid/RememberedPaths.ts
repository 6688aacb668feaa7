import { type Cell, cellAt, isSameCell } from './Cell';
import { PathGrid } from './PathGrid';

/** Ways of more cells than these are remembered: the last one, and the first few long ones. */
const SHORT_CELLS = 2;
const LONG_CELLS = 20;
const LONG_WAYS_KEPT = 6;

/** Finds ways over a map, and remembers some even when the map changes. */
export class RememberedPaths {
  private readonly map2d: PathGrid;
  /** These begin with their start. */
  private _pathCachesLast: readonly Cell[] | undefined;
  private readonly _pathCaches: (readonly Cell[])[] = [];

  /** The codes are those of `PathGrid`. */
  constructor(
    codes: readonly (readonly number[])[],
    private readonly startsShortWays: boolean,
  ) {
    this.map2d = new PathGrid(codes.length, codes[0]?.length ?? 0, codes);
  }

  /**
   * The cells up to the goal; none where there is no way. One that is newly found begins with its start, but a short one only if
   * `startsShortWays`.
   */
  getPath(from: Cell, to: Cell): Cell[] {
    const leads = (path: readonly Cell[]): boolean =>
      isSameCell(path[0] as Cell, from) && isSameCell(path[path.length - 1] as Cell, to);
    const last = this._pathCachesLast;
    const known = last && leads(last) ? last : this._pathCaches.find(leads);
    if (known) {
      this._pathCachesLast = known;
      return known.slice(1);
    }
    const found = this.map2d.findPath(from, to);
    const isShort = found.length <= SHORT_CELLS;
    if (!found.length || (isShort && !this.startsShortWays)) return found;
    const path = [cellAt(from.x, from.y), ...found];
    if (!isShort) this._pathCachesLast = path;
    if (found.length > LONG_CELLS && this._pathCaches.length < LONG_WAYS_KEPT) this._pathCaches.push(path);
    return [...path];
  }
}
