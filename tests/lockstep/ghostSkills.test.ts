/*
 * Checks how a ghost gains levels and what its skills do, by playing short matches and reading the
 * state and events they leave. A scene is arranged directly on the core first; then actions go in
 * as a user would send them, and time runs on. `act` takes one step of 16 itself, which the exact
 * distances and cooldowns below count in. The helpers hand back the match, so calls chain in the
 * order in which they happen.
 */
import { describe, expect, test } from 'vitest';
import { BUILD, GhostSkill, GhostSkillInfoList, SkillGroup, SkillUser } from '../../src/foundation/define/GameDefine';
import { BuildingBuff, MonsterBuff, SECOUND } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { cellAt } from '../../src/foundation/grid/Cell';
import type { MatchTables } from '../../src/lockstep/MatchTables';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { TestMatch } from '../support/match';
import { atNight, hurtGhost, levels, putGhost } from '../support/matchScenes';
import { matchTables } from '../support/matchTables';

/**
 * The ghost player's index in the `users` of `played`, so every action that steers the ghost has
 * to be sent as this user.
 */
const GHOST = 1;
const played = (tables: Partial<MatchTables> = {}) =>
  atNight({ type: ROOM_TYPE.DOUBLE, users: [{}, { isMonster: 1 }], tables });
/** For nothing. */
const learned = (game: TestMatch, skill: GhostSkill) =>
  game.arrange(({ monsters }) => {
    // The cost is credited just before the unlock, so the ghost's experience ends where it began.
    const ghost = monsters.get(0);
    ghost?.addExp(GhostSkillInfoList[skill].cost);
    ghost?.skills.unlockSkill(skill, true);
  });
/**
 * The last move has no speed and so halts the ghost, since it strikes only while it stands.
 */
const toDoor = (game: TestMatch) =>
  game.act(ACTION.MONSTER_MOVE, { vx: -300 }, GHOST).seconds(4).act(ACTION.MONSTER_MOVE, {}, GHOST);

test("the computer's ghost gains one level with each gain, keeps its wounds, and stops at the last row", () => {
  // The first second brings 900 and the level costs 100, which leaves 800. That would pay for
  // another level at once, but only the next gain brings it: 800 + 1 - 100 = 701. The 60 lost hit
  // points stay lost: 150 - 60 = 90.
  const game = atNight({ tables: levels({ time_exp: 900, max_hp: 100 }, { max_hp: 150, rage: 1, time_exp: 1 }, {}) });
  const ghost = putGhost(game, cellAt(11, 2));
  hurtGhost(game, ghost, 60).seconds(1);
  expect(ghost).toMatchObject({ level: 2, exp: 800, hp: 90, maxHP: 150 });
  expect([GhostSkill.SKILL1, GhostSkill.SKILL2].map((skill) => ghost.getUnlockSkill(skill))).toEqual([true, false]);
  expect(game.seconds(5).ghost()).toMatchObject({ level: 3, exp: 701 });
  expect(ghost.canLevel()).toBe(false);
});

test("a player's ghost grows only when told, and pays once for a skill, never on credit", () => {
  const game = played().act(ACTION.ADD_COIN, { id: 250 }, GHOST);
  expect([game.ghost().level, game.ghost().canLevel()]).toEqual([1, true]);
  game.act(ACTION.MONSTER_CHECK_LEVEL, {}, GHOST);
  // Each expectation below calls this twice, so the second call also shows that a repeated request
  // costs nothing. The level takes 100 of the 250, and 150 is too little for the skill. With 200
  // more there are 350, of which the skill takes 300.
  const learn = () => game.act(ACTION.UNLOCK_MONSTER_SKILL, { id: GhostSkill.SKILL1 }, GHOST).ghost();
  expect([learn().exp, learn().getUnlockSkill(GhostSkill.SKILL1)]).toEqual([150, false]);
  game.act(ACTION.ADD_COIN, { id: 200 }, GHOST);
  expect([learn().exp, learn().getUnlockSkill(GhostSkill.SKILL1)]).toEqual([50, true]);
  expect(game.act(ACTION.MONSTER_CHECK_LEVEL, {}, GHOST).ghost()).toMatchObject({ level: 2, exp: 50 });
});

test('speed doubles its pace for ten seconds, and then rests until the thirtieth', () => {
  const game = learned(played(), GhostSkill.SKILL3);
  const ghost = game.ghost();
  const start = ghost.x;
  const use = () => game.act(ACTION.USE_MONSTER_SKILL, { id: GhostSkill.SKILL3 }, GHOST);
  // `send` takes no step of its own here, so the move and the skill fall into the same step: 10 *
  // 16 is the usual way, and the skill doubles it.
  game.send(ACTION.MONSTER_MOVE, { vx: -10 }, GHOST);
  use();
  expect(start - ghost.x).toBe(2 * 10 * 16);
  game.seconds(10);
  // The step in which the skill was used counts too, which is why 16 more than ten seconds are
  // gone.
  expect(ghost.skills.getSkillCD(GhostSkill.SKILL3)).toEqual([20 * SECOUND - 16, 30 * SECOUND]);
  expect(use().ghost().isBuffActive(MonsterBuff.speedUp)).toBe(false);
  game.seconds(20);
  expect(use().ghost().isBuffActive(MonsterBuff.speedUp)).toBe(true);
});

test("vines don't hold a player's ghost", () => {
  const ghostGoes = (hasVines: boolean): number => {
    const game = played();
    const { x } = game.ghost();
    game.arrange(({ monsters }) => hasVines && monsters.get(0)?.addBuff(MonsterBuff.vine, 5));
    // One step for the action and nine more make ten steps of 160 each, with vines or without.
    return x - game.act(ACTION.MONSTER_MOVE, { vx: -10 }, GHOST).steps(9).ghost().x;
  };
  expect([ghostGoes(false), ghostGoes(true)]).toEqual([1600, 1600]);
});

test('a shake stuns what stands within four cells, but no door', () => {
  const game = toDoor(learned(played(), GhostSkill.SKILL2)).build(BUILD.MINERAL, cellAt(2, 3));
  // The ghost stands right at the door, yet the list of stunned buildings holds the mine alone.
  game.act(ACTION.USE_MONSTER_SKILL, { id: GhostSkill.SKILL2 }, GHOST);
  expect(game.heard(GameEvent.BUILD_BUFF)).toEqual([[game.core.getBuilding(2, 3), BuildingBuff.dizzy, 5]]);
});

describe("a skin's skills", () => {
  // Gives the ghost the skin that goes with the group, 15 for the twins and 16 for the dream, and
  // then uses the monster's row of that group. Without such a row the id is 0.
  const use = (game: TestMatch, group: SkillGroup) => {
    const row = matchTables().publicSkills.find(
      ({ group_id, user }) => group_id === group && user === SkillUser.MONSTER,
    );
    const rested = game.arrange(({ monsters }) => {
      const ghost = monsters.get(0);
      if (ghost) ghost.skin = group === SkillGroup.TWINS ? 15 : 16;
      ghost?.skills.resetPublicSkillCD(group);
    });
    return rested.act(ACTION.USE_SKILL_PUBLIC, { id: row?.id ?? 0 }, GHOST);
  };

  test('the twin smashes a building of the room that was hit last, also after the ghost has died', () => {
    const game = played();
    // No building has been hit yet, so the use is heard but finds no victim.
    use(game.build(BUILD.MINERAL, game.cell('_')), SkillGroup.TWINS).seconds(3);
    expect([game.heard(GameEvent.USE_PUBLIC_SKILL).length, game.heard(GameEvent.MONSTER_SKILL)]).toEqual([1, []]);
    // Kept now, because the cell no longer holds the building once it is smashed.
    const mine = game.at('_');
    // The smash falls 128 steps after the use, not one earlier, though the ghost has been dead for
    // nearly all that time.
    hurtGhost(use(toDoor(game), SkillGroup.TWINS), game.ghost(), 1000).steps(127);
    expect(game.heard(GameEvent.DESTROY_BUIDING)).toEqual([]);
    expect(game.steps(1).heard(GameEvent.DESTROY_BUIDING)).toEqual([[mine]]);
  });

  test('it spares what has taken the place of its victim', () => {
    const game = toDoor(played());
    const cell = game.cell('_');
    // The victim is already chosen when its owner tears it down and builds anew in the same cell.
    // Three seconds reach well past the moment of the smash.
    use(game.build(BUILD.MINERAL, cell), SkillGroup.TWINS).act(ACTION.DESTROY, cell).build(BUILD.BARB, cell);
    expect(game.heard(GameEvent.MONSTER_SKILL)).toHaveLength(1);
    expect(game.seconds(3).at('_').groupid).toBe(BUILD.BARB);
  });

  test('the dream brings experience by the square of the level for ten seconds, without any screen', () => {
    // The level costs all of the 100, so experience starts from 0 at level 2. Twenty seconds pass,
    // but only ten of them pay: 10 * 4 * 30 = 1200.
    const game = played().act(ACTION.ADD_COIN, { id: 100 }, GHOST).act(ACTION.MONSTER_CHECK_LEVEL, {}, GHOST);
    expect(use(game, SkillGroup.GHOST_DREAM).seconds(20).ghost().exp).toBe(10 * 2 * 2 * 30);
  });
});
