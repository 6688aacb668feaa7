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
/** By so much each further pause is longer until the way back to a room is asked for again. */
const SECONDS_MORE = 2;

/**
 * A way into a room, whose screen opens when the room server has answered. Until then the player reads that the game
 * connects, and what fails or takes too long ends in a toast. Who chooses another way leaves this one.
 */
class Road {
  private static current: Road | undefined;
  protected isAsking = true;
  protected seconds = 0;

  constructor() {
    Road.leave();
    if (NetMgr.inst.isOnTheWay) NetMgr.inst.closeConnect();
    Road.current = this;
    TimerMgr.inst.loop(1, this.look, this);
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
    LogicMgr.inst.removeFriendRoom();
    if (NetMgr.inst.isOnTheWay) NetMgr.inst.closeConnect();
    FlashTextMgr.toast(msg);
    this.look();
  }

  /** Another second has passed without an answer. */
  protected wait(): void {
    if (this.seconds === MOST_SECONDS) this.fail(FAILED.timeout.msg);
    else this.sayThatItConnects();
    if (this.seconds === SECONDS_TO_BE_NAMED && !HttpMgr.inst.loggedInAs) HttpMgr.inst.callForLogin();
  }

  /** Once he has read that it takes too long, that's enough. */
  protected sayThatItConnects(): void {
    if (this.seconds < MOST_SECONDS && this.seconds % SECONDS_BETWEEN_WORDS === 1) FlashTextMgr.toast(Lg.CONNECTING);
  }

  private look(): void {
    if (this.isAsking || NetMgr.inst.isOnTheWay || NetMgr.inst.isReturning) {
      this.seconds++;
      return this.wait();
    }
    TimerMgr.inst.removeByHost(this);
    if (NetMgr.inst.roomid) return;
    // A room's screen that was kept open for another one would wait in none.
    closeRooms();
    const lost = lostRoom();
    if (lost) returnToRoom(lost);
  }
}

/**
 * Back to where the player was when his last page ended: in a room that waits for him, or in the middle of a match. Until
 * that is settled the game server is asked again, ever more seldom, and after a while without a word.
 */
class WayBack extends Road {
  private pause = SECONDS_TO_BE_NAMED;
  private nextTry = SECONDS_TO_BE_NAMED;

  constructor(private readonly roomid: number) {
    super();
    this.ask(() => this.request());
  }

  protected override wait(): void {
    if (!this.isAsking) return super.wait();
    if (!this.isWanted) return leaveRoad();
    if (this.seconds === MOST_SECONDS) FlashTextMgr.toast(FAILED.timeout.msg);
    else this.sayThatItConnects();
    if (this.seconds < this.nextTry) return;
    this.pause += SECONDS_MORE;
    this.nextTry += this.pause;
    if (HttpMgr.inst.loggedInAs) this.request();
    else HttpMgr.inst.callForLogin();
  }

  /** He may have begun a game alone, or another page of his has found out what has become of his room. */
  private get isWanted(): boolean {
    return lostRoom() === this.roomid && !playsAlone();
  }

  private request(): void {
    HttpMgr.inst.getRoomInfo(this.roomid, (result) => {
      const isSettled = Boolean(result.ws) || isRefusal(result);
      if (!isSettled || !this.isWanted || !this.arrive()) return;
      this.seconds = 0;
      if (result.ws) NetMgr.inst.returnTo(this.roomid, { url: result.ws });
      else tellOfLostRoom();
    });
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

/** To the room that the player has lost with his last page. */
export function returnToRoom(roomid: number): void {
  if (HttpMgr.inst.hasServer) new WayBack(roomid);
}

/** There is no way back. An invitation that has waited for the answer is followed now. */
export function tellOfLostRoom(reason: string = Lg.ROOM.ROOM_MISS): void {
  forgetRoom();
  if (LogicMgr.inst.friendRoomId) EventMgr.inst.fire(Evt.NOTIFY_ENTER_NET_ROOM);
  else FlashTextMgr.show(reason);
}
