import { Singleton } from '../../foundation/Singleton';

/** What can be built in the present mode. Still to come: it does nothing yet. */
export class BuildingMgr extends Singleton {
  static get inst(): BuildingMgr {
    return BuildingMgr.getInstance();
  }

  init(): void {}
}
