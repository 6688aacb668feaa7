/*
 * Opens the menu's screens and reads back the texts, pictures and bar fills that they show. Every
 * test begins with openMenu, sets counts or levels through a manager where it needs them, shows a
 * screen by its UI key and lets it settle with wait before it reads the node tree. The expected
 * values come largely from the same managers and tables that feed the screens, so new table rows
 * need no new expectations here. ViewMgr opens and closes the screens and hands out their root
 * nodes.
 */
import { expect, test } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { GameModeType } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Cfg } from '../../src/foundation/tables/Cfg';
import type { SkinConfig } from '../../src/progression/skins/SkinConfig';
import { filledOf, partOf, picturesIn, textOn, textsIn } from '../support/reading';
import { openMenu, shownIn, useMenuTests } from './menu';

useMenuTests();

/** A skin that rises for pieces. */
const SPROUT = { skin: 12, piece: 1001 };

/**
 * A missing screen, or one without 'content', gives an empty list, so the comparison in the test
 * fails with a readable difference instead of an exception here.
 */
const cardsOf = (screen: Node | undefined): Node[] =>
  partOf(screen, 'content')?.children.filter(({ active }) => active) ?? [];

test('each counter of the menu shows its own count', async () => {
  const { KeyMgr, FreeADMgr, ViewMgr, game, again, wait } = await openMenu({ currency: { coin: 40 } });
  KeyMgr.inst.setKeyCount(3);
  FreeADMgr.inst.setFreeAdCount(7);
  const { LimitMgr } = await import('../../src/menus/LimitMgr');
  await again();
  // The labels and the expected texts stand in the same order. 40, 3 and 7 were set above and
  // differ from each other, so a label that shows another one's count is noticed. The limit isn't
  // set here, so it is asked for.
  expect(['labCoin', 'labPower', 'labFreeAd', 'labLimitNum'].map((name) => textOn(game.node(name)))).toEqual([
    '40',
    '3/5',
    '7',
    `${LimitMgr.inst.limitNum()}`,
  ]);
  ViewMgr.inst.show(UI.KEY_VIEW);
  await wait(1);
  expect(textOn(game.node('labMain'))).toContain('2');
});

test('each map and each skin to choose from has its own name and picture', async () => {
  const { ViewMgr, SelectMapMgr, SkinMgr, game, wait } = await openMenu();
  const { SKIN_TYPE } = await import('../../src/foundation/define/Const');
  const maps = SelectMapMgr.inst;
  ViewMgr.inst.show(UI.SELECT_MAP, () => {});
  await wait(1);
  // A card becomes a triple of name, hint and pictures, and the configs below are brought into the
  // same shape. The comparison thereby also fixes the number and the order of the cards.
  expect(
    cardsOf(game.node('SelectMapView')).map((card) => [
      textOn(partOf(card, 'labName')),
      textOn(partOf(card, 'labHint')),
      picturesIn(partOf(card, 'icon')),
    ]),
  ).toEqual(
    maps.getIdsByMode(GameModeType.SINGLE).map((id) => {
      const map = maps.getCfgById(id);
      return [map?.name, map?.hint, [`mapIcon/${map?.pram1}`]];
    }),
  );
  // The expected list is made from the places: for three cards it is true, false, false, so the
  // first map alone carries the sign.
  const isFree = cardsOf(game.node('SelectMapView')).map((card) => partOf(card, '_free') !== undefined);
  expect(isFree).toEqual(isFree.map((_, place) => place === 0));
  ViewMgr.inst.close(UI.SELECT_MAP);

  // The screen takes the price of the first level, and the rest is on the way to the second.
  const firstLevel = SkinMgr.inst.getPiecePrice(SkinMgr.inst.getCfgById(SPROUT.skin) as SkinConfig);
  SkinMgr.inst.addPieces(SPROUT.piece, firstLevel + 10);
  ViewMgr.inst.show(UI.SKIN_VIEW);
  await wait(1);
  const skins = SkinMgr.inst.getSkinIdAll(SKIN_TYPE.ROLE).map((id) => SkinMgr.inst.getCfgById(id));
  const cards = cardsOf(game.node('SkinView'));
  expect(cards.map((card) => textOn(partOf(card, '_name')))).toEqual(skins.map((skin) => skin?.name));
  // Two cards with the same picture would fall together in the set and make it smaller than the
  // number of skins.
  expect(new Set(cards.map((card) => picturesIn(partOf(card, '_picture')).join())).size).toBe(skins.length);

  // A card without a bar adds nothing to the list, so bars and shares keep the same places.
  const bars = cards.flatMap((card) => partOf(card, '_progress') ?? []);
  const shares = bars.map((bar) => {
    // A bar that reads 3/12 gives 0.25, which its fill has to match.
    const [held = 0, needed = 0] = textsIn(bar)[0]?.split('/').map(Number) ?? [];
    return held / needed;
  });
  // The ten pieces beyond the first level are there for this: at least one bar has to stand
  // between empty and full, or the loop below would compare nothing but the two ends.
  expect(shares.some((share) => share > 0 && share < 1)).toBe(true);
  for (const [i, bar] of bars.entries()) expect(filledOf(partOf(bar, '_fill'))).toBeCloseTo(shares[i] ?? 0, 1);
});

test('of the tabs of a screen only the one that was tapped last looks chosen, and none keeps anything of another', async () => {
  const { ViewMgr, tap, wait } = await openMenu();
  for (const [key, ...tabs] of [
    [UI.SKIN_VIEW, 'btnRole', 'btnGhost', 'btnMap'],
    [UI.MYSETERY_VIEW, 'btnHighTech', 'btnBlackTech', 'btnMystery', 'btnKill'],
    [UI.SKIN_NAME, 'btnNightmare', 'btnHell'],
    [UI.BUILD_ACTION, 'tabPet', 'tabBuild', 'tabCar'],
  ] as const) {
    ViewMgr.inst.show(key);
    await wait(1);
    const screen = ViewMgr.inst.getUI(key) as Node;
    const chosen = (): string[] => tabs.filter((tab) => partOf(partOf(screen, tab), '_on'));
    const shown = (): string[] => shownIn(screen).map(({ name }) => name);
    // The first tab isn't tapped in this round, because a screen has to open with it chosen. Its
    // look is therefore noted before the loop, at place 0.
    const seen = [chosen()];
    const firstLooks = [shown()];
    for (const tab of tabs.slice(1)) {
      await tap(tab);
      seen.push(chosen());
      firstLooks.push(shown());
    }
    expect(seen).toEqual(tabs.map((tab) => [tab]));
    // The second round starts from the last tab, so the first one is reached from a different
    // neighbour than before. Whatever another tab has left behind makes the list of names differ
    // from the first look.
    for (const [place, tab] of tabs.entries()) {
      await tap(tab);
      expect(shown(), tab).toEqual(firstLooks[place]);
    }
    ViewMgr.inst.close(key);
  }
});

test('each ghost of the codex, each dream and each rank has its own words', async () => {
  const { ViewMgr, GradeMgr, wait } = await openMenu();
  const { rowsOf } = await import('../../src/tables/rows');
  const { GhostStoryViewMgr } = await import('../../src/progression/codex/GhostStoryViewMgr');
  const open = async (key: UI.GHOST_STORY | UI.DREAM_VIEW | UI.GRADE_HELP): Promise<Node | undefined> => {
    ViewMgr.inst.show(key);
    await wait(1);
    return ViewMgr.inst.getUI(key);
  };
  const read = (card: Node, ...labels: string[]) => labels.map((label) => textOn(partOf(card, label)));

  const ghosts = cardsOf(await open(UI.GHOST_STORY)).map((card) => read(card, 'labName', 'labStory', 'labHobby'));
  const { inst: codex } = GhostStoryViewMgr;
  expect(ghosts).toEqual(
    codex.getIdAll().map((id) => {
      const ghost = codex.getCfgById(id);
      return [ghost?.name, ghost?.des1, ghost?.des2];
    }),
  );
  const dreams = rowsOf(Cfg.Dream).map(({ story, reward_des }) => [story, reward_des]);
  const tiles = cardsOf(await open(UI.DREAM_VIEW)).map((tile) => read(tile, 'labContent', 'labNameContent'));
  // Tiles without a story drop out. What remains has to be the first two rows of the table, in
  // their order.
  expect(tiles.filter(([story]) => story)).toEqual(dreams.slice(0, 2));
  const finds = cardsOf(ViewMgr.inst.getUI(UI.DREAM_VIEW)).flatMap((tile) => picturesIn(partOf(tile, 'imgIcon')));
  expect(new Set(finds).size).toBe(2);

  GradeMgr.inst.setLevel(12);
  // The row is found through its '_mine' sign and not by its place, and the name is read from the
  // row around that sign.
  const own = partOf(await open(UI.GRADE_HELP), '_mine')?.parent;
  expect(textOn(partOf(own ?? undefined, '_name'))).toBe(
    GradeMgr.inst.getGroupName(GradeMgr.inst.getCfgById(12)?.gradegroup ?? 0),
  );
});

test("the grade's bar is as long as the way that is behind the player", async () => {
  const { ViewMgr, GradeMgr, game, wait } = await openMenu();
  GradeMgr.inst.setLevel(4);
  // Half of what level 4 asks for has to fill half of the bar.
  GradeMgr.inst.setExp((GradeMgr.inst.getCfgById(4)?.num ?? 0) / 2);
  ViewMgr.inst.show(UI.GRADE);
  await wait(1);
  expect(filledOf(partOf(partOf(game.node('GradeView'), 'bar'), '_fill'))).toBeCloseTo(0.5, 1);
});

test("after a game, the grade's counter never holds more than the grade that it counts in", async () => {
  const { ViewMgr, GradeMgr, game, wait } = await openMenu();
  const totals = [4, 5, 6].map((level) => GradeMgr.inst.getCfgById(level)?.num ?? 0);
  const [first = 0, second = 0, third = 0] = totals;
  GradeMgr.inst.setLevel(4);
  // The gain covers the first two grades whole and the third by half, so the counter has to change
  // its total twice on the way.
  ViewMgr.inst.show(UI.GRADE, first + second + third / 2);
  await wait(0);
  const seen = new Map<number, number>();
  // Ninety single frames make one and a half seconds. A longer wait would skip the values in
  // between, and those are what this test is about.
  for (let frame = 0; frame < 90; frame++) {
    game.step(1 / 60);
    // A text with 5/30 in it gives 5 and 30. A frame without a readable text is noted under total
    // 0, which makes the list of totals below wrong.
    const [held = 0, total = 0] = textOn(game.node('labProgress'))?.match(/\d+/g)?.map(Number) ?? [];
    seen.set(total, Math.max(held, seen.get(total) ?? 0));
  }
  // A Map keeps its keys in the order of their first use, so this also checks the order of the
  // grades. Grades that ask for the same amount share one key, hence the Set.
  expect([...seen.keys()]).toEqual([...new Set(totals)]);
  for (const [total, most] of seen) expect(most).toBeLessThanOrEqual(total);
});

test('of two windows only the upper one shows, and the lower one comes back as it was', async () => {
  const { ViewMgr, wait } = await openMenu();
  const views = ViewMgr.inst;
  // Being live isn't enough: a window with an effectScale of zero counts as unseen, and so does
  // one that isn't there.
  const isSeen = (key: UI): boolean => Boolean(views.getUI(key)?.live && views.getUI(key)?.effectScale);
  const seen = (): boolean[] => [UI.GRADE, UI.GRADE_HELP].map(isSeen);
  views.show(UI.GRADE);
  await wait(1);
  views.show(UI.GRADE_HELP);
  await wait(1);
  expect(seen()).toEqual([false, true]);
  views.close(UI.GRADE_HELP);
  // No wait stands before this line, so the lower window has to be back as soon as the upper one
  // is closed.
  expect(seen()).toEqual([true, false]);
  views.show(UI.GRADE_HELP);
  await wait(1);
  // Closed while it is covered, it still shows the next time.
  views.close(UI.GRADE);
  views.close(UI.GRADE_HELP);
  views.show(UI.GRADE);
  expect(seen()).toEqual([true, false]);
});
