import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';

/** Paces the full-screen ads of the channel IOS. Still to come: it does nothing yet. */
export class IosMgr extends Singleton {
  static get inst(): IosMgr {
    return IosMgr.getInstance(Channel.IOS);
  }

  init(): void {}

  setIsPlayVideo(_on: boolean, _key?: UI): void {}

  showFull(_key: UI): void {}
}
