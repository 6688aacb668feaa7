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
  userid = 0;
  /** The room that the player is in; 0 for none. */
  roomid = 0;
  roomServer: RoomServer | undefined;
  isSingle = false;
  /** By the clock, in milliseconds: when the owner last asked to start. */
  startMatchTime = 0;

  static get inst(): NetMgr {
    return NetMgr.getInstance();
  }

  connectRoom(_server: RoomServer, _openid: string, _connected: () => void): void {}
  connectByServer(_server: RoomServer, _connected: () => void): void {}
  /** The room server knows the player now. */
  loginSuccess(): void {}
  closeConnect(): void {}
  reset(): void {}
  isRoomConnectOK(): boolean {
    return false;
  }

  heartBeat(): void {}
  onHeart(): void {}
  heartTimeout(): void {}
  showConnectClosed(): void {}
  /** Asks the room server how the room is, and whether its match has begun. */
  checkStart(): void {}

  createRoom(_openid: string, _roomType: ROOM_TYPE): void {}
  enterRoom(_roomId: number | string): void {}
  exitRoom(): void {}
  startGame(): void {}
  becomeMonster(_isMonster: number): void {}
  becomeCamp(_camp: number): void {}
  kickUser(_userid: number): void {}
  sendChat(_msgid: number): void {}
  sendAction(_action: Action): void {}
  frameSync(_start: number): void {}
  exitGame(): void {}
  /** Seconds until a player may leave who has just asked for a match. */
  getMatchCloseTime(): number {
    return 0;
  }
}
