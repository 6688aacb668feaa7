import { Singleton } from '../foundation/Singleton';

export interface RoomServer {
  readonly url: string;
}

/** The kind of room in which friends hold out together. */
export const CO_OP_ROOM = 1;

/** The line to the room server. Still to come: it connects to nothing yet, so it never calls back. */
export class NetMgr extends Singleton {
  /** The player's id at the game server. */
  openid = '';
  /** The room that the player is in; 0 for none. */
  roomid = 0;
  roomServer: RoomServer | undefined;

  static get inst(): NetMgr {
    return NetMgr.getInstance();
  }

  connectRoom(_server: RoomServer, _openid: string, _connected: () => void): void {}
  connectByServer(_server: RoomServer, _connected: () => void): void {}
  createRoom(_openid: string, _roomType: number): void {}
  enterRoom(_roomId: string): void {}
  closeConnect(): void {}
}
