/*
 * Drives Kuaishou's screen recorder and hands the finished video to the host for publishing.
 * Recording starts through tryRecord; the video's id arrives later in the recorder's onStop
 * handler, and shareRecord publishes what that handler kept. The start time doubles as the flag
 * for a running recording, and the recorder kept in the object tells which recording's stop still
 * counts.
 */
import { attempt } from '../../engine/host/report';
import { Def } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Singleton } from '../../foundation/Singleton';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { host } from '../host';
import type { KuaishouRecorder } from '../kuaishou/Kuaishou';
import { onlyOnce } from '../onlyOnce';
import type { ReportText } from '../share/ShareBase';
import { ShareMgr } from '../share/ShareMgr';
import { reportShare } from '../share/shareReport';

/** Seconds. */
const TOO_SHORT = 3;

/** Records the screen on Kuaishou until something stops it, and lets the player publish that. */
export class KsmRecordMgr extends Singleton {
  declare static readonly inst: KsmRecordMgr;
  private _video: string | null = null;
  /**
   * Def.INVALID means that nothing records; another value is the start in milliseconds.
   */
  private _startTime: number = Def.INVALID;
  /**
   * Stays after the stop, as shareRecord publishes through the recorder that made the video.
   */
  private _mediaRecorder: KuaishouRecorder | null = null;

  get isRecording(): boolean {
    return this._startTime !== Def.INVALID;
  }

  tryRecord(): void {
    if (!host.kuaishou) return;
    LogUtils.log('[KsmRecordMgr] isRecording:', this.isRecording);
    if (this.isRecording) return;
    LogUtils.log('[KsmRecordMgr] ready to record screen');
    this._startRecord();
  }

  /** An app that can't record counts as recording from then on, so that nobody asks again. */
  _startRecord(): void {
    const startedAt = Date.now();
    // Dropped at once, so that a share during the new recording can't publish the previous video.
    this._video = null;
    // Set before the recorder is asked for: when none comes, this value stays and tryRecord goes
    // no further.
    this._startTime = startedAt;
    const recorder = attempt(() => host.kuaishou?.createMediaRecorder()) ?? null;
    this._mediaRecorder = recorder;
    if (!recorder) return LogUtils.log('[KsmRecordMgr] 返回 null 表示当前 APP 版本不支持录屏');
    recorder.onStart(() => {
      this._startTime = Date.now();
      LogUtils.log('[KsmRecordMgr] 录频开始成功');
    });
    recorder.onStop((recorded) => {
      // The recorder before this one may have been slow to stop.
      if (this._mediaRecorder !== recorder) return;
      // Counted from the request, not from onStart, and rounded down: 3.9 s gives 3, which is too
      // short, and 4 s gives 4, which is kept.
      const seconds = Math.floor((Date.now() - startedAt) / 1000);
      LogUtils.log('[KsmRecordMgr] 录频停止成功', seconds, recorded);
      this._startTime = Def.INVALID;
      this._video = seconds > TOO_SHORT ? recorded.videoID : null;
    });
    recorder.onPause(() => LogUtils.log('[KsmRecordMgr] 暂停录屏'));
    recorder.onResume(() => LogUtils.log('[KsmRecordMgr] 继续录屏'));
    recorder.onError((error) => LogUtils.log('[KsmRecordMgr] 录屏过程中发生错误', error));
    attempt(() => recorder.start());
  }

  /** Tells whether there was a recording to stop. */
  _stopRecord(): boolean | undefined {
    const recorder = host.kuaishou && this._mediaRecorder;
    if (!recorder) return undefined;
    if (!this.isRecording) return false;
    LogUtils.log('[KsmRecordMgr] 停止录屏', (Date.now() - this._startTime) / 1000);
    // The flag isn't cleared here. The onStop handler does that and stores the video.
    attempt(() => recorder.stop());
    return true;
  }

  /** Without a recorder it is a plain share, which nobody hears of. */
  shareRecord(report?: ReportText, onOk?: () => void): void {
    if (!host.kuaishou) return;
    const { _mediaRecorder: recorder, _video: video } = this;
    if (!recorder) return ShareMgr.inst.sysShare(report);
    if (!video) {
      this._startTime = Def.INVALID;
      return FlashTextMgr.toast(Lg.KS_RECORD_TIME_SHORT);
    }
    // The first answer decides: a success after a failure pays nothing, and a repeated success
    // pays once.
    const callback = onlyOnce((error?: unknown) => {
      if (error) return LogUtils.log('[KsmRecordMgr] 发布录屏失败：', error);
      onOk?.();
      LogUtils.log('[KsmRecordMgr] 发布录屏成功');
      reportShare(report, 'succeeded');
    });
    attempt(() => recorder.publishVideo({ video, callback }));
  }
}
