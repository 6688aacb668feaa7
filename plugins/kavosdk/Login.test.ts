import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type HostName, STAND_INS } from '../../hosts/standIns';
import { WeChatStandIn } from '../../hosts/WeChatStandIn';
import { Operator } from '../../tests/support/operator';

let operator: Operator;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  operator = new Operator();
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/**
 * Must come before `operator.start`, so that the script finds the host when it begins. One object
 * stands under all of the host's global names, so a mood set on it holds whichever name is read.
 * `afterEach` removes it again.
 */
function enterHost<Name extends HostName>(name: Name): InstanceType<(typeof STAND_INS)[Name]['StandIn']> {
  const { globals, StandIn } = STAND_INS[name];
  const app = new StandIn();
  for (const each of globals) vi.stubGlobal(each, app);
  return app as InstanceType<(typeof STAND_INS)[Name]['StandIn']>;
}

const GAME = { gameid: 0, gamename: 'nelq' };
const REFUSED = { err: 7, msg: 'no' };

// Each row gives the host, the path of the first login, what that request must carry, and the path
// of the next start. Most hosts come back by `enter` with the stored id; QQ and Huawei go through
// their own login again.
test.each([
  ['weChat', 'wxlogin', { code: 'login-code', scene: undefined }, 'enter'],
  ['qq', 'qqlogin', { code: 'qq-player', scene: 1001 }, 'qqlogin'],
  ['byteDance', 'ttlogin', { code: 'douyin-player', anonymousCode: 'anonymous-douyin-player', scene: 1001 }, 'enter'],
  ['kuaishou', 'ksLogin', { account: 'kuaishou-player' }, 'enter'],
  ['oppo', 'oppologin', { code: 'phone-player' }, 'enter'],
  ['vivo', 'vivologin', { code: 'phone-player' }, 'enter'],
  ['xiaomi', 'xmLogin', { uid: 'phone-player', code: 'session-of-phone-player' }, 'enter'],
  ['huawei', 'hwlogin', { playerId: 'phone-player', playerSSign: 'signature' }, 'hwlogin'],
] as const)("in %s a player comes by %s with the host's word, and stays the same", async (name, path, login, later) => {
  const app = enterHost(name);
  const first = await operator.start();
  if (app instanceof WeChatStandIn) app.answerLogin();
  await operator.pass(0);
  // The trip through JSON drops WeChat's undefined `scene`, as a request's body does. Otherwise
  // `objectContaining` would ask for a key that cannot be there.
  expect(operator.take(path)).toEqual([expect.objectContaining(JSON.parse(JSON.stringify({ ...GAME, ...login })))]);
  const [{ openid } = {}] = first.logins;
  expect(openid).toMatch(/^\w{32}$/);

  const second = await operator.start();
  await operator.pass(0);
  expect([second.logins.map((reply) => reply.openid), second.Sdk.openId]).toEqual([[openid], openid]);
  expect(operator.paths().filter((each) => each !== 'addUserWhere')).toEqual([later]);
});

test('on a plain page a player gets an id, and keeps it', async () => {
  // The second start begins after the first has finished, so it finds the stored id and doesn't
  // make another.
  const ids = [await operator.start(), await operator.start()].map(({ logins }) => logins[0]?.openid);
  expect(ids[0]).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  expect(ids[1]).toBe(ids[0]);
  expect(operator.paths()).toEqual(['enter', 'enter']);
});

test("a shared link's marks and what the host tells of the way in reach the operator", async () => {
  const wx = enterHost('weChat');
  // The `&` and `=` inside `shareid` would split it in two if it were put into a query unescaped.
  // `wxgamecid` reaches the operator as `gamecid`.
  wx.query = { wxgamecid: 'c', kavoshareid: '7', shareid: '3&x=1' };
  await operator.start();
  wx.answerLogin();
  await operator.pass(0);
  const marks = { gamecid: 'c', kavoshareid: '7', shareid: '3&x=1' };
  expect(operator.take('wxlogin')).toEqual([{ ...GAME, ...marks, code: 'login-code' }]);
  await operator.start();
  expect(operator.take('addUserWhere')).toEqual([{ query: wx.query }]);
  expect(operator.take('enter')).toEqual([expect.objectContaining(marks)]);
});

describe('what a login brings', () => {
  test('holds from then on, whatever form the ids have', async () => {
    // The id comes as a number: the game's callback gets it unchanged, while `openId` and the next
    // run have it as text. In the config, '1' becomes true and `cutCount` is left out.
    operator.settings = {
      login: {
        openid: 4711,
        isWight: 1,
        config: { checkopen: '1', cutCount: 4 },
        userTag: { newUser: false, level: 'B', totalVideoFinishCount: 9 },
      },
    };
    const { Sdk, logins } = await operator.start();
    expect(logins).toEqual([expect.objectContaining({ openid: 4711, isWight: 1 })]);
    expect(Sdk).toMatchObject({ openId: '4711', oldUser: false, userLevel: 'B', dayBeforeVideoFinishCount: 9 });
    expect(Sdk.getGameConfig()).toEqual({ checkopen: true });
    Sdk.registered();
    expect(operator.sent.at(-1)).toMatchObject({
      path: 'registered',
      authorization: expect.stringMatching(/^bearer ./),
    });
    expect((await operator.start()).Sdk.openId).toBe('4711');
  });

  test('is no id when the server says null, which all players would share', async () => {
    // Turned into text, null would become the id 'null' and be stored for everyone. The missing
    // switches reach the listener as an empty object, so it is still called.
    operator.settings = { login: { openid: null } as object, switches: null as never };
    const { Sdk } = await operator.start();
    const heard = vi.fn();
    Sdk.getLimitConfig('1.0', heard);
    await operator.pass(0);
    expect([Sdk.openId, operator.store.get('KAVOOPENID'), heard.mock.calls]).toEqual([undefined, '', [[{}]]]);
  });

  test('is never printed where it lets others log in as the player', async () => {
    const said: unknown[] = [];
    // These spies must stand before `init(true)`, because `Log.init` copies the console's
    // functions at that moment.
    for (const kind of ['log', 'warn', 'error'] as const) {
      vi.spyOn(console, kind).mockImplementation((...words) => void said.push(...words));
    }
    enterHost('byteDance');
    const { init, Sdk } = await operator.start();
    init(true);
    await operator.pass(0);
    Sdk.reportEvent(1);
    await operator.pass(40);
    const printed = JSON.stringify(said);
    // Shows that the log was really on; with a silent log, the checks for secrets below would pass
    // without proving anything.
    expect(printed).toContain('kavo loginByOpenId');
    for (const secret of [Sdk.openId, 'douyin-player', 'bearer']) expect(printed).not.toContain(secret);
  });
});

describe('a login that fails', () => {
  test.each([
    ['the line is down', 'down'],
    ['the server refuses', { body: JSON.stringify(REFUSED) }],
  ] as const)('is tried again after 15, 20, 25 seconds when %s, and told once', async (_, line) => {
    operator.line = line;
    const { logins } = await operator.start();
    expect(operator.paths()).toEqual(['enter']);
    // The tries come at 0, 15 and 35 seconds. Stopping a tenth short each time shows that none
    // comes early. The fourth, 25 seconds later, succeeds, and the rest of the 200 seconds brings
    // neither another request nor a second call to the game.
    for (const pause of [15, 20]) {
      await operator.pass(pause - 0.1);
      expect(operator.paths()).toEqual([]);
      await operator.pass(0.1);
      expect(operator.paths()).toEqual(['enter']);
    }
    operator.line = 'good';
    await operator.pass(200);
    expect([logins.length, operator.paths()]).toEqual([1, ['enter']]);
  });

  test('is given up by a silent server, and tried again', async () => {
    operator.line = 'silent';
    const { logins } = await operator.start();
    // The request is given up after 60 seconds and the first pause is 15, so the second try is due
    // at 75. This stops at 74.9.
    await operator.pass(60 + 14.9);
    expect(operator.paths()).toEqual(['enter']);
    operator.line = 'good';
    await operator.pass(0.2);
    expect(logins).toHaveLength(1);
  });

  // The body 'null' is valid JSON but no reply, so parsing alone is not enough to accept an
  // answer.
  test.each([502, { body: '<html>' }, { body: 'null' }])('is tried again when the answer is %j', async (line) => {
    operator.line = line;
    const { logins } = await operator.start();
    await operator.pass(15 + 20);
    expect([logins, operator.paths()]).toEqual([[], ['enter', 'enter', 'enter']]);
    operator.line = 'good';
    await operator.pass(25);
    expect([logins.length, operator.paths()]).toEqual([1, ['enter']]);
  });

  test('at the host itself is tried again, each time after twice as long', async () => {
    const tt = enterHost('byteDance');
    const asked = vi.spyOn(tt, 'login');
    tt.mood = 'refuses';
    const { logins } = await operator.start();
    // The host is asked at 0, 15, 45 and 105 seconds, which makes 4 calls. The next pause is 120,
    // so 119 seconds bring nothing and one more brings the login. The server hears nothing until
    // the host has answered.
    await operator.pass(15 + 30 + 60);
    expect([logins, operator.paths(), asked.mock.calls.length]).toEqual([[], [], 4]);
    tt.mood = 'grants';
    await operator.pass(119);
    expect(logins).toEqual([]);
    await operator.pass(1);
    expect([logins.length, operator.paths()]).toEqual([1, ['ttlogin']]);
  });

  test('ends with a host that is silent', async () => {
    enterHost('byteDance').mood = 'silent';
    const { logins } = await operator.start();
    // Even after ten minutes, no `enter` steps in for the host's missing answer.
    await operator.pass(600);
    expect([logins, operator.paths()]).toEqual([[], []]);
  });

  test("doesn't come from a host that can't tell of the player's coming and going", async () => {
    const tt = enterHost('byteDance');
    for (const call of ['onShow', 'onHide'] as const) {
      vi.spyOn(tt, call).mockImplementation(() => {
        throw new Error('broken host');
      });
    }
    expect((await operator.start()).logins).toHaveLength(1);
  });

  test('leaves a host that throws behind, and a host that answers twice logs in once', async () => {
    const tt = enterHost('byteDance');
    vi.spyOn(tt, 'login').mockImplementationOnce(() => {
      throw new Error('broken host');
    });
    expect((await operator.start()).logins).toEqual([]);
    tt.mood = 'answers twice';
    expect((await operator.start()).logins).toHaveLength(1);
    expect(operator.paths()).toEqual(['ttlogin']);
  });
});

describe('a stored id that the server refuses', () => {
  // Runs after the outer `beforeEach`, which has made the operator by then.
  beforeEach(() => operator.store.set('KAVOOPENID', 'forgotten'));

  test("gives way to the host's login after the third time, and is kept until that succeeds", async () => {
    const tt = enterHost('byteDance');
    tt.mood = 'silent';
    operator.line = { body: JSON.stringify(REFUSED) };
    const { Sdk, logins } = await operator.start();
    await operator.pass(15 + 20);
    expect(operator.take('enter')).toHaveLength(3);
    // From here on a fourth `enter` would succeed, so its absence shows that the script has turned
    // to the host. As the host is silent, the old id stays until `answer` brings a new one.
    operator.line = 'good';
    await operator.pass(25);
    expect([operator.take('enter'), Sdk.openId]).toEqual([[], 'forgotten']);
    tt.answer();
    await operator.pass(0);
    expect(Sdk.openId).toMatch(/^\w{32}$/);
    expect(logins.map(({ openid }) => openid)).toEqual([Sdk.openId]);
  });

  test.each([
    ['the line is down', 'byteDance', 'down'],
    ['nobody else knows the player', undefined, { body: JSON.stringify(REFUSED) }],
  ] as const)('stays in use when %s', async (_, host, line) => {
    if (host) enterHost(host);
    operator.line = line;
    await operator.start();
    // Five tries fall at 0, 15, 35, 60 and 90 seconds. A line that is down is no refusal and
    // doesn't count towards the three; without a host, even refusals leave nothing to turn to.
    await operator.pass(15 + 20 + 25 + 30);
    expect(operator.take('enter').map(({ account }) => account)).toEqual(Array(5).fill('forgotten'));
  });
});

describe('on Huawei', () => {
  test('a player who does not log in is told as such, once', async () => {
    enterHost('huawei').mood = 'refuses';
    const { logins } = await operator.start('app');
    // This refusal is final: the game hears of it, and ten minutes bring no further try.
    await operator.pass(600);
    expect([logins, operator.paths()]).toEqual([[{ err: 2012, res: 'refused' }], []]);
  });

  test('another failure is tried again without the dialog', async () => {
    const qg = enterHost('huawei');
    // With 0 as the refusal's code the login is tried again, at 15 and 35 seconds. Only the first
    // try may force the dialog, hence 1, 0, 0.
    [qg.mood, qg.refusal] = ['refuses', 0];
    const { logins } = await operator.start('app');
    await operator.pass(15);
    qg.mood = 'grants';
    await operator.pass(20);
    expect(logins).toHaveLength(1);
    expect(qg.logins).toEqual([1, 0, 0].map((forceLogin) => ({ forceLogin, appid: 'app' })));
  });
});

test('without an address nothing leaves, and nobody is called back', async () => {
  // Replaces the operator from `beforeEach`, and so has to come before the start.
  operator = new Operator('');
  const { Sdk, logins } = await operator.start();
  const answered = vi.fn();
  Sdk.reportEvent(1);
  Sdk.getLimitConfig('1.0', answered);
  Sdk.getNavigateConfigs(3, answered);
  await operator.pass(600);
  expect([logins, operator.paths(), answered.mock.calls]).toEqual([[], [], []]);
});

test('a server that has forgotten the player brings one new login, and the next only after a while', async () => {
  const { Sdk, logins } = await operator.start();
  // Makes the server forget, clears the requests noted so far, and returns what one `registered`
  // sets off.
  const register = async (): Promise<string[]> => {
    operator.server.forgetLogins();
    operator.paths();
    Sdk.registered();
    await operator.pass(0);
    return operator.paths();
  };
  expect(await register()).toEqual(['registered', 'enter']);
  // The second refusal comes 19 seconds after the new login and brings none; the third, at 21,
  // does. The game is not told of these logins, so `logins` stays at 1.
  await operator.pass(19);
  expect(await register()).toEqual(['registered']);
  await operator.pass(2);
  expect(await register()).toEqual(['registered', 'enter']);
  expect(logins).toHaveLength(1);
});

test('a player who is registered before the login is answered is told of after it, and logs in once', async () => {
  const qg = enterHost('oppo');
  qg.mood = 'silent';
  const { Sdk } = await operator.start();
  // Nobody is logged in yet, so this call has to wait. It must neither get lost nor start a login
  // of its own beside the one under way.
  Sdk.registered();
  qg.answer();
  await operator.pass(0);
  expect(operator.paths()).toEqual(['oppologin', 'registered']);
});

test('a second start leaves nothing of the first alive', async () => {
  const tt = enterHost('byteDance');
  tt.mood = 'silent';
  const { init, logins } = await operator.start();
  // Counted after one start, so that any timer the second adds without clearing the first's would
  // show. The host's late answer must likewise lead to one `ttlogin`, though both starts have
  // asked for a login.
  const timers = vi.getTimerCount();
  const listeners = (): number => Reflect.get(tt, 'showListeners').length;
  init();
  expect([vi.getTimerCount(), listeners()]).toEqual([timers, 1]);
  tt.answer();
  await operator.pass(0);
  expect([logins.length, operator.paths()]).toEqual([1, ['ttlogin']]);
});
