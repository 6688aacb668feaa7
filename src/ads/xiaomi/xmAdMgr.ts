import { Channel } from '../../foundation/channels/Channel';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../shell/views/BaseView';

/** Places Xiaomi's ads on the screens. Still to come: it does nothing yet. */
export class xmAdMgr extends Singleton {
  static get inst(): xmAdMgr {
    return xmAdMgr.getInstance(Channel.XM);
  }

  showBanner(_view: BaseView): void {}
  hideBanner(_view: BaseView): void {}
  showInsert(_view: BaseView): void {}
  hideInsert(_view: BaseView): void {}
}
