import { Singleton } from '../foundation/Singleton';
import type { RoomLink } from '../lockstep/above';
import type { ROOM_TYPE } from './protocol/MsgDefine';
import type { Action } from './protocol/messages';

export interface RoomServer {
  readonly url: string;
}

/** The line to the room server. Still to come: it connects to nothing yet, so it never calls back. */
export class NetMgr extends Singleton implements RoomLink {
  /** The player's id at the game server. */
  openid = '';
  /** The room that the player is in; 0 for none. */
  roomid = 0;
  roomServer: RoomServer | undefined;
  isSingle = false;

  static get inst(): NetMgr {
    return NetMgr.getInstance();
  }

  connectRoom(_server: RoomServer, _openid: string, _connected: () => void): void {}
  connectByServer(_server: RoomServer, _connected: () => void): void {}
  createRoom(_openid: string, _roomType: ROOM_TYPE): void {}
  enterRoom(_roomId: string): void {}
  closeConnect(): void {}
  reset(): void {}
  sendAction(_action: Action): void {}
  frameSync(_start: number): void {}

  isRoomConnectOK(): boolean {
    return false;
  }
}
