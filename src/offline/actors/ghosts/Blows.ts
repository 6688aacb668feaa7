import {
  BUILD,
  GhostAnimType,
  GhostBuff,
  RULES,
  SingleSkill,
  SpecialSkill,
} from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { RoomUtils } from '../../map/RoomUtils';
import { BuildingBase } from '../buildings/BuildingBase';
import type { AIRole } from '../roles/AIRole';
import type { Ghost } from './Ghost';

export type Victim = AIRole | BuildingBase | Ghost;

const RAGE_SAVES_MS = 300;
/** What the special skill takes off its pace, and the least that is left of it. */
const SLOWED_BY_SKILL = 0.5;
const LEAST_PACE = 0.01;

/** The rhythm of a ghost's blows: quicker and quicker through a streak, then from the beginning. */
export class Blows {
  /** Milliseconds from the last blow to the next, when nothing slows it. */
  attackSpeed = 0;
  private _attackCount = 0;
  private _useAttackTime = 0;

  constructor(private readonly ghost: Ghost) {}

  refreshAttackSpeed(): void {
    const { config, skills } = this.ghost;
    const rage = skills.rage ? RAGE_SAVES_MS : 0;
    this.attackSpeed = Math.floor(config.attack_speed - rage - config.attack_acceleration * this._attackCount);
  }

  /** Asked again and again while the ghost stands before its victim. */
  updateAttack(victim: Victim): void {
    const { ghost } = this;
    ghost.room = victim.room;
    if (victim instanceof BuildingBase && victim.group_id === BUILD.DOOR) EventMgr.inst.fire(Evt.ATTACK_DOOR);
    const waited = 1000 * (ghost.map.getGameTime() - this._useAttackTime);
    if (waited > this.attackSpeed / this.pace()) ghost.useAttack(victim);
  }

  countBlow(): void {
    const { config, map } = this.ghost;
    const now = map.getGameTime();
    if (now - this._useAttackTime > RULES.streakSeconds) this._attackCount = 0;
    this._useAttackTime = now;
    this._attackCount = this._attackCount < config.attack_reset_times ? this._attackCount + 1 : 0;
    this.refreshAttackSpeed();
  }

  showBlow(): void {
    const { ghost } = this;
    if (ghost.isKilled) return;
    ghost._animType = GhostAnimType.ATTACK;
    EventMgr.inst.fire(Evt.BOSS_ATTACK, ghost.ghostIndex);
  }

  feelBarbs(struck: BuildingBase): void {
    if (!RoomUtils.isHaveBuilding(struck.room, BUILD.BARB)) return;
    EventMgr.inst.fire(Evt.BARB_EFFECT, true);
    this.ghost.subHP(this.ghost.maxHp * (RULES.barbPerCent / 100));
  }

  private pace(): number {
    const { ghost } = this;
    const { map } = ghost;
    let pace = RoomUtils.haveIceBox(ghost.room) ? 1 - RULES.iceboxPerCent / 100 : 1;
    if (map.specialSkills.isSkillActive(SpecialSkill.SLOW)) pace -= SLOWED_BY_SKILL;
    pace -= (map.waveSkills.skillRatio(SingleSkill.SLOW_GHOST) ?? 0) / 100;
    pace -= (ghost.getBuffParams(GhostBuff.bearSpirit)[0] ?? 0) / 10_000;
    return pace > 0 ? pace : LEAST_PACE;
  }
}
