import { Singleton } from '../../foundation/Singleton';

/** The witch's skills. Still to come: it does nothing yet. */
export class WitchMgr extends Singleton {
  static get inst(): WitchMgr {
    return WitchMgr.getInstance();
  }

  init(): void {}
}
