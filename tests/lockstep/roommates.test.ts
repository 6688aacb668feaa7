/*
 * Watches computer players find a bed and then spend their coins by the rows of the roommates
 * table. asleep overrides these rows for each test and runs the match until the player lies down;
 * from then on it acts about every two seconds. Beds that earn nothing keep the sums exact, so the
 * coins left over show what was bought. The last two tests leave the coins aside and look at the
 * search for a free bed.
 */
import { expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { RolePowerType } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { LogicRoomUtils } from '../../src/lockstep/core/LogicRoom';
import type { RoommateRow } from '../../src/lockstep/MatchTables';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { match, type TestMatch } from '../support/match';
import { buildingRows, idOf, matchTables } from '../support/matchTables';

const DORM = `
  ########.....
  #bf__uM<..s.g
  ########.....`;
const legend = { M: ['_', { size: RolePowerType.master }] } as const;
const ALWAYS_BUILDS = '10001_0';
const NEVER_BUILDS = '0_10000';

/** A computer player that has just lain down, in a bed that earns nothing. */
function asleep(profile: Partial<RoommateRow>): TestMatch {
  // The profile is spread after these values and the table's own, so a test names just what it
  // cares about.
  const plain = { initial_gold: 1000, initial_lightning: 0, order: '', bulit_limit: '', levelup_priority: '' };
  const roommates = matchTables().roommates.map((row) => ({ ...row, ...plain, ...profile }));
  const buildings = buildingRows({ [BUILD.BED]: { product: '' } });
  const game = match(DORM, { legend, users: [{ ai: 1, skin: 999 }], tables: { roommates, buildings } });
  const role = game.role();
  // The limit on frames keeps a player that can't reach its bed from hanging the test.
  while (!role.isSleep && game.core.frame < 1000) game.steps(1);
  return game;
}

const levels = (game: TestMatch): number[] => [game.at('b').level, game.at('<').level];

test('a computer player walks to its bed, and begins to work two seconds after lying down', () => {
  const game = asleep({ bulit_or_levelup: NEVER_BUILDS, levelup_priority: `${BUILD.BED}` });
  const { ROLE_MOVE, ROLE_INBED } = GameEvent;
  expect(game.order(ROLE_MOVE, ROLE_INBED)).toEqual([ROLE_MOVE, ROLE_INBED]);
  // Two seconds are 128 steps: nothing happens up to 127, and the bed rises on the next.
  expect([game.steps(127).at('b').level, game.steps(1).at('b').level]).toEqual([1, 2]);
});

test('it upgrades the first group of its list that it can pay for', () => {
  const levelup_priority = `${BUILD.CANNON}_${BUILD.DOOR}_${BUILD.BED}`;
  const game = asleep({ bulit_or_levelup: NEVER_BUILDS, levelup_priority, initial_gold: 499 });
  // Without a cannon to upgrade, the first group is passed over. Door and bed cost 200 each, so
  // 499 leaves 99, too little for a third upgrade.
  expect([levels(game.seconds(2)), levels(game.seconds(2)), levels(game.seconds(2))].join(' ')).toBe('1,2 2,2 2,2');
  expect(game.role().coin).toBe(99);
});

test('it follows its orders first, and does nothing else while it saves up for one', () => {
  const order = `1_${idOf(BUILD.BED, 2)};2_${idOf(BUILD.DOOR, 2)}`;
  // The bed takes 200 of the 399, which leaves the door one coin short. A trap for 100 could be
  // paid for, yet it has to wait.
  const game = asleep({ order, bulit_or_levelup: ALWAYS_BUILDS, bulit_limit: `${BUILD.TRAP}_1`, initial_gold: 399 });
  expect([levels(game.seconds(10)), game.role().coin]).toEqual([[2, 1], 199]);
  // Now there are 300: the door takes 200 and the trap the last 100.
  game.arrange((core) => core.roles[0]?.addCoin(101));
  expect([levels(game.seconds(2)), game.heard(GameEvent.ADD_BUILDING).length]).toEqual([[2, 2], 0]);
  expect([game.seconds(2).heard(GameEvent.ADD_BUILDING).length, game.role().coin]).toEqual([1, 0]);
});

// The cannons skip column 6, the cell with the master size, and the locked column 5. The trap may
// stand on 6 as well, and its order is left open.
test.each([
  ['cannons from the door inwards, where it is allowed to', BUILD.CANNON, 9, [4, 3]],
  ['no more than its limit', BUILD.CANNON, 1, [4]],
  ['other things on any cell that isn’t locked or full of pillows', BUILD.TRAP, 9, expect.arrayContaining([3, 4, 6])],
])('it builds %s', (_, group, limit, columns) => {
  const game = asleep({ bulit_or_levelup: ALWAYS_BUILDS, bulit_limit: `${group}_${limit}` }).seconds(12);
  const built = LogicRoomUtils.getRoleBuildings(game.role(), group);
  expect(built.map(({ x }) => x)).toEqual(columns);
  expect([game.role().coin, game.core.board.isUnlock(5, 1)]).toEqual([1000 - 100 * built.length, true]);
  expect(game.core.getBuilding(2, 1)).toBeUndefined();
});

const THREE_DORMS = `
  #####.#####.#####
  #_b_#.#_b_#.#_b_#
  #___#.#___#.#___#
  ##^##.##^##.##^##
  ........s.......g
  .................`;

// The other two sleepers hold the first two beds, so the third is the one possible end for each
// seed.
test.each([1, 2, 3, 4])('with seed %i it goes from bed to bed until it finds the one that is left', (seed) => {
  const game = match(THREE_DORMS, { seed, users: [{}, {}, { ai: 1 }] });
  game.sleep('b', 0, 0).sleep('b', 1, 1).seconds(20);
  expect(game.at('b', 2).roleindex).toBe(2);
});

test('with every bed taken it stays where its way has ended', () => {
  // It ends up standing on the bed's own cell, awake, while the bed still belongs to the first
  // sleeper.
  const game = match(DORM, { legend, users: [{}, { ai: 1 }] }).sleep();
  const role = game.seconds(20).role(1);
  expect([role.isSleep, LogicUtils.cellOf(role), game.at('b').roleindex]).toEqual([false, game.cell('b'), 0]);
});
