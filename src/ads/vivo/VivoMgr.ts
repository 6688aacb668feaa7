import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../shell/views/BaseView';

/** Places vivo's ads on the screens. Still to come: it does nothing yet. */
export class VivoMgr extends Singleton {
  static get inst(): VivoMgr {
    return VivoMgr.getInstance(Channel.VIVO);
  }

  showBanner(_view: BaseView, _key: UI): void {}
  hideBanner(_key: UI): void {}
  setInsertState(_isAllowed: boolean): void {}
  showInsertNative(_key: UI): void {}
  hideInserNative(_key: UI): void {}
}
