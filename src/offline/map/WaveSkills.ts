import { BUILD, SINGLE_SKILL_TYPE, SingleSkill } from '../../foundation/define/GameDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { SingleSkillConfig } from '../../tables/SingleSkillMgr';
import type { MapMgr } from './MapMgr';

interface ChosenSkill {
  readonly config: SingleSkillConfig;
  active: boolean;
  activeTime: number;
  /** Seconds until it begins. */
  delayActive: number;
}

/** The cards that the player has picked when big waves came. */
export class WaveSkills {
  private readonly chosen = new Map<SingleSkill, ChosenSkill>();

  constructor(private readonly map: MapMgr) {}

  useSkill(config: SingleSkillConfig): void {
    // Skills are kept by their groups, so this would refuse a card with a small id; the table's ids begin at 101.
    if (this.chosen.has(config.id)) return;
    const group = config.groupid;
    const isFreeze = group === SingleSkill.STOP_GHOST;
    const isUpgrade = group === SingleSkill.UPGRADE;
    this.chosen.set(group, {
      config,
      active: !isFreeze && !isUpgrade,
      activeTime: 0,
      delayActive: isFreeze ? config.pram1 : 0,
    });
    if (isUpgrade) this.upgradeBuildings(config.type);
  }

  updateSkill(dt: number): void {
    if (!this.chosen.size) return;
    for (const skill of this.chosen.values()) {
      if (skill.active) {
        skill.activeTime += dt;
        if (skill.activeTime >= skill.config.pram2) this.end(skill);
      } else if (skill.config.groupid === SingleSkill.STOP_GHOST) {
        skill.delayActive -= dt;
        skill.active = skill.delayActive <= 0;
        if (skill.active) this.freezeGhosts(true);
      }
    }
  }

  isActive(group: SingleSkill): boolean {
    return this.chosen.get(group)?.active ?? false;
  }

  /** The number of the chosen card; nothing when none of the group is chosen. */
  skillRatio(group: SingleSkill): number | undefined {
    return this.chosen.get(group)?.config.pram1;
  }

  reset(): void {
    for (const skill of this.chosen.values()) this.end(skill);
  }

  private end({ config }: ChosenSkill): void {
    this.chosen.delete(config.groupid);
    if (config.groupid === SingleSkill.STOP_GHOST) this.freezeGhosts(false);
  }

  private freezeGhosts(frozen: boolean): void {
    for (const ghost of this.map.ghostList) ghost.setFrozen('waveSkill', frozen);
    EventMgr.inst.fire(Evt.FREEZE_GHOST, frozen);
  }

  /** The free card is for beds and doors only. */
  private upgradeBuildings(card: SINGLE_SKILL_TYPE): void {
    const { mine } = this.map;
    if (!mine) return;
    const buildings =
      card === SINGLE_SKILL_TYPE.SUPER
        ? mine.getAllBuildings()
        : [...mine.getBuildings(BUILD.BED), ...mine.getBuildings(BUILD.DOOR)];
    for (const building of buildings) this.map.upgradeBuilding(building);
  }
}
