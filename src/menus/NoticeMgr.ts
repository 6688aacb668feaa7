import { Singleton } from '../foundation/Singleton';

/** News for the players. There are none to tell, so no menu ever opens the notice. */
export class NoticeMgr extends Singleton {
  declare static readonly inst: NoticeMgr;
  show = false;
  content = '';

  init(): void {}
}
