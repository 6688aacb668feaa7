import type { ROOM_TYPE } from '../../net/protocol/MsgDefine';
import type { Action, User } from '../../net/protocol/messages';

/** All that is needed to play a match again. Debug builds keep the last one on the device. */
export interface ReplayRecord {
  readonly seed: number;
  /** Of the map. */
  readonly path: string;
  readonly users: readonly User[];
  /** How many of them were present. */
  readonly playerLength: number;
  readonly roomtype: ROOM_TYPE;
  readonly roomid: number;
  /** The debug panel's actions worked. */
  readonly debug?: number;
  readonly actions: readonly Action[];
  readonly serverFrame: number;
  readonly roleIndex: number;
}

const NO_ACTIONS: readonly Action[] = [];

/** What one client has heard from the room server so far, and so how far its core may step. */
export class ActionStream {
  /** The core steps while its frame is below this. */
  serverFrame = 0;
  /** How many steps the front has to make up. */
  offsetFrame = 0;
  /** How many actions the server says that it has relayed. */
  serverAction = 0;
  /** The first action that isn't filed yet. */
  curaction = 0;
  isReplay = false;
  /** By `msgIndex`; one that is missing is a hole. */
  readonly actions: Action[] = [];
  private readonly frames = new Map<number, Action[]>();

  announce(serverFrame: number, ownFrame: number): void {
    this.serverFrame = serverFrame;
    this.offsetFrame = serverFrame - ownFrame;
  }

  file(actions: readonly Action[]): void {
    for (const action of actions) this.setFrame(action.frame, action);
    while (this.actions[this.curaction]) this.curaction++;
  }

  /** Of two copies the first one counts. */
  setFrame(frame: number, action: Action): void {
    if (this.isReplay || this.actions[action.msgIndex]) return;
    this.actions[action.msgIndex] = action;
    const list = this.frames.get(frame);
    if (list) list.push(action);
    else this.frames.set(frame, [action]);
  }

  actionsAt(frame: number): Iterable<Action> {
    return this.frames.get(frame) ?? NO_ACTIONS;
  }

  /** An action that is missing may belong to this very frame. */
  allows(frame: number): boolean {
    return frame < this.serverFrame && (this.curaction >= this.serverAction || this.curaction in this.actions);
  }
}
