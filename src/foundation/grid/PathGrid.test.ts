import { expect, test } from 'vitest';
import { RandUtil } from '../utils/RandUtil';
import { type Cell, cellAt } from './Cell';
import { PathGrid } from './PathGrid';

/** Steps from a cell to all others, found in the plainest way: each round enters what lies beside the last one's cells. */
function distances(codes: number[][], from: Cell): Map<string, number> {
  const known = new Map([[`${from.x},${from.y}`, 0]]);
  let ring = [from];
  for (let steps = 1; ring.length > 0; steps++) {
    const beside = ring.flatMap(({ x, y }) => [cellAt(x + 1, y), cellAt(x - 1, y), cellAt(x, y + 1), cellAt(x, y - 1)]);
    ring = beside.filter(({ x, y }) => {
      if (!codes[x]?.[y] || known.has(`${x},${y}`)) return false;
      known.set(`${x},${y}`, steps);
      return true;
    });
  }
  return known;
}

test('a way is the shortest there is, on free cells, step by step to the goal', () => {
  RandUtil.seed = 1;
  let found = 0;
  for (let i = 0; i < 1000; i++) {
    const [width, height] = [RandUtil.randInt(1, 15), RandUtil.randInt(1, 15)];
    const walls = RandUtil.randInt(0, 45);
    const codes = Array.from({ length: width }, () =>
      Array.from({ length: height }, () => (RandUtil.randInt(1, 100) <= walls ? 0 : RandUtil.randInt(1, 7))),
    );
    const place = (): Cell => cellAt(RandUtil.randInt(0, width - 1), RandUtil.randInt(0, height - 1));
    const [from, to] = [place(), place()];
    const path = new PathGrid(width, height, codes).findPath(from, to);
    expect(path.length).toBe(distances(codes, from).get(`${to.x},${to.y}`) ?? 0);
    if (path.length === 0) continue;
    found++;
    expect(path.at(-1)).toEqual(to);
    path.reduce((last, next) => {
      expect(Math.abs(last.x - next.x) + Math.abs(last.y - next.y)).toBe(1);
      expect(codes[next.x]?.[next.y]).toBeGreaterThan(0);
      return next;
    }, from);
  }
  expect(found).toBeGreaterThan(400);
});

/** Rows of a map as the columns that the game keeps. */
const columns = (...rows: string[]): number[][] =>
  [...(rows[0] ?? '')].map((_, x) => rows.map((row) => (row[x] === '#' ? 0 : 1)));

test('of two ways that are equally short, every version of the game takes the same', () => {
  const codes = columns('.....', '.#.#.', '.....', '.#.#.', '.....');
  const path = new PathGrid(5, 5, codes).findPath(cellAt(0, 0), cellAt(4, 4));
  expect(path.map(({ x, y }) => `${x}${y}`).join(' ')).toBe('01 02 03 04 14 24 34 44');
});

test('the map may change between two searches, and each answer is the caller’s own', () => {
  const codes = columns('...', '##.', '...');
  const grid = new PathGrid(3, 3, codes);
  const [from, to] = [cellAt(0, 0), cellAt(0, 2)];
  const around = grid.findPath(from, to);
  expect(around.length).toBe(6);
  around.fill(cellAt(1000, 0));
  expect(grid.findPath(from, to)[0]).toEqual(cellAt(1, 0));
  (codes[0] as number[])[1] = 1;
  expect(grid.findPath(from, to).length).toBe(2);
});

test.each([
  ['nowhere to go', cellAt(0, 0), cellAt(0, 0), 0],
  ['a goal in a wall', cellAt(0, 0), cellAt(1, 0), 0],
  ['a goal behind the wall', cellAt(0, 0), cellAt(2, 0), 0],
  ['out of a wall', cellAt(1, 0), cellAt(2, 1), 2],
  ['off the map', cellAt(0, 0), cellAt(3, 0), 0],
  ['from below the map', cellAt(0, -1), cellAt(0, 0), 0],
  ['between two cells', cellAt(0.5, 0), cellAt(0, Number.NaN), 0],
])('%s', (_, from, to, length) => {
  expect(new PathGrid(3, 2, columns('.#.', '.#.')).findPath(from, to).length).toBe(length);
});
