import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { NetMgr } from '../NetMgr';
import type { Room } from '../protocol/messages';
import { enterRoomOf, leaveRoad } from './roomRoads';
import { roomScreenOf } from './roomScreens';

const SECONDS_TO_SAY_GOODBYE = 0.2;
const SECONDS_AFTER_CLOSE = 0.05;

/** Who waits alone is led into the room that the server has found for him. It may lie on another server. */
export class MatchedRoom {
  constructor(private readonly room: Room) {}

  enter(): void {
    // Between two rooms he is in none for a moment, which the road to the first one would take for its own failure.
    leaveRoad();
    NetMgr.inst.exitGame();
    TimerMgr.inst.once(SECONDS_TO_SAY_GOODBYE, () => this.change());
  }

  private change(): void {
    if (!this.isAwaited()) return;
    const go = (): void => void TimerMgr.inst.once(SECONDS_AFTER_CLOSE, () => this.ask());
    // A line that has broken meanwhile tells of no close any more.
    const isOpen = NetMgr.inst.isRoomConnectOK();
    if (isOpen) EventMgr.inst.once(Evt.SOCKET_CLOSE, go);
    NetMgr.inst.reset();
    if (!isOpen) go();
  }

  private ask(): void {
    if (this.isAwaited()) enterRoomOf(this.room.roomid, () => this.isAwaited());
  }

  /** The player can leave at any time, by closing the screen that says "matching". */
  private isAwaited(): boolean {
    return ViewMgr.inst.isShow(roomScreenOf(this.room.type));
  }
}
