/*
 * Checks what the waves bring in the different rooms: ghosts, warnings, cards, the vote on
 * hardness, the boss and his skills, the witch and the ghosts of a duel. Each test writes a small
 * wave table, lets the match run up to a moment just before or after a wave, and reads the events
 * and the ghosts on the map. The times are therefore tied to the rules for when waves start, and a
 * change there moves many of them.
 */
import { describe, expect, test } from 'vitest';
import { BossSkill, BUILD, GhostSkill, NPCSkill } from '../../src/foundation/define/GameDefine';
import { Lg } from '../../src/foundation/define/Language';
import { BuildingBuff, GroupType, MONSTER_TYPE } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { CallResult } from '../../src/lockstep/core/Camps';
import type { WaveRow } from '../../src/lockstep/MatchTables';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import { match, type TestMatch } from '../support/match';
import { DORM, duel } from '../support/matchScenes';
import { monsterRow, waveRow } from '../support/matchTables';

/**
 * Makes a single list of waves, in which a row names only what matters and waveRow fills in the
 * rest. A second list would be the one for hell.
 */
const waves = (...rows: Partial<WaveRow>[]) => ({ monsterConfigsList: [rows.map(waveRow)] });
/**
 * Copies the ghosts as they are now, so that later arrivals don't change a result already taken.
 */
const ghosts = (game: TestMatch) => [...game.core.monsters];

test('the first wave comes at once, the second half a minute late, and a big one is announced five seconds ahead', () => {
  const tables = waves(
    { boss_num: 2 },
    { boss_num: 1, boss_level: 3, if_super: 1, if_dabo: 1, time: 2 },
    { if_dabo: 1 },
  );
  const game = match(DORM, { tables }).steps(1);
  const warnings = () => game.heard(GameEvent.NEXT_WAVE_WARNING).length;
  expect([game.core.getWave, ghosts(game).length]).toEqual([1, 0]);
  // The ghosts of a wave come 16 steps apart, a quarter of a second: the first at step 16 and the
  // second at step 32.
  expect([ghosts(game.steps(15)).length, ghosts(game.steps(16)).length]).toEqual([1, 2]);

  // This brings the match to 45 seconds exactly, with the second wave due at 50, so the warning
  // must fall after this point.
  game.seconds(44.5);
  expect(warnings()).toBe(0);
  game.seconds(5);
  expect([game.core.getWave, warnings()]).toEqual([1, 1]);
  game.steps(1);
  expect([game.core.getWave, warnings(), game.heard(GameEvent.SHOW_SINGLE_SKILL).length]).toEqual([2, 1, 1]);
  game.steps(1);
  // The second wave lasts just 2 seconds, less than the usual five of notice, so the warning for
  // the big third wave comes one step after the second has begun.
  expect(warnings()).toBe(2);
  game.seconds(60);
  expect([game.core.getWave, warnings()]).toEqual([3, 2]);
  expect(game.ghost(2)).toMatchObject({ level: 3, monsterType: MONSTER_TYPE.super });
});

test('of the two cards that a big wave deals, a sleeper plays one, whatever his client says', () => {
  const game = match(DORM, { tables: waves({ if_dabo: 1 }, {}), seed: 3 })
    .sleep()
    .seconds(1);
  const [[hand = []] = []] = game.heard(GameEvent.SHOW_SINGLE_SKILL);
  expect([hand.length, game.role().hands]).toEqual([2, [hand]]);
  const cards = game.core.tables.singleSkills.map(({ id }) => id);
  // Tells whether the card was accepted: one valid card uses up the whole hand, so the list of
  // hands is empty afterwards.
  const play = (card: number): boolean => game.act(ACTION.USE_SINGLE_SKILL, { id: card }).role().hands.length === 0;
  // The cards he doesn't hold are tried first, while the hand is still there. Each must be refused
  // and leave the hand as it was.
  expect(cards.filter((card) => !hand.includes(card)).map(play)).toEqual([false, false, false, false, false, false]);
  expect(play(hand[0] ?? 0)).toBe(true);
});

describe('the vote', () => {
  const HELL = 10_240;

  // Who doesn't vote counts as 1024, so 1536 and no vote make (1536 + 1024) / 2 = 1280. With three
  // users the result lies slightly above the plain mean, as three silent ones give 1026. Hell
  // needs everyone: a single 768 among hell votes brings an ordinary value.
  test.each([
    [[1536, 0], 1280, false],
    [[HELL, HELL, 768], 1624, false],
    [[0, 0, 0], 1026, false],
    [[HELL, HELL], HELL, true],
  ])('%j gives %i', (votes, gameHard, isHell) => {
    const game = match(DORM, { users: votes.map(() => ({})) });
    // A 0 stands for a user who sends nothing. The others send a second vote of 2048, which must
    // not replace their first.
    for (const [user, x] of votes.entries())
      if (x) game.send(ACTION.HARD, { x }, user).send(ACTION.HARD, { x: 2048 }, user);
    expect(game.seconds(11).core).toMatchObject({ gameHard, isHell });
    // The eleven seconds are over, so this vote changes nothing and HARD_SELECTED isn't sent
    // again.
    game.act(ACTION.HARD, { x: 768 }, 1).seconds(1);
    expect([game.core.gameHard, game.heard(GameEvent.HARD_SELECTED).length]).toEqual([gameHard, 1]);
  });

  test('hell has its own waves and ghosts from the second wave on, and these are not scaled', () => {
    // The nine ghosts in hell's first row must never appear, because the vote is still open during
    // the first wave. The second wave is then taken from hell's second row.
    const monsterConfigsList = [[waveRow({ boss_num: 1 })], [waveRow({ boss_num: 9 }), waveRow({ boss_num: 1 })]];
    const ghostConfigList = [[monsterRow()], [monsterRow({ max_hp: 7777 })]];
    const game = match(DORM, { tables: { monsterConfigsList, ghostConfigList } });
    game.act(ACTION.HARD, { x: HELL }).seconds(52);
    // The first ghost comes from the ordinary table. The 7777 of the second is exactly what hell's
    // table says, although the hardness is at its highest.
    expect(ghosts(game).map(({ maxHP }) => maxHP)).toEqual([1000, 7777]);
  });
});

describe('the boss room', () => {
  const LAIR = `
    ######..........
    #f___#..........
    #b___<.s.....g..
    #____#..........
    ######..........`;
  const bossRoom = (drawing: string, ...rows: Partial<WaveRow>[]) =>
    match(drawing, { type: ROOM_TYPE.BOSS, tables: waves(...rows) }).sleep();

  test('the boss has its thousandfold hit points from the start, and stays at home until the last wave', () => {
    // In this room the first wave waits for half a minute, and its row adds 31 seconds more. At 60
    // seconds the last wave is just about to begin.
    const game = bossRoom(LAIR, { time: 1 }, {}).seconds(60);
    const boss = game.ghost();
    expect(game.core.boss).toBe(boss);
    expect(boss).toMatchObject({ hp: 1_000_000, skin: 18, isAtHome: true });
    game.seconds(12);
    expect(game.heard(GameEvent.NEXT_WAVE_WARNING)).toEqual([[Lg.GAME.SINGLE_TIPS4]]);
    expect(game.heard(GameEvent.SUB_BUILDING_HP)[0]).toEqual([game.at('<'), boss]);
    // How many blows have fallen by now is left open. Each takes 15 from the door's 1000, so the
    // loss must be a multiple of 15.
    expect((1000 - game.at('<').hp) % 15).toBe(0);
  });

  test('it stuns all but doors, and smashes two buildings that are no fixtures', () => {
    const game = bossRoom(LAIR, { boss_skill: BossSkill.STUN }, { boss_skill: BossSkill.SMASH }, {});
    for (const nth of [0, 1, 2]) game.build(BUILD.MINERAL, game.cell('_', nth));
    game.seconds(31);
    // The bed and the three minerals are all stunned, which leaves the door as the only building
    // without the buff.
    const awake = [...game.core.buildings].filter((building) => !building.isBuffActive(BuildingBuff.dizzy));
    expect(awake).toEqual([game.at('<')]);
    expect(game.heard(GameEvent.GHOST_USE_SKILL)).toEqual([[game.core.boss, GhostSkill.SKILL2, true]]);
    game.seconds(50);
    // Of the three minerals two are gone, while the bed and the door are spared as fixtures.
    expect([...game.core.buildings].map(({ groupid }) => groupid)).toEqual([BUILD.BED, BUILD.DOOR, BUILD.MINERAL]);
  });

  test('without a boss and with nothing to smash it still howls', () => {
    const game = bossRoom(DORM, { boss_skill: BossSkill.SMASH }).seconds(31);
    // The event is sent even without a boss and then carries undefined in his place, so whoever
    // listens must expect that.
    expect(game.heard(GameEvent.GHOST_USE_SKILL)).toEqual([[undefined, GhostSkill.SKILL2, true]]);
    expect([game.heard(GameEvent.BOSS_HOWL).length, game.core.buildings.count]).toEqual([2, 2]);
  });

  test('its ghosts appear up to two cells from the home', () => {
    const game = bossRoom(LAIR, { boss_num: 40 });
    const offsets = new Set<number>();
    game.seconds(29.5);
    // Each round covers the 16 steps between two ghosts, and forget drops the earlier arrivals, so
    // the event found belongs to the newest. Forty ghosts are enough for each of the five offsets
    // to turn up, and a sixth would fail the comparison.
    for (let i = 0; i < 40; i++) {
      const [[ghost] = []] = game.forget().steps(16).heard(GameEvent.ADD_GHOST);
      if (ghost) offsets.add(LogicUtils.cellOf(ghost).x - game.cell('g').x);
    }
    expect(offsets).toEqual(new Set([-2, -1, 0, 1, 2]));
  });
});

test('the witch comes once, gives the green potion to who has not chosen, and may come again after leaving', () => {
  const tables = waves(
    { witch: 10_000, time: 0 },
    { witch: 10_000, time: 1 },
    { witch: -1, time: 1 },
    { witch: 10_000 },
  );
  const game = match(DORM, { tables, users: [{}, {}] });
  game.steps(1).act(ACTION.SEL_NPC_SKILL, { id: NPCSkill.RED_POTION }, 1).seconds(30.5);
  // The second wave has also come by now and names the witch again, but she is already there, so
  // she is shown once and her offer closed once.
  expect(game.heard(GameEvent.SHOW_WITCH)).toEqual([[true], [false]]);
  expect(game.core.roles.map(({ npcSkillId }) => npcSkillId)).toEqual([NPCSkill.GREEN_POTION, NPCSkill.RED_POTION]);
  expect(game.core.npcs.count).toBe(1);
  // The third row sends her away. User 1 keeps the potion he chose, still unused, and the fourth
  // row brings her back a second later.
  expect(game.seconds(1).core.npcs.count).toBe(0);
  expect(game.role(1)).toMatchObject({ npcSkillId: NPCSkill.RED_POTION, useNpcSkilled: false });
  expect(game.seconds(1).core.npcs.count).toBe(1);
});

describe('the duel', () => {
  test("a wave sends ghosts from both camps' homes in turn, each against the other camp", () => {
    const game = duel(waves({ boss_num: 2 }));
    const { BLUE, RED } = GroupType;
    expect(ghosts(game).map(({ ghostKingGroup }) => ghostKingGroup)).toEqual([BLUE, RED, BLUE, RED]);
    // The two ghosts of the row are sent by each camp, so four come, and the homes take turns
    // beginning with blue.
    expect(ghosts(game).map(LogicUtils.cellOf)).toEqual([...'BRBR'].map((sign) => game.cell(sign)));
    game.seconds(33);
    const blows = game.heard(GameEvent.SUB_BUILDING_HP).map(([door, ghost]) => `${ghost?.ghostKingGroup} ${door.x}`);
    // How often they strike doesn't matter here, only who strikes which door. A blue ghost at the
    // blue door would add a third entry to the set.
    expect(new Set(blows)).toEqual(new Set([`${BLUE} ${game.cell('>').x}`, `${RED} ${game.cell('<').x}`]));
  });

  test('each call costs the light of the next row and brings its ghost, until there is no next row', () => {
    const monsterSpecialConfigs = [1, 2, 3].map((level) => monsterRow({ max_hp: level * 11, spend_light: level * 10 }));
    // This first call is made without any light and must bring nothing.
    const game = duel({ monsterSpecialConfigs }).act(ACTION.ADD_PVP_MONSTER);
    const role = game.role();
    expect([ghosts(game), game.core.camps.hasCallGhost(role, 1)]).toEqual([[], CallResult.NO_LIGHT]);
    game.arrange(({ roles }) => {
      for (const each of roles) each.light = 100;
    });
    // The caller starts at level 1, so the first call takes the second row for 20 light and the
    // next the third row for 30. The third call finds no further row and costs nothing, which
    // leaves 50 of the 100.
    for (let call = 0; call < 3; call++) game.act(ACTION.ADD_PVP_MONSTER);
    expect(ghosts(game).map(({ hp, ghostKingGroup }) => [hp, ghostKingGroup])).toEqual([
      [22, GroupType.BLUE],
      [33, GroupType.BLUE],
    ]);
    expect([role.light, game.core.camps.hasCallGhost(role, role.callGhostLevel)]).toEqual([50, CallResult.TOP_LEVEL]);
  });
});
