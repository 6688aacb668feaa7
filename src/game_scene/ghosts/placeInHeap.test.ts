import { expect, test } from 'vitest';
import { placeInHeap } from './placeInHeap';

const at = (x: number) => ({ x, y: 0 });
const placesAround = (chief: number, ghosts: readonly number[]): string[] =>
  ghosts.map((_, i) => {
    const { column, row } = placeInHeap(ghosts.map(at), i, { column: 0, row: 0, crowd: 0 }, chief);
    return `${column}/${row}`;
  });
const placesOf = (...ghosts: number[]): string[] => placesAround(-1, ghosts);

test('ghosts in one place are drawn side by side and in rows, and others where they are', () => {
  expect(placesOf(0, 500, 10, 20, 560)).toEqual(['-1/0', '0/0', '0/0', '1/0', '0/0']);
  expect(placesOf(0, 35, 70, 105, 140)).toEqual(['0/0', '0/1', '0/0', '0/1', '0/0']);
  expect(placesOf(0, 0, 0, 0, 0)).toEqual(['-1/0', '0/0', '1/0', '-0.5/1', '0.5/1']);
  expect(placesOf(...Array(9).fill(0)).slice(3)).toEqual(['-1.5/1', '-0.5/1', '0.5/1', '1.5/1', '-0.5/2', '0.5/2']);
});

test('the boss stands in the middle of his crowd, where nothing cuts him off', () => {
  expect(placesAround(0, [0, 0, 0])).toEqual(['0/0', '-1.6/0', '1.6/0']);
  expect(placesAround(3, [0, 0, 0, 0])).toEqual(['-1.6/0', '1.6/0', '0/1', '0/0']);
  expect(placesAround(0, [0, 0])).toEqual(['-0.5/0', '0.5/0']);
  expect(placesAround(0, [500, 0, 0, 0])).toEqual(['0/0', '-1/0', '0/0', '1/0']);
});

test('from the fourth on, ghosts around one are a crowd', () => {
  const crowdOf = (...ghosts: number[]): number =>
    placeInHeap(ghosts.map(at), 0, { column: 0, row: 0, crowd: 0 }).crowd;
  expect([crowdOf(0, 60, 90), crowdOf(0, 60, 90, 120, 500), crowdOf(0, 0, 0, 0, 0, 0)]).toEqual([0, 1, 3]);
});
