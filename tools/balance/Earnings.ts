import { PRODCUT } from '../../src/foundation/define/GameDefine';
import type { BuildingTable } from '../../src/tables/BuildingTable';
import { parseCosts } from '../../src/tables/costs';

interface FurnishedRoom {
  readonly beds: readonly { readonly initBuilds?: readonly { readonly id: number }[] }[];
}

/** What a sleeper of either game earns, and what the first room that he lay down in has been worth to him. */
export class Earnings {
  coins = 0;
  /** When he was last looked at. */
  purse = 0;
  private furniture: number | undefined;

  constructor(private readonly table: BuildingTable) {}

  /** Often enough for no coin to come and go unseen. */
  count(purse: number, room?: FurnishedRoom): void {
    this.coins += Math.max(0, purse - this.purse);
    this.purse = purse;
    if (room) this.furniture ??= this.worthOf(room);
  }

  /** What the room came with, if he had sold it, in minutes of earning; nothing if he never had a room. */
  minutesInFurniture(seconds: number): number[] {
    const { furniture, coins } = this;
    return furniture === undefined || !coins ? [] : [(furniture * seconds) / 60 / coins];
  }

  private worthOf({ beds }: FurnishedRoom): number {
    const refunds = (beds[0]?.initBuilds ?? []).flatMap(({ id }) =>
      parseCosts(this.table.getBuildingByID(id)?.sold ?? ''),
    );
    return refunds.reduce((sum, { type, num }) => sum + (type === PRODCUT.GOLD ? num : 0), 0);
  }
}
