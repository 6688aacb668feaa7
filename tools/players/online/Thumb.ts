import { VELOCITY } from '../../../src/foundation/define/GameDefine';
import { CELL_LOGIC_WIDTH, FRAME_INTERVAL, MonsterBuff, SECOUND } from '../../../src/foundation/define/LogicDefine';
import { type Cell, isSameCell } from '../../../src/foundation/grid/Cell';
import { PathGrid } from '../../../src/foundation/grid/PathGrid';
import { Monster } from '../../../src/lockstep/actors/monster/Monster';
import { slide } from '../../../src/lockstep/actors/movement';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import type { LogicMgr } from '../../../src/lockstep/LogicMgr';
import { type LogicPoint, LogicUtils } from '../../../src/lockstep/tools/LogicUtils';

export const FRAMES_PER_SECOND = SECOUND / FRAME_INTERVAL;
/** An order that hasn't shown after so many frames is taken for lost. */
export const PATIENCE_FRAMES = 3 * FRAMES_PER_SECOND;

interface Velocity {
  readonly vx: number;
  readonly vy: number;
}

const STILL: Velocity = { vx: 0, vy: 0 };
/** A smaller turn isn't worth an action. */
const LEAST_TURN = VELOCITY / 4;
/** So near to what blocks his way a ghost stands still, and so strikes it. */
const STRIKING_DISTANCE = 0.85 * CELL_LOGIC_WIDTH;

/**
 * A thumb on the joystick of an online match. The figure obeys late, so the thumb learns by how much, and steers from
 * where the figure will be by then.
 */
export class Thumb {
  private readonly grid: PathGrid;
  /** Sent, and not seen in the figure yet. */
  private underWay: (Velocity & { readonly frame: number })[] = [];
  private lagFrames: number;
  private way: { readonly from: Cell; readonly to: Cell; readonly cells: readonly Cell[] } | undefined;

  constructor(
    private readonly front: LogicMgr,
    private readonly figure: Role | Monster,
  ) {
    // Only walls count: a sleeper opens what is in his way, and a ghost breaks it.
    const { width, height, arrLogic } = figure.core.config;
    this.grid = new PathGrid(width, height, arrLogic);
    this.lagFrames = front.DELAY_FRAME;
  }

  /** Infinite where there is no way. */
  stepsTo(goal: Cell): number {
    const here = LogicUtils.cellOf(this.figure);
    return isSameCell(here, goal) ? 0 : this.grid.findPath(here, goal).length || Number.POSITIVE_INFINITY;
  }

  /** Every few frames. Without a goal the figure stands still. */
  lead(goal: Cell | undefined): void {
    const { figure, front } = this;
    this.seeWhatArrived();
    const { vx, vy } = goal ? this.towards(goal) : STILL;
    const last = this.underWay.at(-1) ?? figure;
    if (Math.abs(vx - last.vx) < LEAST_TURN && Math.abs(vy - last.vy) < LEAST_TURN) return;
    this.underWay.push({ vx, vy, frame: figure.core.frame });
    if (figure instanceof Monster) front.setMonsterVelocity(vx, vy);
    else front.setRoleVelocity(vx, vy);
  }

  private seeWhatArrived(): void {
    if (!this.underWay.length) return;
    const { vx, vy, core } = this.figure;
    const isShown = (sent: Velocity & { frame: number }): boolean =>
      sent.vx === vx && sent.vy === vy && core.frame > sent.frame + this.front.DELAY_FRAME;
    const arrived = this.underWay.find(isShown);
    if (arrived) this.lagFrames = Math.round((this.lagFrames + core.frame - arrived.frame - 2) / 2);
    const stale = Math.max(arrived?.frame ?? -1, core.frame - PATIENCE_FRAMES);
    this.underWay = this.underWay.filter(({ frame }) => frame > stale);
  }

  private towards(goal: Cell): Velocity {
    const place = this.placeAfterLag();
    const next = this.nextCell(LogicUtils.cellOf(place), goal);
    if (!next) return STILL;
    const { x, y } = LogicUtils.pointOf(next);
    const distance = Math.hypot(x - place.x, y - place.y);
    if (distance < STRIKING_DISTANCE && this.isBlocked(next.x, next.y)) return STILL;
    // Adding 0 makes 0 of -0.
    const share = (length: number): number => Math.round((VELOCITY * length) / distance) + 0;
    return { vx: share(x - place.x), vy: share(y - place.y) };
  }

  private placeAfterLag(): LogicPoint {
    const { figure, lagFrames, underWay } = this;
    const place = { x: figure.x, y: figure.y };
    const dt = FRAME_INTERVAL * (figure instanceof Monster && figure.isBuffActive(MonsterBuff.speedUp) ? 2 : 1);
    for (let sentBy = figure.core.frame - lagFrames; sentBy < figure.core.frame; sentBy++) {
      const { vx, vy } = underWay.findLast(({ frame }) => frame <= sentBy) ?? figure;
      slide(place, vx * dt, vy * dt, this.isBlocked);
    }
    return place;
  }

  private nextCell(from: Cell, to: Cell): Cell | undefined {
    if (!this.way || !isSameCell(this.way.from, from) || !isSameCell(this.way.to, to)) {
      this.way = { from, to, cells: this.grid.findPath(from, to) };
    }
    return this.way.cells[0];
  }

  private readonly isBlocked = (x: number, y: number): boolean => {
    const { board } = this.figure.core;
    return this.figure instanceof Monster ? board.isMonsterWall(x, y) : board.isWall(x, y);
  };
}
