import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { NativeShellStandIn } from '../hosts/NativeShellStandIn';
import { WeChatStandIn } from '../hosts/WeChatStandIn';
import { Sdk as OPERATOR } from '../plugins/kavosdk/Sdk';
import type { Manifest, PageData } from '../src/engine/assets/Manifest';
import type { Visual } from '../src/engine/picture/Visual';
import type { Node } from '../src/engine/tree/Node';
import { Channel } from '../src/foundation/channels/Channel';
import type { LimitConfig } from '../src/foundation/channels/LimitConfig';
import { BundleName } from '../src/foundation/define/Const';
import { UI } from '../src/foundation/define/UIDefine';
import { Evt } from '../src/foundation/events/Evt';
import { Value } from '../src/foundation/save/DataDefine';
import type { LoginReply } from '../src/platform/sdk/Kavo';
import { type Launch, launch } from './support/launch';
import { onChannel } from './support/onChannel';

vi.setConfig({ testTimeout: 60_000 });

const isTables = (url: string): boolean => url.endsWith('.bin');

let said: string[];
let begun: Awaited<ReturnType<typeof launch>>[] = [];

beforeEach(() => {
  said = [];
  for (const kind of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, kind).mockImplementation((...words) => void said.push(words.join(' ')));
  }
});

afterEach(() => {
  // What a program is still loading would lead it on into the next test.
  for (const { EventMgr } of begun) EventMgr.inst.clear();
  begun = [];
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const sceneChanges = (): number => said.filter((line) => line.includes('welcome to game scene')).length;

function pagesOf(bundle: string): readonly PageData[] {
  return (JSON.parse(readFileSync(`generated/public/bundles/${bundle}/manifest.json`, 'utf8')) as Manifest).pages;
}

/** As drawing does. */
function askForPictures(node: Node): void {
  if (!node.live) return;
  for (const part of node.components) if ('awaitedPage' in part) (part as Visual).awaitedPage()?.need?.();
  node.children.forEach(askForPictures);
}

/** Starts the program, and watches the second wave and the screens that are asked for. */
async function start(options: Launch = {}) {
  const run = await launch(options);
  begun.push(run);
  const wave = vi.spyOn(run.GhostMgr.inst, 'init');
  return { ...run, wave, show: vi.spyOn(run.ViewMgr.inst, 'show') };
}

describe('the loading page', () => {
  test('leads a new player into the tutorial though the operator never answers, and the scene keeps time', async () => {
    const store = new Map<string, string>();
    const { game, until, inGame, stage, show, wave, GameMgr, MapMgr } = await start({ store });
    await until(inGame);
    expect(stage.scene?.children.map(({ name }) => name)).toEqual(['game', 'gamenet', 'BaseH5Game']);
    expect([sceneChanges(), wave.mock.calls.length, game.node('tips')]).toEqual([1, 1, undefined]);
    expect([MapMgr.inst.isGuideMode, show.mock.calls]).toEqual([true, [[UI.MATCH_VIEW]]]);
    game.step(10.5);
    expect(GameMgr.inst.getPlayGameTime()).toBe(10);
    expect(JSON.parse(store.get('tekrpulo') ?? '').guide.state).toBe(1);
  });

  test.each([
    [false, UI.MAIN_VIEW],
    [true, UI.MAIN_NO_NET_VIEW],
  ])('leads to the menu after the tutorial (the new one: %s)', async (SHOW_NEW_MAINUI, menu) => {
    const store = new Map([['tekrpulo', JSON.stringify({ guide: { state: 2 }, lastLogin: Date.now() })]]);
    const { until, inGame, show } = await start({ store, app: { SHOW_NEW_MAINUI } });
    await until(inGame);
    expect(show.mock.calls).toEqual([[menu]]);
  });

  test("waits only for what a newcomer's first game shows, but for everything if the menu comes first", async () => {
    const soon = pagesOf('game').find((page) => page.soon)?.file ?? 'none';
    let release = (): void => {};
    const late = new Promise<void>((resolve) => {
      release = resolve;
    });
    const asked: string[] = [];
    const gate = (url: string): Promise<void> | undefined => {
      asked.push(url);
      return url.endsWith(soon) ? late : undefined;
    };
    const first = await start({ gate });
    await first.until(first.inGame);
    expect(asked.filter((url) => url.endsWith(soon) || url.includes('/sound/'))).toEqual([
      'bundles/sound/manifest.json',
    ]);

    const store = new Map([['tekrpulo', JSON.stringify({ guide: { state: 2 }, lastLogin: Date.now() })]]);
    const next = await start({ gate, store });
    await next.until(() => asked.some((url) => url.endsWith(soon)));
    const others = Object.values(BundleName).filter((name) => name !== BundleName.GAME);
    await new Promise<void>((resolve) => next.LoadMgr.inst.preloadBundle(others, () => {}, resolve));
    next.game.step(0.1);
    expect(next.inGame()).toBe(false);
    release();
    await next.until(next.inGame);
  });

  test("makes a newcomer's house behind the matching screen, and it asks for nothing that his first game can do without", async () => {
    const asked: string[] = [];
    const { until, inGame, stage, EventMgr } = await start({ gate: (url) => void asked.push(url) });
    await until(inGame);
    // On a slow phone a frame is drawn after each piece of this work.
    let now = performance.now();
    vi.spyOn(performance, 'now').mockImplementation(() => (now += 100));
    let isLoaded = false;
    EventMgr.inst.once(Evt.LOADMAP_OVER, () => {
      isLoaded = true;
    });
    await until(() => {
      askForPictures(stage.root);
      return isLoaded;
    });
    const soon = ['common', 'game', 'spine'].flatMap(pagesOf).flatMap((page) => (page.soon ? page.file : []));
    expect(soon.filter((file) => asked.some((url) => url.endsWith(file)))).toEqual([]);
    expect(asked.some((url) => url.includes('/spine/'))).toBe(true);
  });

  test.each(['before', 'after'])(
    'has all letters for whom a login sends to the menu %s the last file, though theirs may be lost at first',
    async (when) => {
      const asked: string[] = [];
      let lose = (): void => {};
      class FontFace {
        constructor(_: string, source: string) {
          asked.push(source);
        }
        load(): Promise<never> {
          return new Promise((_, reject) => {
            lose = () => reject(new Error('lost'));
          });
        }
      }
      vi.stubGlobal('FontFace', FontFace);
      let release = (): void => {};
      const late = new Promise<void>((resolve) => {
        release = resolve;
      });
      const { until, inGame, wave, show, game, GuideMgr } = await start({
        gate: (url) => (isTables(url) ? late : undefined),
      });
      game.step(0.1);
      const hasPlayedBefore = (): void => GuideMgr.inst.setState(3);
      if (when === 'before') hasPlayedBefore();
      else wave.mockImplementation(hasPlayedBefore);
      release();
      await until(inGame);
      await until(() => asked.length);
      expect([asked, show.mock.calls]).toEqual([['url(fonts/kuaile.others.woff2)'], [[UI.MAIN_VIEW]]]);
      vi.useFakeTimers({ toFake: ['setTimeout'] });
      const timesAsked: number[] = [];
      for (let i = 0; i < 7; i++) {
        lose();
        await new Promise((resolve) => setImmediate(resolve));
        vi.advanceTimersByTime(6000);
        timesAsked.push(asked.length);
      }
      expect(timesAsked).toEqual([2, 2, 3, 3, 3, 3, 4]);
    },
  );

  test('lets no manager run before the tables are read', async () => {
    let release = (): void => {};
    const late = new Promise<void>((resolve) => {
      release = resolve;
    });
    const { until, inGame, wave, LoadMgr, game } = await start({ gate: (url) => (isTables(url) ? late : undefined) });
    game.step(0.1);
    await new Promise<void>((resolve) => LoadMgr.inst.preloadBundle(Object.values(BundleName), () => {}, resolve));
    game.step(0.1);
    expect(wave).not.toHaveBeenCalled();
    release();
    await until(inGame);
    expect(wave).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['the tables', isTables],
    ['a manifest', (url: string) => url.includes('/guide/')],
    ['a picture', (url: string) => /bundles\/game\/.*png/.test(url)],
    ['everything', (url: string) => !url.includes('/start/')],
  ])('offers to try again when %s fails, as often as it takes', async (_, fails) => {
    let offline = true;
    const { game, until, inGame, wave } = await start({
      gate(url) {
        if (offline && fails(url)) throw new Error('offline');
      },
    });
    await until(() => game.node('btnRetry'));
    game.tap('btnRetry');
    expect(game.node('btnRetry')).toBeUndefined();
    await until(() => game.node('btnRetry'));
    expect(wave).not.toHaveBeenCalled();
    offline = false;
    await until(() => (game.node('btnRetry') ? game.tap('btnRetry') : inGame()));
    expect([wave.mock.calls.length, sceneChanges()]).toEqual([1, 1]);
  });

  test('fetches the tables anew when they came damaged', async () => {
    const { game, until, inGame } = await start();
    const serve = fetch;
    vi.stubGlobal('fetch', (url: string) => (isTables(url) ? Promise.resolve(new Response('cut')) : serve(url)));
    await until(() => game.node('btnRetry'));
    vi.stubGlobal('fetch', serve);
    game.tap('btnRetry');
    await until(inGame);
    expect(sceneChanges()).toBe(1);
  });

  test("asks for all bundles' files while the first is still on its way", async () => {
    const asked: string[] = [];
    const { until, inGame } = await start({
      gate(url) {
        asked.push(url);
        return /common\/.*png/.test(url) ? new Promise<void>(() => {}) : undefined;
      },
    });
    await until(() => asked.some((url) => /spine\/.*png/.test(url)));
    expect(inGame()).toBeFalsy();
  });

  test.each([
    ['begins anew with it', 'game', {}],
    ['begins anew with it', 'resources', {}],
    ['takes it, where nothing can load the scripts anew,', 'game', { nativeShell: { call: () => false } }],
  ])('%s when a new release has replaced the files of "%s"', async (_, bundle, host) => {
    const reload = vi.fn();
    for (const [name, value] of Object.entries({ location: { reload }, ...host })) vi.stubGlobal(name, value);
    const { game, until, inGame } = await start();
    const serve = fetch;
    const asked: string[] = [];
    let released = false;
    vi.stubGlobal('fetch', async (url: string) => {
      asked.push(url);
      if (url.includes('/old-')) return new Response('', { status: 404 });
      if (released || url !== `bundles/${bundle}/manifest.json`) return serve(url);
      return new Response((await (await serve(url)).text()).replace(/\w+\.(png|bin)/g, 'old-$&'));
    });
    await until(() => game.node('btnRetry'));
    released = true;
    game.tap('btnRetry');
    await until(() => inGame() || game.node('btnRetry') || reload.mock.calls.length);
    const unchanged = asked.filter((url) => /common\/.*png/.test(url));
    const isPage = !('nativeShell' in host);
    expect([inGame() ?? false, reload.mock.calls.length, unchanged]).toEqual([
      !isPage,
      Number(isPage),
      [...new Set(unchanged)],
    ]);
  });

  test('has one bar for all files, which gives way to a failure, never runs back and never stands full', async () => {
    let offline = true;
    const { game, until, inGame, CompUtils } = await start({
      gate(url) {
        if (offline && /game\/.*png/.test(url)) throw new Error('offline');
      },
    });
    const shares: number[] = [];
    const seen = (isSo: () => unknown) => (): unknown => {
      const told = /(\d+)%/.exec(CompUtils.getLabel(game.node('labProgress')) ?? '');
      if (told) shares.push(Number(told[1]));
      return isSo();
    };
    await until(seen(() => game.node('btnRetry')));
    expect(game.node('progressBar')).toBeUndefined();
    offline = false;
    game.tap('btnRetry');
    await until(seen(inGame));
    expect(shares).toEqual(shares.toSorted((a, b) => a - b));
    expect(new Set(shares).size).toBeGreaterThan(2);
    expect(shares.at(-1)).toBeLessThan(100);
  });

  test('tells the version', async () => {
    const late = new Promise<void>(() => {});
    const gate = (url: string): Promise<void> | undefined => (isTables(url) ? late : undefined);
    const { game, until, CompUtils } = await start({ app: { VERSION: '1.2' }, gate });
    await until(() => CompUtils.getLabel(game.node('version')));
    expect(CompUtils.getLabel(game.node('version'))).toMatch(/^VERSION:1\.2\.\w/);
  });

  test('lets its wall follow a screen that gets another shape', async () => {
    const { game, stage } = await start();
    const scales = [960, 720].map((width) => {
      stage.resize(width, 1280);
      return game.node('SprBg')?.scale;
    });
    expect(scales).toEqual([expect.closeTo(960 / 720), 1]);
  });

  test("goes on when a manager's host throws", async () => {
    const { until, inGame, PlatMgr } = await start();
    for (const step of ['init', 'login'] as const) {
      vi.spyOn(PlatMgr.inst, step).mockImplementation(() => {
        throw new Error('broken host');
      });
    }
    await until(inGame);
    expect(said.filter((line) => line.includes('broken host'))).toHaveLength(2);
  });
});

describe('the gates', () => {
  test('consent holds the change of scene, the ads and the login at the operator, and is kept at once', async () => {
    const init = vi.fn();
    vi.stubGlobal('kavo', { Sdk: { ...OPERATOR, init } });
    const first = await start({ app: onChannel(Channel.OPPO) });
    const ads = vi.spyOn(first.AdMgr.inst, 'init');
    await first.until(() => first.wave.mock.calls.length);
    const [key, agree] = first.show.mock.calls[0] as [UI, () => void];
    const begun = (): number[] => [sceneChanges(), ads.mock.calls.length, init.mock.calls.length];
    expect([key, begun()]).toEqual([UI.PRIVACY_VIEW, [0, 0, 0]]);
    agree();
    agree();
    await first.until(sceneChanges);
    expect(begun()).toEqual([1, 1, 1]);

    const store = new Map<string, string>();
    const quick = await start({ app: onChannel(Channel.XM), store });
    quick.game.step(1 / 60);
    quick.DataMgr.inst.setValue(Value.PRIVACY, true);
    (quick.show.mock.calls[0] as [UI, () => void])[1]();
    expect(sceneChanges()).toBe(1);
    await quick.until(quick.inGame);

    const next = await start({ app: onChannel(Channel.XM), store });
    await next.until(next.inGame);
    expect(next.show.mock.calls).toEqual([[UI.MATCH_VIEW]]);
  });

  test('a consent screen that failed to load is asked for again, by the retry and when all files have come', async () => {
    let offline = true;
    const gate = (url: string): void => {
      if (offline && !url.includes('/start/')) throw new Error('offline');
    };
    const { game, until, wave, show } = await start({ app: onChannel(Channel.OPPO), gate });
    // Like a screen that can't be loaded, it is asked for and doesn't open.
    show.mockImplementation(() => {});
    await until(() => game.node('btnRetry'));
    offline = false;
    game.tap('btnRetry');
    expect(show).toHaveBeenCalledTimes(2);
    await until(() => wave.mock.calls.length);
    expect(show.mock.calls.map(([key]) => key)).toEqual(Array(3).fill(UI.PRIVACY_VIEW));
  });

  test('the native login holds the save record and the managers, and counts once', async () => {
    vi.stubGlobal('nativeShell', { call: () => false });
    const app = { ...onChannel(Channel.IOS), CHECK_LOGIN: true };
    const { until, wave, EventMgr, DataMgr } = await start({ app });
    await until(() => said.includes('_isLoginSucess: false'));
    expect([wave.mock.calls.length, DataMgr.inst.isinit()]).toEqual([0, false]);
    EventMgr.inst.fire(Evt.LOGIN_SUCESS);
    EventMgr.inst.fire(Evt.LOGIN_SUCESS);
    await until(sceneChanges);
    expect([wave.mock.calls.length, sceneChanges()]).toEqual([1, 1]);
  });

  test('a native shell may call back while the game loads', async () => {
    const shell = new NativeShellStandIn();
    const { game, until, inGame } = await start({ app: onChannel(Channel.GF) });
    for (const callback of ['onAndroidPause', 'onVideoShow', 'onVideoClose', 'onFullOver', 'onInsertComplete']) {
      shell.tell(callback);
      game.step(0.5);
    }
    await until(inGame);
    expect(said.filter((line) => line.includes('Error'))).toEqual([]);
  });

  test.each([true, false])("Huawei's login decides about the game (succeeds: %s)", async (succeeds) => {
    const store = new Map([['tekrpulo', JSON.stringify({ [Value.PRIVACY]: true })]]);
    const { until, show, PlatMgr } = await start({ app: onChannel(Channel.HW), store });
    const login = vi.spyOn(PlatMgr.inst, 'login').mockImplementation((cb) => cb?.(succeeds));
    await until(() => login.mock.calls.length);
    expect([sceneChanges(), show.mock.calls.some(([key]) => key === UI.LOGIN)]).toEqual([Number(succeeds), !succeeds]);
  });
});

describe('the game scene', () => {
  const REPLY = { openid: 'someone', isWight: 1, adopen: 0 };

  test('finds everything running: sound, guide, ads, the offline game and a login by an operator who came late', async () => {
    const wx = new WeChatStandIn();
    vi.stubGlobal('wx', wx);
    const store = new Map([['tekrpulo', JSON.stringify({ sound: { music: true } })]]);
    const run = await start({ store, app: { SERVER_URL: 'https://game.example/' } });
    run.Ad.VIDEO = 'video-unit';
    const guide = vi.spyOn(run.GuideMgr.inst, 'init');
    const update = vi.spyOn(run.MapMgr.inst, 'update');
    await run.until(run.inGame);
    expect([run.AudioMgr.inst.getMusicToggle(), guide.mock.calls.length]).toEqual([false, 1]);
    expect(wx.videos).toHaveLength(1);

    update.mockClear();
    run.stage.step(0.02);
    expect(update.mock.calls).toEqual([[0.02]]);

    const fetch = vi.fn(() => new Promise(() => {}));
    vi.stubGlobal('fetch', fetch);
    const init = vi.fn((...args: unknown[]) => (args[4] as (reply: LoginReply) => void)(REPLY));
    vi.stubGlobal('kavo', { Sdk: { ...OPERATOR, init } });
    run.game.step(3);
    expect(init).toHaveBeenCalledOnce();
    expect(fetch).toHaveBeenCalledWith(
      'https://game.example/enter',
      expect.objectContaining({ body: '{"openid":"someone"}' }),
    );
  });

  test.each(['at once', 'in the game'])("takes the operator's answer when it comes %s", async (when) => {
    let answer = (): void => {};
    const Sdk = {
      init(...args: unknown[]) {
        answer = () => (args[4] as (reply: LoginReply) => void)(REPLY);
        if (when === 'at once') answer();
      },
      getLimitConfig: (_: string, cb: (config: LimitConfig) => void) => cb({ wzyc: '2' }),
      getNavigateConfigs: (_: number, cb: (list: object[]) => void) => cb([{ id: 7 }]),
      navigateShow() {},
      reportOnceEvent: vi.fn(),
    };
    vi.stubGlobal('kavo', { Sdk });
    const { game, until, inGame, App, GameMgr } = await start();
    await until(inGame);
    if (when !== 'at once') answer();
    expect(GameMgr.inst).toMatchObject({ kavoSdkOpenId: 'someone', sensitiveAdUser: false, dcList: [{ id: 7 }] });
    expect([App.NO_AD, GameMgr.inst.getLimitConfig().wzyc]).toEqual([true, 2]);
    expect(Sdk.reportOnceEvent.mock.calls.map(([id]) => id)).toEqual([1002]);
    expect(game.node('Node_GM') !== undefined).toBe(when === 'at once');
  });

  test('lets a guest in an online room stay who he is there, and names him when he has left', async () => {
    let answer = (): void => {};
    const init = (...args: unknown[]): void => {
      answer = () => (args[4] as (reply: LoginReply) => void)(REPLY);
    };
    vi.stubGlobal('kavo', { Sdk: { ...OPERATOR, init } });
    const { game, until, inGame, HttpMgr, NetMgr } = await start();
    await until(inGame);
    const sendLogin = vi.spyOn(HttpMgr.inst, 'sendLogin');
    NetMgr.inst.roomid = 123456;
    answer();
    game.step(3);
    expect(sendLogin).not.toHaveBeenCalled();
    NetMgr.inst.roomid = 0;
    game.step(3);
    expect(sendLogin.mock.calls).toEqual([['someone']]);
  });

  test('a login at the operator that has failed for good brings the switches, and names nobody', async () => {
    const Sdk = {
      ...OPERATOR,
      init: (...args: unknown[]) => (args[4] as (reply: LoginReply) => void)({ err: 2012, openid: 'nobody' }),
      getLimitConfig: (_: string, cb: (config: LimitConfig) => void) => cb({ wzyc: '2' }),
    };
    vi.stubGlobal('kavo', { Sdk });
    const { until, inGame, GameMgr, PlatMgr, HttpMgr } = await start();
    const sendLogin = vi.spyOn(HttpMgr.inst, 'sendLogin');
    await until(inGame);
    expect([GameMgr.inst.getLimitConfig().wzyc, GameMgr.inst.kavoSdkOpenId, PlatMgr.inst.openId]).toEqual([
      2,
      '',
      '-1',
    ]);
    expect(sendLogin).not.toHaveBeenCalledWith('nobody');
  });

  test.each([
    [{ DEBUG: true }, true, true],
    [{ DEBUG: true }, false, false],
    [onChannel(Channel.TEST), false, true],
  ])('with %j (in development: %s) has the debug corner: %s', async (app, development, corner) => {
    vi.stubEnv('DEV', development);
    const { game, until, inGame, show } = await start({ app });
    await until(inGame);
    vi.unstubAllEnvs();
    if (game.node('Node_GM')) game.tap('Node_GM');
    expect(show.mock.calls.some(([key]) => key === UI.GM)).toBe(corner);
  });

  test('saves what changes while the host hides the game', async () => {
    const wx = new WeChatStandIn();
    vi.stubGlobal('wx', wx);
    const store = new Map<string, string>();
    const { until, inGame, EventMgr, DataMgr } = await start({ store });
    await until(inGame);
    EventMgr.inst.on(Evt.GAME_HIDE, () => DataMgr.inst.setValue(Value.POWER, 1));
    wx.hide();
    expect(JSON.parse(store.get('tekrpulo') ?? '').power).toBe(1);
  });

  test("passes on the host's coming and going, and a friend's room only if it is a number", async () => {
    const wx = new WeChatStandIn();
    vi.stubGlobal('wx', wx);
    const { until, inGame, EventMgr, LogicMgr } = await start();
    await until(inGame);
    const heard: string[] = [];
    for (const key of [Evt.GAME_HIDE, Evt.GAME_SHOW, Evt.NOTIFY_ENTER_NET_ROOM] as const) {
      EventMgr.inst.on(key, () => heard.push(Evt[key]));
    }
    wx.hide();
    wx.show({ roomId: '123456' });
    wx.show({ roomId: '1&x=2' });
    expect(heard).toEqual(['GAME_HIDE', 'GAME_SHOW', 'NOTIFY_ENTER_NET_ROOM', 'GAME_SHOW']);
    expect(LogicMgr.inst.friendRoomId).toBe('123456');
  });
});
