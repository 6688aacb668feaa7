/*
 * Checks how setLimitConfig merges sent switches with the channel's own, and what getLimitConfig
 * gives afterwards. The delivered record is module state, so the reset after each test keeps one
 * case from reaching the next.
 */
import { afterEach, expect, test } from 'vitest';
import { App } from './App';
import type { LimitConfig } from './LimitConfig';
import { getLimitConfig, setLimitConfig } from './remoteSwitches';

afterEach(() => setLimitConfig());

test.each([
  [7, 7],
  ['7', 7],
  ['0', 0],
  ['often', Number.NaN],
  [0, 10],
  ['', 10],
  [false, 10],
  [null, 10],
  [undefined, 10],
])('a switch that is usually 10 and comes as %j is %d, also the second time', (sent, merged) => {
  const record = { turnoffcount: sent } as LimitConfig;
  setLimitConfig(record);
  expect(getLimitConfig().turnoffcount).toBe(merged);
  // The first merge has written into `record`: '0' is now the number 0 and 'often' is NaN. Both
  // are falsy, and they stay because the record is known as merged.
  setLimitConfig(record);
  expect(getLimitConfig().turnoffcount).toBe(merged);
});

test('switches that the channel has no value for stay as they come, and capitals count', () => {
  setLimitConfig({ videocd: '45', isintshow: 0, sharerewardcount: '3' });
  expect(getLimitConfig()).toEqual({ ...App.LIMIT_CONFIG, videocd: '45', isintshow: 0, sharerewardcount: '3' });
});

test("the channel's own values are never written over, and hold when nothing comes", () => {
  // A copy is needed because toBe below compares identity and would miss a change inside the
  // object.
  const usual = { ...App.LIMIT_CONFIG };
  setLimitConfig({ intonoff: '99' });
  setLimitConfig(null);
  expect(getLimitConfig()).toBe(App.LIMIT_CONFIG);
  expect(App.LIMIT_CONFIG).toEqual(usual);
});
