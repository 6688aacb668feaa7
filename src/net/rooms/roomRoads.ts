import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { HttpMgr } from '../../foundation/http/HttpMgr';
import { FAILED, type HttpResult, isRefusal } from '../../foundation/http/HttpResult';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { NetMgr, type RoomServer } from '../NetMgr';
import { forgetRoom, lostRoom } from '../ownRoom';
import type { ROOM_TYPE } from '../protocol/MsgDefine';
import { closeRooms, playsAlone } from './roomScreens';

const MOST_SECONDS = 10;
const SECONDS_BETWEEN_WORDS = 3;
/** So long whoever names the player at the start, as the operator does, may still be about to. */
const SECONDS_TO_BE_NAMED = 3;
/** So long a room server may be full, about to end or gone before every game server knows. */
const SECONDS_UNTIL_KNOWN = 2.5;
/** After a vain try to come back to a room. Each further pause is so much longer. */
const SECONDS_UNTIL_NEXT_TRY = 4;

/**
 * A way into a room, whose screen opens when the room server has answered. Until then the player reads that the game
 * connects, and what fails or takes too long ends in a toast. Who chooses another way leaves this one.
 */
class Road {
  private static current: Road | undefined;
  private isAsking = true;
  private seconds = 0;

  /** `failed` runs when it has led nowhere. */
  constructor(private readonly failed?: () => void) {
    Road.leave();
    if (NetMgr.inst.isOnTheWay) NetMgr.inst.closeConnect();
    Road.current = this;
    TimerMgr.inst.loop(1, this.look, this);
  }

  /** The player has chosen no other since. */
  get isLatest(): boolean {
    return Road.current === this;
  }

  static leave(): void {
    if (Road.current) TimerMgr.inst.removeByHost(Road.current);
    Road.current = undefined;
  }

  /** The game server is asked as soon as it knows who asks, and again if it turns out to have forgotten him. */
  ask(request: () => void): void {
    const http = HttpMgr.inst;
    const go = (): void => {
      if (Road.current !== this || !this.isAsking) return;
      http.atNextLogin(go);
      request();
    };
    http.whenLoggedIn(go);
  }

  /** The game server has answered. Tells whether anybody still waits for it. */
  arrive(): boolean {
    const isAwaited = Road.current === this && this.isAsking;
    this.isAsking = false;
    return isAwaited;
  }

  /** What the game server has answered was no longer true. */
  askLater(ask: () => void): void {
    this.isAsking = true;
    TimerMgr.inst.once(SECONDS_UNTIL_KNOWN, ask, this);
  }

  fail(msg: string): void {
    this.isAsking = false;
    // Until it is settled what has become of the player's own room, an invitation waits.
    if (!lostRoom()) LogicMgr.inst.removeFriendRoom();
    if (NetMgr.inst.isOnTheWay) NetMgr.inst.closeConnect();
    FlashTextMgr.toast(msg);
    this.look();
    this.failed?.();
  }

  private look(): void {
    if (this.isAsking || NetMgr.inst.isOnTheWay || NetMgr.inst.isReturning) {
      if (++this.seconds === MOST_SECONDS) this.fail(FAILED.timeout.msg);
      else if (this.seconds % SECONDS_BETWEEN_WORDS === 1) FlashTextMgr.toast(Lg.CONNECTING);
      if (this.seconds % SECONDS_TO_BE_NAMED === 0 && !HttpMgr.inst.loggedInAs) HttpMgr.inst.callForLogin();
      return;
    }
    TimerMgr.inst.removeByHost(this);
    // A room's screen that was kept open for another one would wait in none.
    if (!NetMgr.inst.roomid) closeRooms();
  }
}

/** From now on nobody hears what has become of it. */
export function leaveRoad(): void {
  Road.leave();
}

/** The player has turned elsewhere: what still comes of it leads him nowhere. */
export function turnBack(): void {
  Road.leave();
  const net = NetMgr.inst;
  if (net.isOnTheWay) net.closeConnect();
  else if (net.roomid) net.exitRoom();
}

/** After a match, with the number of its room: its players meet again in the new one. */
export function openNewRoom(type: ROOM_TYPE, after?: number): void {
  if (!HttpMgr.inst.hasServer) return FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  // The menu opens on the way, and would follow a link that was older than this wish.
  LogicMgr.inst.removeFriendRoom();
  const road = new Road();
  let isFirst = true;
  const ask = (): void => road.ask(() => HttpMgr.inst.getServerInfo(go, after));
  const go = ({ err, msg = FAILED.status.msg, server }: HttpResult<{ server: RoomServer }>): void => {
    if (!road.arrive()) return;
    if (err || !server) return road.fail(msg);
    const net = NetMgr.inst;
    if (net.roomid) net.exitRoom();
    net.connectRoom(server, net.openid, () => net.createRoom(net.openid, type, after));
    if (isFirst) net.elsewhere = () => road.askLater(ask);
    isFirst = false;
  };
  ask();
}

/** `isWanted` tells whether the player still waits for it when the game server has answered. */
export function enterRoomOf(roomid: number | string, isWanted = (): boolean => true): void {
  if (!HttpMgr.inst.hasServer) return FlashTextMgr.toast(Lg.MAIN.NET_NOT_OPEN);
  const road = new Road();
  const go = ({ err, msg = FAILED.status.msg, ws }: HttpResult<{ ws: string }>): void => {
    if (!road.arrive() || !isWanted()) return;
    if (err || !ws) return road.fail(msg);
    const net = NetMgr.inst;
    // Only now: a wrong number must not cost the room that the player is in.
    if (net.roomid) net.exitRoom();
    net.roomServer = { url: ws };
    net.connectByServer(net.roomServer, () => net.enterRoom(roomid));
  };
  road.ask(() => HttpMgr.inst.getRoomInfo(roomid, go));
}

/**
 * Back to where the player was when his last page ended: in a room that waits for him, or in the middle of a match. Until
 * that is settled he is led there again, ever more seldom, unless he has turned elsewhere.
 */
export function returnToRoom(roomid: number, pause = SECONDS_UNTIL_NEXT_TRY): void {
  if (!HttpMgr.inst.hasServer) return;
  const isWanted = (): boolean => road.isLatest && lostRoom() === roomid && !playsAlone();
  const again = (): void => void (isWanted() && returnToRoom(roomid, pause + SECONDS_UNTIL_NEXT_TRY));
  const road = new Road(() => TimerMgr.inst.once(pause, again));
  const go = (result: HttpResult<{ ws: string }>): void => {
    if (!road.arrive() || !isWanted()) return;
    if (result.ws) NetMgr.inst.returnTo(roomid, { url: result.ws });
    else if (isRefusal(result)) tellOfLostRoom();
    else road.fail(result.msg ?? FAILED.status.msg);
  };
  road.ask(() => HttpMgr.inst.getRoomInfo(roomid, go));
}

/** There is no way back. An invitation that has waited for the answer is followed now. */
export function tellOfLostRoom(reason: string = Lg.ROOM.ROOM_MISS): void {
  forgetRoom();
  if (LogicMgr.inst.friendRoomId) EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
  else FlashTextMgr.show(reason);
}
