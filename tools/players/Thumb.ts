import { CELL_WIDTH } from '../../src/foundation/define/GameDefine';
import { type Cell, isSameCell, type Point } from '../../src/foundation/grid/Cell';
import { getDistance } from '../../src/foundation/utils/geometry';
import type { GhostPlayer } from '../../src/offline/actors/ghosts/GhostPlayer';
import type { Role } from '../../src/offline/actors/roles/Role';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { standStill, walk } from '../../src/offline/orders/walking';

/** So near to the middle of a cell, in pixels, the thumb turns to the next. */
const NEAR_ENOUGH = CELL_WIDTH / 4;

/** What the thumb moves. */
interface Stick {
  push(way: Readonly<Point>): void;
  release(): void;
}

/** A thumb on the joystick: it leads the player's figure along a way, and lets go before whatever blocks it. */
export class Thumb {
  private figure: Role | GhostPlayer | undefined;
  private goal: Cell | undefined;
  private way: Cell[] = [];

  /** Without a screen, the stick gives the orders itself. */
  constructor(
    private readonly map: MapMgr,
    private readonly stick: Stick = { push: (way) => walk(map, way), release: () => standStill(map) },
  ) {}

  lead(figure: Role | GhostPlayer, goal: Cell): void {
    if (figure === this.figure && this.goal && isSameCell(goal, this.goal)) return;
    const here = this.map.cellOf(figure);
    this.figure = figure;
    this.goal = goal;
    this.way = [here, ...this.map.getPath(here, goal)];
  }

  letGo(): void {
    this.stick.release();
    this.figure = undefined;
  }

  /** In every frame. */
  update(): void {
    const { map, figure, way } = this;
    if (!figure) return;
    while (way[0] && getDistance(figure, map.cellPos(way[0])) <= NEAR_ENOUGH) way.shift();
    const [next] = way;
    // A ghost that was a sleeper a moment ago may stand on what would block it.
    if (!next || (figure.isBlockedBy(next.x, next.y) && !isSameCell(next, map.cellOf(figure)))) this.stick.release();
    else this.stick.push({ x: map.cellX(next.x) - figure.x, y: map.cellY(next.y) - figure.y });
  }
}
