import { Buffed, BuffStore } from '../../foundation/collections/BuffStore';
import type { Cell, Point } from '../../foundation/grid/Cell';
import { approach } from '../../foundation/utils/numbers';
import type { MapMgr } from '../map/MapMgr';

/** Anything that takes part in a game and can carry buffs. Their times are seconds of game time. */
export abstract class Actor<Buff extends number> extends Buffed<Buff> {
  /** Dead or destroyed. Whoever still holds on to it can tell by this. */
  isKilled = false;
  protected readonly buffs = new BuffStore<Buff>({
    added: (buff, seconds) => this.onAddBuff(buff, seconds),
    ended: (buff) => this.onRemoveBuff(buff),
  });

  constructor(readonly map: MapMgr) {
    super();
  }

  abstract update(dt: number): void;

  addBuff(buff: Buff, seconds: number, ...params: number[]): void {
    this.buffs.add(buff, seconds, params);
  }

  protected onAddBuff(_buff: Buff, _seconds: number): void {}
  /** Its time has run out. */
  protected onRemoveBuff(_buff: Buff): void {}
}

/** An actor that moves about. Its place is in pixels. */
export abstract class Walker<Buff extends number> extends Actor<Buff> implements Point {
  x = 0;
  y = 0;
  /** The point that it is walking to, and those that follow. */
  nextPos: Readonly<Point> | undefined;
  pathPoints: Readonly<Point>[] = [];

  standOn(cell: Cell): void {
    this.x = this.map.cellX(cell.x);
    this.y = this.map.cellY(cell.y);
    this.setPath([]);
  }

  setPath(points: Readonly<Point>[]): void {
    this.pathPoints = points;
    this.nextPos = undefined;
  }

  /** Goes along one axis in a frame, x before y, and no further than the next point. True at the end of the path. */
  advance(distance: number): boolean {
    const goal = this.nextPos;
    if (!goal) return false;
    if (this.x !== goal.x) this.x = approach(this.x, goal.x, distance);
    else this.y = approach(this.y, goal.y, distance);
    if (this.x !== goal.x || this.y !== goal.y) return false;
    this.nextPos = this.pathPoints.shift();
    return !this.nextPos;
  }
}
