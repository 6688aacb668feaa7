import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { StorageKey } from '../define/Const';
import { GameModeType } from '../define/GameDefine';
import { EventMgr } from '../events/EventMgr';
import { HttpMgr } from '../http/HttpMgr';
import { TimerMgr } from '../time/TimerMgr';
import { LogUtils } from '../utils/LogUtils';
import { BattlePassKey, LimitKey, UseSkinKey, Value } from './DataDefine';
import { DataMgr, RECORD_REPLACED } from './DataMgr';
import { defaults } from './defaults';
import type { GameDataRecord } from './GameDataRecord';
import type { Key } from './keyPath';

const HOUR = 3_600_000;

/** What lies on the device. */
let device: Map<string, string>;
let upload: MockInstance<HttpMgr['setData']>;
let data: DataMgr;

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2030, 0) });
  device = new Map();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => device.get(key) ?? null,
    setItem: (key: string, text: string) => device.set(key, text),
    removeItem: (key: string) => device.delete(key),
  });
  upload = vi.spyOn(HttpMgr.inst, 'setData');
  begin();
});

afterEach(() => {
  LogUtils.init(false);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Begins a new run of the game. */
function begin(): void {
  TimerMgr.inst.init();
  HttpMgr.inst.serverData = undefined;
  data = new DataMgr();
}

/** Begins a new run and loads the record, as the loading scene does. */
function start(): void {
  begin();
  data.getGameData();
  data.init();
}

/** Plays for some seconds, in each of which something changes. */
function play(seconds: number): void {
  for (let i = 0; i < seconds * 10; i++) {
    if (i % 10 === 0) data.markSave();
    vi.advanceTimersByTime(100);
    TimerMgr.inst.update(0.1);
  }
}

function store(record: Partial<GameDataRecord>): void {
  device.set(StorageKey.Data, JSON.stringify(record));
}

/** What lies there, without the books. */
function stored(): GameDataRecord {
  const { books, ...record } = JSON.parse(device.get(StorageKey.Data) ?? 'null');
  return record;
}

test('a new player gets the defaults, which are made anew for each record', () => {
  start();
  expect(stored()).toEqual(defaults());
  data.getValue(Value.SKINS).push(5);
  start();
  expect(data.getValue(Value.SKINS)).toEqual([0]);
  expect(defaults()[Value.SKINS]).toEqual([0]);
});

test('an older record gets what it lacks and keeps the rest', () => {
  store({ power: 2, dress: [0, 3], useSkin: { role: 3, ghost: 0 } });
  start();
  expect(stored()).toEqual({ ...defaults(), power: 2, dress: [0, 3], useSkin: { role: 3, ghost: 0 } });
});

test('key paths reach into the record', () => {
  start();
  data.setValue(Value.BATTLE_PASS, BattlePassKey.pro, '3', 7);
  data.setValue(Value.CURRENCY, 'coin', 20);
  expect(data.getValue(Value.BATTLE_PASS, BattlePassKey.pro, 3)).toBe(7);
  data.delValue(Value.USE_SKIN, UseSkinKey.ghost);
  play(2);
  expect(stored()).toMatchObject({ battlePass: { pro: { 3: 7 } }, currency: { coin: 20 }, useSkin: { role: 0 } });
  expect(stored().useSkin).not.toHaveProperty('ghost');
});

test('odd key paths do no harm', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  start();
  const before = stored();
  const get = data.getValue.bind(data) as (...path: Key[]) => unknown;
  const set = data.setValue.bind(data) as (...path: unknown[]) => void;
  LogUtils.init(true);

  set('power');
  data.delValue();
  expect(error.mock.calls.map(([text]) => text)).toEqual(Array(2).fill('[DataMgr] set data params too short:'));
  expect(get('skin', 'constructor')).toBeUndefined();
  expect(get('power', 'a', 'b')).toBeUndefined();
  set('power', 'a', 1);
  data.onSave();
  expect(stored()).toEqual(before);

  expect(get('car', 'useSkin')).toBeUndefined();
  expect(warn).toHaveBeenCalledOnce();
  expect(get('car')).toEqual({});

  set('__proto__', 'isRich', true);
  set('skin', '__proto__', 'isRich', true);
  expect({}).not.toHaveProperty('isRich');
  start();
  expect(get('skin', '__proto__', 'isRich')).toBe(true);
});

const MODE_COUNT = Object.values(GameModeType).length / 2;

test.each([
  ['never', -1, 0, 1],
  ['when all modes were open', Date.UTC(2022, 3, 14, 13), MODE_COUNT, 3],
  ['before there was a tutorial', Date.UTC(2022, 5, 14, 15), 0, 3],
  ['lately', Date.UTC(2022, 5, 14, 17), 0, 1],
])('a player who was last seen %s', (_, lastLogin, modesAsked, guide) => {
  store({ lastLogin });
  start();
  expect(Object.values(data.getValue(Value.UNLOCK_MODE_ASK))).toEqual(Array(modesAsked).fill(1));
  expect(data.getValue(Value.GUIDE)).toEqual({ state: guide });
});

test('changes are saved within a second or two, and uploaded about once a minute', () => {
  store({ power: 2 });
  start();
  data.setValue(Value.POWER, 1);
  play(2);
  expect(stored().power).toBe(1);
  play(50);
  expect(upload).not.toHaveBeenCalled();
  play(130);
  expect(upload).toHaveBeenCalledTimes(2);
  expect(upload.mock.lastCall?.[0]).toBe(device.get(StorageKey.Data));
});

test('a clock that is set back holds up neither saving nor uploading', () => {
  store({});
  start();
  vi.setSystemTime(Date.now() - HOUR);
  data.setValue(Value.POWER, 1);
  play(2);
  expect(stored().power).toBe(1);
  expect(upload).toHaveBeenCalledOnce();
});

test('a screen that reads and changes the record early loses nothing, and there is one save tick', () => {
  const tick = vi.spyOn(data, 'onSave');
  data.setValue(Value.PRIVACY, true);
  data.getGameData();
  data.init();
  expect(data.getValue(Value.PRIVACY)).toBe(true);
  tick.mockClear();
  play(11);
  expect(tick.mock.calls.length).toBeLessThanOrEqual(11);
});

test.each([
  ['', 0],
  [' twice, the first time with a clock that was ahead,', Date.UTC(2032, 0)],
])('a record that is thrown away%s is gone at the next start, and the server does not bring it back', (_, since) => {
  const record = { power: 1, origin: { played: { phone: 1 }, since } };
  store(record);
  start();
  data.reset();
  HttpMgr.inst.serverData = JSON.stringify(record);
  play(2);
  start();
  HttpMgr.inst.serverData = JSON.stringify(record);
  play(70);
  expect(data.getValue(Value.POWER)).toBe(5);
  expect(upload).toHaveBeenCalledOnce();
});

test('a player with a new phone gets the progress that the server has, however late it tells', () => {
  start();
  play(70);
  data.getGameData();
  data.init();
  play(70);
  start();
  play(70);
  expect(upload).not.toHaveBeenCalled();
  HttpMgr.inst.serverData = '{"power":1,"dress":[0,7]}';
  play(2);
  expect(stored()).toMatchObject({ ...defaults(), power: 1, dress: [0, 7], limit: expect.anything() });
  expect(upload).toHaveBeenCalledOnce();
  expect(JSON.parse(upload.mock.lastCall?.[0] ?? '')).toMatchObject({ power: 1, dress: [0, 7] });
});

test('the game hears once that the server copy has taken over, when that copy is complete', () => {
  const heard: unknown[] = [];
  EventMgr.inst.on(RECORD_REPLACED, () => heard.push([data.getValue(Value.POWER), data.getValue(Value.TASK)]));
  start();
  play(5);
  expect(heard).toEqual([]);
  HttpMgr.inst.serverData = '{"power":1}';
  play(5);
  EventMgr.inst.removeByEvent(RECORD_REPLACED);
  expect(heard).toEqual([[1, 1]]);
});

test('the server copy is there at once when the login was faster than the loading', () => {
  HttpMgr.inst.serverData = '{"power":1}';
  expect(data.getGameData()).toMatchObject({ power: 1 });
});

test.each([null, '', '{"pow', '[]', '{"r":1,"power":1}'])('a player of whom the server has %s is new', (serverData) => {
  start();
  HttpMgr.inst.serverData = serverData;
  data.setValue(Value.LIMIT, LimitKey.useCount, 2);
  play(70);
  expect(upload).toHaveBeenCalledOnce();
  expect(stored()).toMatchObject({ power: 5, limit: { useCount: 2 } });
});

test('a damaged record is kept, and the server copy takes its place', () => {
  const half = '{"power":1,"dre';
  device.set(StorageKey.Data, half);
  start();
  expect([...device.values()]).toContain(half);
  expect(data.getValue(Value.POWER)).toBe(5);
  HttpMgr.inst.serverData = '{"power":2}';
  play(2);
  expect(data.getValue(Value.POWER)).toBe(2);
  expect([...device.values()]).toContain(half);
});

test('what only counts on waits for the next change, for the player to leave, or for three minutes', () => {
  start();
  const write = vi.spyOn(localStorage, 'setItem');
  let seconds = 0;
  const count = (more: number): unknown => {
    for (let i = 0; i < more; i++) {
      data.count(Value.ONLINE_DAY_TIME, ++seconds);
      data.setValue(Value.BATTLE_PASS, BattlePassKey.pro, '3', 0);
      vi.advanceTimersByTime(1000);
      TimerMgr.inst.update(1);
    }
    return stored().onlineDayTime;
  };
  count(3);
  const saved = stored().onlineDayTime;
  write.mockClear();
  expect([count(100), data.getValue(Value.ONLINE_DAY_TIME), write.mock.calls.length]).toEqual([saved, 103, 0]);
  data.setValue(Value.POWER, 1);
  const savedAgain = count(2);
  expect(savedAgain).toBeGreaterThan(103);
  expect(count(4)).toBe(savedAgain);
  data.onHide();
  expect(stored().onlineDayTime).toBe(109);
  const writes = (): number => write.mock.calls.filter(([key]) => key === StorageKey.Data).length;
  expect(writes()).toBe(2);
  // A phone that dies says nothing. An hour must not take many of the few writes that a page has.
  data.onShow();
  expect(count(3600)).toBeGreaterThanOrEqual(3709 - 180);
  expect(writes()).toBeLessThanOrEqual(2 + 20);
});
