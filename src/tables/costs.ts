import { PRODCUT } from '../foundation/define/GameDefine';
import { Lg } from '../foundation/define/Language';
import { above } from './above';
import { pairsOf } from './rows';

export interface Cost {
  readonly type: PRODCUT;
  readonly num: number;
}

export interface Purse {
  coin: number;
  energy: number;
}

/** Reads a price such as "1_200;2_16". */
export function parseCosts(text: string): Cost[] {
  return pairsOf(text).map(([type, num]) => ({ type, num }));
}

/** What a building's row pays for its sale, if it can be sold. Of more than two amounts only the first counts. */
export function refundOf({ sold }: { readonly sold: string }): Cost[] {
  const refund = parseCosts(sold);
  return refund.length > 2 ? refund.slice(0, 1) : refund;
}

/** The first thing that the purse has too little of; nothing when it can pay. */
export function shortfall(purse: Purse, costs: readonly Cost[]): PRODCUT.GOLD | PRODCUT.ENERGY | undefined {
  for (const { type, num } of costs) {
    if (type === PRODCUT.GOLD && num > purse.coin) return type;
    if (type === PRODCUT.ENERGY && num > purse.energy) return type;
  }
  return undefined;
}

/** What to tell a player whose purse has too little; nothing when it can pay. */
export function wordOnShortfall(purse: Purse, costs: readonly Cost[]): string | undefined {
  const missing = shortfall(purse, costs);
  if (!missing) return undefined;
  return missing === PRODCUT.GOLD ? Lg.BUILD.NO_COIN : Lg.BUILD.NO_ENERGY;
}

/** Whether the purse can pay; a toast tells what is missing. */
export function canPayShow(purse: Purse, costs: readonly Cost[]): boolean {
  const word = wordOnShortfall(purse, costs);
  if (word) above.FlashTextMgr.toast(word);
  return !word;
}

/** Doesn't ask whether there is enough. */
export function pay(purse: Purse, costs: readonly Cost[]): void {
  for (const { type, num } of costs) change(purse, type, -num);
}

export function credit(purse: Purse, costs: readonly Cost[]): void {
  for (const { type, num } of costs) change(purse, type, num);
}

function change(purse: Purse, type: PRODCUT, amount: number): void {
  if (type === PRODCUT.GOLD) purse.coin += amount;
  else if (type === PRODCUT.ENERGY) purse.energy += amount;
}
