import { fetchOurGames, KavoAdData } from '../ads/promotion/KavoAdData';
import { WxBannerAdMgr } from '../ads/weChat/WxBannerAdMgr';
import { WxCustomAdMgr } from '../ads/weChat/WxCustomAdMgr';
import { GameMgr } from '../app/GameMgr';
import { attempt } from '../engine/host/report';
import { App } from '../foundation/channels/App';
import { HttpMgr } from '../foundation/http/HttpMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import { Utils } from '../foundation/utils/Utils';
import { NetMgr } from '../net/NetMgr';
import { isGuestInLostRoom } from '../platform/accountId';
import { host } from '../platform/host';
import { PlatMgr } from '../platform/PlatMgr';
import type { LoginReply } from '../platform/sdk/Kavo';
import { SdkMgr } from '../platform/sdk/SdkMgr';

const LOOK_AGAIN_SECONDS = 0.5;
const FIRST_PAUSE_SECONDS = 15;

/**
 * Logs in at the operator's, once the player has agreed to that. Its script and its answer may come at any time or never,
 * so nothing waits for them.
 */
export function startOperator(): void {
  const { kavo } = host;
  // Both log in by the host's dialog. Once the game has done so, the script finds the player logged in.
  const isHostAsking = App.players.mustLogIn && !PlatMgr.inst.isLogin;
  if (!kavo || isHostAsking) {
    TimerMgr.inst.once(LOOK_AGAIN_SECONDS, startOperator);
    return;
  }
  const { APPNAME, APPID, VERSION, GAME_APP_ID } = App;
  attempt(() => kavo.Sdk.init(APPNAME, APPID, VERSION, undefined, loggedIn, false, GAME_APP_ID));
  SdkMgr.inst.sendHeld();
}

/** A login that has failed for good still brings the switches, but names nobody. */
function loggedIn(reply: LoginReply): void {
  const game = GameMgr.inst;
  fetchSwitches();
  fetchOurGames(KavoAdData.init);

  if (reply.err || !reply.openid) return;
  const openId = App.players.areTesters && App.DEBUG ? Utils.uuid() : String(reply.openid);
  if (App.players.hasWhiteList) App.NO_AD = Boolean(reply.isWight);
  game.kavoSdkOpenId = openId;
  PlatMgr.inst.openId = openId;
  if (!PlatMgr.inst.namesPlayer) nameAtGameServer(openId);
  if (App.ads.areCustom) game.sensitiveAdUser = Boolean(reply.adopen);
}

/** Without an answer the channel's own values hold, and the operator is asked again, ever more seldom. */
function fetchSwitches(pause = FIRST_PAUSE_SECONDS): void {
  host.kavo?.Sdk.getLimitConfig(App.VERSION, (config) => {
    GameMgr.inst.setLimitConfig(config);
    WxBannerAdMgr.inst.init();
    WxCustomAdMgr.inst.init();
    if (!config) TimerMgr.inst.once(pause, () => fetchSwitches(2 * pause));
  });
}

/**
 * An online room knows its members by the ids with which they came: who sits in one, or comes back to one as a guest, gets
 * another when he has left.
 */
function nameAtGameServer(openId: string): void {
  const { roomid, isOnTheWay } = NetMgr.inst;
  const isInRoom = roomid || isOnTheWay || isGuestInLostRoom();
  if (isInRoom) TimerMgr.inst.once(LOOK_AGAIN_SECONDS, () => nameAtGameServer(openId));
  else if (HttpMgr.inst.loggedInAs !== openId) HttpMgr.inst.sendLogin(openId);
}
