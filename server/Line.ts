import { RandEx } from '../src/lockstep/tools/RandEx';

/** A stretch of a match, in milliseconds from its start. */
export interface Span {
  readonly from: number;
  readonly until: number;
}

/** What is left out doesn't happen. */
export interface LineFaults {
  readonly delayMs?: number;
  /** So much more at most, drawn for each message: they may overtake each other. */
  readonly jitterMs?: number;
  /** Chances for each message. */
  readonly loss?: number;
  readonly repeats?: number;
  readonly outages?: readonly Span[];
}

export function isDuring(spans: readonly Span[] | undefined, now: number): boolean {
  return spans?.some(({ from, until }) => from <= now && now < until) ?? false;
}

/** A bad connection between a client and its server. The same seed makes the same trouble. */
export class Line {
  private readonly dice: RandEx;
  /** The next one to arrive is the last. */
  private readonly underWay: { readonly due: number; readonly arrive: () => void }[] = [];
  private now = 0;

  constructor(
    private readonly faults: LineFaults,
    seed: number,
  ) {
    this.dice = new RandEx(seed);
  }

  get isUp(): boolean {
    return !isDuring(this.faults.outages, this.now);
  }

  /** Carries a message either way: `arrive` is what happens at the other end. */
  carry(arrive: () => void): void {
    const { loss = 0, repeats = 0 } = this.faults;
    if (!this.isUp || this.dice.getFloat() < loss) return;
    this.dispatch(arrive);
    if (this.dice.getFloat() < repeats) this.dispatch(arrive);
  }

  update(now: number): void {
    this.now = now;
    while ((this.underWay.at(-1)?.due ?? Number.POSITIVE_INFINITY) <= now) this.underWay.pop()?.arrive();
  }

  private dispatch(arrive: () => void): void {
    const { delayMs = 0, jitterMs = 0 } = this.faults;
    const due = this.now + delayMs + this.dice.getFloat() * jitterMs;
    this.underWay.splice(this.underWay.findLastIndex((other) => other.due > due) + 1, 0, { due, arrive });
  }
}
