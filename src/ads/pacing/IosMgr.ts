import { Channel } from '../../foundation/channels/Channel';
import { EventMgr } from '../../foundation/events/EventMgr';
import { host } from '../../platform/host';
import { INSERT_AD_OVER } from '../../platform/native/plat';
import { AppAdPacing } from './AppAdPacing';

/** Paces the full-screen ads of the channel IOS. Its shell tells when one has ended, and the time counts from then. */
export class IosMgr extends AppAdPacing {
  static override get inst(): IosMgr {
    return IosMgr.getInstance(Channel.IOS);
  }

  override init(): void {
    super.init();
    EventMgr.inst.on(INSERT_AD_OVER, this.setInsertTime, this);
  }

  protected override canShowFullAd(): boolean {
    return host.nativeShell !== undefined;
  }
}
