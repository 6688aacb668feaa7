import { Ad } from '../../ads/AdDefine';
import { AdMgr } from '../../ads/AdMgr';
import { KsMgr } from '../../ads/kuaishou/KsMgr';
import { GfMgr } from '../../ads/pacing/GfMgr';
import { IosMgr } from '../../ads/pacing/IosMgr';
import { videoShow } from '../../ads/VideoShow';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { BattlePassType, FreeAdTaskType } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Report } from '../../foundation/define/Report';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Owner } from '../../foundation/Handler';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { MapMgr } from '../../offline/map/MapMgr';
import { SdkMgr } from '../../platform/sdk/SdkMgr';
import { BattlePassMgr } from '../../progression/pass/BattlePassMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { GameMgr } from '../GameMgr';
import { type RewardCallback, RewardRequest } from './RewardRequest';
import { isInWeChat, makeUpForVideo, prepareInsertVideo, shareInstead, showInsertVideo } from './standIns';

/** Names the place that asks for a video, for the operator's counts. */
export type VideoReport = string | number;

const [ASKED, WATCHED, FAILED] = Report.VIDEO.GENERAL;
const THROTTLE_MS = 1200;
/** For what may stand in for the video; the video itself is answered in any case. */
const SECONDS_TO_ANSWER = 300;
/** The hosts' error code for "no ad to show". */
const NO_SUITABLE_AD = 1004;

/**
 * Rewarded videos that the app itself asks for, through `GameMgr.readyCallVideo`: they can be paid with a ticket, and a share
 * or an interstitial may stand in for one. Nothing does so yet; reward buttons call `requestVideo`.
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
      const play = (): void => this.showVideo(report);
      if (!cb) return play();
      request.pauseGame();
      videoShow.ask((watched, code) => request.attempt(() => this.onResult(request, report, watched, code)), play);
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
    if (this.skipsAds) videoShow.end(true);
    else if (App.VIDEO_ERROR) videoShow.end(false, NO_SUITABLE_AD);
    else AdMgr.inst.showVideo(Ad.VIDEO, report);
  }

  private onResult(request: RewardRequest, report: VideoReport, watched: boolean, code?: number): void {
    request.resumeGame();
    this.tellOperator(watched ? WATCHED : FAILED, report);
    if (watched) this.countVideo();
    if (!watched && code) makeUpForVideo(request, code);
    else request.answer(watched, watched ? code : undefined);
  }

  private countVideo(): void {
    this.continueCompleteVideoCount++;
    FreeADMgr.inst.addTaskValue(FreeAdTaskType.VIDEO_COUNT);
    BattlePassMgr.inst.addTaskValue(BattlePassType.VIDEO_COUNT);
  }

  private tellOperator(event: number, report: VideoReport): void {
    if (!this.skipsAds) SdkMgr.inst.reportEvent(event, report);
  }
}
