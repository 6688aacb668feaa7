/*
 * Checks how each mode of the game is won or lost, what its dead and its ghosts do, and when the
 * results appear. Most tests play a drawn house, bring about deaths in a given order with die, and
 * then read the results. An ending has two stages: isPlay turns false with the deciding death, and
 * the screen follows after a delay. Where waves matter, the tables are filled before the game
 * starts.
 */
import { describe, expect, test, vi } from 'vitest';
import {
  BOSS_MAP_ROW,
  BUILD,
  GameModeType,
  HARD_GAME_TIME,
  SECONDS_FOR_LAST_BLOW,
} from '../../../src/foundation/define/GameDefine';
import { Lg } from '../../../src/foundation/define/Language';
import { UI } from '../../../src/foundation/define/UIDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import type { AIRole } from '../../../src/offline/actors/roles/AIRole';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { ENDING_GHOST_INDEX, ENDING_ROLE_INDEX } from '../../../src/progression/skins/skinPicks';
import { play, type Setting, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { allInBed, FOUR_CAMPS, firstOf, ONE_ROOM, results, SIX_ROOMS } from './houses';

const { NORMAL, HARD, HUNTER, SINGLE, JOIN, DOUBLE, INSIDER, DANCE, GHOST_KING, DREAM_TWO } = GameModeType;
/**
 * The player takes the side of the ghost, so the same mode is won by the deaths that would
 * otherwise lose it.
 */
const AS_GHOST: Setting = { mode: DOUBLE, arrange: (map) => map.setGhostState(true) };

/** Who dies, one after the other: "u" the player's sleeper, "r" a roommate, "g" the oldest ghost, "G" the newest. */
function die(game: TestGame, deaths: string): void {
  // Each letter is looked up when its turn comes, so "gg" kills the oldest ghost and then the one
  // that has become the oldest. The string must not ask for more dead than there are, since the
  // casts hide a missing one.
  const { map } = game;
  for (const death of deaths) {
    if (death === 'u') map.playerDead(game.mine);
    else if (death === 'r') map.playerDead(map.players.find((role) => !role.isUser && !role.isKilled) as AIRole);
    else map.ghostDead(map.ghostList.at(death === 'g' ? 0 : -1) as Ghost);
    // The dead of the join mode come back through the queue.
    if (map.isJoinMode) game.seconds(0.6);
  }
}

// The pairs of rows show what decides a mode. For the insider the ghost's death wins after five
// roommates have died, but loses after four. The hunter needs six deaths, as no sleeper is his
// own, and his death loses even with one sleeper left. In the join mode the player's death decides
// nothing if it comes first, because he plays on as a ghost.
test.each<[string, string, boolean, Setting]>([
  ['normal', 'rrrrrg', true, { mode: NORMAL }],
  ['normal', 'ru', false, { mode: NORMAL }],
  ['hard', 'g', true, { mode: HARD }],
  ['double', 'g', true, { mode: DOUBLE }],
  ['dance', 'u', false, { mode: DANCE }],
  ['hunter', 'rrrrrr', true, { mode: HUNTER }],
  ['hunter', 'rrrrrg', false, { mode: HUNTER }],
  ['double, as the ghost', 'rrrrrr', true, AS_GHOST],
  ['double, as the ghost', 'g', false, AS_GHOST],
  ['insider', 'rrrrrg', true, { mode: INSIDER }],
  ['insider', 'rrrrg', false, { mode: INSIDER }],
  ['insider', 'u', false, { mode: INSIDER }],
  ['join', 'rrrggg', true, { mode: JOIN }],
  ['join', 'rru', false, { mode: JOIN }],
  ['join', 'urrrrr', true, { mode: JOIN }],
  ['join', 'ruggrG', false, { mode: JOIN }],
  ['ghost king', 'rrr', true, { mode: GHOST_KING }],
  ['ghost king', 'rru', false, { mode: GHOST_KING }],
])('%s ends with the last of the deaths "%s", won: %s', (_, deaths, isWon, setting) => {
  const game = play(setting.mode === GHOST_KING ? FOUR_CAMPS : SIX_ROOMS, setting);
  // All deaths but the last must leave the game running without a result. This proves that the
  // last one decides, and that the game did not end earlier. For a single letter the first part is
  // empty and nobody dies.
  die(game, deaths.slice(0, -1));
  expect([game.map.isPlay, results(game)]).toEqual([true, []]);
  die(game, deaths.slice(-1));
  expect([game.map.isPlay, results(game)]).toEqual([false, [isWon]]);
});

// Three ghosts are due: the first and two added ones. Two die with no time in between, while the
// third still waits, so the game is not won yet. It comes out within 0.6 seconds. The request for
// level 9999 yields no ghost and must not count as waiting, or the last death would not win.
test('a ghost that still waits in the queue keeps the game going, and one that cannot be made does not wait', () => {
  const game = play(SIX_ROOMS, { mode: NORMAL });
  game.map.addGhost();
  game.map.addGhost();
  die(game, 'gg');
  expect(results(game)).toEqual([]);
  game.seconds(0.6).map.addGhost({ level: 9999 });
  die(game, 'g');
  expect(results(game)).toEqual([true]);
});

test('in the join mode the player rises as a ghost where he fell, and has no sleeper any more', () => {
  const game = allInBed(play(SIX_ROOMS, { mode: JOIN }));
  const { map, mine } = game;
  const joined = game.heard(Evt.JOIN_GHOST);
  // The blow to the bed kills the sleeper in it, and the event is heard at once, without a frame
  // in between. If no bed were found, the list would stay empty and the test would fail.
  RoomUtils.getRoleSleepBed(mine)?.subHP(Infinity, game.ghost);
  expect(joined).toEqual([[map.mineGhost]]);
  expect(map.mineGhost).toMatchObject({ x: mine.x, y: mine.y, isUser: true });
  // Without a sleeper there is no purse: the coins go nowhere and the balance reads 0.
  map.actions.addCoin(5);
  expect([map.mine, map.isGhostMode, map.actions.getCoin()]).toEqual([undefined, true, 0]);
});

test('the insider inherits as far as his cells last, and alone he plays twice as fast', () => {
  const game = allInBed(play(SIX_ROOMS, { mode: INSIDER }));
  const { map, mine } = game;
  for (const role of map.players) {
    // The rooms are emptied first, and each roommate then gets one mineral, so each death offers
    // exactly one building to inherit.
    for (const building of role.getAllBuildings()) if (!building.isFixture) building.destroy();
    const [cell] = role.room?.cells ?? [];
    if (!role.isUser) game.build(firstOf(BUILD.MINERAL), cell, role);
  }
  // The count grows to 3 and stays there, because the insider's room has no cell left for the
  // fourth and fifth building. The mode must not count as single before the fifth death; after it
  // one second adds two to the game time.
  const inherited = [1, 2, 3, 4, 5].map(() => {
    expect(map.isInsiderSingle).toBe(false);
    die(game, 'r');
    return mine.getBuildings(BUILD.MINERAL).length;
  });
  expect(inherited).toEqual([1, 2, 3, 3, 3]);
  const before = map.getGameTime();
  expect(game.seconds(1).map.getGameTime() - before).toBeCloseTo(2);
});

describe('alone against the waves', () => {
  // Two equal waves are enough to tell the last one from one before it.
  const WAVES = [1, 2].map(() => ({ time: 10, boss_num: 1, boss_level: 1 }));

  test('an empty map wins only in the last wave', () => {
    giveRows(Cfg.GhostProductSingle, WAVES);
    const game = play(ONE_ROOM);
    die(game, 'g');
    expect(results(game.seconds(41))).toEqual([]);
    die(game, 'g');
    expect(results(game)).toEqual([true]);
  });

  // G takes the newest ghost, so two of them leave the boss, who stands first in the list. The map
  // is empty of other ghosts in the last wave then, and still there is no result.
  test('on the boss map only the death of the boss wins', () => {
    giveRows(Cfg.GhostProductSingleBoss, WAVES);
    const game = play(ONE_ROOM, { mapRow: BOSS_MAP_ROW }).seconds(41);
    die(game, 'GG');
    expect([game.map.ghostList, results(game)]).toEqual([[game.map.ghosts.bossGhost], []]);
    die(game, 'g');
    expect(results(game)).toEqual([true]);
  });

  // There are two waves, so the ghost's death at level 1 comes too early and shows a defeat, while
  // at level 2 it wins. For the player's death the border lies at level 20: 19 shows the ordinary
  // defeat, 20 another screen that gets no parameters.
  test.each([
    [1, 'g', [UI.RESULTS_VIEW, false]],
    [2, 'g', [UI.RESULTS_VIEW, true]],
    [19, 'u', [UI.RESULTS_VIEW, false]],
    [20, 'u', [UI.RESULT_ANI_VIEW]],
  ])('the second dream at level %i, death "%s"', (level, death, screen) => {
    giveRows(Cfg.GhostProductSingle, WAVES);
    const game = play(ONE_ROOM, { mode: DREAM_TWO });
    game.map.waves.singleLevel = level;
    die(game, death);
    expect(game.screens.opened).toEqual([]);
    // The tenth of a second on top keeps the check clear of the exact moment at which the screen
    // is due.
    game.seconds(SECONDS_FOR_LAST_BLOW + 0.1);
    expect(game.screens.opened.map(({ key, params }) => [key, ...params])).toEqual([screen]);
  });
});

describe('the hard mode', () => {
  test('another ghost comes every half minute, at the highest level so far, and ten minutes win', () => {
    const game = play(ONE_ROOM, { mode: HARD });
    const { map } = game;
    expect(game.seconds(59.9).map.ghostList).toHaveLength(1);
    // Heard only from 59.9 seconds on, so the one entry is the ghost that comes within the next
    // 0.2 seconds.
    const added = game.heard(Evt.ADD_GHOST);
    const highest = map.ghosts.highestLevel + 2;
    map.ghosts.updateGhostHighLv(highest);
    // A lower level reported later must not bring the highest one down again, so the new ghost
    // still has the level set in the line before.
    map.ghosts.updateGhostHighLv(1);
    game.seconds(0.2);
    expect(added.map(([index]) => map.ghosts.get(index)?.lv)).toEqual([highest]);
    // The clock is moved instead of played. The ghosts are still alive when the time runs out, so
    // the win comes from the clock alone.
    map.clock.gameTime = HARD_GAME_TIME - 0.1;
    expect(results(game.seconds(0.2))).toEqual([true]);
  });

  test('who dies in the very frame in which the time is up has lost, and only that', () => {
    const game = play(SIX_ROOMS, { mode: HARD });
    // With 0.01 seconds left, the first frame both uses up the time and lets the ghost strike. The
    // death must win over the clock and give one result, and the second ghost must not get its
    // turn in a game that has ended.
    game.map.clock.gameTime = HARD_GAME_TIME - 0.01;
    game.ghost.update = () => game.mine.subHP(Infinity);
    const next = vi.spyOn(game.spawn(), 'update');
    expect(results(game.seconds(1))).toEqual([false]);
    expect(next).not.toHaveBeenCalled();
  });
});

describe('the results', () => {
  // One blow kills both the player and the ghost, so two endings compete. The blow must run to its
  // end before any screen opens: after 0.9 seconds only its own entry is there. The screen then
  // comes once, though it resets the game while it is being shown.
  test('come a second after the last blow, when they may reset the game, and only once', () => {
    const game = play(SIX_ROOMS, { mode: NORMAL });
    const order: string[] = [];
    game.screens.show = () => {
      order.push('results');
      game.map.reset();
    };
    game.ghost.update = () => {
      game.mine.subHP(Infinity);
      game.map.ghostDead(game.ghost);
      order.push('the rest of the blow');
    };
    expect(game.seconds(0.9).map.isPlay).toBe(false);
    expect(order).toEqual(['the rest of the blow']);
    game.seconds(2);
    expect(order).toEqual(['the rest of the blow', 'results']);
  });

  test('do not come any more when the player has left meanwhile', () => {
    const game = play(ONE_ROOM);
    die(game, 'u');
    game.map.reset();
    expect(results(game.seconds(2))).toEqual([]);
  });
});

test.each([
  ['everything fits', {}, true],
  ['in the single mode', { mode: SINGLE }, false],
  ['in another skin', { skin: 0 }, false],
  ['by another ghost', { ghost: 1 }, false],
  ['behind a lesser door', { door: 9 }, false],
  ['in a lesser bed', { bed: 9 }, false],
])('the hidden ending: %s', (_, change, isFound) => {
  // Each row changes one condition of this set, and the later spread lets the change win. The
  // ghost's skin number is one higher than its index.
  const fitting = { mode: NORMAL, skin: ENDING_ROLE_INDEX, ghost: ENDING_GHOST_INDEX + 1, door: 10, bed: 10 };
  const { mode, skin, ghost, door, bed } = { ...fitting, ...change };
  const game = play(ONE_ROOM, { mode, arrange: (map) => map.setMySkin(skin) }).sleep();
  const curtains = game.heard(Evt.EGG_MONKEY_ZIXIA);
  const killer = game.spawn({ skin: ghost });
  // The door falls first and then the bed, both by the same killer. Buildings start at level 1, so
  // level 10 takes nine upgrades, and the rows with 9 miss the condition by a single one.
  for (const [building, level] of [[game.building('<'), door] as const, [game.building('b'), bed] as const]) {
    for (let i = 1; i < level; i++) game.map.upgradeBuilding(building);
    building.subHP(Infinity, killer);
  }
  // The hidden ending takes the place of the defeat: either the curtain event comes and there is
  // no result, or the ordinary defeat comes without it.
  expect([results(game), curtains.length]).toEqual(isFound ? [[], 1] : [[false], 0]);
});

test('a hunter finds the sleepers in bed, and is warned every two seconds while he is weak', () => {
  const game = play(SIX_ROOMS, { mode: HUNTER });
  const { map, ghost } = game;
  expect(map.players.map((role) => role.isSleep)).toEqual(Array(6).fill(true));
  expect([map.getGameTime(), map.mine]).toEqual([0, undefined]);
  const warnings = (): number => game.screens.toasts.filter((text) => text === Lg.GHOST.DANGER_TIP).length;
  ghost.standOn(game.cell('s'));
  // Damage is switched off so that the health stays where the test puts it.
  ghost.subHP = () => {};
  game.seconds(2.1);
  expect(warnings()).toBe(0);
  // Health exactly at the limit already counts as weak. In 4.2 seconds two warnings fit, one for
  // each full two seconds.
  ghost.hp = ghost.dangerousHp;
  game.seconds(4.2);
  expect(warnings()).toBe(2);
});
