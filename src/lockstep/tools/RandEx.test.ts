import { expect, test } from 'vitest';
import { type Draw, RandEx } from './RandEx';

const tenOf = (rand: RandEx): number[] => Array.from({ length: 10 }, () => rand.getUint());

test('the seed alone decides the sequence, also beyond 32 bits', () => {
  const used = new RandEx(5);
  tenOf(used);
  used.seed = 7;
  expect(tenOf(used)).toEqual(tenOf(new RandEx(7)));
  const sequences = [0, 1, 2, 0x1_0000_0001].map((seed) => tenOf(new RandEx(seed)).join());
  expect(new Set(sequences).size).toBe(4);
});

test('draws keep within their bounds, and whole ones reach both ends', () => {
  const rand = new RandEx(1);
  const many = (draw: () => number): number[] => Array.from({ length: 500 }, draw);
  expect(new Set(many(() => rand.randInt(-2, 2)))).toEqual(new Set([-2, -1, 0, 1, 2]));
  expect(new Set(many(() => Math.floor(rand.getFloat())))).toEqual(new Set([0]));
  expect(new Set(many(() => Math.floor(rand.getSignedFloat())))).toEqual(new Set([-1, 0]));
});

test.each<[string, (rand: RandEx) => unknown, number]>([
  ['a range of one number', (rand) => rand.randInt(5, 5), 1],
  ['a pick from nothing', (rand) => rand.randArray([]), 0],
  ['a pick from one', (rand) => rand.randArray(['a']), 1],
  ['a shuffle of one', (rand) => rand.mixArray(['a']), 1],
  ['one out of four', (rand) => rand.randCountArray(Object.freeze([1, 2, 3, 4]), 1), 4],
  ['a single weight', (rand) => rand.randArrayByWeightIndex([3]), 1],
])('%s moves the generator on by its draws, and the recorder hears of each', (_, use, count) => {
  const draws: Draw[] = [];
  const [rand, twin] = [new RandEx(3, (draw) => draws.push(draw)), new RandEx(3)];
  use(rand);
  for (let i = 0; i < count; i++) twin.getUint();
  expect([draws.length, rand.getUint()]).toEqual([count, twin.getUint()]);
});

test('the first weight has one chance more than it says', () => {
  const rand = new RandEx(1);
  const forEveryDraw = (weights: number[], draws: number): number[] =>
    Array.from({ length: draws }, (_, value) => {
      rand.getUint = () => value;
      return rand.randArrayByWeightIndex(weights);
    });
  expect(forEveryDraw([0, 5], 7)).toEqual([0, 1, 1, 1, 1, 1, 0]);
  expect(forEveryDraw([2, 0, 1], 4)).toEqual([0, 0, 0, 2]);
  expect(forEveryDraw([0, 0], 2)).toEqual([0, 0]);
});

test('sorting leaves equal elements in their order, whatever the comparison says of them', () => {
  const words = (): string[] => ['ccc', 'b', 'zz', 'a', 'yy'];
  const sorted = ['b', 'a', 'zz', 'yy', 'ccc'];
  expect(new RandEx(1).sort(words(), (a, b) => a.length - b.length)).toEqual(sorted);
  expect(new RandEx(1).sort(words(), (a, b) => (a.length > b.length ? 1 : -1))).toEqual(sorted);
});
