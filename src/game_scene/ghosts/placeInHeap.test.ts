import { expect, test } from 'vitest';
import { placeInHeap } from './placeInHeap';

test('ghosts in one place are drawn side by side, and others where they are', () => {
  const at = (x: number) => ({ x, y: 0 });
  const ghosts = [at(0), at(500), at(10), at(20), at(540)];
  expect(ghosts.map((_, i) => placeInHeap(ghosts, i))).toEqual([-1, 0, 0, 1, 0]);
});
