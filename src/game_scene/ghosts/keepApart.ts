import type { Point } from '../../foundation/grid/Cell';

/** A ghost as it is drawn. */
export interface Standing {
  readonly place: Readonly<Point>;
  /** 1 for a common one that has room. */
  readonly size: number;
}

/** Common ghosts that are nearer than this hide each other's faces. */
const ROOM = { x: 116, y: 104 };
/** How fast each goes back to its own place, in pixels a second: up and down faster, so that a crowd becomes wide and not deep. */
const HOMEWARDS = { x: 16, y: 24 };
/** How much of the room that is lacking each makes in a second. */
const HASTE = 7;
/** Of those in one place the first steps to the left and the last to the right, every other one a little lower. */
const FIRST_STEP = { x: 0.05, y: 0.03 };

/**
 * Writes into `step` how fast a ghost of a crowd goes where, in pixels a second: off those that are too near, and else back to where
 * it belongs, which is so far `away`.
 */
export function keepApart(crowd: readonly Standing[], ghost: Standing, away: Readonly<Point>, step: Point): void {
  step.x = homewards(away.x, HOMEWARDS.x);
  step.y = homewards(away.y, HOMEWARDS.y);
  const index = crowd.indexOf(ghost);
  for (let i = 0; i < crowd.length; i++) {
    const other = crowd[i] as Standing;
    if (i === index) continue;
    const share = (ghost.size + other.size) / 2;
    let x = (ghost.place.x - other.place.x) / (ROOM.x * share);
    let y = (ghost.place.y - other.place.y) / (ROOM.y * share);
    if (Math.abs(x) < FIRST_STEP.x && Math.abs(y) < FIRST_STEP.y) {
      x = Math.sign(index - i) * FIRST_STEP.x;
      y = ((index % 2) - (i % 2)) * FIRST_STEP.y;
    }
    const distance = Math.hypot(x, y);
    if (distance >= 1) continue;
    const push = (HASTE * share * (1 - distance)) / distance;
    step.x += x * ROOM.x * push;
    step.y += y * ROOM.y * push;
  }
}

/** Slower near the end, or it would tremble there. */
const homewards = (away: number, most: number): number => Math.max(-most, Math.min(most, -HASTE * away));
