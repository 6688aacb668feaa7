/*
 * Checks the services that need no ads: finding the host, queues of work, the log, storing and
 * sending without a page, and dates. Hosts are played by globals that each test stubs, and the
 * hook below takes them away again, so that no test finds the host of another.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { quickGame } from '../../src/engine/host/mini/quickGame';
import type { Runtime } from '../../src/engine/host/mini/runtime';
import { EPlat } from './constants';
import { dateFmt } from './dates';
import { findHost } from './findHost';
import { Log } from './Log';
import { surroundings } from './surroundings';
import { Task } from './Task';

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

// With both `tt` and `wx` present the earlier one in the list counts. An unlisted provider falls
// back on vivo, and no global at all means a plain page.
test.each([
  [['tt', 'wx'], '', EPlat.TT],
  [['qg'], 'vivo', EPlat.VIVO],
  [['qg'], 'another one', EPlat.VIVO],
  [[], '', EPlat.WEB],
])('with %j, whose provider is "%s", the host is number %i', (names, provider, platId) => {
  for (const name of names) vi.stubGlobal(name, { getProvider: () => provider });
  expect(findHost().platId).toBe(platId);
});

test('work of one queue comes one after the other, and of another at once', () => {
  const done: (() => void)[] = [];
  const begun: string[] = [];
  // Work gets a function that ends it. The test keeps these in `done`, in the order in which work
  // began, and so decides when each is over.
  const work = (name: string) => (end: () => void) => {
    begun.push(name);
    done.push(end);
  };
  Task.start(work('first'), Task.BANNER);
  Task.start(work('second'), Task.BANNER);
  Task.start(work('other'), Task.INSERT);
  expect(begun).toEqual(['first', 'other']);
  done[0]?.();
  // Ending the same work twice must count once. Otherwise the second call would also end "second",
  // which has just begun, and the queue would look empty.
  done[0]?.();
  expect([begun, Task.isExsit(Task.BANNER)]).toEqual([['first', 'other', 'second'], true]);
  // Index 2 belongs to "second", since "other" began before it. With its end the queue is empty,
  // so "third" begins at once.
  done[2]?.();
  expect(Task.isExsit(Task.BANNER)).toBe(false);
  Task.start(work('third'), Task.BANNER);
  expect(begun.at(-1)).toBe('third');
});

test('the log is silent until it is switched on, and then knows where it was asked', () => {
  const said = vi.spyOn(console, 'log').mockImplementation(() => {});
  Log.log('a');
  Log.init(false);
  Log.log('b');
  expect(said).not.toHaveBeenCalled();
  Log.init(true);
  // Once switched on, the log stays on: this false changes nothing, and "c" is still written.
  Log.init(false);
  Log.log('c');
  expect(said.mock.calls).toEqual([['c']]);
  // A function with a name of its own, because that name is what `__func` is expected to give.
  function showBanner(): unknown[] {
    return [Log.__func, Log.__file];
  }
  expect(showBanner()).toEqual(['showBanner', 'services.test']);
});

test('a host without a page stores, sends and tells of the player by its own means', async () => {
  const store = new Map<string, string>();
  const listeners: (() => void)[] = [];
  const answers = [
    ({ success }: Record<string, (answer: object) => void>) => success?.({ statusCode: 200, data: '{}' }),
    ({ fail }: Record<string, (answer: object) => void>) => fail?.({ errMsg: 'request:fail timeout' }),
    ({ fail }: Record<string, (answer: object) => void>) => fail?.({ errMsg: 'request:fail' }),
    () => {
      throw new Error('the address is not allowed');
    },
  ];
  vi.stubGlobal('fetch', undefined);
  vi.stubGlobal('wx', {
    // Gives an empty text for an unknown key, which `read` has to turn into null.
    getStorageSync: (key: string) => store.get(key) ?? '',
    setStorageSync: (key: string, text: string) => store.set(key, text),
    request: vi.fn((options) => answers.shift()?.(options)),
    onShow: (listener: () => void) => listeners.push(listener),
    onHide: (listener: () => void) => listeners.push(listener),
  });
  const host = surroundings();
  host.write('key', 'text');
  expect([host.read('key'), host.read('other')]).toEqual(['text', null]);
  const send = () => host.send({ method: 'POST', url: 'https://operator.example/enter', headers: {}, body: '{}' });
  // The sends run one after the other, so each takes the next of `answers`: a success, a timeout,
  // a failure and a throw. The last two must look alike to the caller.
  expect([await send(), await send(), await send(), await send()]).toEqual([
    { status: 200, text: '{}' },
    'timeout',
    'error',
    'error',
  ]);
  const [show, hide] = [vi.fn(), vi.fn()];
  host.watch(show, hide);
  // `onShow` is registered first and `onHide` second, so index 1 is the listener for hiding.
  listeners[1]?.();
  expect([show.mock.calls.length, hide.mock.calls.length]).toEqual([0, 1]);
});

test("a phone maker's host is asked in the game's words for it, though it has fetch as well", async () => {
  const request = ({ success }: { success(answer: object): void }) => success({ statusCode: 200, data: '{}' });
  // This `fetch` rejects, which a page's `send` would report as an error. A status of 200
  // therefore proves that the request went through the host.
  vi.stubGlobal('fetch', vi.fn().mockRejectedValue(new TypeError('a page would ask by itself')));
  vi.stubGlobal('qg', quickGame({ request } as unknown as Runtime));
  const asked = { method: 'POST', url: 'https://operator.example/enter', headers: {} } as const;
  expect(await surroundings().send(asked)).toEqual({ status: 200, text: '{}' });
});

test.each([
  ['yyyyMMdd', '20260307'],
  ['yy-M-d hh:mm:ss.S q', '26-3-7 09:05:01.20 1'],
])('the pattern "%s" writes %s', (pattern, text) => {
  // Months count from 0, so 2 is March, in quarter floor(2 / 3) + 1 = 1. A single letter pads
  // nothing, so M gives 3, while hh gives 09 and yy keeps the last two digits of 2026.
  expect(dateFmt(new Date(2026, 2, 7, 9, 5, 1, 20), pattern)).toBe(text);
});
