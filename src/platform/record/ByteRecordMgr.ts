import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { WITHOUT_RECORDER } from '../../foundation/channels/profiles/TTConfig';
import { Def } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogUtils } from '../../foundation/utils/LogUtils';
import { Utils } from '../../foundation/utils/Utils';
import { FlashTextMgr } from '../../ui/toasts/FlashTextMgr';
import { host } from '../host';
import type { HostError } from '../MiniGameHost';
import { onlyOnce } from '../onlyOnce';
import type { ReportText } from '../share/ShareBase';
import { reportShare } from '../share/shareReport';

/** Seconds. The clip that is shared is taken from the end of the recording. */
const DEFAULT_RECORD_TIME = 20;
const CLIP_RECORD_TIME = 16;
const TOO_SHORT = 3;
/** How long a share waits for its clip. */
const CLIP_PATIENCE = 10;

const TOPICS = ['抖音小游戏', '噬眠宿舍', '塔防', '逃生'];
const TEMPLATES = import.meta.env.VITE_BYTE_VIDEO_TEMPLATE_IDS?.split(',').filter(Boolean) ?? [];

const NO_CLIP = { failCode: Lg.BYTE_RECORD.RECORD_CLIP_FAILED };

type Shared = (nothing: undefined, shared: true) => void;

/** One recording, from its start to the clip that is cut from it. */
class Recording {
  startedAt = Date.now();
  clip = '';
  /** Why there is no clip. */
  failCode = '';
  /** Share that the player has asked for while the clip was being cut. */
  awaited?: () => void;

  get isOver(): boolean {
    return Boolean(this.clip || this.failCode);
  }

  /** A clip counts even when it comes after a failure. */
  end(result: { clip: string } | { failCode: string }): void {
    if (this.clip) return;
    Object.assign(this, result);
    const { awaited } = this;
    this.awaited = undefined;
    awaited?.();
  }
}

/** Records the screen in ByteDance's apps, and shares the end of it. */
export class ByteRecordMgr extends Singleton {
  declare static readonly inst: ByteRecordMgr;
  private latest: Recording | undefined;
  private _startTime: number = Def.INVALID;

  get isRecording(): boolean {
    return this._startTime !== Def.INVALID;
  }

  isValid(): boolean {
    const tt = App.sharing.sends === 'clip' ? host.byteDance : undefined;
    if (!tt) return false;
    const appName = attempt(() => tt.getSystemInfoSync().appName) ?? '';
    const lack = WITHOUT_RECORDER.get(appName);
    if (lack) LogUtils.error('[ByteRecordMgr]', lack);
    return lack === undefined && appName !== 'devtools';
  }

  /** Does nothing while it records already. */
  tryRecord(): void {
    if (!this.isValid() || this.isRecording) return;
    LogUtils.log('[ByteRecordMgr] ready to record screen when onClickType');
    this._startRecord();
  }

  _startRecord(): void {
    const recorder = this.isValid() && attempt(() => host.byteDance?.getGameRecorderManager());
    if (!recorder) return;
    const recording = new Recording();
    this.latest = recording;
    this._startTime = recording.startedAt;
    recorder.onStart(() => {
      if (this.latest === recording && this.isRecording) this._startTime = recording.startedAt = Date.now();
    });
    recorder.onStop(({ videoPath }) => {
      this.endOf(recording);
      cut(recording, videoPath);
    });
    recorder.onError((error) => {
      LogUtils.error('[ByteRecordMgr] error:', error?.errMsg);
      recording.end(NO_CLIP);
    });
    for (const event of ['onPause', 'onResume', 'onInterruptionBegin', 'onInterruptionEnd'] as const) {
      recorder[event](() => LogUtils.log('[ByteRecordMgr]', event));
    }
    LogUtils.log('[ByteRecordMgr] start record...');
    attempt(
      () => recorder.start({ duration: DEFAULT_RECORD_TIME }),
      () => recording.end(NO_CLIP),
    );
    TimerMgr.inst.once(DEFAULT_RECORD_TIME, () => this._stopRecord(), recording);
  }

  /** Tells whether there was a recording to stop. Its clip comes a little later. */
  _stopRecord(): boolean | undefined {
    if (!this.isValid()) return undefined;
    if (!this.isRecording || !this.latest) return false;
    this.endOf(this.latest);
    attempt(() => host.byteDance?.getGameRecorderManager().stop());
    return true;
  }

  /** While it records, this only ends the recording. A clip that is still being cut is shared when it is there. */
  shareRecord(report?: ReportText, onOk?: Shared, onFail?: () => void): void {
    if (!this.isValid()) return;
    LogUtils.log('[ByteRecordMgr] ready to share record');
    const { latest } = this;
    const share = (): void => {
      if (latest?.clip) this.onRealShare(latest.clip, report, onOk, onFail);
      else FlashTextMgr.toast(latest?.failCode || Lg.BYTE_RECORD.RECORD_TIME_SHORT);
    };
    if (this.isRecording) this._stopRecord();
    else if (latest && !latest.isOver) {
      latest.awaited = share;
      TimerMgr.inst.once(CLIP_PATIENCE, () => latest.isOver || latest.end(NO_CLIP));
    } else share();
    reportShare(report, 'started');
  }

  onRealShare(videoPath: string, report?: ReportText, onOk?: Shared, onFail?: () => void): void {
    const tt = host.byteDance;
    if (!this.isValid() || !videoPath || !tt) return;
    const answer = onlyOnce((error?: HostError) => {
      if (!error) {
        onOk?.(undefined, true);
        return reportShare(report, 'succeeded');
      }
      const { errMsg = '' } = error;
      if (errMsg.includes('shareAppMessage:fail')) reportShare(report, 'failed');
      if (errMsg && !errMsg.includes('cancel')) FlashTextMgr.toast(Lg.BYTE_RECORD.RECORD_SHARE_FAILED);
      onFail?.();
    });
    const message = {
      channel: 'video',
      templateId: TEMPLATES.length ? Utils.randArray(TEMPLATES) : undefined,
      desc: Def.DefaultShareText,
      extra: { videoPath, videoTopics: TOPICS, hashtag_list: TOPICS, withVideoId: true },
      success: () => answer(),
      fail: (error: HostError = {}) => answer(error),
    };
    attempt(() => tt.shareAppMessage(message), message.fail);
  }

  /** An earlier recording's end means nothing to the one that runs by now. */
  private endOf(recording: Recording): void {
    TimerMgr.inst.removeByHost(recording);
    if (this.latest === recording) this._startTime = Def.INVALID;
  }
}

function cut(recording: Recording, path: string): void {
  const seconds = Math.floor((Date.now() - recording.startedAt) / 1000);
  LogUtils.log('[ByteRecordMgr] seconds:', seconds);
  if (seconds <= TOO_SHORT) return recording.end({ failCode: Lg.BYTE_RECORD.RECORD_TIME_SHORT });
  const success = ({ videoPath }: { videoPath: string }): void => recording.end({ clip: videoPath });
  const fail = (): void => recording.end(NO_CLIP);
  attempt(() => {
    host.byteDance?.getGameRecorderManager().clipVideo({ path, timeRange: [CLIP_RECORD_TIME, 0], success, fail });
  }, fail);
}
