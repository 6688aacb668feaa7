/*
 * Checks the wardrobe: how skins are won by video, tickets, trials, pieces or a secret row of
 * taps, and how cards, tabs and the story codex show it. openWardrobe opens the menu, then the
 * screen, and returns helpers that find a skin's card by its place among the ids of its type. The
 * tests tap cards, end videos, and compare the words on the cards with what SkinMgr holds. Those
 * helpers depend on the tab: a card can be looked up only while the tab of its type is shown.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import type { BaseConfig } from '../../src/foundation/channels/BaseConfig';
import { Channel } from '../../src/foundation/channels/Channel';
import { EGG_SKIN, SKIN_TYPE } from '../../src/foundation/define/Const';
import {
  GameModeType,
  SHOP_FIND,
  SkinUnlockType,
  UNLOCK_FIND_CLICK_INFO,
} from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { Value } from '../../src/foundation/save/DataDefine';
import { indexOf, type SkinConfig, unlockNumber } from '../../src/progression/skins/SkinConfig';
import { onChannel } from '../support/onChannel';
import { partOf, picturesIn, textOn } from '../support/reading';
import { type Menu, openMenu, useMenuTests } from './menu';

useMenuTests();

const { ROLE, GHOST, MAP } = SKIN_TYPE;
/**
 * The order of the ids is the order of the taps. An id may occur more than once, so a test that
 * wants each skin just once goes through a Set.
 */
const SECRET: readonly number[] = UNLOCK_FIND_CLICK_INFO[SHOP_FIND];
/** Sleepers of the real table. */
const [VIDEO, TICKETS, TRIALS, PIECES, HIDDEN] = [4, 5, 7, 12, 103];

/**
 * The before callback runs on the open menu, ahead of the wardrobe, for tests that need something
 * to have happened by then.
 */
async function openWardrobe(saved: object = {}, app?: Partial<BaseConfig>, before?: (menu: Menu) => Promise<void>) {
  const menu = await openMenu(saved, { app: { DELAY_SHOW_CLOSE: false, ...app } });
  const { ScrollView } = await import('../../src/engine/layout/ScrollView');
  await before?.(menu);
  await menu.tap('btnSkin');
  const skins = menu.SkinMgr.inst;
  const row = (id: number) => skins.getCfgById(id) as SkinConfig;
  const content = menu.game.node('bottom/#list/content') as Node;
  // The card's index is the skin's index among the ids of its type. With another tab open, the
  // same index would point to a card of that tab.
  const cardOf = (id: number) => content.children[skins.getSkinIdAll(row(id).type).indexOf(id)] as Node;
  const shown = (node?: Node) => node?.children.filter((child) => child.active) ?? [];
  return {
    ...menu,
    skins,
    row,
    // Counts active cards only, so any that are switched off do not add to a tab.
    cardCount: () => shown(content).length,
    /** The words at the card's foot, and those on its bar. */
    says: (id: number): string =>
      [...shown(cardOf(id).find('_face/_marks')), cardOf(id).find('_face/_progress')]
        .filter((part) => part?.active)
        .map((part) => menu.CompUtils.getLabel(part?.child('_label')))
        .join(' '),
    /** A golden ground is a VIP's, and a dark one hides what is yet to be found. */
    groundOf: (id: number) => picturesIn(partOf(cardOf(id), '_grounds')).join(),
    rimmed: () => skins.getSkinIdAll(SKIN_TYPE.ROLE).filter((id) => partOf(cardOf(id), '_rim')),
    /** Scrolls to each card and taps it. */
    async pick(...ids: number[]): Promise<void> {
      // The cards are looked up before the first tap, so the ids must belong to the tab that is
      // open when pick is called.
      for (const card of ids.map(cardOf)) {
        // Cards lie at negative y below the top of the content. One at y -500 with a height of 200
        // scrolls to 300; for the first row the result would be below zero and is held at 0.
        content.parent?.get(ScrollView)?.scrollTo(0, Math.max(0, -card.y - card.height));
        await menu.wait(0.1);
        // Cards share the name _item, and a tap goes by name. The card gets a name of its own for
        // the tap and the common one back afterwards.
        card.name = 'picked';
        await menu.tap('picked');
        card.name = '_item';
      }
    },
  };
}

test('every way to a skin shows on its card and does what it says; no tab keeps a mark of another', async () => {
  const {
    skins,
    row,
    says,
    pick,
    tap,
    heard,
    endVideo,
    cardCount,
    text,
    FreeADMgr,
    AdMgr,
    EventMgr,
    screens,
    rimmed,
    groundOf,
  } = await openWardrobe();
  const price = unlockNumber(row(TICKETS), SkinUnlockType.FREE_AD);
  const marks = () => [1, VIDEO, TICKETS, TRIALS, PIECES, HIDDEN].map(says);
  const trials = `试用得 0/${unlockNumber(row(TRIALS), SkinUnlockType.VIP)}`;
  const atFirst = ['使用中', '解锁', `x${price}`, trials, `0/${skins.getPiecePrice(row(PIECES))}`, '待发现'];
  expect(marks()).toEqual(atFirst);
  expect(new Set([VIDEO, TRIALS, HIDDEN].map(groundOf)).size).toBe(3);
  // The round ends on the role tab, because the checks that follow read role cards. A mark left
  // over from a map or ghost card would show up there.
  for (const [button, type] of [
    ['btnMap', MAP],
    ['btnGhost', GHOST],
    ['btnRole', ROLE],
  ] as const) {
    await tap(button);
    expect(cardCount()).toBe(skins.getSkinIdAll(type).length);
  }

  // One ticket short of the price. The four taps give three messages, since the trial card stays
  // silent, and they change neither a card nor the ticket count.
  FreeADMgr.inst.setFreeAdCount(price - 1);
  await pick(TICKETS, TRIALS, PIECES, HIDDEN);
  expect(heard).toEqual(['SKIN_VIEW', '免广告券不足', '当前皮肤碎片不足！', '当前皮肤待发现，去游戏中找找吧！']);
  expect(AdMgr.inst.showVideo).not.toHaveBeenCalled();
  expect([marks(), FreeADMgr.inst.getFreeAdCount()]).toEqual([atFirst, price - 1]);

  // With exactly the price the skin is bought and worn at once, which leaves 0 tickets. The
  // aborted video leaves its card locked.
  FreeADMgr.inst.setFreeAdCount(price);
  await pick(TICKETS, VIDEO);
  await endVideo(false);
  expect([says(1), says(TICKETS), says(VIDEO), text('bottom/#counter/labFreeAd')]).toEqual([
    '已拥有',
    '使用中',
    '解锁',
    '0',
  ]);
  await pick(VIDEO);
  await endVideo(true);
  expect([says(TICKETS), says(VIDEO)]).toEqual(['已拥有', '使用中']);
  expect([text('#worn/labName'), text('#worn/labStory')]).toEqual([row(VIDEO).name, row(VIDEO).story]);
  expect(rimmed()).toEqual([VIDEO]);

  // Listens only from here on, so the one call counted comes from closing the wardrobe.
  const redrawn = vi.fn();
  EventMgr.inst.on(Evt.REFRESH_SKIN, redrawn, {});
  await tap('bottom/btnClose');
  expect([screens(), redrawn.mock.calls.length]).toEqual([['MAIN_VIEW'], 1]);
});

test('a video pays the skin that was tapped, though its card has gone with the tab', async () => {
  const { skins, pick, tap, endVideo } = await openWardrobe();
  await pick(9);
  await tap('btnMap');
  await endVideo(true);
  // The reward goes to role skin 9, which is also put on, while the maps keep only their first
  // entry.
  expect([skins.getHasSkinId(ROLE), skins.getUseSkinId(ROLE), skins.getSkinData(MAP)]).toEqual([[1, 9], 9, [0]]);
});

test('pieces buy one level each time that their own tab is drawn', async () => {
  const { skins, row, says, pick, tap } = await openWardrobe();
  const skin = row(PIECES);
  const pieceId = unlockNumber(skin, SkinUnlockType.PIECE);
  // Each step of skin_consume is separated by a semicolon, and the number after its underscore is
  // the price in pieces: "7_10;7_20" would give 10 and 20.
  const [first = 0, second = 0, third = 0] = skin.skin_consume.split(';').map((step) => Number(step.split('_')[1]));
  const level = () => skins.getSkinLevelByIndex(indexOf(skin));
  skins.addPieces(pieceId, first + second);
  await tap('btnGhost');
  // There are pieces enough for two levels, but drawing the ghost tab buys none for a role skin.
  expect(level()).toBe(0);
  await tap('btnRole');
  // Drawing the role tab buys the first level only. What remains is exactly the price of the
  // second, which the next tap on the card then uses up.
  expect([level(), says(PIECES)]).toEqual([1, `已拥有 ${second}/${second}`]);
  await pick(PIECES);
  expect([level(), says(PIECES), skins.getPieceCount(pieceId)]).toEqual([2, '使用中', 0]);
  skins.addPieces(pieceId, 3 * third);
  await pick(1, 1);
  // Pieces for three times the price still buy a single level over two taps, and two thirds of
  // them remain.
  expect([level(), says(PIECES), skins.getPieceCount(pieceId)]).toEqual([3, '已拥有', 2 * third]);
});

test('the secret row of taps finds its skin once, unless a skin that is not owned or a tab breaks it', async () => {
  const { skins, says, pick, tap, endVideo, screens } = await openWardrobe();
  // The secret only works with skins that are owned, so the ones not yet won are paid for by video
  // first.
  for (const id of new Set(SECRET)) {
    if (skins.hasSkinById(id)) continue;
    await pick(id);
    await endVideo(true);
  }
  // Each round starts the row afresh, breaks it after its first tap and then finishes it. Tapping
  // a locked skin breaks it, and so does pressing the tab that is already open.
  for (const interrupt of [() => pick(TRIALS), () => tap('btnRole')]) {
    await tap('btnRole');
    await pick(...SECRET.slice(0, 1));
    await interrupt();
    await pick(...SECRET.slice(1));
    expect(skins.hasUnlockFindById(SHOP_FIND)).toBe(false);
  }

  await tap('btnRole');
  await pick(...SECRET);
  // The last tap of the row opens the find instead of putting its skin on, so the skin before it
  // is still worn.
  expect([screens().at(-1), skins.getUseSkinId(ROLE)]).toEqual(['SKIN_EGG', SECRET.at(-2)]);
  await tap('btnOnce');
  // Being found only takes the card out of hiding; the skin itself still has to be won by a video.
  expect(says(SHOP_FIND)).toBe('解锁');
  // Repeating the row must not open the find again, or its screen would cover the card tapped
  // last.
  await pick(...SECRET, SHOP_FIND);
  await endVideo(true);
  expect([screens().at(-1), says(SHOP_FIND)]).toEqual(['SKIN_VIEW', '使用中']);
});

test('the find of the secret lies over the wardrobe and tells its own story, though a game has shown a find before', async () => {
  const { skins, row, pick, tap, screens, game } = await openWardrobe({}, undefined, async ({ ViewMgr, wait }) => {
    ViewMgr.inst.show(UI.SKIN_EGG, EGG_SKIN.SKIN, HIDDEN);
    await wait(1);
    ViewMgr.inst.close(UI.SKIN_EGG);
  });
  // Adds the skins directly, as this test is about the find and not about how they are won.
  for (const id of SECRET) skins.addSkinIdById(id);
  await pick(...SECRET);
  const { name, story } = row(SHOP_FIND);
  const find = game.node('SkinEggView');
  // The view has already shown the hidden skin once, so these labels would give it away if it kept
  // its old content.
  expect(['labName', 'labStory'].map((label) => textOn(partOf(find, label)))).toEqual([name, story]);
  await tap('btnOnce');
  expect(screens()).toEqual(['MAIN_VIEW', 'SKIN_VIEW']);
});

test('in the hunter mode the cards from the sixteenth on take no taps', async () => {
  const { skins, pick, MapMgr } = await openWardrobe({ [Value.SKINS]: [0, 14, 15] });
  MapMgr.inst.setGameMode(GameModeType.HUNTER);
  // The ids at indexes 14 and 15 are the fifteenth and the sixteenth card. Both are owned, so only
  // the mode can keep the second from being worn.
  const [fifteenth = 0, sixteenth = 0] = skins.getSkinIdAll(ROLE).slice(14);
  await pick(fifteenth, sixteenth);
  expect(skins.getUseSkinId(ROLE)).toBe(fifteenth);
});

test('the codex opens from the ghosts alone, tells of each of them, and takes the banner away on WeChat', async () => {
  const { skins, row, game, tap, screens, CompUtils, AdMgr, Ad } = await openWardrobe({}, onChannel(Channel.WX));
  expect(game.node('btnStory')).toBeUndefined();
  await tap('btnGhost');
  // Set up after the tab change, so the call checked below can only come from the codex.
  const banner = vi.spyOn(AdMgr.inst, 'showBannerAd');
  await tap('btnStory');
  const rows = game.node('GhostStoryView/dlgbg/#list/content')?.children ?? [];
  const names = rows.map((each) => CompUtils.getLabel(each.find('#face/#snapshot/labName')));
  expect(names).toEqual(skins.getSkinIdAll(GHOST).map((id) => row(id).name));
  // Equal sizes mean that no two ghosts share a picture.
  expect(new Set(rows.map((each) => picturesIn(partOf(each, 'imgGhost')).join())).size).toBe(names.length);
  expect(banner).toHaveBeenCalledWith(Ad.BANNER, false);
  await tap('GhostStoryView/dlgbg/btnClose');
  expect(screens()).toEqual(['MAIN_VIEW', 'SKIN_VIEW']);
});

test("the menu's tag on the wardrobe stays until the wardrobe was open", async () => {
  const { game, wait, tap } = await openMenu({}, { app: { DELAY_SHOW_CLOSE: false } });
  const isTagged = (): boolean => Boolean(game.node('newSkin'));
  await wait(3);
  const seen = [isTagged()];
  await tap('btnSkin');
  await tap('bottom/btnClose');
  seen.push(isTagged());
  await wait(3);
  // The tag is there before the visit, gone right after it, and does not return with time.
  expect([...seen, isTagged()]).toEqual([true, false, false]);
});

test('the smaller menu leads to the wardrobe too, which opens only when its last picture has come', async () => {
  const { game, until, wait, LoadMgr } = await openMenu({}, { app: { SHOW_NEW_MAINUI: true } });
  const arrivals: (() => void)[] = [];
  // The fourth argument is the callback for finished pictures. It is kept instead of called, so
  // the test decides when they arrive.
  vi.spyOn(LoadMgr.inst, 'preloadPictures').mockImplementation((...asked) => void arrivals.push(asked[3]));
  game.tap('btnSkin');
  // Also ends if the wardrobe opens without waiting, so that the test fails on an expectation and
  // does not hang.
  await until(() => arrivals.length || game.node('SkinView'));
  // A for...of loop over an array also visits entries pushed while it runs, so loads that are
  // asked for only after an earlier arrival are served as well.
  for (const arrive of arrivals) {
    expect(game.node('SkinView')).toBeUndefined();
    arrive();
  }
  await wait(1);
  expect([arrivals.length > 1, game.node('SkinView')?.live]).toEqual([true, true]);
});
