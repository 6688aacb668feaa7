/*
 * Checks what buildings do over time: beds and machines earn, turrets shoot, doors are mended and
 * shielded, traps hold ghosts, and upgrades wait for what they need. The tests furnish a small
 * dormitory, arrange buffs or damage directly on the core, and advance by steps or seconds.
 * Results are read from the roles and buildings or from the events heard so far. Many tests look
 * once just before the awaited step and once just after it, so timing is pinned to a single step.
 */
import { describe, expect, test, vi } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { BuildingBuff, GroupType, MonsterBuff, RoleBuff } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import { type AboveLockstep, connectLockstep } from '../../src/lockstep/above';
import type { GameCore } from '../../src/lockstep/GameCore';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import { match, type TestMatch } from '../support/match';
import { atNight, DORM, duel, hurtGhost, levels, putBuilding, putGhost } from '../support/matchScenes';
import { buildingRows, idOf } from '../support/matchTables';

const BY_DOOR = cellAt(4, 2);
const shots = (game: TestMatch) => game.heard(GameEvent.BUILDING_ATTACK);
/**
 * Returns a function for arrange(), which puts the buff on the first role.
 */
const buff =
  (type: RoleBuff, param = 0) =>
  (core: GameCore) =>
    core.roles[0]?.addBuff(type, 99, param);
const hurtDoors = (damage: number) => (core: GameCore) => {
  for (const door of core.doors.standing()) door.subHP(damage);
};

/**
 * The nth building goes on the nth free cell, so the map must have at least as many of these as
 * there are groups.
 */
function furnished(game: TestMatch, groups: readonly BUILD[]): TestMatch {
  for (const [nth, group] of groups.entries()) game.build(group, game.cell('_', nth));
  return game;
}

describe('earning', () => {
  test('a bed earns only when somebody lies in it, and then the whole amount for each sleeper of the room', () => {
    const game = match(DORM.replaceAll('#____#', '#b___#'), { users: [{}, {}, {}] }).seconds(2);
    game.stand(game.cell('b', 0), 0).stand(game.cell('b', 2), 1);
    game.send(ACTION.SLEEP, game.cell('b', 0), 0).send(ACTION.SLEEP, game.cell('b', 2), 1).seconds(3);
    // Two occupied beds at one coin a second pay 6 in three seconds, and each sleeper gets all 6
    // instead of a half. The third player never lay down and has nothing.
    expect(game.core.roles.map(({ coin }) => coin)).toEqual([6, 6, 0]);
  });

  // The plain amounts are 1 coin and 10 energy a second. bedCoinUp thus makes 1 × 1.5 coins, and
  // energyUp makes 10 × 1.25 = 12.5 energy.
  test.each([
    [RoleBuff.moneyRolls, 0, 3, 30],
    [RoleBuff.makeMoney, 0, 2, 10],
    [RoleBuff.bedCoinUp, 1.5, 1.5, 10],
    [RoleBuff.energyUp, 1.25, 1, 12.5],
  ])("the owner's buff %i with %d gives %d coins and %d energy", (type, param, coins, energy) => {
    const game = furnished(match(DORM).sleep(), [BUILD.GAME_MACHINE]);
    expect(game.arrange(buff(type, param)).seconds(1).role()).toMatchObject({ coin: coins, energy });
  });

  test('a stunned building goes on where it stopped', () => {
    const game = match(DORM).sleep().steps(31);
    game.arrange((core) => core.buildings.get(0)?.addBuff(BuildingBuff.dizzy, 4)).seconds(4);
    // The 31 steps before the stun still count: 31 more complete the coin, and the four stunned
    // seconds add nothing. A restart would still show 0 here.
    expect([game.steps(30).role().coin, game.steps(1).role().coin]).toEqual([0, 1]);
  });
});

describe('a cannon', () => {
  // The last column counts steps from one shot to the next. The accelerator halves 64 to 32, and
  // the solenoid takes off a quarter, leaving 48.
  test.each([
    ['alone', [], 64],
    ['with an accelerator', [BUILD.ATK_SPEED], 32],
    ['with a solenoid, four cells from its ghost', [BUILD.SOLENOID], 48],
    ['with both, at its quickest', [BUILD.ATK_SPEED, BUILD.SOLENOID], 19],
  ])('reloads %s', (_, groups, steps) => {
    const game = furnished(match(DORM).sleep(), groups);
    putGhost(game, cellAt(7, 3));
    game.build(BUILD.CANNON, BY_DOOR).steps(steps - 1);
    // The first shot falls as soon as the cannon is built, so the list grows from one to two
    // exactly when the reload ends.
    expect([shots(game).length, shots(game.steps(1)).length]).toEqual([1, 2]);
  });

  test('reaches a sixth cell with a lookout, after the reload that it began in vain', () => {
    const game = match(DORM).sleep();
    putGhost(game, cellAt(10, 4));
    // The cannon comes first and finds nobody in reach, which starts a reload. The lookout cannot
    // shorten it, so the shot waits for the full time.
    furnished(game.build(BUILD.CANNON, BY_DOOR), [BUILD.LOOKOUT]).steps(62);
    expect([shots(game).length, shots(game.steps(1)).length]).toEqual([0, 1]);
  });

  test("takes the nearest ghost, hits by its owner's buffs, and earns the bounty and the cash machine's share", () => {
    const game = furnished(match(DORM, { tables: levels({ gold: 50 }) }).sleep(), [BUILD.ATM]);
    // Two ghosts share the nearest cell, and the one placed first is expected to be hit.
    const [, near] = [8, 7, 7].map((x) => putGhost(game, cellAt(x, 2)));
    game.arrange(buff(RoleBuff.fireStarter, 1.333)).arrange(buff(RoleBuff.attackAddition, 2.5)).seconds(1);
    const cannon = putBuilding(game, BUILD.CANNON, BY_DOOR, 2).steps(1).core.getBuilding(4, 2);
    expect(near?.hp).toBe(1000 - 665);
    game.seconds(1);
    expect(game.heard(GameEvent.GHOST_DEAD)).toEqual([[near]]);
    // Only coins that come from the cannon are kept. Its first shot brings the share of 2; the
    // second, at 1330 damage in all, kills for 50 and brings another 2.
    expect(game.heard(GameEvent.ADDCOIN).flatMap(([from, coins]) => (from === cannon ? coins : []))).toEqual([
      2, 50, 2,
    ]);
  });

  test.each([
    [BUILD.CANNON, [2]],
    [BUILD.TOWER_SCATTER, [2, 3]],
  ])("in a duel, turret %i takes the farthest of the other camp's ghosts within its circle", (group, targets) => {
    const game = duel();
    // This ghost gets index 0 and is never a target although it is in line, because it belongs to
    // the turret's own camp.
    putGhost(game, cellAt(8, 2), { camp: GroupType.BLUE });
    // Seen from (3, 2), these lie 3, 4, 4 and about 5.1 cells away. The last is only five columns
    // off but outside the circle, so the two at 4 are the farthest, and the cannon takes the
    // earlier one.
    for (const cell of [cellAt(6, 2), cellAt(7, 2), cellAt(7, 2), cellAt(8, 3)])
      putGhost(game, cell, { camp: GroupType.RED });
    expect(shots(game.build(group, cellAt(3, 2))).map(([, ghost]) => ghost.index)).toEqual(targets);
  });
});

describe('a door', () => {
  const onDoor =
    (type: BuildingBuff, param = 0) =>
    (core: GameCore) =>
      core.doors.standing()[0]?.addBuff(type, 9, param);

  test.each([
    ['a repair station', [BUILD.REPAIR], () => {}, 20],
    ['the repair skill', [], onDoor(BuildingBuff.servicing), 50],
    ['a repair of 10 per cent', [], onDoor(BuildingBuff.servicing2, 10), 107],
  ])('gains in a second by %s, and never more than it had', (_, groups, change, gain) => {
    const game = furnished(match(DORM).sleep(), groups).arrange(hurtDoors(150)).arrange(change);
    // After eight seconds even the slowest repair would give 850 + 160 = 1010, so the 1000 shows
    // the cap.
    expect([game.seconds(1).at('<').hp, game.seconds(7).at('<').hp]).toEqual([850 + gain, 1000]);
  });

  test('below three tenths is shielded by a hood, together with its neighbour, and again after twenty seconds', () => {
    const game = furnished(match(DORM.replace('#____#', '#____<')).sleep(), [BUILD.ENERGY_HOOD]);
    const shields = () => game.heard(GameEvent.BUILD_BUFF).length;
    // 700 damage leaves exactly 300 of 1000, which is not yet below three tenths; one more point
    // is needed.
    game.arrange(hurtDoors(700)).steps(1);
    expect(shields()).toBe(0);
    game.arrange(hurtDoors(1)).steps(1).arrange(hurtDoors(1000)).seconds(20);
    // Both doors sent one shield event each, and the 1000 damage dealt meanwhile did not get
    // through, so 299 remain.
    expect([shields(), game.at('<').hp]).toEqual([2, 299]);
    game.steps(1);
    expect(shields()).toBe(4);
  });
});

test.each<[string, (game: TestMatch) => unknown, boolean]>([
  ['is held by a trap', () => {}, true],
  ["is held after the owner's death", (game) => game.arrange((core) => core.roles[0]?.subHP(1)), true],
  ['is not held by a trap that was sold', (game) => game.act(ACTION.DESTROY, BY_DOOR), false],
])('a ghost that turns to run %s', (_, change, isHeld) => {
  const game = atNight({ tables: levels({ dangerous_hp: 3000 }) }).build(BUILD.TRAP, BY_DOOR);
  const ghost = putGhost(game, game.cell('s'));
  change(game.seconds(2));
  // The position is taken just before the hit, because only movement after the ghost has turned to
  // run counts.
  const { x } = ghost;
  hurtGhost(game, ghost, 800).seconds(1.5);
  expect([ghost.isBuffActive(MonsterBuff.trap), ghost.x === x]).toEqual([isHeld, isHeld]);
});

test('an upgrade that needs a better door says so, and waits for it', () => {
  const toast = vi.fn();
  // Only the toast is supplied, as nothing else above the lockstep is needed here.
  connectLockstep({ FlashTextMgr: { toast } } as Partial<AboveLockstep> as AboveLockstep);
  const buildings = buildingRows({ [BUILD.BED]: { levelup_need_id: idOf(BUILD.DOOR, 2) } });
  // The coins take money out of the question, so the door is the only hindrance.
  const game = match(DORM, { tables: { buildings } }).sleep().act(ACTION.ADD_COIN, { id: 1000 });
  const bed = game.at('b');
  expect([bed.canUpgrade(game.role()), bed.canUpgradeShow(game.role())]).toEqual([false, false]);
  game.act(ACTION.UPGRADE, game.cell('<'));
  expect([bed.canUpgrade(game.role()), bed.canUpgradeShow(game.role())]).toEqual([true, true]);
  // Two refusals and two consents lead to a single toast: just one of the two questions speaks to
  // the player, and only when the answer is no.
  expect(toast.mock.calls).toEqual([['需要一个DOOR 2']]);
});
