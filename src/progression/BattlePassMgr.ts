import type { BattlePassType } from '../foundation/define/Const';
import { Singleton } from '../foundation/Singleton';

/** The pass with its tasks and gifts. Still to come: it does nothing yet. */
export class BattlePassMgr extends Singleton {
  static get inst(): BattlePassMgr {
    return BattlePassMgr.getInstance();
  }

  init(): void {}

  resetDailyData(): void {}

  addTaskValue(_type: BattlePassType, _value = 1, _set = false): void {}
}
