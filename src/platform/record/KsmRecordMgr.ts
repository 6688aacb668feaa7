import { Channel } from '../../foundation/channels/Channel';
import { Singleton } from '../../foundation/Singleton';

/** Records the screen on Kuaishou. Still to come: it does nothing yet. */
export class KsmRecordMgr extends Singleton {
  static get inst(): KsmRecordMgr {
    return KsmRecordMgr.getInstance(Channel.KS_M);
  }

  shareRecord(_report: string, _published: () => void): void {}

  tryRecord(): void {}
  _stopRecord(): void {}
}
