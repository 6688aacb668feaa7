/*
 * Buys, upgrades, claims and wears things in the screens of the menu, and checks each step twice:
 * in the manager that holds the state and in the labels of the row. start opens the menu and adds
 * the managers and a spy on the reports, and rowsOf turns the rows of the top screen into handles.
 * A handle stays with its nodes, so it can be read again after a change of tab. Where a video is
 * needed, a press starts it and endVideo then tells whether it was watched to the end.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { BuildingType } from '../../src/foundation/define/Const';
import { GameModeType } from '../../src/foundation/define/GameDefine';
import { Report } from '../../src/foundation/define/Report';
import type { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import { picturesIn } from '../support/reading';
import { type Menu, openMenu, useMenuTests } from './menu';

useMenuTests();

/** The rows that show in a list of the top screen. Each gets a name of its own, so that it can be tapped. */
function rowsOf({ ViewMgr, CompUtils, tap }: Menu, list: string) {
  const views = ViewMgr.inst;
  // Looks at the screen that is on top when called, so the screen must already be open. An unknown
  // list gives no rows.
  const rows = views.getView(views.getTopUI() as UI)?.entries[list]?.children ?? [];
  // Lists a node's descendants with parents ahead of their children; where a name occurs twice,
  // part() finds the first in that order.
  const below = (node: Node): Node[] => node.children.flatMap((child) => [child, ...below(child)]);
  return rows
    .filter((row) => row.live)
    .map((row) => {
      const part = (name: string) => below(row).find((node) => node.name === name) as Node;
      return {
        part,
        // A hidden label reads as undefined whatever text it still holds, so the tests can tell
        // hidden from shown.
        text: (name: string) => (part(name).live ? CompUtils.getLabel(part(name)) : undefined),
        async press(name: string, seconds?: number): Promise<void> {
          const button = part(name);
          // Rows share the names of their buttons, and tap goes by name. The button is renamed for
          // the length of one tap, so presses must be awaited one after another, and part() can't
          // find it under its own name meanwhile.
          button.name = 'pressed';
          await tap('pressed', seconds);
          button.name = name;
        },
      };
    });
}

async function start(...options: Parameters<typeof openMenu>) {
  const menu = await openMenu(...options);
  const { BuildingMgr } = await import('../../src/tables/BuildingMgr');
  const { SdkMgr } = await import('../../src/platform/sdk/SdkMgr');
  const { SpecialSkillMgr } = await import('../../src/tables/SpecialSkillMgr');
  // The spy lets the real method run and only counts what is reported from here on, not during the
  // opening of the menu.
  const reports = vi.spyOn(SdkMgr.inst, 'reportEvent');
  return {
    ...menu,
    buildings: BuildingMgr.inst,
    skills: SpecialSkillMgr.inst,
    rows: (list: string) => rowsOf(menu, list),
    reported: (event: number) => reports.mock.calls.filter(([id]) => id === event).map(([, value]) => value),
    coins: () => menu.GameMgr.inst.getCurrentProp().coin,
    videos: () => vi.mocked(menu.AdMgr.inst.showVideo).mock.calls.length,
  };
}

test("the shop sells the normal mode's vouchers down to the last coin, and its pedlar says so", async () => {
  const { MapMgr, GameMgr, buildings, game, tap, wait, rows, text, coins, heard, reported } = await start();
  // Starts in another mode, so that the check after the tap shows the shop setting the normal one.
  MapMgr.inst.setGameMode(GameModeType.GHOST_KING);
  await tap('btnShop');
  expect(MapMgr.inst.gameMode).toBe(GameModeType.NORMAL);
  const items = buildings.getShopTypeData(BuildingType.HighTech);
  expect(rows('goods').map((row) => row.text('labName'))).toEqual(items.map((item) => item.name));

  const [row, id] = [rows('goods')[0], items[0]?.id ?? 0];
  buildings.setPropNum(id);
  const held = buildings.getPropNum(id);
  // Brings the purse to exactly the price: with a price of 300 and 40 coins, 260 are added. One
  // purchase then leaves 0.
  GameMgr.inst.addProp(Number(row?.text('labPrice')) - coins());
  const said = text('labTalk');
  await tap('btnKill');
  expect(text('labTalk')).not.toBe(said);
  // Of the three wares only those of the open tab may be found.
  expect(['goods', 'crates', 'skills'].filter((wares) => game.node(wares))).toEqual(['skills']);
  await tap('btnHighTech');
  expect([text('#stall/#counter/labCoin'), text('labTalk')]).toEqual([row?.text('labPrice'), said]);
  // The button's picture follows the purse: orange while the coins suffice, red once they don't.
  const colour = () => picturesIn(row?.part('btnBuy'))[0];
  expect(colour()).toBe('button/orange');
  // Waits only 0.05 seconds, so the face is read right after the press; the second that follows
  // leaves time for the purchase to show.
  await row?.press('btnBuy', 0.05);
  expect(row?.part('#face').y).toBe(0);
  await wait(1);
  expect([coins(), text('#stall/#counter/labCoin')]).toEqual([0, '0']);
  expect([row?.text('labOwned'), row?.text('labNum')]).toEqual([`拥有：${held + 1}`, `x${held + 1}`]);
  expect(colour()).toBe('button/red');

  // With no coins left the press must end in a message: the count stays at one more than before,
  // and the report still holds a single id.
  await row?.press('btnBuy');
  expect([heard.at(-1), buildings.getPropNum(id), reported(Report.SHOP_BUY)]).toEqual(['资产不够!', held + 1, [id]]);
});

test('a voucher for a video is the one that was tapped, whatever tab is open by then', async () => {
  const { buildings, tap, answer, rows, endVideo, coins } = await start({ [Value.CURRENCY]: { coin: 500 } });
  // A price of 0 makes the row offer a video in place of a price.
  vi.spyOn(buildings, 'getVoucherPrice').mockReturnValue(0);
  await tap('btnShop');
  const id = buildings.getShopTypeData(BuildingType.HighTech)[0]?.id ?? 0;
  const held = buildings.getPropNum(id);
  const [row] = rows('goods');
  expect([row?.text('labPrice'), row?.part('imgVideo').live]).toEqual([undefined, true]);
  await row?.press('btnBuy');
  // A video that is broken off gives nothing, so of the two presses only the second adds to the
  // count.
  await endVideo(false);
  await row?.press('btnBuy');
  // The tab changes while the video runs. The voucher must still go to the id that was tapped,
  // though its row no longer shows, and the 500 coins stay untouched.
  await tap('btnKill');
  await endVideo(true);
  expect([buildings.getPropNum(id), coins(), rows('goods').length, rows('skills').length]).toEqual([
    held + 1,
    500,
    0,
    5,
  ]);

  await answer('close');
  await tap('btnShop');
  expect(rows('goods')[0]?.text('labOwned')).toBe(`拥有：${held + 1}`);
});

test.each([
  ['the shop', ['btnShop', 'btnKill']],
  ['the screen of the skills', ['btnSkill']],
])('in %s a video raises a skill, and none is played at the top level', async (_, way) => {
  const { skills, tap, rows, endVideo, videos, reported } = await start({}, { app: { SHOW_NEW_MAINUI: true } });
  for (const button of way) await tap(button);
  // The second row belongs to group 2, which the checks of the table and the reports use.
  const row = rows('skills')[1];
  const levels = skills.getSkillConfigs(2);
  await row?.press('btnUpgrade');
  await endVideo(false);
  // Leaves out the top level, from which there is nothing to raise. At each other level the row
  // must describe the present one and the next before the video moves it on.
  for (const level of levels.slice(0, -1)) {
    expect(['labLevel', 'labUpgrade', 'labNext'].map((label) => row?.text(label))).toEqual([
      `Lv.${level.level}`,
      '升级',
      level.next_des,
    ]);
    // The label breaks the line where the text of the table has a comma.
    expect(row?.text('labContent')?.replace('\n', '，')).toBe(level.des);
    await row?.press('btnUpgrade');
    await endVideo(true);
  }
  expect([row?.text('labUpgrade'), row?.text('labNext'), row?.part('imgVideo').live]).toEqual([
    '已满级',
    undefined,
    false,
  ]);
  await row?.press('btnUpgrade');
  // One broken video and one for each raise make as many as there are levels: with 5 levels, 1 +
  // 4. The last press adds none.
  expect([videos(), skills.getCfgByGroupId(2)]).toEqual([levels.length, levels.at(-1)]);
  // One report for each raise, none for the broken video or the press at the top.
  expect(reported(Report.UPGRADE_SKILL)).toEqual(levels.slice(1).map(() => 2));
});

test("a title is claimed, worn and taken off, and the menu's dot goes with the claim", async () => {
  const { SkinNameMgr, game, tap, rows } = await start();
  const titles = SkinNameMgr.inst;
  const [, id = 0] = titles.getIdAll();
  // Makes the second title claimable and leaves the first locked, so both kinds of row can be
  // compared.
  titles.addCanUnlockById(id);
  await tap('btnSkinName');
  const [locked, row] = rows('content');
  const dots = () => [row?.part('imgDot').live, Boolean(game.node('imgSkinNameReddotFreeAd'))];
  expect([row?.text('labAction'), locked?.text('labAction'), ...dots()]).toEqual(['可领取', undefined, true, true]);
  // Three presses of the same button: the first claims and wears nothing yet, the second puts the
  // title on, the third takes it off, which leaves 0 as the title in use. The dots are gone from
  // the first press on.
  for (const [caption, worn] of [
    ['佩戴', 0],
    ['取下', id],
    ['佩戴', 0],
  ]) {
    await row?.press('btnAction');
    expect([row?.text('labAction'), titles.getUseSkin(), ...dots()]).toEqual([caption, worn, false, false]);
    expect(['worn', 'spotlight'].map((sign) => row?.part(sign).live)).toEqual([worn === id, worn === id]);
  }
  // The other page has a title with a hint in this place.
  await tap('btnHell');
  await tap('btnNightmare');
  // The row is read through the same handle after both changes of page, so a hint from the other
  // page must not linger in it.
  expect([row?.text('labAction'), row?.text('labHint')]).toEqual(['佩戴', undefined]);
});

test("a title's hint costs one video, and stays with that title; every other title tells at once", async () => {
  const { tap, answer, rows, endVideo } = await start();
  await tap('btnSkinName');
  const [row, told] = rows('content');
  expect([told?.text('labHint'), told?.part('btnHint').live]).toEqual([expect.stringContaining('第20波'), false]);
  await row?.press('btnHint');
  await endVideo(false);
  expect(row?.text('labHint')).toBeUndefined();
  await row?.press('btnHint');
  // The page changes before the video ends, so this place now belongs to another title, which must
  // not receive the hint.
  await tap('btnHell');
  await endVideo(true);
  expect(row?.text('labHint')).toBeUndefined();
  await answer('close');
  await tap('btnSkinName');
  // Opened afresh, the screen shows the hint at the title it was paid for, and its button is gone.
  expect([row?.text('labHint'), row?.part('btnHint').live]).toEqual([expect.stringMatching(/噩梦.*\n/), false]);
});
