import { AIRoleSkillInfo, type GhostSkill, GhostSkillList, SkillUser } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { cellAt } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ACTION } from '../../net/protocol/MsgDefine';
import type { Action } from '../../net/protocol/messages';
import type { Monster } from '../actors/monster/Monster';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { rowById } from '../MatchTables';
import { actionUnlockCell } from './lockedCells';

/**
 * What each action does. Actions come from strangers: one that names a user, a row, a skill or a cell that isn't there
 * does nothing. Beyond that the core trusts the sender's screens to have checked purse, owner and cooldown.
 */
export function applyAction(core: GameCore, action: Action): void {
  if (action.action === ACTION.DOOR) return core.doors.actionDoor(cellAt(action.x, action.y), action.param1 !== 0);
  const role = core.getRole(action.roleIndex);
  const monster = core.getMonster(action.roleIndex);
  if (action.action === ACTION.ADD_LEVEL && (role || monster)) core.waves.actionAddLevel(action.id);
  else if (role) applyToRole(core, role, action);
  else if (monster) applyToMonster(core, monster, action);
}

function applyToRole(core: GameCore, role: Role, { action, id, x, y, vx, vy }: Action): void {
  const { construction, tables } = core;
  const { skills } = role;
  const cell = cellAt(x, y);
  switch (action) {
    case ACTION.MOVE:
      return role.setVelocity(vx, vy);
    case ACTION.SLEEP:
      return core.beds.actionSleep(role, cell);
    case ACTION.BUILD:
      return construction.actionBuild(role, id, cell);
    case ACTION.UPGRADE:
      return construction.actionUpgrade(role, cell);
    case ACTION.UPGRADE_FREE:
      return construction.actionUpgradeFree(cell);
    case ACTION.DESTROY:
      return construction.actionDestroy(role, cell);
    case ACTION.USE_KUILUOXIAOZI:
      return construction.actionUseKuiLuoXiaoZi(role);
    case ACTION.UNLOCK_CELL:
      return actionUnlockCell(core, role, cell);
    case ACTION.EXPAND_CELL:
      return core.fog.actionExpandCell(role, cell);
    case ACTION.USE_SKILL:
      return id in AIRoleSkillInfo ? skills.useSkill(id) : undefined;
    case ACTION.USE_SINGLE_SKILL:
      return withRow(tables.singleSkills, id, (row) => skills.useSingleSkill(row));
    case ACTION.USE_SPECIAL_SKILL:
      return withRow(tables.specialSkills, id, (row) => skills.useSpecialSkill(row));
    case ACTION.SEL_NPC_SKILL:
      return withRow(tables.potions, id, (row) => core.witch.actionSelNPCSkill(role, row));
    case ACTION.USE_NPC_SKILL:
      return withRow(tables.potions, id, (row) => core.witch.actionUseNPCSkill(role, row));
    case ACTION.USE_SKILL_PUBLIC:
    case ACTION.RESET_SKILL_PUBLIC_CD:
      return applyPublicSkill(role, SkillUser.ROLE, action, id);
    case ACTION.HARD:
      return core.vote.actionSelHard(role, x);
    case ACTION.USE_PVP_SKILL:
      return core.rogue.actionUsePvpSkill(role, id);
    case ACTION.ADD_PVP_MONSTER:
      core.camps.callGhost(role, role.callGhostLevel);
      return;
    case ACTION.ADD_COIN:
      role.addCoin(id);
      return role.addEnergy(id);
  }
}

function applyToMonster(core: GameCore, monster: Monster, { action, id, vx, vy, roleIndex }: Action): void {
  const { skills } = monster;
  const isSkill = GhostSkillList.includes(id as GhostSkill);
  switch (action) {
    case ACTION.USER_EXIT:
      LogUtils.log('actionUserExit:', roleIndex);
      return monster.switchAI(true);
    case ACTION.MONSTER_MOVE:
      monster.vx = vx;
      monster.vy = vy;
      return core.fire(GameEvent.MONSTER_V, monster);
    case ACTION.MONSTER_CHECK_LEVEL:
      return monster.checkLevel();
    case ACTION.UNLOCK_MONSTER_SKILL:
      return isSkill && !monster.getUnlockSkill(id) ? skills.unlockSkill(id, true) : undefined;
    case ACTION.USE_MONSTER_SKILL:
      return isSkill && !skills.hasSkillCD(id) ? skills.useSkill(id) : undefined;
    case ACTION.USE_SKILL_PUBLIC:
    case ACTION.RESET_SKILL_PUBLIC_CD:
      return applyPublicSkill(monster, SkillUser.MONSTER, action, id);
    case ACTION.ADD_COIN:
      return monster.addExp(id);
  }
}

function applyPublicSkill({ core, skills }: Role | Monster, user: SkillUser, action: ACTION, id: number): void {
  const row = rowById(core.tables.publicSkills, id);
  if (row?.user !== user) return;
  if (action === ACTION.USE_SKILL_PUBLIC) skills.useSkillPublic(row);
  else skills.resetPublicSkillCD(row.group_id);
}

function withRow<Row extends { readonly id: number }>(rows: readonly Row[], id: number, use: (row: Row) => void): void {
  const row = rowById(rows, id);
  if (row) use(row);
}
