import type { SINGLE_SKILL_TYPE, SingleSkill } from '../foundation/define/GameDefine';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { randArray } from '../foundation/utils/picks';
import { above } from './above';
import { TableMgr } from './TableMgr';

export type SingleSkillConfig = Readonly<RowOf<typeof Cfg.SingleSkill>>;

/** Which game the choice of a card serves. */
export enum SingleType {
  NORMAL = 1,
  NET,
}

/** The cards that a player picks from when a big wave comes. What the chosen ones do is up to his game. */
export class SingleSkillMgr extends TableMgr<SingleSkillConfig> {
  declare static readonly inst: SingleSkillMgr;

  /** Runs again for every game. */
  protected get table(): string {
    return above.LogicMgr.isNet ? Cfg.SingleSkillOnline : Cfg.SingleSkill;
  }

  /** Never one that is useless at the moment. */
  randSkill(type: SINGLE_SKILL_TYPE, useless: readonly SingleSkill[] = []): SingleSkillConfig | undefined {
    return randArray(this.rows.filter((row) => row.type === type && !useless.includes(row.groupid)));
  }

  // Those of the offline game being played

  useSkill(config: SingleSkillConfig): void {
    above.MapMgr.waveSkills.useSkill(config);
  }
  updateSkill(dt: number): void {
    above.MapMgr.waveSkills.updateSkill(dt);
  }
  isActive(group: SingleSkill): boolean {
    return above.MapMgr.waveSkills.isActive(group);
  }
  skillRatio(group: SingleSkill): number | undefined {
    return above.MapMgr.waveSkills.skillRatio(group);
  }
  reset(): void {
    above.MapMgr.waveSkills.reset();
  }
}
