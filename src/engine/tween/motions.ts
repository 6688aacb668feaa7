import { report } from '../host/report';
import type { Motion } from './Motion';

/** Everything that moves at present. */
class Motions {
  private readonly running = new Set<Motion>();
  /** This frame's motions: always the same list, so that a frame leaves no litter. */
  private readonly turn: Motion[] = [];

  add(motion: Motion): void {
    this.running.add(motion);
  }

  drop(motion: Motion): void {
    this.running.delete(motion);
  }

  of(target: object): Motion[] {
    return [...this.running].filter((m) => m.target === target);
  }

  clear(): void {
    this.running.clear();
  }

  /** One frame. What starts meanwhile begins with the next. */
  step(dt: number): void {
    for (const motion of this.running) this.turn.push(motion);
    for (const motion of this.turn) {
      if (!this.running.has(motion)) continue;
      try {
        motion.step(dt);
      } catch (error) {
        motion.stop();
        report(error);
      }
    }
    this.turn.length = 0;
  }
}

export const motions = new Motions();
