import { Singleton } from '../../foundation/Singleton';

/** What falls from the sky. Still to come: it does nothing yet. */
export class AirdropMgr extends Singleton {
  static get inst(): AirdropMgr {
    return AirdropMgr.getInstance();
  }

  init(): void {}
}
