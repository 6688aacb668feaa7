/*
 * Plays seeds without a scene and judges them by their reports: the line must carry no fault, and
 * the happened list must show that certain actions did occur. The tables are loaded once at the
 * top, since playSeed expects them.
 */
import { expect, test } from 'vitest';
import { loadTables } from '../headless/headless';
import { playSeed } from './playSeed';
import { missingFrom } from './variety';

await loadTables();

const SECONDS = 100;

test.each([
  [1, 'coop'],
  [2, 'ghost'],
  [3, 'duel'],
  [4, 'boss'],
])('the clients of seed %i, a %s room, stay equal', async (seed, room) => {
  const { line, happened } = await playSeed(seed, { seconds: SECONDS });
  expect(line).toMatchObject({ room, fault: undefined });
  expect(happened).toContain('action SLEEP');
});

test('a seed repeats its match, whatever was played in between, and the run tells what it has not seen', async () => {
  const first = await playSeed(5, { seconds: 40 });
  // Seed 7 is a duel and seed 5 a coop match, so state left over from the other room type would
  // show in the second report.
  await playSeed(7, { seconds: 40 });
  expect(await playSeed(5, { seconds: 40 })).toEqual(first);
  const missing = missingFrom([first]);
  expect(missing).toEqual(expect.arrayContaining(['action MONSTER_MOVE', 'public TWINS', 'ending duel red']));
  expect(missing).not.toContain('action MOVE');
});

test.each([
  [1, 'coop'],
  [2, 'ghost'],
  [3, 'duel'],
  [4, 'boss'],
])('a hostile member gains nothing in the match of seed %i, a %s room, and parts no clients', async (seed, room) => {
  // With isHostile the record is also played again to look for undue gains, so an undefined fault
  // covers the purses too.
  const { line, happened } = await playSeed(seed, { seconds: SECONDS, isHostile: true });
  expect(line).toMatchObject({ room, fault: undefined, players: expect.arrayContaining(['hostile']) });
  expect(happened).toEqual(
    expect.arrayContaining(['action DESTROY', 'action UNLOCK_CELL', 'action USE_SPECIAL_SKILL']),
  );
});
