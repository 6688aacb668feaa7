import { App } from '../../foundation/channels/App';
import { UI } from '../../foundation/define/UIDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { Owner } from '../../foundation/Handler';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { ByteRecordMgr } from '../../platform/record/ByteRecordMgr';
import { KsmRecordMgr } from '../../platform/record/KsmRecordMgr';
import { ShareMgr } from '../../platform/share/ShareMgr';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { RewardRequest } from './RewardRequest';

/** WeChat tells of success in the first value, ByteDance in the second. */
export type ShareCallback = (shared: boolean | undefined, clipShared?: true) => void;

/** A player who stays in the game for this long after a share was opened hasn't shared. */
export const SECONDS_TO_SHARE = 60;
const THROTTLE_MS = 1000;
const SECONDS_TO_FINISH_CLIP = 1;

/** Shares that the player asks for. */
export class Shares {
  private _lastShareTime = 0;
  private latest: RewardRequest | undefined;

  /** The second tap of a double tap is ignored. Without `doShare`, WeChat's share is left to the caller. */
  share(report: string | null | undefined, cb: ShareCallback | null | undefined, owner: Owner, doShare: boolean): void {
    if (Math.abs(Date.now() - this._lastShareTime) < THROTTLE_MS) return;
    this._lastShareTime = Date.now();
    if (App.sharing.sends === 'message') {
      const request = this.awaitResult(cb, owner);
      if (doShare) request.attempt(() => ShareMgr.inst.sysShare(report));
    } else if (App.sharing.sends === 'clip') {
      LogUtils.log('分享');
      ByteRecordMgr.inst.shareRecord(report, cb ?? undefined);
    }
  }

  /** Where the game was recorded, offers to share the clip. The callback goes on after that. */
  offerRecording(cb?: () => void): void {
    if (!App.RECORD) return cb?.();
    ByteRecordMgr.inst._stopRecord();
    KsmRecordMgr.inst._stopRecord();
    TimerMgr.inst.once(SECONDS_TO_FINISH_CLIP, () => ViewMgr.inst.show(UI.SHARE_VIEW, cb));
  }

  private awaitResult(cb: ShareCallback | null | undefined, owner: Owner): RewardRequest {
    this.latest?.answer(false);
    const request = new RewardRequest((shared) => cb?.call(owner, shared), owner, SECONDS_TO_SHARE);
    const onResult = (shared: boolean): void => {
      LogUtils.error('分享:', shared);
      request.answer(shared);
    };
    EventMgr.inst.on(Evt.SHARE_RESULT, onResult, request);
    this.latest = request;
    return request;
  }
}
