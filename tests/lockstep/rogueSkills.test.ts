/*
 * Checks the skills that the two camps of a duel pick during a match: how they are offered and
 * granted, how long they last, and what they change. Each test brings its own short skill table,
 * in which a row's id is its place. Most go through `withSkill`, where blue, which is user 0, has
 * taken the one skill there is, so red serves as the untouched side to compare with.
 */
import { describe, expect, test } from 'vitest';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { GroupType } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type RogueSkillRow, RogueSkillType as Skill } from '../../src/lockstep/MatchTables';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import type { TestMatch } from '../support/match';
import { duel, putBuilding, putGhost } from '../support/matchScenes';
import { waveRow } from '../support/matchTables';

const { BLUE, RED } = GroupType;

/** Their ids count from 1. */
function skills(...rows: Partial<RogueSkillRow>[]): RogueSkillRow[] {
  // A `pram2` of -1 lasts for good; otherwise it is the time in seconds. `limit` is how often one
  // camp may take the skill.
  const usual = { type: 0, groupid: Skill.ROGUE_CANNON_ATk_SPEED, pram1: 10, pram2: -1, limit: 9, display: 1 };
  return rows.map((row, i) => ({ ...usual, id: i + 1, name: '', des: '', skill_icon: '', ...row }));
}

const pick = (game: TestMatch, id: number, user = 0) => game.act(ACTION.USE_PVP_SKILL, { id }, user);
const pickOffered = (game: TestMatch, id: number) =>
  pick(
    game.arrange(({ roles }) => Object.assign(roles[0] ?? {}, { tempPvpSkills: [id] })),
    id,
  );
const taken = (game: TestMatch, camp: GroupType) => game.core.rogue.recordsOf(camp).map(({ rogueCfg }) => rogueCfg.id);
/** A duel in which blue has taken this skill. */
const withSkill = (groupid: Skill, pram1: number) => pickOffered(duel({ rogueSkills: skills({ groupid, pram1 }) }), 1);

describe('a pick', () => {
  const monsterConfigsList = [[waveRow({ rogue: 1 }), waveRow({ rogue: 1 })]];

  test('offers two normal skills and a special one; who waits gets the first, and then no more', () => {
    // Skill 3 is the only special one, so it has to be third in both offers, while the other two
    // places are drawn from 1, 2 and 4.
    const game = duel({ monsterConfigsList, rogueSkills: skills({}, {}, { type: 1 }, {}) });
    const [mine = [], theirs = []] = game.core.roles.map((role) => role.tempPvpSkills);
    expect([new Set(mine).size, mine[2], theirs[2]]).toEqual([3, 3, 3]);
    // Blue's turn is already used up when it asks for 3, so that is refused although it was on
    // offer. Red does nothing and has its first skill by the end of the wait.
    pick(pick(pick(game, 99), 0), 3).seconds(20);
    expect([taken(game, BLUE), taken(game, RED)]).toEqual([[mine[0]], [theirs[0]]]);
    expect(game.heard(GameEvent.PVP_3VP_USE_ROGUE)).toEqual([[], [[theirs[0]]]]);
    expect(game.heard(GameEvent.PVP_3V3_NEXT_SKILL)).toEqual([[true, mine], [false]]);
    // Red asks for a skill from its old offer, too late, and keeps what it was given.
    expect(taken(pick(game, 3, 1), RED)).toEqual([theirs[0]]);
  });

  test('no longer offers or grants what the camp has used up', () => {
    const call = { type: 1, limit: 1, groupid: Skill.ROGUE_CALL_GHOST, pram1: 2 };
    const game = duel({ monsterConfigsList, rogueSkills: skills({}, call) });
    // The second pick comes to nothing: there are two ghosts, as `pram1` says, and not four.
    pickOffered(pickOffered(game, 2), 2);
    expect([game.core.monsters.count, game.role().light, game.role().callGhostLevel]).toEqual([2, 0, 1]);
    // The second wave brings a new offer. Skill 2 is missing for blue only, so the limit is
    // counted for each camp by itself.
    expect(game.seconds(50).core.roles.map((role) => role.tempPvpSkills)).toEqual([[1], [1, 2]]);
  });
});

test('values of a kind add up for their camp, while they last; a second use only starts the time again', () => {
  // The first lasts ten seconds, the second for good, and the third, with a time of 0, never
  // counts.
  const game = duel({ rogueSkills: skills({ pram2: 10 }, { pram1: 20 }, { pram1: 400, pram2: 0 }) });
  const value = (camp: GroupType = BLUE) => game.core.rogue.getSkillEffectValue(camp, Skill.ROGUE_CANNON_ATk_SPEED);
  for (const id of [1, 2, 3]) pickOffered(game, id);
  // Nine seconds after its second use the first skill still holds, though 14 have passed since it
  // was first taken. It counts once: 10 + 20 = 30, not 40. One second later only the 20 is left.
  pickOffered(game.seconds(5), 1).seconds(9);
  expect([value(), value(RED)]).toEqual([30, 0]);
  game.seconds(1);
  expect(value()).toBe(20);
});

test.each([Skill.ROGUE_UPGRADE_DOOR_BED_MINE, Skill.ROGUE_UPGRADE_DOOR_BED_SHARE])(
  'skill %i raises the own bed and door for nothing',
  (groupid) => {
    const game = withSkill(groupid, 0);
    expect([game.at('b'), game.at('<'), game.at('b', 1), game.at('>')].map(({ level }) => level)).toEqual([2, 2, 1, 1]);
    expect(game.role().coin).toBe(0);
  },
);

test('a thief takes as many buildings as the own room has cells for, at their level', () => {
  const game = duel({ rogueSkills: skills({ groupid: Skill.ROGUE_RANDOM_STEAL_BUILDING, pram1: 3 }) });
  const [mine, theirs] = [game.role(0).room, game.role(1).room];
  // Fills the own room except for its first two cells, so the thief finds room for two of the
  // three it may take.
  for (const cell of mine?.cells.slice(2) ?? []) game.build(BUILD.BARB, cell);
  for (const cell of theirs?.cells.slice(0, 3) ?? []) putBuilding(game, BUILD.CANNON, cell, 2, 1);
  pickOffered(game, 1);
  expect(mine?.buildings[BUILD.CANNON]?.map(({ level, roleindex }) => [level, roleindex])).toEqual([
    [2, 0],
    [2, 0],
  ]);
  expect(theirs?.buildings[BUILD.CANNON]).toHaveLength(1);
});

describe('what the values do', () => {
  test("a camp's ghosts are born with changed hit points, and strike harder", () => {
    const frail = withSkill(Skill.ROGUE_GHOST_CALL_HP, 50);
    // Each point of the value counts as 10 of 1024: 1000 * (1024 - 500) / 1024 = 511, rounded
    // down.
    expect([BLUE, RED].map((camp) => putGhost(frail, frail.cell('s'), { camp }).hp)).toEqual([511, 1000]);
    const game = withSkill(Skill.ROGUE_GHOST_CALL_ATK_CD, 52).seconds(30);
    putGhost(game, game.cell('B'), { camp: BLUE });
    // One blow has landed: 10 * (1024 + 520) / 1024 gives 15.
    expect(game.seconds(1.5).at('>').hp).toBe(985);
  });

  test('a blow that backfires can kill the ghost in the middle of it', () => {
    const game = withSkill(Skill.ROGUE_GHOST_BACKFIRE, 52).seconds(30);
    const ghost = putGhost(game, game.cell('R'), { camp: RED });
    // The first blow costs the ghost 1000 * 520 / 1024 = 507 of its own hit points, and the second
    // kills it. The door has lost 20 all the same, so the deadly blow still lands.
    expect(game.seconds(1.5).ghost().hp).toBe(493);
    game.seconds(5);
    expect([ghost.isKilled, game.at('<').hp, game.role().light]).toEqual([true, 980, 5]);
  });

  test("a door recovers by the camp of its room's sleeper", () => {
    const game = withSkill(Skill.ROGUE_DOOR_RECOVERY, 92).arrange(({ doors }) => {
      for (const door of doors.standing()) door.subHP(500);
    });
    // Both doors were hurt alike, but only the one in blue's room recovers.
    expect([game.seconds(1).at('<').hp, game.at('>').hp]).toEqual([601, 500]);
  });

  test.each([
    [Skill.ROGUE_COIN_GAIN_CD_SHARE, BUILD.MINERAL, { coin: 3 * 11, energy: 0 }],
    [Skill.ROGUE_ENERGY_GAIN_CD, BUILD.GAME_MACHINE, { coin: 1, energy: 3 * 10 }],
    [Skill.ROGUE_CANNON_ATTACK_COIN, BUILD.TOWER_SCATTER, { coin: 1 + 3, energy: 0 }],
  ])('skill %i makes building %i earn', (groupid, group, purse) => {
    const game = withSkill(groupid, 3);
    // Two ghosts stand on the same cell, yet a tower that hits both earns its 3 only once.
    for (const sign of 'RR') putGhost(game, game.cell(sign), { camp: RED });
    // Building takes one step and 63 more fill the second, so everything pays exactly once. The 1
    // coin comes without any skill; beside the mine it is tripled as well, so 3 * (1 + 10) = 33.
    expect(game.build(group, game.cell('_', 2)).steps(63).role()).toMatchObject(purse);
  });
});
