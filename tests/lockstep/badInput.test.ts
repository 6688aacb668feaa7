import { expect, test } from 'vitest';
import { AIRoleSkill, BUILD, GhostSkill, NPCSkill, SkillGroup } from '../../src/foundation/define/GameDefine';
import { cellAt } from '../../src/foundation/grid/Cell';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { ActionPayload } from '../../src/net/protocol/messages';
import { fieldsOf, firstDifference } from '../../tools/matches/digest';
import { match, type TestMatch } from '../support/match';
import { idOf, matchTables } from '../support/matchTables';

const DORM = `
  #######......
  #bbuf_<..s..g
  #____f#......
  #######......`;
const [TAKEN_BED, FREE_BED, LOCKED, FOG] = [cellAt(1, 2), cellAt(2, 2), cellAt(3, 2), cellAt(4, 2)];
const [DOOR, TRAP, FLOOR, WALL] = [cellAt(6, 2), cellAt(1, 1), cellAt(2, 1), cellAt(0, 0)];
const OUTSIDE = [cellAt(-1, 1), cellAt(1, -1), cellAt(13, 1), cellAt(1, 4), cellAt(0x7fff_ffff, -0x8000_0000)];
const UNKNOWN_IDS = [0, -1, 9999].map((id) => ({ id }));
const CANNON = idOf(BUILD.CANNON);

/** The users: one in bed, one still up, the ghost, one who has left, and one who never was there. */
const [SLEEPER, WALKER, GHOST, GONE, STRANGER] = [0, 1, 2, 3, -1];
const NOBODY = [GONE, STRANGER];
const NO_SLEEPER = [GHOST, ...NOBODY];
const NO_GHOST = [SLEEPER, ...NOBODY];

type Payload = Partial<ActionPayload>;

interface Cases {
  /** The ghost player's room unless said. */
  readonly type?: ROOM_TYPE;
  /** An action that does something, and from whom. Every bad one differs from it in one respect. */
  readonly good?: readonly [user: number, payload: Payload];
  readonly users?: readonly number[];
  readonly payloads?: readonly Payload[];
}

const { specialSkills, singleSkills } = matchTables();
const { rogueSkills } = tablesFor(ROOM_TYPE.SOLE, 2);

function bySleeper(good: Payload, payloads: readonly Payload[] = [], users = NO_SLEEPER): Cases {
  return { good: [SLEEPER, good], users, payloads };
}

function byGhost(good: Payload, payloads: readonly Payload[] = []): Cases {
  return { good: [GHOST, good], users: NO_GHOST, payloads };
}

const CASES: Readonly<Record<ACTION, Cases>> = {
  [ACTION.MOVE]: bySleeper({ vx: 300 }),
  // Anybody may work a door.
  [ACTION.DOOR]: bySleeper({ ...DOOR, param1: 1 }, [...OUTSIDE, FLOOR, TRAP, FREE_BED], []),
  [ACTION.SLEEP]: {
    good: [WALKER, FREE_BED],
    users: [SLEEPER, ...NO_SLEEPER],
    payloads: [...OUTSIDE, FLOOR, TRAP, DOOR, TAKEN_BED],
  },
  [ACTION.REPAIR]: { users: [SLEEPER, ...NO_SLEEPER] },
  [ACTION.BUILD]: bySleeper(
    { ...FLOOR, id: CANNON },
    [...OUTSIDE, ...UNKNOWN_IDS, TRAP, DOOR, FREE_BED, { id: idOf(BUILD.DOOR) }, { id: idOf(BUILD.BED) }],
    [WALKER, ...NO_SLEEPER],
  ),
  [ACTION.UPGRADE]: bySleeper(TRAP, [...OUTSIDE, FLOOR, WALL]),
  [ACTION.UPGRADE_FREE]: bySleeper(TRAP, [...OUTSIDE, FLOOR, WALL]),
  [ACTION.DESTROY]: bySleeper(TRAP, [...OUTSIDE, FLOOR, WALL, DOOR, TAKEN_BED, FREE_BED]),
  [ACTION.USE_SKILL]: bySleeper({ id: AIRoleSkill.SKILL1 }, UNKNOWN_IDS),
  [ACTION.USE_SINGLE_SKILL]: bySleeper({ id: singleSkills[0]?.id }, UNKNOWN_IDS),
  [ACTION.USE_SPECIAL_SKILL]: bySleeper({ id: specialSkills[0]?.id }, UNKNOWN_IDS),
  [ACTION.USE_PVP_SKILL]: { type: ROOM_TYPE.SOLE, ...bySleeper({ id: rogueSkills[0]?.id }, UNKNOWN_IDS) },
  [ACTION.HARD]: bySleeper({ x: 2048 }),
  [ACTION.MONSTER_MOVE]: byGhost({ vx: 300 }),
  [ACTION.MONSTER_CHECK_LEVEL]: byGhost({}),
  [ACTION.UNLOCK_MONSTER_SKILL]: byGhost({ id: GhostSkill.SKILL1 }, UNKNOWN_IDS),
  [ACTION.USE_MONSTER_SKILL]: byGhost({ id: GhostSkill.SKILL1 }, UNKNOWN_IDS),
  [ACTION.ADD_LEVEL]: { type: ROOM_TYPE.NORAMLE, ...bySleeper({ id: 1 }, [{ id: -5 }], NOBODY) },
  [ACTION.ADD_COIN]: bySleeper({ id: 5 }, [], NOBODY),
  [ACTION.SEL_NPC_SKILL]: bySleeper({ id: NPCSkill.RED_POTION }, UNKNOWN_IDS),
  [ACTION.USE_NPC_SKILL]: bySleeper(
    { id: NPCSkill.GREEN_POTION },
    [...UNKNOWN_IDS, { id: NPCSkill.RED_POTION }],
    [WALKER, ...NO_SLEEPER],
  ),
  [ACTION.USE_SKILL_PUBLIC]: bySleeper({ id: SkillGroup.VINE_VORTEX }, [...UNKNOWN_IDS, { id: SkillGroup.TWINS }]),
  [ACTION.RESET_SKILL_PUBLIC_CD]: bySleeper({ id: SkillGroup.ONE_CLICK_UPGRADE }, UNKNOWN_IDS),
  [ACTION.UNLOCK_CELL]: bySleeper(LOCKED, [...OUTSIDE, FLOOR, WALL, DOOR, TRAP], [WALKER, ...NO_SLEEPER]),
  [ACTION.USE_KUILUOXIAOZI]: bySleeper({}),
  [ACTION.ADD_PVP_MONSTER]: { type: ROOM_TYPE.SOLE, ...bySleeper({}, [], [WALKER, ...NO_SLEEPER]) },
  [ACTION.EXPAND_CELL]: bySleeper(FOG, [...OUTSIDE, FLOOR, WALL]),
  [ACTION.USER_EXIT]: byGhost({}),
};

/** A match in which every good action has something to change. */
function ready(type = ROOM_TYPE.DOUBLE): TestMatch {
  const users = [{}, {}, { isMonster: 1 }, { exit: 1, openid: '' }];
  return match(DORM, { type, users, tables: { rogueSkills } })
    .arrange(({ roles }) => {
      if (roles[SLEEPER]) roles[SLEEPER].light = 1000;
    })
    .send(ACTION.SLEEP, TAKEN_BED)
    .send(ACTION.BUILD, { ...TRAP, id: idOf(BUILD.TRAP) })
    .send(ACTION.ADD_COIN, { id: 1000 })
    .send(ACTION.ADD_COIN, { id: 1000 }, GHOST)
    .send(ACTION.SEL_NPC_SKILL, { id: NPCSkill.GREEN_POTION })
    .act(ACTION.USE_SKILL_PUBLIC, { id: SkillGroup.ONE_CLICK_UPGRADE });
}

const table = Object.entries({ ...CASES, 77: CASES[ACTION.REPAIR] }).map(([key, cases]) => {
  const code: ACTION = Number(key);
  return { name: ACTION[code] ?? 'an unknown code', code, ...cases };
});

test.each(table)('$name changes nothing when it makes no sense', ({ code, type, good, users = [], payloads = [] }) => {
  const untouched = fieldsOf(ready(type).steps(1).core);
  const changeBy = (user: number, payload: Payload): string | undefined =>
    firstDifference(untouched, fieldsOf(ready(type).act(code, payload, user).core));
  const [sender, sound] = good ?? [SLEEPER, { ...TRAP, id: 1 }];
  if (good) expect(changeBy(sender, sound)).toBeDefined();
  for (const user of users) expect(changeBy(user, sound), `from user ${user}`).toBeUndefined();
  for (const bad of payloads) expect(changeBy(sender, { ...sound, ...bad }), JSON.stringify(bad)).toBeUndefined();
});
