/*
 * Checks what buildings earn, how they shoot and upgrade, and how traps, catapults and guillotines
 * react to ghosts. The cases run on the round numbers of the arena's tables, so an expected value
 * can be worked out from a row and one factor. A test puts its buildings, changes one thing, lets
 * game time pass, and then reads purses, health or the events heard. Skills and cards act through
 * managers shared by the whole process, not through the building under test.
 */
import { describe, expect, test } from 'vitest';
import {
  AIRoleSkill,
  BOSS_MAP_ROW,
  BUILD,
  GameModeType,
  GhostSkill,
  PetType,
  SingleSkill,
  SpecialSkill,
} from '../../../src/foundation/define/GameDefine';
import { BuildingBuff } from '../../../src/foundation/define/LogicDefine';
import { EventMgr } from '../../../src/foundation/events/EventMgr';
import { Evt } from '../../../src/foundation/events/Evt';
import { cellAt } from '../../../src/foundation/grid/Cell';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import type { BuildingBase } from '../../../src/offline/actors/buildings/BuildingBase';
import type { Ghost } from '../../../src/offline/actors/ghosts/Ghost';
import { type SingleSkillConfig, SingleSkillMgr } from '../../../src/tables/SingleSkillMgr';
import { SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';
import type { TestGame } from '../../support/play';
import { giveRows } from '../../support/rows';
import { arena, fullHouse, idOf, put, ROOM, roommate, timesOf } from './arena';

/**
 * The card goes straight to the manager without being drawn or paid for. In these cases pram1 is
 * the factor.
 */
function chooseCard(groupid: SingleSkill, pram1: number): void {
  SingleSkillMgr.inst.useSkill({ id: 101, groupid, pram1, pram2: 99 } as SingleSkillConfig);
}

/**
 * The row has to be in the table before the manager is initialised and the skill is used.
 */
function useSpecial(skill: SpecialSkill): void {
  giveRows(Cfg.SpecialSkill, [{ groupid: skill, pram: 99 }]);
  SpecialSkillMgr.inst.init();
  SpecialSkillMgr.inst.useSpecialSkill(skill);
}

/** A cannon and, so many pixels to its right, a ghost that stays there. */
function shootingRange(distance = 300): { game: TestGame; cannon: BuildingBase; ghost: Ghost } {
  // With its start so far off, the ghost doesn't set out for the door, and the distance stays as
  // set.
  const game = arena().sleep();
  game.map.ghostStartTime = 9999;
  const cannon = game.build(idOf(BUILD.CANNON), cellAt(5, 2));
  const ghost = game.spawn();
  ghost.x = cannon.position.x + distance;
  return { game, cannon, ghost };
}

type Arrange = (game: TestGame) => unknown;
/**
 * Reaches only buildings that already stand, so it has to run after they are put.
 */
const tieAll: Arrange = ({ map }) => {
  for (const building of map.getBuildingAll()) building.addBuff(BuildingBuff.eggTies, 99);
};

// In 2.1 seconds the mine pays 5 coins once and the machine 3 energy twice. A tie is worth half as
// much again and is rounded at each payment: 4.5 becomes 4, and two payments make 8, not 9.
test.each<[string, number, number, Arrange]>([
  ['nothing else', 5, 6, () => {}],
  ['the special skill', 10, 6, () => useSpecial(SpecialSkill.MAKE_MONEY)],
  ["the king's skill", 15, 18, ({ mine }) => mine.skills.useSkill(AIRoleSkill.MONEY_ROLLS)],
  ['a tie, which rounds down', 7, 8, tieAll],
  ['the card for coins', 7.5, 6, () => chooseCard(SingleSkill.COIN_UP, 1.5)],
  ['the card for energy', 5, 12, () => chooseCard(SingleSkill.ENERGY_UP, 2)],
])('with %s a mine and a machine earn %s coins and %s energy', (_, coin, energy, arrange) => {
  const game = arena().sleep();
  put(game, BUILD.MINERAL);
  put(game, BUILD.GAME_MACHINE);
  arrange(game);
  game.seconds(2.1);
  expect([game.mine.coin, game.mine.energy]).toEqual([coin, energy]);
});

test("the player's skills do nothing for the others", () => {
  const game = fullHouse();
  const other = roommate(game, 2);
  put(game, BUILD.MINERAL, other);
  useSpecial(SpecialSkill.MAKE_MONEY);
  chooseCard(SingleSkill.COIN_UP, 2);
  // The call returns the game, which is truthy, so the purse is read only after the time has
  // passed. Other tests use the same form.
  expect(game.seconds(2.1) && other.coin).toBe(5);
});

describe('a cannon', () => {
  // The reload takes 1000 milliseconds, so half a second holds one shot, and the loss of health is
  // the damage of a single hit. With the card 10 * 1.25 = 12.5 becomes 13.
  test.each<[string, number, Arrange]>([
    ['nothing else', 10, () => {}],
    ['a tie', 15, tieAll],
    ['the special skill', 15, () => useSpecial(SpecialSkill.ATTACK_ADDITION)],
    ['a card, rounded up', 13, () => chooseCard(SingleSkill.TOWER_UP, 1.25)],
    ['a cat, rounded down', 11, ({ map, mine }) => map.pets.addPet(mine, PetType.cat, 3)],
  ])('with %s hits for %s', (_, damage, arrange) => {
    const { game, ghost } = shootingRange();
    arrange(game);
    expect(game.seconds(0.5) && ghost.hp).toBe(1000 - damage);
  });

  test.each<[string, number, Arrange]>([
    ['nothing else', 300, () => {}],
    ['a lookout', 360, (game) => put(game, BUILD.LOOKOUT)],
    ['the special skill', 600, () => useSpecial(SpecialSkill.ATTACK_RANGE)],
    ['a card', 450, () => chooseCard(SingleSkill.TOWER_UP, 1.5)],
  ])('with %s reaches %s pixels, and looks only when it has reloaded', (_, range, arrange) => {
    // The ghost starts one pixel out of reach and comes into it after 0.2 seconds. The shot falls
    // at about one second, because the cannon that found nobody looks again only after a full
    // reload.
    const { game, ghost } = shootingRange(range + 1);
    const shots = timesOf(game, Evt.BUILDING_ATTACK);
    arrange(game);
    game.seconds(0.2);
    ghost.x -= 1;
    game.seconds(1);
    expect(shots).toEqual([expect.closeTo(1, 1)]);
  });

  // The first shot comes at once, so a reload of one second gives shots at 0 to 9, which is 10.
  // Both helpers together give 43, more than the 28 that their separate gains would multiply to.
  test.each([
    [[], 10],
    [[BUILD.ATK_SPEED], 20],
    [[BUILD.SOLENOID], 14],
    [[BUILD.ATK_SPEED, BUILD.SOLENOID], 43],
  ])('beside the kinds %j shoots %s times in just under ten seconds', (helpers, count) => {
    const { game } = shootingRange();
    const shots = game.heard(Evt.BUILDING_ATTACK);
    for (const group of helpers) put(game, group);
    expect(game.seconds(9.8) && shots).toHaveLength(count);
  });

  test('steals with every hit, and is paid for a kill', () => {
    const { game, cannon, ghost } = shootingRange();
    const shots = game.heard(Evt.BUILDING_ATTACK);
    game.map.upgradeBuilding(cannon);
    put(game, BUILD.ATM);
    ghost.hp = 25;
    expect(game.seconds(0.5).mine.coin).toBe(4);
    game.seconds(1);
    // The cannon of level 2 hits for 20, so 25 health takes two hits. The second pays its full 4
    // although only 5 health was left, and the ghost's 7 gold comes on top.
    expect([ghost.isKilled, shots.length, game.mine.coin]).toEqual([true, 2, 4 + 4 + 7]);
  });

  test('holds its fire during a dance', () => {
    const game = fullHouse({ mode: GameModeType.DANCE });
    // The ghost stands on the cannon itself, so distance can't be what saves it.
    game.ghost.standOn(put(game, BUILD.CANNON));
    game.map.dance.isDancing = true;
    expect(game.seconds(3).ghost.hp).toBe(1000);
  });
});

test('an upgrade that is out of reach says what is missing first', () => {
  const game = arena().sleep();
  const { mine, map } = game;
  const bed = game.building('b');
  map.upgradeBuilding(bed);
  // The bed is at level 2 here, and level 3 costs 30 coins and 5 energy and needs building 102,
  // the door of level 2. The map's upgrade takes no payment, or the door would use up coins and
  // the fourth answer would be false. The last answer is false because no fourth level exists, and
  // it adds no toast.
  const answers = [
    () => {},
    () => map.actions.addCoin(30),
    () => map.actions.addEnergy(5),
    () => map.upgradeBuilding(game.building('<')),
    () => map.upgradeBuilding(bed),
  ].map((next) => {
    next();
    return bed.canUpgradeShow(mine);
  });
  expect(answers).toEqual([false, false, false, true, false]);
  expect(game.screens.toasts).toEqual(['金币不足，请提升床铺', '闪电不足，请提升售货机', '需要一个木门']);
});

describe('lying in wait', () => {
  test('a trap holds a ghost in its reach for two seconds when it turns to flee', () => {
    // The threshold lies above the full health of 1000, so a ghost flees at any hit.
    const game = arena(ROOM, { ghost: { dangerous_hp: 5000 } }).sleep();
    game.build(idOf(BUILD.TRAP), cellAt(5, 2));
    // The trap reaches three cells from cell 5, which takes in cell 8 but not cell 9. The far
    // ghost has 200 pixels to go at 200 a second; the near one is held for two seconds and then
    // needs 1.5 for its 300.
    const [near, far] = [8, 9].map((x) => game.spawn({ pos: cellAt(x, 2) }));
    for (const ghost of game.map.ghostList) ghost.subHP(600);
    game.seconds(1.9);
    expect([near?.x, far?.isAtHome]).toEqual([800, true]);
    expect(game.seconds(2) && near?.isAtHome).toBe(true);
  });

  test('a catapult throws at the nearest ghost when any uses a skill, and stuns it three times in ten', () => {
    const game = arena().sleep();
    const catapult = game.build(idOf(BUILD.CATAPULT), cellAt(5, 2));
    const [near, far] = [8, 11].map((x) => game.spawn({ pos: cellAt(x, 2) }));
    const [throws, stuns] = [game.heard(Evt.BUILDING_ATTACK), game.heard(Evt.GHOST_DIZZY)];
    for (let i = 0; i < 1000; i++) far?.skills.useSkill(GhostSkill.SKILL1);
    expect([throws.length, near?.dizzy, far?.dizzy, near?.hp]).toEqual([1000, true, false, 1000]);
    // This allows a deviation of 0.05, more than three standard deviations for a thousand
    // independent draws.
    expect(stuns.length / 1000).toBeCloseTo(0.3, 1);
    catapult.destroy();
    far?.skills.useSkill(GhostSkill.SKILL1);
    expect(throws).toHaveLength(1000);
  });

  // A blow takes 100, and only from a ghost below 200, a fifth of the full 1000. After it a
  // guillotine is spent until it meets a strong ghost. In the last case 150 takes two blows, 50
  // one and 199 two.
  test.each([
    ['one strikes one', 1, [150], [50]],
    ['one spares a ghost at a fifth', 1, [200], [200]],
    ['one strikes only the first of two', 1, [150, 150], [50, 150]],
    ['one strikes once, though a strong ghost comes before', 1, [1000, 150], [1000, 50]],
    ['one strikes once, though a strong ghost comes after', 1, [150, 1000], [50, 1000]],
    ['one is armed again on its way by a strong ghost', 1, [150, 1000, 150], [50, 1000, 50]],
    ['two strike one each time', 2, [150], [0]],
    ['three leave the dead alone, and go on to the next', 3, [150, 150], [0, 50]],
    ['five among a crowd come to an end', 5, [150, 1000, 50, 199, 1000], [0, 1000, 0, 0, 1000]],
  ])('of guillotines, %s', (_, guillotines, before, after) => {
    const game = arena().sleep();
    for (let i = 0; i < guillotines; i++) put(game, BUILD.GUILLOTINE);
    // Health is set directly and not through damage, so no blade falls before the refresh below,
    // when all the ghosts are in place.
    const ghosts = before.map((hp) => Object.assign(game.spawn(), { hp }));
    game.ghost.refreshInfo();
    expect(ghosts.map(({ hp }) => hp)).toEqual(after);
    expect(game.map.ghosts.ghostDeadCount).toBe(after.filter((hp) => !hp).length);
  });

  test('a guillotine strikes once for each dip', () => {
    const game = arena().sleep();
    put(game, BUILD.GUILLOTINE);
    const ghost = game.spawn();
    const hpAfter = (damage: number): number => {
      ghost.subHP(damage);
      return ghost.hp;
    };
    // 1000 - 810 leaves 190, below a fifth, and the blow makes it 90. The next 10 bring no second
    // blow.
    expect([hpAfter(810), hpAfter(10)]).toEqual([90, 80]);
    // Two healings lift the ghost from 80 to 280, back above a fifth, which arms the blade again.
    // Then 100 damage and a new blow lead to 80.
    ghost.homeHp(1);
    ghost.homeHp(1);
    expect(hpAfter(100)).toBe(80);
  });

  test('a guillotine strikes nobody when its game was reset in the middle of its blow', () => {
    const game = arena(ROOM, { mapRow: BOSS_MAP_ROW }).sleep();
    EventMgr.inst.once(Evt.GHOST_DEAD, () => game.map.reset());
    put(game, BUILD.GUILLOTINE);
    // The ghost without a name keeps its full health and would arm the blade again between the two
    // weak ones. Only the reset can spare the last.
    const [boss, , weak] = [game.ghost, game.spawn(), game.spawn()];
    boss.hp = weak.hp = 1;
    boss.refreshInfo();
    expect([boss.hp, weak.hp]).toEqual([0, 1]);
  });
});
