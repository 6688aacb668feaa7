import {
  AIRoleSkill,
  BUILD,
  FOG,
  GhostSkillInfoList,
  GhostSkillList,
  KUILUOXIAOZI_SKIN_INDEX,
} from '../../foundation/define/GameDefine';
import { Lg } from '../../foundation/define/Language';
import { BuildingBuff } from '../../foundation/define/LogicDefine';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { ACTION } from '../../net/protocol/MsgDefine';
import type { Action } from '../../net/protocol/messages';
import { parseCosts, wordOnShortfall } from '../../tables/costs';
import type { Building } from '../actors/building/Building';
import type { Monster } from '../actors/monster/Monster';
import { offeredSkills } from '../actors/offeredSkills';
import type { Role } from '../actors/role/Role';
import { rowById } from '../MatchTables';
import { LogicUtils } from '../tools/LogicUtils';
import { CallResult } from './Camps';
import { LogicRoomUtils } from './LogicRoom';

/**
 * The screens ask the rules before they send anything, so a plain no only meets who has altered his client, or whose action
 * came too late. A text is a no that the player hears of.
 */
export type Answer = boolean | string;
/** An action and the cell that it names. */
export interface Order extends Action {
  readonly cell: Cell;
}
export type Check<Actor> = (actor: Actor, order: Order) => Answer;

/** In cells. The button shows one cell away. */
const REACH = 2;

// Who sends it.

const isAlive = ({ isKilled }: Role | Monster): boolean => !isKilled;
const isUp = ({ isKilled, isSleep }: Role): boolean => !isKilled && !isSleep;
const isInBed = ({ isKilled, isSleep }: Role): boolean => !isKilled && isSleep;
/** The debug panel's actions work in rooms that were made for them. */
const isDebugging = ({ core }: Role | Monster): boolean => core.isDebug;

// Doors, beds and cells.

/** Or was when he tapped. */
const isBeside: Check<Role> = (role, { cell }) =>
  [LogicUtils.cellOf(role), ...role.passedCells].some((place) => LogicUtils.isWithin(place, cell, REACH));

const isDoorToWork: Check<Role> = (role, { cell, param1 }) => {
  const door = buildingAt(role, cell);
  return door?.groupid === BUILD.DOOR && !door.isLock && !door.isKilled && (param1 === 0 || param1 === 1);
};

const isFreeBed: Check<Role> = (role, { cell }) => {
  const bed = buildingAt(role, cell);
  return bed?.groupid === BUILD.BED && !bed.isSleep && !bed.isKilled;
};

const isFreeFloor: Check<Role> = (role, { cell }) =>
  isInOwnRoom(role, cell) && !buildingAt(role, cell) && !isLocked(role, cell) && fogOn(role, cell) === FOG.EMPTY;

const isLockedCell: Check<Role> = (role, { cell }) => isInOwnRoom(role, cell) && isLocked(role, cell);

const isLooseFog: Check<Role> = (role, { cell }) => isInOwnRoom(role, cell) && fogOn(role, cell) === FOG.EXCAVATE;

/** Every cell that a friend digs out makes the next one dearer. */
const canPayForDigging: Check<Role> = (role) => {
  const price = role.core.fog.nextPrice;
  return price !== undefined && (wordOnShortfall(role, parseCosts(price.consume)) ?? true);
};

// Buildings.

const isOnMenu: Check<Role> = ({ core }, { id }) => {
  const row = core.buildingTable.getBuildingByID(id);
  return row !== undefined && core.buildingTable.getStartBuildConfig(row.group_id) === row;
};

const isBelowLimit: Check<Role> = (role, { id }) => {
  const limit = role.core.buildingTable.getBuildingByID(id)?.built_limit;
  return !limit || LogicRoomUtils.getBuildingCount(role, id) < limit || Lg.BUILD.TOO_MANY;
};

const canPayForBuilding: Check<Role> = (role, { id }) =>
  wordOnShortfall(role, role.core.buildingTable.getBuildingByID(id)?.costs ?? []) ?? true;

/** What the sleeper has built, lies in or shares. The cannons that a skill has put on the walls can't be touched. */
const isOwnBuilding: Check<Role> = (role, { cell }) => {
  const building = buildingAt(role, cell);
  if (!building || building.isKilled || building.isBuffActive(BuildingBuff.destroy)) return false;
  return LogicRoomUtils.isOf(role, building) && (!building.state || role.core.isSmallRoomOpen);
};

const isForSale: Check<Role> = (role, { cell }) => buildingAt(role, cell)?.isFixture === false;

const canHaveNextLevel: Check<Role> = (role, { cell }) => buildingAt(role, cell)?.mayRise(role) ?? false;

/** One door in a match, for a video. */
const hasFreeUpgrade: Check<Role> = (role, { cell }) => {
  const door = buildingAt(role, cell);
  return role.hasFreeUpgrade && door?.groupid === BUILD.DOOR && door.getNextLevelConfig() !== undefined;
};

// Skills.

const isRepairReady: Check<Role> = ({ skills }, { id }) => id === AIRoleSkill.SKILL1 && skills.getSkillCD(id)[0] <= 0;

const hasCard: Check<Role> = ({ hands }, { id }) => hands.some((hand) => hand.includes(id));

const isPublicSkillReady: Check<Role | Monster> = (actor, { id }) => {
  const row = offeredSkills(actor).find((offered) => offered.id === id);
  return row !== undefined && (actor.skills.getPublicSkillCD(id)[0] <= 0 || (row.CD_clean !== 0 && !row.video));
};

/** Some skills needn't rest for who watches a video. */
const canEndCooldown: Check<Role | Monster> = (actor, { id }) => {
  const row = offeredSkills(actor).find((offered) => offered.id === id);
  return row !== undefined && row.CD_clean !== 0 && actor.skills.canEndRest(id);
};

const knowsCodeWord = ({ skin, core, index }: Role): boolean =>
  skin === KUILUOXIAOZI_SKIN_INDEX && !core.construction.hasUsedCodeWord(index);

// Votes, potions and duels.

const canVote: Check<Role> = ({ core, index }, { x }) => core.vote.accepts(index, x);

const isWitchAsking: Check<Role> = (role, { id }) =>
  role.core.witch.isAsking(role) && rowById(role.core.tables.potions, id) !== undefined;

const hasPotion: Check<Role> = ({ npcSkillId }, { id }) => npcSkillId !== 0 && npcSkillId === id;

/** An id of 0 takes the first. */
const isOffered: Check<Role> = ({ tempPvpSkills }, { id }) =>
  id === 0 ? tempPvpSkills.length > 0 : tempPvpSkills.includes(id);

const canCallGhost = (role: Role): Answer => {
  if (!role.core.isSoleMode) return false;
  const result = role.core.camps.hasCallGhost(role, role.callGhostLevel);
  return result === CallResult.NO_LIGHT ? Lg.GAME.LIGHT_NOT_ENOUGH : result === CallResult.OK;
};

// The player's ghost.

const canPayForLevel = (ghost: Monster): Answer =>
  ghost.core.getMonsterCfgById(ghost.level + 1) !== undefined && (ghost.canLevel() || Lg.GHOST_SHOP.NO_COIN);

const canLearnSkill: Check<Monster> = (ghost, { id }) => {
  const skill = GhostSkillList.find((one) => one === id);
  if (!skill || ghost.getUnlockSkill(skill)) return false;
  return ghost.exp >= GhostSkillInfoList[skill].cost || Lg.GHOST_SHOP.NO_COIN;
};

const isGhostSkillReady: Check<Monster> = (ghost, { id }) => {
  const skill = GhostSkillList.find((one) => one === id);
  return skill !== undefined && ghost.getUnlockSkill(skill) && !ghost.skills.hasSkillCD(skill);
};

type Rules<Actor> = Readonly<Partial<Record<ACTION, readonly Check<Actor>[]>>>;

/**
 * Who may send which action, and when: all that stands behind it must hold, and a player hears of the first thing that
 * doesn't. What isn't here nobody can send. That includes the skill chosen before a game: online it has no button.
 */
export const FOR_SLEEPERS: Rules<Role> = {
  [ACTION.MOVE]: [isUp],
  [ACTION.DOOR]: [isUp, isBeside, isDoorToWork],
  [ACTION.SLEEP]: [isUp, isBeside, isFreeBed],

  [ACTION.BUILD]: [isInBed, isFreeFloor, isOnMenu, isBelowLimit, canPayForBuilding],
  [ACTION.UPGRADE]: [isInBed, isOwnBuilding, canHaveNextLevel],
  [ACTION.UPGRADE_FREE]: [isInBed, isOwnBuilding, hasFreeUpgrade],
  [ACTION.DESTROY]: [isInBed, isOwnBuilding, isForSale],
  [ACTION.UNLOCK_CELL]: [isInBed, isLockedCell],
  [ACTION.EXPAND_CELL]: [isInBed, isLooseFog, canPayForDigging],

  [ACTION.USE_SKILL]: [isInBed, isRepairReady],
  [ACTION.USE_SINGLE_SKILL]: [isAlive, hasCard],
  [ACTION.USE_SKILL_PUBLIC]: [isInBed, isPublicSkillReady],
  [ACTION.RESET_SKILL_PUBLIC_CD]: [isInBed, canEndCooldown],
  [ACTION.USE_KUILUOXIAOZI]: [isInBed, knowsCodeWord],

  [ACTION.HARD]: [isAlive, canVote],
  [ACTION.SEL_NPC_SKILL]: [isAlive, isWitchAsking],
  [ACTION.USE_NPC_SKILL]: [isAlive, hasPotion],
  [ACTION.USE_PVP_SKILL]: [isAlive, isOffered],
  [ACTION.ADD_PVP_MONSTER]: [isInBed, canCallGhost],

  [ACTION.ADD_LEVEL]: [isDebugging],
  [ACTION.ADD_COIN]: [isDebugging],
};

export const FOR_GHOSTS: Rules<Monster> = {
  [ACTION.MONSTER_MOVE]: [isAlive],
  [ACTION.MONSTER_CHECK_LEVEL]: [isAlive, canPayForLevel],
  [ACTION.UNLOCK_MONSTER_SKILL]: [isAlive, canLearnSkill],
  [ACTION.USE_MONSTER_SKILL]: [isAlive, isGhostSkillReady],
  [ACTION.USE_SKILL_PUBLIC]: [isAlive, isPublicSkillReady],
  [ACTION.RESET_SKILL_PUBLIC_CD]: [isAlive, canEndCooldown],

  [ACTION.ADD_LEVEL]: [isDebugging],
  [ACTION.ADD_COIN]: [isDebugging],
};

function buildingAt({ core }: Role, { x, y }: Cell): Building | undefined {
  return core.getBuilding(x, y);
}

function isInOwnRoom({ core, room }: Role, wanted: Cell): boolean {
  const cell = room?.cells.find((one) => isSameCell(one, wanted));
  return cell !== undefined && (!cell.state || core.isSmallRoomOpen);
}

function isLocked({ core }: Role, { x, y }: Cell): boolean {
  return core.board.isUnlock(x, y);
}

function fogOn({ core }: Role, { x, y }: Cell): FOG {
  return core.fog.getFogCell(x, y)?.lock ?? FOG.EMPTY;
}
