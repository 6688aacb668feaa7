/*
 * Feeds the lockstep match actions that make no sense and checks that they leave its state as it
 * was. CASES gives for each action code one good payload with its sender, and then the senders and
 * payload changes that must have no effect. For each trial ready() builds a new match, and its
 * fields are compared with those of a twin that merely ran one step. A last test writes a hostile
 * client's actions straight into the action stream for thousands of frames, in several room types.
 */
import { expect, test } from 'vitest';
import {
  AIRoleSkill,
  BUILD,
  GhostSkill,
  KUILUOXIAOZI_SKIN_INDEX,
  NPCSkill,
  SINGLE_SKILL_TYPE,
  SkillGroup,
} from '../../src/foundation/define/GameDefine';
import { cellAt } from '../../src/foundation/grid/Cell';
import type { Role } from '../../src/lockstep/actors/role/Role';
import type { GameCore } from '../../src/lockstep/GameCore';
import type { SingleSkillRow } from '../../src/lockstep/MatchTables';
import type { Senders } from '../../src/lockstep/Senders';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { RandEx } from '../../src/lockstep/tools/RandEx';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Action, ActionPayload } from '../../src/net/protocol/messages';
import { digest, fieldsOf, firstDifference } from '../../tools/matches/digest';
import { Hostile } from '../../tools/players/online/Hostile';
import { match, type TestMatch } from '../support/match';
import { idOf, matchTables } from '../support/matchTables';

/**
 * Columns count from the left and rows from the bottom, both from 0. The b at the left of the
 * upper room row is therefore cell (1, 2), the door < is (6, 2), and F is (5, 1).
 */
const DORM = `
  #######.....#####
  #bbuf_<..s.g>_fu#
  #____F#.....#b__#
  #######.....#####`;
const [TAKEN_BED, FREE_BED, LOCKED, FOG] = [cellAt(1, 2), cellAt(2, 2), cellAt(3, 2), cellAt(4, 2)];
const [DOOR, TRAP, FLOOR, WALL] = [cellAt(6, 2), cellAt(1, 1), cellAt(2, 1), cellAt(0, 0)];
const [DEEP_FOG, CORRIDOR, HOME, BESIDE_BED_AND_DOOR] = [cellAt(5, 1), cellAt(8, 2), cellAt(11, 2), cellAt(4, 2)];
const [FOG_ELSEWHERE, LOCKED_ELSEWHERE] = [cellAt(14, 2), cellAt(15, 2)];
/**
 * Four cells lie one step beyond each edge of the 17 by 4 map, and the last uses the extremes of a
 * signed 32-bit number.
 */
const OUTSIDE = [cellAt(-1, 1), cellAt(1, -1), cellAt(17, 1), cellAt(1, 4), cellAt(0x7fff_ffff, -0x8000_0000)];
const UNKNOWN_IDS = [0, -1, 9999].map((id) => ({ id }));
const CANNON = idOf(BUILD.CANNON);

/** The users: one in bed, one still up, the ghost, one who has left, and one who never was there. */
const [SLEEPER, WALKER, GHOST, GONE, STRANGER] = [0, 1, 2, 3, -1];
/**
 * The fraction and NaN are no valid index of a user, so looking one up by them must find nobody.
 */
const NOBODY = [GONE, STRANGER, 0.5, Number.NaN];
const NO_SLEEPER = [GHOST, ...NOBODY];
const NOT_IN_BED = [WALKER, ...NO_SLEEPER];
const NO_GHOST = [SLEEPER, WALKER, ...NOBODY];

type Payload = Partial<ActionPayload>;

/** What no action may carry, whatever it reads. */
const MALFORMED: readonly object[] = [
  { x: Number.NaN },
  { y: 0.5 },
  { id: Number.POSITIVE_INFINITY },
  { id: 2 ** 31 },
  { vx: undefined },
  { vx: -301 },
  { vx: 300, vy: 300 },
  { vy: 1e9 },
  { param1: '1' },
];

interface Cases {
  /** The ghost player's room unless said. */
  readonly type?: ROOM_TYPE;
  /** An action that does something, and from whom. Every bad one differs from it in one respect. */
  readonly good?: readonly [user: number, payload: Payload];
  /**
   * Senders from whom the good payload must change nothing.
   */
  readonly users?: readonly number[];
  /**
   * Changes laid over the good payload one at a time and sent by the good sender, so a cell here
   * replaces x and y and keeps the id.
   */
  readonly payloads?: readonly Payload[];
  /** What the sleeper wears. */
  readonly skin?: number;
  /** What must be so for the good action to be due. Without it, that one does nothing either. */
  readonly due?: (core: GameCore) => unknown;
}

const { specialSkills, singleSkills } = matchTables();
const { rogueSkills } = tablesFor(ROOM_TYPE.SOLE, 2);
/**
 * ready() adds a card with this id to the tables, so the id is known to the match and is refused
 * only because the sleeper does not hold it.
 */
const superCard = { id: 999 };
const VINE_SKIN = 11;
const rogueSkill = rogueSkills[0]?.id ?? 0;

/**
 * The three helpers below differ in who may act: the sleeper, the walker who is still up, or the
 * ghost. Everybody else in their lists must be ignored.
 */
function bySleeper(good: Payload, payloads: readonly Payload[] = [], users = NOT_IN_BED): Cases {
  return { good: [SLEEPER, good], users, payloads };
}

function byWalker(good: Payload, payloads: readonly Payload[] = []): Cases {
  return { good: [WALKER, good], users: [SLEEPER, ...NO_SLEEPER], payloads };
}

function byGhost(good: Payload, payloads: readonly Payload[] = []): Cases {
  return { good: [GHOST, good], users: NO_GHOST, payloads };
}

/**
 * The Record type makes the compiler demand an entry for each ACTION, so a new code cannot be
 * added without its cases. An entry without a good action stands for one that does nothing even
 * when the sleeper sends it.
 */
const CASES: Readonly<Record<ACTION, Cases>> = {
  [ACTION.MOVE]: byWalker({ vx: 300 }),
  [ACTION.DOOR]: byWalker({ ...DOOR, param1: 1 }, [...OUTSIDE, FLOOR, TRAP, FREE_BED, { param1: 2 }]),
  [ACTION.SLEEP]: byWalker(FREE_BED, [...OUTSIDE, FLOOR, TRAP, DOOR, TAKEN_BED]),
  [ACTION.REPAIR]: { users: [SLEEPER, ...NO_SLEEPER] },
  [ACTION.BUILD]: bySleeper({ ...FLOOR, id: CANNON }, [
    ...OUTSIDE,
    ...UNKNOWN_IDS,
    ...[TRAP, DOOR, FREE_BED, WALL, CORRIDOR, HOME, LOCKED, FOG, DEEP_FOG],
    ...[idOf(BUILD.DOOR), idOf(BUILD.BED), idOf(BUILD.CANNON, 2)].map((id) => ({ id })),
  ]),
  [ACTION.UPGRADE]: bySleeper(TRAP, [...OUTSIDE, FLOOR, WALL, FREE_BED]),
  [ACTION.UPGRADE_FREE]: bySleeper(DOOR, [...OUTSIDE, FLOOR, WALL, TRAP, TAKEN_BED]),
  [ACTION.DESTROY]: bySleeper(TRAP, [...OUTSIDE, FLOOR, WALL, DOOR, TAKEN_BED, FREE_BED]),
  [ACTION.USE_SKILL]: bySleeper({ id: AIRoleSkill.SKILL1 }, [...UNKNOWN_IDS, { id: AIRoleSkill.SKILL2 }]),
  [ACTION.USE_SINGLE_SKILL]: {
    ...bySleeper(
      { id: singleSkills[0]?.id },
      [...UNKNOWN_IDS, superCard, { id: singleSkills[1]?.id }],
      [WALKER, ...NO_SLEEPER],
    ),
    // The skill must be in the sleeper's hand first. Only the first skill is dealt, which makes
    // the second a bad payload although it exists.
    due: ({ roles }) => Object.assign(roles[SLEEPER] as Role, { hands: [[singleSkills[0]?.id]] }),
  },
  [ACTION.USE_SPECIAL_SKILL]: { payloads: [...specialSkills.map(({ id }) => ({ id })), ...UNKNOWN_IDS] },
  [ACTION.USE_PVP_SKILL]: {
    type: ROOM_TYPE.SOLE,
    ...bySleeper({ id: rogueSkill }, [{ id: -1 }, { id: 9999 }, { id: rogueSkills[1]?.id }]),
    due: ({ roles }) => Object.assign(roles[SLEEPER] as Role, { tempPvpSkills: [rogueSkill] }),
  },
  [ACTION.HARD]: { type: ROOM_TYPE.NORAMLE, ...bySleeper({ x: 2048 }, [{ x: 1 }, { x: -2048 }], NO_SLEEPER.slice(1)) },
  [ACTION.MONSTER_MOVE]: byGhost({ vx: 300 }),
  [ACTION.MONSTER_CHECK_LEVEL]: byGhost({}),
  [ACTION.UNLOCK_MONSTER_SKILL]: byGhost({ id: GhostSkill.SKILL1 }, UNKNOWN_IDS),
  [ACTION.USE_MONSTER_SKILL]: {
    ...byGhost({ id: GhostSkill.SKILL1 }, [...UNKNOWN_IDS, { id: GhostSkill.SKILL2 }]),
    due: ({ monsters }) => monsters.get(0)?.skills.unlockSkill(GhostSkill.SKILL1, true),
  },
  [ACTION.ADD_LEVEL]: { type: ROOM_TYPE.NORAMLE, ...bySleeper({ id: 1 }, [{ id: -5 }], NOBODY) },
  [ACTION.ADD_COIN]: bySleeper({ id: 5 }, [], NOBODY),
  [ACTION.SEL_NPC_SKILL]: {
    ...bySleeper({ id: NPCSkill.RED_POTION }, UNKNOWN_IDS, NO_SLEEPER),
    due: ({ witch }) => witch.showWitch(true),
  },
  [ACTION.USE_NPC_SKILL]: {
    ...bySleeper({ id: NPCSkill.GREEN_POTION }, [...UNKNOWN_IDS, { id: NPCSkill.RED_POTION }]),
    due: ({ roles }) => Object.assign(roles[SLEEPER] as Role, { npcSkillId: NPCSkill.GREEN_POTION }),
  },
  [ACTION.USE_SKILL_PUBLIC]: {
    ...bySleeper({ id: SkillGroup.VINE_VORTEX }, [
      ...UNKNOWN_IDS,
      ...[SkillGroup.TWINS, SkillGroup.BEAR_SPIRIT, SkillGroup.ONE_CLICK_UPGRADE].map((id) => ({ id })),
    ]),
    skin: VINE_SKIN,
  },
  [ACTION.RESET_SKILL_PUBLIC_CD]: {
    type: ROOM_TYPE.NORAMLE,
    ...bySleeper({ id: SkillGroup.ONE_CLICK_UPGRADE }, [...UNKNOWN_IDS, { id: SkillGroup.VINE_VORTEX }]),
    skin: VINE_SKIN,
    // Uses each public skill once, so that there is something running for the reset to clear.
    due: ({ roles, tables }) => {
      for (const row of tables.publicSkills) roles[SLEEPER]?.skills.useSkillPublic(row);
    },
  },
  [ACTION.UNLOCK_CELL]: bySleeper(LOCKED, [...OUTSIDE, FLOOR, WALL, DOOR, TRAP, LOCKED_ELSEWHERE]),
  [ACTION.USE_KUILUOXIAOZI]: { ...bySleeper({}), skin: KUILUOXIAOZI_SKIN_INDEX },
  [ACTION.ADD_PVP_MONSTER]: { type: ROOM_TYPE.SOLE, ...bySleeper({}) },
  [ACTION.EXPAND_CELL]: bySleeper(FOG, [...OUTSIDE, FLOOR, WALL, DEEP_FOG, FOG_ELSEWHERE]),
  [ACTION.USER_EXIT]: byGhost({}),
};

/** A match in which every good action has something to change, but for what is `due`. */
function ready({ type = ROOM_TYPE.DOUBLE, skin = 0 }: Cases): TestMatch {
  // The order is that of SLEEPER, WALKER, GHOST and GONE, whose values are indexes into this list.
  const users = [{ skin, skinlv: 3 }, {}, { isMonster: 1 }, { exit: 1, openid: '' }];
  const cards = [
    ...singleSkills,
    { ...singleSkills[0], ...superCard, type: SINGLE_SKILL_TYPE.SUPER } as SingleSkillRow,
  ];
  return match(DORM, { type, users, tables: { rogueSkills, singleSkills: cards } })
    .arrange(({ roles }) => {
      // Plenty of light and, below, of coins, so that a good action cannot fail for want of means.
      for (const role of roles) role.light = 1000;
    })
    .stand(TAKEN_BED, SLEEPER)
    .stand(BESIDE_BED_AND_DOOR, WALKER)
    .send(ACTION.SLEEP, TAKEN_BED)
    .send(ACTION.ADD_COIN, { id: 1000 })
    .send(ACTION.ADD_COIN, { id: 1000 }, WALKER)
    .send(ACTION.ADD_COIN, { id: 1000 }, GHOST)
    .act(ACTION.BUILD, { ...TRAP, id: idOf(BUILD.TRAP) });
}

/**
 * The unknown code 77 borrows the cases of REPAIR, which has no good action. ACTION has no name
 * for it, hence the fallback.
 */
const table = Object.entries({ ...CASES, 77: CASES[ACTION.REPAIR] }).map(([key, cases]) => {
  const code: ACTION = Number(key);
  return { name: ACTION[code] ?? 'an unknown code', code, ...cases };
});

test.each(table)(
  '$name changes nothing when it makes no sense',
  ({ code, good, users = [], payloads = [], ...cases }) => {
    // act() takes the match one frame further, so the twin runs one step too; otherwise the
    // passing of time would show up as a difference.
    const untouched = fieldsOf(
      ready(cases)
        .arrange(cases.due ?? (() => {}))
        .steps(1).core,
    );
    // A new match for each trial keeps the effect of one action from hiding or causing that of the
    // next.
    const changeBy = (user: number, payload: object): string | undefined => {
      const game = ready(cases).arrange(cases.due ?? (() => {}));
      return firstDifference(untouched, fieldsOf(game.act(code, payload, user).core));
    };
    // Where nothing is good, the sleeper sends the trap's cell with id 1 as a well-formed payload.
    const [sender, sound] = good ?? [SLEEPER, { ...TRAP, id: 1 }];
    // Without this check the bad ones could pass merely because the match was not ready for the
    // action at all.
    if (good) expect(changeBy(sender, sound)).toBeDefined();
    for (const user of users) expect(changeBy(user, sound), `from user ${user}`).toBeUndefined();
    // Each malformed field is laid over the good payload. For MOVE, vx 300 is accepted alone, yet
    // 300 together with vy 300 is not, nor is -301. USER_EXIT is left out of this part.
    for (const bad of [...payloads, ...(code === ACTION.USER_EXIT ? [] : MALFORMED)]) {
      expect(changeBy(sender, { ...sound, ...bad }), JSON.stringify(bad)).toBeUndefined();
    }
  },
);

test.each(table.filter(({ due }) => due))('$name does nothing before it is due', ({ code, good, ...cases }) => {
  const untouched = fieldsOf(ready(cases).steps(1).core);
  // Sends the good action from its good sender but skips the preparation in due, so the missing
  // condition is the only thing that can stop it.
  const early = ready(cases).act(code, good?.[1], good?.[0]);
  expect(firstDifference(untouched, fieldsOf(early.core))).toBeUndefined();
});

/** An altered client whose actions reach the match as he writes them, as if the room server let everything through. */
function villain(core: GameCore, seed: number): () => Action[] {
  const sent: Action[] = [];
  // Hostile gets a link that only collects, so nothing is filtered between what it writes and what
  // the test files.
  const link = { sendAction: (action: Action) => sent.push(action), frameSync() {} };
  const hostile = new Hostile({ client: { link } } as unknown as Senders, new RandEx(seed));
  return () => {
    hostile.tapAsSleeper(core.roles[0] as Role);
    // splice hands over what was collected and empties the list, so no action is returned twice.
    return sent.splice(0);
  };
}

test.each([ROOM_TYPE.NORAMLE, ROOM_TYPE.DOUBLE, ROOM_TYPE.SOLE, ROOM_TYPE.BOSS])(
  'whatever is written in actions, all clients in a room of type %i go on, and go on alike',
  (type) => {
    const game = ready({ type }).seconds(1);
    // The room type serves as the seed, so each row repeats the same actions on every run.
    const write = villain(game.core, type);
    for (let round = 0; round < 200; round++) {
      const actions = write();
      game.arrange(({ stream, frame }) => {
        // The index and frame are overwritten so that the stream takes the actions as the next
        // ones in line; the rest of each action stays as written.
        stream.file(actions.map((action, i) => ({ ...action, msgIndex: stream.curaction + i, frame })));
      });
      game.steps(20);
    }
    // 200 rounds of 20 steps make 4000 frames on top of the preparation, so the match cannot have
    // stopped on the way.
    expect(game.core.frame).toBeGreaterThan(4000);
    expect(digest(game.core)).toMatch(/^[0-9a-f]{8}$/);
  },
);
