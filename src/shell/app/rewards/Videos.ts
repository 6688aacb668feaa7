import { Ad } from '../../../ads/AdDefine';
import { AdMgr } from '../../../ads/AdMgr';
import { KsMgr } from '../../../ads/kuaishou/KsMgr';
import { IosMgr } from '../../../ads/native/IosMgr';
import { GfMgr } from '../../../ads/pacing/GfMgr';
import { App } from '../../../foundation/channels/App';
import { getLimitConfig } from '../../../foundation/channels/remoteSwitches';
import { BattlePassType, FreeAdTaskType } from '../../../foundation/define/Const';
import { Lg } from '../../../foundation/define/Language';
import { Report } from '../../../foundation/define/Report';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import type { Owner } from '../../../foundation/Handler';
import { Value, WxVideoKey } from '../../../foundation/save/DataDefine';
import { DataMgr } from '../../../foundation/save/DataMgr';
import { LogUtils } from '../../../foundation/utils/LogUtils';
import { MapMgr } from '../../../offline/map/MapMgr';
import { SdkMgr } from '../../../platform/sdk/SdkMgr';
import { BattlePassMgr } from '../../../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../../../progression/tickets/FreeADMgr';
import { FlashTextMgr } from '../../toasts/FlashTextMgr';
import type { GameMgr } from '../GameMgr';
import { type RewardCallback, RewardRequest } from './RewardRequest';
import { isInWeChat, makeUpForVideo, prepareInsertVideo, shareInstead, showInsertVideo } from './standIns';

/** Names the place that asks for a video, for the operator's counts. */
export type VideoReport = string | number;

const [ASKED, WATCHED, FAILED] = Report.VIDEO.GENERAL;
const THROTTLE_MS = 1200;
/** Enough for a video that begins a minute late: a host that hasn't answered by then never will. */
const SECONDS_TO_ANSWER = 180;
/** The hosts' error code for "no ad to show". */
const NO_SUITABLE_AD = 1004;

/**
 * Rewarded videos that the app itself asks for, through `GameMgr.readyCallVideo`: one request at a time, with the game paused
 * behind it. Nothing does so yet. All reward buttons go another way: `requestVideo`.
 */
export class Videos {
  private _lastVideoTime = 0;
  /** Videos watched since an interstitial last stood in for one. */
  private continueCompleteVideoCount = 0;
  private latest: RewardRequest | undefined;

  constructor(private readonly game: GameMgr) {}

  request(report: VideoReport, cb: RewardCallback | null | undefined, owner: Owner): void {
    const hasPaid = this.payWithTicket();
    if (hasPaid || Math.abs(Date.now() - this._lastVideoTime) < THROTTLE_MS) {
      // After a double tap, the first tap's video is on the screen.
      if (!this.latest?.holdsPause) MapMgr.inst.isGamePause = false;
      return cb?.call(owner, hasPaid);
    }
    this._lastVideoTime = Date.now();
    if (!report) return LogUtils.error('[GameMgr]readyCallVideo: the report is missing');
    this.latest?.answer(false);
    const request = new RewardRequest(cb, owner, SECONDS_TO_ANSWER);
    this.latest = request;
    request.attempt(() => {
      if (!this.skipsAds) AdMgr.inst.checkAd(Ad.VIDEO);
      this.tellOperator(ASKED, report);
      if (isInWeChat() && this.showInterstitialInstead(request)) return;
      if (cb) this.awaitResult(request, report);
      this.showVideo(report);
    });
  }

  private get skipsAds(): boolean {
    return App.NO_AD || (App.DEBUG && this.game.videoToggle);
  }

  private payWithTicket(): boolean {
    if (!this.game.allowUseFreeAd || !FreeADMgr.inst.hasCount()) return false;
    FreeADMgr.inst.addFreeAdCount(-1);
    EventMgr.inst.fire(Evt.REFRESH_FREE_AD);
    FlashTextMgr.toast(Lg.FREE_AD.TIP);
    return true;
  }

  /** The operator may want an interstitial after every so many videos. */
  private showInterstitialInstead(request: RewardRequest): boolean {
    prepareInsertVideo();
    const videosInARow = Number(getLimitConfig().rvshowcount);
    if (!videosInARow || this.continueCompleteVideoCount < videosInARow) return false;
    const countAnew = (): void => {
      this.continueCompleteVideoCount = 0;
    };
    const onError = (): void => {
      countAnew();
      shareInstead(request);
    };
    return showInsertVideo(request, { onShow: countAnew, onError });
  }

  private showVideo(report: VideoReport): void {
    for (const pacing of [IosMgr, KsMgr, GfMgr]) pacing.inst.setIsPlayVideo(true);
    if (this.skipsAds) EventMgr.inst.fire(Evt.VIDEO_RESULT, true);
    else if (App.VIDEO_ERROR) EventMgr.inst.fire(Evt.VIDEO_RESULT, false, NO_SUITABLE_AD);
    else AdMgr.inst.showVideo(Ad.VIDEO, report);
  }

  private awaitResult(request: RewardRequest, report: VideoReport): void {
    const onResult = (watched: boolean, code?: number): void => {
      request.resumeGame();
      this.tellOperator(watched ? WATCHED : FAILED, report);
      if (watched) this.countVideo();
      if (!watched && code) makeUpForVideo(request, code);
      else request.answer(watched, watched ? code : undefined);
    };
    request.pauseGame();
    EventMgr.inst.once(Evt.VIDEO_RESULT, (...result) => request.attempt(() => onResult(...result)), request);
  }

  private countVideo(): void {
    this.continueCompleteVideoCount++;
    const today = DataMgr.inst.getValue(Value.WX_VIDEO, WxVideoKey.count) ?? 0;
    DataMgr.inst.setValue(Value.WX_VIDEO, WxVideoKey.count, today + 1);
    FreeADMgr.inst.addTaskValue(FreeAdTaskType.VIDEO_COUNT);
    BattlePassMgr.inst.addTaskValue(BattlePassType.VIDEO_COUNT);
  }

  private tellOperator(event: number, report: VideoReport): void {
    if (!this.skipsAds) SdkMgr.inst.reportEvent(event, report);
  }
}
