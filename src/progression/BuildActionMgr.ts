import { Singleton } from '../foundation/Singleton';

/** The collection of building looks, pets and vehicles. Still to come: it does nothing yet. */
export class BuildActionMgr extends Singleton {
  static get inst(): BuildActionMgr {
    return BuildActionMgr.getInstance();
  }

  init(): void {}
}
