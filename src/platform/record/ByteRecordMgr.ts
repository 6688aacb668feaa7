import { Channel } from '../../foundation/channels/Channel';
import { Singleton } from '../../foundation/Singleton';

/** Records the screen on ByteDance. Still to come: it does nothing yet. */
export class ByteRecordMgr extends Singleton {
  static get inst(): ByteRecordMgr {
    return ByteRecordMgr.getInstance(Channel.BYTE);
  }

  shareRecord(_report?: string | null, _cb?: (nothing: undefined, shared: true) => void, _failed?: () => void): void {}

  tryRecord(): void {}
  _stopRecord(): void {}
}
