import type { Varied } from './ParticleData';

/** Anything from `-variance` to `variance`. */
export const around = (variance = 0): number => variance * (2 * Math.random() - 1);

export const roll = (value: Varied = 0): number => (typeof value === 'number' ? value : value[0] + around(value[1]));

export const varianceOf = (value: Varied = 0): number => (typeof value === 'number' ? 0 : value[1]);

/** A number that goes evenly from a start to an end, both drawn anew for every life. */
export class Course {
  private start = 0;
  private change = 0;

  roll(start: Varied | undefined, end: Varied | undefined): void {
    this.start = roll(start);
    this.change = end === undefined ? 0 : roll(end) - this.start;
  }

  /** From 0 at its start to 1 at its end. */
  at(progress: number): number {
    return this.start + this.change * progress;
  }
}
