import { Singleton } from '../foundation/Singleton';

/** The ladder of grades. Still to come: it does nothing yet. */
export class GradeMgr extends Singleton {
  static get inst(): GradeMgr {
    return GradeMgr.getInstance();
  }

  init(): void {}
}
