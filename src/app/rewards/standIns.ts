import { Ad } from '../../ads/AdDefine';
import { LEFT_EARLY } from '../../ads/VideoShow';
import { type InsertVideoHandlers, WXCtrl } from '../../ads/weChat/WXCtrl';
import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { Lg } from '../../foundation/define/Language';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { Value } from '../../foundation/save/DataDefine';
import { DataMgr } from '../../foundation/save/DataMgr';
import { Block, BlockMgr } from '../../foundation/time/BlockMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import type { RewardRequest } from './RewardRequest';
import { SECONDS_TO_SHARE } from './Shares';

/** What can earn a reward in the place of a video. */

/** WeChat doesn't tell whether the player has shared: being away for longer than this has to do. */
const SHARE_TAKES_MS = 3000;

export function isInWeChat(): boolean {
  return App.ads.insteadOfVideo === 'interstitial' && App.host.app() !== undefined;
}

export function prepareInsertVideo(): void {
  if (!WXCtrl.inst._insertVideo?._isValid) WXCtrl.inst.init({ insertAd: Ad.INSERT_VIDEO });
}

/** An interstitial that earns the reward by staying on the screen. False when there is none to show. */
export function showInsertVideo(request: RewardRequest, handlers: Omit<InsertVideoHandlers, 'onClose'>): boolean {
  let hasFailed = false;
  const onClose = (earned: boolean): void => {
    if (!hasFailed) request.answer(earned);
  };
  const onError = (): void => {
    if (hasFailed) return;
    hasFailed = true;
    request.resumeGame();
    request.attempt(handlers.onError);
  };
  request.pauseGame();
  const isThere = WXCtrl.inst.showInsertVideo({ onShow: handlers.onShow, onClose, onError });
  if (!isThere) request.resumeGame();
  return isThere;
}

/** Gives a video that has failed with an error code a second chance where there is one, and else says what went wrong. */
export function makeUpForVideo(request: RewardRequest, code: number): void {
  if (App.ads.insteadOfVideo === 'invitation' && code !== LEFT_EARLY) {
    if (App.REALLY_SHARE) ShareMgr.inst.sysReallyShare(null, (shared) => request.answer(shared));
    else request.answer(false, code);
    return;
  }
  const mayTryAgain = isInWeChat() && !BlockMgr.inst.isBlock(Block.INSERTAD_VIDEO);
  if (mayTryAgain && showInsertVideo(request, { onError: () => request.answer(false) })) return;
  FlashTextMgr.toast(code === LEFT_EARLY ? Lg.AD.SEE_VIDEO_FAILED_HINT : Lg.AD.NO_VIDEO_VOLUME);
  request.answer(false, code);
}

/** The last resort on WeChat: the return from a share earns the reward, a few times a day. */
export function shareInstead(request: RewardRequest): void {
  const openedAt = Date.now();
  request.giveUpAfter(SECONDS_TO_SHARE);
  EventMgr.inst.on(Evt.GAME_SHOW, () => judgeShare(request, Date.now() - openedAt), request);
  // The chats may not even open.
  EventMgr.inst.on(Evt.SHARE_RESULT, (shared) => shared || judgeShare(request, 0), request);
  ShareMgr.inst.sysShare();
}

function judgeShare(request: RewardRequest, away: number): void {
  const count = DataMgr.inst.getValue(Value.SHARE_GET_COUNT);
  const limit = Number(getLimitConfig().shareRewardCount);
  const earned = away > SHARE_TAKES_MS && count < limit;
  if (earned) DataMgr.inst.setValue(Value.SHARE_GET_COUNT, count + 1);
  LogUtils.warn('[GameMgr]分享触发完成: ', away, count, limit);
  FlashTextMgr.toast(earned ? Lg.AD.SHARE_SUCC : Lg.AD.SHARE_FAIL);
  request.answer(earned);
}
