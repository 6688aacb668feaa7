import type { FreeAdTaskType } from '../foundation/define/Const';
import { Singleton } from '../foundation/Singleton';

/** Tickets that spare the player an ad. Still to come: it does nothing yet. */
export class FreeADMgr extends Singleton {
  static get inst(): FreeADMgr {
    return FreeADMgr.getInstance();
  }

  init(): void {}

  resetDaily(): void {}

  hasCount(_count = 1): boolean {
    return false;
  }

  addFreeAdCount(_delta = 1): void {}

  addTaskValue(_type: FreeAdTaskType, _value = 1, _set = false): void {}
}
