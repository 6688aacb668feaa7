import type { Timeline } from './Timeline';

/** One animation under way. Until the skeleton's data is there it has only its name, and waits. */
export class Track {
  timeline: Timeline | undefined;
  /** An animation that doesn't loop has reached its end, and holds its last pose. */
  over = false;
  /** Whether the last step came to the animation's end. */
  completed = false;

  constructor(
    readonly animation: string,
    public loop: boolean,
    public time: number,
  ) {}

  /** Tells whether it moved. */
  step(dt: number): boolean {
    this.completed = false;
    if (!this.timeline || this.over) return false;
    const { seconds } = this.timeline;
    this.time += dt;
    if (this.time < seconds) return true;
    this.completed = true;
    this.over = !this.loop;
    this.time = this.loop && seconds ? this.time % seconds : seconds;
    return true;
  }
}
