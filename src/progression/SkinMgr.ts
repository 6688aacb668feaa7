import { Singleton } from '../foundation/Singleton';

/** Skins of sleepers, ghosts and maps. Still to come: it does nothing yet. */
export class SkinMgr extends Singleton {
  static get inst(): SkinMgr {
    return SkinMgr.getInstance();
  }

  init(): void {}
}
