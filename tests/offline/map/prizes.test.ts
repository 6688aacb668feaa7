/*
 * Checks the extras that a game hands out: crates, eggs, rewards of locked cells and the roulette.
 * The tests fill the tables with a few rows before the game starts, and mostly give one choice the
 * weight 0, so that a random draw has a certain outcome. They then let game time pass, or ask the
 * managers directly, and compare the moments and contents with the rows.
 */
import { describe, expect, test } from 'vitest';
import { setLimitConfig } from '../../../src/foundation/channels/remoteSwitches';
import { BUILD, GameModeType, RewardType } from '../../../src/foundation/define/GameDefine';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import { AirdropMgr, CrateContent } from '../../../src/offline/extras/AirdropMgr';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { UnlockCellMgr } from '../../../src/tables/UnlockCellMgr';
import { play, playNext, type TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { firstOf, ONE_ROOM } from './houses';

const { SINGLE, INSIDER, HARD, DOUBLE, EGG, NORMAL, JOIN, DANCE, GHOST_KING, GUIDE, DREAM } = GameModeType;

/** Fills with the whole seconds at which the event comes. */
function secondsOf(game: TestGame, event: Evt.AIRDROP | Evt.EGG_RANDOM): number[] {
  const seconds: number[] = [];
  EventMgr.inst.on(event, () => seconds.push(Math.round(game.map.getGameTime())));
  return seconds;
}

describe('crates', () => {
  // The first span allows only buildings and gives 401 the whole weight, the second allows only
  // coins. Equal bounds such as 3_3 fix the interval.
  const SPANS = [
    { game_time: '0_10', frist_time: 2, interval_time: '3_3', gold_or_building: '0_1', building: '0_301;1_401' },
    { game_time: '10_18', interval_time: '5_5', gold_or_building: '10000_0', gold_num: 70, building: '1_301' },
  ];

  // The crates fall at 2 and 5. The one due at 8 finds the player out of bed and falls at 9, when
  // he lies down again. The next follows after 3 seconds, at 12, where the second span sets the
  // interval to 5, hence 17. The one after that would come at 22, past the end at 18. The border
  // of 10 still belongs to the first span.
  test('fall as the span of the game time says, and only for a player who has a room', () => {
    giveRows(Cfg.AIRDROP, SPANS);
    const game = play(ONE_ROOM);
    const fell = secondsOf(game, Evt.AIRDROP);
    game.sleep().seconds(6).map.beds.playerGetUp(game.mine);
    game.seconds(3).sleep().seconds(20);
    expect(fell).toEqual([2, 5, 9, 12, 17]);
    expect([10, 10.5, 18.5].map((second) => AirdropMgr.inst.getCfgByTime(second)?.id)).toEqual([1, 2, undefined]);
  });

  test('fall in five modes, but not in the endless game', () => {
    giveRows(Cfg.AIRDROP, SPANS);
    const hasCrates = (mode: GameModeType, isEndless = false): boolean => {
      const game = play(ONE_ROOM, { mode, arrange: (map) => map.setSingleModeInfinite(isEndless) }).sleep();
      const fell = secondsOf(game, Evt.AIRDROP);
      game.seconds(3);
      return fell.length > 0;
    };
    const withCrates = [SINGLE, INSIDER, HARD, DOUBLE, EGG];
    const modes = [...withCrates, NORMAL, JOIN, DANCE, GHOST_KING, GUIDE, DREAM];
    // The mode is passed on through an arrow function because filter also hands over the index,
    // which would otherwise arrive as isEndless.
    expect([modes.filter((mode) => hasCrates(mode)), hasCrates(SINGLE, true)]).toEqual([withCrates, false]);
  });

  test('hold coins or a building, and only the very first opens without a video', () => {
    giveRows(Cfg.AIRDROP, SPANS);
    const { map } = play(ONE_ROOM);
    const crates = AirdropMgr.inst;
    expect([1, 2, 3].map((id) => crates.getRewardById(id))).toEqual([
      [CrateContent.BUILDING, 401],
      [CrateContent.COINS, 70],
      undefined,
    ]);
    expect(crates.isVideo()).toBe(false);
    // The count of opened crates outlives the reset, so the free one is not offered again in the
    // next game.
    crates.addCount();
    map.reset();
    expect(crates.isVideo()).toBe(true);
  });
});

describe('eggs', () => {
  const eggs = () => MapMgr.inst.eggs;

  // The events are due 5, 15 and 30 seconds after lying down. Of the two eggs only the second has
  // any weight, so each row yields egg 2.
  function eggGame(drawing = ONE_ROOM): TestGame {
    giveRows(
      Cfg.random,
      [5, 15, 30].map((time_cd) => ({ time_cd, egg_id: '1;2', weight: '0;1' })),
    );
    return play(drawing, { mode: EGG });
  }

  // The player lies down at 10, so the three events come at 15, 25 and 40, though he gets up again
  // at 11. The last is then repeated at 60 and 80. In the next game he lies down at 1 and the
  // first event comes at 6, so the count has begun anew, as have the free super egg and its
  // waiting time.
  test('come by the seconds since the player first lay down, the last event again and again, and anew in each game', () => {
    const game = eggGame();
    const laid = secondsOf(game, Evt.EGG_RANDOM);
    game.seconds(10).sleep().seconds(1).map.beds.playerGetUp(game.mine);
    game.seconds(75);
    expect(laid.splice(0)).toEqual([15, 25, 40, 60, 80]);
    expect(eggs().getSuperEggCd()).toBeLessThanOrEqual(0);

    eggs().isSuperEggFree = false;
    game.map.reset();
    playNext(game.screens, ONE_ROOM, { mode: EGG }).seconds(1).sleep().seconds(10);
    expect([laid, eggs().isSuperEggFree, Math.round(eggs().getSuperEggCd())]).toEqual([[6], true, 50]);
  });

  test('a long frame skips an event, but never the last one', () => {
    const game = eggGame().sleep();
    const laid = game.heard(Evt.EGG_RANDOM);
    // The times are handed straight to the eggs, since the map would cut long frames short. They
    // add up to 4.9, 6.1, 15.1, 29.9, 31.1 and 51.1. At 6.1 the event of 5 is more than a second
    // late and is dropped, at 15.1 the second is just in time. The last comes at 31.1 although it
    // is as late as the first was, and again at 51.1.
    for (const dt of [4.9, 1.2, 9, 14.8, 1.2, 20]) eggs().update(dt);
    expect(laid.map(([{ time_cd }]) => time_cd)).toEqual([15, 30, 30]);
  });

  test('the first two lie beside the door; without a door they lie on free cells', () => {
    const house = '..s.g ##v## #___# #_b_# #####';
    const { room } = eggGame(house).building('b');
    // The door is at column 2 of row 1, so the two places lie left and right of the cell just
    // inside it. Each is given out once, and the third request gets nothing.
    expect([1, 2, 3].map(() => eggs().getFixedPosition(room))).toEqual([[cellAt(3, 2)], [cellAt(1, 2)], undefined]);

    // A new game, so that both places are unused and the missing answer can only come from the
    // missing door.
    const game = eggGame(house);
    game.building('v').destroy();
    const doorless = game.building('b').room;
    expect(eggs().getFixedPosition(doorless)).toBeUndefined();
    expect(RoomUtils.getRandomBuildingCellPosList(doorless, eggs().getAllEggPosition(), 2)).toHaveLength(2);
  });

  test('a cell is free for eggs again when the building that hatched there is gone', () => {
    const game = eggGame().sleep();
    eggs().addPosition([game.cell('_'), game.cell('_', 1)]);
    // The mineral is built on the first of the two noted cells and removed at once. Only that cell
    // leaves the list; the other keeps its egg.
    game.build(firstOf(BUILD.MINERAL)).destroy();
    expect(eggs().getAllEggPosition()).toEqual([game.cell('_', 1)]);
  });

  // The weights always choose the second entry, so the kind is the number after the semicolon and
  // the building is 401. The fifth row has kind 0, which stands for no reward, and there is no
  // sixth row; both give undefined.
  test('hold what their row says', () => {
    const contents = { gold: 3, lightning: 4, monster_lv: 5, building_id: '301;401', weight2: '0;1', weight1: '0;1' };
    giveRows(
      Cfg.randomEgg,
      [1, 2, 3, 4, 0].map((type) => ({ ...contents, gift_type: `1;${type}` })),
    );
    eggGame();
    expect([eggs().getEggIdById(1), eggs().getEggIdById(9)]).toEqual([2, undefined]);
    expect([1, 2, 3, 4, 5, 6].map((id) => eggs().getEggRewardById(id))).toEqual([
      { type: RewardType.GOLD, ratio: 3 },
      { type: RewardType.LIGHTNING, ratio: 4 },
      { type: RewardType.GHOST, level: 5 },
      { type: RewardType.BUILDING, buildingId: 401 },
      undefined,
      undefined,
    ]);
  });
});

test("a locked cell's reward is drawn with the generator that is given", () => {
  giveRows(Cfg.RandomUnlock, [{ gift_type: '1;4', weight1: '9;1', building_id: '301;401', weight2: '8;2' }]);
  play(ONE_ROOM);
  const asked: unknown[] = [];
  // Stands in for the generator: it notes the weights it is asked about and answers with the
  // second place, against weights that favour the first. Two questions are expected, first for the
  // kind and then for the building; the unknown row 2 asks none.
  const alwaysSecond = {
    randArrayByWeightIndex: (weights: readonly number[]): number => {
      asked.push(weights.join());
      return 1;
    },
  };
  expect(UnlockCellMgr.inst.getRewardById(alwaysSecond, 1)).toEqual([RewardType.BUILDING, 401]);
  expect(UnlockCellMgr.inst.getRewardById(alwaysSecond, 2)).toBeUndefined();
  expect(asked).toEqual(['9,1', '8,2']);
});

test('the roulette is offered from the fifteenth building on, then after every five, and not after wave 40', () => {
  const game = play(ONE_ROOM).sleep();
  const offersAfter = (buildings: number): number => {
    // Each building is removed at once so that its cell can be used again. What counts is how many
    // have been built, not how many stand.
    for (let i = 0; i < buildings; i++) game.build(firstOf(BUILD.MINERAL)).destroy();
    // Asking a hundred times shows that an offer is made once and then used up, instead of
    // returning with each question.
    return Array.from({ length: 100 }, () => game.map.roulette.canShowJump()).filter(Boolean).length;
  };
  // The totals are 14, 15, 19 and 20, so offers come at 15 and 20 only.
  expect([14, 1, 4, 1].map(offersAfter)).toEqual([0, 1, 0, 1]);
  game.map.waves.singleLevel = 41;
  expect(offersAfter(5)).toBe(0);
  game.map.reset();
  playNext(game.screens, ONE_ROOM).sleep();
  // The count starts again with the new game: nothing at 14 and an offer at 15, which is the first
  // of the five allowed below.
  expect([14, 1].map(offersAfter)).toEqual([0, 1]);

  // Five in a game, unless the operator wants another number.
  expect([5, 5, 5, 5, 5, 5].map(offersAfter)).toEqual([1, 1, 1, 1, 0, 0]);
  // Raising the limit during the game takes effect at once: a sixth offer is made, and a seventh
  // is not.
  setLimitConfig({ upgradejumplimit: '6' });
  expect([5, 5].map(offersAfter)).toEqual([1, 0]);
  setLimitConfig();
});
