import { Singleton } from '../foundation/Singleton';
import { Value } from '../foundation/save/DataDefine';
import { DataMgr } from '../foundation/save/DataMgr';

/** The streamers' vote. Still to come: all but `resetDaily`. */
export class DouyinVoteMgr extends Singleton {
  static get inst(): DouyinVoteMgr {
    return DouyinVoteMgr.getInstance();
  }

  /** Every candidate can be voted for once a day. */
  resetDaily(): void {
    DataMgr.inst.setValue(Value.FAKE_VOTE, {});
  }
}
