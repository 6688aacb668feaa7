import { Singleton } from '../foundation/Singleton';

/** News for the players. There are none to tell, so no menu ever opens the notice. */
export class NoticeMgr extends Singleton {
  show = false;
  content = '';

  static get inst(): NoticeMgr {
    return NoticeMgr.getInstance();
  }

  init(): void {}
}
