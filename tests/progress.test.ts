import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { BattlePassType, FreeAdTaskType } from '../src/foundation/define/Const';
import { BUILD, KEYPAD_ACTION_FIND } from '../src/foundation/define/GameDefine';
import { Value } from '../src/foundation/save/DataDefine';
import { RECORD_REPLACED } from '../src/foundation/save/DataMgr';
import { FetchedServer } from './support/FetchedServer';
import { launch } from './support/launch';

vi.setConfig({ testTimeout: 60_000 });

let store: Map<string, string>;

/** Starts the whole game at noon of a day in May, on the same device as before. */
async function startOn(day: number) {
  vi.setSystemTime(new Date(2030, 4, day, 12));
  const run = await launch({ store });
  await run.until(run.inGame);
  const [pass, tickets] = [run.BattlePassMgr.inst, run.FreeADMgr.inst];
  const [titles, grade, actions] = [run.SkinNameMgr.inst, run.GradeMgr.inst, run.BuildActionMgr.inst];
  const state = () => ({
    passExp: pass.getExp(),
    games: [pass.getTaskValue(BattlePassType.PLAY_COUNT), tickets.getTaskValue(FreeAdTaskType.PLAY_COUNT)],
    ticketTasks: [...tickets.selGetTaskIdAll()],
    kept: structuredClone([
      pass.selGiftNormalIdAll(),
      tickets.getFreeAdCount(),
      titles.getCanUnlock(),
      grade.getInfo(),
      actions.getNetBuildActions(),
    ]),
  });
  return { ...run, pass, tickets, titles, grade, actions, state, waitForSave: () => run.game.step(3) };
}

beforeEach(() => {
  store = new Map();
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('a restart loses nothing and pays nothing; a new day renews the tasks and pays one login', async () => {
  const first = await startOn(1);
  const fresh = first.state();
  expect(fresh.passExp).toBe(100);
  first.pass.addTaskValue(BattlePassType.PLAY_COUNT);
  first.pass.getGiftRewardNormal(1);
  first.tickets.addTaskValue(FreeAdTaskType.PLAY_COUNT, 2);
  first.tickets.getTaskReward(1);
  first.titles.updatePasslvDiyu(20);
  first.grade.addExp(55);
  first.actions.useSkin(BUILD.CANNON, KEYPAD_ACTION_FIND);
  first.waitForSave();
  const evening = first.state();
  for (const [i, value] of evening.kept.entries()) expect(value).not.toEqual(fresh.kept[i]);

  expect((await startOn(1)).state()).toEqual(evening);

  const nextDay = await startOn(2);
  const morning = { ...evening, passExp: 200, games: [0, 0], ticketTasks: [] };
  expect(nextDay.state()).toEqual(morning);
  nextDay.waitForSave();
  expect((await startOn(2)).state()).toEqual(morning);
});

test("after midnight, what another page saves isn't a new day: finished tasks can still be claimed", async () => {
  const first = await startOn(1);
  first.pass.addTaskValue(BattlePassType.PLAY_COUNT, 5);
  first.tickets.addTaskValue(FreeAdTaskType.PLAY_COUNT, 2);
  first.waitForSave();
  const evening = first.state();
  vi.setSystemTime(new Date(2030, 4, 2, 0, 5));
  store.set('tekrpulo', JSON.stringify({ ...JSON.parse(store.get('tekrpulo') ?? ''), power: 1 }));
  first.waitForSave();
  expect([first.KeyMgr.inst.getKeyCount(), first.state()]).toEqual([1, evening]);
});

test('a device whose clock is years ahead renews the tasks of this one at its next start, not while it runs', async () => {
  const first = await startOn(1);
  first.tickets.addTaskValue(FreeAdTaskType.PLAY_COUNT, 2);
  const evening = first.state();
  first.DataMgr.inst.setValue(Value.LAST_LOGIN, Date.UTC(2032, 4));
  first.EventMgr.inst.fire(RECORD_REPLACED, false);
  expect(first.state()).toEqual(evening);
  first.waitForSave();
  expect((await startOn(1)).state().games).toEqual([0, 0]);
});

describe('a player who has played before, on a new phone', () => {
  const RECORD = { guide: { state: 3 }, currency: { coin: 900 }, lastLogin: Date.UTC(2030, 3) };

  /** Starts the game, in which the server's answer comes as late as `login` asks for it. */
  async function startOnNewPhone() {
    const server = new FetchedServer();
    server.records.set('anna', JSON.stringify(RECORD));
    const run = await launch({ store, app: { SERVER_URL: 'https://game.example/' } });
    const serveFile = fetch;
    vi.stubGlobal('fetch', (url: string, request: RequestInit & { body: string; headers: Record<string, string> }) =>
      url.startsWith('https:') ? server.fetch(url, request) : serveFile(url),
    );
    await run.until(() => run.game.node('MatchingView'));
    const login = async (): Promise<void> => {
      run.HttpMgr.inst.sendLogin('anna');
      await run.until(() => run.GameMgr.inst.getCurrentProp().coin === 900);
    };
    return { ...run, login };
  }

  test('may leave the matching screen of the tutorial as soon as the login tells who it is', async () => {
    const { game, until, login, MapMgr } = await startOnNewPhone();
    expect([MapMgr.inst.isGuideMode, game.node('btnClose')]).toEqual([true, undefined]);
    await login();
    game.tap('btnClose');
    await until(() => game.node('MainView'));
    expect(MapMgr.inst.isGuideMode).toBe(false);
  });

  test('may leave the tutorial itself', async () => {
    const { game, until, login, MapMgr } = await startOnNewPhone();
    await until(() => MapMgr.inst.hasStarted);
    expect(game.node('btnClose')).toBeUndefined();
    await login();
    game.tap('btnClose');
    await until(() => game.node('PauseView'));
    game.tap('btnMain');
    await until(() => game.node('MainView'));
  });
});
