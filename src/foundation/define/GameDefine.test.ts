import { expect, test } from 'vitest';
import { GameModeType, SpecialSkill } from './GameDefine';

test('save records of older versions still mean the same modes and skills', () => {
  const names = (numbers: object) => Object.values(numbers).filter((name) => typeof name === 'string');
  expect(names(GameModeType).join(' ')).toMatch(
    /^NORMAL HARD HUNTER SINGLE JOIN DOUBLE INSIDER DANCE EGG GHOST_KING NET GUIDE DREAM DREAM_TWO\b/,
  );
  expect(names(SpecialSkill).join(' ')).toBe('FIX ATTACK_ADDITION MAKE_MONEY ATTACK_RANGE SLOW');
  expect([GameModeType.NORMAL, GameModeType.DREAM_TWO, SpecialSkill.FIX, SpecialSkill.SLOW]).toEqual([1, 14, 1, 5]);
});
