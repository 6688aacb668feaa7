import { Singleton } from '../foundation/Singleton';

/** News for the players. Still to come: it does nothing yet. */
export class NoticeMgr extends Singleton {
  static get inst(): NoticeMgr {
    return NoticeMgr.getInstance();
  }

  init(): void {}
}
