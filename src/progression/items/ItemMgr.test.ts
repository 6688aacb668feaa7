/*
 * Tests what the player holds and how drops are rolled, added up and granted, down to the popup of
 * a gift. The tables are replaced by small ones, and `start` can be called again within a test to
 * bring in its own drops. Each test begins with a default record.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { addProp, getCurrentProp } from '../../app/purse';
import { ItemId } from '../../foundation/define/GameDefine';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { defaults } from '../../foundation/save/defaults';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr } from '../../foundation/tables/ConfigMgr';
import { RandUtil } from '../../foundation/utils/RandUtil';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { ItemMgr } from './ItemMgr';
import { PropBoxMgr } from './PropBoxMgr';

const { COIN, PET_COIN } = ItemId;
const CART = 202;
/**
 * Deliberately not sorted by id, so that the tests can tell table order from sorted order.
 */
const ITEMS = [
  { id: COIN, type: 1, res: '101' },
  { id: CART, type: 2, res: 'cart' },
  { id: PET_COIN, type: 1, res: '102' },
  { id: 201, type: 2, res: 'board' },
];

type Slot = [weight: number, item: number, least: number, most: number];

/**
 * Builds a table row with four numbered slots, such as `weight1` and `item_id1`. Slots that aren't
 * given are filled with 0, and a weight of 0 keeps them from being rolled.
 */
function drop(id: number, probability: number, ...slots: Slot[]): Record<string, number> {
  const row: Record<string, number> = { id, probability };
  for (const n of [1, 2, 3, 4]) {
    for (const [i, column] of ['weight', 'item_id', 'min_num', 'max_num'].entries())
      row[column + n] = slots[n - 1]?.[i] ?? 0;
  }
  return row;
}

let items: ItemMgr;

function start(...drops: Record<string, number>[]): void {
  // Every table other than the items yields the drops.
  vi.spyOn(ConfigMgr.inst, 'getCfg').mockImplementation((name) => (name === Cfg.ITEM ? ITEMS : drops));
  items = ItemMgr.inst;
  // Reads the tables through the mock, so the mock has to be in place first.
  items.init();
}

beforeEach(() => {
  RandUtil.seed = 1;
  EventMgr.inst.init();
  DataMgr.inst.setGameData(defaults());
  start();
});

afterEach(() => vi.restoreAllMocks());

test('items are found by type and have an icon, unknown ones have none', () => {
  expect([items.getIdsByType(2), items.getIdsByType(9)]).toEqual([[CART, 201], []]);
  expect([items.getIconById(CART), items.getIconById(999)]).toEqual(['itemIcon/cart', '']);
});

test('coins are those of the purse and tell the menu; other items are kept quietly', () => {
  expect([items.getItemById(COIN), items.getItemById(PET_COIN)]).toEqual([0, 0]);
  addProp({ coin: 30, diamond: 2 });
  // Placed after `addProp`, so that only the calls from `addItemById` are recorded.
  const fire = vi.spyOn(EventMgr.inst, 'fire');
  items.addItemById(PET_COIN, 5);
  expect(fire).not.toHaveBeenCalled();
  items.addItemById(COIN, -10);
  expect(fire.mock.calls).toEqual([[Evt.UPDATE_USER_INFO]]);
  expect(getCurrentProp()).toEqual({ coin: 20, diamond: 2 });
  expect(DataMgr.inst.getValue(Value.ITEM)).toEqual({ data: { [PET_COIN]: 5 } });
  // Holding exactly the amount asked for is enough.
  expect([items.hasItem(PET_COIN, 5), items.hasItem(PET_COIN, 6)]).toEqual([true, false]);
});

test('a drop comes by its chance, its slot by weight, and its count from the least to the most', () => {
  const ROLLS = 8000;
  // Half of the rolls bring something, and weights of 3 and 1 split that half into 3/8 coins and
  // 1/8 pet coins. The slots with weight 0 hold a cart, which would show up in the set below if
  // one were ever picked.
  start(drop(1, 5000, [0, CART, 1, 1], [3, COIN, 2, 4], [0, CART, 1, 1], [1, PET_COIN, 7, 7]));
  const rolls = Array.from({ length: ROLLS }, () => items.getDropInfoById(1));
  const share = (item: number): number => rolls.filter((rolled) => rolled?.[0] === item).length / ROLLS;
  expect(new Set(rolls.map(String))).toEqual(new Set(['undefined', '101,2', '101,3', '101,4', '102,7']));
  expect(share(COIN)).toBeCloseTo(3 / 8, 1);
  expect(share(PET_COIN)).toBeCloseTo(1 / 8, 1);
  // Rolling alone gives the player nothing.
  expect(items.getItemById(COIN)).toBe(0);
});

test('a certain drop never fails', () => {
  // The roll can hit its upper bound of 10,000, and the drop must come even then. If that one
  // value failed, about 5 of these 50,000 rolls would be lost.
  const ROLLS = 50_000;
  start(drop(1, 10_000, [1, COIN, 1, 1]));
  expect(items.getDropInfoByIds(Array(ROLLS).fill(1))).toEqual([[COIN, ROLLS]]);
});

test('several drops are added up by item and granted; broken ones give nothing', () => {
  start(
    drop(1, 10_000, [1, CART, 1, 1]),
    drop(2, 10_000, [1, COIN, 50, 50]),
    drop(3, 10_000, [1, 999, 1, 1]),
    drop(4, 10_000),
  );
  items.setItemById(COIN, 5);
  // Drop 2 is rolled twice, which makes 100 coins. Drop 3 names an item without a row, drop 4 has
  // no slot with weight and drop 5 doesn't exist, so none of them counts. Coins come first because
  // the totals are sorted by id, although the cart was rolled earlier.
  expect(items.getDropRewardList(items.getDropInfoByIds([1, 2, 3, 4, 5, 2]))).toEqual([
    { item: [COIN, 1], value: 100 },
    { item: [CART, 2], value: 1 },
  ]);
  // The 5 coins held before are kept: 5 and 100 make 105.
  expect([COIN, CART, 999].map((id) => items.getItemById(id))).toEqual([105, 1, 0]);
});

test.each([
  ['no drops', [], false, 0, false],
  ['a drop that gives nothing', [2], false, 0, false],
  ['a drop that pays', [1], false, 50, true],
  ['a drop that pays while the popup is open', [1], true, 50, false],
])('a gift with %s calls back through its popup, or else at once', (_, drops, isOpen, coins, hasPopup) => {
  start(drop(1, 10_000, [1, COIN, 50, 50]));
  vi.spyOn(ViewMgr.inst, 'isShow').mockReturnValue(isOpen);
  // The check inside the mock runs at the moment the popup opens, which proves that the coins are
  // granted before it shows.
  const show = vi.spyOn(ViewMgr.inst, 'show').mockImplementation(() => expect(items.getItemById(COIN)).toBe(coins));
  const done = vi.fn();
  PropBoxMgr.inst.showItemDrop(drops, done);
  // With a popup, `done` is handed over and not yet called; without one it has been called once.
  // While a popup is already open, nothing is granted.
  expect(show.mock.calls).toEqual(hasPopup ? [[UI.PROP_BOX_GET, [{ item: [COIN, 1], value: 50 }], done]] : []);
  expect([items.getItemById(COIN), done.mock.calls.length]).toEqual([coins, hasPopup ? 0 : 1]);
});
