import { type Cell, cellAt } from '../../foundation/grid/Cell';
import { LogicUtils } from '../tools/LogicUtils';
import { Actor } from './Actor';
import { Route } from './movement';

/** Somebody who decides on a cell, walks there around one corner and through whatever is in the way, rests, and decides again. */
export abstract class Stroller<Buff extends number> extends Actor<Buff> {
  readonly route = new Route();
  /** While it walks, the time of its rest doesn't run yet. */
  isWalking = false;
  protected _actionTime = 0;

  protected abstract searchPath(): void;

  onPathEnd(): void {
    this.route.set([]);
    this.isWalking = false;
  }

  protected stroll(dt: number, speed: number): void {
    if (!this.isWalking) {
      this._actionTime -= dt;
      if (this._actionTime <= 0) this.searchPath();
    }
    const goal = this.route.nextPos;
    if (!goal) {
      this.route.turn();
      return;
    }
    // The scene turns the figure by their signs.
    this.vx = (goal.x - this.x) * speed;
    this.vy = (goal.y - this.y) * speed;
    if (this.route.walk(this, speed * dt)) this.onPathEnd();
  }

  /** Who is there already only rests. */
  protected setOut(goal: Cell, restAfterwards: number): void {
    this.route.set(getPath(LogicUtils.cellOf(this), goal).map(LogicUtils.pointOf));
    this._actionTime = restAfterwards;
    this.isWalking = !this.route.isDone;
  }

  protected drawCellNear({ x, y }: Cell, columns: number, rows: number): Cell {
    const { rand } = this.core;
    const column = x + rand.randInt(0, 2 * columns) - columns;
    return cellAt(column, y + rand.randInt(0, 2 * rows) - rows);
  }
}

/** The longer leg first; of two equal ones, the rows. */
function getPath(from: Cell, to: Cell): Cell[] {
  const isWide = Math.abs(to.x - from.x) > Math.abs(to.y - from.y);
  const corner = isWide ? cellAt(to.x, from.y) : cellAt(from.x, to.y);
  return [...straight(from, corner), ...straight(corner, to)];
}

function straight(from: Cell, to: Cell): Cell[] {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const step = (i: number): Cell => cellAt(from.x + Math.sign(dx) * (i + 1), from.y + Math.sign(dy) * (i + 1));
  return Array.from({ length: Math.abs(dx + dy) }, (_, i) => step(i));
}
