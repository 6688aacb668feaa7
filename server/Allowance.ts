import type { Rate } from './limits';

/** What somebody may still send: it grows with time, up to what a line that was stuck for a while brings at once. */
export class Allowance {
  private left: number;
  private filledAt = 0;

  constructor(private readonly rate: Rate) {
    this.left = rate.atOnce;
  }

  /** Takes so much, if there is so much left. */
  take(seconds: number, amount = 1): boolean {
    return this.isLeft(seconds, amount) && this.spend(amount);
  }

  /** Takes so much, if anything is left: what is taken beyond that has to grow back first. */
  overdraw(seconds: number, amount: number): boolean {
    return this.isLeft(seconds) && this.spend(amount);
  }

  isLeft(seconds: number, amount = 1): boolean {
    const { perSecond, atOnce } = this.rate;
    this.left = Math.min(atOnce, this.left + (seconds - this.filledAt) * perSecond);
    this.filledAt = seconds;
    return this.left >= amount;
  }

  private spend(amount: number): true {
    this.left -= amount;
    return true;
  }
}
