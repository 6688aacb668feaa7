import { Singleton } from '../foundation/Singleton';

/** Hands the room server's messages to their readers. Still to come: it does nothing yet. */
export class MsgMgr extends Singleton {
  static get inst(): MsgMgr {
    return MsgMgr.getInstance();
  }

  init(): void {}
}
