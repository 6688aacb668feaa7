import { indexByWeight, type Weight, wholeNumber } from './byWeight';
import { random } from './random';

/** A whole number from `min` to `max`, both included. Where none lies between them, it is `min`. */
export function randInt(min: number, max: number): number {
  const lowest = Math.ceil(min);
  const count = Math.floor(max) - lowest + 1;
  return count > 0 ? lowest + Math.floor(random() * count) : min;
}

/** Whether a chance from the tables comes true. The draw includes both ends, so even 10000 fails once in 10,001. */
export function isHitPer10000(chance: number): boolean {
  return randInt(0, 10_000) < chance;
}

export function isHitPer100(chance: number): boolean {
  return randInt(0, 100) < chance;
}

/** One of the list; nothing of an empty one. */
export function randArray<T>(list: readonly [T, ...T[]]): T;
export function randArray<T>(list: readonly T[]): T | undefined;
export function randArray<T>(list: readonly T[]): T | undefined {
  return list[randInt(0, list.length - 1)];
}

/** Shuffles the list itself. */
export function mixArray<T>(list: T[]): T[] {
  for (let last = list.length - 1; last > 0; last--) {
    const other = randInt(0, last);
    [list[last], list[other]] = [list[other] as T, list[last] as T];
  }
  return list;
}

/** A new list with these elements, shuffled. */
export function randomSortArray<T>(list: readonly T[]): T[] {
  return mixArray([...list]);
}

/** Some of the list, each at most once; all of them when there are fewer. */
export function randCountArray<T>(list: readonly T[], count: number): T[] {
  return randomSortArray(list).slice(0, count);
}

export { randCountArray as getUnrepeatedRandArr, randomSortArray as randomArr };

export function randArrayByWeight<T extends { readonly weight: Weight }>(
  list: readonly T[],
): { result: T | undefined; idx: number } {
  const weights = list.map(({ weight }) => weight);
  const idx = indexByWeight(weights, random());
  return { result: list[idx], idx };
}

/** Both texts are lists with ";" between the numbers. */
export function randByWeight(values: string, weights: string): number {
  return wholeNumber(values.split(';')[indexByWeight(weights.split(';'), random())] ?? 0);
}
