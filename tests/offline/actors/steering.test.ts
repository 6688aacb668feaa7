/*
 * Steers the player's own actor, first the sleeper and then the ghost, by setting an angle and a
 * speed and letting game time pass. Then it looks at the cell reached, the events sent or the hit
 * points left. Angle 0 leads right, 90 up the drawing, 180 left and 270 down. Tests about the
 * length of a single frame call step themselves, the others let game.seconds run the time.
 * Whatever records events has to be set up before the move that sends them.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, GameModeType, GhostSkill, GhostSkillList, VELOCITY } from '../../../src/foundation/define/GameDefine';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { EggKey, Value } from '../../../src/foundation/save/DataDefine';
import { DataMgr } from '../../../src/foundation/save/DataMgr';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { GhostPlayer } from '../../../src/offline/actors/ghosts/GhostPlayer';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { step } from '../../../tools/headless/headless';
import type { TestGame } from '../../support/play';
import { type ArenaSetting, arena, fullHouse, put, roommate } from './arena';

const YARD = `
  ##########
  #.#.....x.
  #.#.s...#.
  #.#.....#.
  ####v#####
  ###___####
  ###___####
  ###_b_####`;

function walk(game: TestGame, angle: number, seconds: number): void {
  game.mine.angle = angle;
  game.mine.setV(VELOCITY);
  game.seconds(seconds).mine.setV(0);
}

function startingAt(x: number, y: number): TestGame {
  const game = arena(YARD);
  game.mine.standOn(cellAt(x, y));
  return game;
}

describe("the player's sleeper", () => {
  test('tells once that he starts and once that he stops', () => {
    const game = startingAt(4, 2);
    const [moves, stops] = [game.heard(Evt.ROLE_MOVE), game.heard(Evt.ROLE_IDLE)];
    // Each speed is set twice in a row, yet each event may come only once, with the argument 0:
    // only the change between standing and moving counts.
    for (const v of [VELOCITY, VELOCITY, 0, 0]) game.mine.setV(v);
    expect([moves, stops]).toEqual([[[0]], [[0]]]);
  });

  // Three seconds are enough to reach the end of each way. Angle 135 points left and up, but
  // column 2 is wall, so only the upward part is left and he ends in row 1.
  test.each([
    ['stops at a wall', [4, 2], 0, [7, 2]],
    ['slides along a wall', [3, 3], 135, [3, 1]],
    ['goes through a secret one, and stops at the edge of the map', [4, 1], 0, [9, 1]],
  ] as const)('%s', (_, [x, y], angle, end) => {
    const game = startingAt(x, y);
    walk(game, angle, 3);
    expect(game.map.cellOf(game.mine)).toEqual(cellAt(end[0], end[1]));
  });

  test.each([0.35, 0.5, 1])('jumps over no wall in a frame of %s seconds', (dt) => {
    // Column 2 is wall and column 1 behind it is free, so a step checked only at its far end could
    // land there.
    const { mine, map } = startingAt(3, 2);
    mine.angle = 180;
    mine.setV(VELOCITY);
    step(dt);
    expect(map.cellOf(mine)).toEqual(cellAt(3, 2));
  });

  test('never ends in the corner of a wall, where no ghost could come for him', () => {
    const { mine, map } = arena();
    // Aslant at the post of the open door, with free cells to the left and below.
    mine.x = 652;
    mine.y = 152;
    mine.angle = 225;
    mine.setV(VELOCITY);
    // Left alone and down alone both lead into free cells, but the two together lead into the
    // post, so checking each direction by itself would not be enough.
    step(1 / 60);
    expect(map.isWall(map.indexX(mine.x), map.indexY(mine.y))).toBe(false);
  });

  test('tells when he comes to a free door or bed, and when he leaves it', () => {
    const game = startingAt(4, 1);
    // All four events go into one list, because separate lists would lose their order among each
    // other.
    const told: unknown[] = [];
    for (const key of [Evt.CONTECT_DOOR, Evt.CONTECT_DOOROFF, Evt.CONTECT_BED, Evt.CONTECT_BEDOFF] as const)
      EventMgr.inst.on(key, (building?: BuildingBase) => told.push([key, building?.group_id]));
    walk(game, 270, 3);
    walk(game, 90, 0.7);
    expect(told).toEqual([
      [Evt.CONTECT_DOOR, BUILD.DOOR],
      [Evt.CONTECT_BED, BUILD.BED],
      [Evt.CONTECT_DOOROFF, BUILD.DOOR],
      [Evt.CONTECT_BEDOFF, undefined],
      [Evt.CONTECT_DOOR, BUILD.DOOR],
    ]);
  });

  test('stays in bed with the thumb still down, and is offered it again as soon as he is up', () => {
    const game = startingAt(4, 6);
    walk(game, 270, 0.1);
    game.mine.setV(VELOCITY);
    game.mine.angle = 90;
    game.sleep().seconds(1);
    expect(game.map.cellOf(game.mine)).toEqual(game.cell('b'));
    // Listening starts only now, so the offer made before he lay down doesn't count.
    const offered = game.heard(Evt.CONTECT_BED);
    game.map.beds.playerGetUp(game.mine);
    walk(game, 90, 0.05);
    expect(offered.map(([bed]) => bed.id)).toEqual([game.building('b').id]);
  });
});

describe("the player's ghost", () => {
  function hunter(setting: ArenaSetting = {}): { game: TestGame; ghost: GhostPlayer } {
    const game = fullHouse({ mode: GameModeType.HUNTER, ...setting });
    return { game, ghost: game.map.mineGhost as GhostPlayer };
  }

  test('goes at four times its speed with the find and the skill, and still jumps over no wall', () => {
    const { game, ghost } = hunter({ arrange: () => DataMgr.inst.setValue(Value.Egg, EggKey.crazy, 1) });
    ghost.skills.useSkill(GhostSkill.SKILL3);
    ghost.standOn(cellAt(3, 4));
    ghost.setV(1);
    step(0.5);
    // Cell 3 has its middle at 300, and half a second at four times the speed adds 400, all in a
    // single frame.
    expect(ghost.x).toBe(300 + 400);
    ghost.angle = 90;
    step(0.5);
    expect(game.map.cellOf(ghost)).toEqual(cellAt(7, 4));
  });

  test('strikes the nearest closed door only while it stands, and earns money instead of levels', () => {
    const { game, ghost } = hunter({ ghost: { attack_exp: 20 } });
    const [door, earned] = [game.building('^', 1), game.heard(Evt.ADDGHOSTCOIN)];
    ghost.standOn(cellAt(6, 4));
    ghost.angle = 90;
    ghost.setV(1);
    // game.seconds returns the game, which is truthy, so the && yields the door's hp after the
    // time has run.
    expect(game.seconds(3) && door.hp).toBe(100);
    ghost.setV(0);
    game.seconds(2);
    ghost.addExp(-15);
    // Two strikes take 10 each from the door and earn 20 each. With the 15 taken away that leaves
    // 25, and the loss itself sends no event.
    expect([door.hp, ghost.lv, ghost.exp, earned.map(([, exp]) => exp)]).toEqual([80, 1, 25, [20, 20]]);
    game.map.doors.dealDoor(door.room, false);
    expect(game.seconds(3) && door.hp).toBe(80);
  });

  // The reach is exclusive: at exactly 100 the sleeper is still out of it.
  test.each([
    [100, false],
    [99, true],
  ])('at %s pixels from a sleeper catches him: %s', (distance, isCaught) => {
    const { game, ghost } = hunter();
    const role = roommate(game);
    ghost.x = role.x;
    ghost.y = role.y - distance;
    expect(game.seconds(1.5) && role.isKilled).toBe(isCaught);
  });

  test('feels barbed wire at a bed, but not at a door', () => {
    const { game, ghost } = hunter();
    const bed = game.building('b', 2);
    put(game, BUILD.BARB, bed.role as AIRole);
    ghost.standOn(cellAt(6, 4));
    game.seconds(2);
    expect([game.building('^', 1).hp, ghost.hp]).toEqual([90, 1000]);
    ghost.standOn(cellAt(bed.x, bed.y + 1));
    game.seconds(1);
    expect([bed.hp, ghost.hp]).toEqual([20, 990]);
  });

  test('never flees by itself, heals at home, and keeps a skill that it has bought', () => {
    // The danger limit of 5000 lies above all the hp this ghost has, so hp alone can't be what
    // keeps it from fleeing.
    const { game, ghost } = hunter({ ghost: { dangerous_hp: 5000, shake: 1 } });
    const flights = game.heard(Evt.GHOST_RUN_AWAY);
    ghost.subHP(900);
    game.seconds(2.1);
    ghost.skills.unlockSkill(GhostSkill.SKILL1);
    ghost.levelUp();
    expect([flights, ghost.hp]).toEqual([[], 600]);
    expect(GhostSkillList.map((skill) => ghost.skills.hasSkillCd(skill))).toEqual([true, false, false]);
  });
});
