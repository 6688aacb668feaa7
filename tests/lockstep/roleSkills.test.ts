/*
 * Plays short matches in one dormitory to pin down what skills, cards, potions and public skills
 * do and for how long. A match comes from awake, with tables rewritten to round durations, or from
 * match itself where the usual tables matter. The helpers then put a sleeper to bed, hand out a
 * card or skin and send the action, returning a match so that calls can be chained. Time passes as
 * the tests ask, in steps or seconds, so an effect can be checked one step before its end and
 * again at its end. Results are read from the core's state and from the events heard so far.
 */
import { describe, expect, test } from 'vitest';
import {
  AIRoleSkill,
  BUILD,
  NPCSkill,
  SINGLE_SKILL_TYPE,
  SingleSkill,
  SkillGroup,
  SpecialSkill,
} from '../../src/foundation/define/GameDefine';
import { BuildingBuff, GameBuff, MonsterBuff, RoleBuff, SECOUND } from '../../src/foundation/define/LogicDefine';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { type Cell, cellAt } from '../../src/foundation/grid/Cell';
import type { GameCore } from '../../src/lockstep/GameCore';
import { LogicUtils } from '../../src/lockstep/tools/LogicUtils';
import { ACTION } from '../../src/net/protocol/MsgDefine';
import { match, type TestMatch } from '../support/match';
import { buildingRows, matchTables } from '../support/matchTables';

/**
 * One room with two beds. Cells count from zero, with y rising from the bottom row, so the door's
 * row is 2, the first bed is at (1, 2) and the door at (6, 2).
 */
const DORM = `
  #######.......
  #b____<..s...g
  #b____#.......
  #######.......`;
const SKINS = new Map([
  [SkillGroup.VINE_VORTEX, 11],
  [SkillGroup.BEAR_SPIRIT, 12],
  [SkillGroup.SNOW, 15],
  [SkillGroup.RED_HAT, 17],
]);
/**
 * Just outside the door at (6, 2). Ghosts are placed here, and it is where the snowball must land.
 */
const BEFORE_DOOR = cellAt(7, 2);
/**
 * Rows are picked by id, so this must differ from the ids that card gives.
 */
const SUPER_UPGRADE = 200;
const card = (group: SingleSkill): number => 100 + group;

/** Every skill lasts ten seconds, and is known by its group. Cannons do no harm. */
function awake(seed = 1, weight = '1_1'): TestMatch {
  const usual = matchTables();
  const upgrade = usual.singleSkills.filter(({ groupid }) => groupid === SingleSkill.UPGRADE);
  // With first levels alone, the group can serve as the id below, which is how useSpecial finds a
  // row by its SpecialSkill value.
  const firstLevels = usual.specialSkills.filter(({ level }) => level === 1);
  // param1 is the duration in seconds. The bear hands on the other two as buff parameters: 20 to
  // the cannon and 30 to the ghost.
  const publicParams = { CD_clean: 1, video: 0, cd: 60, param1: 10, param2: 20, param3: 30, content1: '{0} did it' };
  // The overrides follow the spread rows because the later property wins. The pram1 of 160 delays
  // the freeze by ten steps of 16.
  const tables = {
    buildings: buildingRows({ [BUILD.CANNON]: { attack: 0 } }),
    singleSkills: [
      ...usual.singleSkills.map((row) => (row.groupid === SingleSkill.STOP_GHOST ? { ...row, pram1: 160 } : row)),
      ...upgrade.map((row) => ({ ...row, id: SUPER_UPGRADE, type: SINGLE_SKILL_TYPE.SUPER })),
    ],
    specialSkills: firstLevels.map((row) => ({ ...row, id: row.groupid, cd: 60, pram: 10 })),
    publicSkills: usual.publicSkills.map((row) => ({ ...row, ...publicParams })),
    potions: usual.potions.map((row) => ({ ...row, weight })),
  };
  return match(DORM, { seed, tables, users: [{}, {}] });
}

const asleep = (seed?: number, weight?: string): TestMatch => awake(seed, weight).sleep();
/** A card has come, and the sleeper wears the skin that brings this skill. */
const due = (game: TestMatch, id: number): TestMatch =>
  game.arrange(({ roles: [role] }) => {
    // Replaces whatever the sleeper held with this one card. The skin changes just for the skills
    // in SKINS; for others the sleeper keeps its own.
    if (role) Object.assign(role, { hands: [[id]], skin: SKINS.get(id) ?? role.skin, skinlv: 3 });
  });
/** No action brings the special skills into a match yet. */
const useSpecial = (game: TestMatch, skill: SpecialSkill): TestMatch =>
  game.arrange(({ tables, roles }) => {
    // Calls the skill directly, so its effect can be read before a step has passed. The ids match
    // because awake has set them to the groups.
    for (const row of tables.specialSkills) if (row.id === skill) roles[0]?.skills.useSpecialSkill(row);
  });
/**
 * Apart from the special skills, the action is sent and waits for the next step, which the caller
 * has to run.
 */
const start = (game: TestMatch, action: ACTION, id: number): TestMatch =>
  action === ACTION.USE_SPECIAL_SKILL ? useSpecial(game, id) : due(game, id).send(action, { id });
/**
 * Unlike send, act also runs the step that carries the action out, so the effect is there on
 * return.
 */
const use = (game: TestMatch, id: SkillGroup): TestMatch => due(game, id).act(ACTION.USE_SKILL_PUBLIC, { id });
/**
 * Picking is sent before drinking and both are carried out in one step, so their order matters.
 */
const drink = (game: TestMatch, id: NPCSkill): TestMatch =>
  game
    .arrange(({ witch }) => witch.showWitch(true))
    .send(ACTION.SEL_NPC_SKILL, { id })
    .act(ACTION.USE_NPC_SKILL, { id });

/**
 * Ghosts are numbered in the order of the cells, and a cell may be given more than once. The
 * snowball test relies on both.
 */
function withGhosts(game: TestMatch, ...cells: Cell[]): TestMatch {
  return game.arrange((core) => {
    for (const posGhost of cells) core.spawning.createMonster({ level: 1, skin: 1, posGhost });
  });
}

/**
 * What the match, a sleeper, a building and a ghost have in common, so that one test can question
 * them alike.
 */
interface Holder {
  isBuffActive(buff: number): boolean;
  getBuffParams(buff: number): readonly number[];
}

/**
 * These are functions because the holder has to be looked up late: the cannon exists once the test
 * has built it on the first free cell, and the ghost once withGhosts has placed it.
 */
const HOLDERS = {
  match: (game: TestMatch) => game.core,
  sleeper: (game: TestMatch) => game.role(),
  door: (game: TestMatch) => game.at('<'),
  cannon: (game: TestMatch) => game.at('_'),
  ghost: (game: TestMatch) => game.ghost(),
};

const { USE_SKILL, USE_SINGLE_SKILL, USE_SPECIAL_SKILL, USE_SKILL_PUBLIC } = ACTION;

// A row names the skill, how it is started, who must hold the buff and with which parameters. A
// skill that touches several holders has a row for each: the bear marks the ghost, the cannon and
// the match.
test.each<[string, ACTION, number, keyof typeof HOLDERS, number, number[]]>([
  ['the repair', USE_SKILL, AIRoleSkill.SKILL1, 'door', BuildingBuff.servicing, []],
  ['the coin card', USE_SINGLE_SKILL, card(SingleSkill.COIN_UP), 'sleeper', RoleBuff.bedCoinUp, [2]],
  ['the energy card', USE_SINGLE_SKILL, card(SingleSkill.ENERGY_UP), 'sleeper', RoleBuff.energyUp, [2]],
  ['the tower card', USE_SINGLE_SKILL, card(SingleSkill.TOWER_UP), 'sleeper', RoleBuff.fireStarter, [2]],
  ['the frost card', USE_SINGLE_SKILL, card(SingleSkill.SLOW_GHOST), 'match', GameBuff.frozen, [2]],
  ['the door card', USE_SINGLE_SKILL, card(SingleSkill.FIX_DOOR), 'door', BuildingBuff.servicing2, [2]],
  ['more attack', USE_SPECIAL_SKILL, SpecialSkill.ATTACK_ADDITION, 'sleeper', RoleBuff.attackAddition, [1.5]],
  ['more money', USE_SPECIAL_SKILL, SpecialSkill.MAKE_MONEY, 'sleeper', RoleBuff.makeMoney, []],
  ['more range', USE_SPECIAL_SKILL, SpecialSkill.ATTACK_RANGE, 'sleeper', RoleBuff.attackRange, []],
  ['slowing', USE_SPECIAL_SKILL, SpecialSkill.SLOW, 'match', GameBuff.slow, []],
  ['one click', USE_SKILL_PUBLIC, SkillGroup.ONE_CLICK_UPGRADE, 'sleeper', RoleBuff.oneClickUpgrade, []],
  ['the vine', USE_SKILL_PUBLIC, SkillGroup.VINE_VORTEX, 'ghost', MonsterBuff.vine, []],
  ['the vine', USE_SKILL_PUBLIC, SkillGroup.VINE_VORTEX, 'match', GameBuff.vine, []],
  ['the bear', USE_SKILL_PUBLIC, SkillGroup.BEAR_SPIRIT, 'ghost', MonsterBuff.bearSpirit, [30]],
  ['the bear', USE_SKILL_PUBLIC, SkillGroup.BEAR_SPIRIT, 'cannon', BuildingBuff.bearSpirit, [20]],
  ['the bear', USE_SKILL_PUBLIC, SkillGroup.BEAR_SPIRIT, 'match', GameBuff.bearSpirit, []],
])('%s (action %i, id %i) holds for the %s for its ten seconds', (_, action, id, who, buff, params) => {
  const game = withGhosts(asleep(), BEFORE_DOOR);
  const holder: Holder = HOLDERS[who](game.build(BUILD.CANNON, game.cell('_')));
  // Ten seconds are 640 steps, 64 to a second. The buff must hold after 639 and be gone one step
  // later, so a duration that is a single step off fails in either direction.
  start(game, action, id).steps(639);
  expect([holder.isBuffActive(buff), holder.getBuffParams(buff)]).toEqual([true, params]);
  game.steps(1);
  expect(holder.isBuffActive(buff)).toBe(false);
});

// The same fight is run with and without the bear. The ghost loses 135 instead of 90, which is 90
// × 1.5, and the door loses 70 instead of 90.
test("the bear makes its drummer's cannons hit half as hard again, and slows the ghosts' blows", () => {
  const [bear] = matchTables().publicSkills.filter(({ id }) => id === SkillGroup.BEAR_SPIRIT);
  const tables = { buildings: buildingRows({ [BUILD.CANNON]: { attack: 10, range: 20 } }) };
  const fight = (isAwake: boolean): number[] => {
    const game = withGhosts(match(DORM, { tables }).sleep().seconds(30), BEFORE_DOOR);
    game.build(BUILD.CANNON, game.cell('_')).seconds(2);
    if (isAwake) use(game, SkillGroup.BEAR_SPIRIT);
    // Read after the waiting and after the use, so that earlier damage doesn't count.
    const [life, door] = [game.ghost().hp, game.at('<').hp];
    // Stops a second before the bear's own duration is over, so the whole measured stretch lies
    // under the buff.
    game.seconds((bear?.param1 ?? 0) - 1);
    return [life - game.ghost().hp, door - game.at('<').hp];
  };
  expect([fight(false), fight(true)]).toEqual([
    [90, 90],
    [135, 70],
  ]);
});

test('cooldowns run from the step of the use; another use or a reset cuts in at any time', () => {
  const game = asleep();
  const { skills } = game.role();
  const id = SkillGroup.VINE_VORTEX;
  // Each getter returns the time left and the full length. Before its use, the first role skill
  // already reports a length of 25 seconds, while the others report zero.
  const all = () => [
    skills.getSkillCD(AIRoleSkill.SKILL1),
    skills.getSpecialSkillCD(SpecialSkill.SLOW),
    skills.getPublicSkillCD(id),
    skills.getNPCSkillCD(NPCSkill.GREEN_POTION),
  ];
  const ready = all();
  expect(ready.join(' ')).toBe(`0,${25 * SECOUND} 0,0 0,0 0,0`);
  // The special skill starts at once and the actions are queued, but a single step, the one at the
  // end of drink, passes before the clocks are read.
  useSpecial(game, SpecialSkill.SLOW).send(USE_SKILL, { id: AIRoleSkill.SKILL1 });
  drink(due(game, id).send(USE_SKILL_PUBLIC, { id }), NPCSkill.GREEN_POTION);
  // That step has already taken 16 off the time left. The potion has no cooldown and stays at
  // zero.
  const justUsed = (seconds: number): number[] => [seconds * SECOUND - 16, seconds * SECOUND];
  expect(all()).toEqual([justUsed(25), justUsed(60), justUsed(60), [0, 0]]);
  // Five of the sixty seconds are still to go, yet the use is accepted and the cooldown starts
  // again in full.
  use(game.seconds(55), id);
  expect(skills.getPublicSkillCD(id)).toEqual(justUsed(60));
  // The reset clears the public skill, and the last five seconds complete the sixty of the special
  // skill, so the readings are back where they began.
  game.act(ACTION.RESET_SKILL_PUBLIC_CD, { id }).seconds(5);
  expect(all()).toEqual(ready);
});

// These tests run on the usual tables, since awake overrides both video and CD_clean.
describe('a skill that costs a video, and another one to end its rest', () => {
  const id = SkillGroup.ONE_CLICK_UPGRADE;
  const uses = (game: TestMatch): number => game.heard(GameEvent.USE_PUBLIC_SKILL).length;
  const SHORTEST_VIDEO = 6;

  test('is back at once for whoever watches short ones all night, and for whoever has paid for some in advance', () => {
    const game = match(DORM).sleep();
    // Events add up over the match, hence the difference from before. With a pause of 6 a round
    // takes 24 seconds and has two resets, one per 12 seconds. The last reset leaves the skill
    // ready for the next round.
    const useTwice = (pause: number): void => {
      const before = uses(game);
      game.act(USE_SKILL_PUBLIC, { id }).seconds(pause).act(ACTION.RESET_SKILL_PUBLIC_CD, { id }).seconds(pause);
      expect(uses(game.act(USE_SKILL_PUBLIC, { id })) - before).toBe(2);
      game.seconds(pause).act(ACTION.RESET_SKILL_PUBLIC_CD, { id }).seconds(pause);
    };
    for (let round = 0; round < 5; round++) useTwice(SHORTEST_VIDEO);
    useTwice(0);
  });

  test('comes hardly more often to whoever watches none', () => {
    const game = match(DORM).sleep();
    // Asks for a reset and a use 240 times, half a second apart.
    for (let second = 0; second < 120; second += 0.5)
      game.send(ACTION.RESET_SKILL_PUBLIC_CD, { id }).send(USE_SKILL_PUBLIC, { id }).seconds(0.5);
    // One use for every twelve seconds and two more: 120 / 12 + 2 = 12.
    expect(uses(game)).toBe(120 / (2 * SHORTEST_VIDEO) + 2);
  });
});

// The copied rows differ from the originals in their id alone, so the cooldown has to be found
// under 50, the row's own id, and not under its group.
test('a later level of a public skill rests by itself, and a video ends its rest', () => {
  const { publicSkills } = matchTables();
  const levels = publicSkills.filter(({ id }) => id === SkillGroup.ONE_CLICK_UPGRADE);
  const game = match(DORM, { tables: { publicSkills: [...levels, ...levels.map((row) => ({ ...row, id: 50 }))] } });
  const rest = () => game.role().skills.getPublicSkillCD(50)[0];
  game.sleep().act(USE_SKILL_PUBLIC, { id: 50 }).seconds(10);
  expect(rest()).toBeGreaterThan(0);
  game.act(ACTION.RESET_SKILL_PUBLIC_CD, { id: 50 });
  expect(rest()).toBe(0);
});

// Nobody has gone to bed here, so there is no door, bed or building of their own for the skills to
// work on.
test('without a room, the skills that need one only start their cooldown', () => {
  const game = useSpecial(awake(), SpecialSkill.FIX).arrange(({ tables, roles: [role] }) => {
    role?.skills.useSkill(AIRoleSkill.SKILL1);
    for (const row of tables.publicSkills) {
      if (row.id === SkillGroup.SNOW || row.id === SkillGroup.INVINCIBLE_CANNON) role?.skills.useSkillPublic(row);
    }
  });
  for (const id of [SingleSkill.UPGRADE, SingleSkill.FIX_DOOR, SingleSkill.TOWER_UP].map(card)) {
    due(game, id).act(USE_SINGLE_SKILL, { id });
  }
  drink(game, NPCSkill.GREEN_POTION);
  const { BUILD_BUFF, CURE_BUILDING_HP, ADD_BUILDING, UPGRADE_BUILDING, USE_PUBLIC_SKILL } = GameEvent;
  expect(game.order(BUILD_BUFF, CURE_BUILDING_HP, ADD_BUILDING, UPGRADE_BUILDING)).toEqual([]);
  expect(game.role().isBuffActive(RoleBuff.fireStarter)).toBe(false);
  // The wall cannons still announce their use and the snowball doesn't, though its cooldown runs.
  // A sleeper whose door has been broken is a different case: there the snowball starts no
  // cooldown.
  expect(game.heard(USE_PUBLIC_SKILL)).toEqual([[SkillGroup.INVINCIBLE_CANNON]]);
  expect(game.role().skills.getPublicSkillCD(SkillGroup.SNOW)[0]).toBeGreaterThan(0);
});

test.each([
  ['the own bed and the door', card(SingleSkill.UPGRADE), [BUILD.BED, BUILD.DOOR]],
  ['all that is the sleeper’s', SUPER_UPGRADE, [BUILD.DOOR, BUILD.BED, BUILD.TRAP]],
])('an upgrade card raises %s', (_, id, groups) => {
  // Both sleepers share the room, so the card has to tell owners apart. The trap is the first
  // one's and the cannon the second one's; neither card may raise that cannon or the second bed.
  // The expected lists fix the order of the upgrades too.
  const game = asleep().sleep('b', 1, 1);
  game
    .build(BUILD.TRAP, game.cell('_'))
    .build(BUILD.CANNON, game.cell('_', 1), 1)
    .arrange(({ tables, roles }) => {
      for (const row of tables.singleSkills) if (row.id === id) roles[0]?.skills.useSingleSkill(row);
    });
  expect(game.heard(GameEvent.UPGRADE_BUILDING).map(([{ groupid }]) => groupid)).toEqual(groups);
  expect([game.at('b', 0).level, game.at('b', 1).level]).toEqual([2, 1]);
});

test('the freezing card takes its time to arrive', () => {
  const id = card(SingleSkill.STOP_GHOST);
  const game = due(asleep(), id).act(USE_SINGLE_SKILL, { id });
  // Counted after the step that plays the card: nothing at step 9, frozen from step 10 to step
  // 648, and over at step 649.
  const isFrozenAfter = (steps: number): boolean => game.steps(steps).core.isBuffActive(GameBuff.freeze);
  expect([isFrozenAfter(9), isFrozenAfter(1), isFrozenAfter(638), isFrozenAfter(1)]).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

// The first use brings the door to 957. The second has just 43 left to give before 1000, and the
// third gives nothing, but a cure is announced all three times.
test('mending gives a door a share of its hit points back, but no more than it has lost', () => {
  const game = asleep();
  const { x, y } = game.cell('<');
  game.arrange((core) => core.getBuilding(x, y)?.subHP(150));
  const mend = (): number => useSpecial(game, SpecialSkill.FIX).at('<').hp;
  expect([mend(), mend(), mend(), game.heard(GameEvent.CURE_BUILDING_HP).length]).toEqual([957, 1000, 1000, 3]);
});

describe('potions', () => {
  test('the green one shields the door, and is gone once it is drunk', () => {
    // The second attempt to drink leaves no trace: the effect is heard once.
    const game = drink(asleep(), NPCSkill.GREEN_POTION).act(ACTION.USE_NPC_SKILL, { id: NPCSkill.GREEN_POTION });
    expect(game.at('<').isBuffActive(BuildingBuff.invincible)).toBe(true);
    expect(game.heard(GameEvent.USE_NPC_SKILL_EFFECT)).toEqual([['玩家0 1']]);
  });

  // The weight decides between the two outcomes. With 1_0 three ghosts become one and both traps
  // stay; with 0_100000 the ghosts stay and one of two traps goes.
  test.each([
    ['kills two ghosts', '1_0', 1, 2, '玩家0 1'],
    ['breaks a building of who drinks it', '0_100000', 3, 1, '玩家0 2'],
  ])('the red one %s', (_, weight, ghosts, traps, text) => {
    const game = withGhosts(asleep(1, weight), BEFORE_DOOR, BEFORE_DOOR, BEFORE_DOOR);
    drink(game.build(BUILD.TRAP, game.cell('_', 0)).build(BUILD.TRAP, game.cell('_', 1)), NPCSkill.RED_POTION);
    expect([game.core.monsters.count, game.role().room?.buildings[BUILD.TRAP]?.length]).toEqual([ghosts, traps]);
    expect(game.heard(GameEvent.USE_NPC_SKILL_EFFECT)).toEqual([[text]]);
  });
});

describe('wall cannons', () => {
  const cannons = ({ core }: TestMatch) => core.getBuildingAll().filter(({ groupid }) => groupid === BUILD.CANNON);

  test('ten of the best stand on the walls nearest to the door, and a second use lets the same ones stay longer', () => {
    const game = use(asleep(), SkillGroup.INVINCIBLE_CANNON);
    // Relies on the room keeping its walls sorted by their distance from the door.
    const walls = game.role().room?.walls.slice(0, 10) ?? [];
    expect(cannons(game).map(({ x, y, level }) => [x, y, level])).toEqual(walls.map(({ x, y }) => [x, y, 3]));
    // Fourteen seconds after the first use the cannons still stand, because the second use has
    // started their ten seconds afresh. Ten events in all show that no new ones were built.
    use(game.seconds(5), SkillGroup.INVINCIBLE_CANNON).seconds(9);
    expect([cannons(game).length, game.heard(GameEvent.ADD_BUILDING).length]).toEqual([10, 10]);
    expect(cannons(game.seconds(1))).toEqual([]);
  });

  function smash(core: GameCore, { x, y }: Cell): void {
    const cannon = core.getBuilding(x, y);
    if (cannon) core.construction.destroyBuilding(cannon);
  }

  // Each case ends the cannon's life in its own way. In the second, the attempted sale takes one
  // step and 639 more complete the ten seconds. In the last, both sleepers have to die for the
  // room to die out.
  test.each<[string, (game: TestMatch, wall: Cell) => TestMatch]>([
    ['its time runs out', (game) => game.seconds(10)],
    ['its time runs out, since it can’t be sold', (game, wall) => game.act(ACTION.DESTROY, wall).steps(639)],
    ['it is destroyed', (game, wall) => game.arrange((core) => smash(core, wall))],
    ['its room dies out', (game) => game.sleep('b', 1, 1).arrange(({ roles }) => roles.map((role) => role.subHP(1)))],
  ])('the wall under one stays when %s', (_, end) => {
    const game = use(asleep(), SkillGroup.INVINCIBLE_CANNON);
    const [cannon] = cannons(game);
    // Noted before the end, when the cannon may be gone. The fallback is open floor, so a missing
    // cannon would fail the wall check.
    const { x, y } = cannon?.cell ?? BEFORE_DOOR;
    const { board } = end(game, cellAt(x, y)).core;
    expect(game.core.getBuilding(x, y)?.isKilled ?? true).toBe(true);
    expect([board.isWall(x, y), board.isMonsterWall(x, y)]).toEqual([true, true]);
  });
});

describe('the snowball', () => {
  test('flies to the cell before the door, and freezes the first ghost there for a while', () => {
    const game = use(withGhosts(asleep(), cellAt(8, 2), BEFORE_DOOR, BEFORE_DOOR), SkillGroup.SNOW);
    // Flight time, start and end in logic units, a hundred to a cell, and the target cell.
    const flight = [1000, { x: 100, y: 200 }, { x: 700, y: 200 }, BEFORE_DOOR];
    expect(game.heard(GameEvent.USE_PUBLIC_SKILL)).toEqual([[SkillGroup.SNOW, ...flight]]);
    // Copied once, so the later checks question the same three ghosts.
    const ghosts = [...game.core.monsters];
    const frozenAfter = (steps: number): number[] => {
      game.steps(steps);
      return ghosts.filter(({ isFreeze }) => isFreeze).map(({ index }) => index);
    };
    // At 16 a step, the flight of 1000 needs 62.5 steps and so lands on the 63rd. The ice holds
    // until the 188th step after that. Index 1 is the first ghost on the target cell; the one on
    // (8, 2) is left alone.
    expect([frozenAfter(62), frozenAfter(1), frozenAfter(187), frozenAfter(1)]).toEqual([[], [1], [1], []]);
    expect(game.heard(GameEvent.FREEZE_ONE_GHOST).map(([, isFrozen]) => isFrozen)).toEqual([true, false]);
  });

  function thrown(draw: number): TestMatch {
    const game = use(withGhosts(asleep(), BEFORE_DOOR).seconds(2), SkillGroup.SNOW);
    // The draw is fixed after the throw, so the set-up still uses the match's own random numbers
    // and the draw at the thaw is the chosen one.
    return game.arrange(({ rand }) => {
      rand.getUint = () => draw;
    });
  }

  test('flies out of the room also when what stood behind the door was sold, and needs a door', () => {
    const game = match(DORM.replace('#b____<..s...g', '#b____<.s....g')).sleep();
    const behindDoor = cellAt(5, 2);
    game.build(BUILD.TRAP, behindDoor).act(ACTION.DESTROY, behindDoor);
    expect(use(game, SkillGroup.SNOW).heard(GameEvent.USE_PUBLIC_SKILL).at(0)?.at(-1)).toEqual(BEFORE_DOOR);
    // The wait lets the first cooldown run out. A zero after the second use then shows that it was
    // turned down.
    game.seconds(60).arrange(({ doors }) => doors.standing()[0]?.subHP(9999));
    expect(use(game, SkillGroup.SNOW).role().skills.getPublicSkillCD(SkillGroup.SNOW)[0]).toBe(0);
  });

  test('kills at the thaw, one time in five', () => {
    // A draw of 19 kills and 20 doesn't. Landing and thaw take 63 + 188 = 251 steps, just inside
    // the four seconds, which are 256.
    expect([19, 20].map((draw) => thrown(draw).seconds(4).core._killGhostCount)).toEqual([1, 0]);
  });

  test('spares the ghost that has taken the slot of one that died in the ice', () => {
    // A draw of 0 would kill at the thaw. The frozen ghost dies first, and its successor must come
    // through that moment with its hit points untouched.
    const game = thrown(0).seconds(2);
    game.arrange(({ monsters, deaths }) => [...monsters].map((ghost) => deaths.ghostDead(ghost)));
    expect(withGhosts(game, BEFORE_DOOR).seconds(3).ghost().hp).toBe(1000);
  });
});

test('three seconds after the red hat the ghosts run home, and they dare out again ten seconds later', () => {
  const game = use(withGhosts(asleep(), BEFORE_DOOR).seconds(31), SkillGroup.RED_HAT);
  const ghost = game.ghost();
  expect([game.heard(GameEvent.RED_HAT).length, game.heard(GameEvent.USE_PUBLIC_SKILL).length]).toEqual([1, 0]);
  // Three seconds are 192 steps, so the flight begins on the last of them. It is announced by an
  // event of its own and not by USE_PUBLIC_SKILL.
  expect([game.steps(191).ghost()._chickState, game.steps(1).ghost()._chickState]).toEqual([false, true]);
  game.steps(639);
  expect([LogicUtils.cellOf(ghost), ghost._chickState]).toEqual([game.cell('g'), true]);
  game.seconds(3);
  expect([ghost.isAtHome, ghost._chickState]).toEqual([false, false]);
});
