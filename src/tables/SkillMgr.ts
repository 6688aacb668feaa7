import type { SkillUseScene } from '../foundation/define/GameDefine';
import { Singleton } from '../foundation/Singleton';
import { Cfg } from '../foundation/tables/Cfg';
import type { RowOf } from '../foundation/tables/ConfigMgr';
import { rowsOf } from './rows';

export type SkillPublicConfig = Readonly<RowOf<typeof Cfg.SkillPublic>>;

/** The skills on the left of the screen, which come with a mode or with a skin. */
export class SkillMgr extends Singleton {
  private rows: readonly SkillPublicConfig[] = [];

  static get inst(): SkillMgr {
    return SkillMgr.getInstance();
  }

  init(): void {
    this.rows = rowsOf(Cfg.SkillPublic);
  }

  getCfgById(id: number): SkillPublicConfig | undefined {
    return this.rows.findLast((row) => row.id === id);
  }

  /** The highest level of each skill that the occasion offers; nothing where it offers none. */
  getIdList(scene: SkillUseScene): number[] | undefined {
    const groups = new Set(this.rows.filter((row) => row.type === scene).map((row) => row.group_id));
    if (!groups.size) return undefined;
    return [...groups].flatMap((group) => this.rows.findLast((row) => row.group_id === group)?.id ?? []);
  }
}
