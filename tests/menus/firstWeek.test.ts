/*
 * Plays the first days of a player in the main menu and follows the red dots to what they
 * announce. A visit opens the menu from a saved record, and leaving returns the record that was
 * stored, so that a chain of visits makes up a week. The clock is set by hand, as tickets and
 * gifts depend on the day. The last test feeds in records with unknown ids, missing keys or wrong
 * types and walks through the screens with each of them.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import type { BaseConfig } from '../../src/foundation/channels/BaseConfig';
import { ItemId } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { Value } from '../../src/foundation/save/DataDefine';
import type { GameDataRecord } from '../../src/foundation/save/GameDataRecord';
import { openMenu, shownIn, useMenuTests } from './menu';

useMenuTests();

/**
 * The expected lists below follow this order, since the dots are found by filtering it.
 */
const DOTS = ['reddotFreeAd', 'imgBattlePassDot', 'btnBuildAction/_imgDot', 'imgSkinNameReddotFreeAd'];
/**
 * Date counts months from 0, so 2 is March. The hour is local time, which is what midnight depends
 * on here.
 */
const setClock = (day: number, hour = 19, minute = 0) => vi.setSystemTime(new Date(2026, 2, day, hour, minute));

/** One start of the game, by a player who goes where the red dots lead. */
async function visit(saved: object = {}, app?: Partial<BaseConfig>) {
  const menu = await openMenu(saved, { app: { DELAY_SHOW_CLOSE: false, ...app } });
  const { game, tap, wait, stage, endVideo, CompUtils } = menu;
  const { countGameStart } = await import('../../src/app/daily');
  const views = menu.ViewMgr.inst;
  // Looked up at each call, because the topmost view changes with nearly every tap.
  const top = () => views.getUI(views.getTopUI() as UI) as Node;
  const find = (isIt: (node: Node) => boolean) => shownIn(top()).find(isIt);
  const touch = async (node?: Node | null): Promise<void> => {
    // Ends the loops below with an error when a dot is lit but nothing can be taken. Without it
    // they would go round for ever.
    if (!node) throw new Error(`nothing to take on ${top().name}`);
    const { x, y } = node.toWorld({ x: 0, y: 0 });
    // Twice, as thumbs do.
    for (let i = 0; i < 2; i++) {
      stage.touches.start(0, x, y);
      stage.touches.end(0, x, y);
    }
    await wait(1);
  };
  return {
    ...menu,
    find,
    touch,
    dots: () => DOTS.filter((name) => game.node(name)),
    play(games: number): void {
      for (let i = 0; i < games; i++) countGameStart();
    },
    async takeTickets(): Promise<void> {
      await tap('btnAddFreeAd');
      // The label reads "take". The loop goes on for as long as the dot is lit, so it does not
      // need to know how many tickets there are.
      while (game.node('reddotFreeAd')) await touch(find((node) => CompUtils.getLabel(node) === '领取'));
      await menu.answer('close');
    },
    async takeGifts(): Promise<void> {
      // Each round opens the page, takes one gift and closes the page again, because the dot is
      // looked for in the menu.
      while (game.node('imgBattlePassDot')) {
        await tap('btnBattlePass');
        const glows = shownIn(top()).filter((node) => node.name === 'imgGlow');
        // Of several glowing cells the one with the greatest y comes first. Its glow is a child,
        // so the touch goes to the parent.
        const cell = glows.sort((a, b) => b.toWorld(b).y - a.toWorld(a).y)[0]?.parent;
        await touch(cell);
        // A gift of the special row is paid for with a video, which has to end before the gift's
        // own window can be closed.
        if (cell?.name === 'btnSpecial') await endVideo(true);
        if (views.isShow(UI.PROP_BOX_GET)) await menu.answer('close');
        await menu.answer('close');
      }
    },
    /** The player turns away, and never comes back to this page. */
    leave(): object {
      // Hiding the page is what makes the program store its data, so it must come before the read.
      menu.DataMgr.inst.onHide();
      return JSON.parse(localStorage.getItem('tekrpulo') ?? '');
    },
  };
}

test('every day of a week has its red dots, and they go with what they lead to', async () => {
  let record: object = {};
  for (let day = 1; day <= 7; day++) {
    setClock(day);
    const today = await visit(record);
    const { dots, FreeADMgr, BattlePassMgr } = today;
    expect(dots(), `day ${day}`).toEqual(['imgBattlePassDot']);
    today.play(5);
    expect(dots()).toEqual(['reddotFreeAd', 'imgBattlePassDot']);
    await today.takeTickets();
    await today.takeGifts();
    // A day adds two tickets and 200 points. On day 3 this expects 6 and 600, so a gift given
    // twice by the double touch, or one lost between two visits, would show here.
    expect([dots(), FreeADMgr.inst.getFreeAdCount(), BattlePassMgr.inst.getExp()]).toEqual([[], 2 * day, 200 * day]);
    record = today.leave();
  }

  // An eighth start, still on day 7: nothing that was taken may light up again.
  const { dots, tap, touch, find, endVideo, answer, wait } = await visit(record);
  // Returns the parent of the dot, since that is what takes the touch. The tab of the pets is left
  // out, so that the loop below goes for the pets themselves.
  const dot = () => find((node) => node.name === '_imgDot' && node.parent?.name !== 'tabPet')?.parent;
  expect(dots()).toEqual([]);
  await tap('btnBuildAction');
  await tap('cards/_card');
  await endVideo(true);
  // The menu looks for pets once in a good second.
  await wait(1);
  expect([dots(), dot()?.name]).toEqual([['btnBuildAction/_imgDot'], '_face']);
  // Each touch must put out the dot that it was led by, or this loop would not end.
  while (dot()) await touch(dot());
  await answer('close');
  await wait(1);
  expect(dots()).toEqual([]);
  expect(console.error).not.toHaveBeenCalled();
});

test('who stays past midnight keeps the evening, and his next start brings the new day, in the smaller menu too', async () => {
  const app = { SHOW_NEW_MAINUI: true };
  setClock(1, 23, 59);
  // Two games before midnight earn one ticket, which is not taken until the next day.
  const evening = await visit({}, app);
  evening.play(2);
  await evening.tap('btnAddFreeAd');
  evening.DataMgr.inst.onHide();
  setClock(2, 0, 30);
  const toast = vi.spyOn(evening.FlashTextMgr, 'show');
  // The page comes back into view half an hour after midnight: the data is told first, then the
  // listeners of the event.
  evening.DataMgr.inst.onShow();
  evening.EventMgr.inst.fire(Evt.GAME_SHOW);
  await evening.answer('close');
  await evening.again();
  // The notice of the new day appears once, although the menu is opened again as well.
  expect(toast.mock.calls.map(([text]) => text)).toEqual([Lg.NEW_DAY]);
  await evening.takeTickets();
  evening.play(1);
  // The game played after midnight in the same run lights no dot. The label shows the one ticket
  // of the evening. The battle pass has no dot in this menu, so the list is empty.
  expect([evening.dots(), evening.text('labFreeAd')]).toEqual([[], '1']);

  const night = await visit(evening.leave(), app);
  expect(night.dots()).toEqual([]);
  // After the new start two games bring a dot again, and the second ticket is added to the one
  // that was kept.
  night.play(2);
  expect(night.dots()).toEqual(['reddotFreeAd']);
  await night.takeTickets();
  expect([night.dots(), night.text('labFreeAd')]).toEqual([[], '2']);
});

test('the menu follows what was taken in another tab', async () => {
  const { leave, dots, text, DataMgr } = await visit();
  // Leaving stores the record first. The changed copy then goes into the storage behind the
  // running menu's back, as a second tab would do it.
  const record = leave() as GameDataRecord;
  record[Value.BATTLE_PASS].getGiftNormalIds = record[Value.BATTLE_PASS].getGiftSpecialIds = [1];
  record[Value.CURRENCY] = { coin: 50, diamond: 0 };
  localStorage.setItem('tekrpulo', JSON.stringify(record));
  // Coming back into view must read the storage again. Otherwise the old gift dot and the old
  // number of coins would remain.
  DataMgr.inst.onShow();
  expect([dots(), text('labCoin')]).toEqual([[], '50']);
});

test("the dot of a title leads to the title's page", async () => {
  const { SkinNameMgr, tap, game, dots } = await visit();
  SkinNameMgr.inst.addCanUnlockById(SkinNameMgr.inst.getIdAll().at(-1) ?? 0);
  await tap('btnSkinName');
  // The dot must sit on the tab that holds the title, and on no other place of the way there.
  expect(game.node('btnNightmare/_imgDot')).toBeUndefined();
  expect(game.node('btnHell/_imgDot')).toBeDefined();
  await tap('btnHell');
  await tap('btnAction');
  expect([game.node('btnHell/_imgDot'), dots()]).toEqual([undefined, ['imgBattlePassDot']]);
});

const GONE = 999;
/**
 * The keys complete the name of the test below. Each record is a different kind of damage: ids
 * that lead to no row, entries that are present but empty, and values of the wrong type.
 */
const RECORDS = {
  'names rows that no table has': {
    [Value.GRADE]: { level: GONE, exp: 5 },
    [Value.SKINS]: [0, GONE],
    [Value.USE_SKIN]: { role: GONE, ghost: GONE, map: GONE },
    [Value.SKIN_LEVEL]: { 12: GONE },
    [Value.SKIN_NAME]: { canUnlock: [GONE], useSkin: GONE },
    [Value.BUILD_ACTION]: { unlock: [GONE], useSkin: { 2: GONE } },
    [Value.PET]: { unlock: [{ id: GONE, lv: 1 }], useSkin: GONE },
    [Value.CAR]: { useSkin: GONE },
    [Value.SPECIAL_SKILL]: { 1: GONE, [GONE]: 1 },
    [Value.BATTLE_PASS]: { exp: 1000 * GONE, getGiftNormalIds: [GONE] },
    [Value.PROP]: { [GONE]: 1 },
  },
  'has entries without their keys': Object.fromEntries(
    [
      Value.GRADE,
      Value.BATTLE_PASS,
      Value.FREE_AD,
      Value.ITEM,
      Value.PET,
      Value.SKIN_NAME,
      Value.BUILD_ACTION,
      Value.SKIN,
      Value.SPECIAL_SKILL,
      Value.PROP,
    ].map((key) => [key, {}]),
  ),
  'is damaged': {
    [Value.GRADE]: { level: 0, exp: 'much' },
    [Value.SKINS]: null,
    [Value.SKIN_PIECE]: { 1001: '12' },
    [Value.ITEM]: { data: { [ItemId.PET_COIN]: null } },
    [Value.PET]: { unlock: [null, { id: 1 }], useSkin: '1' },
    [Value.FREE_AD]: [],
    [Value.BATTLE_PASS]: { pro: 3, getTaskIds: {}, exp: '250' },
    [Value.SPECIAL_SKILL]: { 1: 0, 2: 'x' },
  },
};
/**
 * A screen, followed by the tabs to be tapped on it.
 */
const SCREENS = [
  [UI.SKIN_VIEW, 'btnGhost', 'btnMap'],
  [UI.SKIN_NAME, 'btnHell'],
  [UI.BATTLE_PASS],
  [UI.BATTLE_PASS_TASK],
  [UI.FREE_AD],
  [UI.GRADE],
  [UI.MYSETERY_VIEW, 'btnKill'],
  [UI.BUILD_ACTION, 'tabBuild', 'tabCar'],
] as const;

test.each(Object.entries(RECORDS))('all screens open, and a game starts, with a record that %s', async (_, record) => {
  const { ViewMgr, MapMgr, CompUtils, wait, until, tap, find, screens, dots, answer } = await visit(record);
  // Finds leftovers of a failed lookup in the labels of the topmost screen. The last part catches
  // a placeholder that was never filled, such as {0}.
  const brokenText = () => find((node) => /undefined|NaN|null|\{\d/.test(CompUtils.getLabel(node) ?? ''))?.name;
  expect(dots()).toEqual(['imgBattlePassDot']);
  for (const [key, ...tabs] of SCREENS) {
    ViewMgr.inst.show(key);
    await wait(1);
    // The enum is numeric, so indexing it with the value gives the name back.
    expect([screens().at(-1), brokenText()]).toEqual([UI[key], undefined]);
    for (const tab of tabs) {
      await tap(tab);
      expect(brokenText(), tab).toBeUndefined();
    }
    // The five rows have to be there even if the record lists an unknown skill or none.
    if (key === UI.MYSETERY_VIEW)
      expect(find((node) => node.name === 'skills')?.children.filter((row) => row.active)).toHaveLength(5);
    await answer('close');
  }
  // Not awaited here. The next line waits for the game itself, and two seconds of play follow, in
  // which an error would still be logged.
  void (await import('../../src/offline_scene/quickStart')).quickStart('single');
  await until(() => MapMgr.inst.hasStarted);
  await wait(2);
  expect(console.error).not.toHaveBeenCalled();
});
