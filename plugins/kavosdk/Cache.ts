import { Api } from './Api';
import { addEvent, type CacheData, type ClickCount, completeData, freshData, joinData } from './CacheData';
import { Define, EStorage, ReportInterval } from './constants';
import { Log } from './Log';
import type { SuggestItem } from './replies';
import { SharedState } from './SharedState';

const SAVE_PAUSE = 1000;

/** The ad buttons whose results are counted, by `AdButtonType`. */
const BUTTON_COUNTS = ['insertVideoShowCount', 'shareCount', 'navigateCount', 'totalVideoFinishCount'] as const;

/** What all services share, and the record of what is counted, which is uploaded now and then. */
export class Cache extends SharedState {
  data = freshData();
  /** Something was counted since the record began, in this run. */
  canUpload = false;
  private isEmpty = true;
  /** Uploads of this run, as far as their pace depends on it. */
  private _uploadTimes = 0;
  /** The record that was sent, until it is known to have arrived. */
  private sent: CacheData | undefined;
  private isUnsaved = false;
  private savedAt = 0;

  init(): void {
    const stored = Api.storage.getLocalJson(EStorage.CACHE);
    this.isEmpty = !Object.keys(stored).length;
    this.data = completeData(stored);
    Api.schedule.loop(Define.ALIVE_INTERVAL, () => this.onAliveTime());
    Api.schedule.loop(Define.DELAY_UPLOAD_INTERVAL, () => this.upload());
  }

  /** What is under way counts as arrived. If it fails, it comes back to those who count then. */
  end(): void {
    this.sent = undefined;
    this.store();
  }

  onAliveTime(): void {
    this.data.alivetime++;
    this.data.onlinetime++;
    this.saveInTime();
  }

  flush(): void {
    this.canUpload = true;
    this.isEmpty = false;
    this.isUnsaved = true;
    this.saveInTime();
    this.upload();
  }

  save(): void {
    if (this.isUnsaved) this.store();
  }

  upload(): void {
    const now = Date.now();
    const age = now - this.data.flushTime;
    const isPaced = age >= 0 && age < (ReportInterval[this._uploadTimes] ?? 0);
    if (isPaced || !this.canUpload || !this.authed || this.sent) return;
    const sent = { ...this.data, flushTime: now };
    this.sent = sent;
    this.resetData();
    this._uploadTimes = Math.min(this._uploadTimes + 1, ReportInterval.length - 1);
    const arrived = (): void => {
      if (this.sent !== sent) return;
      this.sent = undefined;
      this.store();
    };
    const failed = (err: number | string): void => {
      Log.error('upload data error', err);
      if (this.sent === sent) this.sent = undefined;
      Api.cache.takeBack(sent);
    };
    Api.request.post(
      'uploadData',
      { data: sent },
      ({ err }) => (err ? failed(err) : arrived()),
      // It may have arrived all the same, and nothing may be counted twice.
      arrived,
      failed,
    );
    Log.warn('upload:', this._uploadTimes);
  }

  /** Begins a new record. What is stored stays until the old one has arrived. */
  resetData(): void {
    this.data = freshData();
    this.isEmpty = true;
    this.canUpload = false;
  }

  takeBack(record: CacheData): void {
    this.data = joinData(record, this.data);
    this.isEmpty = false;
    this.canUpload = true;
    this.store();
  }

  reportEvent(eventId: number, param1?: unknown, param2?: unknown): void {
    addEvent(this.data, { eventId, ...(param1 ? { param1 } : {}), ...(param2 ? { param2 } : {}) });
    this.flush();
  }

  reportShare(shareid: number | string): void {
    countUp(this.data.share, String(shareid));
    this.flush();
  }

  reportNavigateClick(item: SuggestItem): void {
    this.clicksOn(item).click++;
    this.flush();
  }

  /** A jump that fails changes nothing. */
  reportNavigateResult(item: SuggestItem, success: boolean): void {
    if (!success) return;
    const clicks = this.clicksOn(item);
    clicks.clicksec++;
    if (this.isNewUser) clicks.clicksecuser++;
    this.isNewUser = false;
    this.flush();
  }

  reportNavigateShow(items?: readonly SuggestItem[]): void {
    if (!items?.length) return Log.error('请传入正确游戏数据! 当前传入游戏数据为空');
    for (const { id, adtype, gameid, adgameid } of items) {
      this.data.creativeShow[id] ??= { adtype, gameid, adgameid, show: 0 };
      this.data.creativeShow[id].show++;
    }
    this.flush();
  }

  reportVideoClick(): void {
    this.countVideo('videoclickCount');
  }

  reportVideoFinish(): void {
    this.countVideo('videochangeCount');
  }

  reportUserTagFinish(button: number): void {
    const count = BUTTON_COUNTS[button];
    if (!count) return;
    countUp(this.data.userTag, count);
    this.flush();
  }

  private countVideo(count: 'videoclickCount' | 'videochangeCount'): void {
    const { system, networkType } = this;
    if (this.data.userVideo.videoclickCount === undefined)
      this.data.userVideo = { videoclickCount: 0, videochangeCount: 0, system, networkType };
    countUp(this.data.userVideo, count);
    this.flush();
  }

  private clicksOn({ id, adtype, gameid, adgameid }: SuggestItem): ClickCount {
    const none = { click: 0, clicksec: 0, clicksecuser: 0, clicksecdayuser: 0 };
    this.data.creativeClick[id] ??= { ...none, adtype, gameid, adgameid };
    return this.data.creativeClick[id];
  }

  /** Busy moments count a lot, and a phone writes slowly. */
  private saveInTime(): void {
    if (Math.abs(Date.now() - this.savedAt) >= SAVE_PAUSE) this.save();
  }

  private store(): void {
    this.isUnsaved = false;
    this.savedAt = Date.now();
    const unsent = this.sent ? joinData(this.sent, this.data) : this.isEmpty ? undefined : this.data;
    Api.storage.setLocalItem(EStorage.CACHE, unsent ? JSON.stringify(unsent) : '');
    // Afterwards: an event that counts once may be lost with the record, but not marked as counted then.
    Api.report.save();
  }
}

function countUp<Key extends string>(counts: { [key in Key]?: number }, key: Key): void {
  counts[key] = (counts[key] ?? 0) + 1;
}
