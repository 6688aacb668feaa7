/*
 * Compares `scale1024` with exact results, both within the safe integers and beyond them.
 */
import { expect, test } from 'vitest';
import { scale1024 } from './scale1024';

test.each([
  ['a ratio', 100, 1536, 150],
  ['rounded down', 3, 1023, 2],
  ['rounded down below zero', -3, 1023, -3],
  ['no -0', -300, 0, 0],
  ['beyond 32 bits', 15_400_000, 10_240, 154_000_000],
  ['beyond 32 bits, below zero', -15_400_001, 1536, -23_100_002],
  // Floating-point numbers round these products to a multiple of 1024.
  ['beyond 53 bits', 2 ** 31 - 1, 2 ** 31 + 1, 2 ** 52 - 1],
  ['beyond 53 bits, below zero', -(2 ** 31) - 1, 2 ** 31 + 1, -(2 ** 52) - 2 ** 22 - 1],
  ['a ratio with a fraction', 7, 1.1 * 1024, 7],
  ['a ratio with a fraction, beyond 53 bits', 2 ** 50, 1.5 * 1024 + 0.5, 1.5 * 2 ** 50 + 2 ** 39],
])('%s: %d × %d >> 10', (_, value, ratio, result) => {
  // `toBe` compares with `Object.is`, so a result of -0 in place of 0 would fail the row of -300 ×
  // 0.
  expect(scale1024(value, ratio)).toBe(result);
});
