import { beforeEach, expect, test } from 'vitest';
import { TimerUtils } from './TimerUtils';

let timer: TimerUtils;
let ran: string[];
const note = (name: string) => (): void => void ran.push(name);

/** What ran in each of so many passes of 16 units. */
function passes(count: number): string[] {
  return Array.from({ length: count }, () => {
    ran = [];
    timer.update(16);
    return ran.join('');
  });
}

beforeEach(() => {
  timer = new TimerUtils();
});

test('what runs in every pass comes first, then the timers that are due, newest first and once', () => {
  timer.delay(16, note('a'));
  timer.delay(0, note('b'));
  timer.delay(17, note('c'));
  const always = timer.frameUpdate(note('1'));
  timer.frameUpdate(note('2'));
  expect(passes(2)).toEqual(['12ba', '12c']);
  timer.stopFrameUpdate(always);
  expect(passes(1)).toEqual(['2']);
});

test('a loop carries over what it is late by, but runs once in a pass at most', () => {
  timer.loop(24, note('a'));
  timer.loop(4, note('b'));
  expect(passes(8)).toEqual(['b', 'ba', 'ba', 'b', 'ba', 'ba', 'b', 'ba']);
});

test('a timer that is added in a pass waits for the next, and one that is stopped in it never runs', () => {
  const oldest = timer.delay(16, note('a'));
  timer.delay(16, note('b'));
  const loop = timer.loop(16, () => {
    ran.push('c');
    timer.stop(oldest);
    timer.stop(loop);
    timer.delay(0, note('d'));
  });
  expect(passes(3)).toEqual(['cb', 'd', '']);
});

test('clearing in the middle of a pass ends it, and spares what is added afterwards', () => {
  timer.loop(16, note('a'));
  timer.delay(16, () => {
    timer.clear();
    timer.delay(16, note('b'));
  });
  expect(passes(3)).toEqual(['', 'b', '']);
});
