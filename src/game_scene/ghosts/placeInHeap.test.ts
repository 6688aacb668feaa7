/*
 * Checks the column and the crowd number that placeInHeap gives for ghosts on one horizontal line.
 */
import { expect, test } from 'vitest';
import { placeInHeap } from './placeInHeap';

const at = (x: number) => ({ x, y: 0 });
const columnsAround = (chief: number, ghosts: readonly number[]): number[] =>
  ghosts.map((_, i) => placeInHeap(ghosts.map(at), i, { column: 0, crowd: 0 }, chief).column);

test('up to three ghosts in one place are drawn side by side, and others where they are', () => {
  // Those at 0, 10 and 20 share a row. 500 and 560 are 60 apart, more than the 50 of a heap, so
  // each stands alone.
  expect(columnsAround(-1, [0, 500, 10, 20, 560])).toEqual([-1, 0, 0, 1, 0]);
  expect(columnsAround(-1, [0, 0])).toEqual([-0.5, 0.5]);
});

test('the boss stands in the middle, where nothing cuts him off', () => {
  // For the last ghost the chief is taken out of the two before it, and the middle is skipped: (2
  // - 1) * 1.6 = 1.6.
  expect(columnsAround(0, [0, 0, 0])).toEqual([0, -1.6, 1.6]);
  expect(columnsAround(2, [0, 0, 0])).toEqual([-1.6, 1.6, 0]);
  expect(columnsAround(0, [0, 0])).toEqual([-0.5, 0.5]);
  expect(columnsAround(0, [500, 0, 0, 0])).toEqual([0, -1, 0, 1]);
});

test('from the fourth on, ghosts around one are a crowd', () => {
  const crowdOf = (...ghosts: number[]): number => placeInHeap(ghosts.map(at), 0, { column: 0, crowd: 0 }).crowd;
  expect([crowdOf(0, 60, 90), crowdOf(0, 60, 90, 120, 500), crowdOf(0, 0, 0, 0, 0, 0)]).toEqual([0, 1, 3]);
  // Its chief stays where he is.
  expect(placeInHeap([0, 0, 0, 0, 0].map(at), 0, { column: 1, crowd: 1 }, 0)).toEqual({ column: 0, crowd: 0 });
});
