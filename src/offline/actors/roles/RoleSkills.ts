/*
 * Starts a sleeper's skills and keeps their clocks. A skill of his own goes through useSkill,
 * which looks up its effect, starts the cooldown and the active time, and then runs the effect; a
 * public one gets its cooldown here and its effect from castPublicSkill. No clock moves by itself:
 * all of them depend on step, which the sleeper's update calls.
 */
import { BuffStore } from '../../../foundation/collections/BuffStore';
import { type CooldownStatus, Cooldowns } from '../../../foundation/collections/Cooldowns';
import {
  AIRoleSkill,
  AIRoleSkillInfo,
  GHOST_TYPE,
  GhostSkill,
  RULES,
  type SpecialSkill,
} from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import { above } from '../../above';
import { RoomUtils } from '../../map/RoomUtils';
import type { AIRole } from './AIRole';
import { castPublicSkill } from './publicSkills';

/** What each skill does; `seconds` is how long it lasts. */
const EFFECTS: { readonly [skill in AIRoleSkill]?: (role: AIRole, seconds: number) => void } = {
  [AIRoleSkill.SKILL1]: ({ room }, seconds) => {
    for (const door of RoomUtils.getRoomDoor(room)) door.hitServicing(seconds);
  },
  [AIRoleSkill.SKILL2]: ({ map }) => {
    for (const ghost of map.ghostList) ghost.skills.useSkill(GhostSkill.SKILL1);
  },
  [AIRoleSkill.SKILL3]: ({ map }) => {
    for (const ghost of map.ghostList) ghost.skills.useSkill(GhostSkill.SKILL2);
  },
  [AIRoleSkill.SKILL4]: ({ map }) => {
    for (const ghost of map.ghostList) ghost.searchEnemy(undefined, true);
    above.FlashTextMgr.toast(Lg.GHOST.SKILL_TIPS_SEARCH);
  },
  [AIRoleSkill.SKILL5]: ({ map }, seconds) => {
    for (const ghost of map.ghostList) ghost.hitScrap(seconds);
  },
  [AIRoleSkill.WHOLE]: (role) => sendTroop(role, RULES.wholeArmy, GHOST_TYPE.common),
  [AIRoleSkill.SPECIAL_FORCES]: (role) => sendTroop(role, RULES.specialForces, GHOST_TYPE.super),
  // His buildings ask whether it is active.
  [AIRoleSkill.MONEY_ROLLS]: () => {},
};

/**
 * It goes straight to king.send, so a troop costs no charges and may exceed ghostKingMax. A skin
 * is drawn for each ghost separately. Without a room nobody is sent, though the cooldown is
 * already running.
 */
function sendTroop(role: AIRole, count: number, type: GHOST_TYPE): void {
  for (let i = 0; i < count; i++) role.king.send(type, above.SkinMgr.getNoTwinSkin());
}

/** A sleeper's skills: the repair, the insider's and the ghost king's, and the cooldowns of all others that he has. */
export class RoleSkills {
  /**
   * This class only steps these; useSkill and useSkillPublic leave them alone.
   */
  readonly specialCooldowns = new Cooldowns<SpecialSkill>();
  /** By the id of the skill's row. */
  readonly publicCooldowns = new Cooldowns<number>();
  private readonly cooldowns = new Cooldowns<AIRoleSkill>();
  private readonly active = new BuffStore<AIRoleSkill>();

  constructor(private readonly role: AIRole) {}

  /** Doesn't ask whether it is ready. */
  useSkill(skill: AIRoleSkill): void {
    // A skill without an entry is logged and starts no cooldown. That is why MONEY_ROLLS has an
    // empty effect: it must get past this check to become active.
    const effect = EFFECTS[skill];
    if (!effect) return LogUtils.error('[AIRole] no such skill:', skill);
    const { time, cd } = AIRoleSkillInfo[skill];
    this.cooldowns.start(skill, cd);
    // Cooldown and active time are set before the effect runs, so whatever the effect calls
    // already finds the skill active.
    this.active.add(skill, time);
    effect(this.role, time);
    // The computer's sleepers cast through the same method; their cooldowns must not show up as
    // the player's.
    if (!this.role.isUser) return;
    if (skill === AIRoleSkill.SKILL1) EventMgr.inst.fire(Evt.SERVICING_CD, cd);
    else EventMgr.inst.fire(Evt.AIROLE_SKILL_CD, skill, cd);
  }

  /**
   * Like useSkill it doesn't check readiness, and the cooldown starts even if the cast then finds
   * nothing to act on.
   */
  useSkillPublic(row: SkillPublicConfig): void {
    this.publicCooldowns.start(row.id, row.cd);
    castPublicSkill(this.role, row);
  }

  /** True when the skill is ready. */
  hasSkillCd(skill: AIRoleSkill): boolean {
    return this.cooldowns.isReady(skill);
  }

  getSkillCdStatus(skill: AIRoleSkill): CooldownStatus {
    return { total: AIRoleSkillInfo[skill].cd, remain: this.cooldowns.status(skill).remain };
  }

  isSkillActive(skill: AIRoleSkill): boolean {
    return this.active.has(skill);
  }

  /**
   * Takes seconds. The sleeper's update skips it once he is killed and while he still looks
   * around, so the cooldowns stand still then.
   */
  step(dt: number): void {
    this.cooldowns.step(dt);
    this.specialCooldowns.step(dt);
    this.publicCooldowns.step(dt);
    this.active.step(dt);
  }
}
