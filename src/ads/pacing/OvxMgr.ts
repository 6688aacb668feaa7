import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { OVX_BANNER, type UI } from '../../foundation/define/UIDefine';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { FullAdClock } from './FullAdClock';

/** Decides which openings of three screens bring a full-screen ad on the channel OVX. Without the operator, none does. */
export class OvxMgr extends FullAdClock {
  static override get inst(): OvxMgr {
    return OvxMgr.getInstance(Channel.OVX);
  }

  /** A screen opens. */
  showFullAd(key: UI): void {
    if (!(key in OVX_BANNER)) return;
    const gap = Number(getLimitConfig().videocd);
    if (gap === 0) this.showInsert();
    else if (this._fullTime >= gap) {
      this._fullTime = 0;
      AdMgr.inst.showFullAd();
    }
  }

  showInsert(): void {
    if (Number(getLimitConfig().isintshow) !== 0) AdMgr.inst.showInsertAd(Ad.INSERT);
  }
}
