/*
 * Pins down what handlers on the event bus can rely on: their order, their removal, and what
 * happens when one fails, fires its key again or changes the list in mid-run. The tests share the
 * singleton bus, so it is emptied before each. Handlers made by `hear` write into `heard`, which
 * `fire` starts anew and returns.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Node } from '../../engine/tree/Node';
import { EventMgr } from './EventMgr';
import { Evt } from './Evt';

const bus = EventMgr.inst;
const KEY = 'key';
const a = { name: 'a' };
const b = { name: 'b' };
let heard: string[];

/** A handler that notes its own name and its host's. */
function hear(name: string, then?: () => void): (this: unknown) => void {
  // An arrow function would not do here: the host arrives as `this`, and without one only the name
  // is noted.
  return function (this: unknown) {
    heard.push(name + ((this as typeof a | undefined)?.name ?? ''));
    then?.();
  };
}

function fire(): string[] {
  // A handler that fires again must call the bus itself, or the notes so far would be lost.
  heard = [];
  bus.fire(KEY);
  return heard;
}

beforeEach(() => bus.init());

test('handlers run in the order they were added, as often as they were added, with what was fired', () => {
  const f = vi.fn();
  const g = hear('g');
  bus.on(Evt.VIDEO_RESULT, f);
  bus.fire(Evt.VIDEO_RESULT, false, 1004);
  bus.fire(String(Evt.VIDEO_RESULT), true);
  expect(f.mock.calls).toEqual([[false, 1004], [true]]);

  bus.on(KEY, g, a);
  bus.on(KEY, hear('h'), a);
  bus.on(KEY, g, a);
  expect(fire()).toEqual(['ga', 'ha', 'ga']);
  bus.remove(KEY, g, a);
  expect(fire()).toEqual(['ha']);
});

test('a callback is removed for one host or for all', () => {
  const f = hear('f');
  for (const host of [a, b]) bus.on(KEY, f, host);
  bus.remove(KEY, f, a);
  expect([bus.has(KEY, f, a), bus.has(KEY, f, b), fire()]).toEqual([false, true, ['fb']]);
  bus.on(KEY, f, a);
  bus.remove(KEY, f);
  expect([bus.has(KEY), fire()]).toEqual([false, []]);
});

test('a once-handler takes all others of its callback with it', () => {
  const f = hear('f');
  bus.on(KEY, f, b);
  bus.once(KEY, f, a);
  bus.once(KEY, f, b);
  // Three handlers were added, yet `b` is called once, and the second run finds not even the one
  // from `on`.
  expect([fire(), fire()]).toEqual([['fb', 'fa'], []]);
});

test('what changes while a key fires: the removed are not called any more, the new ones next time', () => {
  const late = hear('late');
  const gone = hear('gone');
  bus.once(
    KEY,
    hear('first', () => {
      bus.remove(KEY, gone, a);
      bus.on(KEY, late);
    }),
  );
  bus.on(KEY, gone, a);
  bus.on(KEY, hear('last'));
  expect([fire(), fire()]).toEqual([
    ['first', 'last'],
    ['last', 'late'],
  ]);
});

test('a key that fires inside its own handler loses nobody', () => {
  bus.once(
    KEY,
    hear('once', () => bus.fire(KEY)),
  );
  bus.on(KEY, hear('x'));
  bus.on(KEY, hear('y'));
  // The inner run finishes before the outer one goes on, and it no longer meets the once-handler,
  // which would otherwise recurse without end.
  expect(fire()).toEqual(['once', 'x', 'y', 'x', 'y']);
  expect(fire()).toEqual(['x', 'y']);
});

test('a handler that fails is reported, and the others go on', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  bus.once(KEY, () => {
    throw new Error('broken');
  });
  bus.on(KEY, hear('x'));
  expect([fire(), fire()]).toEqual([['x'], ['x']]);
  // The broken handler was used up by the first run, so the second reports nothing.
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
});

test('a handler whose node is gone is passed over and stays until it is removed', () => {
  const node = new Node();
  const dead = hear('dead');
  bus.on(KEY, dead, node);
  bus.on(KEY, hear('x'), a);
  node.destroy();
  expect([fire(), bus.has(KEY, dead, node)]).toEqual([['xa'], true]);
  bus.removeByHost(node);
  expect([fire(), bus.has(KEY, dead, node)]).toEqual([['xa'], false]);
  bus.removeByEvent(KEY);
  expect([fire(), bus.has(KEY)]).toEqual([[], false]);
});

test('fireOne runs only the handler that was added last', () => {
  bus.on(KEY, hear('x'));
  bus.once(KEY, hear('y'));
  heard = [];
  bus.fireOne(KEY);
  bus.fireOne(KEY);
  // The first call uses up `y`, which leaves `x` as the last one added.
  expect(heard).toEqual(['y', 'x']);
});
