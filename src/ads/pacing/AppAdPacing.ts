import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { SHOWFULLADUI, SHOWFULLADUI_NEW, SHOWFULLADUI_NEW_1, UI } from '../../foundation/define/UIDefine';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { FullAdClock } from './FullAdClock';

/**
 * Decides which closings of a screen bring a full-screen ad or an interstitial in an app build: by the seconds since the
 * last one, and by the screens closed since. The operator sets both.
 */
export abstract class AppAdPacing extends FullAdClock {
  /** Seconds since the last interstitial. */
  private _insertTime = 0;
  /** Closings of the screens that count, since they last brought an ad. */
  private _isInterstCount = 0;
  private isFirstShowFullAd = true;
  private isFirstShowInsertAd = true;
  private isPlayVideo = false;

  setInsertTime(): void {
    this._insertTime = 0;
  }

  setIsPlayVideo(on: boolean, key?: UI): void {
    this.isPlayVideo = on && key !== undefined && key in SHOWFULLADUI;
  }

  /** A screen closes. */
  showFull(key: UI): void {
    if (![SHOWFULLADUI, SHOWFULLADUI_NEW, SHOWFULLADUI_NEW_1].some((screens) => key in screens)) return;
    if (key in SHOWFULLADUI_NEW) this._isInterstCount++;
    // The grade lies over the results, whose own closing brings the ad of the game.
    if (key === UI.GRADE) return;
    if (!this.takeFullAdTurn() || !this.offerFullAd(key)) this.offerInterstitial();
  }

  protected canShowFullAd(): boolean {
    return true;
  }

  /** The turn is used up even if no ad follows. */
  private takeFullAdTurn(): boolean {
    const { intrvonoff, intrvcount } = getLimitConfig();
    const gap = Number(this.isFirstShowFullAd ? intrvonoff : intrvcount);
    if (!(gap > 0 && this._fullTime >= gap)) return false;
    this.isFirstShowFullAd = false;
    this._fullTime = 0;
    return this.canShowFullAd();
  }

  /** The results need no closings before them. */
  private offerFullAd(key: UI): boolean {
    const isAllowed = key in SHOWFULLADUI ? !this.isPlayVideo : this.takeClosings();
    if (isAllowed) AdMgr.inst.showFullAd();
    return isAllowed;
  }

  private offerInterstitial(): void {
    const { intonoff, intcount } = getLimitConfig();
    if (!Number(intonoff)) return;
    const gap = Number(this.isFirstShowInsertAd ? intonoff : intcount);
    if (!(gap > 0 && this._insertTime >= gap) || !this.takeClosings()) return;
    this.isFirstShowInsertAd = false;
    this.setInsertTime();
    AdMgr.inst.showInsertAd(Ad.INSERT);
  }

  /** Enough screens have been closed. From then on they count anew. */
  private takeClosings(): boolean {
    const needed = Number(getLimitConfig().turnoffcount);
    if (!(needed > 0 && this._isInterstCount >= needed)) return false;
    this._isInterstCount = 0;
    return true;
  }

  protected override age(dt: number): void {
    super.age(dt);
    this._insertTime += dt;
  }
}
