/*
 * Checks on a faked clock how seldom `rememberRoom` writes to storage.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { StorageMgr } from '../foundation/save/StorageMgr';
import { rememberRoom } from './ownRoom';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a whole match at its heartbeats leaves the few writes of a page to the progress', () => {
  vi.useFakeTimers();
  const written = vi.spyOn(StorageMgr.inst, 'setJson');
  for (let second = 0; second < 20 * 60; second++) {
    rememberRoom(123456);
    vi.advanceTimersByTime(1000);
  }
  // Written at 0, 300, 600 and 900 seconds; the last call comes at 1199, before the next is due.
  expect(written).toHaveBeenCalledTimes(4);
  // Another room's id is written at once, however fresh the last write.
  rememberRoom(654321);
  expect(written).toHaveBeenCalledTimes(5);
});
