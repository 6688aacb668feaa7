import type { LimitConfig } from '../../foundation/channels/LimitConfig';
import type { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import type { SuggestItem } from '../../platform/sdk/Kavo';

/** What belongs to the whole run of the game. Still to come: it does nothing yet. */
export class GameMgr extends Singleton {
  popUPClose = false;
  loadFinish = false;
  dcList: SuggestItem[] = [];
  kavoSdkOpenId = '';
  sensitiveAdUser = true;

  static get inst(): GameMgr {
    return GameMgr.getInstance();
  }

  init(): void {}
  setLimitConfig(_config?: LimitConfig | null): void {}
  getPlayGameTime(): number {
    return 0;
  }
  showWXInsertAd(_key: UI): void {}
  showByteInsertAd(_key?: UI): void {}
}
