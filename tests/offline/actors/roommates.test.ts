/*
 * Tests the players run by the computer, from the search for a bed through their work in it to the
 * command of an army as ghost kings. Time drives nearly all of it: a sleeper does one piece of
 * work every ten seconds, and kings send ghosts and regain charges at intervals, so the tests
 * count turns by the seconds they run. Habits come from small configuration rows, which fix plans,
 * limits and starting money. `ghostStartTime` is often set far ahead, so that no ghost disturbs
 * the scene.
 */
import { describe, expect, test } from 'vitest';
import { AIRoleSkill, BUILD, GameModeType, GHOST_TYPE } from '../../../src/foundation/define/GameDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { Sending } from '../../../src/offline/actors/roles/GhostKing';
import type { RoommateAiConfig } from '../../../src/offline/actors/roles/RoommateAi';
import { step } from '../../../tools/headless/headless';
import type { TestGame } from '../../support/play';
import { arena, CAMPS, fullHouse, gapsOf, HOUSE, kings, put, ROOM, roommate, timesOf } from './arena';

describe('a sleeper of the computer', () => {
  test('looks around for two seconds, walks to a bed and lies down, once', () => {
    const game = arena(HOUSE, { mode: GameModeType.DOUBLE });
    game.map.ghostStartTime = 99;
    const [moves, inBed] = [game.heard(Evt.ROLE_MOVE), game.heard(Evt.ROLE_INBED)];
    expect(game.seconds(1.9) && moves).toEqual([]);
    game.seconds(0.2);
    // Index 1 is the player's own and so is missing here. The events are not sorted, so the order
    // in which they set out counts too.
    expect(moves.flat()).toEqual([0, 2, 3, 4, 5]);
    game.seconds(25);
    expect(inBed.map(([index]) => index).sort()).toEqual([0, 2, 3, 4, 5]);
    expect(new Set(inBed.map(([, { bedBuilding }]) => bedBuilding)).size).toBe(5);
  });

  test('gets no further than the next cell in a long frame', () => {
    const game = arena(HOUSE, { mode: GameModeType.DOUBLE }).seconds(2.1);
    const role = roommate(game);
    role.standOn(cellAt(3, 4));
    role.setPath(game.map.getWay(cellAt(3, 4), cellAt(5, 4)));
    step(1);
    step(1);
    // Two frames of a whole second take him from column 3 to column 4, an `x` of 400, although his
    // path goes on to column 5.
    expect([role.x, role.y]).toEqual([400, 100]);
  });

  test('stays awake and still where no bed is left, and is noticed after 138 seconds', () => {
    const game = arena(ROOM, { mode: GameModeType.DOUBLE }).sleep();
    game.map.ghostStartTime = 999;
    const noticed = game.heard(Evt.EGG_BUILD_ACTION);
    game.seconds(137.9);
    const moves = game.heard(Evt.ROLE_MOVE);
    expect([noticed, game.map.players.filter((role) => role.isSleep)]).toEqual([[], [game.mine]]);
    game.seconds(1);
    // The set drops repeats, so a role that is noticed more than once in that second does no harm.
    expect([...new Set(noticed.map(([role]) => role.roleIndex))]).toEqual([0, 2, 3, 4, 5]);
    expect(moves).toEqual([]);
  });

  test('who is put to bed on his way stays there', () => {
    const game = arena(CAMPS, { mode: GameModeType.GHOST_KING });
    game.map.ghostStartTime = 99;
    const role = roommate(game);
    role.walkToBed(game.cell('4'));
    game.seconds(2.5);
    expect([role.isSleep, role.pathPoints.length > 0]).toEqual([false, true]);
    // He is still walking to the bed at `4` when this puts him into the one at `1`. The rest of
    // his path must not carry him off again, nor may he come to own a second room.
    game.map.beds.bedInAll();
    game.seconds(5);
    expect(game.map.cellOf(role)).toEqual(game.cell('1'));
    const owned = game.map.getBuildingAll().filter((building) => building.role === role);
    expect([role.bedInCount, new Set(owned.map(({ room }) => room)).size]).toEqual([1, 1]);
  });

  test('dies of one blow, once; what he built stays and does nothing', () => {
    const game = fullHouse();
    const role = roommate(game, 2);
    const mine = put(game, BUILD.MINERAL, role);
    const [deaths, disabled] = [game.heard(Evt.PLAYER_DEAD), game.heard(Evt.BUILDING_DISABLE)];
    role.subHP(1, game.ghost);
    // The second blow hits a dead role and must not send a second `PLAYER_DEAD`.
    role.subHP(1, game.ghost);
    game.seconds(3);
    expect([deaths.length, role.hp, role.coin]).toEqual([1, 0, 0]);
    expect(disabled.map(([{ group_id }]) => group_id)).toEqual([BUILD.DOOR, BUILD.BED, BUILD.MINERAL]);
    // `mine` is the mineral building here, not the player as in other tests. It is still found in
    // its place, though disabled.
    expect(game.map.getBuilding(mine.x, mine.y)).toBe(mine);
  });

  test('has a purse with a lid, but no bottom', () => {
    const { mine } = arena();
    mine.coin = 10_000_000;
    mine.energy = -3;
    // Coins stop at 9,999,999, while energy is stored as it comes, even below zero.
    expect([mine.coin, mine.energy]).toEqual([9_999_999, -3]);
  });
});

describe('in bed he', () => {
  /** His first work is due twelve seconds after the start. */
  function sleeper(habits: Partial<RoommateAiConfig>): { game: TestGame; role: AIRole } {
    const game = fullHouse({ habits: [habits] });
    game.map.ghostStartTime = 9999;
    return { game: game.seconds(2.1), role: roommate(game, 2) };
  }
  const levelsOf = (role: AIRole): number[] => role.getAllBuildings().map(({ config }) => config.id);

  test('follows his plan before anything else, and waits until he can pay for it', () => {
    const habits = { order: '1_999;1_202', initial_gold: 19, bulit_or_levelup: '10000_0', bulit_limit: '3_1' };
    const { game, role } = sleeper(habits);
    game.seconds(30);
    // The bed 202 costs 20, so with 19 coins he does nothing at all, although a cannon for 8 would
    // be within his means. With 28 he buys the bed and keeps 8, which pays for the cannon in the
    // next turn. The entry 999 does not hold up the plan.
    expect([levelsOf(role), role.coin]).toEqual([[101, 201], 19]);
    role.coin = 28;
    game.seconds(10);
    expect([levelsOf(role), role.coin]).toEqual([[101, 202], 8]);
    game.seconds(10);
    expect([levelsOf(role), role.coin]).toEqual([[101, 202, 301], 0]);
  });

  test('raises the first kind that he can, and pays for the level that it reaches', () => {
    const { game, role } = sleeper({ levelup_priority: '2_1', initial_gold: 100, initial_lightning: 5 });
    const seen = [1, 2, 3, 4, 5].map(() => game.seconds(10) && [...levelsOf(role), role.coin, role.energy]);
    // Each row is one turn: door, bed, coins, energy. The priority `2_1` tries the bed before the
    // door. The bed takes 20 coins, then 30 and 5 energy; the door takes 10, then 20. In the last
    // turn he can raise neither and keeps his 20 coins.
    expect(seen).toEqual([
      [101, 202, 80, 5],
      // The third bed needs the second door.
      [102, 202, 70, 5],
      [102, 203, 40, 0],
      [103, 203, 20, 0],
      [103, 203, 20, 0],
    ]);
  });

  test.each([
    ['his limit', 2, 2],
    ['the room', 9, 5],
  ])('builds cannons from the door inwards, and pays for no more than %s allows', (_, most, built) => {
    const { game, role } = sleeper({ bulit_or_levelup: '10000_0', bulit_limit: `3_${most}`, initial_gold: 100 });
    // Eighty seconds hold eight turns, more than the five cannons that fit, so a further cannon or
    // payment would show.
    game.seconds(80);
    const cannons = role.getBuildings(BUILD.CANNON).map(({ x, y }) => ({ x, y }));
    expect(cannons).toEqual(role.room?.cells.slice(0, built).map(({ x, y }) => ({ x, y })));
    expect(role.coin).toBe(100 - 8 * built);
  });

  test('has the habits of his skin, or else the first ones', () => {
    const { map } = arena(ROOM, { habits: [{ initial_gold: 1 }, { initial_gold: 2 }] });
    // There are two rows of habits, so skin 7 has none of its own and gets the 1 coin of the
    // first.
    expect([0, 1, 7].map((skin) => new AIRole(map, skin, '', 3, '').coin)).toEqual([1, 2, 1]);
    expect(map.mine?.coin).toBe(0);
  });
});

describe('a ghost king', () => {
  const armyOf = (game: TestGame, camp: number): Ghost[] =>
    game.map.ghostList.filter((ghost) => ghost.ghostKingGroup === camp);

  test('of the computer fills his army from his door, and goes beyond it only with a skill', () => {
    const game = kings();
    game.map.ghostStartTime = 9999;
    const role = roommate(game);
    game.map.upgradeBuilding(put(game, BUILD.GHOST_MAKE, role));
    game.map.upgradeBuilding(put(game, BUILD.GHOST_ARMOIRE, role));
    put(game, BUILD.GHOST_CHOCOLATE, role);
    game.seconds(56);
    // Camp 2 is the player's, who sends nobody by himself. Camp 3 has stopped at 5, while the
    // upgraded buildings of camp 1 allow 7.
    expect([1, 2, 3].map((camp) => armyOf(game, camp).length)).toEqual([7, 0, 5]);
    for (const ghost of armyOf(game, 1))
      expect([ghost.lv, ghost.ghostType, game.map.cellOf(ghost)]).toEqual([2, GHOST_TYPE.super, cellAt(2, 4)]);
    game.seconds(16);
    // From 5 ghosts, a skill that sends two leads to 7 and one that sends five to 10, and either
    // may be chosen.
    expect([7, 10]).toContain(armyOf(game, 3).length);
  });

  test('counts the ghosts that still wait, and his skills ask for no limit', () => {
    const game = kings();
    const { skills, king } = game.mine;
    skills.useSkill(AIRoleSkill.WHOLE);
    // Only one of the five ghosts is on the map yet, but the four that wait already count towards
    // the limit.
    expect([armyOf(game, 2).length, king.canRandomlyNewGhost()]).toEqual([1, Sending.AT_LIMIT]);
    skills.useSkill(AIRoleSkill.SPECIAL_FORCES);
    game.map.ghostStartTime = 99;
    const types = armyOf(game.seconds(4), 2).map((ghost) => ghost.ghostType);
    // The two super ghosts come on top of the five, although the limit had been reached before
    // that skill was used.
    expect(types).toEqual([...Array(5).fill(GHOST_TYPE.common), GHOST_TYPE.super, GHOST_TYPE.super]);
  });

  test('gets a charge back every five seconds, and is told of the wait only while he has none', () => {
    const game = kings();
    game.map.ghostStartTime = 99;
    const { king } = game.mine;
    const [waits, charges] = [game.heard(Evt.GHOSTKING_RECOVERY_CD), timesOf(game, Evt.GHOSTKING_UPDATE_ATTCKTIMES)];
    king.updateGhostKingTimes(-5);
    // Taking 5 away stops at 0 instead of leaving a debt that would have to be regained first.
    expect([king.ghostKingTimes, king.canRandomlyNewGhost()]).toEqual([0, Sending.NO_CHARGE]);
    game.seconds(2.5);
    expect(waits.at(-1)?.[0]).toBeCloseTo(0.5);
    game.seconds(20);
    // Charges come back at 5, 10 and 15 seconds, which makes two gaps. None is added at 20, since
    // three is the most he can hold. The last message about the wait is 0 and stays the last once
    // he has a charge.
    expect([waits.at(-1), gapsOf(charges), king.ghostKingTimes]).toEqual([[0], [5, 5], 3]);
  });
});
