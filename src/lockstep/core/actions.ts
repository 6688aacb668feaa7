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

type Rule<Actor> = readonly Check<Actor>[] | undefined;

/**
 * Actions come from strangers, whose clients may be altered. So every client asks the same rules in the same step, and
 * an action that breaks them does nothing anywhere.
 */
export function applyAction(core: GameCore, action: Action): void {
  const { roleIndex } = action;
  if (action.action === ACTION.USER_EXIT) return leave(core, roleIndex);
  if (!isWellFormed(action)) return;
  const order = { ...action, cell: cellAt(action.x, action.y) };
  const role = core.getRole(roleIndex);
  const monster = core.getMonster(roleIndex);
  if (role && isAllowed(FOR_SLEEPERS[action.action], role, order)) applyToRole(core, role, order);
  if (monster && isAllowed(FOR_GHOSTS[action.action], monster, order)) applyToMonster(core, monster, order);
}

/** For the screens: what the rules say now to an action of the player's own, before it is sent. */
export function answerTo(core: GameCore, action: ACTION, payload: Partial<ActionPayload> = {}): Answer {
  const { frame, roleIndex } = core;
  const sent: Action = { ...NO_PAYLOAD, ...payload, msgIndex: 0, frame, action, roleIndex };
  const order = { ...sent, cell: cellAt(sent.x, sent.y) };
  const role = core.getRole(roleIndex);
  if (role) return answer(FOR_SLEEPERS[action], role, order);
  const monster = core.getMonster(roleIndex);
  return monster !== undefined && answer(FOR_GHOSTS[action], monster, order);
}

function isAllowed<Actor extends Role | Monster>(rule: Rule<Actor>, actor: Actor, order: Order): boolean {
  const word = answer(rule, actor, order);
  if (typeof word === 'string' && actor.isMine) actor.core.fire(GameEvent.ACTION_REFUSED, word);
  return word === true;
}

/** The first thing that forbids it. The computer sends nothing. */
function answer<Actor extends Role | Monster>(rule: Rule<Actor>, actor: Actor, order: Order): Answer {
  if (!rule || actor.isAI) return false;
  for (const check of rule) {
    const word = check(actor, order);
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
  if (!ghost) return;
  LogUtils.log('actionUserExit:', userIndex);
  ghost.switchAI(true);
}

function applyToRole(core: GameCore, role: Role, { action, id, x, vx, vy, param1, cell }: Order): void {
  const { construction, tables } = core;
  const { skills } = role;
  switch (action) {
    case ACTION.MOVE:
      return role.setVelocity(vx, vy);
    case ACTION.DOOR:
      return core.doors.actionDoor(cell, param1 !== 0);
    case ACTION.SLEEP:
      return core.beds.actionSleep(role, cell);
    case ACTION.BUILD:
      return construction.actionBuild(role, id, cell);
    case ACTION.UPGRADE:
      return construction.actionUpgrade(role, cell);
    case ACTION.UPGRADE_FREE:
      return construction.actionUpgradeFree(role, cell);
    case ACTION.DESTROY:
      return construction.actionDestroy(role, cell);
    case ACTION.USE_KUILUOXIAOZI:
      return construction.actionUseKuiLuoXiaoZi(role);
    case ACTION.UNLOCK_CELL:
      return actionUnlockCell(core, role, cell);
    case ACTION.EXPAND_CELL:
      return core.fog.actionExpandCell(role, cell);
    case ACTION.USE_SKILL:
      return skills.useSkill(id);
    case ACTION.USE_SINGLE_SKILL:
      role.dropHandWith(id);
      return withRow(tables.singleSkills, id, (row) => skills.useSingleSkill(row));
    case ACTION.USE_SKILL_PUBLIC:
    case ACTION.RESET_SKILL_PUBLIC_CD:
      return applyPublicSkill(role, action, id);
    case ACTION.SEL_NPC_SKILL:
      return core.witch.actionSelNPCSkill(role, id);
    case ACTION.USE_NPC_SKILL:
      return withRow(tables.potions, id, (row) => core.witch.actionUseNPCSkill(role, row));
    case ACTION.HARD:
      return core.vote.actionSelHard(role.index, x);
    case ACTION.USE_PVP_SKILL:
      return core.rogue.actionUsePvpSkill(role, id);
    case ACTION.ADD_PVP_MONSTER:
      core.camps.callGhost(role, role.callGhostLevel);
      return;
    case ACTION.ADD_LEVEL:
      return core.waves.actionAddLevel(id);
    case ACTION.ADD_COIN:
      role.addCoin(id);
      return role.addEnergy(id);
  }
}

function applyToMonster(core: GameCore, monster: Monster, { action, id, vx, vy }: Order): void {
  const { skills } = monster;
  switch (action) {
    case ACTION.MONSTER_MOVE:
      return monster.setVelocity(vx, vy);
    case ACTION.MONSTER_CHECK_LEVEL:
      return monster.checkLevel();
    case ACTION.UNLOCK_MONSTER_SKILL:
      return skills.unlockSkill(id, true);
    case ACTION.USE_MONSTER_SKILL:
      return skills.useSkill(id);
    case ACTION.USE_SKILL_PUBLIC:
    case ACTION.RESET_SKILL_PUBLIC_CD:
      return applyPublicSkill(monster, action, id);
    case ACTION.ADD_LEVEL:
      return core.waves.actionAddLevel(id);
    case ACTION.ADD_COIN:
      return monster.addExp(id);
  }
}

function applyPublicSkill({ core, skills }: Role | Monster, action: ACTION, id: number): void {
  withRow(core.tables.publicSkills, id, (row) => {
    if (action === ACTION.USE_SKILL_PUBLIC) skills.useSkillPublic(row);
    else skills.resetPublicSkillCD(row.id);
  });
}

function withRow<Row extends { readonly id: number }>(rows: readonly Row[], id: number, use: (row: Row) => void): void {
  const row = rowById(rows, id);
  if (row) use(row);
}
