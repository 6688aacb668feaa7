import { CELL_LOGIC_HALF_HALF } from '../../foundation/define/LogicDefine';
import { approach } from '../../foundation/utils/numbers';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';

interface Mover {
  x: number;
  y: number;
}

/** A way that somebody walks, point by point. */
export class Route {
  pathPoints: LogicPoint[] = [];
  /** The point that is being walked to. */
  nextPos: LogicPoint | undefined;

  get isDone(): boolean {
    return !this.nextPos && !this.pathPoints.length;
  }

  set(points: LogicPoint[]): void {
    this.pathPoints = points;
    this.nextPos = undefined;
  }

  /** Turns to the next point; false when there is none. */
  turn(): boolean {
    this.nextPos = this.pathPoints.shift();
    return this.nextPos !== undefined;
  }

  /** Goes towards `nextPos` along one axis, x first, and never past it. True when that was the end of the way. */
  walk(mover: Mover, distance: number): boolean {
    const goal = this.nextPos;
    if (!goal) return false;
    if (mover.x !== goal.x) mover.x = approach(mover.x, goal.x, distance);
    else mover.y = approach(mover.y, goal.y, distance);
    return mover.x === goal.x && mover.y === goal.y && !this.turn();
  }
}

/**
 * A player's step, in the match and in whatever runs ahead of it on a screen. An axis that leads into a wall is taken
 * back, so one slides along walls. Sideways and upwards one stops a quarter of a cell before the wall, downwards with
 * the feet at it. The cell that one stands on never blocks: a door may have shut there.
 */
export function slide(mover: Mover, dx: number, dy: number, isWall: (x: number, y: number) => boolean): void {
  const { logicToIndex } = LogicUtils;
  const row = logicToIndex(mover.y);
  const nextColumn = logicToIndex(mover.x + dx + Math.sign(dx) * CELL_LOGIC_HALF_HALF);
  if (dx && (nextColumn === logicToIndex(mover.x) || !isWall(nextColumn, row))) mover.x += dx;
  const nextRow = logicToIndex(mover.y + dy + (dy > 0 ? CELL_LOGIC_HALF_HALF : 0));
  if (dy && (nextRow === row || !isWall(logicToIndex(mover.x), nextRow))) mover.y += dy;
}
