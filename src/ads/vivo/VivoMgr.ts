import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { adClocks } from '../adClocks';
import { roomBelow } from '../screens/roomBelow';
import { INTERSTITIAL, NEEDS_ROOM, type Occasion, SMALL_NATIVE, TEMPLATE_AD } from './vivoScreens';

/** Seconds of play before the first ad. */
const QUIET_START = 60;
const LEAST_ROOM = 200;

/** Places vivo's ads on the screens: one at the bottom, and a big one in the middle after every so many openings. */
export class VivoMgr extends Singleton {
  private readonly openings: Record<Occasion, number> = { menu: 0, game: 0 };
  /** The screens whose ads show, each with its opening. An ad that comes after that is over isn't replaced by a banner. */
  private readonly open = new Map<UI, object>();
  /** The screen whose big ad shows, or the interstitial that stands in for it. */
  private openWithBigAd: { readonly key: UI } | undefined;

  static override get inst(): VivoMgr {
    return VivoMgr.getInstance(Channel.VIVO);
  }

  showBanner(view: BaseView, key: UI): void {
    if (!this.isTime()) return;
    // The host draws its ads above all screens, so that of another one would lie over this.
    if (roomBelow(view, NEEDS_ROOM[key]) < LEAST_ROOM) return this.clearBottom();
    const isNative = SMALL_NATIVE.includes(key);
    if (!isNative && !TEMPLATE_AD.includes(key)) return;
    const opening = {};
    this.open.set(key, opening);
    const answer = (shown: boolean): void => {
      if (this.open.get(key) === opening) AdMgr.inst.showBannerAd(Ad.BANNER, !shown);
    };
    if (isNative) AdMgr.inst.showNative(Ad.NATIVE_AD, answer);
    else AdMgr.inst.showCustomAd(Ad.CUSTOM_1X5_BANNER, answer);
  }

  hideBanner(key: UI): void {
    this.open.delete(key);
    if (!this.isTime()) return;
    if (SMALL_NATIVE.includes(key)) AdMgr.inst.hideNative(Ad.NATIVE_AD);
    else if (TEMPLATE_AD.includes(key)) AdMgr.inst.hideCustomAd(Ad.CUSTOM_1X5_BANNER);
    else return;
    AdMgr.inst.showBannerAd(Ad.BANNER, false);
  }

  /** Screens tell where an interstitial would disturb. None comes there anyway. */
  setInsertState(_isAllowed: boolean): void {}

  /** The results always bring the big ad, and count for both. */
  showInsertNative(key: UI): void {
    if (!this.isTime()) return;
    const { turnoncount, jnturnoncount } = getLimitConfig();
    const { openings } = this;
    if (INTERSTITIAL.menu.includes(key)) openings.menu++;
    if (INTERSTITIAL.game.includes(key) || key === UI.RESULTS_VIEW) openings.game++;
    const isDue =
      key === UI.RESULTS_VIEW ||
      (INTERSTITIAL.menu.includes(key) && this.takeTurn('menu', turnoncount)) ||
      (INTERSTITIAL.game.includes(key) && this.takeTurn('game', jnturnoncount));
    if (!isDue) return;
    const opening = { key };
    this.openWithBigAd = opening;
    AdMgr.inst.showNative(Ad.BIG_NATIVE_AD, (shown) => {
      if (!shown && this.openWithBigAd === opening) AdMgr.inst.showVivoInsertAd(Ad.INSERT, key);
    });
  }

  hideInserNative(key: UI): void {
    if (this.openWithBigAd?.key === key) this.openWithBigAd = undefined;
    const hasOne = INTERSTITIAL.menu.includes(key) || INTERSTITIAL.game.includes(key);
    if (this.isTime() && hasOne) AdMgr.inst.hideNative(Ad.BIG_NATIVE_AD);
  }

  private clearBottom(): void {
    this.open.clear();
    AdMgr.inst.hideNative(Ad.NATIVE_AD);
    AdMgr.inst.hideCustomAd(Ad.CUSTOM_1X5_BANNER);
    AdMgr.inst.showBannerAd(Ad.BANNER, false);
  }

  private takeTurn(occasion: Occasion, each: unknown): boolean {
    if (!Number(each) || this.openings[occasion] < Number(each)) return false;
    this.openings[occasion] = 0;
    return true;
  }

  private isTime(): boolean {
    return adClocks.played >= QUIET_START;
  }
}
