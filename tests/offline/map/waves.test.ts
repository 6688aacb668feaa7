/*
 * Runs whole games against short wave tables and checks at given seconds what has happened: ghosts
 * that entered, warnings, destroyed buildings, the boss's strikes, the ghost of the small room and
 * the clock of the dance. A test fills a table, starts a game, begins to listen with heard and
 * then moves time on, so listeners must be in place before the moment they are to record. With
 * these tables the first wave starts at second 30, and the times in the tests are sums from there.
 */
import { describe, expect, test } from 'vitest';
import { BOSS_SKIN, RED_SKIN, SKIN } from '../../../src/foundation/define/Const';
import {
  BOSS_MAP_ROW,
  BUILD,
  GameModeType,
  GHOST_TYPE,
  GhostBuff,
  RED_GHOST_FIND,
} from '../../../src/foundation/define/GameDefine';
import { Lg } from '../../../src/foundation/define/Language';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { SingleLevelConfig } from '../../../src/tables/GhostMgr';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { play, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { firstOf, ONE_ROOM, SIX_ROOMS } from './houses';

const { SINGLE_TIPS1, SINGLE_TIPS2, SINGLE_TIPS3, SINGLE_TIPS4 } = Lg.GAME;

/** Ten seconds and one ghost of level 1 each, unless the test says otherwise. */
function giveWaves(table: string, waves: Partial<SingleLevelConfig>[]): void {
  giveRows(
    table,
    waves.map((wave) => ({ time: 10, boss_num: 1, boss_level: 1, ...wave })),
  );
}

/**
 * The second is a point in game time, not a span, so calls within one game have to go forwards.
 */
function until(game: TestGame, second: number): TestGame {
  return game.seconds(second - game.map.getGameTime());
}

function buildMines(game: TestGame, count: number): void {
  for (let nth = 0; nth < count; nth++) game.build(firstOf(BUILD.MINERAL), game.cell('_', nth));
}

describe('waves', () => {
  test('the first waits at home, the clock starts with the ghosts, and after the last one nothing more comes', () => {
    // Wave 1 runs from second 30 to 40 and wave 2, with its 4 seconds, to 44.
    giveWaves(Cfg.GhostProductSingle, [{ boss_num: 2 }, { boss_level: 3, if_super: 1, time: 4 }]);
    const game = play(ONE_ROOM);
    const { map } = game;
    const [counted, waves] = [game.heard(Evt.SINGLE_COUNT_DOWN), game.heard(Evt.NEXT_WAVE)];
    until(game, map.ghostStartTime - 0.1);
    expect(map.ghostList.map((ghost) => map.cellOf(ghost))).toEqual([game.cell('g'), game.cell('g')]);
    expect([map.singleLevel, map.waves.singleTime, counted]).toEqual([1, 10, []]);

    until(game, 40.1);
    expect(map.ghostList[2]).toMatchObject({ lv: 3, ghostType: GHOST_TYPE.superSingle });
    until(game, 70);
    // The count starts one below each wave's time and ends at 0: ten numbers for the first wave,
    // four for the second.
    expect(counted.flat()).toEqual([9, 8, 7, 6, 5, 4, 3, 2, 1, 0, 3, 2, 1, 0]);
    // NEXT_WAVE was heard once, for the step from wave 1 to wave 2. The end of the last wave sends
    // none.
    expect([map.singleLevel, map.waves.singleTime, map.ghostList.length, waves]).toEqual([2, 0, 3, [[false]]]);
  });

  test.each([
    [Cfg.GhostProductSingle, false, SINGLE_TIPS1],
    [Cfg.GhostProductSingleInfinite, true, SINGLE_TIPS2],
  ])('a big wave of %s is announced five seconds ahead, and offers a skill', (table, isEndless, warning) => {
    giveWaves(table, [{}, {}, { if_dabo: 1, if_super: 1 }]);
    const game = play(ONE_ROOM, { arrange: (map) => map.setSingleModeInfinite(isEndless) });
    const [warnings, offers] = [game.heard(Evt.NEXT_WAVE_WARNING), game.heard(Evt.NEXT_SKILL)];
    // The third wave starts at 30 + 10 + 10 = 50, so its warning is due at 45. The checks lie a
    // tenth of a second to either side of it.
    until(game, 44.9);
    expect(warnings).toEqual([]);
    until(game, 45.1);
    expect([warnings, offers]).toEqual([[[warning]], []]);
    until(game, 50.1);
    // The offer comes with the wave itself, and the warning is not repeated.
    expect([warnings, offers]).toEqual([[[warning]], [[]]]);
  });

  test('a wave destroys as many buildings as it says and as there are, but neither door nor bed', () => {
    giveWaves(Cfg.GhostProductSingle, [{}, { destroy: 3 }, { destroy: 3 }]);
    const game = play(ONE_ROOM).sleep();
    buildMines(game, 5);
    // Five mines, a door and a bed make seven, and the first strike leaves four. The second also
    // asks for three but finds two mines, so it stops with door and bed still standing.
    expect(until(game, 41).mine.getAllBuildings()).toHaveLength(4);
    expect(until(game, 51).mine.getAllBuildings()).toEqual([game.building('<'), game.building('b')]);
  });

  test("the debug panel's time holds for every wave", () => {
    giveWaves(Cfg.GhostProductSingle, [{}, {}, {}]);
    const game = play(ONE_ROOM, { arrange: (map) => Object.assign(map, { gmTime: 2 }) });
    // At 2 seconds a wave, the third starts at 34 instead of 50. The time goes back to 0 before
    // the check, because a failed check would end the test there.
    until(game, 34.1).map.gmTime = 0;
    expect(game.map.singleLevel).toBe(3);
  });
});

describe('the boss', () => {
  test('is alone until the first wave, strikes as the waves say, and wakes with the last', () => {
    giveWaves(Cfg.GhostProductSingleBoss, [{}, { boss_skill: 1 }, { boss_skill: 2 }, { boss_skill: 3 }]);
    const game = play(ONE_ROOM, { mapRow: BOSS_MAP_ROW }).sleep();
    const { map, ghost: boss } = game;
    buildMines(game, 3);
    const warnings = game.heard(Evt.NEXT_WAVE_WARNING);
    expect(until(game, 29.9).map.ghostList).toEqual([boss]);
    expect(boss).toMatchObject({ skin: BOSS_SKIN, name: 'BOSS', isBoss: true });
    expect(until(game, 30.1).map.ghostList).toHaveLength(2);

    until(game, 40.1);
    // The first strike stuns what stands on the map except the door.
    expect(map.getBuildingAll().filter(({ dizzy }) => !dizzy)).toEqual([game.building('<')]);
    until(game, 50.1);
    // The second strike takes two of the three mines, and the boss is not yet raging.
    expect([game.mine.getBuildings(BUILD.MINERAL).length, boss.isRage]).toEqual([1, false]);
    until(game, 60.1);
    // Five ghosts are the boss and one from each of the four waves.
    expect(map.ghostList.map((ghost) => ghost.isBuffActive(GhostBuff.accelerated))).toEqual(Array(5).fill(true));
    expect([boss.isRage, warnings.flat()]).toEqual([true, [SINGLE_TIPS3, SINGLE_TIPS3, SINGLE_TIPS3, SINGLE_TIPS4]]);
  });
});

describe('the small room', () => {
  function atWave30(): [TestGame, Ghost] {
    // No wave brings a ghost of its own, so the one that appears at wave 30 can only be the small
    // room's. Waves of one second keep the way there short.
    giveWaves(Cfg.GhostProductSingle, Array(40).fill({ time: 1, boss_num: 0 }));
    const game = play('#######.# #b_#mm#.# #^###^#.# ..s....#g', {
      arrange: () => SelectMapMgr.inst.setSmallRoom(true),
    }).sleep();
    // Small steps stop within about a tenth of a second after a wave begins, which leaves the rest
    // of that wave to the test.
    while (game.map.singleLevel < 29) game.seconds(0.1);
    expect(game.map.ghostList).toEqual([]);
    while (game.map.singleLevel < 30) game.seconds(0.1);
    expect(game.ghost.ghostType).toBe(GHOST_TYPE.room);
    return [game, game.ghost];
  }

  test('after its ghost is killed the ghosts mourn, then turn red, and the sixth wave brings the find', () => {
    const [game, roomGhost] = atWave30();
    const finds = game.heard(Evt.TWIN_FLOWER);
    game.map.ghostDead(roomGhost);
    const waves = [31, 32, 33, 34, 35, 36, 37].map((wave) => {
      while (game.map.singleLevel < wave) game.seconds(0.1);
      // The ghost asks for skin 7, so another value shows that the mourning or the red phase has
      // replaced it.
      const ghost = game.spawn({ skin: 7 });
      game.map.ghostDead(ghost);
      return [ghost.skin, finds.length];
    });
    expect(waves.map(([skin]) => skin)).toEqual([SKIN, SKIN, SKIN, RED_SKIN, RED_SKIN, RED_SKIN, 7]);
    // The find comes in wave 36, the sixth after the kill and the last red one, and wave 37 adds
    // no second.
    expect(waves.map(([, found]) => found)).toEqual([0, 0, 0, 0, 0, 1, 1]);
    expect(finds).toEqual([[RED_GHOST_FIND]]);
  });

  test('a ghost that breaks its door goes with it, and nothing is won', () => {
    const [game, roomGhost] = atWave30();
    const toasts = game.heard(Evt.SHOW_TOAST);
    // Infinite damage breaks the door at one blow, whatever its strength.
    game.building('^', 1).subHP(Infinity, roomGhost);
    expect([roomGhost.isKilled, toasts, game.screens.opened]).toEqual([true, [[2]], []]);
    // Skin 7 is kept, so this end of the room's ghost starts no mourning.
    expect(game.spawn({ skin: 7 }).skin).toBe(7);
  });
});

describe('the queue of ghosts', () => {
  test('lets the first in at once, and then one of each camp every half second of game time', () => {
    const game = play(SIX_ROOMS, { mode: GameModeType.NORMAL });
    const { map } = game;
    // The first entry is left out, as the game has a ghost before the test sends its own.
    const entered = (): number[] => map.ghostList.slice(1).map(({ skin }) => skin);
    for (const skin of [1, 2, 3]) map.addGhost({ skin });
    for (const skin of [4, 5]) map.addGhost({ skin, group: 2, pos: game.cell('s') });
    // Five seconds of pause would be enough for the whole queue. That just one ghost is in
    // afterwards shows that the pause does not count.
    map.isGamePause = true;
    game.seconds(5);
    map.isGamePause = false;
    game.seconds(0.45);
    expect(entered()).toEqual([1]);
    game.seconds(0.1);
    // The half second is over at 0.55, and each camp sends one: 2 from the first queue, 4 from the
    // second. At 1.1 seconds 3 and 5 follow.
    expect(entered()).toEqual([1, 2, 4]);
    game.seconds(0.55);
    expect(entered()).toEqual([1, 2, 4, 3, 5]);
    expect(map.ghostList.slice(-2).map((ghost) => map.cellOf(ghost))).toEqual([game.cell('g'), game.cell('s')]);
  });

  test('loses no ghost that is sent while another enters', () => {
    const game = play(SIX_ROOMS, { mode: GameModeType.NORMAL });
    const { map } = game;
    map.addGhost({ skin: 1 });
    map.addGhost({ skin: 2 });
    map.addGhost({ skin: 3, group: 2 });
    // Ghost 4 is sent from inside the event of an entering ghost, while the queues are being
    // worked through. With on instead of once, each entry would send another.
    EventMgr.inst.once(Evt.ADD_GHOST, () => map.addGhost({ skin: 4, group: 2 }));
    game.seconds(3);
    expect(map.ghostList.slice(1).map(({ skin }) => skin)).toEqual([1, 2, 3, 4]);
  });
});

// Without a freeze the ghosts go 10 s after the sleepers, at 28 s; a freeze of 10 s moves that to
// 38 s.
test.each([
  [0, 28],
  [10, 38],
])('a dance with a freeze of %i s lets the sleepers go after 18 s and the ghosts after %i s', (freeze, length) => {
  const game = play(SIX_ROOMS, { mode: GameModeType.DANCE });
  const { dance } = game.map;
  // Only the clock is tested here: nobody is brought to the floor.
  EventMgr.inst.removeByHost(game.map);
  const [calls, sleepers, ghosts] = [
    game.heard(Evt.DANCE_OPEN),
    game.heard(Evt.ROLE_DANCE_END),
    game.heard(Evt.GHOST_DANCE_END),
  ];
  until(game, 119.9);
  expect(calls).toEqual([]);
  until(game, 120.5);
  expect(calls.length).toBeGreaterThan(1);

  // Set by hand, since the listeners that belong to the map were removed above.
  dance.isDancing = true;
  dance.setDanceFreeZingTime(freeze);
  game.seconds(17.5);
  expect([dance.getDanceEndDownTime(), sleepers]).toEqual([0, []]);
  // This stops 0.1 s before the end, at 17.5 + length - 17.6. The sleepers' release is thus only
  // pinned between 17.5 s and that moment, while the ghosts' is met to within 0.2 s.
  game.seconds(length - 17.6);
  expect([dance.getDanceEndDownTime(), sleepers, ghosts]).toEqual([-1, [[]], []]);
  game.seconds(0.2);
  expect([dance.isDancing, dance.getDanceFreezingTime(), ghosts]).toEqual([false, 0, [[]]]);
  // The wait for the next dance has begun anew; a precision of 0 allows less than half a second of
  // difference.
  expect(dance.getDanceDownTime()).toBeCloseTo(120, 0);
});
