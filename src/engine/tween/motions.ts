import { report } from '../host/report';
import type { Motion } from './Motion';

/** Everything that moves at present. */
class Motions {
  private readonly running = new Set<Motion>();
  /** All that were started and haven't ended. One that rests is known here alone, and so goes when its target does. */
  private started = new WeakMap<object, Set<Motion>>();
  /** This frame's motions: always the same list, so that a frame leaves no litter. */
  private readonly turn: Motion[] = [];

  /** How many motions a frame has to look at. */
  get count(): number {
    return this.running.size;
  }

  add(motion: Motion): void {
    this.started.set(motion.target, (this.started.get(motion.target) ?? new Set<Motion>()).add(motion));
    this.running.add(motion);
  }

  drop(motion: Motion): void {
    this.started.get(motion.target)?.delete(motion);
    this.running.delete(motion);
  }

  /** Leaves a motion out of the frames until its target is woken. */
  rest(motion: Motion): void {
    this.running.delete(motion);
  }

  /** All of the target's motions line up anew, so that the one started last still has the last word. */
  wake(target: object): void {
    for (const motion of this.of(target)) {
      this.running.delete(motion);
      this.running.add(motion);
    }
  }

  of(target: object): Motion[] {
    return [...(this.started.get(target) ?? [])];
  }

  clear(): void {
    this.running.clear();
    this.started = new WeakMap();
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
