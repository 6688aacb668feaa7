/*
 * Carries out what a sleeper's skills do: timed skills, big-wave cards, the skill chosen before
 * the match, and potions. Each of these kinds has its own cooldowns, which `update` moves on
 * together. A use method starts the cooldown first and then applies the effect, either through a
 * table of functions or by a branch of its own. Effects land on the sleeper, on the room's doors,
 * on buildings and ghosts, or on the whole core, while public skills are handed on to
 * `publicSkills.ts`.
 */
import { Cooldowns } from '../../../foundation/collections/Cooldowns';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  BUILD,
  NPCSkill,
  RULES,
  SINGLE_SKILL_TYPE,
  SingleSkill,
  SpecialSkill,
} from '../../../foundation/define/GameDefine';
import { BuildingBuff, GameBuff, per1024, RoleBuff, SECOUND, scale1024 } from '../../../foundation/define/LogicDefine';
import { GameEvent } from '../../../foundation/events/GameEvent';
import { numbersOf } from '../../../tables/rows';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import type { SpecialSkillConfig } from '../../../tables/SpecialSkillMgr';
import type { SkillNpcConfig } from '../../../tables/WitchMgr';
import { LogicRoomUtils } from '../../core/LogicRoom';
import type { SingleSkillRow } from '../../MatchTables';
import { PublicSkills, type SkillCD, skillCD } from '../Player';
import { applyPublicSkill, effectText } from './publicSkills';
import type { Role } from './Role';

const POTION_DAMAGE = 100;

/**
 * The values are the positions that the weighted draw in `drinkRedPotion` returns, so their order
 * must match the order of the weights in the potion's row.
 */
enum RedPotion {
  KILLS_GHOSTS,
  HURTS_BUILDINGS,
}

/** What the card of a big wave does. */
const CARDS: { readonly [card in SingleSkill]?: (role: Role, row: SingleSkillRow) => void } = {
  // In these buffs `pram2` is passed first, as the duration, and `pram1` after it, as the buff's
  // parameter; swapping them would still compile.
  [SingleSkill.COIN_UP]: (role, { pram1, pram2 }) => role.addBuff(RoleBuff.bedCoinUp, pram2, pram1),
  [SingleSkill.ENERGY_UP]: (role, { pram1, pram2 }) => role.addBuff(RoleBuff.energyUp, pram2, pram1),
  [SingleSkill.TOWER_UP]: (role, { pram1, pram2 }) => role.room && role.addBuff(RoleBuff.fireStarter, pram2, pram1),
  [SingleSkill.SLOW_GHOST]: ({ core }, { pram1, pram2 }) => core.addBuff(GameBuff.frozen, pram2, pram1),
  // Here `pram1` is the wait before the freeze and `pram2` is how long the freeze lasts.
  [SingleSkill.STOP_GHOST]: (role, { pram1, pram2 }) =>
    role.core.timer.delay(pram1, () => role.core.addBuff(GameBuff.freeze, pram2), role),
  [SingleSkill.FIX_DOOR]: (role, { pram1, pram2 }) => buffDoors(role, BuildingBuff.servicing2, pram2, pram1),
  // A SUPER card raises everything the sleeper owns, any other card only the beds and doors.
  // `upgradeAll` charges nothing, so the levels are free.
  [SingleSkill.UPGRADE]: (role, { type }) =>
    role.core.construction.upgradeAll(
      type === SINGLE_SKILL_TYPE.SUPER
        ? LogicRoomUtils.getRoleBuildings(role)
        : LogicRoomUtils.getRoleBuildingsByGroups(role, [BUILD.BED, BUILD.DOOR]),
    ),
};

/** `pram` is how long it lasts, and for the repair, how many per cent it mends. */
const SPECIAL_SKILLS: { readonly [skill in SpecialSkill]?: (role: Role, pram: number) => void } = {
  [SpecialSkill.FIX]({ room }, pram) {
    for (const door of LogicRoomUtils.getRoomDoor(room)) door.cure(scale1024(door.maxHP, pram * per1024(1)));
  },
  [SpecialSkill.ATTACK_ADDITION]: (role, pram) => role.addBuff(RoleBuff.attackAddition, pram, RULES.attackAddition),
  [SpecialSkill.MAKE_MONEY]: (role, pram) => role.addBuff(RoleBuff.makeMoney, pram),
  [SpecialSkill.ATTACK_RANGE]: (role, pram) => role.addBuff(RoleBuff.attackRange, pram),
  [SpecialSkill.SLOW]: ({ core }, pram) => core.addBuff(GameBuff.slow, pram),
};

/** A sleeper's skills. Whether one can be used now is for `actionRules.ts` to ask. */
export class RoleSkills extends PublicSkills {
  private readonly _skillCD = new Cooldowns<AIRoleSkill>();
  private readonly _singleSkillCD = new Cooldowns<SingleSkill>();
  private readonly _specialSkillCD = new Cooldowns<SpecialSkill>();
  private readonly _NPCSkillCD = new Cooldowns<NPCSkill>();

  constructor(private readonly role: Role) {
    super(role.core);
  }

  override update(dt: number): void {
    super.update(dt);
    this._skillCD.step(dt);
    this._singleSkillCD.step(dt);
    this._specialSkillCD.step(dt);
    this._NPCSkillCD.step(dt);
  }

  /**
   * The full length comes from the fixed table and not from the running cooldown, so it is known
   * before the first use.
   */
  getSkillCD(skill: AIRoleSkill): SkillCD {
    return [this._skillCD.status(skill).remain, AIRoleSkillInfo[skill].cd * SECOUND];
  }

  getSpecialSkillCD(group: SpecialSkill): SkillCD {
    return skillCD(this._specialSkillCD, group);
  }

  getNPCSkillCD(potion: NPCSkill): SkillCD {
    return skillCD(this._NPCSkillCD, potion);
  }

  /** Online only the repair does anything. */
  useSkill(skill: AIRoleSkill): void {
    const { cd, time } = AIRoleSkillInfo[skill];
    this._skillCD.start(skill, cd * SECOUND);
    this.core.fire(GameEvent.USE_SKILL, skill);
    if (skill === AIRoleSkill.SKILL1) buffDoors(this.role, BuildingBuff.servicing, time);
  }

  /** The card of a big wave. */
  useSingleSkill(card: SingleSkillRow): void {
    // The cooldown runs by `groupid`, so cards of one group share it. A group without an entry in
    // `CARDS` still starts its cooldown and does nothing else.
    this._singleSkillCD.start(card.groupid, card.cd * SECOUND);
    CARDS[card.groupid as SingleSkill]?.(this.role, card);
  }

  /** The skill that was chosen before the match. As long as no button offers it online, nobody can use it. */
  useSpecialSkill({ groupid, cd, pram }: SpecialSkillConfig): void {
    this._specialSkillCD.start(groupid, cd * SECOUND);
    this.core.fire(GameEvent.USE_SPECIAL_SKILL, groupid);
    SPECIAL_SKILLS[groupid as SpecialSkill]?.(this.role, pram);
  }

  useNPCSkill(potion: SkillNpcConfig): void {
    this._NPCSkillCD.start(potion.id, 0, potion.cd * SECOUND);
    this.core.fire(GameEvent.USE_NPC_SKILL, potion.id);
    // A potion other than the red one makes the room's doors invincible for `param1`.
    if (potion.id === NPCSkill.RED_POTION) return this.drinkRedPotion(potion);
    buffDoors(this.role, BuildingBuff.invincible, potion.param1);
    this.tellEffect(potion.content1);
  }

  /**
   * The bare call inside reaches the imported function and not this method, so it does not
   * recurse.
   */
  protected applyPublicSkill(row: SkillPublicConfig): void {
    applyPublicSkill(this.role, row);
  }

  /**
   * Draws once by weight. Outcome 0 kills ghosts, picked with the count `param1`; outcome 1 hurts
   * buildings, picked with the count `param2`; another outcome passes without effect or text.
   */
  private drinkRedPotion({ weight, param1, param2, content1, content2 }: SkillNpcConfig): void {
    const { rand, monsters, deaths } = this.core;
    const outcome = rand.randArrayByWeightIndex(numbersOf(weight));
    if (outcome === RedPotion.KILLS_GHOSTS) {
      // The picks come from a copy of the collection, so a ghost that dies can't disturb the loop.
      for (const ghost of rand.randCountArray([...monsters], param1)) deaths.ghostDead(ghost);
      this.tellEffect(content1);
    } else if (outcome === RedPotion.HURTS_BUILDINGS) {
      const own = LogicRoomUtils.getRoleBuildings(this.role).filter(({ isFixture }) => !isFixture);
      for (const building of rand.randCountArray(own, param2)) building.subHP(POTION_DAMAGE);
      this.tellEffect(content2);
    }
  }

  private tellEffect(text: string): void {
    this.core.fire(GameEvent.USE_NPC_SKILL_EFFECT, effectText(text, this.role));
  }
}

function buffDoors({ room }: Role, type: BuildingBuff, seconds: number, ...params: number[]): void {
  for (const door of LogicRoomUtils.getRoomDoor(room)) door.addBuff(type, seconds, ...params);
}
