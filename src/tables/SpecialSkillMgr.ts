import type { SpecialSkill } from '../foundation/define/GameDefine';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { above } from './above';
import { TableMgr } from './TableMgr';

export type SpecialSkillConfig = Readonly<RowOf<typeof Cfg.SpecialSkill>>;

/** Which game the choice of a special skill serves. */
export enum SpecialSkillType {
  NORMAL = 1,
  NET,
}

/** The skills of which a player takes one into a game, at the level that he has bought. */
export class SpecialSkillMgr extends TableMgr<SpecialSkillConfig> {
  declare static readonly inst: SpecialSkillMgr;
  protected readonly table = Cfg.SpecialSkill;
  /** The group and the row that the player has picked. */
  specialSkill: SpecialSkill | undefined;
  specialSkillId: number | undefined;

  getGroups(): SpecialSkill[] {
    return [...new Set(this.rows.map((row) => row.groupid))].sort((a, b) => a - b);
  }

  /** From the first level up. */
  getSkillConfigs(group: SpecialSkill): SpecialSkillConfig[] {
    return this.rows.filter((row) => row.groupid === group);
  }

  /** The row of the player's level. A record may name a level that the table no longer has: then the highest counts. */
  getCfgByGroupId(group: SpecialSkill): SpecialSkillConfig | undefined {
    const levels = this.getSkillConfigs(group);
    const level = DataMgr.inst.getValue(Value.SPECIAL_SKILL)?.[group] || 1;
    return levels[level - 1] ?? levels.at(-1);
  }

  /** What a video buys. False at the top level. */
  levelUp(group: SpecialSkill): boolean {
    const next = this.getSkillConfigs(group)[this.getCfgByGroupId(group)?.level ?? 0];
    if (!next) return false;
    DataMgr.inst.setValue(Value.SPECIAL_SKILL, group, next.level);
    return true;
  }

  // Those of the offline game being played

  useSpecialSkill(group: SpecialSkill): void {
    above.MapMgr.specialSkills.useSpecialSkill(group);
  }
  updateSpecialSkill(dt: number): void {
    above.MapMgr.specialSkills.updateSpecialSkill(dt);
  }
  isSkillActive(group: SpecialSkill): boolean {
    return above.MapMgr.specialSkills.isSkillActive(group);
  }
}
