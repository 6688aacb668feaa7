import { Singleton } from '../foundation/Singleton';

/** The streamers' vote. Still to come: it does nothing yet. */
export class DouyinVoteMgr extends Singleton {
  static get inst(): DouyinVoteMgr {
    return DouyinVoteMgr.getInstance();
  }

  resetDaily(): void {}
}
