/*
 * Works out a building's income, a cannon's damage and its reach afresh on each call, and stores
 * none of it. The frame jobs ask for these: `produce` for income, `updateCannon` for shots, reach
 * and theft. Bonuses kept for the player turn neutral for other roles, so one formula serves both.
 */
import {
  AIRoleSkill,
  BUILD,
  CELL_WIDTH,
  EGG_TIES_ADD,
  PetType,
  RULES,
  SingleSkill,
  SpecialSkill,
} from '../../../foundation/define/GameDefine';
import { BuildingBuff, scale1024 } from '../../../foundation/define/LogicDefine';
import type { AIRole } from '../roles/AIRole';
import type { BuildingBase } from './BuildingBase';

/** What skills, ties, pets and other buildings make of a building's numbers. Some steps round, so their order counts. */

/** Special skills and wave skills are the player's alone. */
const hasSpecial = (role: AIRole | null, skill: SpecialSkill): boolean =>
  role?.isUser === true && role.map.specialSkills.isSkillActive(skill);

/**
 * Undefined for all but the player, so each caller picks its own neutral value: 1 where the ratio
 * multiplies, 0 where `updateDoor` adds it as a per cent.
 */
export const waveSkillOf = (role: AIRole | null, skill: SingleSkill): number | undefined =>
  role?.isUser ? role.map.waveSkills.skillRatio(skill) : undefined;

const rolling = (role: AIRole): number => (role.skills.isSkillActive(AIRoleSkill.MONEY_ROLLS) ? RULES.moneyRolls : 1);
const greed = (role: AIRole): number => (hasSpecial(role, SpecialSkill.MAKE_MONEY) ? RULES.makeMoney : 1);

/** A tie helps only one kind of building with each thing. */
function tied(building: BuildingBase, group: BUILD, amount: number): number {
  return building.group_id === group && building.isBuffActive(BuildingBuff.eggTies)
    ? scale1024(amount, EGG_TIES_ADD)
    : amount;
}

export function coinYield(building: BuildingBase, role: AIRole): number {
  const amount = building.config.productNumber * greed(role) * rolling(role);
  return tied(building, BUILD.MINERAL, amount) * (waveSkillOf(role, SingleSkill.COIN_UP) ?? 1);
}

export function energyYield(building: BuildingBase, role: AIRole): number {
  const amount = building.config.productNumber * rolling(role);
  return tied(building, BUILD.GAME_MACHINE, amount) * (waveSkillOf(role, SingleSkill.ENERGY_UP) ?? 1);
}

/** What a cash machine takes from a ghost with each hit of this cannon. */
export function stolenCoins(cannon: BuildingBase, role: AIRole): number {
  // Without a cash machine the rate is 0, and so is the result.
  const rate = role.getBuilding(BUILD.ATM)?.config.productNumber ?? 0;
  return cannon.level * rate * greed(role) * (waveSkillOf(role, SingleSkill.COIN_UP) ?? 1);
}

export function shotDamage(cannon: BuildingBase, role: AIRole): number {
  // Passing the cannon's own group makes the group test hold, so a tie helps whatever kind of
  // cannon this is.
  let damage = tied(cannon, cannon.group_id, cannon.config.attack);
  if (hasSpecial(role, SpecialSkill.ATTACK_ADDITION)) damage *= RULES.attackAddition;
  damage *= waveSkillOf(role, SingleSkill.TOWER_UP) ?? 1;
  // Reckoned on damage that the skills above have already raised, so it must follow them.
  if (role.pet?.id === PetType.cat) damage += scale1024(damage, role.pet.param * RULES.catPoint);
  // In parts of 10,000, with no buff leaving the damage as it is: 41 at 12,000 gives 49.2, rounded
  // up to 50.
  const [bearSpirit = 10_000] = cannon.getBuffParams(BuildingBuff.bearSpirit);
  return Math.ceil((damage * bearSpirit) / 10_000);
}

/** In pixels. */
export function attackRange({ config, role }: BuildingBase): number {
  // Extra cells join before the ratio and grow with it: (3 + 1) × 1.5 is 6 cells, not 5.5.
  const cells = config.range + (hasSpecial(role, SpecialSkill.ATTACK_RANGE) ? RULES.extraRangeCells : 0);
  const rangeRatio =
    (role?.getBuilding(BUILD.LOOKOUT) ? 1 + RULES.lookoutPerCent / 100 : 1) *
    (waveSkillOf(role, SingleSkill.TOWER_UP) ?? 1);
  return cells * CELL_WIDTH * rangeRatio;
}
