/*
 * Turns an action message into a change in the match, or into nothing. `applyAction` looks the
 * sender up among the sleepers and the ghosts, puts the order through the checks that actionRules
 * lists for that side, and runs the deed under the same key only if they all say true. `answerTo`
 * puts the same checks to an action that is still unsent and runs no deed. A player's exit takes a
 * path of its own, without rules.
 */
import { GameEvent } from '../../foundation/events/GameEvent';
import { cellAt } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ACTION } from '../../net/protocol/MsgDefine';
import { type Action, type ActionPayload, NO_PAYLOAD } from '../../net/protocol/messages';
import { isWellFormed } from '../../net/protocol/wellFormed';
import type { Monster } from '../actors/monster/Monster';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { rowById } from '../MatchTables';
import { type Answer, type Check, FOR_GHOSTS, FOR_SLEEPERS, type Order } from './actionRules';
import { actionUnlockCell } from './lockedCells';

/**
 * Undefined where a side has no entry for the action, which `answer` takes as a no.
 */
type Rule<Actor> = readonly Check<Actor>[] | undefined;
type Deed<Actor> = (actor: Actor, order: Order) => void;

/** What an action does that the rules allow. */
type Deeds<Actor> = { readonly [action in ACTION]?: Deed<Actor> };

/**
 * Both tables share this. The checks hand on only their answer, so the row is looked up here
 * again; an id without a row does nothing.
 */
const useSkillPublic: Deed<Role | Monster> = ({ core, skills }, { id }) =>
  withRow(core.tables.publicSkills, id, (row) => skills.useSkillPublic(row));
const resetSkillPublicCD: Deed<Role | Monster> = ({ core, skills }, { id }) =>
  withRow(core.tables.publicSkills, id, (row) => skills.resetPublicSkillCD(row.id));

/**
 * A deed without a rule under the same key in FOR_SLEEPERS never runs, since a missing rule is a
 * no.
 */
const SLEEPERS_DEEDS: Deeds<Role> = {
  [ACTION.MOVE]: (role, { vx, vy }) => role.setVelocity(vx, vy),
  // The rule lets only 0 and 1 through as `param1`: 1 passes true, 0 passes false.
  [ACTION.DOOR]: ({ core }, { cell, param1 }) => core.doors.actionDoor(cell, param1 !== 0),
  [ACTION.SLEEP]: (role, { cell }) => role.core.beds.actionSleep(role, cell),
  [ACTION.BUILD]: (role, { id, cell }) => role.core.construction.actionBuild(role, id, cell),
  [ACTION.UPGRADE]: (role, { cell }) => role.core.construction.actionUpgrade(role, cell),
  [ACTION.UPGRADE_FREE]: (role, { cell }) => role.core.construction.actionUpgradeFree(role, cell),
  [ACTION.DESTROY]: (role, { cell }) => role.core.construction.actionDestroy(role, cell),
  [ACTION.USE_KUILUOXIAOZI]: (role) => role.core.construction.actionUseKuiLuoXiaoZi(role),
  [ACTION.UNLOCK_CELL]: (role, { cell }) => actionUnlockCell(role.core, role, cell),
  [ACTION.EXPAND_CELL]: (role, { cell }) => role.core.fog.actionExpandCell(role, cell),

  [ACTION.USE_SKILL]: ({ skills }, { id }) => skills.useSkill(id),
  [ACTION.USE_SINGLE_SKILL]: (role, { id }) => {
    // Comes before the lookup, so it happens even for an id that has no row.
    role.dropHandWith(id);
    withRow(role.core.tables.singleSkills, id, (row) => role.skills.useSingleSkill(row));
  },
  [ACTION.USE_SKILL_PUBLIC]: useSkillPublic,
  [ACTION.RESET_SKILL_PUBLIC_CD]: resetSkillPublicCD,
  [ACTION.SEL_NPC_SKILL]: (role, { id }) => role.core.witch.actionSelNPCSkill(role, id),
  // `actionUseNPCSkill` sets `npcSkillId` back to 0, so a second order for the same potion fails
  // at `hasPotion`.
  [ACTION.USE_NPC_SKILL]: (role, { id }) =>
    withRow(role.core.tables.potions, id, (row) => role.core.witch.actionUseNPCSkill(role, row)),
  [ACTION.HARD]: ({ core, index }, { x }) => core.vote.actionSelHard(index, x),
  [ACTION.USE_PVP_SKILL]: (role, { id }) => role.core.rogue.actionUsePvpSkill(role, id),
  [ACTION.ADD_PVP_MONSTER]: (role) => role.core.camps.callGhost(role, role.callGhostLevel),

  [ACTION.ADD_LEVEL]: ({ core }, { id }) => core.waves.actionAddLevel(id),
  // `id` carries an amount here, and coins and energy both get it.
  [ACTION.ADD_COIN]: (role, { id }) => {
    role.addCoin(id);
    role.addEnergy(id);
  },
};

const GHOSTS_DEEDS: Deeds<Monster> = {
  [ACTION.MONSTER_MOVE]: (ghost, { vx, vy }) => ghost.setVelocity(vx, vy),
  [ACTION.MONSTER_CHECK_LEVEL]: (ghost) => ghost.checkLevel(),
  [ACTION.UNLOCK_MONSTER_SKILL]: ({ skills }, { id }) => skills.unlockSkill(id, true),
  [ACTION.USE_MONSTER_SKILL]: ({ skills }, { id }) => skills.useSkill(id),
  [ACTION.USE_SKILL_PUBLIC]: useSkillPublic,
  [ACTION.RESET_SKILL_PUBLIC_CD]: resetSkillPublicCD,

  [ACTION.ADD_LEVEL]: ({ core }, { id }) => core.waves.actionAddLevel(id),
  [ACTION.ADD_COIN]: (ghost, { id }) => ghost.addExp(id),
};

/**
 * Actions come from strangers, whose clients may be altered. So every client asks the same rules in the same step, and
 * an action that breaks them does nothing anywhere.
 */
export function applyAction(core: GameCore, action: Action): void {
  const { roleIndex } = action;
  // Stands before the check of the form and before the rules, so an exit is handled whatever else
  // the message holds.
  if (action.action === ACTION.USER_EXIT) return leave(core, roleIndex);
  if (!isWellFormed(action)) return;
  const order = { ...action, cell: cellAt(action.x, action.y) };
  const role = core.getRole(roleIndex);
  const monster = core.getMonster(roleIndex);
  // MOVE has no rule for ghosts and MONSTER_MOVE none for sleepers, so an action meant for the
  // other side does nothing.
  if (role && isAllowed(FOR_SLEEPERS[action.action], role, order)) SLEEPERS_DEEDS[action.action]?.(role, order);
  if (monster && isAllowed(FOR_GHOSTS[action.action], monster, order)) GHOSTS_DEEDS[action.action]?.(monster, order);
}

/** For the screens: what the rules say now to an action of the player's own, before it is sent. */
export function answerTo(core: GameCore, action: ACTION, payload: Partial<ActionPayload> = {}): Answer {
  const { frame, roleIndex } = core;
  // The order of the spreads counts: the payload covers the blank fields, and frame, action and
  // sender come last so that no payload can replace them.
  const sent: Action = { ...NO_PAYLOAD, ...payload, msgIndex: 0, frame, action, roleIndex };
  const order = { ...sent, cell: cellAt(sent.x, sent.y) };
  const role = core.getRole(roleIndex);
  // A text goes back to the caller as it is; ACTION_REFUSED isn't fired for a mere question.
  if (role) return answer(FOR_SLEEPERS[action], role, order);
  const monster = core.getMonster(roleIndex);
  return monster !== undefined && answer(FOR_GHOSTS[action], monster, order);
}

function isAllowed<Actor extends Role | Monster>(rule: Rule<Actor>, actor: Actor, order: Order): boolean {
  const word = answer(rule, actor, order);
  // Fires only for the client's own player, so whatever listens mustn't change the match, or the
  // clients would drift apart.
  if (typeof word === 'string' && actor.isMine) actor.core.fire(GameEvent.ACTION_REFUSED, word);
  // A text is truthy too, so nothing but a real true may pass.
  return word === true;
}

/** The first thing that forbids it. The computer sends nothing. */
function answer<Actor extends Role | Monster>(rule: Rule<Actor>, actor: Actor, order: Order): Answer {
  if (!rule || actor.isAI) return false;
  for (const check of rule) {
    const word = check(actor, order);
    // The order of the list decides which no is heard: a sleeper who is over the limit and short
    // of coins gets TOO_MANY, since `isBelowLimit` stands before `canPayForBuilding`.
    if (word !== true) return word;
  }
  return true;
}

/** Only the room server sends this. A sleeper who has left stays as he is. */
function leave(core: GameCore, userIndex: number): void {
  const ghost = core.getMonster(userIndex);
  const player = core.getRole(userIndex) ?? ghost;
  // Who has lost leaves without being missed.
  if (player && !player.isKilled) core.fire(GameEvent.PLAYER_LEFT, player);
  // For a sleeper it ends here. A ghost goes on, killed or not, and is handed to the computer.
  if (!ghost) return;
  LogUtils.log('actionUserExit:', userIndex);
  ghost.switchAI(true);
}

function withRow<Row extends { readonly id: number }>(rows: readonly Row[], id: number, use: (row: Row) => void): void {
  const row = rowById(rows, id);
  if (row) use(row);
}
