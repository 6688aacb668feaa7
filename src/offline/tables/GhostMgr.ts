import { Singleton } from '../../foundation/Singleton';

/** The ghosts' levels and waves. Still to come: it does nothing yet. */
export class GhostMgr extends Singleton {
  static get inst(): GhostMgr {
    return GhostMgr.getInstance();
  }

  init(): void {}
}
