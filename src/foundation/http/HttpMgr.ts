import type { HttpAnswer } from '../../engine/host/http';
import { EventMgr } from '../events/EventMgr';
import { Evt } from '../events/Evt';
import type { Owner } from '../Handler';
import { ConfigMgr } from '../tables/ConfigMgr';
import { sinceStamp } from '../time/sinceStamp';
import { LogUtils } from '../utils/LogUtils';
import { HttpApi, HttpBase, type HttpCallback, UNAUTHORIZED } from './HttpBase';
import type { HttpResult } from './HttpResult';

/** Milliseconds in which one call for a new login is enough. */
const RELOGIN_PAUSE = 3000;

/** Milliseconds after which an answer is no longer news: the phone may have slept meanwhile. */
const NEWS = 10_000;

const LOGIN_REPEATS = 3;
const LOGIN_REPEAT_DELAY = 15_000;

export interface LoginFields {
  token: string;
  openid: string;
  userid: number;
  user: {
    nickName?: string;
    avatarUrl?: string;
    /** The save record as JSON text. */
    data?: string;
    /** How many records the server has taken of this player. Some don't count them. */
    version?: number;
  };
}

/** Who the player is, for those who have to tell it to the room server. */
export interface Player {
  openid: string;
  userid: number;
}

/**
 * The game server: it knows the players, keeps a copy of their progress and tells where the room servers are. In a build
 * without one nothing is sent, and nobody is called back.
 */
export class HttpMgr extends HttpBase {
  declare static readonly inst: HttpMgr;
  /** Learns at every login who the player is. The room client takes this place. */
  player: Player = { openid: '', userid: 0 };

  /** The save record that the server has, as JSON text; null when it has none, undefined before the first login. */
  serverData: string | null | undefined;
  /** The id of the last login that succeeded: `serverData` is this id's record, and uploads take its place. */
  loggedInAs = '';
  /** Proves to the game's other servers who the player is. */
  token = '';

  private serverUrl = '';
  private requests = 0;
  private loginId = '';
  private loginErrors = 0;
  private lastRelogin = 0;
  private version?: number;
  private awaitingLogin: (() => void)[] = [];

  /** The address is put right in front of the path, so it ends with "/". */
  init(serverUrl: string): void {
    this.serverUrl = serverUrl;
  }

  get hasServer(): boolean {
    return this.serverUrl !== '';
  }

  /** The callback doesn't run when its owner is gone by then. */
  post(path: string, data?: object | null, cb?: HttpCallback | null, owner?: Owner): void {
    this.ask('doPost', path, data, cb, owner);
  }

  get(path: string, data?: object | null, cb?: HttpCallback | null, owner?: Owner): void {
    this.ask('doGet', path, data, cb, owner);
  }

  /** Runs as soon as the server knows the player: it refuses whoever asks before that. */
  whenLoggedIn(ask: () => void): void {
    if (this.loggedInAs) ask();
    else this.awaitingLogin.push(ask);
  }

  /** The server doesn't answer whom it has forgotten. The game logs in anew, and then he can ask again. */
  atNextLogin(ask: () => void): void {
    this.awaitingLogin.push(ask);
  }

  /** The id that was presented last is the player: a login under an earlier one is neither repeated nor taken over. */
  sendLogin(openid: string, cb?: HttpCallback<LoginFields>): void {
    this.enter(openid, () => this.sendLogin(openid), cb);
  }

  /** Kuaishou's players have their names from here, so the caller hears of every answer, also of a repeated login. */
  ksLogin(openid: string, cb?: HttpCallback<LoginFields>): void {
    this.enter(openid, () => this.ksLogin(openid, cb), cb);
  }

  /** After a login that has failed, here or at the host: a few times in a run, and not at once. */
  tryLoginLater(login: () => void): void {
    this.loginErrors++;
    if (this.loginErrors <= LOGIN_REPEATS) setTimeout(login, LOGIN_REPEAT_DELAY);
  }

  /** Calls for a new login, unless that has just happened. */
  callForLogin(): void {
    if (sinceStamp(this.lastRelogin) < RELOGIN_PAUSE) return;
    this.lastRelogin = Date.now();
    EventMgr.inst.fire(Evt.RELOGIN);
  }

  /** Asks again what the server has of the player who is logged in. Only a fresh answer counts. */
  lookAgain(seen: () => void): void {
    const id = this.loggedInAs;
    const askedAt = Date.now();
    this.post(HttpApi.Login, { openid: id }, (result: HttpResult<LoginFields>) => {
      if (result.err || this.loggedInAs !== id || sinceStamp(askedAt) > NEWS) return;
      this.takeLogin(id, result);
      // A server that has restarted may know the player by another number, and the token is good for that one alone.
      this.takePlayer(result);
      seen();
    });
  }

  sendWXLogin(code: string, cb?: HttpCallback<LoginFields>): void {
    this.post(HttpApi.WXLogin, { code, gameid: '' }, cb);
  }

  /**
   * A room server that has a place for a new room. Friends who come from a room's match, `after`, get the same one. The
   * rules keep those apart who would play different matches.
   */
  getServerInfo(cb?: HttpCallback<{ server: { url: string } }>, after?: number): void {
    this.post(HttpApi.ServerInfo, { after, rules: ConfigMgr.inst.matchRules }, cb);
  }

  /** The address of the room server that has this room. */
  getRoomInfo(roomid: number | string, cb?: HttpCallback<{ ws: string }>): void {
    this.post(HttpApi.GetRoomInfo, { roomid, rules: ConfigMgr.inst.matchRules }, cb);
  }

  /** Uploads the save record. A server that counts takes it only if none has come since the last look. */
  setData(str: string, cb?: HttpCallback<{ overtaken: boolean }>): void {
    this.serverData = str;
    this.post(HttpApi.SetData, { str, version: this.version }, cb);
    if (this.version !== undefined) this.version++;
  }

  /** Uploads a piece of a recorded game. */
  setFrameData(str: string, name: number | string, cb?: HttpCallback): void {
    this.post(HttpApi.SetFrameData, { str, name }, cb);
  }

  getDate(cb?: HttpCallback): void {
    this.get(HttpApi.Date, {}, cb);
  }

  /** Calls for a new login when the server no longer knows the player. */
  override onStateError({ status }: HttpAnswer): void {
    if (status !== UNAUTHORIZED) return;
    LogUtils.error('[HttpMgr] onStateError:', status);
    this.callForLogin();
  }

  private enter(openid: string, again: () => void, cb?: HttpCallback<LoginFields>): void {
    this.loginId = openid;
    const isCurrent = (): boolean => this.loginId === openid;
    this.post(HttpApi.Login, { openid }, (result: HttpResult<LoginFields>) => {
      if (result.err) this.tryLoginLater(() => isCurrent() && again());
      else if (isCurrent()) {
        this.takeLogin(openid, result);
        this.takePlayer(result);
      }
      cb?.(result);
      this.answerWaiting();
    });
  }

  private answerWaiting(): void {
    if (this.loggedInAs) for (const ask of this.awaitingLogin.splice(0)) ask();
  }

  /** Token and record change together, or an upload could overwrite a record that nobody has looked at. */
  private takeLogin(openid: string, { token, user }: HttpResult<LoginFields>): void {
    this.token = token ?? '';
    this.authorization = `bearer ${token}`;
    this.serverData = user?.data ?? null;
    this.version = user?.version;
    this.loggedInAs = openid;
  }

  private takePlayer({ openid, userid }: HttpResult<LoginFields>): void {
    this.player.openid = openid ?? '';
    this.player.userid = userid ?? 0;
  }

  /** Answers take the way over the event bus, which passes over callbacks whose owner is gone. */
  private ask(
    send: 'doGet' | 'doPost',
    path: string,
    data?: object | null,
    cb?: HttpCallback | null,
    owner?: Owner,
  ): void {
    if (!this.serverUrl) return;
    const key = `${path} ${++this.requests}`;
    if (cb) EventMgr.inst.once(key, cb, owner);
    const answered = (result: HttpResult): void => {
      // Never the whole answer: that of a login holds the token.
      LogUtils.log(`[HttpMgr] ${path} err:`, result.err);
      EventMgr.inst.fire(key, result);
    };
    this[send](this.serverUrl + path, data, answered).then(() => EventMgr.inst.removeByEvent(key));
  }
}
