/*
 * Runs the same queue rules through `Action`, `Task` and `Utils`. A task made by `long` stays open
 * until the test calls its entry in `ends`, so each test decides the order of the endings, while
 * `log` records the order of the starts. The queues outlive a single test: only those of `Action`
 * are emptied before each one, so the shared tests clear their key themselves.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LogUtils } from '../utils/LogUtils';
import { Utils } from '../utils/Utils';
import { Task } from './Task';
import { Action } from './TweenUtils';

let log: string[] = [];
let ends: Record<string, () => void> = {};

/** A task that runs until its end is called by name. */
const long = (name: string) => (done: () => void) => {
  log.push(name);
  ends[name] = done;
};

const short = (name: string) => (done: () => void) => {
  log.push(name);
  done();
};

beforeEach(() => {
  Action.clearTasks();
  log = [];
  ends = {};
});

const tables = [
  ['Action', Action.push, (key: string) => Action.clearTasks(key)],
  ['Task', Task.start, Task.clean],
  ['Utils', Utils.addTask, Utils.cleanTasks],
] as const;

test.each(tables)('%s: one task after another, and keys beside each other', (_, start, clear) => {
  clear('ad');
  start(short('a'), 'ad');
  start(long('b'), 'ad');
  start(long('c'), 'ad');
  start(short('d'), 'ad');
  start(short('other'), 'box');
  expect(log).toEqual(['a', 'b', 'other']);
  ends.b?.();
  // A second `done` of the same task must do nothing. If it counted, it would take the running c
  // out of the queue and start d too early.
  ends.b?.();
  expect(log).toEqual(['a', 'b', 'other', 'c']);
  ends.c?.();
  // When c ends, d runs and ends at once, which empties the queue and frees the key. So e starts a
  // queue of its own and needn't wait.
  start(short('e'), 'ad');
  expect(log).toEqual(['a', 'b', 'other', 'c', 'd', 'e']);
});

test.each(tables)('%s: a cleared key starts anew beside what still runs', (_, start, clear) => {
  clear('ad');
  start(long('old'), 'ad');
  start(long('waiting'), 'ad');
  clear('ad');
  start(long('new'), 'ad');
  start(short('last'), 'ad');
  ends.old?.();
  // The old queue is now empty, but the key belongs to the queue of "new" by this time. Only the
  // owner may free the key; otherwise "last" would lose its place behind "new".
  ends.waiting?.();
  expect(log).toEqual(['old', 'new', 'waiting']);
  ends.new?.();
  expect(log).toEqual(['old', 'new', 'waiting', 'last']);
});

test('a key is taken until its last task has ended', () => {
  const taken: boolean[] = [];
  const look = (): void => void taken.push(Task.isExsit(Task.INSERT));
  look();
  Task.start(long('a'), Task.INSERT);
  Task.start(long('b'), Task.INSERT);
  look();
  ends.a?.();
  look();
  ends.b?.();
  look();
  expect(taken).toEqual([false, true, true, false]);
});

test('tasks without a key wait for those of the same millisecond only; actions share key 0', () => {
  // The default key is `Date.now()`, so the clock has to stand still for a and b to get the same
  // one. One millisecond later c gets another key and starts beside a.
  vi.useFakeTimers();
  Task.start(long('a'));
  Task.start(long('b'));
  vi.advanceTimersByTime(1);
  Task.start(long('c'));
  vi.useRealTimers();
  Action.push(long('d'));
  Action.push(long('e'), 0);
  expect(log).toEqual(['a', 'c', 'd']);
  // 0 counts as no key here, so this empties all queues of `Action`. Since d never ends, e never
  // starts, and f begins a new queue.
  Action.clearTasks(0);
  Action.push(long('f'));
  expect(log).toEqual(['a', 'c', 'd', 'f']);
});

test('an action that fails is logged and holds its key until that is cleared; a failing task tells its caller', () => {
  const error = vi.spyOn(LogUtils, 'error').mockImplementation(() => {});
  const broken = new Error('broken');
  const fail = (): never => {
    throw broken;
  };
  Action.push(fail, 'ad');
  Action.push(short('waits'), 'ad');
  // The failed task never called `done`, so it still heads its queue and "waits" stays behind it.
  expect([log, error.mock.calls]).toEqual([[], [['run func in action._tasks err', broken]]]);
  Action.clearTasks('ad');
  Action.push(short('runs'), 'ad');
  expect(log).toEqual(['runs']);
  // `Task` starts its work without a catch, so the error passes through `start` to the caller.
  expect(() => Task.start(fail, 'fails')).toThrow(broken);
  error.mockRestore();
});
