import { ACTION } from '../../net/protocol/MsgDefine';
import type { Monster } from '../actors/monster/Monster';
import type { Role } from '../actors/role/Role';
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
  isUp,
  isWitchAsking,
  knowsCodeWord,
} from './permissions';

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
