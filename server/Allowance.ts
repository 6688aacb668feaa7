/** What one member may still send: it grows with time, up to what a line that was stuck for a while brings at once. */
export class Allowance {
  private left: number;
  private filledAt = 0;

  constructor(
    private readonly perSecond: number,
    private readonly most: number,
  ) {
    this.left = most;
  }

  /** Takes so much, if anything is left: what is taken beyond that has to grow back first. */
  take(seconds: number, amount = 1): boolean {
    this.left = Math.min(this.most, this.left + (seconds - this.filledAt) * this.perSecond);
    this.filledAt = seconds;
    if (this.left < 1) return false;
    this.left -= amount;
    return true;
  }
}
