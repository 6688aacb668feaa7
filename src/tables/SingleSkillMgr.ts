import { BUILD, SINGLE_SKILL_TYPE, SingleSkill } from '../foundation/define/GameDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { Singleton } from '../foundation/Singleton';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { randArray } from '../foundation/utils/picks';
import { above } from './above';
import { rowsOf } from './rows';

export type SingleSkillConfig = Readonly<RowOf<typeof Cfg.SingleSkill>>;

/** Which game the choice of a card serves. */
export enum SingleType {
  NORMAL = 1,
  NET,
}

interface ChosenSkill {
  readonly config: SingleSkillConfig;
  active: boolean;
  activeTime: number;
  /** Seconds until it begins. */
  delayActive: number;
}

/** The cards that a player picks from when a big wave comes. Offline, the chosen ones also run here. */
export class SingleSkillMgr extends Singleton {
  private rows: readonly SingleSkillConfig[] = [];
  private readonly chosen = new Map<SingleSkill, ChosenSkill>();

  static get inst(): SingleSkillMgr {
    return SingleSkillMgr.getInstance();
  }

  /** Runs again for every game. */
  init(): void {
    this.rows = rowsOf(above.LogicMgr.isNet ? Cfg.SingleSkillOnline : Cfg.SingleSkill) as readonly SingleSkillConfig[];
  }

  getCfgById(id: number): SingleSkillConfig | undefined {
    return this.rows.findLast((row) => row.id === id);
  }

  /** Never one that is useless at the moment. */
  randSkill(type: SINGLE_SKILL_TYPE, useless?: SingleSkill): SingleSkillConfig | undefined {
    return randArray(this.rows.filter((row) => row.type === type && row.groupid !== useless));
  }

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
    if (isUpgrade) upgradeBuildings(config.type);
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
        if (skill.active) freezeGhosts(true);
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
    if (config.groupid === SingleSkill.STOP_GHOST) freezeGhosts(false);
  }
}

function freezeGhosts(frozen: boolean): void {
  for (const ghost of above.MapMgr.ghostList) ghost.setFrozen('waveSkill', frozen);
  EventMgr.inst.fire(Evt.FREEZE_GHOST, frozen);
}

/** The free card is for beds and doors only. */
function upgradeBuildings(card: SINGLE_SKILL_TYPE): void {
  const map = above.MapMgr;
  const { mine } = map;
  if (!mine) return;
  const buildings =
    card === SINGLE_SKILL_TYPE.SUPER
      ? mine.getAllBuildings()
      : [...mine.getBuildings(BUILD.BED), ...mine.getBuildings(BUILD.DOOR)];
  for (const building of buildings) map.upgradeBuilding(building);
}
