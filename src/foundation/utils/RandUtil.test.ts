/*
 * Checks chance in two ways: exact draws after a known seed, and shares over many draws.
 * `RandUtil` and `Utils` take their numbers from one sequence, which is seeded anew before each
 * test, so the counted shares come out the same in every run and the tolerances can't fail now and
 * then.
 */
import { beforeEach, expect, test } from 'vitest';
import { indexByWeight } from './byWeight';
import { RandUtil } from './RandUtil';
import { Utils } from './Utils';

const DRAWS = 60_000;

/** How often each outcome came, as a share of what an even chance gives. */
function shares(outcomes: number, draw: () => number | string): number[] {
  const counts = new Map<number | string, number>();
  for (let i = 0; i < DRAWS; i++) {
    const outcome = draw();
    counts.set(outcome, (counts.get(outcome) ?? 0) + 1);
  }
  // Each possible outcome must have come, and no other; a missing one wouldn't show in the shares.
  expect(counts.size).toBe(outcomes);
  // 1 means exactly even: with 2 outcomes, 30,000 of 60,000 draws give 30,000 * 2 / 60,000 = 1.
  return [...counts.values()].map((count) => (count * outcomes) / DRAWS);
}

const isEven = (share: number): boolean => Math.abs(share - 1) < 0.05;
const draws = (): number[] => Array.from({ length: 6 }, () => RandUtil.randInt(0, 999));

beforeEach(() => {
  RandUtil.seed = 1;
});

test('a seed gives the same draws on every device and in every version of the game', () => {
  RandUtil.seed = 482913;
  const room = draws();
  // These numbers are fixed on purpose. A change to the generator or to `randInt` shows here, and
  // would make players on different versions draw differently.
  expect(room).toEqual([141, 437, 410, 662, 939, 980]);
  RandUtil.seed = '482913';
  expect(draws()).toEqual(room);
  // Seeds taken from the clock lie close together. A hundred neighbours, 1 ms apart, must still
  // lead to a hundred different series.
  const clock = Date.UTC(2030, 0);
  const firsts = Array.from({ length: 100 }, (_, ms) => {
    RandUtil.seed = clock + ms;
    return draws().join();
  });
  expect(new Set(firsts).size).toBe(100);
});

test('whole numbers come evenly, both ends included', () => {
  expect(shares(7, () => Utils.randInt(-3, 3)).every(isEven)).toBe(true);
  expect(shares(2, () => RandUtil.randInt(0, 1)).every(isEven)).toBe(true);
  // A range of one number gives that number, and a range that is upside down gives its lower
  // bound, the first argument.
  expect([RandUtil.randInt(5, 5), RandUtil.randInt(0, -1)]).toEqual([5, 0]);
});

test('what is drawn between the edges of a screen stays between them', () => {
  const drawn = Array.from({ length: 500 }, () => Utils.randInt(-2.5, 3.7));
  expect([Math.min(...drawn), Math.max(...drawn)]).toEqual([-2, 3]);
  // No whole number lies between 0.2 and 0.7, so the lower edge itself comes back.
  expect(Utils.randInt(0.2, 0.7)).toBe(0.2);
});

test('every order of a shuffled list is as likely as the others', () => {
  // 24 orders get only about 2500 draws each, so chance scatters them more and the tolerance is
  // 10% instead of 5%.
  expect(shares(24, () => RandUtil.mixArray([1, 2, 3, 4]).join()).every((share) => Math.abs(share - 1) < 0.1)).toBe(
    true,
  );
  const list = [1, 2, 3];
  // The shuffle works on the list itself and returns it, unlike `randomArr` in the next test.
  expect(Utils.mixArray(list)).toBe(list);
});

test('picks leave the list alone and take nothing twice', () => {
  const list = [1, 2, 3, 4, 5];
  for (const pick of [Utils.randCountArray, Utils.getUnrepeatedRandArr]) {
    expect(new Set(pick(list, 3)).size).toBe(3);
    // Asking for more than there is gives the whole list once, without repeats.
    expect(pick(list, 9).sort()).toEqual(list);
  }
  expect(Utils.randomArr(list).sort()).toEqual(list);
  expect(list).toEqual([1, 2, 3, 4, 5]);
  expect(RandUtil.randArray([])).toBeUndefined();
});

// The draw is scaled to the sum of the weights. For 1, 2, 1 the sum is 4, so 0.25 lands on 1,
// which still belongs to entry 0, and 0.2501 is already in entry 1. An empty list gives 0 too, so
// the index alone doesn't prove that there is an entry.
test.each([
  [[1, 2, 1], 0, 0],
  [[1, 2, 1], 0.25, 0],
  [[1, 2, 1], 0.2501, 1],
  [[1, 2, 1], 0.75, 1],
  [[1, 2, 1], 0.7501, 2],
  [[1, 2, 1], 0.9999, 2],
  [[0, 3, 0], 0.0001, 1],
  [[0, 3, 0], 0.9999, 1],
  [[0, 3, 0], 0, 0],
  [[0, 0], 0.9, 0],
  [[], 0.5, 0],
  [['60%', '30', '', '10.9'], 0.95, 3],
])('weights %j, drawn %d: entry %i', (weights, draw, index) => {
  expect(indexByWeight(weights, draw)).toBe(index);
});

test('weights come from records, from texts and as they are', () => {
  const loot = [{ weight: '0' }, { weight: '7' }] as const;
  expect(Utils.randArrayByWeight(loot)).toEqual({ result: loot[1], idx: 1 });
  expect(Utils.randArrayByWeight([])).toEqual({ result: undefined, idx: 0 });
  expect(Utils.randByWeight('101;102;103', '0;0;5')).toBe(103);
  const drawn = Array.from({ length: DRAWS }, () => RandUtil.randArrayByWeightIndex([3, 0, 1]));
  // Weight 3 of 4 in all is a share of 0.75; one digit of closeness allows a difference below
  // 0.05.
  expect(drawn.filter((index) => index === 0).length / DRAWS).toBeCloseTo(0.75, 1);
  expect(drawn).not.toContain(1);
});

test('players who seed alike still get ids of their own', () => {
  const ids = [1, 2, 3].map(() => {
    // Seeding before every id means that ids drawn from the seeded sequence alone would be the
    // same three times.
    RandUtil.seed = 7;
    return Utils.uuid();
  });
  expect(new Set(ids).size).toBe(3);
  expect(Utils.s4()).toMatch(/^[\da-f]{4}$/);
});
