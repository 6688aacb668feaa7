import { Api } from './Api';
import { Define, EPlat } from './constants';
import type { HostLogin, LaunchOptions } from './HostApp';
import { Log } from './Log';
import { LINE_FAULT, TIMED_OUT } from './Request';
import type { LoginReply } from './replies';

type GameId = number | string;
export type LoginCallback = (reply: LoginReply) => void;
type LoginApi = (gameId: GameId, gameName: string, callback: LoginCallback, openId?: GameId) => void;

/** What the server gets of a player whom the host has logged in. */
type Credentials = (login: HostLogin, launch: LaunchOptions) => object;

/** The hosts whose `login` tells all that the server needs, with the path of their login there. */
const HOST_LOGINS: readonly (readonly [EPlat, string, Credentials])[] = [
  [EPlat.WX, 'wxlogin', ({ code }, launch) => ({ code, ...linkOf(launch), scene: launch.scene })],
  [EPlat.QQ, 'qqlogin', ({ code }, { scene }) => ({ code, scene })],
  [EPlat.TT, 'ttlogin', ({ code, anonymousCode }, { scene }) => ({ code, anonymousCode, scene })],
  [EPlat.VIVO, 'vivologin', ({ data }) => ({ code: data?.token })],
  [EPlat.OPPO, 'oppologin', ({ data }) => ({ code: data?.token })],
  [EPlat.KS, 'ksLogin', ({ gameUserId }) => ({ account: gameUserId })],
  [EPlat.XM, 'xmLogin', ({ data }) => ({ uid: data?.appAccountId, code: data?.session })],
];

/** Their players log in through the host at every start. */
const ALWAYS_BY_HOST = [EPlat.QQ, EPlat.HW];

/** Huawei: the player doesn't log in. */
const HW_NO_LOGIN = 2012;

/** The host couldn't log the player in, or he didn't want it. */
const HOST_FAULT: LoginReply = { err: 1 };

/** So many times the server may refuse a stored id. Then the host's login takes its place. */
const MOST_REFUSALS = 3;

const MS = 1000;

/** Logs the player in at the operator's: by the id of an earlier login, or else through the host. */
export class Login {
  readonly loginApis = new Map<EPlat, LoginApi>();
  /** Seconds. It serves as the pause before another try and between new logins alike, and never gets shorter. */
  private retryInterval: number = Define.DELAY_RETRY;
  private reloginTime = 0;
  private refusals = 0;
  private hasAskedHuawei = false;
  private isRegistrationOwed = false;

  initApis(): void {
    const { loginApis } = this;
    loginApis.set(EPlat.WEB, (...args) => this.enter(...args));
    // Its dialog lies over the game, so it comes only once.
    loginApis.set(EPlat.HW, (_, gameName, callback) => {
      this.hwLogin(gameName, callback, this.hasAskedHuawei ? 0 : 1);
      this.hasAskedHuawei = true;
    });
    for (const [platId, path, credentials] of HOST_LOGINS) {
      loginApis.set(platId, (gameId, gameName, callback) => {
        this.hostLogin(path, credentials, gameId, gameName, callback);
      });
    }
  }

  /** Tries until it succeeds, and then calls back. On Huawei it also does so when the player doesn't log in. */
  init(gameName: string, gameId: GameId, callback: LoginCallback, openId?: GameId): void {
    const { cache, request, plat } = Api;
    Log.log('kavo sdk init');
    request.relogin = () => this.relogin();
    plat.learnPhone();
    const id = openId || cache.openId;
    const isById = Boolean(id) && !ALWAYS_BY_HOST.includes(cache.platId) && this.refusals < MOST_REFUSALS;
    Log.log(isById ? 'kavo loginByOpenId' : 'kavo plat login');
    const login: LoginApi | undefined = isById ? (...args) => this.enter(...args) : this.loginApis.get(cache.platId);
    if (!login) return Log.error('can not login!!!');

    const answered = (reply: LoginReply): void => {
      if (!reply.err) {
        this.refusals = 0;
        cache.shareConfigs = reply.shareConfigs ?? [];
        if (!isById) cache.isNewUser = Boolean(reply.newUser);
        applyReply(reply);
        if (this.isRegistrationOwed) this.registered(gameId, gameName);
        return callback(reply);
      }
      Log.warn('kavo login error:', reply.err);
      if (cache.platId === EPlat.HW && reply.err === HW_NO_LOGIN) return callback(reply);
      // On a plain page nobody else knows the player.
      if (isById && isRefusal(reply) && cache.platId !== EPlat.WEB) this.refusals++;
      Api.schedule.once(this.retryInterval, () => {
        // Some hosts ask the player, who shouldn't be bothered.
        this.retryInterval += reply === HOST_FAULT ? this.retryInterval : Define.RETRY_OFFSET;
        this.init(cache.gameName, cache.gameId, callback, id);
      });
    };
    login(gameId, gameName, answered, id);
  }

  /** The server has forgotten the player. Nobody is told of the new login. */
  relogin(): void {
    const { openId, gameId, gameName } = Api.cache;
    const now = Date.now();
    const isTooSoon = Math.abs(now - this.reloginTime) <= this.retryInterval * MS;
    if (!openId || !gameName || isTooSoon) return;
    this.retryInterval += Define.RETRY_OFFSET;
    this.reloginTime = now;
    this.enter(gameId, gameName, (reply) => reply.err || applyReply(reply), openId);
  }

  registered(gameId: GameId, gameName: string): void {
    const { platId, openId } = Api.cache;
    if (platId === EPlat.TT || platId === EPlat.WX) return;
    // On a slow line the menu opens before the login's answer. Until then the server doesn't know who asks.
    this.isRegistrationOwed = !Api.request.authorization;
    if (this.isRegistrationOwed) return;
    Api.request.post('registered', { gameid: gameId, gamename: gameName, openId });
  }

  /** For a player who asks for it: the answer goes to the caller as it is. */
  hwAgainLogin(_gameId: GameId, gameName: string, callback: LoginCallback): void {
    this.hwLogin(gameName, callback, 1);
  }

  smallGameLogin(gameId: GameId, gameName: string, uid: GameId, code: string, callback: LoginCallback): void {
    Api.request.login('smallGameLogin', { uid, code, gameid: gameId, gamename: gameName }, callback);
  }

  /** By an id that the server knows. A new player on a plain page gets one here. */
  private enter(gameid: GameId, gamename: string, callback: LoginCallback, openId?: GameId): void {
    const launch = Api.plat.launchOptions();
    if (launch) {
      const { scene, query, shareTicket, referrerInfo, chatType } = launch;
      Api.request.post('addUserWhere', { scene, query, shareTicket, referrerInfo, chatType });
    }
    const account = openId || Api.cache.uuid();
    const link = { ...linkOf(launch), kavocid: launch?.query?.kavocid, scene: launch?.scene };
    Log.log('kavo call enter');
    Api.request.login('enter', { gameid, gamename, account, ...link }, callback);
  }

  private hostLogin(
    path: string,
    credentials: Credentials,
    gameid: GameId,
    gamename: string,
    callback: LoginCallback,
  ): void {
    Api.plat.login({
      // ByteDance: nobody is asked to make an account.
      ...(path === 'ttlogin' && { force: false }),
      success(login) {
        if (path === 'qqlogin' && !login.code) {
          Log.error('kavosdk: qqLogin login error:');
          return callback(HOST_FAULT);
        }
        const launch = Api.plat.launchOptions() ?? {};
        Api.request.login(path, { ...credentials(login, launch), gameid, gamename }, callback);
      },
      fail(_, code) {
        Log.error('kavosdk:login error:', code);
        callback(HOST_FAULT);
      },
    });
  }

  private hwLogin(gamename: string, callback: LoginCallback, forceLogin: 0 | 1): void {
    const { appid, gameId: gameid } = Api.cache;
    Api.plat.realLogin({
      forceLogin,
      appid,
      success({ playerId, playerLevel, gameAuthSign: playerSSign, ts }) {
        const player = { code: playerId, playerId, playerLevel, playerSSign, ts };
        Api.request.login('hwlogin', { ...player, gameid, gamename }, callback);
      },
      fail(res, code) {
        Log.error('kavosdk:login error:', code);
        // Whatever it says, it is no success.
        callback({ err: code || LINE_FAULT.err, res } as LoginReply);
      },
    });
  }
}

const isRefusal = (reply: LoginReply): boolean => reply !== LINE_FAULT && reply !== TIMED_OUT;

/** What a shared link has brought along. */
function linkOf({ query }: LaunchOptions = {}): object {
  return { gamecid: query?.wxgamecid, kavoshareid: query?.kavoshareid, shareid: query?.shareid };
}

/** Settings of the ads that come among the switches. */
const AD_COUNTS = [
  ['shareRewardCount', 'shareRewardCount'],
  ['cutButtonCount', 'cutButtonCount'],
  ['cutCount', 'shareExchangeCount'],
] as const;

/** Takes what every login brings. */
function applyReply({ config, userTag, adconfig }: LoginReply): void {
  const { cache, ad } = Api;
  if (config) config.checkopen = Number(config.checkopen) === 1;
  cache.gameConfig = config ?? {};
  if (userTag) {
    cache.oldUser = Boolean(userTag.newUser);
    cache.dayBeforeVideoFinishCount = userTag.totalVideoFinishCount ?? 0;
    cache.userLevel = userTag.level ?? '';
  }
  if (adconfig?.length) {
    cache.adConfig = adconfig;
    for (const { type, adId } of adconfig) {
      if (type === 'rewarded') cache.config.videoID = adId;
      if (type === 'streamer') cache.config.bannerID = adId;
      if (type === 'interst') cache.config.insertID = adId;
    }
  }
  ad.init();
  for (const [key, name] of AD_COUNTS) {
    const count = Number(config?.[key]);
    if (ad.ctrl && count) ad.ctrl.config[name] = count;
  }
  delete config?.cutCount;
}
