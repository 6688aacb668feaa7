import type { SkillUseScene } from '../foundation/define/GameDefine';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { TableMgr } from './TableMgr';

export type SkillPublicConfig = Readonly<RowOf<typeof Cfg.SkillPublic>>;

/** The skills on the left of the screen, which come with a mode or with a skin. */
export class SkillMgr extends TableMgr<SkillPublicConfig> {
  declare static readonly inst: SkillMgr;
  protected readonly table = Cfg.SkillPublic;

  /** The highest level of each skill that the occasion offers; nothing where it offers none. */
  getIdList(scene: SkillUseScene): number[] | undefined {
    const groups = new Set(this.rows.filter((row) => row.type === scene).map((row) => row.group_id));
    if (!groups.size) return undefined;
    return [...groups].flatMap((group) => this.rows.findLast((row) => row.group_id === group)?.id ?? []);
  }
}
