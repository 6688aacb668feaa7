import type { Point } from '../foundation/grid/Cell';

/** Who halts for less than this, as at a corner, hasn't stopped walking. */
const SECONDS_TO_HALT = 0.15;

/** Tells by somebody's place from frame to frame whether he walks. */
export class Gait {
  /** His last step: to the left below 0. */
  dx = 0;
  /** He walks, or last walked, up or down rather than aside. */
  isUpright = false;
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
    const dy = y - this.lastY;
    if (this.dx || dy) {
      this.sinceStep = 0;
      this.isUpright = Math.abs(dy) > Math.abs(this.dx);
    } else this.sinceStep += dt;
    this.lastX = x;
    this.lastY = y;
  }
}
