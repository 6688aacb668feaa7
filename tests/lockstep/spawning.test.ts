/*
 * Checks how ghosts enter a match, what their deaths and those of sleepers set off, and which ways
 * the path finder remembers. The scene helpers prepare a match, putGhost places a ghost and
 * hurtGhost wounds it, often enough to kill. Results are read from events, counters, the board and
 * the random draws. Several tests rest on wave tables made up for them, so a change to how long
 * waves last would shift their numbers.
 */
import { describe, expect, test } from 'vitest';
import { GHOST_HP } from '../../src/foundation/define/Const';
import { BUILD, OBJ } from '../../src/foundation/define/GameDefine';
import { GroupType, MONSTER_TYPE } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import { GameCore } from '../../src/lockstep/GameCore';
import { ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { match } from '../support/match';
import { atNight, DORM, duel, hurtGhost, levels, putGhost } from '../support/matchScenes';
import { matchTables, monsterRow, waveRow } from '../support/matchTables';

test.each([
  ['a skin, a home that is not used, and its home', ROOM_TYPE.NORAMLE, {}, ['1..15', '0..0', '0..0']],
  ['the unused home even when all is given', ROOM_TYPE.NORAMLE, { skin: 1, posGhost: cellAt(7, 2) }, ['0..0']],
  ['its place near the boss', ROOM_TYPE.BOSS, { skin: 1 }, ['0..0', '0..0', '-2..2', '-2..2']],
])('a new ghost draws %s', (_, type, order, expected) => {
  // The draws are compared as a list, in order. One that is added, dropped or moved shows up here
  // even if its range holds a single value, such as 0..0, where the ghost itself would look the
  // same.
  const draws: string[] = [];
  const setup = { seed: 1, map: match(DORM).map, tables: matchTables(), filterAI: true };
  const core = new GameCore(setup, { fire() {}, onDraw: ({ min, max }) => draws.push(`${min}..${max}`) });
  core.initModeData(type);
  core.spawning.createMonster({ level: 1, ...order });
  expect(draws).toEqual(expected);
});

describe('the small room', () => {
  // Its ghost appears on (27, 8).
  const CELLAR = `
    ######...................#####
    #b___<.s....g............>mmm#
    ######...................#####
    ${'..............................\n'.repeat(7)}`;

  /** Wave 30 has just brought the room's ghost, and each later wave brings two others. */
  function atWave30(attack_speed = 1024) {
    // The first 29 waves take no time and bring nobody, wave 30 lasts 20 seconds, and waves 31 to
    // 38 follow a second apart with two ghosts each. That leaves 16 ghosts after the room's own.
    const rows = Array.from({ length: 38 }, (_, i) =>
      waveRow({ time: i === 29 ? 20 : i > 29 ? 1 : 0, boss_num: i > 29 ? 2 : 0 }),
    );
    const ghostConfigList = [Array.from({ length: 30 }, () => monsterRow({ attack_speed }))];
    return atNight({ tables: { monsterConfigsList: [rows], ghostConfigList } }, CELLAR).seconds(2);
  }

  test("its ghost's death brings three waves of its kin, three whole waves of red ghosts, and then the find", () => {
    const game = atWave30();
    expect(game.ghost()).toMatchObject({ monsterType: MONSTER_TYPE.room, level: 30, skin: 1, maxHP: GHOST_HP });
    hurtGhost(game, game.ghost(), GHOST_HP).forget().seconds(28);
    const skins = game.heard(GameEvent.ADD_GHOST).map(([{ skin }]) => skin);
    // With two ghosts a wave, waves 31 to 33 bring the six of skin 1 and waves 34 to 36 the six of
    // skin 15. The last four ghosts have mixed skins again.
    expect(skins.slice(0, 12)).toEqual([...Array(6).fill(1), ...Array(6).fill(15)]);
    expect(new Set(skins.slice(12)).size).toBeGreaterThan(1);
    expect(game.heard(GameEvent.TWIN_FLOWER_NET)).toEqual([]);
    // The end of the chain alone brings nothing. The event comes only when another ghost dies
    // after it.
    expect(hurtGhost(game, game.ghost(), 1000).heard(GameEvent.TWIN_FLOWER_NET)).toEqual([[]]);
  });

  test('a ghost that breaks out dies with the door, once, and no chain begins', () => {
    const game = atWave30(0);
    // Both are fetched before the time passes, because later on game.ghost() gives a different
    // ghost.
    const [ghost, door] = [game.ghost(), game.at('>')];
    game.seconds(12);
    expect([door.isKilled, ghost.isKilled, game.core._killGhostCount]).toEqual([true, true, 1]);
    expect(game.heard(GameEvent.SUB_BUILDING_HP)).toHaveLength(499);
    expect(game.heard(GameEvent.SHOW_TOAST_NET)).toEqual([[2]]);
    // With the 12 seconds before, this makes the same 28 as in the test above, so all later waves
    // have come. Here the death of a further ghost brings nothing, as no chain was running.
    game.seconds(16);
    expect(hurtGhost(game, game.ghost(), 1000).heard(GameEvent.TWIN_FLOWER_NET)).toEqual([]);
  });
});

describe('deaths', () => {
  test("a dead ghost earns nothing more, and can't take the next one in its place with it", () => {
    const game = atNight({ tables: levels({ time_exp: 1 }) });
    const first = putGhost(game, game.cell('g'));
    hurtGhost(game.seconds(2), first, 1000);
    const second = putGhost(game, game.cell('g'));
    // The second ghost has taken over the index of the first. Reporting the first one dead again
    // must neither remove the second nor raise the kill count.
    game.core.deaths.ghostDead(first);
    game.seconds(3);
    // At one point a second, the first ghost stops at the 2 it had when it died, and the second
    // earns 3 from its own time only.
    expect([second.index, second.exp, first.exp, game.core._killGhostCount]).toEqual([first.index, 3, 2, 1]);
  });

  test('in a duel it lights the other camp by the table that the ghost came from', () => {
    const game = duel({ monsterSpecialConfigs: [monsterRow({ light: 70 })] });
    const blue = putGhost(game, game.cell('B'), { camp: GroupType.BLUE });
    const red = putGhost(game, game.cell('R'), { camp: GroupType.RED, monsterType: MONSTER_TYPE.pvp_1v1_special });
    game.seconds(1);
    for (const ghost of [blue, red]) hurtGhost(game, ghost, 1000);
    // The red ghost comes from the special table, so its death gives 70 to the blue camp of user
    // 0. The ordinary blue ghost gives the red camp 5.
    expect(game.core.roles.map(({ light }) => light)).toEqual([70, 5]);
    expect(game.heard(GameEvent.PVP_3V3_UPDATE_LIGHT)).toEqual([[red]]);
  });

  test('a sleeper takes bed and pet along, and the last of a room leaves its buildings open to all', () => {
    const game = match(DORM.replace('#____#', '#b___#'), { users: [{ petid: 1 }, {}] });
    const cell = game.cell('_');
    game.sleep('b', 0, 0).sleep('b', 1, 1).build(BUILD.MINERAL, cell);
    const code = () => game.core.board._wallcells[cell.x]?.[cell.y];
    const smashBed = (nth: number) => {
      const { x, y } = game.cell('b', nth);
      game.arrange((core) => core.getBuilding(x, y)?.subHP(20)).steps(1);
    };
    expect(game.core.pets.count).toBe(1);
    smashBed(0);
    // The mineral of the dead sleeper no longer works but still blocks its cell, because a
    // roommate is alive. When that one dies too, the cell turns into floor.
    expect([game.core.pets.count, game.at('_').isKilled, code()]).toEqual([0, true, OBJ.BUILDING]);
    smashBed(1);
    expect(code()).toBe(OBJ.FLOOR);
    expect(game.heard(GameEvent.PLAYER_DEAD)).toEqual([[game.role(0)], [game.role(1)]]);
    // The two that count as destroyed are the smashed beds. The mineral was only put out of work.
    expect(game.heard(GameEvent.DESTROY_BUIDING)).toHaveLength(2);
  });
});

test('the last way and the first six long ones are remembered, without their start and whatever the map does', () => {
  // The map is a single row of 32 cells, so there is one possible way to each goal.
  const { paths, board } = match(`sg${'.'.repeat(30)}`).core;
  const way = (to: number) => paths.getPath(cellAt(0, 0), cellAt(to, 0));
  const found = way(31);
  expect([found[0], found.length]).toEqual([cellAt(0, 0), 32]);
  // The first answer includes the starting cell, 32 in all, while the remembered one leaves it out
  // and has 31.
  expect(way(31)).toEqual(found.slice(1));
  for (const to of [20, 21, 22, 23, 24, 25, 26, 3, 2]) way(to);
  // This wall cuts the only way, so from here on a length above 0 can only come from memory.
  board.setCode(cellAt(1, 0), OBJ.WALL);
  // The way to 3 is still held as the last one, and the way to 2 was too short to replace it. Goal
  // 20 is not far enough for the long ones. Goals 31 and 21 to 25 fill the six places, so 26 found
  // none. The final 0 shows that using other ways has pushed out the one to 3.
  expect([2, 3, 20, 26, 25, 31, 3].map((to) => way(to).length)).toEqual([0, 3, 0, 0, 25, 31, 0]);
});
