import type { Stage } from './Stage';

/** In design pixels a second, an eighth of the screen: what is slower looks as smooth in 30 pictures a second as in 60. */
const FAST = 90;
/** Between one frame and two, where there are 60 a second. A phone that doesn't get that far paints all it has. */
const SECONDS_TO_STAND = 0.025;

/** Keeps the phone cool: a quiet scene is painted in every second frame, unless a finger is down or something flies. */
export class Pace {
  /** Since the last picture. */
  private seconds = 0;
  private isFast = false;

  /** `stride` tells how far anything went since it was last asked, in pixels of the page. */
  constructor(
    private readonly stage: Stage,
    private readonly paint: () => void,
    private readonly stride: () => number,
  ) {}

  /** The end of every frame. */
  step(dt: number): void {
    const { isQuiet, touches, scale } = this.stage;
    this.seconds += dt;
    if (isQuiet && !this.isFast && !touches.areDown && this.seconds < SECONDS_TO_STAND) return;
    this.paint();
    this.isFast = isQuiet && this.stride() > FAST * scale * this.seconds;
    this.seconds = 0;
  }
}
