/*
 * Runs the ByteDance and Kuaishou platform managers against simulated hosts, put in place as the
 * globals `tt` and `kwaigame`. A test sets the host's mood or data, calls the manager, then looks
 * at the room, the login, the profile and the handlers that ran. Console output and toasts go into
 * two shared lists, renewed before each test, so a test can also show that an account id was not
 * logged. For Kuaishou `fetch` is replaced too: requests end up in `sent`, and `reply` is the
 * server's answer.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../../hosts/ByteDanceStandIn';
import { KuaishouStandIn } from '../../hosts/KuaishouStandIn';
import { pass } from '../../tests/support/frames';
import { App } from '../foundation/channels/App';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { Handler } from '../foundation/Handler';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { LogUtils } from '../foundation/utils/LogUtils';
import { LogicMgr } from '../lockstep/LogicMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { ByteMgr } from './byteDance/ByteMgr';
import { KSPlatMgr } from './kuaishou/KSPlatMgr';
import type { UserInfo } from './MiniGameHost';
import { PROFILE_SCOPE } from './profile';

/**
 * One entry for each console call, holding its arguments.
 */
let logged: unknown[][];
let toasts: string[];

beforeEach(() => {
  [logged, toasts] = [[], []];
  for (const kind of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, kind).mockImplementation((...words) => void logged.push(words));
  }
  vi.spyOn(FlashTextMgr, 'toast').mockImplementation((text) => void toasts.push(text));
  LogUtils.init(true);
  EventMgr.inst.init();
  // LogicMgr.inst outlives a test, so a room left from the test before could pass for one that
  // this test's link has set.
  LogicMgr.inst.friendRoomId = '';
});

afterEach(() => {
  LogUtils.init(false);
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('ByteDance', () => {
  let tt: ByteDanceStandIn;

  function start(SDKVersion = '3.0.0'): ByteMgr {
    tt.system = { ...tt.system, SDKVersion };
    const plat = new ByteMgr();
    plat.init();
    return plat;
  }

  beforeEach(() => {
    tt = new ByteDanceStandIn();
    vi.stubGlobal('tt', tt);
  });

  test("a friend's room comes with the link, and a login with the host's word", () => {
    tt.query = { roomId: '123456' };
    const [plat, done] = [start(), vi.fn()];
    plat.openId = 'operator';
    plat.login(done);
    expect([LogicMgr.inst.friendRoomId, plat.isLogin, done.mock.calls]).toEqual(['123456', true, [[]]]);
    tt.mood = 'refuses';
    plat.login(done);
    // The count is still 1, so the refused login gave `done` no answer. It also undid the first
    // login: `isLogin` is false again and the operator's id has given way to '-1'.
    expect([plat.isLogin, plat.openId, done.mock.calls.length]).toEqual([false, '-1', 1]);
    expect(JSON.stringify(logged)).not.toContain(tt.account);
  });

  // A row holds its title, the changes to the host, the handlers expected to run, in order, and
  // the toasts. A host that answers twice must still give one 'ok' and one 'done'; a refusal runs
  // neither.
  test.each([
    ['a player who has agreed before', { allowed: [PROFILE_SCOPE] }, ['ok', 'done'], []],
    ['a host that answers twice', { mood: 'answers twice' }, ['ok', 'done'], []],
    ['a host without a login', { mood: 'refuses' }, [], []],
    ['a silent host', { mood: 'silent' }, [], []],
  ] as const)(
    '%s: only who agrees goes on, once',
    (_, { allowed = [], ...more }: object & { allowed?: readonly string[] }, heard, said) => {
      // `allowed` was split off because the host keeps its scopes in a collection with `add`,
      // which the plain array must not replace.
      Object.assign(tt, more);
      for (const scope of allowed) tt.allowed.add(scope);
      expect([ask(start()), toasts]).toEqual([heard, said]);
    },
  );

  // The list is compared as soon as requestAuth returns, so the host has to answer within the
  // call. 'ok' means that the handler got the very object `tt.profile`, not a copy.
  function ask(plat: ByteMgr): string[] {
    const heard: string[] = [];
    const ok = Handler.create(
      ({ userInfo }: { userInfo: UserInfo }) => void heard.push(userInfo === tt.profile ? 'ok' : 'wrong'),
    );
    plat.requestAuth(
      PROFILE_SCOPE,
      ok,
      Handler.create(() => void heard.push('done')),
    );
    return heard;
  }

  test('who refuses is asked again, and the second time led to the settings', () => {
    // The steps build on one manager and one host. Errno 21102 first leads to silence and, at the
    // second try, to the settings, which end in 'ok' and 'done'. Errno 1 opens nothing further, so
    // the count stays at 1.
    const authorize = vi.spyOn(tt, 'authorize').mockImplementation(({ fail }) => fail?.({ errno: 21102 }));
    const openSetting = vi.spyOn(tt, 'openSetting');
    const plat = start();
    expect([ask(plat), openSetting.mock.calls.length]).toEqual([[], 0]);
    expect([ask(plat), openSetting.mock.calls.length]).toEqual([['ok', 'done'], 1]);
    // A scope that is still granted would let the next request through.
    tt.allowed.clear();
    authorize.mockImplementation(({ fail }) => fail?.({ errno: 1 }));
    expect([ask(plat), openSetting.mock.calls.length]).toEqual([[], 1]);
    vi.spyOn(tt, 'login').mockImplementation(({ fail }) => fail?.());
    expect([ask(plat), toasts]).toEqual([[], ['登录失败,无法进行授权请求']]);
  });

  test('the clipboard and the desktop answer, whatever the host does', () => {
    const [plat, answers] = [start(), vi.fn()];
    plat.setClipboardData(123456);
    plat.getClipboardData(answers);
    plat.addDesk(answers);
    plat.checkDeskStatus(answers);
    tt.mood = 'refuses';
    plat.getClipboardData(answers);
    plat.checkDeskStatus(answers);
    vi.unstubAllGlobals();
    plat.addDesk(answers);
    // The number comes back as the text '123456', then both desktop questions give true. The next
    // two answers come from the refusing host, and the last false from addDesk with no host there
    // at all.
    expect(answers.mock.calls.flat()).toEqual(['123456', true, true, '', false, false]);
  });

  test.each([
    ['1.83.9', 0],
    ['1.84.0', 1],
  ])('version %s opens the page of the account %i times', (version, times) => {
    const opened = vi.fn();
    start(version).tiktokFocus(Handler.create(opened));
    expect(opened).toHaveBeenCalledTimes(times);
  });
});

describe('Kuaishou', () => {
  let ks: KuaishouStandIn;
  let sent: string[];
  let reply: object;

  beforeEach(() => {
    [ks, sent, reply] = [new KuaishouStandIn(), [], {}];
    vi.stubGlobal('kwaigame', ks);
    // `reply` is read when a request arrives, so a test may replace it after this setup. Each
    // request gets a new Response, since a body can be read just once.
    vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
      sent.push(`${url} ${body}`);
      return new Response(JSON.stringify(reply));
    });
    vi.spyOn(App, 'SERVER_URL', 'get').mockReturnValue('/');
    HttpMgr.inst.init('/');
  });

  // In the second row `%26` is no "&", so roomId=1 doesn't start a pair and 77 is found. In the
  // third, 12 is followed by "/" instead of "&" or the end, so nothing matches and the room stays
  // as the setup left it.
  test.each([
    ['&roomId=123456', '123456'],
    ['&from=a%26roomId=1&roomId=77', '77'],
    ['&roomId=12/../3', ''],
    ['test', ''],
  ])('the invitation %j leads to the room %j', (invitation, room) => {
    ks.invitation = invitation;
    new KSPlatMgr().init();
    expect(LogicMgr.inst.friendRoomId).toBe(room);
  });

  test("the game server knows the player by the host's id alone, also after it has forgotten him", async () => {
    const plat = new KSPlatMgr();
    plat.init();
    reply = { openid: 'open', userid: 7, token: 't', user: { nickName: '小快', avatarUrl: 'a.png' } };
    const succeeded = await new Promise((done) => plat.login(done));
    plat.openId = 'operator';
    // The host's login has succeeded, so this repeats just the server step, with the same id:
    // hence two equal `enter` requests.
    EventMgr.inst.fire(Evt.RELOGIN);
    const enter = `/enter {"openid":"${ks.account}"}`;
    expect([succeeded, plat.isLogin, plat.userId, plat.openId, plat.nickName]).toEqual([
      true,
      true,
      'open',
      ks.account,
      '小快',
    ]);
    expect(HttpMgr.inst.player).toMatchObject({ openid: 'open', userid: 7 });
    expect(sent.filter((each) => each.includes('enter'))).toEqual([enter, enter]);
    expect(JSON.stringify(logged)).not.toContain(ks.account);
  });

  test.each<[string, (works: boolean) => void]>([
    ['Kuaishou', (works) => Object.assign(ks, { mood: works ? 'grants' : 'refuses' })],
    ['the game server', (works) => Object.assign(reply, { code: works ? 0 : 5 })],
  ])('a login that fails at %s is tried again after 15 seconds', async (_, setLine) => {
    // Promises keep running, as nothing but setTimeout is faked. The async advance lets them
    // settle in between.
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    const http = new HttpMgr();
    http.init('/');
    vi.spyOn(HttpMgr, 'inst', 'get').mockReturnValue(http);
    reply = { openid: 'open', userid: 7, token: 't', user: { nickName: '小快' } };
    const plat = new KSPlatMgr();
    plat.init();
    setLine(false);
    plat.login(null);
    // The line works again from 14.9 seconds on, and the clock ends at 15.1. A login in between
    // can only be the retry, and `before` shows that none came earlier.
    await vi.advanceTimersByTimeAsync(14_900);
    setLine(true);
    const before = http.loggedInAs;
    await vi.advanceTimersByTimeAsync(200);
    // Comes before the expectation, because a failing one would leave the fake clock to the next
    // test.
    vi.useRealTimers();
    expect([before, http.loggedInAs, http.player.userid, plat.nickName]).toEqual(['', ks.account, 7, '小快']);
  });

  test('a reply without a name leaves the profile as it is', async () => {
    const plat = new KSPlatMgr();
    plat.userInfo = { nickName: '小困' };
    reply = { openid: 'open', userid: 8, user: { nickName: '', avatarUrl: 'b.png' } };
    await new Promise((done) => plat.login(done));
    // Without a name the whole `user` is passed over, so 'b.png' isn't taken either, while userid
    // 8 still is.
    expect([plat.userInfo, HttpMgr.inst.player.userid]).toEqual([{ nickName: '小困', avatarUrl: '' }, 8]);
  });

  test.each(['/', ''])('without a host, and with the server %j, a login answers once', async (server) => {
    vi.unstubAllGlobals();
    vi.stubGlobal('localStorage', { getItem: () => 'device', setItem() {} });
    vi.stubGlobal('fetch', async () => new Response('{}'));
    vi.spyOn(App, 'SERVER_URL', 'get').mockReturnValue(server);
    HttpMgr.inst.init(server);
    const done = vi.fn();
    new KSPlatMgr().login(done);
    // Real time for the promises behind `fetch`, then game time for whatever waits on frames. A
    // second answer within that time would show as well.
    await new Promise((resolve) => setTimeout(resolve, 20));
    pass(1);
    expect(done).toHaveBeenCalledOnce();
  });

  test('the profile is kept when the player agrees, and the caller hears of a refusal too', () => {
    const plat = new KSPlatMgr();
    const [ok, done] = [vi.fn(), vi.fn()];
    const ask = (): void => plat.requestAuth(PROFILE_SCOPE, Handler.create(ok), Handler.create(done));
    ks.mood = 'refuses';
    ask();
    ks.mood = 'grants';
    ask();
    expect(plat.userInfo).toEqual({ nickName: '小快', avatarUrl: 'avatar.png' });
    // The refusal came first: `ok` got an object without a profile, and `done` got false.
    expect([ok.mock.calls[0], done.mock.calls]).toEqual([[{}], [[false], [true]]]);
  });
});
