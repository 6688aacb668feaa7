import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';

/** Paces the full-screen ads of the channel KS_M. Still to come: it does nothing yet. */
export class KsMgr extends Singleton {
  static get inst(): KsMgr {
    return KsMgr.getInstance(Channel.KS_M);
  }

  init(): void {}

  setIsPlayVideo(_on: boolean, _key?: UI): void {}

  showFull(_key: UI): void {}
}
