import type { BuildingType } from '../../../../src/foundation/define/const/kinds';
import type { BUILD } from '../../../../src/foundation/define/game/buildings';
import { type Price, priceCell, type RowFor } from './numbers';

export type BuildingRow = RowFor<'building'>;

/** One level of a building: its cells, but for those that follow from its place among the others. */
export interface Level extends BuildingRow {
  readonly price?: Price;
}

/** How a group is offered in the build dialog. */
export interface Offer {
  readonly tab: BuildingType;
  /** The most that a player may have. */
  readonly limit?: number;
  /** If building it takes a voucher: what one costs in the mystery shop. */
  readonly voucher?: number;
}

/** Of all that a building has cost. */
const REFUND_SHARE = 0.5;
/** What stands in a ghost's way holds it up for a blow or two. */
const USUAL_HP = 20;
const FIRST_VOUCHERS = 2;

export const idOf = (group: BUILD, level: number): number => group * 100 + level;

/** The lines of a description. */
export const lines = (...texts: string[]): string => texts.join('\\n');

/** The rows of one group. Without an offer it can be neither built nor sold. */
export function group(id: BUILD, levels: readonly Level[], offer?: Offer): BuildingRow[] {
  const paid = { coins: 0, energy: 0 };
  return levels.map(({ price = {}, ...cells }, index) => {
    paid.coins += price.coins ?? 0;
    paid.energy += price.energy ?? 0;
    const refund = { coins: Math.floor(paid.coins * REFUND_SHARE), energy: Math.floor(paid.energy * REFUND_SHARE) };
    return {
      id: idOf(id, index + 1),
      group_id: id,
      level: index + 1,
      max_level: levels.length,
      hp: USUAL_HP,
      levelup_cost: priceCell(price),
      sold: offer ? priceCell(refund) : '',
      built_limit: offer?.limit ?? 0,
      ...(offer && index === 0 ? offerCells(offer) : {}),
      ...cells,
    };
  });
}

function offerCells({ tab, voucher }: Offer): BuildingRow {
  if (!voucher) return { built_type: tab };
  return { built_type: tab, shop_type: tab, shop_price: priceCell({ coins: voucher }), initial_num: FIRST_VOUCHERS };
}
