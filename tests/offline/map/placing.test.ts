/*
 * Checks what may be built where, what remains when a building goes, and how buildings are raised
 * and repaired. Most games come from inBed, which fills the building tables with simple numbers,
 * starts the game and puts the player to bed, since he can build only in a room of his own. The
 * tests then call the map directly and compare levels, cells and purse with the events that were
 * heard.
 */
import { describe, expect, test, vi } from 'vitest';
import { BOSS_MAP_ROW, BUILD, BUILD_TYPE, GameModeType, OBJ } from '../../../src/foundation/define/GameDefine';
import { RoleBuff } from '../../../src/foundation/define/LogicDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import { LogUtils } from '../../../src/foundation/utils/LogUtils';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { play, type Setting, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { firstOf, SIX_ROOMS } from './houses';

/**
 * One room with two doors, so that a test can tell whether a change reaches one door or both. The
 * letters mark the bed (b), the doors (<), the sleeper's start (s) and the ghost's home (g); free
 * cells are underscores.
 */
const TWO_DOORS = `
  #####...
  #b__<s..
  #___<.##
  #####.#g`;

/**
 * Ids are made below as the group times 100 plus the level, so this is the cannon's first level
 * and CANNON + 2 its last.
 */
const CANNON = 301;

/** Doors, beds and cannons of three levels each; a level costs ten coins and one energy times its number. */
function inBed(drawing = TWO_DOORS, setting: Setting = {}): TestGame {
  const rows = [BUILD.DOOR, BUILD.BED, BUILD.CANNON].flatMap((group_id) =>
    [1, 2, 3].map((level) => ({
      id: group_id * 100 + level,
      group_id,
      level,
      hp: 120 * level,
      levelup_cost: `1_${10 * level};2_${level}`,
    })),
  );
  // The boss map has a table of its own. Both get the same rows, so the numbers hold whichever map
  // a test asks for.
  for (const table of [Cfg.BuildingSingle, Cfg.BuildingSingleBoss]) giveRows(table, rows);
  return play(drawing, setting).sleep();
}

const doorsOf = (game: TestGame) => [game.building('<', 0), game.building('<', 1)] as const;

describe('placing and removing', () => {
  test('nothing is built on a taken cell or without a room, and what is unknown is logged', () => {
    const game = inBed();
    const { map, mine } = game;
    const first = game.build(CANNON);
    const added = game.heard(Evt.ADD_BUILDING);
    // The spy may already exist from an earlier test, so its old calls are cleared before
    // counting.
    const log = vi.spyOn(LogUtils, 'error').mockClear();
    const free = game.cell('_', 1);
    for (const taken of [first, game.cell('b')]) map.addBuilding(mine.roleIndex, CANNON, taken);
    map.addBuilding(mine.roleIndex, 999, free);
    map.addBuilding(mine.roleIndex, CANNON, cellAt(50, -1));
    map.addBuilding(-1, CANNON, free);
    // The cell is still free, but out of bed the player has no room, so the same call that would
    // have worked before is refused. Of the six refused attempts only two are worth a log entry.
    map.beds.playerGetUp(mine);
    map.addBuilding(mine.roleIndex, CANNON, free);
    expect([added, game.building('_'), log.mock.calls.length]).toEqual([[], first, 2]);
  });

  // The second cannon stands on the cell of the first. A late destroy or upgrade of the first must
  // do nothing, or it would clear the cell under its successor. One event is heard, and the cell
  // still counts as built on.
  test('a building that is destroyed twice leaves its successor alone', () => {
    const game = inBed();
    const destroyed = game.heard(Evt.DESTROY_BUIDING);
    const first = game.build(CANNON);
    first.destroy();
    const second = game.build(CANNON);
    first.destroy();
    game.map.upgradeBuilding(first);
    expect([destroyed, first.level]).toEqual([[[first, null]], 1]);
    expect([game.building('_'), game.mine.getBuildings(BUILD.CANNON)]).toEqual([second, [second]]);
    expect(game.map.board.walkCode(second.x, second.y)).toBe(OBJ.BUILDING);
  });

  test.each([BUILD_TYPE.normal, BUILD_TYPE.invincible])('a wall stays a wall under a cannon, and after it', (kind) => {
    const game = inBed();
    const { x, y } = game.cell('#', 2);
    const cannon = game.build(CANNON, cellAt(x, y));
    expect(game.map.isWall(x, y)).toBe(true);
    cannon.destroy(kind);
    expect([game.map.isWall(x, y), game.map.getBuilding(x, y)]).toEqual([true, undefined]);
  });

  // Two beds are destroyed, the empty one first. Only the occupied one kills somebody. The
  // sleeper's cannon is dead but still found on its cell, his door no longer counts as a wall, and
  // the two rooms drop out of the list, leaving four.
  test('a bed takes its sleeper with it, and what he has built no longer blocks; an empty one takes nobody', () => {
    const game = play(SIX_ROOMS, { mode: GameModeType.NORMAL });
    const { map } = game;
    const sleeper = map.players[0] as AIRole;
    game.sleep(game.building('b'), sleeper);
    const cannon = game.build(firstOf(BUILD.CANNON), game.cell('_'), sleeper);
    const door = game.building('^');
    for (const nth of [1, 0]) game.building('b', nth).subHP(Infinity);
    expect(map.players.filter(({ isKilled }) => isKilled)).toEqual([sleeper]);
    expect([cannon.isKilled, game.building('_'), map.isWall(door.x, door.y)]).toEqual([true, cannon, false]);
    expect(map.getHasRoomIdAll()).toEqual([2, 3, 4, 5]);
  });
});

describe('upgrades', () => {
  // There is no fourth level to go to. The event comes all the same, so a listener must not take
  // it as proof that the level has changed.
  test('the last level stays the last, and is still announced', () => {
    const game = inBed();
    const raised = game.heard(Evt.UPGRADE_BUILDING);
    const cannon = game.build(CANNON + 2);
    game.map.upgradeBuilding(cannon);
    expect([cannon.level, raised]).toEqual([3, [[cannon]]]);
  });

  // Only the first door is raised and opened here. On the ordinary map the second keeps level 1
  // and stays closed; on the boss map it follows in both.
  test.each([
    ['one by one', undefined, [2, 1], [false, true]],
    ['together on the boss map', BOSS_MAP_ROW, [2, 2], [false, false]],
  ])('doors rise and open %s', (_, mapRow, levels, closed) => {
    const game = inBed(TWO_DOORS, { mapRow });
    const doors = doorsOf(game);
    game.map.upgradeBuilding(doors[0]);
    game.map.doors.dealDoorBuilding(doors[0], false);
    expect([doors.map(({ level }) => level), doors.map(({ x, y }) => game.map.isWall(x, y))]).toEqual([levels, closed]);
  });

  // The price is that of the level to be reached: 20 coins and 2 energy for the second, 30 and 3
  // for the third. With 55 coins both are bought, leaving 5 coins and 4 of the 9 energy. With 49
  // the second leaves 29, one too few for the third. Without the skill nothing is bought, though
  // the coins would do.
  test.each([
    [false, 55, [1, 55, 9]],
    [true, 55, [3, 5, 4]],
    [true, 49, [2, 29, 7]],
    [true, 999, [3, 949, 4]],
  ])('one tap (skill: %s) with %i coins buys all the levels that it can', (hasSkill, coin, expected) => {
    const game = inBed();
    const { mine } = game;
    const cannon = game.build(CANNON);
    mine.coin = coin;
    mine.energy = 9;
    if (hasSkill) mine.addBuff(RoleBuff.oneClickUpgrade, 9);
    game.map.buildings.upgradeBuildingMax(cannon);
    expect([cannon.level, mine.coin, mine.energy]).toEqual(expected);
  });

  test('the marks follow the purse, and only a change is told', () => {
    const game = inBed('####. #b_<s ####g');
    const { actions, buildings } = game.map;
    const marks = game.heard(Evt.BUILDING_CAN_UPGRADE);
    // Sets the purse to the wanted amount by spending the difference, which is negative when the
    // purse has to grow. The events are taken out of the list after each check, so each pair shows
    // only what is new.
    const markedWith = (coin: number): number[] => {
      actions.useCoin(actions.getCoin() - coin);
      buildings.checkBuildingUpgrade();
      return [game.map.getBuildingAll().filter(({ isCanUpgrade }) => isCanUpgrade).length, marks.splice(0).length];
    };
    actions.addEnergy(2);
    // The bed and the door both need 20 coins and 2 energy. At 20 both marks appear with two
    // events, at 21 they stay without a word, and at 0 both go with two events more.
    expect([19, 20, 21, 0].map(markedWith)).toEqual([
      [0, 0],
      [2, 2],
      [2, 0],
      [0, 2],
    ]);
  });

  test("the hidden skin's gift raises the whole room, once in a game", () => {
    const game = inBed();
    const { buildings } = game.map;
    game.build(CANNON);
    buildings.useKuiLuoXiaoZi();
    buildings.useKuiLuoXiaoZi();
    // The bed, the two doors and the cannon each rise by one level. A second gift would have
    // brought them to 3.
    expect(buildings.list.map(({ level }) => level)).toEqual([2, 2, 2, 2]);
    expect([0, 1, 2].map((more) => buildings.getIDBuildIsUpgrade(CANNON + more))).toEqual([true, true, false]);
    // The count goes by the kind of building and not by its level: 103 is the third level of a
    // door, and both doors are found although they stand at the second.
    expect([buildings.getIDTypeBuildNum(103), buildings.getIDTypeBuildNum(999)]).toEqual([2, 0]);
  });

  test('a repair gives every door a fiftieth, rounded up, and no more than it has lost', () => {
    const game = inBed();
    const doors = doorsOf(game);
    doors[0].subHP(50);
    doors[1].subHP(1);
    game.map.doors.repairDoor(game.build(CANNON));
    // A fiftieth of 120 is 2.4, rounded up to 3, so the first door goes from 70 to 73. The second
    // has lost only 1 and stops at its full 120.
    expect(doors.map(({ hp }) => hp)).toEqual([73, 120]);
  });
});
