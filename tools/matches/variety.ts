/*
 * Names actions, skills and endings as strings, and finds which of them a set of matches lacks.
 * `happenedIn` gathers the names from one match; `missingFrom` joins those of many reports with
 * their endings and takes them away from the list that `everything` draws from enums and tables.
 * Both sides build their strings with `nameOf`, since a name is the only key by which they meet.
 */
import {
  AIRoleSkill,
  GhostSkill,
  GhostSkillList,
  NPCSkill,
  SingleSkill,
  SkillGroup,
  SkillUser,
} from '../../src/foundation/define/GameDefine';
import { GroupType } from '../../src/foundation/define/LogicDefine';
import type { GameCore } from '../../src/lockstep/GameCore';
import { RogueSkillType, rowById } from '../../src/lockstep/MatchTables';
import { tablesFor } from '../../src/lockstep/tablesFor';
import { ACTION, ROOM_TYPE } from '../../src/net/protocol/MsgDefine';
import type { Action } from '../../src/net/protocol/messages';
import type { RoomName } from './drawPlan';
import type { Match } from './Match';
import type { MatchReport, Outcome } from './playSeed';

/** Matches prove only what happens in them: this tells which actions, skills and endings a run has not seen. */

const ENDINGS: Readonly<Record<RoomName, readonly Outcome[]>> = {
  coop: ['won', 'lost'],
  ghost: ['ghost', 'sleepers'],
  duel: ['blue', 'red'],
  boss: ['won', 'lost'],
};

/**
 * Cards, public skills and rogue skills go by their group, so rows of one group count as a single
 * name. Potions go by their id.
 */
const nameOf = {
  action: (code: ACTION) => `action ${ACTION[code]}`,
  skill: (skill: AIRoleSkill) => `sleeper's ${AIRoleSkill[skill]}`,
  ghostSkill: (skill: GhostSkill) => `ghost's ${GhostSkill[skill]}`,
  card: ({ groupid }: { groupid: SingleSkill }) => `card ${SingleSkill[groupid]}`,
  public: ({ group_id }: { group_id: SkillGroup }) => `public ${SkillGroup[group_id]}`,
  potion: ({ id }: { id: NPCSkill }) => `potion ${NPCSkill[id]}`,
  rogue: ({ groupid }: { groupid: RogueSkillType }) => `rogue ${RogueSkillType[groupid]}`,
  ending: (room: string, outcome: Outcome) => `ending ${room} ${outcome}`,
};

/** An action counts when a core has stepped its frame, a skill when it came from somebody who can use it. */
export function happenedIn({ foremost: core, relay }: Match): string[] {
  // With the core at frame 100, an action of frame 99 counts and one of frame 100 doesn't yet.
  const stepped = relay.actions.filter(({ frame }) => frame < core.frame);
  // These come from the core's records, because `skillOf` names no rogue skill from an action.
  const picks = [GroupType.BLUE, GroupType.RED].flatMap((camp) => core.rogue.recordsOf(camp));
  const names = [
    ...stepped.map(({ action }) => nameOf.action(action)),
    ...stepped.flatMap((action) => skillOf(core, action) ?? []),
    ...picks.map(({ rogueCfg }) => nameOf.rogue(rogueCfg)),
  ];
  return [...new Set(names)];
}

export function missingFrom(reports: readonly MatchReport[]): string[] {
  const seen = new Set(reports.flatMap(({ line, happened }) => [...happened, nameOf.ending(line.room, line.outcome)]));
  // Rows that share a group yield the same name several times. The set keeps one of each, in the
  // list's order.
  return [...new Set(everything())].filter((name) => !seen.has(name));
}

function everything(): string[] {
  const tables = tablesFor(ROOM_TYPE.SOLE, 2);
  // A numeric enum also holds its members' names as values, so the strings have to go.
  const codes = Object.values(ACTION).filter((code) => typeof code === 'number');
  return [
    ...codes.filter((code) => code !== ACTION.REPAIR).map(nameOf.action),
    // The repair is the only one of a sleeper's own skills that the online game has.
    nameOf.skill(AIRoleSkill.SKILL1),
    ...GhostSkillList.map(nameOf.ghostSkill),
    ...tables.singleSkills.map(nameOf.card),
    ...tables.publicSkills.map(nameOf.public),
    ...tables.potions.map(nameOf.potion),
    ...tables.rogueSkills.map(nameOf.rogue),
    ...Object.entries(ENDINGS).flatMap(([room, endings]) => endings.map((ending) => nameOf.ending(room, ending))),
  ];
}

/**
 * Gives undefined where the action names no skill for its user, and `happenedIn` then drops it. A
 * ghost's USE_SKILL, for example, still counts as an action but not as a sleeper's skill.
 */
function skillOf(core: GameCore, { action, id, roleIndex }: Action): string | undefined {
  const { tables } = core;
  const user = core.getRole(roleIndex) ? SkillUser.ROLE : SkillUser.MONSTER;
  const named = <Row extends { id: number }>(rows: readonly Row[], name: (row: Row) => string): string | undefined => {
    const row = rowById(rows, id);
    return row && name(row);
  };
  // The rows are narrowed to the user's side before the id is looked up, so an id from the other
  // side's rows names nothing.
  if (action === ACTION.USE_SKILL_PUBLIC) {
    return named(
      tables.publicSkills.filter((row) => row.user === user),
      nameOf.public,
    );
  }
  // This has to stay below the public skills, or a ghost's use of one would end here as undefined.
  if (user === SkillUser.MONSTER) return action === ACTION.USE_MONSTER_SKILL ? nameOf.ghostSkill(id) : undefined;
  switch (action) {
    case ACTION.USE_SKILL:
      return nameOf.skill(id);
    case ACTION.USE_SINGLE_SKILL:
      return named(tables.singleSkills, nameOf.card);
    case ACTION.USE_NPC_SKILL:
      return named(tables.potions, nameOf.potion);
    default:
      return undefined;
  }
}
