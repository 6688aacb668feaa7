/*
 * Plays whole nights to check a ghost's life: its birth, whom it hunts, how often it strikes, when
 * it runs home and who steers it. Most tests put a ghost on a chosen cell, let seconds pass and
 * then count the events heard, above all the blows on buildings. Such counts depend on timing: a
 * second is 64 steps of 16, and the first blow comes almost at once. The `tables` given to a match
 * change only what a test needs, and the expected numbers rest on a usual ghost with 1000 hit
 * points that strikes for 10.
 */
import { describe, expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { GameBuff, LogicGhostState, MONSTER_TYPE, MonsterBuff } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { match, type TestMatch } from '../support/match';
import { atNight, DORM, hurtGhost, levels, putGhost } from '../support/matchScenes';

const BEFORE_DOOR = cellAt(6, 2);
/**
 * Counts since the start, or since the last `forget()`. A blow that does no damage counts, but the
 * one that destroys a building does not.
 */
const blows = (game: TestMatch) => game.heard(GameEvent.SUB_BUILDING_HP).length;

// A vote of 1024 would change nothing, so 1536 is one and a half. Large values are divided first
// and lose the remainder: 200000 / 1024 gives 195, and 195 * 1536 = 299520, not 300000. 131072 is
// a multiple of 1024 and loses nothing. 1000 has to be multiplied first, or it would come to 0.
test.each([
  [200_000, 299_520],
  [131_072, 196_608],
  [1000, 1500],
])('after a vote for 1536, a row with %i hit points gives %i', (max_hp, hp) => {
  const game = match(DORM, { tables: levels({ max_hp }) }).act(ACTION.HARD, { x: 1536 });
  expect(putGhost(game.seconds(11), game.cell('g')).hp).toBe(hp);
});

test('a newborn ghost outlives any damage, and dies of the first hit after that second', () => {
  const game = match(DORM);
  const ghost = putGhost(game, game.cell('s'));
  // The damage is booked in silence: 1000 - 1500 leaves -500, without an event and without a
  // death. Afterwards even a hit of 0 is enough to kill.
  hurtGhost(game, ghost, 1500).seconds(2);
  expect([ghost.hp, ghost.isKilled, game.heard(GameEvent.GHOST_HP)]).toEqual([-500, false, []]);
  expect(hurtGhost(game, ghost, 0).heard(GameEvent.GHOST_DEAD)).toEqual([[ghost]]);
});

describe('the hunt', () => {
  test('takes who is still up first, follows them, and then breaks through to the sleeper', () => {
    const game = atNight({ users: [{}, {}] }).build(BUILD.BARB, cellAt(3, 2));
    putGhost(game, game.cell('g'));
    // User 1 is up and walks away, and so dies first, while user 0 sleeps behind the door.
    game.seconds(1).act(ACTION.MOVE, { vy: 300 }, 1).seconds(12);
    expect(game.core.roles.map(({ isKilled }) => isKilled)).toEqual([false, true]);
    game.seconds(120);
    const fallen = game.heard(GameEvent.DESTROY_BUIDING).map(([{ groupid }]) => groupid);
    // The order matters: the way in goes through the door, then through what stands behind it, and
    // the bed comes last.
    expect(fallen).toEqual([BUILD.DOOR, BUILD.BARB, BUILD.BED]);
    expect(game.role().isKilled).toBe(true);
  });

  test('a crowd of ghosts whose prey falls to others goes on until nobody is left', () => {
    const HOUSE = `
      #####...#####
      #b__<.s.>__b#
      #####.g.##^##
      #b__<........
      #####........`;
    const game = match(HOUSE, { users: [{}, {}, {}], tables: levels({ attack: 100 }) });
    for (const user of [0, 1, 2]) game.sleep('b', user, user);
    // Eight ghosts share three sleepers, so several lose their prey to another. Exactly three
    // deaths also show that nobody dies twice.
    for (let i = 0; i < 8; i++) putGhost(game, game.cell('g'));
    expect(game.seconds(120).heard(GameEvent.PLAYER_DEAD)).toHaveLength(3);
  });

  test.each([
    [ROOM_TYPE.NORAMLE, 1],
    [ROOM_TYPE.DOUBLE, 2],
  ])('in room type %i, a ghost that gets nowhere tries %i of two doors', (type, doors) => {
    // With an attack of 1 no door can fall within a minute, so the ghost gets nowhere. The
    // replaced wall gives the map its second door.
    const game = atNight({ type, tables: levels({ attack: 1 }) }, DORM.replace('#____#', '#____<'));
    putGhost(game, game.cell('g'));
    expect(
      new Set(
        game
          .seconds(60)
          .heard(GameEvent.SUB_BUILDING_HP)
          .map(([door]) => door),
      ).size,
    ).toBe(doors);
  });
});

describe('blows', () => {
  test.each<[string, (core: GameCore) => void, number]>([
    ['as its row says', () => {}, 16],
    ['slowed', (core) => core.addBuff(GameBuff.slow, 99), 11],
    ['chilled by 100', (core) => core.addBuff(GameBuff.frozen, 99, 100), 9],
    ['frozen', (core) => core.addBuff(GameBuff.freeze, 99), 0],
    [
      'in a rage that is quick enough for every step',
      (core) => core.monsters.get(0)?.addBuff(MonsterBuff.rage, 99),
      1021,
    ],
  ])('in 16 seconds, %s', (_, change, count) => {
    // An attack of 0 keeps the door standing, so the count depends on the pace alone.
    const game = atNight({ tables: levels({ attack: 0, attack_acceleration: 1024 }) });
    putGhost(game, BEFORE_DOOR);
    expect(blows(game.arrange(change).seconds(16))).toBe(count);
  });

  test('an ice box in the room slows them by a fifth', () => {
    const game = atNight();
    putGhost(game.build(BUILD.ICEBOX, game.cell('_')), BEFORE_DOOR);
    // A pause of 1.2 seconds puts the blows at 0, 1.2 and so on up to 10.8, which makes ten
    // instead of twelve.
    expect(blows(game.seconds(12))).toBe(10);
  });

  test("a red ghost's tenth makes it a super ghost", () => {
    const game = atNight();
    const ghost = putGhost(game, BEFORE_DOOR, { skin: 15 });
    expect([game.seconds(9).ghost().monsterType, blows(game)]).toEqual([MONSTER_TYPE.common, 9]);
    game.seconds(2);
    expect([ghost.monsterType, ghost.isBuffActive(MonsterBuff.rage)]).toEqual([MONSTER_TYPE.super, true]);
    // The door has lost 115: ten blows of 10, and one of 15 in the rage.
    expect([game.at('<').hp, game.heard(GameEvent.SHUANGSH_NET).length]).toEqual([885, 11]);
  });
});

describe('running home', () => {
  const tables = levels({ dangerous_hp: 3000 });

  test('a badly hurt ghost heals by a tenth a second, and comes back when it is whole', () => {
    const game = atNight({ tables });
    const ghost = putGhost(game, BEFORE_DOOR);
    // Two seconds take the ghost past its newborn time, so the hit itself sends it home. `forget`
    // then drops the earlier blows and the hit, and what is heard afterwards belongs to the
    // healing: from 300 to 1000 in seven gains of 100.
    hurtGhost(game.seconds(2), ghost, 700).forget().seconds(14);
    expect(game.heard(GameEvent.GHOST_HP)).toHaveLength(7);
    expect([blows(game), game.heard(GameEvent.BOSS_STATE)]).toEqual([0, [[0, LogicGhostState.SEARCH_ENEMY]]]);
    expect([blows(game.seconds(7)) > 0, ghost.hp]).toEqual([true, 1000]);
  });

  test('one that was hurt while newborn turns tail by itself', () => {
    const game = atNight({ tables });
    const ghost = putGhost(game, BEFORE_DOOR);
    // The hit falls in the newborn second and no other follows, so nothing but the ghost's own
    // check can turn it.
    hurtGhost(game, ghost, 2000).seconds(7);
    expect([ghost.isAtHome, game.heard(GameEvent.BOSS_STATE)]).toEqual([true, [[0, LogicGhostState.RUN_AWAY]]]);
  });

  test('whoever shot at it while it was newborn, it heals from nothing on', () => {
    const game = atNight({ tables });
    const ghost = putGhost(game, game.cell('g'));
    // The hit takes it far below zero, but healing counts from 0: three seconds at 100 each make
    // 300.
    expect(hurtGhost(game, ghost, 50_000).seconds(3).ghost()).toMatchObject({ hp: 300, maxHP: 1000 });
  });

  test('it walks up to what was built behind it, and breaks out', () => {
    // The door has to fall first, because the ghost starts inside the room and only the new
    // building may bar its way out.
    const game = atNight({ tables }).arrange(({ doors }) => doors.standing()[0]?.subHP(1000));
    const ghost = putGhost(game.build(BUILD.BARB, cellAt(4, 2)), cellAt(3, 2));
    hurtGhost(game, ghost, 700).seconds(12);
    expect([game.core.getBuilding(4, 2), ghost.isAtHome]).toEqual([undefined, true]);
  });
});

describe("a player's ghost", () => {
  const played = () => atNight({ type: ROOM_TYPE.DOUBLE, users: [{}, { isMonster: 1 }] });
  const steer = (game: TestMatch, vx: number, vy = 0) => game.act(ACTION.MONSTER_MOVE, { vx, vy }, 1);

  test('is stopped by a door, strikes only when it stands, and prefers a sleeper to the bed', () => {
    // It pushes against the door for the whole five seconds and lands no blow, because it is still
    // moving.
    const game = steer(played(), -300).seconds(5);
    expect([LogicUtils.cellOf(game.ghost()), blows(game)]).toEqual([BEFORE_DOOR, 0]);
    steer(game, 0).seconds(100);
    // The door's 1000 hit points take a hundred blows of 10, and the hundredth is heard as its
    // destruction.
    expect([blows(game), game.core.doors.standing()]).toEqual([99, []]);
    steer(steer(game, -300).seconds(5), 0);
    // The count is still 99, so the bed was not touched before the sleeper died.
    expect([blows(game), game.role().isKilled]).toEqual([99, true]);
  });

  test('does not run home by itself, until its player leaves', () => {
    const game = atNight({
      type: ROOM_TYPE.DOUBLE,
      users: [{}, { isMonster: 1 }],
      tables: levels({ dangerous_hp: 3000 }),
    });
    // Only 100 hit points are left, by which a computer's ghost would long have turned back.
    hurtGhost(steer(steer(game, -300).seconds(5), 0), game.ghost(), 900).seconds(10);
    expect(game.ghost().isAtHome).toBe(false);
    expect(game.act(ACTION.USER_EXIT, {}, 1).seconds(8).ghost().isAtHome).toBe(true);
  });

  test.each([
    [0, 100, 120],
    [15, 50, 60],
    [25, 10, 22],
  ])(
    'is the computer’s for good when he hides: %i minutes into the night after more than %i seconds',
    (minutes, may, mayNot) => {
      // The clock is moved on, and the time of the last blow with it. Otherwise the skipped
      // minutes would count as time without a blow, and the ghost would change hands at once.
      const game = played().arrange((core) => {
        core.playTime += 60 * minutes;
        Object.assign(core.monsters.get(0)?.blows ?? {}, { _attackTime: core.playTime });
      });
      const ghost = game.ghost();
      steer(game, -300).seconds(5);
      steer(game, 0).seconds(5);
      // Makes sure that it did strike, so that the wait below starts from a real blow.
      expect(blows(game)).toBeGreaterThan(3);
      steer(game, 300).seconds(may);
      expect(ghost.isAI).toBe(false);
      // Moving about does not start the wait again, only a blow would. The limit lies somewhere
      // between the two numbers, and it is shorter late in the night.
      steer(game, 0, -300).seconds(mayNot - may);
      // The player steers once more, but the ghost no longer obeys and takes the sleeper.
      expect([ghost.isAI, steer(game, 300).seconds(120).role().isKilled]).toEqual([true, true]);
    },
  );
});
