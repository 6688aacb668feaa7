/*
 * Checks that a match between two cores reports where they part or that one is stuck, and that the
 * digest they are compared by sees what matters and nothing else. The match tests play a whole
 * plan and tamper with a core from the hook that runs after each step. The digest tests need no
 * relay: they change one of two equally built cores and compare the results.
 */
import { describe, expect, test } from 'vitest';
import { cellAt } from '../../src/foundation/grid/Cell';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { GameCore } from '../../src/lockstep/GameCore';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { match, usersOf } from '../../tests/support/match';
import { digest } from './digest';
import { type MatchPlan, playMatch } from './Match';
import type { Seat } from './Seat';

/** No ghost gets to the sleepers, so nothing ends the match. */
const APART = `
  #####..#...
  #b__<.s#..g
  #####..#...`;

/**
 * Two users who do nothing, the second on a line that is 200 ms slower, so the cores reach the
 * same frame at different times.
 */
function planWith(afterStep: (seat: Seat) => void): MatchPlan {
  const createPlayer = () => ({ hear() {}, tick() {} });
  return {
    room: { roomid: 123_456, type: ROOM_TYPE.NORAMLE, users: usersOf([{}, {}]) },
    map: match(APART).map,
    seats: [0, 1].map((index) => ({ index, createPlayer, line: { delayMs: 200 * index } })),
    afterStep,
  };
}

/**
 * Fills places until index 3 is taken, and creates nothing if it already is.
 */
function fourthGhost(core: GameCore): Monster {
  while (!core.monsters.get(3)) core.spawning.createMonster({ level: 1 });
  return core.monsters.get(3) as Monster;
}

describe('a match', () => {
  test('names the frame and the field at which its cores parted', () => {
    // Both cores get the ghost and differ only in its hp. Digests are compared every 64 frames, so
    // the difference shows at 4736, and the second playing compares the fields of frames 4673 to
    // 4736, which finds 4711.
    const plan = planWith(({ core, plan }) => {
      if (core.frame === 4711) fourthGhost(core).hp = plan.index ? 118 : 120;
    });
    // The value of the core that came to the frame first stands first, here that of the user
    // without delay.
    expect(playMatch(plan, 90).fault?.message).toBe('frame 4711: monsters[3].hp 120, 118');
  });

  test('notices a client that stands still although its line is up', () => {
    const plan = planWith(({ core, plan }) => {
      if (plan.index && core.frame === 100) core.stream.isReplay = true;
    });
    // The first user leaves after 5 seconds, so the other must be found stuck while alone. That
    // takes 60 seconds without a step, which fits into the 90.
    const leaver = { ...plan.seats[0], leavesAtMs: 5000 } as MatchPlan['seats'][number];
    const { fault } = playMatch({ ...plan, seats: [leaver, ...plan.seats.slice(1)] }, 90);
    expect(fault?.message).toMatch(/^frame \d+: user 1 is stuck$/);
  });
});

describe('the digest', () => {
  const fresh = (): GameCore => match(APART).sleep().seconds(2).core;

  test.each<[string, (core: GameCore) => unknown]>([
    ['a draw', (core) => core.rand.getUint()],
    ['a timer', (core) => core.timer.delay(100, () => {})],
    ['a remembered path', (core) => core.paths.getPath(cellAt(8, 0), cellAt(10, 2))],
    ['a fraction of a coin', (core) => core.roles[0]?.addCoin(0.25)],
    ['a field that is new', (core) => Object.assign(core.board.rooms[0] as object, { isHaunted: true })],
    ['an entry of a map', (core) => core.roleIndexMap.set(5, [0, 0])],
  ])('counts %s', (_, change) => {
    // Equal to a second fresh core beforehand, so the later difference can only come from the
    // change.
    const core = fresh();
    expect(digest(core)).toBe(digest(fresh()));
    change(core);
    expect(digest(core)).not.toBe(digest(fresh()));
  });

  test('counts the order in which free places will be used', () => {
    // Ghosts 0 and 3 remain either way. Only the order of the freed places differs, and with it
    // the index that the next ghost would get.
    const [one, other] = [
      [1, 2],
      [2, 1],
    ].map((places) => {
      const core = fresh();
      fourthGhost(core);
      for (const place of places) core.monsters.remove(place);
      return digest(core);
    });
    expect(one).not.toBe(other);
  });

  test('skips what differs from client to client', () => {
    const core = fresh();
    core.myindex = core.stream.serverFrame = 3;
    for (const building of core.buildings) building.isCanUpgrade = true;
    expect(digest(core)).toBe(digest(fresh()));
  });

  // Two cores that share a NaN would have equal digests, so comparing them can't reveal it and the
  // digest itself has to throw.
  test('refuses NaN, even when all clients have it', () => {
    const core = fresh();
    fourthGhost(core).x = Number.NaN;
    expect(() => digest(core)).toThrow('monsters[3].x is NaN');
  });
});
