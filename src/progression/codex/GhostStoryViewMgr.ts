import { Cfg } from '../../foundation/tables/Cfg';
import type { RowOf } from '../../foundation/tables/ConfigMgr';
import { TableMgr } from '../../tables/TableMgr';

export type GhostStoryConfig = Readonly<RowOf<'TAstory'>>;

/** The codex: a story and a hobby for each ghost. All of it can be read from the start. */
export class GhostStoryViewMgr extends TableMgr<GhostStoryConfig> {
  declare static readonly inst: GhostStoryViewMgr;
  protected readonly table = Cfg.GhostStory;

  getIdAll(): number[] {
    return this.rows.map((story) => story.id);
  }

  getStoryLeng(): number {
    return this.rows.length;
  }
}
