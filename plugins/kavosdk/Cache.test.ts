/*
 * Runs the SDK against a pretend operator on a fake clock and checks when counts leave, what the
 * store holds meanwhile, and what comes back after a failure. A test sets `operator.line` to
 * choose how requests fare, reports through `Sdk`, and lets seconds go by with `pass`. What
 * reached the operator is then compared with the record under `KAVOCACHE`, which has to hold all
 * counts not yet known to have arrived.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { Operator } from '../../tests/support/operator';
import type { SuggestItem } from './replies';

const ITEM: SuggestItem = { id: 5, adtype: 3, gameid: 1, adgameid: 2, name: '另一个游戏', icon: 'icon.png' };
const MARKS = { adtype: 3, gameid: 1, adgameid: 2 };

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
 * An emptied store holds '', which `JSON.parse` would refuse, so it reads as null.
 */
const stored = () => JSON.parse(operator.store.get('KAVOCACHE') || 'null');

describe('uploads', () => {
  test('wait for a login and for two seconds, then bring everything at once', async () => {
    operator.line = 'down';
    const { Sdk } = await operator.start();
    // A falsy parameter is left out of the event, so the 0 is missing from what is stored.
    Sdk.reportEvent(2001, 'double', 0);
    await operator.pass(14);
    expect([operator.take('uploadData'), stored().events]).toEqual([[], [{ eventId: 2001, param1: 'double' }]]);
    operator.line = 'good';
    await operator.pass(1);
    // The login has just succeeded and the record is 15 seconds old, past the first pause, so this
    // event's own `flush` takes both along.
    Sdk.reportEvent(2002, 7, 'x');
    await operator.pass(0);
    expect(operator.events).toEqual([
      [2001, 'double'],
      [2002, 7, 'x'],
    ]);
    expect([operator.store.get('KAVOCACHE'), operator.take('uploadData')]).toEqual([
      '',
      [{ data: expect.objectContaining({ alivetime: 15, onlinetime: 15, flushTime: Date.now() }) }],
    ]);
  });

  test('come every two seconds at most, and every five after the fifth', async () => {
    const { Sdk } = await operator.start();
    const gaps: number[] = [];
    // `gaps` holds moments since the start. Each upload begins a fresh record, whose `flushTime`
    // starts the next pause: five of 2 seconds lead to 10, then each of 5 leads to 15, 20 and 25.
    for (let tenths = 0; gaps.length < 8; tenths++) {
      Sdk.reportEvent(1);
      if (operator.take('uploadData').length) gaps.push(tenths / 10);
      await operator.pass(0.1);
    }
    expect(gaps).toEqual([2, 4, 6, 8, 10, 15, 20, 25]);
  });

  test.each([500, 401, 'down', { body: '<html>' }, { body: '{"err":3}' }] as const)(
    'that fail with %j lose nothing and bring nothing twice',
    async (line) => {
      const { Sdk } = await operator.start();
      // Three seconds outlast the first pause, so the first report uploads at once. The next ones
      // find `sent` set and go into the new record, hence a single upload below.
      await operator.pass(3);
      operator.line = line;
      Sdk.reportOnceEvent(1002);
      Sdk.navigateShow([ITEM]);
      Sdk.videoClick();
      await operator.pass(0);
      expect(operator.take('uploadData')).toHaveLength(1);
      Sdk.reportEvent(2001);
      // One showing was counted before the failure and two are added here, which makes the 3
      // below.
      Sdk.navigateShow([ITEM, ITEM]);
      operator.line = 'good';
      await operator.pass(80);
      expect(operator.events).toEqual([[1002], [2001]]);
      const [{ data } = {}] = operator.take('uploadData');
      expect(data).toMatchObject({ creativeShow: { 5: { ...MARKS, show: 3 } }, userVideo: { videoclickCount: 1 } });
      expect(operator.store.get('KAVOCACHE')).toBe('');
    },
  );

  test('that nobody answers are not sent again', async () => {
    const { Sdk } = await operator.start();
    await operator.pass(3);
    operator.line = 'silent';
    Sdk.reportEvent(1);
    await operator.pass(1);
    Sdk.reportEvent(2);
    expect(stored().events).toEqual([{ eventId: 1 }, { eventId: 2 }]);
    // This stops 59 seconds after the upload, just before the request is given up. The timeout
    // then counts as arrival, so event 1 is dropped and only event 2 goes out.
    await operator.pass(58);
    operator.line = 'good';
    await operator.pass(40);
    expect(operator.events).toEqual([[2]]);
  });
});

describe('what is counted', () => {
  test('outlasts the run, also when the game ends in the middle of an upload', async () => {
    const first = await operator.start();
    expect([first.Sdk.reportOnceEvent(1002), first.Sdk.reportOnceEvent(1002)]).toEqual([true, false]);
    await operator.pass(3);
    operator.line = 'silent';
    // `flush` saves before it uploads, and the store is not emptied until an answer comes, so the
    // next run finds both events there.
    first.Sdk.reportEvent(2001);
    await operator.pass(1);

    operator.line = 'good';
    const second = await operator.start();
    expect(second.Sdk.reportOnceEvent(1002)).toBe(false);
    second.Sdk.reportEvent(2002);
    await operator.pass(40);
    expect(operator.events).toEqual([[1002], [2001], [2002]]);
  });

  test('before the login begins counts too', async () => {
    vi.resetModules();
    const { Sdk } = await import('./Sdk');
    // `Cache.init` replaces `data` with the stored record, so a count made before it must come
    // back from the store.
    Sdk.reportOnceEvent(45);
    Sdk.init('nelq', 0, '1.0', undefined, () => {});
    Sdk.reportEvent(2001);
    await operator.pass(40);
    expect(operator.events).toEqual([[45], [2001]]);
  });

  test('stays small without a login, and is written once a second at most', async () => {
    operator.line = 'down';
    const { Sdk } = await operator.start();
    operator.writes = 0;
    for (let n = 1; n <= 10_000; n++) {
      Sdk.reportEvent(n);
      Sdk.navigateShow([ITEM]);
      if (n % 1000 === 0) await operator.pass(0.5);
    }
    // The loop lasts 5 seconds: one write at its start and one for each second make 6.
    expect(operator.writes).toBeLessThanOrEqual(6);
    await operator.pass(1);
    const { events, creativeShow } = stored();
    expect([events.length, events.at(-1), creativeShow[5].show]).toEqual([500, { eventId: 10_000 }, 10_000]);
  });

  test('survives a damaged store', async () => {
    // `events` is no list and `alivetime` no number, so both start afresh, while `share` is kept.
    operator.store.set('KAVOCACHE', '{"events":7,"share":{"3":2},"alivetime":"x"}').set('KAVOREPORT', '{');
    const { Sdk } = await operator.start();
    expect(Sdk.reportOnceEvent(1)).toBe(true);
    await operator.pass(3);
    Sdk.reportEvent(2);
    await operator.pass(0);
    expect(operator.take('uploadData')).toEqual([{ data: expect.objectContaining({ alivetime: 3, share: { 3: 2 } }) }]);
    expect(operator.events).toEqual([[1], [2]]);
  });

  test('tells a video that was watched before any click', async () => {
    const { Sdk } = await operator.start();
    Sdk.videoFinish();
    // The click count is 0 by now, not undefined, so `countVideo` keeps the first finish instead
    // of starting over.
    Sdk.videoFinish();
    Sdk.videoClick();
    expect(stored().userVideo).toMatchObject({ videochangeCount: 1 });
    await operator.pass(1);
    expect(stored().userVideo).toMatchObject({ videoclickCount: 1, videochangeCount: 2 });
  });
});
