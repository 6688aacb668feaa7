import { sinceStamp } from './sinceStamp';

/** Counts quick taps on something that hides a secret. */
export class TapCounter {
  private firstTap = 0;
  private count = 0;

  /** A tap that comes later than this after the first one is a first one again. */
  constructor(private readonly withinMs: number) {}

  /** Gives the count, this tap included. */
  tap(): number {
    if (sinceStamp(this.firstTap) > this.withinMs) this.reset();
    if (this.count === 0) this.firstTap = Date.now();
    return ++this.count;
  }

  reset(): void {
    this.count = 0;
  }
}
