/*
 * Plays one night to each of its two ends, lost and won, and asks the end rules for their verdict.
 * Both start from the same small dormitory.
 */
import { expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { verdictOnGhostDead, verdictOnPlayerDead } from '../../src/lockstep/endRules';
import { match } from '../support/match';
import { waveRow } from '../support/matchTables';

const DORM = `
  #####......
  #b__<.s...g
  #####......`;
/**
 * A single wave with a single ghost, so that its death is the death of the last one.
 */
const tables = { monsterConfigsList: [[waveRow({ boss_num: 1 })]] };

test('a ghost that nobody shoots at breaks the door and takes the sleeper', () => {
  const game = match(DORM, { tables }).sleep().seconds(60);
  // Shows that the door was under attack before the sleeper fell.
  expect(game.at('<').hp).toBeLessThan(1000);
  game.seconds(100);
  expect(game.heard(GameEvent.PLAYER_DEAD)).toEqual([[game.role()]]);
  expect(verdictOnPlayerDead(game.core, game.role())).toBe(false);
});

test('a cannon shoots the last ghost down, and that wins the match', () => {
  const game = match(DORM, { tables }).sleep();
  // The ghost is fetched while it is still alive, and this reference is then used to look at its
  // end.
  const ghost = game.build(BUILD.CANNON, game.cell('_', 1)).seconds(30).ghost();
  game.seconds(20);
  expect([ghost.isKilled, game.role().isKilled]).toEqual([true, false]);
  expect(verdictOnGhostDead(game.core, ghost)).toBe(true);
});
