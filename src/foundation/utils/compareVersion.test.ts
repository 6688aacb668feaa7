/*
 * Pins the order of version texts, and the rule for when a host is new enough.
 */
import { expect, test, vi } from 'vitest';
import { compareVersion, isVersionBigger } from './compareVersion';

test.each([
  ['2.51.0', '2.51.0', 0],
  ['2.51', '2.51.0', 0],
  ['2.9.0', '2.51.0', -1],
  ['10.0.0', '9.9.9', 1],
  ['2.51.0.1', '2.51.0', 1],
  ['', '0.0.1', -1],
])('version "%s" against "%s"', (a, b, order) => {
  // Only the sign counts, as the result is a difference of parts: 2.9.0 against 2.51.0 gives 9 -
  // 51 = -42.
  expect(Math.sign(compareVersion(a, b))).toBe(order);
  // Subtracted from 0, because -order would be -0 for equal versions, and toBe tells that from 0.
  expect(Math.sign(compareVersion(b, a))).toBe(0 - order);
});

test('a host offers what came with its own version or before; one that says no version offers nothing', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  expect(isVersionBigger('2.51.0', { SDKVersion: '2.51.0' })).toBe(true);
  expect(isVersionBigger('2.51.0', { SDKVersion: '2.50.9' })).toBe(false);
  expect(isVersionBigger('0.0.0', {})).toBe(false);
  expect(error).not.toHaveBeenCalled();

  expect(isVersionBigger('0.0.0', undefined)).toBe(false);
  expect(error).toHaveBeenCalledExactlyOnceWith('no system info');
});
