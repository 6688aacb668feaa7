import { Singleton } from '../../foundation/Singleton';
import { Cfg } from '../../foundation/tables/Cfg';
import { ConfigMgr, type RowOf } from '../../foundation/tables/ConfigMgr';

export type GhostStoryConfig = RowOf<'TAstory'>;

/** The codex: a story and a hobby for each ghost. All of it can be read from the start. */
export class GhostStoryViewMgr extends Singleton {
  private stories: readonly GhostStoryConfig[] = [];

  static get inst(): GhostStoryViewMgr {
    return GhostStoryViewMgr.getInstance();
  }

  init(): void {
    this.stories = ConfigMgr.inst.getCfg(Cfg.GhostStory) ?? [];
  }

  getCfgById(id: number): GhostStoryConfig | undefined {
    return this.stories.find((story) => story.id === id);
  }

  getIdAll(): number[] {
    return this.stories.map((story) => story.id);
  }

  getStoryLeng(): number {
    return this.stories.length;
  }
}
