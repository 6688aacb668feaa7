import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { adClocks } from '../adClocks';

/** Seconds after which closing the results brings an interstitial in any case. */
const LONG_SINCE = 300;

/** Places Huawei's ads: an interstitial when the results close, now and then. No screen has a native ad. */
export class hwGmaeMgr extends Singleton {
  /** Closings of the results since the last one that brought it by their number. */
  private _turnoncount = 0;

  static override get inst(): hwGmaeMgr {
    return hwGmaeMgr.getInstance(Channel.HW);
  }

  showOppoNative(_view: BaseView): void {}
  hideOppoNative(_view: BaseView): void {}
  showInsert(_key: UI): void {}

  hideShowInsert(key: UI): void {
    if (key !== UI.RESULTS_VIEW) return;
    if (adClocks.sinceInsert >= LONG_SINCE) {
      adClocks.sinceInsert = 0;
      AdMgr.inst.showInsertAd(Ad.INSERT, key);
      return;
    }
    const each = Number(getLimitConfig().turnoncount);
    this._turnoncount++;
    if (!each || this._turnoncount < each) return;
    this._turnoncount = 0;
    AdMgr.inst.showInsertAd(Ad.INSERT, key);
  }
}
