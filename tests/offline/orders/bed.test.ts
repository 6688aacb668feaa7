/*
 * Plays small drawn maps through the orders for lying down, getting up, door handling and walking,
 * and compares the state before and after. The cases usually run one way: play() sets up a game
 * from a drawing, an order acts on game.map, game.seconds() lets time pass where it matters, and
 * the purse, cells, doors or opened screens are read. Timing matters, since what lying down pays,
 * shuts and places comes in a fixed order. Later tests check when walking is refused or broken
 * off.
 */
import { expect, test } from 'vitest';
import { DREAM_LEVEL } from '../../../src/foundation/define/Const';
import { GameModeType } from '../../../src/foundation/define/GameDefine';
import { UI } from '../../../src/foundation/define/UIDefine';
import type { MapMgr } from '../../../src/offline/map/MapMgr';
import { RoomUtils } from '../../../src/offline/map/RoomUtils';
import { getUp, lieDown } from '../../../src/offline/orders/bed';
import { sell } from '../../../src/offline/orders/building';
import { standStill, toggleDoor, walk } from '../../../src/offline/orders/walking';
import { SelectMapMgr } from '../../../src/tables/SelectMapMgr';
import { ONE_ROOM, SIX_ROOMS } from '../../support/dorms';
import { play } from '../../support/play';

const { DOUBLE, EGG, GUIDE, SINGLE } = GameModeType;
const [RIGHT, UP, DOWN] = [
  { x: 1, y: 0 },
  { x: 0, y: 1 },
  { x: 0, y: -1 },
];

test.each([
  { name: 'single', mode: SINGLE, isEndless: false, coins: 7, offers: 1 },
  { name: 'endless', mode: SINGLE, isEndless: true, coins: 1007, offers: 1 },
  { name: 'tutorial', mode: GUIDE, isEndless: false, coins: 57, offers: 0 },
])('$name: only the first bed pays, and offers the bonus', ({ mode, isEndless, coins, offers }) => {
  // All three cases lie down after the same 7.9 seconds, with expected sums of 7, 1007 and 57
  // coins. Were the second lieDown to pay as well, the sum would come out higher.
  const game = play(ONE_ROOM, { mode, arrange: (map) => map.setSingleModeInfinite(isEndless) }).seconds(7.9);
  expect(lieDown(game.map, game.building('b'))).toBe(true);
  getUp(game.map);
  expect(lieDown(game.map, game.building('b'))).toBe(true);
  expect(game.mine.coin).toBe(coins);
  expect(game.screens.opened.filter(({ key }) => key === UI.DREAM_START)).toHaveLength(offers);
});

test("the player is drawn in bed before the doors close, and before the room's gifts stand", () => {
  const game = play(ONE_ROOM.replace('#b_', '#bT'), { legend: { T: ['_', { buildid: 301 }] } });
  // The number of buildings tells whether the gift stands: bed and door make 2, and the gift on T
  // makes 3.
  const look = (): unknown => [game.mine.isSleep, game.building('<').closed, game.map.getBuildingAll().length];
  let whenDrawn: unknown;
  // The callback runs inside lieDown, so it catches the state between going to bed and the steps
  // that follow: asleep already, door still open, gift not yet placed.
  lieDown(game.map, game.building('b'), () => {
    whenDrawn = look();
  });
  expect([whenDrawn, look()]).toEqual([
    [true, false, 2],
    [true, true, 3],
  ]);
});

test("a room's gifts come once: who gets up and lies down again finds no more to sell", () => {
  const game = play(ONE_ROOM.replace('#b_', '#bT'), { legend: { T: ['_', { buildid: 301 }] } });
  const { map, mine } = game;
  const coins = [1, 2, 3].map(() => {
    lieDown(map, game.building('b'));
    const { x, y } = game.cell('T');
    const gift = map.getBuilding(x, y);
    // In the second and third round the cell is empty, so nothing is sold and the coins stay at
    // the first round's sum.
    if (gift) sell(map, gift);
    getUp(map);
    return mine.coin;
  });
  // Without this check three zeros would satisfy the comparison below, even if no gift had ever
  // come.
  expect(coins[0]).toBeGreaterThan(0);
  expect(coins).toEqual(Array(3).fill(coins[0]));
});

test('the bonus brings coins, energy and a level for bed and door, once', () => {
  const game = play(ONE_ROOM);
  // The dialog has to stay open here, because the test answers it itself.
  game.screens.declinesAtOnce = false;
  lieDown(game.map, game.building('b'));
  game.screens.answer(UI.DREAM_START, true);
  // A second yes must add nothing: the result stays at 150 coins, 50 energy and level 2 for both.
  game.screens.answer(UI.DREAM_START, true);
  const { coin, energy } = game.mine;
  expect([coin, energy, game.building('b').level, game.building('<').level]).toEqual([150, 50, 2, 2]);
});

test("a roommate's door closes behind him, and his bed isn't to be had", () => {
  // Ten seconds give the roommate time to find a bed and lie down.
  const game = play(SIX_ROOMS, { mode: DOUBLE }).seconds(10);
  const { room } = game.map.players[0] ?? {};
  const [bed] = RoomUtils.getRoomBeds(room);
  expect(RoomUtils.getRoomDoor(room).map((door) => door.closed)).toEqual([true]);
  // If no bed were found, the first entry would be undefined instead of false, so the test can't
  // pass on an empty room.
  expect([bed && lieDown(game.map, bed), game.mine.isSleep, game.mine.coin]).toEqual([false, false, 0]);
});

test('there is no getting up in the egg mode', () => {
  const game = play(ONE_ROOM, { mode: EGG }).sleep();
  getUp(game.map);
  expect(game.mine.isSleep).toBe(true);
});

test.each([
  { room: 'an empty room stays open', hasSlept: false },
  { room: 'a room with a taken bed closes', hasSlept: true },
])('when the player walks away, the door of $room', ({ hasSlept }) => {
  const game = play(ONE_ROOM);
  const door = game.building('<');
  if (hasSlept) {
    getUp(game.sleep().map);
    // Lying down has shut the door, so it is toggled to let the player out. It must then shut
    // behind him by itself.
    toggleDoor(game.map, door);
  }
  // He is put on the bed without lying down, so both cases start from the same cell.
  game.mine.standOn(game.building('b'));
  walk(game.map, RIGHT);
  game.seconds(2.5);
  expect([game.map.cellOf(game.mine).x > door.x + 1, door.closed]).toEqual([true, hasSlept]);
});

test('nobody walks in bed, nor on after a finger that was lifted while the game stood still', () => {
  const game = play(ONE_ROOM);
  const { map, mine } = game;
  const start = map.cellOf(mine);
  walk(map, RIGHT);
  // stopPlay hands back the function that resumes. The finger is lifted in between, and the halted
  // game must still take note of it.
  const resume = map.stopPlay();
  standStill(map);
  resume();
  expect(game.seconds(1).map.cellOf(mine)).toEqual(start);

  walk(map, RIGHT);
  // Lying down has to end the walk under way, and the next walk order must not be kept for later:
  // after getting up he is still on the bed's cell.
  lieDown(map, game.building('b'));
  walk(map, RIGHT);
  getUp(map);
  expect(game.seconds(1).map.cellOf(mine)).toEqual(game.cell('b'));
});

// Walking is refused when the height is below 1500, the wave is before DREAM_LEVEL and the way
// isn't up. The last three rows each change one of these conditions, and each time he walks.
test.each([
  { way: DOWN, y: 1499, wave: DREAM_LEVEL - 1, walks: false },
  { way: RIGHT, y: 1499, wave: DREAM_LEVEL - 1, walks: false },
  { way: UP, y: 1499, wave: DREAM_LEVEL - 1, walks: true },
  { way: DOWN, y: 1500, wave: DREAM_LEVEL - 1, walks: true },
  { way: DOWN, y: 1499, wave: DREAM_LEVEL, walks: true },
])("on the dream's map at height $y in wave $wave, towards $way: $walks", ({ way, y, wave, walks }) => {
  const arrange = (map: MapMgr): void => {
    SelectMapMgr.inst.getDreamMap = true;
    map.waves.singleLevel = wave;
  };
  const { map, mine } = play(ONE_ROOM, { arrange });
  mine.y = y;
  walk(map, way);
  // The flag sits on a shared instance, so it is cleared before the expectation, which may throw
  // and would otherwise leave it on for the next case.
  SelectMapMgr.inst.getDreamMap = false;
  expect(mine.v > 0).toBe(walks);
});
