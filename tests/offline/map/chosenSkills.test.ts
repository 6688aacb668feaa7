/*
 * Checks skills that are chosen or bought rather than cast by the computer: the cards of the big
 * waves, the special skills with saved levels, and those of the player's ghost. The managers are
 * singletons that outlive a map, while their effects run on the time of the current game. So many
 * tests use a skill, let time pass to just before and just after its end, and some then reset the
 * map to see that nothing is carried over. Rows given to the tables replace the real numbers.
 */
import { describe, expect, test, vi } from 'vitest';
import {
  BUILD,
  GameModeType,
  GhostSkill,
  GhostSkillInfo,
  SINGLE_SKILL_TYPE,
  SingleSkill,
  SpecialSkill,
} from '../../../src/foundation/define/GameDefine';
import { Evt } from '../../../src/foundation/events/Evt';
import { Value } from '../../../src/foundation/save/DataDefine';
import { DataMgr } from '../../../src/foundation/save/DataMgr';
import { Cfg } from '../../../src/foundation/tables/Cfg';
import { LogUtils } from '../../../src/foundation/utils/LogUtils';
import { GhostMgr } from '../../../src/tables/GhostMgr';
import { SingleSkillMgr } from '../../../src/tables/SingleSkillMgr';
import { SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';
import { play, playNext } from '../../support/play';
import { giveRows } from '../../support/rows';
import { firstOf, ONE_ROOM, SIX_ROOMS } from './houses';

describe("the big waves' cards", () => {
  // Only the type, the group and the two parameters differ between the tests; the id and the texts
  // are fillers.
  function choose(groupid: SingleSkill, pram1: number, pram2: number, type = SINGLE_SKILL_TYPE.NORMAL): void {
    SingleSkillMgr.inst.useSkill({ id: 101, type, groupid, pram1, pram2, name: '', des: '' });
  }

  test('a card runs for its seconds of game time, which it may itself speed up, and not into the next game', () => {
    const game = play(ONE_ROOM);
    choose(SingleSkill.TIME_UP, 2, 4);
    choose(SingleSkill.COIN_UP, 3, 60);
    // The doubled speed lasts 4 seconds of game time, which pass in 2 seconds. The third runs
    // normally, so the clock shows 4 + 1 = 5.
    expect(game.seconds(3).map.getGameTime()).toBeCloseTo(5, 1);
    expect(SingleSkillMgr.inst.skillRatio(SingleSkill.COIN_UP)).toBe(3);
    game.map.reset();
    expect(SingleSkillMgr.inst.skillRatio(SingleSkill.COIN_UP)).toBeUndefined();
  });

  test('the freeze comes after its delay, holds newcomers too, and leaves a snowball its ghost', () => {
    const game = play(ONE_ROOM);
    const told = game.heard(Evt.FREEZE_GHOST);
    // The first number is the delay and the second the duration: frozen from second 5 to second
    // 13.
    choose(SingleSkill.STOP_GHOST, 5, 8);
    const early = game.seconds(4.9).spawn();
    expect(early.freeze).toBe(false);
    const late = game.seconds(0.2).spawn();
    late.setFrozen('snowball', true);
    // Freezes are kept apart by their cause. Lifting the snowball from one ghost must not end the
    // card's freeze, and the end of the card must not free the ghost that a snowball still holds.
    early.setFrozen('snowball', false);
    game.seconds(7.8);
    expect([early.freeze, late.freeze]).toEqual([true, true]);
    game.seconds(0.2);
    expect([early.freeze, late.freeze, told.flat()]).toEqual([false, true, [true, false]]);
  });

  test('a second freeze keeps the ghosts frozen until it ends', () => {
    const game = play(ONE_ROOM);
    choose(SingleSkill.STOP_GHOST, 1, 2);
    game.seconds(2);
    // The first freeze would end at second 3, and the second has its own delay until 5. At second
    // 4 the ghosts must still be frozen, without a gap, and at 7.1 they are free.
    choose(SingleSkill.STOP_GHOST, 3, 2);
    expect([game.seconds(2).ghost.freeze, game.seconds(3.1).ghost.freeze]).toEqual([true, false]);
  });

  test('the free upgrade raises bed and door, the one for a video everything, and both work again', () => {
    const game = play(ONE_ROOM).sleep();
    game.build(firstOf(BUILD.MINERAL));
    choose(SingleSkill.UPGRADE, 0, 0);
    choose(SingleSkill.UPGRADE, 0, 0, SINGLE_SKILL_TYPE.SUPER);
    // Bed and door are raised by both cards, from 1 to 3, the mineral only by the second, from 1
    // to 2.
    expect(game.map.getBuildingAll().map(({ level }) => level)).toEqual([3, 3, 2]);
  });
});

describe('special skills', () => {
  const { FIX, MAKE_MONEY } = SpecialSkill;
  const skills = SpecialSkillMgr.inst;
  const ROWS = [
    { groupid: FIX, pram: 25 },
    { groupid: MAKE_MONEY, pram: 2 },
    { groupid: MAKE_MONEY, pram: 5 },
  ];

  // The saved level picks the row of the group: 2 seconds for the first, 5 for the second. Level 9
  // lies beyond the table and takes the last row.
  test.each([
    [1, 2],
    [2, 5],
    [9, 5],
  ])('one of the saved level %i runs for %i s, and using it meanwhile adds nothing', (level, seconds) => {
    giveRows(Cfg.SpecialSkill, ROWS);
    const game = play(ONE_ROOM);
    DataMgr.inst.setValue(Value.SPECIAL_SKILL, { ...DataMgr.inst.getValue(Value.SPECIAL_SKILL), [MAKE_MONEY]: level });
    skills.useSpecialSkill(MAKE_MONEY);
    game.seconds(seconds - 0.1);
    // Used again 0.1 seconds before the end. If this started the time anew, the skill would still
    // be active 0.2 seconds later.
    skills.useSpecialSkill(MAKE_MONEY);
    expect(skills.isSkillActive(MAKE_MONEY)).toBe(true);
    game.seconds(0.2);
    expect(skills.isSkillActive(MAKE_MONEY)).toBe(false);
  });

  test('none runs on into the next game, where its first use works', () => {
    giveRows(Cfg.SpecialSkill, ROWS);
    const old = play(ONE_ROOM);
    skills.useSpecialSkill(MAKE_MONEY);
    // The skill is cut off in the middle of its time. An old timer running on could end the new
    // use too early, which the last check would show.
    old.seconds(1.5).map.reset();
    const game = playNext(old.screens, ONE_ROOM);
    expect(skills.isSkillActive(MAKE_MONEY)).toBe(false);
    skills.useSpecialSkill(MAKE_MONEY);
    game.seconds(1.5);
    expect(skills.isSkillActive(MAKE_MONEY)).toBe(true);
  });

  test("the plaster heals the player's door each time, and nothing while he has none", () => {
    giveRows(Cfg.SpecialSkill, ROWS);
    const game = play(ONE_ROOM);
    const door = game.building('<');
    door.hp = 1;
    skills.useSpecialSkill(FIX);
    game.sleep();
    skills.useSpecialSkill(FIX);
    skills.useSpecialSkill(FIX);
    // The first use came before he had a room and healed nothing. The other two each add a quarter
    // of maxHP, rounded up: with a maxHP of 10 that would be 3 each, from 1 to 7.
    expect(door.hp).toBe(1 + 2 * Math.ceil(door.maxHP / 4));
  });
});

describe("the player's ghost", () => {
  test('pays with its experience, and the shop and the buttons hear of its skills', () => {
    const game = play(SIX_ROOMS, { mode: GameModeType.HUNTER });
    const { actions } = game.map;
    const { ghostIndex } = game.ghost;
    const [unlocked, cooldowns] = [game.heard(Evt.GHOST_UNLOCK_SKILL), game.heard(Evt.GHOST_SKILL_CD)];
    const before = actions.getGhostCoin();
    actions.addGhostCoin(30);
    actions.addGhostCoin(-20);
    expect(actions.getGhostCoin() - before).toBe(10);
    // The second ghost does the same, but both lists must hold just one entry, since only the
    // player's own ghost is reported.
    for (const index of [ghostIndex, game.spawn().ghostIndex]) {
      actions.unlockGhostSkill(index, GhostSkill.SKILL3);
      actions.useGhostSkill(index, GhostSkill.SKILL3);
    }
    expect([unlocked, cooldowns]).toEqual([
      [[GhostSkill.SKILL3]],
      [[GhostSkill.SKILL3, GhostSkillInfo[GhostSkill.SKILL3].cd]],
    ]);
    const shop = GhostMgr.inst.getGhostSkillData();
    expect(shop.map((row) => ('unlock' in row ? row.unlock : 'level'))).toEqual(['level', 0, 0, 1]);
  });

  test('grows no further than its table', () => {
    giveRows(Cfg.GhostHunter, [{ max_hp: 1e6 }, { max_hp: 2e6 }]);
    const { map, ghost } = play(SIX_ROOMS, { mode: GameModeType.HUNTER });
    // Three upgrades with two rows: the first leads to level 2, the others find no further row and
    // change nothing.
    for (let i = 0; i < 3; i++) map.actions.upgradeGhost(ghost);
    expect([ghost.lv, ghost.maxHp]).toEqual([2, 2e6]);
  });
});

test('unknown skills and ghosts do nothing, and say so in the log', () => {
  const game = play(ONE_ROOM).sleep();
  const { actions } = game.map;
  const log = vi.spyOn(LogUtils, 'error');
  const unknown: number = 99;
  actions.useSkillPublic(unknown);
  actions.resetSkillPublicCD(unknown);
  actions.useAIRoleSkill(0, unknown);
  actions.useGhostSkill(-1, GhostSkill.SKILL1);
  actions.unlockGhostSkill(game.ghost.ghostIndex, unknown);
  SpecialSkillMgr.inst.useSpecialSkill(unknown);
  game.map.pets.addPet(game.mine, unknown, 1);
  // Seven calls with something unknown, and one log entry for each, so none fails silently or
  // throws.
  expect([log.mock.calls.length, game.mine.pet]).toEqual([7, undefined]);
});
