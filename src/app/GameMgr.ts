import { adClocks, ourGames } from '../ads/adClocks';
import type { LimitConfig } from '../foundation/channels/LimitConfig';
import { getLimitConfig, setLimitConfig } from '../foundation/channels/remoteSwitches';
import type { UI } from '../foundation/define/UIDefine';
import { EventMgr } from '../foundation/events/EventMgr';
import type { Owner } from '../foundation/Handler';
import { Singleton } from '../foundation/Singleton';
import { type OnceKey, Value } from '../foundation/save/DataDefine';
import { DataMgr, RECORD_REPLACED } from '../foundation/save/DataMgr';
import { TimerMgr } from '../foundation/time/TimerMgr';
import type { SuggestItem } from '../platform/sdk/Kavo';
import { checkNewDay, checkReplacedDay, countOnlineSecond, getOnlineDayTime, resetDaily } from './daily';
import { offerDesktopShortcut } from './desktopShortcut';
import { Interstitials } from './Interstitials';
import { suggestUnplayedMode } from './modeSuggestion';
import { addProp, type Balances, getCurrentProp, payOwedCoins } from './purse';
import type { RewardCallback } from './rewards/RewardRequest';
import { type ShareCallback, Shares } from './rewards/Shares';
import { type VideoReport, Videos } from './rewards/Videos';

type OnceName = keyof typeof OnceKey;

/** What belongs to the whole run of the game, rather than to one screen or one game. */
export class GameMgr extends Singleton {
  declare static readonly inst: GameMgr;
  /** Seconds since the last interstitial. */
  ActivityTime = 0;
  /** The loading page has passed the privacy gate. */
  popUPClose = false;
  /** The loading page has loaded and started everything. */
  loadFinish = false;
  kavoSdkOpenId = '';
  sensitiveAdUser = true;
  /** For three screens to count in. None does so yet. */
  readonly triMisNum = { fixDoor: 0, result: 0, boxView: 0 };
  /** A ticket may stand for a video; not so for the video that earns one. */
  allowUseFreeAd = true;
  /** In a debug build, videos count as watched. */
  videoToggle = false;

  private readonly videos = new Videos(this);
  private readonly shares = new Shares();
  private readonly interstitials = new Interstitials(this);

  /** Seconds since the start. Like all seconds here, they stand still while no frames run. */
  get PlayGameTime(): number {
    return adClocks.played;
  }
  set PlayGameTime(seconds: number) {
    adClocks.played = seconds;
  }

  /** Our other games, as the operator suggests them. */
  get dcList(): SuggestItem[] {
    return ourGames.list;
  }
  set dcList(games: SuggestItem[]) {
    ourGames.list = games;
  }

  init(): void {
    TimerMgr.inst.removeByHost(this);
    TimerMgr.inst.loop(1, this.tick, this);
    TimerMgr.inst.addUpdater(this.ageAds, this);
    // The server's record may take the place of this one at any time, and be days old.
    EventMgr.inst.removeByHost(this);
    EventMgr.inst.on(RECORD_REPLACED, (byOtherPage) => byOtherPage || checkReplacedDay(), this);
    checkNewDay();
    payOwedCoins();
  }

  resetDaily(): void {
    resetDaily();
  }

  /** The phone's own clock: there is no time from a server. */
  getServerDate(): Date {
    return new Date();
  }
  getSeverTime(): number {
    return Date.now();
  }
  getPlayGameTime(): number {
    return this.PlayGameTime;
  }
  getOnlineDayTime(): number {
    return getOnlineDayTime();
  }

  setInsertTime(): void {
    adClocks.sinceInsert = 0;
  }
  /** Seconds since `setInsertTime`. */
  getInsertTime(): number {
    return adClocks.sinceInsert;
  }
  setBannerTime(): void {
    adClocks.sinceBanner = 0;
  }
  /** Seconds since `setBannerTime`. */
  getBannnerTime(): number {
    return adClocks.sinceBanner;
  }
  setNativeBannerTime(time: number): void {
    adClocks.nativeBannerClosedAt = time;
  }
  getNativeBannerTime(): number {
    return adClocks.nativeBannerClosedAt;
  }
  setNativeInsertTime(time: number): void {
    adClocks.nativeInsertClosedAt = time;
  }
  getNativeInsertTime(): number {
    return adClocks.nativeInsertClosedAt;
  }

  /** 1 for what happens once in a player's life and has happened. */
  getOnceVal(key: OnceName): number {
    return DataMgr.inst.getValue(Value.ONCE, key) ?? 0;
  }
  useOnceVal(key: OnceName): void {
    if (!this.getOnceVal(key)) DataMgr.inst.setValue(Value.ONCE, key, 1);
  }
  resetOnceVal(key: OnceName): void {
    DataMgr.inst.setValue(Value.ONCE, key, 0);
  }

  getCurrentProp(): Balances {
    return getCurrentProp();
  }
  addProp(coin = 0, diamond = 0): void {
    addProp({ coin, diamond });
  }

  setLimitConfig(config?: LimitConfig | null): void {
    setLimitConfig(config);
  }
  getLimitConfig(): LimitConfig {
    return getLimitConfig();
  }

  checkIsShowHWGuideView(): void {
    suggestUnplayedMode();
  }
  tryAddToDesktopVivo(): void {
    offerDesktopShortcut();
  }

  readyCallVideo(report: VideoReport, cb?: RewardCallback | null, owner?: Owner): void {
    this.videos.request(report, cb, owner);
  }
  shareReport(report?: string | null, cb?: ShareCallback | null, owner?: Owner, doShare = true): void {
    this.shares.share(report, cb, owner, doShare);
  }
  gotoShare(cb?: () => void): void {
    this.shares.offerRecording(cb);
  }
  showWXInsertAd(key: UI): void {
    this.interstitials.offerOnWeChat(key);
  }
  showByteInsertAd(_key?: UI): void {
    this.interstitials.offerOnByteDance();
  }

  private tick(): void {
    this.PlayGameTime++;
    countOnlineSecond();
  }

  /** These begin anew at any moment. In whole seconds, the first would be over too early. */
  private ageAds(dt: number): void {
    this.ActivityTime += dt;
    adClocks.sinceInsert += dt;
    adClocks.sinceBanner += dt;
  }
}
