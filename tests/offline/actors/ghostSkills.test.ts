/*
 * Drives a ghost through simulated seconds and checks how it levels up, how hard it strikes by
 * type, how its own skills run, and how stuns and freezes hold it. The tests act on the ghost
 * directly and then move the clock with `game.seconds`, which returns the game, so
 * `game.seconds(t) && value` first advances and then reads. Entries of an expected array are
 * evaluated left to right on one clock, so they can't be reordered freely.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, GameModeType, GHOST_TYPE, GhostSkill } from '../../../src/foundation/define/GameDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { TestGame } from '../../support/play';
import { type ArenaSetting, arena, idOf, ROOM } from './arena';

/** It lives and grows, but stays where it is. */
function waiting(setting: ArenaSetting = {}): { game: TestGame; ghost: Ghost } {
  const game = arena(ROOM, setting).sleep();
  game.map.ghostStartTime = 9999;
  return { game, ghost: game.spawn() };
}

describe('a ghost grows', () => {
  test('by one level in a second, up to the last, and keeps its share of hit points', () => {
    const { game, ghost } = waiting({ ghost: { time_exp: 1 } });
    ghost.subHP(250);
    ghost.addExp(100);
    expect([1, 2, 3].map(() => game.seconds(1.05) && ghost.lv)).toEqual([2, 3, 3]);
    // Of 100 experience given and about 3 earned, 83 remain, so the two levels took 20. The loss
    // of 250 left three quarters of 1000 hit points, and 2250 is three quarters of 3000.
    expect([ghost.exp, ghost.hp, ghost.attack, game.map.ghosts.highestLevel]).toEqual([83, 2250, 30, 3]);
    expect(game.screens.toasts).toEqual(['噬眠者升到了LV.2', '噬眠者升到了LV.3']);
  });

  test('in the second dream with a line to say, and its level is the wave', () => {
    const { game, ghost } = waiting({ mode: GameModeType.DREAM_TWO, ghost: { talk: '饿' } });
    const lines = game.heard(Evt.GHOST_CHAT);
    ghost.addExp(10);
    game.seconds(2);
    expect([lines.map(([, line]) => line), game.map.singleLevel]).toEqual([['饿'], 2]);
  });
});

test.each([
  ['common', 10, 1, 120, 1000],
  ['super', 15, 1, 180, 1000],
  ['superSingle', 18, 1, 216, 1000],
  ['room', 2, 2, 120, 15_400_000],
] as const)('a ghost of the type %s strikes with %s, and soothed with %s', (type, attack, soothed, reach, hp) => {
  const { game } = waiting();
  const ghost = game.spawn({ type: GHOST_TYPE[type] });
  expect([ghost.attack, Math.round(ghost.attackDis), ghost.hp]).toEqual([attack, reach, hp]);
  ghost.hitScrap(2);
  expect([game.seconds(1.9) && ghost.attack, game.seconds(0.2) && ghost.attack]).toEqual([soothed, attack]);
});

test('rage and speed last ten seconds, and are ready again after thirty', () => {
  const { game, ghost } = waiting({ ghost: { rage: 1 } });
  const told = game.heard(Evt.GHOST_USE_SKILL);
  const state = (): unknown[] => [ghost.blows.attackSpeed, ghost.v, ghost.skills.hasSkillCd(GhostSkill.SKILL1)];
  ghost.skills.useSkill(GhostSkill.SKILL1);
  ghost.skills.useSkill(GhostSkill.SKILL3);
  // `hasSkillCd` is true when the skill can be used again, not while it cools down: it is still
  // false at 10.1 seconds, when the effect has ended, and true at 30.1.
  expect(game.seconds(9.9) && state()).toEqual([700, 400, false]);
  expect(game.seconds(0.2) && state()).toEqual([1000, 200, false]);
  expect(game.seconds(20) && state()).toEqual([1000, 200, true]);
  expect(told.map(([, skill, begins]) => `${skill} ${begins}`)).toEqual(['1 true', '3 true', '1 false', '3 false']);
});

test('a shake stuns what is within four cells on both axes, but no door', () => {
  const { game, ghost } = waiting();
  const [near, far] = [3, 2].map((x) => game.build(idOf(BUILD.GAME_MACHINE), cellAt(x, 1)));
  // From column 7 the machines in columns 3 and 2 are 4 and 5 cells away, and row 1 is 3 from row
  // 4, so only the first is within reach.
  ghost.standOn(cellAt(7, 4));
  ghost.skills.useSkill(GhostSkill.SKILL2);
  expect([near?.dizzy, far?.dizzy, game.building('<').dizzy]).toEqual([true, false, false]);
  // Seven seconds of one machine, and two of the other.
  expect(game.seconds(7.1).mine.energy).toBe(3 * (7 + 2));
});

test.each(['hitDizzy', 'hitTrap'] as const)('%s holds a ghost for the longer of two times', (hit) => {
  const game = arena().sleep();
  const ghost = game.spawn();
  ghost[hit](4);
  ghost[hit](2);
  // The times neither add up to 6 nor does the later 2 replace the 4: the ghost is held at 3.9
  // seconds and gone at 4.5.
  expect([game.seconds(3.9) && ghost.isAtHome, game.seconds(0.6) && ghost.isAtHome]).toEqual([true, false]);
});

test('a ghost that is frozen twice thaws only when both have let go, and its clocks stand meanwhile', () => {
  const game = arena(ROOM, { ghost: { time_exp: 1 } }).sleep();
  const ghost = game.spawn();
  ghost.hitDizzy(1);
  ghost.setFrozen('waveSkill', true);
  ghost.setFrozen('snowball', true);
  ghost.setFrozen('snowball', false);
  // Five seconds would be enough to end the stun of one second and to earn experience, so a stun
  // that is still on and 0 experience show that both clocks stood. The stun runs out only after
  // the thaw.
  game.seconds(5);
  expect([ghost.freeze, ghost.dizzy, ghost.exp]).toEqual([true, true, 0]);
  ghost.setFrozen('waveSkill', false);
  expect(game.seconds(2) && ghost.isAtHome).toBe(false);
});
