import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { CurrencyKey, Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';

/** What the player keeps between games, unlike the coins that a bed earns during a game. */
export interface Balances {
  readonly coin: number;
  readonly diamond: number;
}

export function getCurrentProp(): Balances {
  const saved = DataMgr.inst.getValue(Value.CURRENCY);
  return { coin: saved?.coin ?? 0, diamond: saved?.diamond ?? 0 };
}

/** An amount below zero is taken away. */
export function addProp(amounts: Balances): void {
  const balances = getCurrentProp();
  for (const key of Object.values(CurrencyKey)) {
    if (amounts[key]) DataMgr.inst.setValue(Value.CURRENCY, key, balances[key] + amounts[key]);
  }
  EventMgr.inst.fire(Evt.UPDATE_USER_INFO);
}

/** Coins that the player has earned and is still looking at. Whoever closes the game meanwhile gets them at its next start. */
export function oweCoins(coins: number): void {
  payOwedCoins();
  DataMgr.inst.setValue(Value.COINS_DUE, coins);
}

/** Only once, for the game may have begun in another tab meanwhile. */
export function payOwedCoins(): void {
  const coin = DataMgr.inst.getValue(Value.COINS_DUE);
  if (!coin) return;
  DataMgr.inst.delValue(Value.COINS_DUE);
  addProp({ coin, diamond: 0 });
}
