import type { ById, Counts } from './GameDataRecord';

/**
 * What was added to counts, by the way to each: `{ 'currency.coin': 20 }`. What counts for a day alone has the day's
 * number before it: `20583:wxVideo.count`.
 */
export type Sums = Readonly<Counts>;

export function add(...all: Sums[]): Sums {
  const total = new Map<string, number>();
  for (const [path, count] of all.flatMap((sums) => Object.entries(sums)))
    total.set(path, (total.get(path) ?? 0) + count);
  return Object.fromEntries([...total].filter(([, count]) => count));
}

/** What `one` has more than `other`. */
export function difference(one: Sums, other: Sums): Sums {
  return add(one, Object.fromEntries(Object.entries(other).map(([path, count]) => [path, -count])));
}

export function higher(one: Counts, other: Counts): Counts {
  return { ...one, ...filter(other, (key, value) => value > (one[key] ?? -Infinity)) };
}

export function filter<T>(map: ById<T>, isWanted: (key: string, value: T) => boolean): ById<T> {
  return Object.fromEntries(Object.entries(map).filter(([key, value]) => isWanted(key, value)));
}
