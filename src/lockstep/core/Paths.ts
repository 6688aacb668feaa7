import type { Cell } from '../../foundation/grid/Cell';
import { RememberedPaths } from '../../foundation/grid/RememberedPaths';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';
import type { Board } from './Board';

/** What it remembers is state of the match: whoever asks from outside a step makes this client differ from the others. */
export class Paths extends RememberedPaths {
  constructor({ _wallcells }: Board) {
    super(_wallcells, true);
  }

  /** A path as points to walk along. */
  getPoints(start: Cell, goal: Cell): LogicPoint[] {
    return this.getPath(start, goal).map(LogicUtils.pointOf);
  }
}
