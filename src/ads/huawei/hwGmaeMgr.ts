import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../shell/views/BaseView';

/** Places Huawei's ads on the screens. Still to come: it does nothing yet. */
export class hwGmaeMgr extends Singleton {
  static get inst(): hwGmaeMgr {
    return hwGmaeMgr.getInstance(Channel.HW);
  }

  showOppoNative(_view: BaseView): void {}
  hideOppoNative(_view: BaseView): void {}
  showInsert(_key: UI): void {}
  hideShowInsert(_key: UI): void {}
}
