import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { PathGrid } from '../../foundation/grid/PathGrid';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';
import type { Board } from './Board';

const LONG_PATH_CELLS = 20;
const LONG_PATHS_KEPT = 6;
const SHORT_PATH_CELLS = 2;

/**
 * Finds ways, and remembers some even when the map changes. What it remembers is state of the match: whoever asks from
 * outside a step makes this client differ from the others.
 */
export class Paths {
  private readonly map2d: PathGrid;
  private readonly _pathCaches: (readonly Cell[])[] = [];
  private _pathCachesLast: readonly Cell[] | undefined;

  constructor({ _wallcells }: Board) {
    this.map2d = new PathGrid(_wallcells.length, _wallcells[0]?.length ?? 0, _wallcells);
  }

  /** A way that is found anew begins with the start, a remembered one after it. Empty when there is none. */
  getPath(start: Cell, goal: Cell): readonly Cell[] {
    const fits = (path: readonly Cell[]): boolean =>
      isSameCell(path[0] as Cell, start) && isSameCell(path[path.length - 1] as Cell, goal);
    const last = this._pathCachesLast;
    const known = last && fits(last) ? last : this._pathCaches.find(fits);
    if (known) {
      this._pathCachesLast = known;
      return known.slice(1);
    }
    const found = this.map2d.findPath(start, goal);
    if (!found.length) return found;
    const path = [cellAt(start.x, start.y), ...found];
    if (found.length > LONG_PATH_CELLS && this._pathCaches.length < LONG_PATHS_KEPT) this._pathCaches.push(path);
    if (found.length > SHORT_PATH_CELLS) this._pathCachesLast = path;
    return path;
  }

  /** A path as points to walk along. */
  getPoints(start: Cell, goal: Cell): LogicPoint[] {
    return this.getPath(start, goal).map(LogicUtils.pointOf);
  }
}
