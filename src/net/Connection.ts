import { writeHeart } from '../../generated/msg';
import { openSocket, type Socket } from '../engine/host/socket';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { encode, joinCmd } from './protocol/CmdPacket';
import { MSG } from './protocol/MsgDefine';

export const WebSocketState = { CONNECTING: 0, OPEN: 1, CLOSING: 2, CLOSED: 3 } as const;

const SECONDS_BETWEEN_BEATS = 3;
/** A room server that echoes nothing for so long is gone, though the line may still look open. */
const SECONDS_UNTIL_SILENT = 5;
/** A phone that changes its network may wait minutes for a line that never opens. */
const SECONDS_UNTIL_OPEN = 10;
const HEART_RANGE = 100_000;

export interface ConnectionEvents {
  opened(): void;
  received(bytes: Uint8Array): void;
  /** Comes for every connection, also for one that has been replaced. */
  closed(): void;
  /** A beat has found the line lost. */
  lost(): void;
}

/**
 * One line to a room server, with its heartbeat. When it ends, its timers end with it, and of what still arrives only
 * the close is told. So nothing of an old line reaches the one after it.
 */
export class Connection {
  /** The owner of the time-outs, which end when the server is heard: the heart itself outlives them. */
  private readonly echoes = {};
  private socket: Socket | undefined;
  private hasEnded = false;

  constructor(
    url: string,
    private readonly events: ConnectionEvents,
  ) {
    const ifCurrent = (tell: () => void) => {
      if (!this.hasEnded) tell();
    };
    this.socket = openSocket(url, {
      opened: () =>
        ifCurrent(() => {
          this.startHeart();
          events.opened();
        }),
      received: (bytes) => ifCurrent(() => events.received(bytes)),
      closed: () => events.closed(),
    });
    // It beats from the beginning, or nobody would notice a line that never opens.
    this.startHeart();
    TimerMgr.inst.once(SECONDS_UNTIL_OPEN, () => this.cut(), this.echoes);
  }

  get canSend(): boolean {
    return this.socket?.readyState === WebSocketState.OPEN;
  }

  get isLost(): boolean {
    return !this.socket || this.socket.readyState === WebSocketState.CLOSED;
  }

  send(type: MSG, body: Uint8Array = new Uint8Array()): void {
    this.socket?.send(joinCmd({ type, body }));
  }

  heartBeat(): void {
    if (this.isLost) return this.events.lost();
    if (!this.canSend) return;
    this.send(MSG.HEART, encode(writeHeart, { type: Date.now() % HEART_RANGE }));
    TimerMgr.inst.once(SECONDS_UNTIL_SILENT, () => this.cut(), this.echoes);
  }

  /** The server lives. */
  onHeart(): void {
    TimerMgr.inst.removeByHost(this.echoes);
  }

  /** Gives the silent server up. The heart goes on, and its next beat finds the line lost. */
  cut(): void {
    this.onHeart();
    this.socket?.close();
    this.socket = undefined;
  }

  private startHeart(): void {
    this.stopHeart();
    TimerMgr.inst.loop(SECONDS_BETWEEN_BEATS, () => this.heartBeat(), this);
  }

  stopHeart(): void {
    this.onHeart();
    TimerMgr.inst.removeByHost(this);
  }

  end(): void {
    this.hasEnded = true;
    this.stopHeart();
    this.cut();
  }
}
