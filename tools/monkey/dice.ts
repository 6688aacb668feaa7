import { createHash } from 'node:crypto';

/** The monkey's chance. It is `Math.random`, so that a seed also repeats what the game leaves to that. */

export function seedDice(seed: string): void {
  // The generator xorshift32, whose state must not be 0.
  let state = createHash('sha1').update(seed).digest().readInt32LE() || 1;
  Math.random = () => {
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    return (state >>> 0) / 2 ** 32;
  };
}

export const chance = (share: number): boolean => Math.random() < share;

export const between = (least: number, most: number): number => least + Math.random() * (most - least);

export function oneOf<T>(list: readonly T[]): T | undefined {
  return list[Math.floor(Math.random() * list.length)];
}

/** One of the names, each as often as its number says. */
export function byWeight<Name extends string>(weights: Readonly<Record<Name, number>>): Name {
  const entries = Object.entries(weights) as [Name, number][];
  let rest = Math.random() * entries.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [name, weight] of entries) {
    rest -= weight;
    if (rest < 0) return name;
  }
  throw new Error('nothing has any weight');
}
