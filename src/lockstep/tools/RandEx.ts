/** A whole-number draw as the debug recorder notes it: its bounds, and the generator's first word before it. */
export interface Draw {
  readonly min: number;
  readonly max: number;
  readonly seed: number;
}

const RANGE = 0x1_0000_0000;
const LOW_23_BITS = 0x7f_ffff;
const STEPS_TO_MIX = 12;

/** A match's own chance: sfc32, which needs 32-bit integers only, so every device counts alike. Every draw counts. */
export class RandEx {
  private readonly seeds: [number, number, number, number] = [0, 0, 0, 1];

  constructor(
    seed: number,
    private readonly onDraw?: (draw: Draw) => void,
  ) {
    this.seed = seed;
  }

  set seed(seed: number) {
    this.seeds.splice(0, 4, 0, seed >>> 0, Math.floor(seed / RANGE) >>> 0, 1);
    for (let i = 0; i < STEPS_TO_MIX; i++) this.getUint();
  }

  getUint(): number {
    const { seeds } = this;
    const [a, b, c, count] = seeds;
    const drawn = (a + b + count) >>> 0;
    seeds[0] = (b ^ (b >>> 9)) >>> 0;
    seeds[1] = (c + (c << 3)) >>> 0;
    seeds[2] = (((c << 21) | (c >>> 11)) + drawn) >>> 0;
    seeds[3] = (count + 1) >>> 0;
    return drawn;
  }

  getFloat(): number {
    return this.getUint() / RANGE;
  }

  getSignedFloat(): number {
    return 2 * this.getFloat() - 1;
  }

  getFloatFromInt(value: number): number {
    return (value & LOW_23_BITS) / LOW_23_BITS;
  }

  getByteFromInt(value: number): number {
    return (value & LOW_23_BITS) >>> 15;
  }

  /** Both ends can come. */
  randInt(min: number, max: number): number {
    this.onDraw?.({ min, max, seed: this.seeds[0] });
    return min + (this.getUint() % (max - min + 1));
  }

  randArray<T>(list: readonly T[]): T | undefined {
    return list.length ? list[this.randInt(0, list.length - 1)] : undefined;
  }

  mixArray<T>(list: T[]): T[] {
    for (let i = 0; i < list.length; i++) swap(list, i, this.randInt(0, list.length - 1));
    return list;
  }

  randCountArray<T>(list: readonly T[], count: number): T[] {
    return this.mixArray([...list]).slice(0, count);
  }

  /** The first weight counts one more than it says. */
  randArrayByWeightIndex(weights: readonly number[]): number {
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    let rest = this.randInt(0, total) - 1;
    for (const [index, weight] of weights.entries()) {
      if (rest < weight) return index;
      rest -= weight;
    }
    return 0;
  }

  /** In place, and equal elements keep their order. The engines' own sorts don't all promise that. */
  sort<T>(list: T[], compare: (a: T, b: T) => number): T[] {
    for (let end = list.length - 1, hasSwapped = true; end > 0 && hasSwapped; end--) {
      hasSwapped = false;
      for (let i = 0; i < end; i++) {
        if (!(compare(list[i] as T, list[i + 1] as T) > 0)) continue;
        swap(list, i, i + 1);
        hasSwapped = true;
      }
    }
    return list;
  }
}

function swap<T>(list: T[], i: number, j: number): void {
  [list[i], list[j]] = [list[j] as T, list[i] as T];
}
