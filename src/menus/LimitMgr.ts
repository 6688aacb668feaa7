import { Singleton } from '../foundation/Singleton';

/** How many games a day have endless coins. Still to come: it does nothing yet. */
export class LimitMgr extends Singleton {
  static get inst(): LimitMgr {
    return LimitMgr.getInstance();
  }

  init(): void {}

  resetDaily(): void {}
}
