import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { launch } from './support/launch';
import { Operator } from './support/operator';

vi.setConfig({ testTimeout: 60_000 });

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
async function start(line: Operator['line'] | 'none', store = new Map<string, string>()) {
  Reflect.deleteProperty(globalThis, 'kavo');
  const run = await launch({ store });
  const operator = new Operator(undefined, store);
  operator.settings = { switches: { wzyc: '2' }, login: { isWight: 1 } };
  if (line === 'none') vi.stubEnv('VITE_OPERATOR_URL', '');
  else operator.line = line;
  await import('../plugins/kavosdk/main');
  await run.until(run.inGame);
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
  expect([GameMgr.inst.getLimitConfig().wzyc, App.NO_AD, operator.sent.length]).toEqual([0, false, requests]);
});

test('a good operator changes the game, knows the player again, and hears every event once', async () => {
  const { until, App, GameMgr, PlatMgr, operator, Sdk } = await start('good');
  await until(() => App.NO_AD && GameMgr.inst.getLimitConfig().wzyc === 2);
  const { openId } = PlatMgr.inst;
  expect(openId).toBe(Sdk.openId);

  const upload = async (counted: typeof Sdk, id: number): Promise<void> => {
    vi.setSystemTime(Date.now() + 3000);
    counted.reportEvent(id);
    await new Promise((resolve) => setTimeout(resolve));
  };
  await upload(Sdk, 76);
  const next = await start('good', operator.store);
  await next.until(() => next.App.NO_AD);
  await upload(next.Sdk, 77);
  expect(next.PlatMgr.inst.openId).toBe(openId);
  // The first game has begun or not: that depends on the computer.
  const ids = [...operator.events, ...next.operator.events].map(([id]) => id).filter((id) => Number(id) < 2000);
  expect(ids).toEqual([1002, 76, 77]);
});
