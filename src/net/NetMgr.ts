import {
  writeAction,
  writeBecomeCamp,
  writeBecomeMonster,
  writeChat,
  writeCreateRoom,
  writeEndGame,
  writeEnterRoom,
  writeExitRoom,
  writeFrameAsync,
  writeKickUser,
  writeLoginRoom,
  writeReconnectRoom,
  writeStartGame,
} from '../../generated/msg';
import { MATCH_CLOSE_TIME } from '../foundation/define/Const';
import { EventMgr } from '../foundation/events/EventMgr';
import { Evt } from '../foundation/events/Evt';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { FAILED, isRefusal } from '../foundation/http/HttpResult';
import { Singleton } from '../foundation/Singleton';
import { Block, BlockMgr } from '../foundation/time/BlockMgr';
import { sinceStamp } from '../foundation/time/sinceStamp';
import { LogUtils } from '../foundation/utils/LogUtils';
import type { RoomLink } from '../lockstep/above';
import { LogicMgr } from '../lockstep/LogicMgr';
import { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import { Connection } from './Connection';
import { ownLooks } from './ownLooks';
import { forgetRoom, rememberRoom } from './ownRoom';
import { encode } from './protocol/CmdPacket';
import { LONGEST_SILENCE_IN_MATCH_MS, MSG, type ROOM_TYPE } from './protocol/MsgDefine';
import type { Action } from './protocol/messages';

export interface RoomServer {
  readonly url: string;
}

const MILLISECONDS_BETWEEN_RECONNECTS = 3000;
const MILLISECONDS_TO_ANSWER = 8000;
/** After so many vain tries the room server may be gone for good, and not only out of reach for a while. */
const TRIES_UNTIL_DOUBT = 3;

/**
 * The one client of the room server: it holds the line, sends all requests and comes back when the line is lost. Those
 * that a screen waits for tell whether they went out. What the server says goes to `MsgMgr`, by `ROOM_MESSAGE`.
 */
export class NetMgr extends Singleton implements RoomLink {
  declare static readonly inst: NetMgr;
  /** The player's id at the game server. */
  openid = '';
  userid = 0;
  /** The room that the player is in; 0 for none. */
  roomid = 0;
  roomServer: RoomServer | undefined;
  isSingle = false;
  /** By the clock, in milliseconds: when the owner last asked to start. */
  startMatchTime = 0;
  /** A room was asked for. Only then may one open that the player isn't in yet. */
  private awaitsRoom = false;
  /** The player has left his room for another one. On a lost line nobody has heard of it. */
  private hasLeft = false;
  private connection: Connection | undefined;
  private loginCallBack: (() => void) | undefined;
  /** Looks for a place on another room server. Until the player has his room, this one may say that it has none, or end. */
  elsewhere: (() => void) | undefined;
  private reconnectedAt = 0;
  /** The line has been opened anew, and nothing is known of the room yet. */
  isReturning = false;
  /** How often the line was opened anew since the room server was last heard. */
  private vainTries = 0;
  /** By the clock, in milliseconds: when the player was last known to be in his room. */
  private seenAt = Date.now();

  connectRoom(server: RoomServer, _openid: string, connected: () => void): void {
    this.roomServer = server;
    this.connectByServer(server, connected);
  }

  /** `connected` runs once the room server knows the player. */
  connectByServer({ url }: RoomServer, connected: () => void): void {
    this.loginCallBack = connected;
    this.elsewhere = undefined;
    this.connection?.end();
    const connection = new Connection(url, {
      opened: () => this.login(),
      received: (bytes) => EventMgr.inst.fire(Evt.ROOM_MESSAGE, bytes),
      lost: () => this.showConnectClosed(),
      closed: () => {
        EventMgr.inst.fire(Evt.SOCKET_CLOSE);
        if (this.connection !== connection) return;
        if (this.isOnTheWay) this.giveUpConnecting();
        // Until the next heartbeat finds the line lost, a match would stand still, or begin without the player.
        else if (this.roomid) this.showConnectClosed();
      },
    });
    this.connection = connection;
  }

  loginSuccess(): void {
    this.vainTries = 0;
    const connected = this.loginCallBack;
    this.loginCallBack = undefined;
    connected?.();
  }

  /** A room was asked for, and may still come. */
  get isOnTheWay(): boolean {
    return this.awaitsRoom || (this.loginCallBack !== undefined && !this.roomid);
  }

  isRoomConnectOK(): boolean {
    return this.connection?.canSend ?? false;
  }

  /** The player is in a room that doesn't hear him now. */
  get isAway(): boolean {
    return this.roomid !== 0 && !this.isRoomConnectOK();
  }

  /** His place in a match is gone by now, whatever the room server does. */
  get wasAwayTooLong(): boolean {
    return sinceStamp(this.seenAt) > LONGEST_SILENCE_IN_MATCH_MS;
  }

  reset(): void {
    this.closeConnect();
  }

  closeConnect(): void {
    if (this.roomid) forgetRoom();
    this.leaveRoom();
    this.connection?.end();
    this.connection = undefined;
  }

  /** A server that echoes but never tells how the room is has missed the question. */
  onHeart(): void {
    this.connection?.onHeart();
    if (this.roomid) rememberRoom(this.roomid);
    if (!this.isReturning) this.seenAt = Date.now();
    else if (sinceStamp(this.reconnectedAt) > MILLISECONDS_TO_ANSWER) this.reconnect();
  }

  /** The room server has told how the player's room is. */
  hearOfRoom(): void {
    this.isReturning = false;
  }

  /** Gives up a line that may only look open. */
  heartTimeout(): void {
    this.connection?.cut();
  }

  /** The line is lost: opens a new one to the same room server, as long as the player is in a room. */
  showConnectClosed(): void {
    if (this.isSingle || sinceStamp(this.reconnectedAt) < MILLISECONDS_BETWEEN_RECONNECTS) return;
    if (!this.roomid) {
      LogUtils.error('没有进入房间 不重连');
      if (this.isOnTheWay) this.giveUpConnecting();
      this.connection?.stopHeart();
      return;
    }
    this.reconnect();
  }

  /** Another page of the player's was in this room, or is still. */
  returnTo(roomid: number, server: RoomServer): void {
    this.closeConnect();
    rememberRoom(roomid);
    this.roomid = roomid;
    this.roomServer = server;
    this.reconnect();
  }

  reconnect(): void {
    if (!this.roomServer) return;
    this.reconnectedAt = Date.now();
    this.isReturning = true;
    this.connectByServer(this.roomServer, () => this.askForRoom());
    if (++this.vainTries > TRIES_UNTIL_DOUBT) this.lookForRoom();
  }

  /** Asks the game server where the room is: it may have moved, or be gone with its server. */
  private lookForRoom(): void {
    const { roomid } = this;
    HttpMgr.inst.getRoomInfo(roomid, (result) => {
      if (this.roomid !== roomid || !this.vainTries) return;
      if (result.ws) this.roomServer = { url: result.ws };
      if (!isRefusal(result)) return;
      // Who asks for it again and again would seem to try out numbers.
      this.vainTries = 0;
      EventMgr.inst.fire(Evt.ROOM_GONE);
    });
  }

  /** Asks how the room is, and whether its match has begun. The screens do so again and again. */
  checkStart(): void {
    if (!BlockMgr.inst.isBlock(Block.CHECK_GAME_START)) this.askForRoom();
  }

  /** Who comes from the match of the room `after` is led to the friends who have done so before him. */
  createRoom(openid: string, type: ROOM_TYPE, after = 0): void {
    this.awaitsRoom = true;
    this.sendIfOpen(MSG.CREATE_ROOM, encode(writeCreateRoom, { openid, type, after, ...ownLooks() }));
  }

  enterRoom(roomid: number | string): void {
    this.awaitsRoom = true;
    const request = { roomid: Number(roomid), openid: this.openid, ...ownLooks() };
    this.sendIfOpen(MSG.ENTER_ROOM, encode(writeEnterRoom, request));
  }

  /** The room server has let the player in, unless he has turned away meanwhile: then it is somebody else's news. */
  takeRoom(roomid: number): boolean {
    if (this.awaitsRoom) this.roomid = roomid;
    this.awaitsRoom = this.hasLeft = false;
    if (this.roomid !== roomid) return false;
    this.seenAt = Date.now();
    rememberRoom(roomid);
    return true;
  }

  /** Tells whether the player may still find a place on another room server. */
  goElsewhere(): boolean {
    const { elsewhere } = this;
    if (!elsewhere) return false;
    this.closeConnect();
    elsewhere();
    return true;
  }

  /** There is no such room, or no place in it. */
  missRoom(): void {
    this.awaitsRoom = false;
    // Or his friends in the one before would go on waiting for him.
    if (this.hasLeft) this.sayGoodbye();
  }

  /** Whatever the line does, the player is in no room any more, and none comes back by itself. */
  exitRoom(): void {
    forgetRoom();
    this.leaveRoom();
    this.hasLeft = true;
    if (this.isRoomConnectOK()) {
      this.sayGoodbye();
      this.connection?.stopHeart();
    } else this.closeConnect();
    LogicMgr.inst.removeFriendRoom();
  }

  startGame(): boolean {
    const isSent = this.send(MSG.START_GAME, encode(writeStartGame, { type: MSG.START_GAME }));
    if (isSent) this.startMatchTime = Date.now();
    return isSent;
  }

  becomeMonster(isMonster: number): boolean {
    return this.send(MSG.BECOME_MONSTER, encode(writeBecomeMonster, { type: 1, isMonster }));
  }

  becomeCamp(camp: number): boolean {
    return this.send(MSG.BECOME_CAMP, encode(writeBecomeCamp, { type: 1, camp }));
  }

  kickUser(userid: number): boolean {
    return !this.isSingle && this.send(MSG.KICK_USER, encode(writeKickUser, { userid }));
  }

  sendChat(msgid: number): boolean {
    return !this.isSingle && this.send(MSG.CHAT, encode(writeChat, { msgid }));
  }

  sendAction(action: Action): void {
    if (!this.isSingle) this.send(MSG.USER_ACTION, encode(writeAction, action));
  }

  frameSync(start: number): void {
    if (!this.isSingle) this.send(MSG.FRAME_CHECK, encode(writeFrameAsync, { start }));
  }

  exitGame(): void {
    // Also on a line that is down: who has left isn't led back by his next page.
    forgetRoom();
    if (this.isSingle || !this.send(MSG.EXIT_GAME, encode(writeEndGame, { type: MSG.EXIT_GAME }))) return;
    LogicMgr.inst.removeFriendRoom(this.roomid);
  }

  /** Seconds until a player may leave who has just asked for a match. */
  getMatchCloseTime(): number {
    return Math.max(0, Math.ceil(MATCH_CLOSE_TIME - sinceStamp(this.startMatchTime) / 1000));
  }

  private sayGoodbye(): void {
    this.sendIfOpen(MSG.EXIT_ROOM, encode(writeExitRoom, { type: MSG.EXIT_ROOM }));
  }

  private leaveRoom(): void {
    this.roomid = 0;
    this.isReturning = this.awaitsRoom = false;
    this.loginCallBack = this.elsewhere = undefined;
  }

  private login(): void {
    const { token } = HttpMgr.inst;
    this.connection?.send(MSG.LOGIN, encode(writeLoginRoom, { userid: this.userid, token }));
  }

  /** Nobody waits for a screen that will never come. */
  private giveUpConnecting(): void {
    if (this.goElsewhere()) return;
    this.closeConnect();
    FlashTextMgr.toast(FAILED.error.msg);
  }

  private askForRoom(): void {
    const { roomid, openid } = this;
    const start = LogicMgr.inst.realityCore?.curaction ?? 0;
    this.send(MSG.CONNECT_SUCCESS, encode(writeReconnectRoom, { start, roomid, openid, ...ownLooks() }));
  }

  /** A lost line is opened anew instead; the request isn't repeated. */
  private send(type: MSG, body: Uint8Array): boolean {
    if (this.sendIfOpen(type, body)) return true;
    if (!this.connection || this.connection.isLost) this.showConnectClosed();
    return false;
  }

  private sendIfOpen(type: MSG, body: Uint8Array): boolean {
    if (!this.isRoomConnectOK()) return false;
    this.connection?.send(type, body);
    return true;
  }
}

// For the console.
Object.assign(globalThis, { NetMgr });
