/*
 * Follows ghosts on the hunt: whom they choose, how they get there, how their blows are timed and
 * what they hit, and when they break off to heal. Many tests place the ghost right at its goal to
 * skip the walk, then advance simulated seconds and compare hit points, targets or recorded
 * events. Recorders and spies are set up before the stretch of time that they watch, because they
 * gather only what happens afterwards. The last test plays whole games at three frame lengths
 * instead of looking at single moments.
 */
import { describe, expect, test, vi } from 'vitest';
import { KILL_TIME, RED_SKIN } from '../../../src/foundation/define/Const';
import {
  BOSS_MAP_ROW,
  BUILD,
  GHOST_TYPE,
  GhostBuff,
  GhostSkill,
  NO_FLIGHT_MAP_ROW,
} from '../../../src/foundation/define/GameDefine';
import { BuildingBuff } from '../../../src/foundation/define/LogicDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { above } from '../../../src/offline/above';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { MapMgr } from '../../../src/offline/map/MapMgr';
import { step } from '../../../tools/headless/headless';
import type { TestGame } from '../../support/play';
import { type ArenaSetting, arena, fullHouse, gapsOf, idOf, kings, put, ROOM, roommate, timesOf } from './arena';

/** The ghost stands before the closed door of the sleeping player, and its first blow is due in a second. */
function atTheDoor(setting: ArenaSetting = {}): { game: TestGame; ghost: Ghost; door: BuildingBase } {
  const game = arena(ROOM, setting).sleep();
  return { game, ghost: game.spawn({ pos: cellAt(7, 2) }), door: game.building('<') };
}

describe('a ghost goes for', () => {
  test('nobody before its time, and then for whoever is still up', () => {
    const game = arena();
    game.map.ghostStartTime = 5;
    game.mine.standOn(cellAt(3, 3));
    const ghost = game.spawn();
    expect(game.seconds(4.9).map.cellOf(ghost)).toEqual(game.cell('g'));
    game.seconds(6);
    // The player never goes to bed here, and the door's full 100 hit points show that the ghost
    // reached him without striking it.
    expect([game.map.rules.ending, game.building('<').hp]).toEqual(['lost', 100]);
  });

  test('a sleeper on its own cell', () => {
    const game = arena();
    game.spawn({ pos: game.map.cellOf(game.mine) });
    expect(game.seconds(1.2).mine.isKilled).toBe(true);
  });

  test("the player's room one time in five, and never for the same room when it is sent away", () => {
    const game = fullHouse();
    const { ghost, mine } = game;
    let toUser = 0;
    for (let i = 0; i < 1000; i++) {
      ghost.searchEnemy();
      if (ghost.target?.room === mine.room) toUser++;
      const before = i % 2 ? game.building('b', 1) : game.building('b', 3);
      ghost.searchEnemy(before);
      // With the second argument set, the ghost must leave the room that the call above has just
      // bound it to. Odd and even rounds use two different rooms as the one to leave.
      ghost.searchEnemy(undefined, true);
      expect(ghost.target?.room?.id).not.toBe(before.room.id);
    }
    // With one digit, `toBeCloseTo` accepts a difference below 0.05, so more than 160 and fewer
    // than 260 of the 1000 free searches may lead to the player's room.
    expect(toUser / 1000).toBeCloseTo(0.21, 1);
  });

  test('another room after fifteen seconds, having used its skills after ten', () => {
    const game = fullHouse({ ghost: { attack: 1, rage: 1, shake: 1 } });
    const { ghost } = game;
    ghost.standOn(cellAt(6, 4));
    ghost.searchEnemy(game.building('b', 2));
    const skills = game.heard(Evt.GHOST_USE_SKILL);
    // The spy comes after the search above, so that the path of that search is not counted. It
    // still runs the real method. The ghost has no new path at 15.9 seconds and exactly one at
    // 16.9.
    const searches = vi.spyOn(ghost, 'setPath');
    expect(game.seconds(10.9) && skills).toEqual([]);
    game.seconds(0.5);
    expect(skills.map(([, skill]) => skill)).toEqual([GhostSkill.SKILL1, GhostSkill.SKILL2]);
    expect(game.seconds(4.5) && searches).toHaveBeenCalledTimes(0);
    expect(game.seconds(1) && searches).toHaveBeenCalledTimes(1);
  });

  test('the other bed of a room whose first one has fallen', () => {
    const game = fullHouse({ ghost: { attack: 100 } });
    game.ghost.standOn(cellAt(1, 2));
    game.ghost.searchEnemy(game.building('b'));
    game.seconds(1.1);
    expect([roommate(game).isKilled, game.ghost.target === game.building('b', 1)]).toEqual([true, true]);
  });

  test('a far bed by way of the middle of the map', () => {
    const game = arena(`
      #####..c........
      #b__<..........g
      #####....s......`).sleep();
    const ghost = game.spawn();
    ghost.searchEnemy();
    // The straight way from `g` to the door runs along the middle row, while `c` lies in the row
    // above, so its place among the path points proves the detour.
    expect(ghost.pathPoints).toContainEqual(game.map.cellPos(game.cell('c')));
  });

  test("another king's ghost on its way, and then for his enemy's bed", () => {
    const game = kings({ ghost: { attack: 300, max_hp: 1000 } });
    put(game, BUILD.CRUCIBLE);
    const [friend, ours] = [1, 2].map(() => game.spawn({ group: 2, pos: cellAt(6, 4), role: game.mine }));
    const rival = game.spawn({ group: 4, pos: cellAt(7, 4) });
    game.seconds(2);
    // At 300 a blow, 1000 hit points last for three blows and end with the fourth. The friend's
    // 700 fits a single blow taken before the rival fell.
    expect([rival.isKilled, ours?.skills.rage, ours?.hp, friend?.hp]).toEqual([true, true, 1000, 700]);
    expect(ours?.target === game.building('4')).toBe(true);
  });
});

describe('its blows', () => {
  test('quicken through a streak, and begin slowly again after it or after a rest', () => {
    const { game, ghost } = atTheDoor({ ghost: { attack: 1, attack_acceleration: 100, attack_reset_times: 3 } });
    const blows = timesOf(game, Evt.BOSS_ATTACK);
    game.seconds(5.5);
    ghost.hitDizzy(6);
    game.seconds(7.1);
    // The blows fall at about 1, 1.9, 2.7, 3.4, 4.4 and 5.3 seconds: three gaps, each 0.1 shorter
    // than the one before, and then a full second again. The stun from 5.5 to 11.5 makes the next
    // gap longer than 6 seconds, and `Math.min` cuts it to 6 so that it can be compared exactly.
    expect(gapsOf(blows).map((gap) => Math.min(gap, 6))).toEqual([0.9, 0.8, 0.7, 1, 0.9, 6, 0.9]);
  });

  // The plain pace is one blow a second. A slowdown of 5000 in ten thousand halves the pace and so
  // doubles the gap to 2. At 12,000 nothing would be left of it, yet the gap stays finite, at 100
  // seconds; that row runs for 250 seconds, so its buff has to last 999 instead of 99.
  test.each<[string, number, (game: TestGame) => unknown]>([
    ['a cold box', 1.25, (game) => put(game, BUILD.ICEBOX)],
    ['the bear', 2, ({ ghost }) => ghost.addBuff(GhostBuff.bearSpirit, 99, 5000)],
    ['more than all of its pace', 100, ({ ghost }) => ghost.addBuff(GhostBuff.bearSpirit, 999, 12_000)],
    ['rage', 0.7, ({ ghost }) => ghost.skills.useSkill(GhostSkill.SKILL1)],
    ['a vine', 1, ({ ghost }) => ghost.addBuff(GhostBuff.vine, 99)],
  ])('with %s come every %s seconds', (_, seconds, arrange) => {
    const { game } = atTheDoor();
    const blows = timesOf(game, Evt.BOSS_ATTACK);
    arrange(game);
    // Two and a half gaps leave room for two blows. Were one missing, the zeros below would make
    // the comparison fail rather than pass.
    game.seconds(seconds * 2.5);
    expect((blows[1] ?? 0) - (blows[0] ?? 0)).toBeCloseTo(seconds, 1);
  });

  test('fall on what stands in the way, but not on what will go by itself', () => {
    const game = arena().sleep();
    const [passing, lasting] = [4, 3].map((x) => game.build(idOf(BUILD.LOOKOUT), cellAt(x, 2)));
    passing?.addBuff(BuildingBuff.destroy, 99);
    game.spawn({ pos: cellAt(5, 2) });
    game.seconds(1.5);
    // The nearer building, in column 4, carries the `destroy` buff and keeps its 30 hit points;
    // the one behind it takes the blow of 10.
    expect([passing?.hp, lasting?.hp]).toEqual([30, 20]);
  });

  test('may kill it on barbed wire, and then nothing more is heard of it', () => {
    const { game, ghost, door } = atTheDoor({ ghost: { attack: 60 } });
    put(game, BUILD.BARB);
    expect(game.seconds(1.5) && ghost.hp).toBe(990);
    // One blow on the wired door has cost the ghost 10 hit points, so with 5 left the next one is
    // its last. That same blow brings down the door, which has 40 of 100 left after the first 60.
    // An `x` of 700 is still column 7: the dead ghost has not moved.
    ghost.hp = 5;
    door.isFixedDoor = true;
    const [deaths, flights] = [game.heard(Evt.GHOST_DEAD), game.heard(Evt.GHOST_SEARCH_HOME)];
    game.seconds(3);
    expect([door.isKilled, deaths.length, flights, ghost.x]).toEqual([true, 1, [], 700]);
  });

  test('of a red ghost work it up, for a player who has found it', () => {
    const game = arena(ROOM, { ghost: { attack: 1 } }).sleep();
    const isFound = vi.spyOn(above.SkinMgr, 'hasUnlockFindById').mockReturnValue(false);
    const ghost = game.spawn({ pos: cellAt(7, 2), skin: RED_SKIN });
    const souls = game.heard(Evt.SHUANGSH);
    expect(game.seconds(12) && ghost.ghostType).toBe(GHOST_TYPE.common);
    isFound.mockReturnValue(true);
    game.seconds(1);
    expect([ghost.ghostType, ghost.skills.rage, souls]).toEqual([GHOST_TYPE.super, true, []]);
    for (let i = 0; i < 8; i++) {
      // Moves the stored time back by `KILL_TIME`, so that the wait is over without being
      // simulated. Eight such rounds bring six events, not eight.
      game.map.ghosts._killCountTime -= KILL_TIME * 1000;
      game.seconds(2);
    }
    expect(souls).toHaveLength(6);
  });

  test.each([
    ['a girl', 0, GHOST_TYPE.egg],
    ['a boy', 2, GHOST_TYPE.common],
  ])('of the jealous ghost, whose darling sleeps beside %s', (_, skin, type) => {
    // The mock has to be in place before `fullHouse` returns, because by then the roommates
    // already lie in their beds with their skins.
    const arrange = (map: MapMgr): void => {
      map.setMySkin(6);
      vi.spyOn(above.SkinMgr, 'getNpcPlayerSkinIdx').mockReturnValue(skin);
    };
    const game = fullHouse({ arrange });
    const ghost = game.spawn({ pos: cellAt(2, 4), skin: 9 });
    ghost.searchEnemy(game.building('b'));
    expect(game.seconds(1.5) && ghost.ghostType).toBe(type);
    // Looking for a new target ends the change: type and attack are back at their common values at
    // once, with no time passing.
    ghost.searchEnemy();
    expect([ghost.ghostType, ghost.attack]).toEqual([GHOST_TYPE.common, 10]);
  });
});

describe('badly hurt, it', () => {
  const ghost = { dangerous_hp: 2000 };

  test('flees once, heals at home by tenths, and comes back', () => {
    const { game, door } = atTheDoor({ ghost });
    const flights = game.heard(Evt.GHOST_SEARCH_HOME);
    game.seconds(1.5).ghost.subHP(800);
    game.seconds(0.5).ghost.subHP(50);
    game.seconds(5);
    // The first hit leaves 200 of 1000 hit points and starts the flight, and the second, down to
    // 150, starts no other. Three heals of 100 make 450. The door has taken one blow, and the 80
    // further down shows that the ghost came back for another.
    expect([flights.length, game.ghost.isAtHome, game.ghost.hp, door.hp]).toEqual([1, true, 450, 90]);
    game.seconds(8.5);
    expect([game.ghost.hp, door.hp]).toEqual([1000, 80]);
  });

  test.each([NO_FLIGHT_MAP_ROW, BOSS_MAP_ROW])('strikes on in the house of row %s', (mapRow) => {
    const { game, ghost: hurt, door } = atTheDoor({ ghost, mapRow });
    hurt.subHP(999);
    // With a single hit point left it still lands three blows of 10 on the door, where otherwise
    // it would have fled.
    expect(game.seconds(3.5) && door.hp).toBe(70);
  });

  test('heals where it is when that is its home, instead of walking on', () => {
    const game = arena(ROOM, { ghost }).sleep();
    const hurt = game.spawn();
    game.seconds(0.1);
    hurt.subHP(900);
    game.seconds(3.5);
    expect([hurt.isAtHome, hurt.hp]).toEqual([true, 400]);
  });
});

test('a ghost that is shot before its first step sets out all the same; one that was told to rest heals first', () => {
  const game = arena().sleep();
  game.build(idOf(BUILD.CANNON), cellAt(5, 2));
  const ghost = game.spawn({ pos: cellAt(8, 2), type: GHOST_TYPE.room });
  expect(game.seconds(0.9).map.cellOf(ghost)).toEqual(cellAt(7, 2));
  ghost.standOn(cellAt(10, 0));
  ghost.hp = ghost.maxHp * 0.75;
  ghost.idleGhost();
  // A quarter of its hit points is missing, which takes three heals of a tenth, one a second. So
  // it still rests at 2.9 seconds and has left by 3.9.
  expect(game.seconds(2.9).map.cellOf(ghost)).toEqual(cellAt(10, 0));
  expect(game.seconds(1).map.cellOf(ghost)).not.toEqual(cellAt(10, 0));
});

test('the boss stands until it is woken', () => {
  const game = arena(ROOM, { mapRow: BOSS_MAP_ROW }).sleep();
  const boss = game.ghost;
  expect([boss.maxHp, boss.attack]).toEqual([220_000, 1800]);
  expect(game.seconds(20).map.cellOf(boss)).toEqual(game.cell('g'));
  // Setting the flag is all it takes to wake the boss, which stood on its cell for the 20 seconds
  // before.
  boss.isRage = true;
  expect(game.seconds(10).map.rules.ending).toBe('lost');
});

test.each([0.02, 0.3, 1])(
  'in frames of %s seconds a ghost walks through no closed door, and eats its way through a house',
  (dt) => {
    const game = fullHouse({ ghost: { attack: 50 } });
    const { map, ghost } = game;
    // The limit of 900 game seconds keeps a ghost that gets stuck from looping forever; the
    // expectation after the loop then fails. Walls are checked after each frame, since a long
    // frame could carry a ghost further than a short one.
    while (!map.hasEnded && map.getGameTime() < 900) {
      step(dt);
      const { x, y } = map.cellOf(ghost);
      if (map.isWall(x, y)) expect.fail(`the ghost stands on ${x}, ${y}`);
    }
    expect(map.rules.ending).toBe('lost');
  },
);
