import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../hosts/ByteDanceStandIn';
import { NativeShellStandIn } from '../hosts/NativeShellStandIn';
import { HuaweiStandIn, OppoStandIn, XiaomiStandIn } from '../hosts/quickGames';
import { WeChatStandIn } from '../hosts/WeChatStandIn';
import { Channel } from '../src/foundation/channels/Channel';
import { UI } from '../src/foundation/define/UIDefine';
import { Evt } from '../src/foundation/events/Evt';
import { PrivacyHW, User } from '../src/platform/consent/legalTexts';
import { type Launch, launch } from './support/launch';
import { onChannel } from './support/onChannel';
import { textOn, textsIn } from './support/reading';

vi.setConfig({ testTimeout: 60_000 });

// Only Date is faked. setTimeout and performance.now stay real, and the tests below lean on both.
beforeEach(() => {
  // Buttons are throttled by the clock.
  vi.useFakeTimers({ toFake: ['Date'] });
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // The host globals have to go, or the next launch would find the platform of the test before.
  vi.unstubAllGlobals();
});

/** Starts the program, and waits for the first screen with a button of this name. */
async function start(button: string, options: Launch) {
  const run = await launch(options);
  await run.until(() => run.game.node(button));
  run.game.step(0.1);
  return { ...run, shows: (name: string) => run.game.node(name)?.live === true };
}

/** A player who has been here before stands in the menu. */
const KNOWN = () => new Map([['tekrpulo', '{"guide":{"state":3},"privacy":true}']]);

describe('the consent page', () => {
  // The last column says whether refusing makes the host close the program. HW runs with no host
  // object, so hasExited falls back to false there.
  test.each([
    ['OPPO', new OppoStandIn(), true],
    ['XM', new XiaomiStandIn(), false],
    ['HW', undefined, false],
  ] as const)('on %s, who refuses stays out, and is asked until he agrees', async (channel, host, exits) => {
    vi.stubGlobal('qg', host);
    const store = new Map<string, string>();
    const app = onChannel(Channel[channel]);
    const { game, shows, inGame } = await start('btnNo', { app, store });
    expect([shows('labPromise'), shows('labRefused')]).toEqual([true, false]);
    game.tap('btnNo');
    game.step(1);
    expect([shows('labRefused'), inGame(), host?.hasExited ?? false]).toEqual([true, false, exits]);

    // The second launch shares the store of the first. That btnYes shows up again proves that a
    // refusal is not saved as an answer.
    const again = await start('btnYes', { app, store });
    again.game.tap('btnYes');
    // The record is written a moment later.
    await again.until(() => JSON.parse(store.get('tekrpulo') ?? '{}').privacy);
    expect(again.shows('btnYes')).toBe(false);
  });

  // The seconds are game time. The two silent rows enclose the limit: after 14 s the player still
  // waits, after 16 s the login screen is offered.
  test.each([
    ['grants', 1, false, true],
    ['refuses', 1, true, false],
    ['silent', 14, false, false],
    ['silent', 16, true, false],
    ['is missing', 16, true, false],
  ] as const)('on Huawei a host that %s leads on within %i s', async (mood, seconds, toLogin, toGame) => {
    const qg = mood === 'is missing' ? undefined : Object.assign(new HuaweiStandIn(), { mood });
    vi.stubGlobal('qg', qg);
    const { game, until, GameMgr, ViewMgr, inGame } = await start('btnYes', { app: onChannel(Channel.HW) });
    await until(() => GameMgr.inst.loadFinish);
    game.tap('btnYes');
    game.step(seconds);
    // A short real pause lets promises that hang on the host's answer settle before the screens
    // are read.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect([ViewMgr.inst.isShow(UI.LOGIN), inGame()]).toEqual([toLogin, toGame]);
    // Both silent rows go on from here. In the 16 s row the login screen is already open, and the
    // late answer must still close it and lead into the game.
    if (mood !== 'silent') return;
    // The player has taken his time in the host's own dialog.
    qg?.answer();
    await until(inGame);
    expect(ViewMgr.inst.isShow(UI.LOGIN)).toBe(false);
  });
});

describe('a legal text', () => {
  async function read(kind: number) {
    const run = await start('btnSetting', { store: KNOWN() });
    run.ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, kind);
    const lines = () => run.game.node('content')?.children ?? [];
    return { ...run, lines, texts: () => lines().map((line) => run.CompUtils.getLabel(line)) };
  }

  test('fills in whole and in order, and only what is near the window is drawn', async () => {
    const { game, until, lines, texts } = await read(0);
    // The lines are added over several frames, so the count has to be complete before the texts
    // are compared.
    await until(() => lines().length === User.length);
    game.step(0.1);
    expect(texts()).toEqual(User);
    // A line counts as drawn when all its components are enabled. The bounds are loose, and only
    // show that some lines are drawn and that the number stays below 60.
    const drawn = lines().filter((line) => line.components.every((part) => part.enabled)).length;
    expect(drawn).toBeGreaterThan(10);
    expect(drawn).toBeLessThan(60);
  });

  test('that is opened while another still fills has the page to itself', async () => {
    const { game, until, ViewMgr, texts } = await read(1);
    // Closing and showing happen with no frame between them, so the earlier filling gets no step
    // in which to finish.
    const readNext = (kind: number): void => {
      ViewMgr.inst.close(UI.PRIVACYCONTENT_VIEW);
      ViewMgr.inst.show(UI.PRIVACYCONTENT_VIEW, kind);
    };
    // So slow a phone makes one line a frame.
    vi.spyOn(Date, 'now').mockImplementation(() => performance.now() * 1e6);
    readNext(0);
    await until(() => texts().length > 3);
    // This makes sure that the first text is really caught halfway; otherwise the switch below
    // would prove nothing.
    expect(texts().length).toBeLessThan(User.length);
    readNext(1);
    game.step(3);
    // An exact match rules out lines left over from User as well as lines that the earlier filling
    // adds late.
    expect(texts()).toEqual(PrivacyHW);
  });
});

// The permissions need both the flag and a native shell; the first two rows each lack one of them.
test.each([
  [{}, true, false],
  [{ SHOW_QUANXIAN: true }, false, false],
  [{ SHOW_QUANXIAN: true }, true, true],
])('the policy with %j in a native app (%j) leads to the permissions: %j', async (app, isNative, leads) => {
  const shell = new NativeShellStandIn();
  const { game, until, shows, ViewMgr } = await start('btnSetting', { store: KNOWN(), app });
  // The shell appears only after the launch, so the program has to look for it when the policy
  // opens or later.
  if (isNative) vi.stubGlobal('nativeShell', shell);
  ViewMgr.inst.show(UI.POLICY);
  await until(() => shows('btnUser'));
  expect(shows('btnPower')).toBe(leads);
  if (!leads) return;
  game.tap('btnPower');
  expect(shell.calls.at(-1)?.[1]).toBe('showApplicationInfo');
  expect(ViewMgr.inst.isShow(UI.POLICY)).toBe(true);
});

test('each button of the policy opens the text whose name it bears', async () => {
  const { game, until, shows, ViewMgr } = await start('btnSetting', { store: KNOWN() });
  for (const button of ['btnUser', 'btnPrivacy']) {
    ViewMgr.inst.show(UI.POLICY);
    await until(() => shows(button));
    // The expected title is taken from the button itself, so the test holds whatever the wording
    // is.
    const [name] = textsIn(game.node(button));
    vi.advanceTimersByTime(1000);
    game.step(0.5);
    game.tap(button);
    await until(() => shows('PrivacyContentView'));
    expect(textOn(game.node('PrivacyContentView/labTitle') ?? game.node('labTitle'))).toBe(name);
    // Without closing, the wait for PrivacyContentView in the next round would be met at once by
    // the old page.
    ViewMgr.inst.close(UI.PRIVACYCONTENT_VIEW);
  }
});

describe('the question for the profile', () => {
  const PROFILE = { nickName: '小困', avatarUrl: 'face.png' };

  async function ask(channel: 'WX' | 'BYTE') {
    const run = await start('btnSetting', { store: KNOWN(), app: onChannel(Channel[channel]) });
    const goOn = vi.fn();
    run.ViewMgr.inst.show(UI.USER_AUTH_VIEW, goOn);
    await run.until(() => run.shows('labDesc'));
    run.game.step(1);
    // The clock moves on after the tap, so that a second tapOk is not swallowed by the throttle.
    const tapOk = (): void => {
      run.game.tap('btnOk');
      vi.advanceTimersByTime(1000);
      run.game.step(1);
    };
    return { ...run, goOn, tapOk, isOpen: () => run.ViewMgr.inst.isShow(UI.USER_AUTH_VIEW) };
  }

  test("on WeChat the host's button covers OK until the player has agreed, and goes with the screen", async () => {
    const wx = new WeChatStandIn();
    vi.stubGlobal('wx', wx);
    const { EventMgr, PlatMgr, ViewMgr, goOn, tapOk, isOpen } = await ask('WX');
    const heard = vi.fn();
    EventMgr.inst.on(Evt.GET_WX_AUTH_RESULT, heard);
    const [button] = wx.userInfoButtons;
    expect(button?.style).toMatchObject({ width: 124, height: 46 });
    // A tap without userInfo is a refusal: the host's button stays and no event goes out.
    button?.tap?.({});
    expect([wx.userInfoButtons.length, heard.mock.calls]).toEqual([1, []]);
    button?.tap?.({ userInfo: PROFILE });
    expect([wx.userInfoButtons.length, heard.mock.calls, PlatMgr.inst.userInfo]).toEqual([0, [[true]], PROFILE]);
    // Agreeing only clears the way. The screen stays open, and goOn runs only when OK itself is
    // tapped.
    expect([isOpen(), goOn.mock.calls.length]).toEqual([true, 0]);
    tapOk();
    expect([isOpen(), goOn.mock.calls.length]).toEqual([false, 1]);

    // With the name blank again the profile counts as unknown, so showing the screen makes a new
    // host button. Closing without OK removes that button and leaves goOn at its one call.
    Object.assign(PlatMgr.inst.userInfo, { nickName: '' });
    ViewMgr.inst.show(UI.USER_AUTH_VIEW, goOn);
    expect(wx.userInfoButtons).toHaveLength(1);
    ViewMgr.inst.close(UI.USER_AUTH_VIEW);
    expect([wx.userInfoButtons.length, goOn.mock.calls.length]).toEqual([0, 1]);
  });

  test("meets a player who came by a friend's link on WeChat, and leads on into the friend's room", async () => {
    const wx = Object.assign(new WeChatStandIn(), { query: { roomId: '123456' } });
    vi.stubGlobal('wx', wx);
    const { game, HttpMgr } = await start('btnOk', { store: KNOWN() });
    // With a server and a login in place the program may ask for the room; getRoomInfo is replaced
    // so that only its argument is recorded.
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    HttpMgr.inst.loggedInAs = 'player';
    const ask = vi.spyOn(HttpMgr.inst, 'getRoomInfo').mockReturnValue();
    const shown = wx.userInfoButtons.filter((button) => button.shown);
    shown[0]?.tap?.({ userInfo: PROFILE });
    vi.advanceTimersByTime(1000);
    game.tap('btnOk');
    expect([shown.length, ask.mock.calls[0]?.[0]]).toEqual([1, '123456']);
  });

  test.each([
    ["a friend's link", '123456', [UI.USER_AUTH_VIEW]],
    ['the online button', '', []],
  ])('that is answered when a game has begun opens nothing over it: %s', async (_, roomId, later) => {
    const tt = Object.assign(new ByteDanceStandIn(), { query: { roomId }, mood: 'silent' });
    vi.stubGlobal('tt', tt);
    const { game, HttpMgr, ViewMgr } = await start('btnNet', { store: KNOWN(), app: onChannel(Channel.BYTE) });
    vi.spyOn(HttpMgr.inst, 'hasServer', 'get').mockReturnValue(true);
    if (!roomId) game.tap('btnNet');
    // The main view closes as it would when a game begins, while the host still owes its answer.
    ViewMgr.inst.close(UI.MAIN_VIEW);
    if (!roomId) tt.allowed.add('scope.userInfo');
    tt.mood = 'grants';
    tt.answer();
    game.step(1);
    // The answer has arrived but must not put a screen over the game. For the friend's link the
    // question is kept until the main view returns, while for the online button it is dropped.
    expect(ViewMgr.inst.getShowRecords()).toEqual([]);
    ViewMgr.inst.show(UI.MAIN_VIEW);
    game.step(1);
    expect(ViewMgr.inst.getShowRecords().filter((key) => key !== UI.MAIN_VIEW)).toEqual(later);
  });

  test("comes to a friend's guest also when the host never tells whether it knows him", async () => {
    const tt = Object.assign(new ByteDanceStandIn(), { query: { roomId: '123456' }, mood: 'silent' });
    vi.stubGlobal('tt', tt);
    const { game, ViewMgr } = await start('btnNet', { store: KNOWN(), app: onChannel(Channel.BYTE) });
    expect(ViewMgr.inst.isShow(UI.USER_AUTH_VIEW)).toBe(false);
    // The host stays silent throughout, so only the passing of game time can open the question.
    for (let seconds = 0; seconds < 6; seconds++) game.step(1);
    expect(ViewMgr.inst.isShow(UI.USER_AUTH_VIEW)).toBe(true);
  });

  test('on ByteDance OK asks the player, and only who agrees goes on', async () => {
    const tt = Object.assign(new ByteDanceStandIn(), { player: async () => false });
    vi.stubGlobal('tt', tt);
    const { until, PlatMgr, goOn, tapOk, isOpen } = await ask('BYTE');
    tapOk();
    // A real timer turn lets the refusal come through before checking that nothing moved.
    await new Promise((resolve) => setTimeout(resolve));
    expect([isOpen(), goOn.mock.calls.length]).toEqual([true, 0]);
    tt.player = async () => true;
    tapOk();
    await until(() => !isOpen());
    expect([PlatMgr.inst.userInfo, goOn.mock.calls.length]).toEqual([tt.profile, 1]);
  });
});
