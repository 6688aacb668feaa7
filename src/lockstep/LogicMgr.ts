import { Singleton } from '../foundation/Singleton';

/** The front of the online game. Still to come: it does nothing yet. */
export class LogicMgr extends Singleton {
  /** The room that a friend's link leads to. */
  friendRoomId: string | undefined;
  /** The player is in an online match. */
  isNet = false;
  /** That match has begun. */
  isPlay = false;

  static get inst(): LogicMgr {
    return LogicMgr.getInstance();
  }

  removeFriendRoom(): void {
    this.friendRoomId = undefined;
  }

  /** Ends the match. */
  reset(): void {}
}
