import { Singleton } from '../foundation/Singleton';

/** The book of ghosts. Still to come: it does nothing yet. */
export class GhostStoryViewMgr extends Singleton {
  static get inst(): GhostStoryViewMgr {
    return GhostStoryViewMgr.getInstance();
  }

  init(): void {}
}
