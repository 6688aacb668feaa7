/*
 * Covers what a ghost can buy and do: levels, skills, souls that fell buildings, and dreaming at a
 * room. Prices are read from the tables and tried with one point too few and with the exact
 * amount. Souls are random, so their targets are counted over many tries. The last two tests fire
 * events instead of calling the orders, which also checks that a running game listens for them.
 */
import { expect, test } from 'vitest';
import { BUILD, GameModeType, GhostSkill, GhostSkillInfoList } from '../../../src/foundation/define/GameDefine';
import { Lg } from '../../../src/foundation/define/Language';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import {
  buyGhostLevel,
  buyGhostSkill,
  dream,
  sendRedSoul,
  sendTwinSoul,
  useGhostSkill,
} from '../../../src/offline/orders/ghost';
import { GhostMgr } from '../../../src/tables/GhostMgr';
import { ONE_ROOM, peaceful, SIX_ROOMS } from '../../support/dorms';
import { play, type TestGame } from '../../support/play';

const CANNON = 301;
const hunt = (): TestGame => peaceful(play(SIX_ROOMS, { mode: GameModeType.HUNTER }));

test('a ghost buys levels for exactly their price, up to the last', () => {
  const { map, ghost, screens } = hunt();
  const price = GhostMgr.inst.getLevelExpById(1);
  ghost.exp = price - 1;
  expect(buyGhostLevel(map)).toBe(false);
  ghost.exp = price;
  expect([buyGhostLevel(map), ghost.lv, ghost.exp]).toEqual([true, 2, 0]);
  // This is plenty for every level, so the loop below ends at the last one and not for want of
  // points.
  ghost.exp = 1e12;
  while (buyGhostLevel(map));
  expect([ghost.lv, screens.toasts]).toEqual([GhostMgr.inst.maxLv, [Lg.GHOST_SHOP.NO_COIN, Lg.GHOST_SHOP.AT_TOP]]);
});

test("a ghost's skill is bought once, and used only when it is bought and rested", () => {
  const { map, ghost, screens } = hunt();
  const rage = GhostSkill.SKILL1;
  const { cost } = GhostSkillInfoList[rage];
  ghost.exp = cost - 1;
  // Using a skill that wasn't bought gives the same toast as one that is still resting.
  expect([buyGhostSkill(map, rage), useGhostSkill(map, rage)]).toEqual([false, false]);
  // Enough for two purchases, so the second is refused because the ghost has the skill already.
  // One cost must be left over.
  ghost.exp = 2 * cost;
  expect([buyGhostSkill(map, rage), buyGhostSkill(map, rage), ghost.exp]).toEqual([true, false, cost]);
  expect([useGhostSkill(map, rage), useGhostSkill(map, rage), ghost.skills.rage]).toEqual([true, false, true]);
  const { NO_COIN, HAS_SKILL } = Lg.GHOST_SHOP;
  expect(screens.toasts).toEqual([NO_COIN, Lg.GAME.TIP_SKILL_CD, HAS_SKILL, Lg.GAME.TIP_SKILL_CD]);
});

test("a red ghost's soul hits any building or none; the player's never misses, and prefers the first", () => {
  const shares = (game: TestGame, send: () => unknown): number[] => {
    const [room] = game.map.getRooms();
    const owner = game.map.players.find((role) => role.room === room);
    // Other buildings would draw souls as well, so apart from the fixtures nothing but the two
    // cannons may stand.
    for (const building of game.map.getBuildingAll()) if (!building.isFixture) building.destroy();
    const cannons = room?.cells.slice(0, 2).map((cell) => game.build(CANNON, cell, owner)) ?? [];
    const hits = Array.from({ length: 900 }, send);
    // The last share counts the misses. Dividing 900 tries by 300 and rounding absorbs chance: 150
    // to 449 hits count as 1, so 317 and 283 both do.
    return [...cannons, undefined].map((target) => Math.round(hits.filter((hit) => hit === target).length / 300));
  };
  const siege = play(ONE_ROOM).sleep();
  // The red soul spreads evenly over first cannon, second cannon and a miss.
  expect(shares(siege, () => sendRedSoul(siege.map, siege.ghost.ghostIndex))).toEqual([1, 1, 1]);
  const game = hunt();
  // A ghost that is at no room has nothing to aim at. Once it has one, the first cannon takes
  // about 600 of 900 souls and the second about 300.
  expect(sendTwinSoul(game.map)).toBeUndefined();
  game.ghost.room = game.map.getRooms()[0];
  expect(shares(game, () => sendTwinSoul(game.map))).toEqual([2, 1, 0]);
});

test("the building falls two seconds later, and is no longer its owner's, whoever he is", () => {
  const game = peaceful(play(SIX_ROOMS, { mode: GameModeType.DOUBLE }));
  const [owner] = game.map.players;
  const cannon = game.sleep(game.building('b'), owner).build(CANNON, game.cell('_'), owner);
  // A single soul may miss, so ten are sent to make a hit on the one cannon all but certain.
  for (let soul = 0; soul < 10; soul++) EventMgr.inst.fire(Evt.SHUANGSH, game.ghost.ghostIndex);
  expect(game.seconds(1.9).building('_')).toBe(cannon);
  // That makes 2.1 seconds, just past the two that the fall takes.
  game.seconds(0.2);
  expect([cannon.isKilled, owner?.getBuildings(BUILD.CANNON).includes(cannon)]).toEqual([true, false]);
});

test('a ghost that dreams at a room earns by the square of its level for ten seconds', () => {
  const game = hunt();
  const { map, ghost } = game;
  ghost.levelUp();
  // Without a room the dream is refused and earns nothing.
  expect([dream(map), ghost.timeLevelExp]).toEqual([false, 0]);
  ghost.room = map.getRooms()[0];
  EventMgr.inst.fire(Evt.DREAM_SHE);
  expect(game.seconds(9.9).ghost.timeLevelExp).toBe(120);
  // At 10.1 seconds the dream is over and the extra income is back to 0.
  expect(game.seconds(0.2).ghost.timeLevelExp).toBe(0);
});
