import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { SHOWFULLADUI, SHOWFULLADUI_NEW, SHOWFULLADUI_NEW_1, type UI } from '../../foundation/define/UIDefine';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { FullAdClock } from '../pacing/FullAdClock';

/**
 * Decides which closings of a screen bring Kuaishou's interstitial: by the seconds since the last video or interstitial,
 * and by the screens closed since.
 */
export class KsMgr extends FullAdClock {
  private _isInterstCount = 0;
  private isFirstShowFullAd = true;
  private isPlayVideo = false;

  static override get inst(): KsMgr {
    return KsMgr.getInstance(Channel.KS_M);
  }

  setIsPlayVideo(on: boolean, key?: UI): void {
    this.isPlayVideo = on && key !== undefined && key in SHOWFULLADUI;
  }

  /** A screen closes. */
  showFull(key: UI): void {
    if (!(key in SHOWFULLADUI_NEW)) return;
    this._isInterstCount++;
    if (!this.isTime() || !this.isOccasion(key)) return;
    this.isFirstShowFullAd = false;
    this._fullTime = 0;
    this._isInterstCount = 0;
    AdMgr.inst.showInsertAd(Ad.INSERT);
  }

  private isTime(): boolean {
    const { intrvonoff, intrvcount } = getLimitConfig();
    const gap = Number(this.isFirstShowFullAd ? intrvonoff : intrvcount);
    return gap > 0 && this._fullTime >= gap;
  }

  /** The results need no closings before them. */
  private isOccasion(key: UI): boolean {
    if (key in SHOWFULLADUI) return !this.isPlayVideo;
    const needed = Number(getLimitConfig().turnoffcount);
    return !(key in SHOWFULLADUI_NEW_1) && needed > 0 && this._isInterstCount >= needed;
  }
}
