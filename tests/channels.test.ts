import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { NativeShellStandIn } from '../hosts/NativeShellStandIn';
import { HuaweiStandIn } from '../hosts/quickGames';
import { type HostName, STAND_INS } from '../hosts/standIns';
import { WeChatStandIn } from '../hosts/WeChatStandIn';
import { Channel } from '../src/foundation/channels/Channel';
import { FetchedServer } from './support/FetchedServer';
import { launch } from './support/launch';
import { HOST_FAILS, type Mood, MoodyHost } from './support/moods';
import { Operator } from './support/operator';
import { textOn } from './support/reading';

vi.setConfig({ testTimeout: 120_000 });

type ChannelName = keyof typeof Channel;

/** Where the players of each channel are. The others are on a plain page. */
const HOSTS: { readonly [channel in ChannelName]?: HostName } = {
  WX: 'weChat',
  BYTE: 'byteDance',
  OPPO: 'oppo',
  VIVO: 'vivo',
  IOS: 'shell',
  OVX: 'shell',
  KS_M: 'kuaishou',
  GF: 'shell',
  XM: 'xiaomi',
  HW: 'huawei',
  QQ: 'qq',
};
/** Where a room's number can be sent to friends. */
const SHARING = ['WX', 'BYTE', 'KS_M'];
/** The operator and the game server are no better than the host. */
const LINES = { answers: 'good', 'is silent': 'silent', 'answers late and twice': 'good', throws: 'down' } as const;
const MOODS = Object.keys(LINES) as Mood[];
/** Where a share is paid, and what a player who does it all gets: for the clip, and for the results. */
const PAY_FOR_SHARES: { readonly [channel in ChannelName]?: (reward: number) => number } = {
  BYTE: (reward) => 3 * reward + 100,
  KS_M: (reward) => reward + 100,
};
const APP_ID = '012345678';
const GAME_SERVER = 'https://games.example';
const ROOM = 123456;
/** Seconds in which everything that a player waits for must have come. */
const PATIENCE = 60;

/** The exceptions that the game has caught. */
let errors: string[];

beforeEach(() => {
  // Buttons are throttled by the clock.
  vi.useFakeTimers({ toFake: ['Date'] });
  errors = [];
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation((...words) => {
    for (const word of words) if (word instanceof Error) errors.push(word.message);
  });
  for (const name of ['VITE_SERVER_HOST', 'VITE_HW_SERVER_HOST']) vi.stubEnv(name, GAME_SERVER);
  vi.stubEnv('VITE_HW_APP_ID', APP_ID);
});

afterEach(() => {
  endScript();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/** The script of a game that has ended must not go on trying to log in. */
function endScript(): void {
  const { kavo } = globalThis as { kavo?: { Api: { schedule?: { end(): void } } } };
  kavo?.Api.schedule?.end();
  Reflect.deleteProperty(globalThis, 'kavo');
}

/** A phone with the build of one channel. The operator's server and the game's are no better than the host's mood. */
class Phone {
  /** What the host has asked the player, who always agrees. */
  readonly questions: string[] = [];
  readonly host: object;
  private readonly store = new Map<string, string>();
  private readonly gameServer = new FetchedServer();

  constructor(
    private readonly channel: ChannelName,
    private readonly mood: Mood,
  ) {
    const name = HOSTS[channel];
    const host = name ? new STAND_INS[name].StandIn() : {};
    this.host = host;
    if (host instanceof WeChatStandIn) {
      const { login } = host;
      host.login = (answers) => {
        login.call(host, answers);
        host.answerLogin();
      };
    } else if (host instanceof NativeShellStandIn) {
      // It has no callbacks that could be held back.
      if (mood === 'is silent') host.call = () => undefined;
      host.isLoggedIn = mood !== 'answers late and twice';
    } else {
      const player = async (question: string): Promise<boolean> => Boolean(this.questions.push(question));
      Object.assign(host, { player });
    }
    this.gameServer.line = () => {
      if (mood === 'is silent') return new Promise(() => {});
      if (mood === 'throws') throw new TypeError('Failed to fetch');
    };
  }

  /** Starts the whole program, and then the operator's script, which comes late. */
  async startGame() {
    const { channel, mood, store, gameServer } = this;
    const name = HOSTS[channel];
    const host = new MoodyHost(this.host, mood);
    vi.stubEnv('CHANNEL', channel);
    for (const each of name ? STAND_INS[name].globals : []) vi.stubGlobal(each, host.app);
    endScript();
    const run = await launch({ store });
    const content = fetch;
    vi.stubGlobal('fetch', (url: string, options: object) =>
      url.startsWith(GAME_SERVER) ? gameServer.fetch(url, options) : content(url),
    );
    new Operator(undefined, store).line = LINES[mood];
    await import('../plugins/kavosdk/main');
    return new Player(run, host, this.host);
  }
}

class Player {
  constructor(
    readonly run: Awaited<ReturnType<typeof launch>>,
    private readonly host: MoodyHost,
    private readonly phone: object,
  ) {}

  sees = (node: string): boolean => this.run.game.node(node) !== undefined;

  async pass(seconds: number): Promise<void> {
    vi.advanceTimersByTime(seconds * 1000);
    this.run.game.step(seconds);
    await new Promise((resolve) => setTimeout(resolve));
  }

  async waitFor(what: string, isThere = () => this.sees(what)): Promise<void> {
    for (let seconds = 0; !isThere(); seconds += 0.1) {
      if (seconds > PATIENCE) throw new Error(`no ${what}, but ${this.run.ViewMgr.inst.getShowRecords()}`);
      await this.pass(0.1);
    }
  }

  async tap(button: string): Promise<void> {
    await this.waitFor(button);
    await this.pass(0.5);
    this.run.game.tap(button);
    await this.pass(1);
  }

  async hearLateAnswers(): Promise<void> {
    if (this.phone instanceof NativeShellStandIn) {
      this.phone.logIn();
      this.phone.logIn();
    }
    this.host.answer();
    await this.pass(1);
  }

  /** Huawei lets nobody play who isn't logged in. Whom its host fails can try again until it doesn't. */
  async enterGame(): Promise<void> {
    const { inGame } = this.run;
    await this.waitFor('the game', () => inGame() || this.sees('btnLogin'));
    const { mood } = this.host;
    if (!inGame()) {
      this.host.mood = 'answers';
      await this.tap('btnLogin');
      await this.waitFor('the game', inGame);
    }
    this.host.mood = mood;
  }

  /** Back to the menu, by all shares on the way. Gives the coins that the results promise. */
  async leaveResults(): Promise<number> {
    await this.waitFor('ResultsView');
    await this.pass(3);
    const reward = Number(textOn(this.run.game.node('#band/labNum')));
    if (this.sees('ShareView')) await this.tap('btnShare');
    if (this.sees('ShareView')) await this.tap('btnClose');
    if (this.sees('btnShareGet')) await this.tap('btnShareGet');
    await this.hearLateAnswers();
    if (this.sees('ResultsView')) await this.tap('btnGet');
    return reward;
  }

  inMenu = (): boolean => this.sees('MainView') || this.sees('MainNoNetView');
}

const CHANNELS = Object.values(Channel).filter((channel) => typeof channel === 'string') as ChannelName[];
const CASES = CHANNELS.flatMap((channel) =>
  (HOSTS[channel] ? MOODS : MOODS.slice(0, 1)).map((mood) => [channel, mood] as const),
);

test.each(CASES)('%s is played from the first start to a restart while its host %s', async (channel, mood) => {
  const phone = new Phone(channel, mood);
  const player = await phone.startGame();
  const { GameMgr, MapMgr, PlatMgr } = player.run;
  if (player.run.App.consent.atStart) {
    // Who reads the terms gives the game time to load.
    await player.waitFor('all files', () => GameMgr.inst.loadFinish);
    await player.tap('btnYes');
  }
  if (channel === 'IOS') await player.hearLateAnswers();
  await player.enterGame();
  await player.waitFor('the tutorial', () => MapMgr.inst.hasStarted);
  await player.hearLateAnswers();

  // A tense moment, which some hosts record.
  const { ByteRecordMgr } = await import('../src/platform/record/ByteRecordMgr');
  const { KsmRecordMgr } = await import('../src/platform/record/KsmRecordMgr');
  ByteRecordMgr.inst.tryRecord();
  KsmRecordMgr.inst.tryRecord();
  await player.pass(5);

  MapMgr.inst.rules.end('won');
  const reward = await player.leaveResults();
  await player.waitFor('the menu', player.inMenu);
  const { ShareMgr } = await import('../src/platform/share/ShareMgr');
  ShareMgr.inst.sysShare();
  ShareMgr.inst.sysShareWithQuery({ roomId: ROOM });
  await player.hearLateAnswers();
  await player.pass(2);
  const { coin } = GameMgr.inst.getCurrentProp();
  const { openId } = PlatMgr.inst;

  const next = await phone.startGame();
  await next.enterGame();
  await next.waitFor('the menu', next.inMenu);
  await next.hearLateAnswers();
  const isAnswered = LINES[mood] === 'good';
  const pay = isAnswered ? PAY_FOR_SHARES[channel] : undefined;
  expect(reward).toBeGreaterThan(0);
  expect(coin).toBe(pay ? pay(reward) : reward);
  expect(next.run.GameMgr.inst.getCurrentProp().coin).toBe(coin);

  expect(openId !== '-1').toBe(isAnswered);
  // A tester is a new player at every start.
  if (channel !== 'TEST') expect(next.run.PlatMgr.inst.openId).toBe(openId);
  if (SHARING.includes(channel) && mood !== 'throws') expect(JSON.stringify(phone.host)).toContain(`&roomId=${ROOM}`);
  if (phone.host instanceof HuaweiStandIn) {
    expect([...new Set(phone.host.logins.map(({ appid }) => appid))]).toEqual([APP_ID]);
  }
  expect(phone.questions.filter((question) => question.includes('Log in'))).toHaveLength(channel === 'HW' ? 1 : 0);
  expect(errors.filter((error) => !error.startsWith(HOST_FAILS))).toEqual([]);
});
