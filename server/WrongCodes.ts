import { Allowances } from './Allowances';
import type { Limits, Rate } from './limits';

/** Where somebody uses up what his whole network may get wrong, each of the others there still has this much. */
const BENEFIT_OF_DOUBT: Rate = { perSecond: 1 / 3600, atOnce: 1 };

/**
 * Who has tried many wrong codes finds no room for a while, or he could try them all. It doesn't help him to do so with many
 * accounts.
 */
export class WrongCodes {
  private readonly ofPlayers: Allowances<number>;
  private readonly ofNetworks: Allowances<string>;
  private readonly doubts = new Allowances<number>(BENEFIT_OF_DOUBT);

  constructor(limits: Limits) {
    this.ofPlayers = new Allowances(limits.WRONG_CODES);
    this.ofNetworks = new Allowances(limits.CODES_OF_ADDRESS);
  }

  mayTry(userid: number, network = ''): boolean {
    return this.ofPlayers.isLeft(userid) && (this.ofNetworks.isLeft(network) || this.doubts.isLeft(userid));
  }

  count(userid: number, network = ''): void {
    this.ofPlayers.take(userid);
    this.ofNetworks.take(network);
    this.doubts.take(userid);
  }
}
