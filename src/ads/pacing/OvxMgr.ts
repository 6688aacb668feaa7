import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { OVX_BANNER, type UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { FULL_AD_OVER } from '../../platform/native/plat';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';

/** Decides which openings of three screens bring a full-screen ad on the channel OVX. Without the operator, none does. */
export class OvxMgr extends Singleton {
  /** Seconds since the last one. */
  private _fullTime = 0;

  static get inst(): OvxMgr {
    return OvxMgr.getInstance(Channel.OVX);
  }

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(1, this.tick, this);
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(FULL_AD_OVER, this.setFullTime, this);
  }

  setFullTime(): void {
    this._fullTime = 0;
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

  private tick(): void {
    this._fullTime++;
  }
}
