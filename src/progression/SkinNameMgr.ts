import { Singleton } from '../foundation/Singleton';

/** The titles that a player wears. Still to come: it does nothing yet. */
export class SkinNameMgr extends Singleton {
  static get inst(): SkinNameMgr {
    return SkinNameMgr.getInstance();
  }

  init(): void {}
}
