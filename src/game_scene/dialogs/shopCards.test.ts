/*
 * Checks that withGains adds signed gains to changed figures and leaves unchanged or unmatched
 * ones alone.
 */
import { expect, test } from 'vitest';
import { withGains } from './shopCards';

test.each([
  ['伤害6，射程4格', '伤害12，射程4格', '伤害12(+6)，射程4格'],
  ['冷却5秒，有3.5%几率', '冷却4.5秒，有10%几率', '冷却4.5(-0.5)秒，有10%(+6.5)几率'],
  ['睡得香', '每秒赚2金币', '每秒赚2金币'],
])('%s → %s', (now, next, shown) => {
  expect(withGains(now, next)).toBe(shown);
});
