/*
 * Plays the pass screen and its task screen in the running program against a made-up road of 40
 * levels. openPass sets the experience and the levels already taken, opens the screen from the
 * menu and hands back readers for rows, counters and held items. The tests compare what the item
 * store holds with what the screen shows. The two differ while icons are in flight, so the length
 * of each wait matters. A video ends only when a test ends it, as watched or broken off.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { ItemId } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { filledOf, partOf, picturesIn, textsIn } from '../support/reading';
import { openMenu, useMenuTests } from './menu';

useMenuTests();

/** Drop 1 is 30 coins and drop 2 is 5 pet coins. Level 2 has no special gift, level 4 no normal one. */
const DROPS = { 1: [ItemId.COIN, 30], 2: [ItemId.PET_COIN, 5] } as Record<number, [number, number]>;
/**
 * Level n needs 100 * n experience, so 200 reaches two levels and 4000 all 40. The special gift of
 * level 3 is drop 1 where the later levels have drop 2, so a payment for the wrong row shows up as
 * pet coins instead of coins.
 */
const LEVELS = Array.from({ length: 40 }, (_, i) => ({
  id: i + 1,
  score_lv: 100 * (i + 1),
  drop_normal: i === 3 ? 0 : 1,
  drop_special: i === 1 ? 0 : i === 2 ? 1 : 2,
  icon_normal: i === 3 ? '' : '101',
  icon_special: i === 1 ? '' : '102',
}));

/**
 * The same ids are marked as taken on both sides of the road. Gifts, drops, experience and taken
 * ids are all set before the button is tapped, because the place where the list opens and the
 * marks on its rows depend on them.
 */
async function openPass(exp: number, taken: number[] = []) {
  const menu = await openMenu();
  const { game, ViewMgr, CompUtils, wait } = menu;
  const pass = (await import('../../src/progression/pass/BattlePassMgr')).BattlePassMgr.inst;
  const items = (await import('../../src/progression/items/ItemMgr')).ItemMgr.inst;
  const { bind } = await import('../../src/ui/views/binding');
  const { List } = await import('../../src/ui/display/List');
  Object.assign(pass, { gifts: LEVELS });
  vi.spyOn(items, 'getDropInfoById').mockImplementation((id) => DROPS[id]);
  items.setItemById(ItemId.COIN, 0);
  pass.setExp(exp);
  pass.setGiftNormalIdAll(taken);
  pass.setGiftSpecialIdAll(taken);
  await menu.tap('btnBattlePass');
  // Whatever opening the pass made heard is dropped, so a test sees only what its own taps cause.
  menu.heard.length = 0;

  const ui = bind<'BattlePassView'>(ViewMgr.inst.getUI(UI.BATTLE_PASS) as Node);
  const list = ui.list.get(List);
  // Ids count from 1 and rows from 0. A level that is scrolled out of view has no row, so ask only
  // for levels in view.
  const cell = (id: number, side: 'btnNormal' | 'btnSpecial') =>
    bind<'BattlePassView'>(list?.itemOf(id - 1) as Node)[side];
  return {
    ...menu,
    pass,
    ui,
    list,
    // These come from the item store and change at once, while counters() reads the labels, which
    // lag behind until the icons land.
    held: () => [items.getItemById(ItemId.COIN), items.getItemById(ItemId.PET_COIN)],
    counters: () => [ui.labCoin, ui.labPetCoin].map(CompUtils.getLabel),
    inView: () => LEVELS.filter((_, i) => list?.itemOf(i)).map(({ id }) => id),
    words: (...which: Parameters<typeof cell>) => textsIn(cell(...which)),
    // The names come out in the order of this list, not in that of the nodes, so expected strings
    // must keep to it.
    marks: (...which: Parameters<typeof cell>) =>
      ['imgLock', 'imgGlow', 'imgTick', 'imgVideo'].filter((name) => cell(...which).child(name)?.live).join(),
    // Every row has buttons of the same names, so the touch goes to the world position of the
    // cell. The 0.6 seconds are shorter than the flight of the icons, which lets a test look at
    // the counters before they change.
    async tapGift(...which: Parameters<typeof cell>): Promise<void> {
      const { x, y } = cell(...which).toWorld({ x: 0, y: 0 });
      menu.stage.touches.start(0, x, y);
      menu.stage.touches.end(0, x, y);
      await wait(0.6);
    },
    /** The levels in view whose milestones are lit. */
    reached: () =>
      LEVELS.flatMap(({ id }, i) => {
        const item = list?.itemOf(i);
        return item && bind<'BattlePassView'>(item).imgReached.live ? id : [];
      }),
    dot: () => Boolean(game.node('imgBattlePassDot')),
    /** Behind what opens over it, too. */
    isSeen: () => ViewMgr.inst.getUI(UI.BATTLE_PASS)?.effectScale === 1,
  };
}

test('gifts are taken in order and once, and coins are counted when they have landed', async () => {
  const { tapGift, marks, words, reached, held, counters, heard, wait } = await openPass(200);
  expect(reached()).toEqual([1, 2]);
  expect([words(3, 'btnNormal'), words(4, 'btnNormal')]).toEqual([['30'], []]);
  // With 200 experience level 1 is open, level 2 has no special gift and so no marks, and level 3
  // is still locked.
  expect([marks(1, 'btnSpecial'), marks(2, 'btnSpecial'), marks(3, 'btnSpecial')]).toEqual([
    'imgGlow,imgVideo',
    '',
    'imgLock,imgVideo',
  ]);
  // Level 2 is refused because level 1 is not taken yet, and level 3 because it is not reached.
  // Level 4 has no normal gift, so its tap says nothing: three taps, two toasts.
  for (const id of [2, 3, 4]) await tapGift(id, 'btnNormal');
  expect(heard).toEqual(['完成上一个奖励的领取，才可领取此奖励', '达到3级可获得该奖励']);

  await tapGift(1, 'btnNormal');
  expect([marks(1, 'btnNormal'), held(), counters()]).toEqual(['imgTick', [30, 0], ['0', '0']]);
  // The second tap on level 1 pays nothing, so the end is 30 + 30 = 60 and not 90.
  await tapGift(1, 'btnNormal');
  await tapGift(2, 'btnNormal');
  await wait(2);
  expect(counters()).toEqual(['60', '0']);
});

test('a special gift costs a video and shows in the popup; the last gift takes the red dot along', async () => {
  const { tapGift, endVideo, answer, marks, held, counters, screens, isSeen, wait, dot } = await openPass(100);
  await tapGift(1, 'btnNormal');
  await tapGift(1, 'btnSpecial');
  await endVideo(false);
  // The 30 coins are those of the normal gift. The broken-off video paid nothing, and the dot
  // stays for the special gift that is left.
  expect([held(), dot()]).toEqual([[30, 0], true]);
  await tapGift(1, 'btnSpecial');
  await endVideo(true);
  expect([screens().at(-1), isSeen()]).toEqual(['PROP_BOX_GET', true]);
  await answer('close');
  await wait(2);
  expect([marks(1, 'btnSpecial'), counters(), dot()]).toEqual(['imgTick', ['30', '5'], false]);
});

test('a video pays the gift that was tapped, though its row shows another level by then', async () => {
  const { tapGift, endVideo, list, pass, held, marks, wait } = await openPass(4000, [1, 2]);
  await tapGift(3, 'btnSpecial');
  // The video was asked for level 3; now its row goes out of view before the payment comes.
  list?.scrollTo(11);
  await wait(0.1);
  await endVideo(true);
  // The 30 coins prove that level 3 was paid, as level 13 would have given 5 pet coins. Level 13
  // still glows and still wants its video.
  expect([pass.selGiftSpecialIdAll(), held(), marks(13, 'btnSpecial')]).toEqual([
    [1, 2, 3],
    [30, 0],
    'imgGlow,imgVideo',
  ]);
});

test('it opens at the first gift that is left, or at the top, and the lit road moves with the rows', async () => {
  const all = LEVELS.map(({ id }) => id);
  const { inView, ui, list, pass, again, tap } = await openPass(3000, all.slice(0, 20));
  expect(inView()[0]).toBe(21);
  const { y, height = 0 } = list?.content ?? {};
  // The bar lies beside the rows and has to share the y of the content. 3000 of 4000 experience
  // lights 0.75 of its height.
  expect([ui.barExp.y, ui.barExp.child('_lit')?.height]).toEqual([y, 0.75 * height]);
  await again();
  pass.setGiftNormalIdAll(all);
  pass.setGiftSpecialIdAll(all);
  await tap('btnBattlePass');
  expect(inView()[0]).toBe(1);
});

test('icons in flight go when the screen is closed from outside', async () => {
  const { tapGift, ui, ViewMgr, tap, counters } = await openPass(100);
  await tapGift(1, 'btnNormal');
  expect(ui.flyLayer.children.length).toBeGreaterThan(0);
  ViewMgr.inst.close(UI.BATTLE_PASS);
  // After only 0.05 seconds, icons left from the first opening would still be there. The counter
  // already shows 30, because a fresh opening starts from what is held.
  await tap('btnBattlePass', 0.05);
  expect([ui.flyLayer.children.length, counters()]).toEqual([0, ['30', '0']]);
});

test('the extra level comes once, and opens its gift at once', async () => {
  const { tap, endVideo, pass, ui, marks, again } = await openPass(0);
  await tap('btnAddExp');
  await endVideo(false);
  expect([pass.getExp(), marks(1, 'btnNormal')]).toEqual([0, 'imgLock']);
  await tap('btnAddExp');
  await endVideo(true);
  // The video adds 100, exactly what level 1 needs, so its lock turns into a glow without
  // reopening the screen.
  expect([pass.getExp(), marks(1, 'btnNormal'), ui.btnAddExp.active]).toEqual([100, 'imgGlow', false]);
  await again();
  await tap('btnBattlePass');
  expect(ui.btnAddExp.active).toBe(false);
});

test('at the end of the road no video is asked for more experience', async () => {
  // 4000 is the score of level 40, the last one.
  const { ui, tap, game, text } = await openPass(4000);
  await tap('btnTask');
  expect([ui.btnAddExp.active, game.node('btnVip'), text('labTips')]).toEqual([false, undefined, '通行证满级啦']);
});

test('the task screen lists every task, sells the VIP pass once and counts down to midnight in China', async () => {
  const { tap, endVideo, text, pass, isSeen, game, CompUtils, wait } = await openPass(0);
  await tap('btnTask');
  expect(isSeen()).toBe(true);
  const rows = game.node('BattlePassTaskView')?.find('#panel/ScrollView/content')?.children ?? [];
  const shown = rows.filter((row) => row.active);
  const progress = shown.map((row) => CompUtils.getLabel(row.find('#face/barPro/labPro')));
  const expected = pass.getShowTaskId().map((id) => {
    const [done, target] = pass.getPro(id);
    // The count is white while the task is open and green once it is done; a task at 3 of 3 would
    // read #59EF36>3/3<.
    return expect.stringContaining(`${done < target ? '#ffffff' : '#59EF36'}>${done}/${target}<`);
  });
  expect(progress).toEqual(expected);
  const tasks = pass.getShowTaskId();
  const isDone = tasks.map((id) => pass.getPro(id)[0] >= pass.getPro(id)[1]);
  expect(shown.map((row) => partOf(row, 'imgDone') !== undefined)).toEqual(isDone);
  // Both done and open tasks must be in the list, or the comparison above would prove only one of
  // the two cases.
  expect(new Set(isDone).size).toBe(2);
  const signs = new Set(shown.map((row) => picturesIn(partOf(row, 'signs')).join()));
  // Tasks of one type share their signs and different types differ, so there are as many sets of
  // pictures as types.
  expect(signs.size).toBe(new Set(tasks.map((id) => pass.getTaskCfgById(id)?.type)).size);
  const bars = shown.map((row) => filledOf(row.find('#face/barPro/_fill')));
  expect(bars).toEqual(
    pass.getShowTaskId().map((id) => {
      const [done, target] = pass.getPro(id);
      // One digit allows a difference of less than 0.05 between the drawn bar and the true share.
      return expect.closeTo(done / target, 1);
    }),
  );

  const vip = () => [text('labTips'), text('labExp'), Boolean(game.node('btnVip/imgVideo'))];
  await tap('btnVip');
  await endVideo(false);
  expect(vip()).toEqual(['增加50%经验获取', '100经验', true]);
  await tap('btnVip');
  await endVideo(true);
  // The VIP pass raises 100 experience by half to 150, and its button goes away.
  expect([vip(), game.node('btnVip')]).toEqual([['你已成为VIP', '150经验', false], undefined]);

  // Two seconds before midnight at UTC+8. Each wait moves the clock along with the game, so one
  // second is left, then none.
  vi.setSystemTime(new Date('2030-01-01T23:59:58+08:00'));
  await wait(1);
  expect(text('labTime')).toBe('任务刷新倒计时：00:00:01');
  await wait(1);
  expect(text('labTime')).toBe('任务刷新倒计时：00:00:00');
});
