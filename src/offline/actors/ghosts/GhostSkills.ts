import { BuffStore } from '../../../foundation/collections/BuffStore';
import { type CooldownStatus, Cooldowns } from '../../../foundation/collections/Cooldowns';
import {
  BUILD,
  GHOST_SKILL_PUBLIC_CD,
  GhostSkill,
  GhostSkillInfo,
  RULES,
  SkillGroup,
} from '../../../foundation/define/GameDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { isHitPer10000 } from '../../../foundation/utils/picks';
import type { SkillPublicConfig } from '../../../tables/SkillMgr';
import type { Ghost } from './Ghost';

const { SKILL1: RAGE, SKILL2: SHAKE, SKILL3: SPEED } = GhostSkill;

/** A ghost's rage, shake and speed, and the skills that come with the skin of the player's ghost. */
export class GhostSkills {
  /** By the id of the skill's row. */
  readonly publicCooldowns = new Cooldowns<number>();
  private readonly cooldowns = new Cooldowns<GhostSkill>();
  private readonly active = new BuffStore<GhostSkill>({ ended: (skill) => this.announce(skill, false) });
  private readonly _unLockSkill = new Map<GhostSkill, number>();
  /** The chance per 10000 that a blow brings a skill with it. */
  private readonly skillRates = new Map<GhostSkill, number>();
  /** Seconds for which it thinks of no skill, having used one. */
  private _skillPublicCD = 0;

  constructor(private readonly ghost: Ghost) {}

  get rage(): boolean {
    return this.active.has(RAGE);
  }
  get speedUp(): boolean {
    return this.active.has(SPEED);
  }

  unlockSkill(skill: GhostSkill, flag = 1): void {
    this._unLockSkill.set(skill, flag);
  }
  getUnlockSkill(skill: GhostSkill): number {
    return this._unLockSkill.get(skill) ?? 0;
  }
  setSkillRate(skill: GhostSkill, rate: number): void {
    this.skillRates.set(skill, rate);
  }

  /** True when the ghost has the skill, and it is ready. */
  hasSkillCd(skill: GhostSkill): boolean {
    return this.getUnlockSkill(skill) !== 0 && this.cooldowns.isReady(skill);
  }

  getSkillCdStatus(skill: GhostSkill): CooldownStatus {
    return { total: GhostSkillInfo[skill].cd, remain: this.cooldowns.status(skill).remain };
  }

  /** Asks neither whether the ghost has it nor whether it is ready. */
  useSkill(skill: GhostSkill): void {
    const info = GhostSkillInfo[skill];
    if (!info) return LogUtils.error('[Ghost] no such skill:', skill);
    this.begin(skill, info.time, info.cd);
  }

  /** The red ghost's rage is short, and comes back sooner. */
  useSkillSSHua(): void {
    this.begin(RAGE, RULES.redRageSeconds, Math.ceil(GhostSkillInfo[RAGE].cd / 2));
  }

  rageByChance(): void {
    const rate = this.skillRates.get(RAGE);
    if (rate && isHitPer10000(rate)) this.useSkill(RAGE);
  }

  /** A door that holds for long makes it use all that it has. */
  useWhatIsReady(): void {
    if (this._skillPublicCD > 0) return;
    if (this.hasSkillCd(RAGE)) this.useSkill(RAGE);
    if (this.hasSkillCd(SHAKE)) this.useSkill(SHAKE);
  }

  /** What these two do is told by what flies over the screen, so the scene carries them out. */
  useSkillPublic({ id, cd }: SkillPublicConfig): void {
    this.publicCooldowns.start(id, cd);
    if (id !== SkillGroup.SNOW && id !== SkillGroup.RED_HAT) EventMgr.inst.fire(Evt.USE_PUBLIC_SKILL, id);
    if (id === SkillGroup.TWINS) EventMgr.inst.fire(Evt.MONSTER_SKILL);
    if (id === SkillGroup.GHOST_DREAM) EventMgr.inst.fire(Evt.DREAM_SHE);
  }

  step(dt: number): void {
    this._skillPublicCD = Math.max(0, this._skillPublicCD - dt);
    this.cooldowns.step(dt);
    this.publicCooldowns.step(dt);
    this.active.step(dt);
  }

  private begin(skill: GhostSkill, seconds: number, cooldown: number): void {
    if (this.ghost.isKilled) return;
    this.cooldowns.start(skill, cooldown);
    this._skillPublicCD = GHOST_SKILL_PUBLIC_CD;
    if (skill === SHAKE) {
      this.shake(seconds);
    } else {
      this.active.remove(skill);
      this.active.add(skill, seconds);
    }
    this.announce(skill, true);
  }

  private announce(skill: GhostSkill, begins: boolean): void {
    if (skill !== SHAKE) this.ghost.refreshAttr();
    EventMgr.inst.fire(Evt.GHOST_USE_SKILL, this.ghost.ghostIndex, skill, begins);
  }

  private shake(seconds: number): void {
    const { map } = this.ghost;
    const { x, y } = map.cellOf(this.ghost);
    for (const building of map.getBuildingAll()) {
      const isNear = Math.abs(building.x - x) <= RULES.shakeCells && Math.abs(building.y - y) <= RULES.shakeCells;
      if (isNear && building.group_id !== BUILD.DOOR) building.hitDizzy(seconds);
    }
  }
}
