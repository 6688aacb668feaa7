import { SECOUND } from '../../../foundation/define/LogicDefine';
import type { Point } from '../../../foundation/grid/Cell';
import { approach } from '../../../foundation/utils/numbers';
import { slide } from '../../../lockstep/actors/movement';
import { type LogicPoint, LogicUtils } from '../../../lockstep/tools/LogicUtils';

interface Walker extends LogicPoint {
  readonly vx: number;
  readonly vy: number;
}

type IsWall = (x: number, y: number) => boolean;

const { sceneToLogic, logicToScene } = LogicUtils;
/** A player's figure may be this far from its place in the match, along each axis. */
const MOST_APART = sceneToLogic(100);
/** So much nearer it comes in every frame. */
const PULL = sceneToLogic(1);
/** The others follow their places in the match softly, by this time constant. Whoever is farther away has leapt. */
const GLIDE_SECONDS = 0.08;
const LEAP = sceneToLogic(300);
const ARRIVED = sceneToLogic(0.5);

/** Where somebody stands on the screen. The match moves by fits and starts, as its line does; this doesn't. */
export class ShownPlace implements Point {
  /** In the match's units. */
  protected readonly at: { x: number; y: number };

  constructor(private readonly walker: Walker) {
    this.at = { x: walker.x, y: walker.y };
  }

  get x(): number {
    return logicToScene(this.at.x);
  }

  get y(): number {
    return logicToScene(this.at.y);
  }

  leap(): void {
    this.at.x = this.walker.x;
    this.at.y = this.walker.y;
  }

  /**
   * For whoever a player moves: goes on between the steps of the match, by the same step and so to the same walls. While
   * the match waits for its line, the figure waits too before it is too far ahead: it would have to jump back.
   */
  reckon(dt: number, isWall: IsWall, pace = 1): void {
    const { at, walker } = this;
    if (this.isApart(MOST_APART)) return this.leap();
    const { x, y } = at;
    const time = dt * SECOUND * pace;
    slide(at, walker.vx * time, walker.vy * time, isWall);
    if (this.isApart(MOST_APART)) {
      at.x = x;
      at.y = y;
    }
    at.x = approach(at.x, walker.x, PULL);
    at.y = approach(at.y, walker.y, PULL);
  }

  /** For everybody else. */
  glide(dt: number): void {
    const { at, walker } = this;
    if (this.isApart(LEAP) || !this.isApart(ARRIVED)) return this.leap();
    const share = 1 - Math.exp(-dt / GLIDE_SECONDS);
    at.x += (walker.x - at.x) * share;
    at.y += (walker.y - at.y) * share;
  }

  private isApart(distance: number): boolean {
    const { at, walker } = this;
    return Math.abs(at.x - walker.x) > distance || Math.abs(at.y - walker.y) > distance;
  }
}
