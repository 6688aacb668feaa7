import { Allowance } from './Allowance';
import type { Rate } from './limits';

/** An allowance for each of many, such as the addresses that requests come from. */
export class Allowances<Key> {
  /** Who was heard longest ago comes first. */
  private readonly all = new Map<Key, { readonly allowance: Allowance; heardAt: number }>();
  private readonly secondsToFill: number;

  constructor(
    private readonly rate: Rate,
    private readonly clock = () => performance.now() / 1000,
  ) {
    this.secondsToFill = rate.atOnce / rate.perSecond;
  }

  take(key: Key, amount?: number): boolean {
    return this.of(key).take(this.clock(), amount);
  }

  isLeft(key: Key): boolean {
    return this.of(key).isLeft(this.clock());
  }

  private of(key: Key): Allowance {
    const now = this.clock();
    const { allowance } = this.all.get(key) ?? { allowance: new Allowance(this.rate) };
    this.all.delete(key);
    this.all.set(key, { allowance, heardAt: now });
    // Who comes back after so long has all of it again, so nobody has to remember him.
    for (const [other, { heardAt }] of this.all) {
      if (now - heardAt < this.secondsToFill) break;
      this.all.delete(other);
    }
    return allowance;
  }
}
