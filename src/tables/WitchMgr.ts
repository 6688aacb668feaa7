import type { NPCSkill } from '../foundation/define/GameDefine';
import { Cfg } from '../foundation/tables/Cfg';
import { TableMgr } from './TableMgr';

export type SkillNpcConfig = {
  readonly id: NPCSkill;
  readonly name: string;
  readonly des: string;
  readonly res: string;
  readonly icon: string;
  readonly icon_name: string;
  /** Seconds. */
  readonly cd: number;
  readonly param1: number;
  readonly param2: number;
  /** Of the red potion's two outcomes. */
  readonly weight: string;
  readonly content1: string;
  readonly content2: string;
};

/** The potions of the online game's witch. */
export class WitchMgr extends TableMgr<SkillNpcConfig> {
  declare static readonly inst: WitchMgr;
  protected readonly table = Cfg.SkillNpc;

  getListId(): number[] {
    return this.rows.map(({ id }) => id);
  }
}
