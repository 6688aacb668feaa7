/*
 * Simulates keepApart frame by frame for ghosts that all start at one point, and checks how they
 * have spread.
 */
import { expect, test } from 'vitest';
import { keepApart } from './keepApart';

const FRAME = 1 / 60;
const SECONDS = 6;

/** Ghosts that belong to one place, after they have made room for each other. */
function crowdOf(count: number): { x: number; y: number }[] {
  const crowd = Array.from({ length: count }, () => ({ place: { x: 0, y: 0 }, size: 1 }));
  const step = { x: 0, y: 0 };
  for (let seconds = 0; seconds < SECONDS; seconds += FRAME) {
    for (const ghost of crowd) {
      // Home is at 0, 0, so a ghost's place is also its distance from home.
      keepApart(crowd, ghost, ghost.place, step);
      ghost.place.x += step.x * FRAME;
      ghost.place.y += step.y * FRAME;
    }
  }
  return crowd.map(({ place }) => place);
}

test('a dozen ghosts at one door stand so that each face can be seen, and around the door', () => {
  const places = crowdOf(12);
  for (const [i, one] of places.entries()) {
    for (const other of places.slice(i + 1)) {
      // The ellipse is smaller than the room keepApart aims for, as the pull homewards presses the
      // crowd together.
      expect(Math.hypot((one.x - other.x) / 75, (one.y - other.y) / 60)).toBeGreaterThan(1);
    }
    expect(Math.hypot(one.x, one.y)).toBeLessThan(300);
  }
});
