import { Lg } from '../../foundation/define/Language';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { KeyMgr } from '../../menus/keys/KeyMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { NetMgr } from '../NetMgr';

/** Milliseconds in which a request should be answered. Until then a second tap would only take a second key. */
const ANSWER_TIME = 3000;
/** So long nobody wonders whether the tap was felt. */
const SECONDS_UNTIL_REMINDER = 1;

/** The key that the owner pays for a match, or for sending somebody away. Who gets neither gets it back. */
export class RoomKey {
  /** It is paid, and what it was for hasn't come yet: the next request needs none. */
  isPaid = false;
  private requestedAt = 0;

  /** `changed` shows the keys that are left. */
  constructor(private readonly changed: () => void) {}

  /** Sends a request that costs a key. It may be lost on its way: then the player pays nothing for another one. */
  payFor(request: () => boolean): void {
    if (sinceStamp(this.requestedAt) < ANSWER_TIME) return FlashTextMgr.toast(Lg.ROOM.STARTING);
    if (!NetMgr.inst.isRoomConnectOK()) {
      NetMgr.inst.showConnectClosed();
      return FlashTextMgr.toast(Lg.CONNECTING);
    }
    const send = (): void => {
      this.isPaid = true;
      if (request()) this.awaitAnswer();
      else this.giveBack();
      this.changed();
    };
    if (this.isPaid) send();
    else KeyMgr.inst.showUseKey(send);
  }

  /** The server has told something new. */
  onAnswer(): void {
    this.requestedAt = 0;
  }

  giveBack(): void {
    if (this.isPaid) KeyMgr.inst.addKeyCount(1);
    this.isPaid = false;
  }

  private awaitAnswer(): void {
    this.requestedAt = Date.now();
    const remind = (): void => {
      if (this.requestedAt) FlashTextMgr.toast(Lg.CONNECTING);
    };
    TimerMgr.inst.once(SECONDS_UNTIL_REMINDER, remind, this);
  }
}
