/*
 * Drives `TimerMgr` by hand, one `update` per frame with an invented frame time, and checks in
 * which passes callbacks run. The first pass after a timer is made only takes it in, so most tests
 * spend one on that before they expect anything. All tests share the singleton, which is emptied
 * before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { TimerMgr } from './TimerMgr';

const timers = TimerMgr.inst;
const FRAME = 1 / 60;

beforeEach(() => timers.init());

/** In which passes a callback ran, counted from 1. */
function passes(dt: number, count: number, cb: ReturnType<typeof vi.fn>): number[] {
  const ran: number[] = [];
  for (let pass = 1; pass <= count; pass++) {
    const before = cb.mock.calls.length;
    timers.update(dt);
    if (cb.mock.calls.length > before) ran.push(pass);
  }
  return ran;
}

test('a pass lets time go on or fires, never both; the first one only takes the timer in', () => {
  const every = vi.fn();
  timers.loop(1, every);
  // Pass 1 takes the timer in, 2 and 3 bring it to 1 second, and 4 fires. Each further round costs
  // two passes of time and one that fires, hence steps of 3.
  expect(passes(0.5, 10, every)).toEqual([4, 7, 10]);

  const each = vi.fn();
  timers.loop(1, each);
  timers.update(0);
  // Sixty frames fill the second and the 61st fires, so a one-second loop takes 61 frames.
  expect(passes(FRAME, 183, each)).toEqual([61, 122, 183]);
});

// With passes of 0.5 seconds, the delayed loop needs 1.5 seconds at first: passes 2 to 4 collect
// them and 5 fires. Its time then goes back to the delay, not to 0, so one pass of waiting is
// enough from there on.
test.each([
  ['once', (cb: () => void) => timers.once(0, cb), [2]],
  ['once, later', (cb: () => void) => timers.once(1, cb), [4]],
  ['a delayed loop', (cb: () => void) => timers.delayLoop(0.5, 1, cb), [5, 7, 9]],
  ['a counted loop', (cb: () => void) => timers.loopTimes(0.5, 2, cb), [3, 5]],
  ['no count is for ever', (cb: () => void) => timers.loopTimes(0.5, 0, cb), [3, 5, 7, 9]],
] as const)('%s', (_name, start, expected) => {
  const cb = vi.fn();
  start(cb);
  expect(passes(0.5, 9, cb)).toEqual(expected);
});

test('a long frame fires a loop once and is not caught up with', () => {
  const cb = vi.fn();
  timers.loop(1, cb);
  timers.update(0);
  // Pass 1 brings 5 seconds at once. Pass 2 fires a single time and sets the time to 0, so the 4
  // seconds left over are lost.
  expect(passes(5, 3, cb)).toEqual([2]);
});

test('updaters get the frame time, run in their order and may remove each other', () => {
  const later = vi.fn();
  let key = 0;
  const first = vi.fn(() => {
    // Taking `later` out in the middle of a pass keeps it from running in that same pass. `added`
    // waits in the pending list and first runs in the next one.
    timers.remove(key);
    timers.addUpdater(added);
  });
  const added = vi.fn();
  timers.addUpdater(first);
  key = timers.addUpdater(later);
  timers.update(0.1);
  timers.update(0.2);
  expect([first.mock.calls, later.mock.calls, added.mock.calls]).toEqual([[[0.2]], [], []]);
  timers.removeByCb(first);
  timers.update(0.3);
  expect(added.mock.calls).toEqual([[0.3]]);
});

test('timers go with their host, by callback, and before they were taken in', () => {
  const cb = vi.fn();
  const node = new Node();
  const host = {};
  timers.loop(0, cb, node);
  timers.loop(0, cb, host);
  timers.remove(timers.loop(0, cb));
  // Only takes the timers in. They would fire in the next pass, so both must go before it: one
  // through its destroyed node, the other through `removeByHost`.
  timers.update(1);
  node.destroy();
  timers.removeByHost(host);
  timers.update(1);
  timers.loop(0, cb, host);
  // This timer is still pending, so the removal has to search that list too.
  timers.removeByCb(cb);
  timers.update(1);
  timers.update(1);
  expect(cb).not.toHaveBeenCalled();
});

test('a callback that fails is reported, and the others go on', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const cb = vi.fn();
  timers.once(0, () => {
    throw new Error('broken');
  });
  timers.once(0, cb);
  timers.update(0);
  timers.update(0);
  expect([cb.mock.calls.length, log.mock.calls.length]).toEqual([1, 1]);
  log.mockRestore();
});
