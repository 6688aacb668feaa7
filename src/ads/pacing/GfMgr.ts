import { Channel } from '../../foundation/channels/Channel';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';

/** Paces the full-screen ads of the channel GF. Still to come: it does nothing yet. */
export class GfMgr extends Singleton {
  static get inst(): GfMgr {
    return GfMgr.getInstance(Channel.GF);
  }

  init(): void {}

  setIsPlayVideo(_on: boolean, _key?: UI): void {}

  showFull(_key: UI): void {}
}
