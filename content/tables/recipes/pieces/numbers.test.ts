import { expect, test } from 'vitest';
import { at, roundPrice, tidy } from './numbers';

test('a curve meets its points, grows by one factor between two of them, and stays outside them', () => {
  const values = [1, 2, 3, 4, 5, 6, 7].map((step) => at({ 2: 10, 4: 40, 6: 360 }, step));
  expect(values).toEqual([10, 10, 20, 40, 120, 360, 360]);
});

test('numbers are rounded for reading, but never to nothing', () => {
  expect([0.2, 2.4, 39.3, 673, 11_499].map(tidy)).toEqual([1, 2, 39, 670, 11_000]);
  expect([1, 39.3, 77, 673].map(roundPrice)).toEqual([5, 40, 75, 670]);
});
