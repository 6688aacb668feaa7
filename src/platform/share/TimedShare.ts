import { Def } from '../../foundation/define/Const';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { type ReportText, ShareBase } from './ShareBase';
import { reportShare } from './shareReport';

/** Milliseconds. Whoever is back this soon has picked no chat. */
const TOO_QUICK = 2000;

/** Sharing where the host may not tell how it went: a share counts when the player has been away long enough. */
export abstract class TimedShare extends ShareBase {
  private _shareReport: ReportText = null;
  private _startShareTime: number = Def.INVALID;

  override initStartShare(report?: ReportText): void {
    LogUtils.log('[ShareMgr] initStartShare');
    this._shareReport = report;
    this._startShareTime = Date.now();
    reportShare(report, 'started');
  }

  override onEnterGame(): void {
    // Not `sinceStamp`: a clock that was set back must not pass for a long absence.
    if (this._startShareTime !== Def.INVALID) this.endShare(Date.now() - this._startShareTime > TOO_QUICK);
  }

  clearShare(): void {
    this._shareReport = null;
    this._startShareTime = Def.INVALID;
  }

  sdkShare(): void {}
  shareResult(): void {}

  protected endShare(shared: boolean): void {
    reportShare(this._shareReport, shared ? 'succeeded' : 'failed');
    // First, because whoever hears the result may begin the next share.
    this.clearShare();
    EventMgr.inst.fire(Evt.SHARE_RESULT, shared);
  }
}
