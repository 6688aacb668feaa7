/*
 * Plays the two screens that offer a skin or a find for a video, and checks what the player is
 * left with. Each test launches a game of its own, opens a screen, taps its buttons and decides by
 * hand when and how a video ends. Requests for videos and the screens' answers pile up in two
 * arrays, so a test can show that something happened once, late or not at all. The clock, the
 * spies and the globals are shared by the whole process and are put back after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RewardVideoRequest } from '../src/ads/reward/RewardVideoRequest';
import { EGG_SKIN, SKIN_TYPE } from '../src/foundation/define/Const';
import {
  BUILD,
  GameModeType,
  KEYPAD_ACTION_FIND,
  RED_GHOST_FIND,
  RED_HAT_FIND,
} from '../src/foundation/define/GameDefine';
import { UI } from '../src/foundation/define/UIDefine';
import { launch } from './support/launch';

vi.setConfig({ testTimeout: 60_000 });

const { ROLE, GHOST } = SKIN_TYPE;
const RED_HAT_INDEX = 17;
const RED_GHOST_INDEX = 14;

/** The real game with its real screens. Only the videos are held back, until the test ends them. */
async function start() {
  const store = new Map([['tekrpulo', JSON.stringify({ guide: { state: 3 }, lastLogin: Date.now() })]]);
  const run = await launch({ store, app: { DELAY_SHOW_CLOSE: false } });
  await run.until(run.inGame);
  const videos: RewardVideoRequest[] = [];
  // The request is only stored, so nothing ends a video until a test calls the stored callback
  // with true or false.
  vi.spyOn(run.videoShow, 'ask').mockImplementation((cb) => void videos.push(cb));
  const answers: boolean[] = [];
  const answered = (answer: boolean): void => void answers.push(answer);
  const opened = async (screen: string): Promise<void> => {
    await run.until(() => run.game.node(screen));
    run.game.step(1);
  };
  return {
    ...run,
    videos,
    answers,
    skins: run.SkinMgr.inst,
    textOf: (label: string) => run.CompUtils.getLabel(run.game.node(label)),
    isOpen: (key: UI) => run.ViewMgr.inst.isShow(key),
    tap(button: string): void {
      // The clock moves on a second before each tap, so two taps in a row never carry the same
      // time.
      vi.setSystemTime(Date.now() + 1000);
      run.game.tap(button);
    },
    offer(): Promise<void> {
      run.SkinMgr.inst.showSkinDemo(ROLE, answered);
      return opened('SkinDemoView');
    },
    find(kind: EGG_SKIN, id: number): Promise<void> {
      run.ViewMgr.inst.show(UI.SKIN_EGG, kind, id, answered);
      return opened('SkinEggView');
    },
  };
}

const TRY = 'SkinDemoView/#panel/btnVideo';
const DECLINE = 'SkinDemoView/btnClose';
const UNLOCK = 'SkinEggView/btnVideo';
const ONCE = 'SkinEggView/btnOnce';

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('declined while the video loads, both offers answer no once, and the late video pays once', async () => {
  const { offer, find, tap, videos, answers, skins } = await start();
  await offer();
  tap(TRY);
  tap(DECLINE);
  // The screen has already answered no by now. The reward must still arrive, but without a second
  // answer.
  videos[0]?.(true);
  const tried = skins.getSkinPushPool(ROLE).filter(({ id }) => skins.getVipSkinCount(id));
  // Keeps the skins with a count above zero. [1] means that one skin was paid for, and one time
  // only.
  expect([answers, tried.map(({ id }) => skins.getVipSkinCount(id))]).toEqual([[false], [1]]);

  await find(EGG_SKIN.SKIN, RED_HAT_FIND);
  tap(UNLOCK);
  tap(ONCE);
  // Nothing was taken out of the array, so this is the second request of the test. The hat ends up
  // owned and worn although the answer was no.
  videos[1]?.(true);
  expect([videos.length, answers]).toEqual([2, [false, false]]);
  expect([skins.getSkinData(ROLE), skins.getUseSkin(ROLE), skins.getUseSkinGame(ROLE)]).toEqual([
    [0, RED_HAT_INDEX],
    RED_HAT_INDEX,
    RED_HAT_INDEX,
  ]);
});

test('while its video is on its way a button shows it, however often it was tapped, and for a minute at most', async () => {
  const { offer, tap, videos, game, videoShow } = await start();
  // As with a real host: the older of two requests is refused while the newer one is made.
  vi.mocked(videoShow.ask).mockImplementation((cb) => {
    // The refusal reaches the button while its newer request is being made, and must not end the
    // waiting that belongs to the newer one.
    videos.shift()?.(false);
    videos.push(cb);
  });
  const shown = (): unknown[] => [Boolean(game.node(`${TRY}/VideoWaiting`)), game.node(`${TRY}/imgVideo`)?.opacity];
  await offer();
  expect(shown()).toEqual([false, 255]);
  tap(TRY);
  tap(TRY);
  expect(shown()).toEqual([true, 0]);
  // After two taps the array holds one request, the newer, since the older was shifted out. Its
  // refusal is the one that brings the picture back.
  videos[0]?.(false);
  expect(shown()).toEqual([false, 255]);
  tap(TRY);
  // 59 seconds are still within the minute, and two more make 61. The request itself is never
  // answered, so only the time limit can end the waiting.
  game.step(59);
  expect(shown()).toEqual([true, 0]);
  game.step(2);
  expect(shown()).toEqual([false, 255]);
});

test('the offer before a game lends a VIP skin and gives an ordinary one, and stays after a skipped video', async () => {
  const { offer, tap, videos, answers, skins, textOf, isOpen, MapMgr } = await start();
  await offer();
  expect([textOf('labVideo'), textOf('labClose')]).toEqual(['试用一局', '暂不试用']);
  tap(TRY);
  videos.pop()?.(false);
  expect([answers, isOpen(UI.SKIN_DEMO_VIEW)]).toEqual([[], true]);
  tap(TRY);
  videos.pop()?.(true);
  // The list of owned skins is still [0] although another one is worn: the skin is lent, not
  // given.
  expect([answers, isOpen(UI.SKIN_DEMO_VIEW), skins.getSkinData(ROLE)]).toEqual([[true], false, [0]]);
  const worn = skins.getUseSkin(ROLE);
  expect(worn).not.toBe(0);
  // The player leaves before the game begins, and plays the next one.
  MapMgr.inst.reset();
  expect(skins.getUseSkin(ROLE)).toBe(worn);
  MapMgr.inst.setGameMode(GameModeType.DOUBLE);
  // The loan is used up by a game that has begun. The reset before it left the skin on, and the
  // one after it brings back skin 0.
  MapMgr.inst.startGame();
  MapMgr.inst.reset();
  expect(skins.getUseSkin(ROLE)).toBe(0);

  // Once the player owns the VIP skins of the pool, an ordinary one is left to offer, and the
  // labels change with it.
  for (const skin of skins.getSkinPushPool(ROLE)) if (skin.vip) skins.addSkinIdById(skin.id);
  await offer();
  expect([textOf('labVideo'), textOf('labClose')]).toEqual(['立即使用', '暂不领取']);
  const shown = textOf('#panel/labName');
  tap(TRY);
  videos.pop()?.(true);
  const given = skins.getCfgByIndex(ROLE, skins.getUseSkin(ROLE));
  expect([given?.name, skins.hasSkinById(given?.id ?? 0)]).toEqual([shown, true]);
});

test('a video makes a find owned and worn; online it takes a ticket in hand', async () => {
  const { find, tap, videos, answers, skins, textOf, until, BuildActionMgr, LogicMgr, FreeADMgr } = await start();
  const actions = BuildActionMgr.inst;
  await find(EGG_SKIN.BUILD_ACTION, KEYPAD_ACTION_FIND);
  expect([textOf('labTip'), textOf('labOnce')]).toEqual(['恭喜发现隐藏外观', '算了']);
  tap(UNLOCK);
  videos.pop()?.(true);
  // The find must be in both lists and in use for the cannon. Comparing with exactly three entries
  // also rules out duplicates.
  const kept = [...actions.getCanUnlock(), ...actions.getUnlock(), actions.getUseSkin(BUILD.CANNON)];
  expect(kept).toEqual(Array(3).fill(KEYPAD_ACTION_FIND));

  LogicMgr.inst.isNet = true;
  await find(EGG_SKIN.SKIN, RED_GHOST_FIND);
  expect([textOf('labTip'), textOf('labOnce')]).toEqual(['恭喜发现隐藏皮肤', '使用一次']);
  tap(UNLOCK);
  await until(() => textOf('FlashTextView/RichText'));
  // Without a ticket the tap asks for no video and the screen stays open, so the same button can
  // be tapped again below.
  expect([videos, textOf('FlashTextView/RichText')]).toEqual([[], expect.stringContaining('该模式仅可使用免广告券')]);
  FreeADMgr.inst.addFreeAdCount();
  tap(UNLOCK);
  videos.pop()?.(true);
  expect([answers, skins.hasSkinById(RED_GHOST_FIND)]).toEqual([[true, true], true]);
  expect([skins.getUseSkin(GHOST), FreeADMgr.inst.getFreeAdCount()]).toEqual([RED_GHOST_INDEX, 1]);
});

test('a find without a row keeps nothing of the one before, and can be left', async () => {
  const { find, tap, videos, answers, textOf } = await start();
  await find(EGG_SKIN.BUILD_ACTION, KEYPAD_ACTION_FIND);
  tap(ONCE);
  // No row has this id. The label that the find before had changed must be back, unlocking must
  // ask for no video, and leaving must still answer.
  await find(EGG_SKIN.BUILD_ACTION, 999);
  expect([textOf('#panel/labName'), textOf('labOnce')]).toEqual(['', '使用一次']);
  tap(UNLOCK);
  tap(ONCE);
  expect([videos, answers]).toEqual([[], [false, false]]);
});
