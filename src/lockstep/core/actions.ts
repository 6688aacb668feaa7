import { AIRoleSkill } from '../../foundation/define/GameDefine';
import { GameEvent } from '../../foundation/events/GameEvent';
import { cellAt } from '../../foundation/grid/Cell';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ACTION } from '../../net/protocol/MsgDefine';
import type { Action } from '../../net/protocol/messages';
import { isWellFormed } from '../../net/protocol/wellFormed';
import type { Monster } from '../actors/monster/Monster';
import type { Role } from '../actors/role/Role';
import type { GameCore } from '../GameCore';
import { rowById } from '../MatchTables';
import { actionUnlockCell } from './lockedCells';
import {
  type Check,
  canCallGhost,
  canEndCooldown,
  canHaveNextLevel,
  canLearnSkill,
  canPayForBuilding,
  canPayForDigging,
  canPayForLevel,
  canVote,
  hasCard,
  hasFreeUpgrade,
  hasPotion,
  isAlive,
  isBelowLimit,
  isBeside,
  isDebugging,
  isDoorToWork,
  isForSale,
  isFreeBed,
  isFreeFloor,
  isGhostSkillReady,
  isInBed,
  isLockedCell,
  isLooseFog,
  isOffered,
  isOnMenu,
  isOwnBuilding,
  isPublicSkillReady,
  isRepairReady,
  isSpecialSkillReady,
  isUp,
  isWitchAsking,
  knowsCodeWord,
  type Order,
} from './permissions';

/** Who may send an action and when, all of which must hold, and what it does. */
type Rule<Actor> = readonly [when: readonly Check<Actor>[], effect: (actor: Actor, order: Order) => unknown];
type Rules<Actor> = Readonly<Partial<Record<ACTION, Rule<Actor>>>>;

const FOR_SLEEPERS: Rules<Role> = {
  [ACTION.MOVE]: [[isUp], (role, { vx, vy }) => role.setVelocity(vx, vy)],
  [ACTION.DOOR]: [
    [isUp, isBeside, isDoorToWork],
    ({ core }, { cell, param1 }) => core.doors.actionDoor(cell, param1 === 1),
  ],
  [ACTION.SLEEP]: [[isUp, isBeside, isFreeBed], (role, { cell }) => role.core.beds.actionSleep(role, cell)],

  [ACTION.BUILD]: [
    [isInBed, isFreeFloor, isOnMenu, isBelowLimit, canPayForBuilding],
    (role, { id, cell }) => role.core.construction.actionBuild(role, id, cell),
  ],
  [ACTION.UPGRADE]: [
    [isInBed, isOwnBuilding, canHaveNextLevel],
    (role, { cell }) => role.core.construction.actionUpgrade(role, cell),
  ],
  [ACTION.UPGRADE_FREE]: [
    [isInBed, isOwnBuilding, hasFreeUpgrade],
    (role, { cell }) => role.core.construction.actionUpgradeFree(role, cell),
  ],
  [ACTION.DESTROY]: [
    [isInBed, isOwnBuilding, isForSale],
    (role, { cell }) => role.core.construction.actionDestroy(role, cell),
  ],
  [ACTION.USE_KUILUOXIAOZI]: [[isInBed, knowsCodeWord], (role) => role.core.construction.actionUseKuiLuoXiaoZi(role)],
  [ACTION.UNLOCK_CELL]: [[isInBed, isLockedCell], (role, { cell }) => actionUnlockCell(role.core, role, cell)],
  [ACTION.EXPAND_CELL]: [
    [isInBed, isLooseFog, canPayForDigging],
    (role, { cell }) => role.core.fog.actionExpandCell(role, cell),
  ],

  [ACTION.USE_SKILL]: [[isInBed, isRepairReady], ({ skills }) => skills.useSkill(AIRoleSkill.SKILL1)],
  [ACTION.USE_SINGLE_SKILL]: [
    [isAlive, hasCard],
    ({ core, skills }, { id }) => withRow(core.tables.singleSkills, id, (row) => skills.useSingleSkill(row)),
  ],
  [ACTION.USE_SPECIAL_SKILL]: [
    [isInBed, isSpecialSkillReady],
    ({ core, skills }, { id }) => withRow(core.tables.specialSkills, id, (row) => skills.useSpecialSkill(row)),
  ],
  [ACTION.USE_SKILL_PUBLIC]: [[isInBed, isPublicSkillReady], usePublicSkill],
  [ACTION.RESET_SKILL_PUBLIC_CD]: [[isInBed, canEndCooldown], endCooldown],

  [ACTION.HARD]: [[isAlive, canVote], ({ core, index }, { x }) => core.vote.actionSelHard(index, x)],
  [ACTION.SEL_NPC_SKILL]: [[isAlive, isWitchAsking], (role, { id }) => role.core.witch.actionSelNPCSkill(role, id)],
  [ACTION.USE_NPC_SKILL]: [
    [isAlive, hasPotion],
    (role, { id }) => withRow(role.core.tables.potions, id, (row) => role.core.witch.actionUseNPCSkill(role, row)),
  ],
  [ACTION.USE_PVP_SKILL]: [[isAlive, isOffered], (role, { id }) => role.core.rogue.actionUsePvpSkill(role, id)],
  [ACTION.ADD_PVP_MONSTER]: [[isInBed, canCallGhost], (role) => role.core.camps.callGhost(role, role.callGhostLevel)],

  [ACTION.ADD_LEVEL]: [[isDebugging], ({ core }, { id }) => core.waves.actionAddLevel(id)],
  [ACTION.ADD_COIN]: [[isDebugging], giveRiches],
};

const FOR_GHOSTS: Rules<Monster> = {
  [ACTION.MONSTER_MOVE]: [[isAlive], (ghost, { vx, vy }) => ghost.setVelocity(vx, vy)],
  [ACTION.MONSTER_CHECK_LEVEL]: [[isAlive, canPayForLevel], (ghost) => ghost.checkLevel()],
  [ACTION.UNLOCK_MONSTER_SKILL]: [[isAlive, canLearnSkill], ({ skills }, { id }) => skills.unlockSkill(id, true)],
  [ACTION.USE_MONSTER_SKILL]: [[isAlive, isGhostSkillReady], ({ skills }, { id }) => skills.useSkill(id)],
  [ACTION.USE_SKILL_PUBLIC]: [[isAlive, isPublicSkillReady], usePublicSkill],
  [ACTION.RESET_SKILL_PUBLIC_CD]: [[isAlive, canEndCooldown], endCooldown],
  [ACTION.ADD_LEVEL]: [[isDebugging], ({ core }, { id }) => core.waves.actionAddLevel(id)],
  [ACTION.ADD_COIN]: [[isDebugging], (ghost, { id }) => ghost.addExp(id)],
};

/**
 * Actions come from strangers, whose clients may be altered. So every client asks the same rules in the same step, and
 * an action that breaks them does nothing anywhere.
 */
export function applyAction(core: GameCore, action: Action): void {
  if (action.action === ACTION.USER_EXIT) return leave(core, action.roleIndex);
  if (!isWellFormed(action)) return;
  const role = core.getRole(action.roleIndex);
  const monster = core.getMonster(action.roleIndex);
  if (role) apply(FOR_SLEEPERS[action.action], role, action);
  else if (monster) apply(FOR_GHOSTS[action.action], monster, action);
}

function apply<Actor extends Role | Monster>(rule: Rule<Actor> | undefined, actor: Actor, action: Action): void {
  // The computer sends nothing.
  if (!rule || actor.isAI) return;
  const [checks, effect] = rule;
  const order = { ...action, cell: cellAt(action.x, action.y) };
  for (const check of checks) {
    const answer = check(actor, order);
    if (answer === true) continue;
    if (answer && actor.isMine) actor.core.fire(GameEvent.ACTION_REFUSED, answer);
    return;
  }
  effect(actor, order);
}

/** Only the room server sends this. A sleeper who has left stays as he is. */
function leave(core: GameCore, userIndex: number): void {
  const ghost = core.getMonster(userIndex);
  if (!ghost) return;
  LogUtils.log('actionUserExit:', userIndex);
  ghost.switchAI(true);
}

function giveRiches(role: Role, { id }: Order): void {
  role.addCoin(id);
  role.addEnergy(id);
}

function usePublicSkill({ core, skills }: Role | Monster, { id }: Order): void {
  withRow(core.tables.publicSkills, id, (row) => skills.useSkillPublic(row));
}

function endCooldown({ core, skills }: Role | Monster, { id }: Order): void {
  withRow(core.tables.publicSkills, id, (row) => skills.resetPublicSkillCD(row.group_id));
}

function withRow<Row extends { readonly id: number }>(rows: readonly Row[], id: number, use: (row: Row) => void): void {
  const row = rowById(rows, id);
  if (row) use(row);
}
