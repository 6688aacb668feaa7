/*
 * Tests crates, eggs and super eggs: where they land, what they hold and when they may be had.
 * Their contents are random, so spies fix the reward wherever a test needs a certain one. Opening
 * an egg takes two steps: openEgg hands a hatch function to its callback, and the reward comes
 * when that is called. Keeping the function lets a test hatch late, twice or after the game has
 * been left. The managers are shared instances, so the spies are taken off after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { EGG_SUPER_CD, GameModeType, RewardType, SUPER_EGG_ID } from '../../../src/foundation/define/GameDefine';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { AirdropMgr, CrateContent } from '../../../src/offline/extras/AirdropMgr';
import { EggModeMgr, type EggReward } from '../../../src/offline/extras/EggModeMgr';
import { type Egg, layEggs, laySuperEggs, openCrate, openEgg } from '../../../src/offline/orders/gifts';
import { longVideo, peaceful } from '../../support/dorms';
import { play, playNext, type TestGame } from '../../support/play';

const CANNON = 301;
/**
 * Cells count from 0 at the top left. The door is at (2, 1) and the bed at (2, 3), which leaves
 * five free cells.
 */
const NEST = `
  ..s....g
  ##v##...
  #___#...
  #_b_#...
  #####...`;

const nest = (): TestGame => peaceful(play(NEST, { mode: GameModeType.EGG })).sleep();

function lay({ map }: TestGame, quantity = 1): Egg[] {
  const event = EggModeMgr.inst.getRandomCfgById(1);
  // The quantity of the event from the table is overridden, so a test decides how many eggs it
  // asks for.
  return event ? layEggs(map, { ...event, quantity }) : [];
}

function eggWith(game: TestGame, reward: EggReward): Egg {
  // The spy stays in place after this call, so an egg opened later in the same test still gets
  // this reward.
  vi.spyOn(EggModeMgr.inst, 'getEggRewardById').mockReturnValue(reward);
  return lay(game)[0] as Egg;
}

afterEach(() => vi.restoreAllMocks());

test.each([
  { when: 'it holds coins', content: CrateContent.COINS, isInBed: true, isFull: false, builds: false },
  { when: 'it holds a building', content: CrateContent.BUILDING, isInBed: true, isFull: false, builds: true },
  { when: 'the player has no room', content: CrateContent.BUILDING, isInBed: false, isFull: false, builds: false },
  { when: 'his room is full', content: CrateContent.BUILDING, isInBed: true, isFull: true, builds: false },
])('a crate builds or pays when $when', ({ content, isInBed, isFull, builds }) => {
  const game = play(NEST);
  const crates = AirdropMgr.inst;
  const coins = crates.getGoldById(1);
  vi.spyOn(crates, 'getRewardById').mockReturnValue([content, content === CrateContent.COINS ? coins : CANNON]);
  if (isInBed) game.sleep();
  // With every free cell built on, a crate that holds a building has to pay coins instead.
  if (isFull) for (const cell of game.cells('_')) game.build(CANNON, cell);
  const before = game.map.getBuildingAll().length;
  expect(crates.isVideo()).toBe(false);
  expect(Object.keys(openCrate(game.map) ?? {})).toEqual([builds ? 'building' : 'coins']);
  // The crate does one or the other: one more building and no coins, or the coins and no building.
  expect([game.map.getBuildingAll().length - before, game.mine.coin]).toEqual(builds ? [1, 0] : [0, coins]);
  // The first crate needed no video; once it is open, the next one does.
  expect([game.screens.toasts, crates.isVideo()]).toEqual([builds ? [] : [`获得金币：${coins}`], true]);
});

test('the first two eggs lie beside the door, later ones wherever neither egg nor building is', () => {
  const game = nest();
  const cells = (quantity: number): unknown[] => lay(game, quantity).map(({ cell: { x, y } }) => cellAt(x, y));
  // Two eggs are asked for each time, but the first two calls lay one apiece, on the cells left
  // and right of the one by the door.
  expect([cells(2), cells(2)]).toEqual([[cellAt(3, 2)], [cellAt(1, 2)]]);
  game.build(CANNON, cellAt(2, 2));
  // Three are asked for, but two cells are left once the cannon stands. Their order is random,
  // hence the sets.
  expect(new Set(cells(3))).toEqual(new Set([cellAt(1, 3), cellAt(3, 3)]));
  expect(cells(1)).toEqual([]);
});

// The gains are coins, energy, ghosts and buildings, in the order of count(). Coins and energy
// grow with the wave: in wave 5 a ratio of 20 gives 100 and one of 3 gives 15.
test.each<{ reward: EggReward; gains: number[]; keepsCell: boolean }>([
  { reward: { type: RewardType.GOLD, ratio: 20 }, gains: [100, 0, 0, 0], keepsCell: false },
  { reward: { type: RewardType.LIGHTNING, ratio: 3 }, gains: [0, 15, 0, 0], keepsCell: false },
  { reward: { type: RewardType.GHOST, level: 2 }, gains: [0, 0, 1, 0], keepsCell: false },
  { reward: { type: RewardType.BUILDING, buildingId: CANNON }, gains: [0, 0, 0, 1], keepsCell: true },
])('in the fifth wave an egg gives $reward once, when it has broken', ({ reward, gains, keepsCell }) => {
  const game = nest();
  const { map, mine } = game;
  const egg = eggWith(game, reward);
  const count = (): number[] => [
    mine.coin,
    mine.energy,
    map.ghostList.length + map.ghosts.getghostWaitList().length,
    map.getBuildingAll().length,
  ];
  const before = count();
  const hatches: (() => void)[] = [];
  map.waves.singleLevel = 5;
  // The egg is breaking after the first call, so the second is refused and no reward has come yet.
  expect([1, 2].map(() => openEgg(map, egg, (_, hatch) => hatches.push(hatch)))).toEqual([true, false]);
  expect(count()).toEqual(before);
  // Every hatch function is called twice, and the reward must still come once.
  for (const hatch of [...hatches, ...hatches]) hatch();
  expect(count().map((now, i) => now - (before[i] ?? 0))).toEqual(gains);
  // A building takes over the egg's cell, which therefore stays occupied; after the other rewards
  // it is free again.
  expect(EggModeMgr.inst.getAllEggPosition()).toHaveLength(keepsCell ? 1 : 0);
});

test('an egg waits under a building, and one that is breaking when the game is left gives the next game nothing', () => {
  const game = nest();
  const egg = eggWith(game, { type: RewardType.GOLD, ratio: 20 });
  const cannon = game.build(CANNON, egg.cell);
  // An egg under a building can't be opened, but it isn't lost: once the cannon is gone it opens.
  expect(openEgg(game.map, egg)).toBe(false);
  cannon.destroy();
  const hatches: (() => void)[] = [];
  expect(openEgg(game.map, egg, (_, hatch) => hatches.push(hatch))).toBe(true);
  game.map.reset();
  const next = playNext(game.screens, NEST);
  // The old game's egg hatches after the new game has begun, and its coins must not reach the new
  // purse.
  hatches[0]?.();
  expect(next.mine.coin).toBe(0);
});

test('the first super egg takes a minute in bed, the second another and a video, for which the game waits', () => {
  const game = nest();
  const video = longVideo();
  const laid: number[][] = [];
  const tapAfter = (seconds: number): void => {
    game.seconds(seconds);
    // The eggs' cells are freed before each tap, so a refusal comes from the waiting time and not
    // from a full room.
    EggModeMgr.inst.clearAllEggPostion();
    laySuperEggs(game.map, (eggs) => laid.push(eggs.map(({ id }) => id)), video.ask);
  };
  tapAfter(EGG_SUPER_CD - 1);
  expect(laid).toEqual([]);
  // One second past the waiting time, the first pair is laid without a video. The tap after it
  // comes a second too early again and does nothing.
  tapAfter(2);
  tapAfter(EGG_SUPER_CD - 1);
  expect([laid, video.asked]).toEqual([[[SUPER_EGG_ID, SUPER_EGG_ID]], 0]);
  // A video broken off lays nothing and leaves the egg ready, so the next tap asks again. The one
  // that is watched lays the second pair and starts the waiting time anew.
  for (const watched of [false, true]) {
    tapAfter(2);
    expect([laid.length, game.map.isPause]).toEqual([1, true]);
    video.end(watched);
    expect(game.map.isPause).toBe(false);
  }
  expect([laid.length, EggModeMgr.inst.getSuperEggCd()]).toEqual([2, EGG_SUPER_CD]);
});

test('in a room without a free cell the super egg asks for no video and stays ready', () => {
  const game = nest().seconds(EGG_SUPER_CD + 1);
  const video = longVideo();
  const laid = vi.fn();
  // All cells of the room are marked as taken, so there is no place for an egg.
  EggModeMgr.inst.addPosition(game.mine.room?.cells ?? []);
  // Both ways are tried, the free one and the one with a video. Neither may lay an egg, ask for a
  // video or start the waiting time again.
  for (const isFree of [true, false]) {
    EggModeMgr.inst.isSuperEggFree = isFree;
    laySuperEggs(game.map, laid, video.ask);
  }
  expect([laid.mock.calls.length, video.asked, EggModeMgr.inst.getSuperEggCd() > 0]).toEqual([0, 0, false]);
});
