/*
 * Moves a fake clock and asks the shared `BlockMgr` what it lets through. Its records last from
 * test to test while the clock starts at the same moment again, so each test uses keys of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Block, BlockMgr } from './BlockMgr';

const HOUR = 3_600_000;
const blocks = BlockMgr.inst;

beforeEach(() => vi.useFakeTimers({ now: Date.UTC(2030, 0) }));
afterEach(() => vi.useRealTimers());

test('a throttle lets one through and holds the next back until its time is over, however often it is asked', () => {
  expect(blocks.isBlock(Block.CLICK)).toBe(false);
  vi.advanceTimersByTime(30);
  expect(blocks.isBlock(Block.CLICK)).toBe(true);
  vi.advanceTimersByTime(20);
  // 50 ms have passed since the first click; the refused one at 30 ms didn't begin the time anew.
  expect(blocks.isBlock(Block.CLICK)).toBe(false);
});

test('throttles of one key hold each other back, each for its own time', () => {
  expect(blocks.isBlock(Block.CHAT)).toBe(false);
  vi.advanceTimersByTime(6000);
  // Both share the key "CHAT": 6000 ms are too few for 30,000 but enough for 5000.
  expect(blocks.isBlock(Block.UPGRADE_JUMP)).toBe(true);
  expect(blocks.isBlock(Block.CHAT)).toBe(false);
});

test('a phone whose clock is set back has no dead buttons', () => {
  blocks.isBlock(Block.LONG_CLICK);
  vi.setSystemTime(Date.now() - HOUR);
  expect(blocks.isBlock(Block.LONG_CLICK)).toBe(false);
  expect(blocks.isBlock(Block.LONG_CLICK)).toBe(true);
});

test('only a throttle that was used before can be begun from outside', () => {
  // There is no record yet, so this does nothing and the next ask gets through.
  blocks.setBlockTime('native');
  expect(blocks.isBlock({ key: 'native', time: 1000 })).toBe(false);
  vi.advanceTimersByTime(900);
  blocks.setBlockTime('native');
  vi.advanceTimersByTime(900);
  // 1800 ms after the last pass, but only 900 after `setBlockTime`.
  expect(blocks.isBlock({ key: 'native', time: 1000 })).toBe(true);
});
