/*
 * Follows the way from a tap on a menu button to the match, through the dialogs for keys, for
 * unlocking a mode and for trying a skin. The tests set saved values and the limit config, tap,
 * answer the dialogs in turn, and compare the keys left with menu.heard, which collects the names
 * of opened screens and the short messages in one ordered list. Two tables cover the plain starts
 * of both menus; the later tests cover quick second taps, videos that end late, endless coins and
 * modes that are free. A key is taken before the trial opens, so the count can be checked while
 * that dialog is still up.
 */
import { expect, test, vi } from 'vitest';
import { Channel } from '../../src/foundation/channels/Channel';
import { SKIN_TYPE } from '../../src/foundation/define/Const';
import { GameModeType as Mode } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { Value } from '../../src/foundation/save/DataDefine';
import { onChannel } from '../support/onChannel';
import { partOf, textOn, textsIn } from '../support/reading';
import { type Menu, openMenu, useMenuTests } from './menu';

useMenuTests();

const [KEY, UNLOCK, TRIAL, MATCH] = ['KEY_VIEW', 'UNLOCK_MODE_VIEW', 'SKIN_DEMO_VIEW', 'MATCH_VIEW'];
const PAID = Lg.AD.REWARD_CAME;
const LOCKED = Lg.GUIDE.UNLOCK_TIPS;

type Answer = Parameters<Menu['answer']>[0];
/**
 * With 'off' the config switch for the unlock question is '0'. With 'on' it is '1' and no mode has
 * been unlocked yet; 'passed' is the same switch with EGG and DOUBLE already unlocked.
 */
type Prompt = 'off' | 'on' | 'passed';
/**
 * In a row, keys is the count before the tap and left the count after the last answer. A start
 * costs one key and a key video fills up to five, so btnJoin with 0 keys and a watched video ends
 * at 4. Ten keys end at 4 as well, since the store holds no more than five. A watched unlock video
 * with 0 keys starts the mode and leaves 0, without the key dialog.
 */
type Start = [
  button: string,
  guide: number,
  keys: number,
  prompt: Prompt,
  answers: Answer[],
  left: number,
  opens: string[],
];

// biome-ignore format: a table
const STARTS: Start[] = [
  ['btnDouble',    3, 3,  'off',    ['close'],          2, [TRIAL, MATCH]],
  ['btnHunter',    3, 1,  'off',    ['watch'],          0, [TRIAL, MATCH]],
  ['btnGhostKing', 3, 10, 'off',    ['close'],          4, [TRIAL, 'MATCH_KING_VIEW']],
  ['btnJoin',      3, 0,  'off',    ['watch', 'close'], 4, [KEY, TRIAL, MATCH]],
  ['btnJoin',      3, 0,  'off',    ['abort', 'close'], 0, [KEY]],
  ['btnDance',     3, 2,  'on',     ['watch', 'close'], 1, [UNLOCK, TRIAL, MATCH]],
  ['btnDance',     3, 0,  'on',     ['watch', 'close'], 0, [UNLOCK, TRIAL, MATCH]],
  ['btnInsider',   3, 2,  'on',     ['abort', 'close'], 2, [UNLOCK]],
  ['btnEgg',       3, 2,  'passed', ['close'],          1, [TRIAL, MATCH]],
  ['btnEgg',       2, 3,  'on',     [],                 3, [LOCKED]],
  ['btnHunter',    2, 3,  'off',    [],                 3, [LOCKED]],
  ['btnNet',       2, 3,  'off',    [],                 3, [LOCKED]],
  ['btnSingle',    2, 0,  'on',     [],                 0, ['SELECT_MAP']],
  ['btnDream',     2, 0,  'on',     [],                 0, ['DREAM_VIEW']],
  ['btnLimit',     2, 0,  'on',     [],                 0, ['LIMIT']],
  ['btnAddPower',  3, 5,  'off',    [],                 5, [Lg.MAX_VIDEO]],
  ['btnAddPower',  3, 0,  'off',    ['watch'],          5, [KEY]],
];

// biome-ignore format: a table
const STARTS_OF_SMALL_MENU: Start[] = [
  ['btnHunter',    2, 3, 'on',     ['close'],          2, [TRIAL, MATCH]],
  ['btnHunter',    2, 0, 'off',    ['watch'],          4, [KEY, MATCH]],
  ['btnJoin',      2, 2, 'on',     ['close'],          1, [TRIAL, MATCH]],
  ['btnInsider',   2, 0, 'on',     ['abort', 'close'], 0, [KEY]],
  ['btnDance',     3, 0, 'on',     ['watch'],          4, [KEY, MATCH]],
  ['btnDouble',    2, 0, 'on',     ['watch'],          0, [UNLOCK, MATCH]],
  ['btnDouble',    2, 2, 'passed', ['close'],          1, [TRIAL, MATCH]],
  ['btnGhostKing', 2, 2, 'on',     ['abort', 'close'], 2, [UNLOCK]],
  ['btnGhostKing', 2, 2, 'off',    ['close'],          1, [TRIAL, 'MATCH_KING_VIEW']],
  ['btnSingle',    2, 0, 'on',     [],                 0, ['SELECT_MAP']],
  ['btnLimit',     2, 0, 'on',     [],                 0, ['LIMIT']],
  ['btnNet',       2, 3, 'off',    [],                 3, ['NET_GAME_DEV']],
  ['btnAddPower',  3, 5, 'off',    ['watch'],          5, [KEY]],
];

// The menus differ in more than looks: after a key or unlock video the small one goes straight to
// the match, while the other still offers a trial. The field unlocked names the one mode that a
// table's successful unlock rows record, DANCE or DOUBLE; a row that unlocks another mode would
// fail the last check.
test.each([
  { SHOW_NEW_MAINUI: false, starts: STARTS, unlocked: Mode.DANCE },
  { SHOW_NEW_MAINUI: true, starts: STARTS_OF_SMALL_MENU, unlocked: Mode.DOUBLE },
])(
  'a tap costs and opens what guide, keys and the unlock switch say (the new menu: $SHOW_NEW_MAINUI)',
  async (each) => {
    const { SHOW_NEW_MAINUI, starts, unlocked } = each;
    const menu = await openMenu({}, { app: { SHOW_NEW_MAINUI } });
    const data = menu.DataMgr.inst;
    // The rows share one menu, so each must set guide, keys, unlocked modes and switch anew, or it
    // would inherit what the row before it left.
    for (const row of starts) {
      const [button, state, keys, prompt, answers, left, opens] = row;
      data.setValue(Value.GUIDE, { state });
      data.setValue(Value.POWER, keys);
      data.setValue(Value.UNLOCK_MODE_ASK, prompt === 'passed' ? { [Mode.EGG]: 1, [Mode.DOUBLE]: 1 } : {});
      menu.GameMgr.inst.setLimitConfig({ checkunlockopen: prompt === 'off' ? '0' : '1' });
      // Redraws after the state is set and empties menu.heard, so the list compared below belongs
      // to this row alone.
      await menu.again();
      await menu.tap(button);
      for (const answer of answers) await menu.answer(answer);
      expect([data.getValue(Value.POWER), menu.heard], String(row)).toEqual([left, opens]);
      // The prefix covers both MATCH_VIEW and MATCH_KING_VIEW. Once a match has opened, the menu
      // and its key label are gone, hence the undefined below.
      const hasStarted = opens.some((key) => key.startsWith('MATCH'));
      expect(menu.text('labPower'), String(row)).toBe(hasStarted ? undefined : `${left}/5`);
      // An aborted unlock video must leave the record empty, or the question would not come again.
      if (opens[0] === UNLOCK)
        expect(data.getValue(Value.UNLOCK_MODE_ASK)).toEqual(hasStarted ? { [unlocked]: 1 } : {});
    }
  },
);

test('the hunter tries a ghost on, OPPO asks for nothing, and a video may stand for the trial', async () => {
  const menu = await openMenu({ power: 3 });
  const { App, ViewMgr, MapMgr, SelectMapMgr, KeyMgr } = menu;
  await menu.tap('btnHunter');
  expect(ViewMgr.inst.getView(UI.SKIN_DEMO_VIEW)?.params[0]).toMatchObject({ type: SKIN_TYPE.GHOST });

  await menu.again();
  // The channel changes after the redraw, which is early enough because it is consulted at the
  // tap. The hunter's start took one of the three keys; the dance takes none here, so two remain.
  Object.assign(App, onChannel(Channel.OPPO));
  await menu.tap('btnDance');
  expect([menu.heard, KeyMgr.inst.getKeyCount()]).toEqual([[MATCH], 2]);
  expect([MapMgr.inst.gameMode, SelectMapMgr.inst.selectMapId]).toEqual([Mode.DANCE, 801]);

  Object.assign(App, onChannel(Channel.WX));
  await menu.again();
  const start = vi.fn();
  KeyMgr.inst.setKeyCount(0);
  // Calls the payment step directly with a callback in place of the match. With no keys the key
  // dialog opens, and its watched video leads to the callback without a trial in between.
  menu.payForStart(Mode.JOIN, { key: true, noTrialAfterVideo: true }, start);
  await menu.wait(1);
  await menu.answer('watch');
  expect([menu.heard, start.mock.calls.length]).toEqual([[KEY], 1]);
});

/** The button of a card in the top screen. Like a finger that is quicker than the next screen, it minds no cover. */
async function pressCard(menu: Menu, place: number, button: string, seconds = 1): Promise<void> {
  // A card or button that does not exist makes this a silent no-op, so the caller has to check the
  // outcome.
  menu.game.node('content')?.children[place]?.find(button)?.emit('touchend');
  await menu.wait(seconds);
}

test('a second tap takes no second key and opens nothing over the game, and a closed key dialog locks nothing', async () => {
  const menu = await openMenu({ power: 3 });
  const keys = menu.KeyMgr.inst;
  // The short wait leaves the start under way while the three other buttons are pressed.
  await menu.tap('btnDouble', 0.2);
  for (const button of ['btnEgg', 'btnAddPower', 'btnSetting']) {
    menu.game.node(button)?.emit('touchend');
    await menu.wait(1);
  }
  // One key of three is gone and the mode is still that of the first button, so btnEgg neither
  // paid nor replaced it.
  expect([keys.getKeyCount(), menu.MapMgr.inst.gameMode]).toEqual([2, Mode.DOUBLE]);
  await menu.answer('close');
  expect([menu.heard, menu.screens()]).toEqual([[TRIAL, MATCH], []]);

  await menu.again();
  await menu.tap('btnSingle');
  await pressCard(menu, 1, 'all/btnSel', 0.2);
  await pressCard(menu, 2, 'all/btnSel');
  await menu.answer('close');
  // Card 1 stands for map 402. The press on card 2 came too late: it took no key and did not move
  // the choice.
  expect([keys.getKeyCount(), menu.SelectMapMgr.inst.selectMapId, menu.screens()]).toEqual([1, 402, []]);

  keys.setKeyCount(0);
  await menu.again();
  await menu.tap('btnDouble');
  await menu.answer('close');
  await menu.tap('btnSingle');
  // A closed key dialog must leave the next card free to ask again. Neither card becomes the
  // chosen map, as the choice is made only once the start is paid for.
  for (const place of [3, 4]) {
    await pressCard(menu, place, 'all/btnSel');
    await menu.answer('close');
  }
  expect([menu.heard, menu.SelectMapMgr.inst.selectMapId]).toEqual([[KEY, 'SELECT_MAP', KEY, KEY], 402]);
  // The first card, map 401, starts with no keys at all, so it opens the trial where the others
  // opened the key dialog.
  await pressCard(menu, 0, 'all/btnSel');
  await menu.answer('close');
  expect([menu.heard.slice(-2), menu.SelectMapMgr.inst.selectMapId]).toEqual([[TRIAL, MATCH], 401]);
});

test('a video that ends after its dialog was closed pays, and starts nothing', async () => {
  const menu = await openMenu({ power: 0 });
  const keys = menu.KeyMgr.inst;
  // Each round closes the dialog while its video still runs. The three rewards differ: five keys,
  // the unlocked DOUBLE mode, and one of the three daily endless videos, which leaves 2.
  for (const [button, checkunlockopen] of [
    ['btnDouble', '0'],
    ['btnDouble', '1'],
    ['btnLimit', '0'],
  ] as const) {
    menu.GameMgr.inst.setLimitConfig({ checkunlockopen });
    await menu.tap(button);
    await menu.tap('btnVideo');
    await menu.answer('close');
    await menu.endVideo(true);
  }
  expect(menu.heard).toEqual([KEY, PAID, UNLOCK, PAID, 'LIMIT', PAID]);
  expect([menu.screens(), keys.getKeyCount(), menu.text('labLimitNum')]).toEqual([['MAIN_VIEW'], 5, '2']);

  menu.GameMgr.inst.setLimitConfig({ checkunlockopen: '1' });
  await menu.tap('btnDouble');
  // The mode paid for late is not asked about again, and the start takes one of the five keys.
  expect([menu.heard.at(-1), keys.getKeyCount()]).toEqual([TRIAL, 4]);
});

test('a late video serves the start that waits for its keys by then', async () => {
  const menu = await openMenu({ power: 0 });
  await menu.tap('btnDouble');
  await menu.tap('btnVideo');
  await menu.answer('close');
  await menu.tap('btnEgg');
  // The video was begun for btnDouble, but its five keys go to the egg start whose dialog is open
  // now. That start takes one and goes on to its trial, so 4 remain.
  await menu.endVideo(true);
  expect([menu.heard, menu.MapMgr.inst.gameMode, menu.KeyMgr.inst.getKeyCount()]).toEqual([
    [KEY, KEY, TRIAL],
    Mode.EGG,
    4,
  ]);
});

test('a late video for a mode answers only the question about that mode', async () => {
  const menu = await openMenu();
  menu.GameMgr.inst.setLimitConfig({ checkunlockopen: '1' });
  const { MODE: titles } = Lg.UNLOCK_MODE;
  const asked: string[][] = [];
  // Begins a video for the first mode, closes its question, opens that of the second and only then
  // lets the video end. It also notes which mode titles the second question names.
  const askTwice = async (first: string, second: string): Promise<string[]> => {
    await menu.again();
    await menu.tap(first);
    await menu.tap('btnVideo');
    await menu.answer('close');
    await menu.tap(second);
    const question = textOn(partOf(menu.game.node('UnlockModeView'), 'labContent'));
    asked.push(Object.values(titles).filter((title) => question?.includes(title)));
    await menu.endVideo(true);
    return menu.heard;
  };
  // The video unlocks DOUBLE alone. The question about INSIDER stays unanswered, so a message of
  // thanks comes and no trial.
  expect(await askTwice('btnDouble', 'btnInsider')).toEqual([UNLOCK, UNLOCK, PAID]);
  expect(menu.DataMgr.inst.getValue(Value.UNLOCK_MODE_ASK)).toEqual({ [Mode.DOUBLE]: 1 });
  // When both questions are about the same mode, the late video answers the open one and the start
  // goes on.
  expect(await askTwice('btnDance', 'btnDance')).toEqual([UNLOCK, UNLOCK, TRIAL]);
  expect(asked).toEqual([[titles[Mode.INSIDER]], [titles[Mode.DANCE]]]);
});

test('endless coins that were paid for wait for the next single game, also over another one and a restart', async () => {
  const first = await openMenu();
  await first.tap('btnLimit');
  await first.tap('btnVideo');
  await first.answer('close');
  // Pretends that a single game is running when the video ends. That game must not turn endless
  // halfway; the reward is kept for the next one.
  first.MapMgr.inst.setGameMode(Mode.SINGLE);
  await first.endVideo(true);
  expect(first.MapMgr.inst.hasEndlessCoins).toBe(false);
  first.MapMgr.inst.reset();
  await first.wait(2);

  // The second menu begins with what the first one saved, so the reward has to survive in storage
  // and not just in memory.
  const menu = await openMenu(JSON.parse(localStorage.getItem('tekrpulo') ?? ''));
  // Opens the map choice and closes it again. Looking at it shows the waiting reward but does not
  // spend it, so a second call after a reset still gives true.
  const isEndless = async (): Promise<boolean> => {
    await menu.tap('btnSingle');
    await menu.answer('close');
    return menu.MapMgr.inst.hasEndlessCoins;
  };
  const map = menu.MapMgr.inst;
  expect(await isEndless()).toBe(true);
  map.reset();
  expect(await isEndless()).toBe(true);
  const { quickStart } = await import('../../src/offline_scene/quickStart');
  // The two are awaited together so that until can work while quickStart is still pending. Only a
  // game that really starts uses the reward up, which is why the last check gives false.
  await Promise.all([quickStart('endless'), menu.until(() => map.hasStarted)]);
  await menu.again();
  map.reset();
  expect(await isEndless()).toBe(false);
});

test('three videos a day bring endless coins, on any map but that of the boss', async () => {
  const menu = await openMenu({ limit: { maxCount: 0 } });
  const limit = menu.LimitMgr.inst;
  // Five cards are offered for a normal single game, but four for an endless one, where the map of
  // the boss is left out.
  const cards = () => menu.game.node('content')?.children.filter((card) => card.active).length;
  await menu.tap('btnSingle');
  expect(cards()).toBe(5);
  await menu.answer('close');
  for (const left of [2, 1, 0]) {
    await menu.tap('btnLimit');
    // The abort must not use up a video: each round lowers the label by just one. With 2 left, the
    // day's maximum reads 6 - 2 = 4.
    await menu.answer('abort');
    await menu.answer('watch');
    expect([menu.text('labLimitNum'), limit.getMaxCount(), cards()]).toEqual([String(left), 6 - left, 4]);
    await menu.answer('close');
  }
  await menu.tap('btnLimit');
  // The fourth tap of the day finds no videos left and gives only a message, while the endless
  // state already won stays.
  expect([menu.heard.at(-1), menu.MapMgr.inst.isSingleModeInfinite]).toEqual([Lg.MATCHING.TIP_NO_COUNT, true]);
});

test('dreams and suggested modes cost nothing and lead to their own maps', async () => {
  const menu = await openMenu({ power: 0, skin: { unlockFind: [24] } });
  // With power at 0, a start that cost a key would put KEY_VIEW into the heard list, so the exact
  // list also proves that the start was free.
  const outcome = () => [menu.MapMgr.inst.gameMode, menu.SelectMapMgr.inst.selectMapId, menu.heard, menu.screens()];
  for (const [place, mode, map] of [
    [0, Mode.DREAM, 1301],
    [1, Mode.DREAM_TWO, 1401],
  ] as const) {
    await menu.again();
    await menu.tap('btnDream');
    const cards = menu.game.node('content')?.children ?? [];
    expect(cards.map((card) => card.find('all/sprLeft/labChange')?.live)).toEqual([false, true, false]);
    await pressCard(menu, place, 'all/sprLeft/btnUpgrade');
    expect(outcome()).toEqual([mode, map, ['DREAM_VIEW', MATCH], []]);
  }
  for (const [mode, name, map, between] of [
    [Mode.DOUBLE, '双人模式', 601, []],
    [Mode.SINGLE, '单人模式', 401, ['SELECT_MAP', TRIAL]],
    [Mode.EGG, '欧气模式', 901, []],
  ] as const) {
    await menu.again();
    // Asks for the suggestion directly. The loop relies on the order in which the modes are
    // suggested: double, single, egg.
    menu.GameMgr.inst.checkIsShowHWGuideView();
    await menu.wait(1);
    // The pattern takes the two characters before 模式, so it finds a mode's whole name. Expecting a
    // list of one also rules out that the dialog names a second mode.
    expect(
      textsIn(menu.game.node('HWGuideView'))
        .join()
        .match(/..模式/g),
    ).toEqual([name]);
    await menu.tap('btnVideo');
    // Only the single mode goes through the map choice and a trial; the other two open the match
    // straight from the suggestion.
    if (mode === Mode.SINGLE) {
      await pressCard(menu, 0, 'all/btnSel');
      await menu.answer('close');
    }
    expect(outcome()).toEqual([mode, map, ['HWGUIDE', ...between, MATCH], []]);
  }
});
