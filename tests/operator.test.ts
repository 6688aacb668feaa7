/*
 * Starts the whole program together with the operator's script and checks what the game does with
 * a good, silent, failing or absent operator. `start` brings up one run, and the tests then move
 * the game by `step`, the clock by `setSystemTime` and wait for real timers in between. A second
 * start with the same store stands for the same player coming back. The later tests read what the
 * operator or its server has received, in order.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ByteDanceStandIn } from '../hosts/ByteDanceStandIn';
import { KuaishouStandIn } from '../hosts/KuaishouStandIn';
import { OperatorServer } from '../server/OperatorServer';
import { GameModeType } from '../src/foundation/define/GameDefine';
import { Report } from '../src/foundation/define/Report';
import { UI } from '../src/foundation/define/UIDefine';
import { ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { FetchedServer } from './support/FetchedServer';
import { launch } from './support/launch';
import { Operator } from './support/operator';

vi.setConfig({ testTimeout: 60_000 });

/**
 * One host for the whole file, as the table of a test is built before any test runs. Its `mood` is
 * therefore set anew where it matters.
 */
const KUAISHOU = new KuaishouStandIn();

beforeEach(() => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // The script counts the time between uploads by the clock.
  vi.useFakeTimers({ toFake: ['Date'] });
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/** Starts the whole program, and then the operator's real script, which comes late. */
async function start(line: Operator['line'] | 'none', store = new Map<string, string>(), server?: OperatorServer) {
  // The script leaves its object under this name, and one from an earlier start must not be taken
  // for the new one.
  Reflect.deleteProperty(globalThis, 'kavo');
  const run = await launch({ store });
  const operator = new Operator(undefined, store, server);
  // The switch is sent as text; the game has to turn it into the number 2, which a test below
  // waits for.
  operator.settings = { switches: { wzyc: '2' }, login: { isWight: 1 } };
  // Without an address the game has nobody to ask, which is why the case 'none' expects no
  // request. The other lines keep the address and change how the operator answers.
  if (line === 'none') vi.stubEnv('VITE_OPERATOR_URL', '');
  else operator.line = line;
  await import('../plugins/kavosdk/main');
  await run.until(run.inGame);
  // Can be read only now, because the script that sets it was imported after the program was
  // launched.
  const { Sdk } = Reflect.get(globalThis, 'kavo');
  return { ...run, operator, Sdk };
}

test.each([
  ['none', 0],
  ['silent', 1],
  [500, 1],
] as const)('the game starts on its own switches when the operator is %j', async (line, requests) => {
  const { operator, game, GameMgr, App } = await start(line);
  game.step(2);
  // 0 and false are the game's own values. A silent or failing operator has been asked just once
  // by then.
  expect([GameMgr.inst.getLimitConfig().wzyc, App.NO_AD, operator.sent.length]).toEqual([0, false, requests]);
});

test.each([
  ["lets a player of ByteDance into its rooms as the device's guest", 'BYTE', { tt: new ByteDanceStandIn() }],
  ['knows a player of Kuaishou whose line was missing at the start', 'KS_M', { ks: KUAISHOU, kwaigame: KUAISHOU }],
])('without the operator the game server still %s, as soon as he wants a room', async (_, channel, host) => {
  const server = new FetchedServer();
  // The host refuses during the start and grants once the main view is there, so the login has to
  // be made up for later, when the player wants a room.
  KUAISHOU.mood = 'refuses';
  const store = new Map([['tekrpulo', '{"guide":{"state":3}}']]);
  for (const [name, each] of Object.entries(host)) vi.stubGlobal(name, each);
  vi.stubEnv('CHANNEL', channel);
  vi.stubEnv('VITE_SERVER_HOST', 'https://games.example');
  const { until, game, HttpMgr } = await start('down', store);
  // Keeps the `fetch` that `start` has left in place. Only requests to the game server's address
  // go to `server`; all the others still pass through the kept one.
  const content = fetch;
  vi.stubGlobal('fetch', (url: string, options: object) =>
    url.startsWith('https://games.example') ? server.fetch(url, options) : content(url, options),
  );
  await until(() => game.node('MainView'));
  KUAISHOU.mood = 'grants';
  const { openNewRoom } = await import('../src/net/rooms/roomRoads');
  const asked = vi.spyOn(HttpMgr.inst, 'getServerInfo');
  openNewRoom(ROOM_TYPE.NORAMLE);
  // Goes on for at most nine seconds of game time and stops as soon as the server's details are
  // asked for. Only `Date` is faked, so the clock has to be moved by hand, while the real pause of
  // 10 ms lets replies arrive.
  for (let seconds = 0; seconds < 9 && !asked.mock.calls.length; seconds++) {
    vi.setSystemTime(Date.now() + 1000);
    game.step(1);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
  expect(asked).toHaveBeenCalledOnce();
  // On Kuaishou the player is logged in by the host's account, on ByteDance as a guest by the
  // account kept in the store.
  expect(HttpMgr.inst.loggedInAs).toBe(channel === 'KS_M' ? KUAISHOU.account : store.get('Account'));
});

test('a good operator changes the game, knows the player again, and hears every event once', async () => {
  const { until, App, GameMgr, PlatMgr, operator, Sdk } = await start('good');
  await until(() => App.NO_AD && GameMgr.inst.getLimitConfig().wzyc === 2);
  const { openId } = PlatMgr.inst;
  expect(openId).toBe(Sdk.openId);

  const upload = async (counted: typeof Sdk, id: number): Promise<void> => {
    // Uploads are spaced by the clock, so it jumps three seconds before the event. The empty
    // timeout then lets the pending promises run.
    vi.setSystemTime(Date.now() + 3000);
    counted.reportEvent(id);
    await new Promise((resolve) => setTimeout(resolve));
  };
  await upload(Sdk, 76);
  // The new run gets the old store, and with it what the operator needs to know the player again.
  const next = await start('good', operator.store);
  await next.until(() => next.App.NO_AD);
  await upload(next.Sdk, 77);
  expect(next.PlatMgr.inst.openId).toBe(openId);
  // The first game has begun or not: that depends on the computer.
  const ids = [...operator.events, ...next.operator.events].map(([id]) => id).filter((id) => Number(id) < 2000);
  // 1002 comes once although there were two starts, and it comes before 76, so it belongs to the
  // first. 76 and 77 were reported in one run each, and neither may be repeated by the other.
  expect(ids).toEqual([1002, 76, 77]);
});

test("a switch changed in the backend's file changes the game at its next start, and its record is what was played", async () => {
  const folder = mkdtempSync(join(tmpdir(), 'operator-'));
  const file = join(folder, 'operator.json');
  // The server gets a function that reads the file, not its text, so a change made between two
  // starts can reach the game without a new server.
  const server = new OperatorServer(() => readFileSync(file, 'utf8'));
  const store = new Map([['tekrpulo', '{"guide":{"state":3}}']]);
  const setCloseSeconds = (wzyc: number): void => writeFileSync(file, JSON.stringify({ switches: { wzyc } }));

  /** Starts the game, sees how long a dialog can't be closed, and plays. */
  const run = async (seconds: number, mode: string): Promise<void> => {
    const { game, until, GameMgr, MapMgr, ViewMgr, operator } = await start('good', store, server);
    await until(() => game.node('MainView') && GameMgr.inst.getLimitConfig().wzyc === seconds);
    // The file changes while the game runs, which must not touch this run. The first run waits 2
    // seconds and writes 5, and the second one then has to start with 5.
    setCloseSeconds(seconds + 3);
    ViewMgr.inst.show(UI.LIMIT);
    await until(() => game.node('LimitView'));
    // Looks half a second before and half a second after the limit. With 2 seconds, the button is
    // missing at 1.5 and there at 2.5.
    game.step(seconds - 0.5);
    const isEarly = game.node('btnClose') !== undefined;
    game.step(1);
    expect([isEarly, game.node('btnClose') !== undefined]).toEqual([false, true]);

    const { quickStart } = await import('../src/offline_scene/quickStart');
    void quickStart(mode);
    await until(() => MapMgr.inst.hasStarted);
    // Enough time has to pass on the clock, or coming back to the game would send nothing yet.
    vi.setSystemTime(Date.now() + 3000);
    // The player comes back from another app.
    Reflect.get(globalThis, 'kavo').Api.plat.onShow();
    await until(() => operator.sent.some(({ path }) => path === 'uploadData'));
  };
  setCloseSeconds(2);
  await run(2, 'single');
  await run(5, 'double');
  rmSync(folder, { recursive: true });

  // The two events that each started game leaves in the record, in this order.
  const played = (mode: GameModeType) => [
    { eventId: Report.START_GAME, param1: mode },
    { eventId: Report.PLAYER_SKIN, param1: 1 },
  ];
  // Gives one list for each player. Both runs share a store and so count as one player, and the
  // loading is recorded only once, ahead of the two games.
  const records = server.players.map((openid) => server.uploadsOf(openid).flatMap(({ events = [] }) => events));
  expect(records).toEqual([
    [{ eventId: Report.LOAD_GAME[1] }, ...played(GameModeType.SINGLE), ...played(GameModeType.DOUBLE)],
  ]);
});
