import type { Node } from '../../engine/tree/Node';
import { Channel } from '../../foundation/channels/Channel';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../shell/views/BaseView';

/** Places OPPO's ads on the screens. Still to come: it does nothing yet. */
export class OppoMgr extends Singleton {
  static get inst(): OppoMgr {
    return OppoMgr.getInstance(Channel.OPPO);
  }

  showOppoNative(_view: BaseView): void {}
  hideOppoNative(_view: BaseView): void {}
  showGameNative(_button: Node): void {}
  hideGameNative(): void {}
}
