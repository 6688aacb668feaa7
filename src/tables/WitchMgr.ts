/*
 * Reads the SkillNpc rows through its base class and lists their ids in table order; the list is
 * empty until init has run.
 */
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { TableMgr } from './TableMgr';

export type SkillNpcConfig = Readonly<RowOf<typeof Cfg.SkillNpc>>;

/** The potions of the online game's witch. */
export class WitchMgr extends TableMgr<SkillNpcConfig> {
  declare static readonly inst: WitchMgr;
  protected readonly table = Cfg.SkillNpc;

  getListId(): number[] {
    return this.rows.map(({ id }) => id);
  }
}
