import { Singleton } from '../../foundation/Singleton';

/** The events of the egg mode. Still to come: it does nothing yet. */
export class EggModeMgr extends Singleton {
  static get inst(): EggModeMgr {
    return EggModeMgr.getInstance();
  }

  init(): void {}
}
