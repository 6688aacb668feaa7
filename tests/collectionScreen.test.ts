/*
 * Drives the collection screen of a launched game by taps and compares its cards, cells and labels
 * with the pet, car, item and action managers. Each test starts with open(), which launches the
 * program from a saved record, shows BUILD_ACTION on the wanted tab and returns the managers along
 * with readers of the live node tree. Requests for a video are caught: their callbacks queue up in
 * videos, and a test pops one and calls it with true or false to play the outcome.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { RewardVideoRequest } from '../src/ads/reward/RewardVideoRequest';
import type { Node } from '../src/engine/tree/Node';
import { ACTION_TYPE } from '../src/foundation/define/Const';
import { BUILD, ItemId } from '../src/foundation/define/GameDefine';
import { UI } from '../src/foundation/define/UIDefine';
import { launch } from './support/launch';
import { textOn, textsIn } from './support/reading';

vi.setConfig({ testTimeout: 60_000 });

// tap() sets the system time, which leaves Date mocked, so the real clock has to be put back after
// each test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function open(tab?: ACTION_TYPE) {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const store = new Map([['tekrpulo', JSON.stringify({ guide: { state: 3 }, lastLogin: Date.now() })]]);
  const run = await launch({ store, app: { DELAY_SHOW_CLOSE: false } });
  await run.until(run.inGame);
  const videos: RewardVideoRequest[] = [];
  // The callback is kept and not answered, so a test can look at the state between the request and
  // its outcome.
  vi.spyOn(run.videoShow, 'ask').mockImplementation((cb) => void videos.push(cb));
  run.ViewMgr.inst.show(UI.BUILD_ACTION, tab);
  await run.until(() => run.game.node('BuildActionView'));
  run.game.step(1);
  const node = (name: string) => run.game.node(name) as Node;
  // Inactive children count as absent, and a missing parent gives an empty list.
  const shown = (parent?: Node) => parent?.children.filter((child) => child.active) ?? [];
  return {
    pets: (await import('../src/tables/PetMgr')).PetMgr.inst,
    cars: (await import('../src/tables/CarMgr')).CarMgr.inst,
    items: (await import('../src/progression/items/ItemMgr')).ItemMgr.inst,
    actions: (await import('../src/progression/buildActions/BuildActionMgr')).BuildActionMgr.inst,
    videos,
    node,
    cards: () => shown(node('cards')),
    cells: () => shown(node('rows')).map((row) => shown(row.child('_cells'))),
    textOf: (label: string) => run.CompUtils.getLabel(node(label)),
    tap(button?: Node): void {
      // The clock moves first, so that two taps in a row lie at least a second apart. A missing
      // button is passed over silently; the expectation after the tap has to notice it.
      vi.setSystemTime(Date.now() + 1000);
      run.game.step(1);
      button?.emit('touchend');
    },
  };
}

test('a pet is had for a video, taken along, raised to its top, relieved by another and left at home', async () => {
  const { pets, items, videos, node, cards, textOf, tap } = await open();
  const { lv_max = 0, lv_spend = 0, initial_param: atFirst } = pets.getCfgById(1) ?? {};
  const coinsOf = (label?: Node): number => Number(textOn(label)?.match(/\d+/));
  expect(cards()).toHaveLength(pets.getShowList().length + 1);
  expect(coinsOf(node('toldPets').children[0]?.child('_effect'))).toBe(atFirst);
  tap(cards()[0]);
  videos.pop()?.(false);
  expect(pets.getUnlock()).toEqual([]);
  tap(cards()[0]);
  videos.pop()?.(true);
  // The video only hands over the pet at level 1. It is not in use yet, and the panel stays away
  // until the next tap.
  expect([pets.getUnlock(), pets.getUseSkin(), node('petPanel')]).toEqual([[{ id: 1, lv: 1 }], 0, undefined]);

  tap(cards()[0]);
  tap(node('btnLevel'));
  expect([pets.getNetPet(), textOf('labCost')]).toEqual([{ petid: 1, petlv: 1 }, `${lv_spend}`]);
  expect(coinsOf(node('labEffect'))).toBe(atFirst);
  // This pays for lv_max raises although only lv_max - 1 are possible. With a top level of 5 and a
  // price of 10, 50 coins less four raises leave 10, so the extra tap at the top must have cost
  // nothing.
  items.addItemById(ItemId.PET_COIN, lv_max * lv_spend);
  for (let i = 1; i < lv_max; i++) {
    // Both labels are read before the tap, since labNext holds the gain and not the next total.
    const [now, more] = [node('labEffect'), node('labNext')].map(coinsOf);
    tap(node('btnLevel'));
    expect(coinsOf(node('labEffect'))).toBe((now ?? 0) + (more ?? 0));
  }
  tap(node('btnLevel'));
  expect(node('labNext')).toBeUndefined();
  expect(['labPetLevel', 'labLevel', 'labPetCoin'].map(textOf)).toEqual([`Lv.${lv_max}`, '已满级', `${lv_spend}`]);

  const other = pets.getCfgById(2);
  tap(cards()[1]);
  videos.pop()?.(true);
  tap(cards()[1]);
  expect([textOf('labPetName'), node('petStand').children.map(({ name }) => name)]).toEqual([
    other?.name,
    [other?.res],
  ]);

  // The last card stands for no pet at all, which is why there is one card more than there are
  // pets.
  tap(cards().at(-1));
  expect([pets.getUseSkin(), node('petPanel')]).toEqual([0, undefined]);
});

test('every vehicle has a card, and only one that is owned can be chosen', async () => {
  const { cars, items, node, cards, tap } = await open(ACTION_TYPE.CAR);
  const ids = items.getIdsByType(2);
  expect(cards()).toHaveLength(ids.length + 1);
  tap(cards()[0]);
  expect(cars.getUseSkin()).toBe(0);
  items.addItemById(ids[0] ?? 0, 1);
  tap(node('tabCar'));
  // Both rows read the first card: choosing it marks it as in use, and choosing the last one, with
  // id 0, turns it back to merely owned.
  for (const [card, used, words] of [
    [cards()[0], ids[0], '使用中'],
    [cards().at(-1), 0, '已拥有'],
  ] as const) {
    tap(card);
    expect([cars.getUseSkin(), textsIn(cards()[0])]).toEqual([used, expect.arrayContaining([words])]);
  }
});

test('every action has a cell; a found one is had for a video, and chosen by the next tap', async () => {
  const { actions, videos, node, cells, tap } = await open(ACTION_TYPE.BUILD);
  expect(cells().map((row) => row.length)).toEqual(actions.getGroups().map((id) => actions.getIdsByGroup(id).length));
  const floating = cells()[0]?.[1];
  tap(floating);
  // An action that has not been found yet does not even ask for a video.
  expect(videos).toEqual([]);
  actions.addCanUnlockById(202);
  tap(node('tabBuild'));
  tap(floating);
  videos.pop()?.(true);
  // The video unlocks 202 but leaves 201 chosen; it takes one more tap to switch.
  expect([actions.hasUnlockById(202), actions.getUseSkin(BUILD.BED)]).toEqual([true, 201]);
  tap(floating);
  expect(actions.getUseSkin(BUILD.BED)).toBe(202);
});
