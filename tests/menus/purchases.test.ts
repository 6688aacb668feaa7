/*
 * Checks one promise for every offer that costs a video: it is paid once, only for a watched
 * video, and whatever has become of its screen meanwhile. OFFERS tells how to reach each offer,
 * which button asks for it and what the saved record holds before and after. openOffer opens the
 * screen on a fresh menu, and ask and endVideo then play the two halves of a purchase. Payment is
 * read from storage, so a reward that is only shown on the screen does not count.
 */
import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { ACTION_TYPE, BuildingType, EGG_SKIN, SKIN_TYPE } from '../../src/foundation/define/Const';
import {
  GameModeType,
  ItemId,
  KEYPAD_ACTION_FIND,
  RED_HAT_FIND,
  SpecialSkill,
} from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import type { GameDataRecord } from '../../src/foundation/save/GameDataRecord';
import type { SkinConfig } from '../../src/progression/skins/SkinConfig';
import { type Menu, openMenu, shownIn, useMenuTests } from './menu';

useMenuTests();

const PIECE = 1001;

interface Offer {
  readonly screen: readonly [key: UI, tab?: number];
  /** For a screen that takes more. `goOn` is what its opener wants to do with a yes. */
  readonly params?: (menu: Menu, goOn: (answer?: boolean) => void) => unknown[];
  /** The name of its button, and which of that name it is. */
  readonly button: readonly [name: string, place?: number];
  /**
   * Picks the paid thing out of the parsed record. It gives undefined where nothing has been saved
   * under that key yet, as with the pet coins before the first gift.
   */
  readonly held: (record: GameDataRecord) => unknown;
  /** Before the video, and after it. */
  readonly counts: readonly [unknown, unknown];
}

/**
 * A place counts from 0 among the shown nodes of that name, so ['_item', 1] is the second card;
 * the record already holds skin 0. Without a place the first node is taken.
 */
const OFFERS: Record<string, Offer> = {
  'a skin': { screen: [UI.SKIN_VIEW], button: ['_item', 1], held: (has) => has[Value.SKINS], counts: [[0], [0, 1]] },
  'a special gift': {
    screen: [UI.BATTLE_PASS],
    button: ['btnSpecial'],
    held: (has) => has[Value.ITEM].data[ItemId.PET_COIN],
    counts: [undefined, 10],
  },
  'the extra level': {
    screen: [UI.BATTLE_PASS],
    button: ['btnAddExp'],
    held: (has) => has[Value.BATTLE_PASS].exp,
    counts: [100, 200],
  },
  'the VIP pass': {
    screen: [UI.BATTLE_PASS_TASK],
    button: ['btnVip'],
    held: (has) => has[Value.BATTLE_PASS].vip,
    counts: [0, 1],
  },
  'a ticket': {
    screen: [UI.FREE_AD],
    button: ['btnVideo'],
    held: (has) => has[Value.FREE_AD].freeVideo,
    counts: [0, 1],
  },
  'a hint': {
    screen: [UI.SKIN_NAME],
    button: ['btnHint'],
    held: (has) => Object.keys(has[Value.SKIN_NAME].click).length,
    counts: [0, 1],
  },
  'a skill in the shop': {
    screen: [UI.MYSETERY_VIEW, BuildingType.Kill],
    button: ['btnUpgrade'],
    held: (has) => has[Value.SPECIAL_SKILL][SpecialSkill.FIX],
    counts: [1, 2],
  },
  'a skill on its own screen': {
    screen: [UI.SPECIALSKILL_VIEW],
    button: ['btnUpgrade'],
    held: (has) => has[Value.SPECIAL_SKILL][SpecialSkill.FIX],
    counts: [1, 2],
  },
  'a pet': {
    screen: [UI.BUILD_ACTION],
    button: ['_card'],
    held: (has) => has[Value.PET].unlock.length,
    counts: [0, 1],
  },
  'a build action': {
    screen: [UI.BUILD_ACTION, ACTION_TYPE.BUILD],
    button: ['_cell', 1],
    // 202 is the one action that openOffer puts into canUnlock.
    held: (has) => has[Value.BUILD_ACTION].unlock,
    counts: [[], [202]],
  },
  'all keys': {
    screen: [UI.KEY_VIEW],
    params: (_, goOn) => [goOn],
    button: ['btnVideo'],
    // openOffer saves a POWER of 0, so the five keys come from the video alone.
    held: (has) => has[Value.POWER],
    counts: [0, 5],
  },
  'a mode': {
    screen: [UI.UNLOCK_MODE_VIEW],
    params: (_, goOn) => ['', goOn, GameModeType.DANCE],
    button: ['btnVideo'],
    held: (has) => has[Value.UNLOCK_MODE_ASK],
    counts: [{}, { [GameModeType.DANCE]: 1 }],
  },
  'a game with endless coins': {
    screen: [UI.LIMIT],
    params: (_, goOn) => [goOn],
    button: ['btnVideo'],
    // One video has to move both the count of videos and the number of endless games.
    held: (has) => [has[Value.LIMIT].videoAddMaxCount, has[Value.ENDLESS_GAMES]],
    counts: [
      [0, undefined],
      [1, 1],
    ],
  },
  'the photograph': {
    screen: [UI.EGG_18_AGES_VIEW],
    button: ['btnVideo'],
    held: (has) => has[Value.Egg].eighteen,
    counts: [0, 1],
  },
  'a hidden skin': {
    screen: [UI.SKIN_EGG],
    params: (_, goOn) => [EGG_SKIN.SKIN, RED_HAT_FIND, goOn],
    button: ['btnVideo'],
    held: (has) => has[Value.SKINS].length,
    counts: [1, 2],
  },
  'a hidden build action': {
    screen: [UI.SKIN_EGG],
    params: (_, goOn) => [EGG_SKIN.BUILD_ACTION, KEYPAD_ACTION_FIND, goOn],
    button: ['btnVideo'],
    held: (has) => has[Value.BUILD_ACTION].unlock,
    counts: [[], [KEYPAD_ACTION_FIND]],
  },
  'as many pieces once more': {
    screen: [UI.GET_PIECE],
    params: (_, goOn) => [PIECE, 5, goOn],
    button: ['btnDouble'],
    // Opening the screen with 5 pieces saves none of them here; the five in the record come from
    // the button.
    held: (has) => has[Value.SKIN_PIECE][PIECE],
    counts: [undefined, 5],
  },
  'an offered skin': {
    screen: [UI.SKIN_DEMO_VIEW],
    params: (menu, goOn) => [offered(menu, false), 'role/1', goOn],
    button: ['btnVideo'],
    held: (has) => has[Value.SKINS].length,
    counts: [1, 2],
  },
  'a trial of a VIP skin': {
    screen: [UI.SKIN_DEMO_VIEW],
    params: (menu, goOn) => [offered(menu, true), 'role/1', goOn],
    button: ['btnVideo'],
    held: (has) => Object.values(has[Value.VIP_SKINS]),
    counts: [[], [1]],
  },
  'a vote': {
    screen: [UI.DOUYIN_VOTE],
    button: ['btnVote'],
    held: (has) => Object.keys(has[Value.FAKE_VOTE]).length,
    counts: [0, 1],
  },
};

/**
 * Stands below OFFERS, which works because params is called only when a test opens its offer. A
 * skin without a vip field counts as not VIP.
 */
const offered = ({ SkinMgr }: Menu, isVip: boolean): SkinConfig =>
  SkinMgr.inst.getSkinPushPool(SKIN_TYPE.ROLE).find((skin) => Boolean(skin.vip) === isVip) as SkinConfig;

/**
 * The screen is opened straight through the view manager, not by a tap in the menu, so each offer
 * can be tried without the way that leads to it.
 */
async function openOffer({ screen: [key, tab], params, button: [name, place = 0], held }: Offer) {
  const menu = await openMenu({ [Value.POWER]: 0, [Value.BUILD_ACTION]: { canUnlock: [202], unlock: [] } });
  const yeses: boolean[] = [];
  // A call without an answer counts as a yes, and a no leaves no trace. An empty list therefore
  // means that the opener was never told to go on.
  const goOn = (answer = true): void => void (answer && yeses.push(answer));
  const views = menu.ViewMgr.inst;
  // Looked up anew on each call, because the screen may have been closed and opened again since.
  // Nodes that are switched off do not count towards a button's place.
  const nodes = () => shownIn(views.getUI(key) as Node);
  const open = async (): Promise<void> => {
    // An offer with params ignores its tab. The cast is needed because the parameters of show
    // depend on the key.
    views.show(key as UI.BUILD_ACTION, ...((params?.(menu, goOn) ?? [tab]) as [number?]));
    await menu.wait(1);
  };
  await open();
  return {
    ...menu,
    yeses,
    open,
    close: () => views.close(key),
    held: () => held(JSON.parse(localStorage.getItem('tekrpulo') ?? '')),
    // Texts with a colon are left out, so a running clock such as 00:00:01 does not pass for a
    // change.
    words: () =>
      nodes()
        .flatMap((node) => menu.CompUtils.getLabel(node) || [])
        .filter((text) => !text.includes(':')),
    // The event goes right to the node, past the hit test, so the button may lie outside the
    // visible part of a list. If no such node is shown, nothing is sent, and the checks on videos
    // or payment have to notice it.
    async ask(): Promise<void> {
      nodes()
        .filter((node) => node.name === name)
        [place]?.emit('touchend');
      await menu.wait(1);
    },
  };
}

test.each(Object.entries(OFFERS))(
  '%s is paid once for a watched video, though its screen has closed',
  async (_, offer) => {
    const { ask, endVideo, close, held, screens, yeses, heard, wait, AdMgr } = await openOffer(offer);
    await ask();
    await endVideo(false);
    // This one is never answered. An impatient second tap changes nothing, a later one asks again.
    await ask();
    await ask();
    await wait(3);
    await ask();
    // Four taps make three videos: the first is broken off, the second stays unanswered, the tap
    // one second later is ignored, and the one five seconds after the second video asks again.
    expect([held(), vi.mocked(AdMgr.inst.showVideo).mock.calls.length]).toEqual([offer.counts[0], 3]);
    close();
    // The screen is gone by now, yet the reward must reach the record. The second end must add
    // nothing, neither to the count nor to the toasts.
    await endVideo(true);
    await endVideo(true);
    // No yes is passed on, because the opener must not be sent into its next step once the player
    // has closed the screen.
    expect([held(), screens(), yeses]).toEqual([offer.counts[1], ['MAIN_VIEW'], []]);
    expect(heard.filter((text) => text === Lg.AD.REWARD_CAME)).toHaveLength(1);
    // useMenuTests silences the console, so an error logged along the way would go unnoticed
    // without this line.
    expect(console.error).not.toHaveBeenCalled();
  },
);

test.each(['a skin', 'the VIP pass', 'a ticket', 'a skill in the shop', 'a pet'])(
  'a screen that was opened again during the video shows %s',
  async (name) => {
    const { ask, endVideo, open, close, words } = await openOffer(OFFERS[name] as Offer);
    // Read before the video is asked for. The screen opens again while nothing is paid yet, so it
    // has to take up the reward while it stands open.
    const before = words();
    await ask();
    close();
    await open();
    await endVideo(true);
    expect(words()).not.toEqual(before);
  },
);

test.each([
  ['a skin', 'btnGhost'],
  ['a pet', 'tabCar'],
])('on another tab no card waits for the video of %s, and a toast tells of its end', async (name, tab) => {
  const offer = OFFERS[name] as Offer;
  const { ask, endVideo, held, heard, tap, game } = await openOffer(offer);
  await ask();
  // VideoWaiting shows on the tab of the card that asked and has to leave with it, while the
  // purchase itself goes on.
  expect(game.node('VideoWaiting')).toBeDefined();
  await tap(tab);
  expect(game.node('VideoWaiting')).toBeUndefined();
  await endVideo(true);
  // The record may be saved just after that second.
  game.step(0.1);
  expect([held(), heard.at(-1)]).toEqual([offer.counts[1], Lg.AD.REWARD_CAME]);
});

test('at the end of its road the pass offers no further level', async () => {
  const { game, BattlePassMgr } = await openOffer(OFFERS['the extra level'] as Offer);
  expect(game.node('btnAddExp')).toBeDefined();
  // Adding the whole road's score reaches its end from any starting point. There is no wait after
  // it, so the button has to go at once.
  BattlePassMgr.inst.addExp(BattlePassMgr.inst.getScoreMax());
  expect(game.node('btnAddExp')).toBeUndefined();
});
