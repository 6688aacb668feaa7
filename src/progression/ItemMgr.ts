import { Singleton } from '../foundation/Singleton';

/** Items and what drops them. Still to come: it does nothing yet. */
export class ItemMgr extends Singleton {
  static get inst(): ItemMgr {
    return ItemMgr.getInstance();
  }

  init(): void {}
}
