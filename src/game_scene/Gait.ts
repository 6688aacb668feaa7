import type { Point } from '../foundation/grid/Cell';

/** Who halts for less than this, as at a corner, hasn't stopped walking. */
const SECONDS_TO_HALT = 0.15;

/** Tells by somebody's place from frame to frame whether he walks. */
export class Gait {
  /** His last step: to the left below 0. */
  dx = 0;
  private lastX: number;
  private lastY: number;
  private sinceStep = SECONDS_TO_HALT;

  constructor(private readonly walker: Readonly<Point>) {
    this.lastX = walker.x;
    this.lastY = walker.y;
  }

  get isWalking(): boolean {
    return this.sinceStep < SECONDS_TO_HALT;
  }

  update(dt: number): void {
    const { x, y } = this.walker;
    this.dx = x - this.lastX;
    this.sinceStep = this.dx || y !== this.lastY ? 0 : this.sinceStep + dt;
    this.lastX = x;
    this.lastY = y;
  }
}
