import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';

/** Paces the full-screen ads of the channel OVX. Still to come: it does nothing yet. */
export class OvxMgr extends Singleton {
  static get inst(): OvxMgr {
    return OvxMgr.getInstance(Channel.OVX);
  }

  init(): void {}

  showFullAd(_key: UI): void {}
}
