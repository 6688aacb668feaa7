import { Api } from './Api';
import { adOperations } from './adOperations';
import { Version } from './constants';
import { Log } from './Log';
import type { LoginCallback } from './Login';
import type { JumpCallback } from './Navigate';
import { askConfig, askPatiently } from './remoteConfig';
import type { LoginConfig, LoginReply, Reply, SuggestItem, Switches } from './replies';
import { type ShareParams, shareConfig, shareIdConfig } from './shareTexts';
import { services, startServices } from './startServices';

type GameId = number | string;

/** The operator's services, as a game uses them: login, counts, remote switches, share texts, lists of other games, and ads. */
export const Sdk = {
  ...adOperations,

  /** The player's id at the operator's. Undefined on a device that has never logged in. */
  get openId(): string | undefined {
    return services().cache.openId;
  },
  /** Despite its name, true for new players. */
  get oldUser(): boolean {
    return services().cache.oldUser;
  },
  set oldUser(isNew: boolean) {
    services().cache.oldUser = isNew;
  },
  get userLevel(): string {
    return services().cache.userLevel;
  },
  set userLevel(level: string) {
    services().cache.userLevel = level;
  },
  get dayBeforeVideoFinishCount(): number {
    return services().cache.dayBeforeVideoFinishCount;
  },
  set dayBeforeVideoFinishCount(count: number) {
    services().cache.dayBeforeVideoFinishCount = count;
  },
  // What a game knows of its player from elsewhere. Without ads nobody wants to know.
  set totalVideoShowCount(count: number) {
    services().ad.running.totalVideoShowCount = count;
  },
  set totalVideoFinishCount(count: number) {
    services().ad.running.totalVideoFinishCount = count;
  },
  set navigateCount(count: number) {
    services().ad.running.navigateCount = count;
  },
  set shareCount(count: number) {
    services().ad.running.shareCount = count;
  },

  /** Logs the player in. `callback` runs when that has succeeded, which may be never. */
  init(
    gameName: string,
    gameId: GameId,
    version: string,
    openId: GameId | undefined,
    callback: LoginCallback,
    log = false,
    appid?: string,
  ): void {
    begin(gameName, gameId, version, openId, log);
    if (appid) Api.cache.appid = appid;
    Api.login.init(gameName, gameId, callback, openId);
    Log.log('plat:', Api.cache.platId, 'engine:', Api.cache.engineId);
  },

  /** For a game whose host tells `uid` and `code`: one login, whose answer goes to the game as it is. */
  initGame(
    gameName: string,
    gameId: GameId,
    version: string,
    uid: GameId,
    code: string,
    callback: LoginCallback,
    log = false,
    openId?: GameId,
  ): void {
    begin(gameName, gameId, version, openId, log);
    Api.login.smallGameLogin(gameId, gameName, uid, code, callback);
  },

  /** For a game that only wants its native ads' switches, without a login. */
  getNaiveLimitConfig(gameid: GameId, version: string, callback: (config?: Switches) => void): void {
    startServices();
    Api.cache.version = version;
    askConfig('getNativeConfig', { gameid, version }, 'nativeLimitConfig', callback);
  },

  reportEvent(eventId: number, param1?: unknown, param2?: unknown): void {
    services().report.report(eventId, param1, param2);
  },
  /** Counts only the first time on this device, and tells whether it was. */
  reportOnceEvent(eventId: number, param1?: unknown, param2?: unknown): boolean {
    return services().report.reportOnceEvent(eventId, param1, param2);
  },
  videoClick(): void {
    services().cache.reportVideoClick();
  },
  videoFinish(): void {
    services().cache.reportVideoFinish();
  },

  getShareConfig(imageUrl: string, title: string): ShareParams {
    services();
    return shareConfig(imageUrl, title);
  },
  getShareIdConfig(shareid: GameId): ShareParams {
    services();
    return shareIdConfig(shareid);
  },

  /** The game's remote switches. Once they have come, they hold for the whole run. */
  getLimitConfig(version: string, callback: (config?: Switches) => void): void {
    services();
    askConfig('limitConfig', { version }, 'limitConfig', callback);
  },
  /** The switches that came with the login. */
  getGameConfig(): LoginConfig {
    return services().cache.gameConfig;
  },
  getNotice(version: string, callback: (reply: Reply) => void): void {
    services();
    askPatiently('getNotice', { version }, callback);
  },
  getMoreGame(taskId: GameId, ticket: string, callback: (reply: Reply) => void): void {
    services();
    askPatiently('getGameState', { task_id: taskId, ticket }, callback);
  },

  getNavigateConfigs(adtype: number, callback: (list?: readonly SuggestItem[]) => void): void {
    services().navigate.getSuggestConfigs(adtype, callback);
  },
  /** Counts these games as shown. */
  navigateShow(items?: readonly SuggestItem[]): void {
    services().cache.reportNavigateShow(items);
  },
  navigateTo(item: SuggestItem, callback?: JumpCallback): void {
    services().navigate.navigate(item, callback);
  },

  /** Tells the operator that the player is a registered one. */
  registered(): void {
    const { cache, login } = services();
    login.registered(cache.gameId, cache.gameName);
  },
  hwAgainLogin(gameId: GameId, gameName: string, callback: (reply: LoginReply) => void): void {
    services().login.hwAgainLogin(gameId, gameName, callback);
  },
};

function begin(gameName: string, gameId: GameId, version: string, openId: GameId | undefined, log: boolean): void {
  console.log('init kavo sdk');
  console.log('sdk version:', Version);
  console.log('gameName:', gameName);
  console.log('gameId:', gameId);
  // Never the id itself: whoever knows it can log in as the player.
  console.log('openId:', openId ? 'ok' : 'none');
  startServices();
  Log.init(log);
  Log.log('Api init');
  Object.assign(Api.cache, { gameId, gameName, version });
  if (openId) Api.cache.openId = openId;
}
