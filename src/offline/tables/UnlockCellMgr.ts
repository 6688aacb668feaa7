import { Singleton } from '../../foundation/Singleton';

/** What a locked cell turns out to hold. Still to come: it does nothing yet. */
export class UnlockCellMgr extends Singleton {
  static get inst(): UnlockCellMgr {
    return UnlockCellMgr.getInstance();
  }

  init(): void {}
}
