import { Label } from '../../engine/text/Label';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { addClick } from '../../ui/nodes/touches';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { gameAd } from '../gameAd';
import type { NativeAdRecord } from '../NativeAdRecord';
import { GoodsAd } from '../nativeAds/GoodsAd';
import { NativeAdSlot } from '../nativeAds/NativeAdSlot';
import { largePictureOf, NativeBanner } from '../nativeAds/NativeBanner';
import { fitsBanner } from '../quickGame/fitsBanner';
import { roomBelow } from '../screens/roomBelow';
import { showGameBanner } from '../screens/showGameBanner';
import { NATIVE_OPPO_AD, NATIVE_OPPO_LIST_AD } from './nativeScreens';

/** After so many closes by the player, he is left alone until the next start. */
const MOST_CLOSES = 5;
const SHOWS_IN_A_ROW = 2;
const PAUSE_MS = 60_000;
/** Design pixels that a small and a big ad need, with the button that closes it. */
const SMALL_HEIGHT = 200;
const BIG_HEIGHT = 350;
/** What the small one takes at the bottom of a game. */
const NATIVE_HEIGHT = 160;

/** Places OPPO's native ads on the screens and in the game, and banners where there is no room for them. */
export class OppoMgr extends Singleton {
  private readonly slot = new NativeAdSlot();
  /** A dialog of the game has its own, and the game's ad comes back after it. */
  private readonly shopSlot = new NativeAdSlot();
  private readonly _enterTime = Date.now();
  private _totalCloseCount = 0;
  private _showTimes = 0;
  private _lastShowTime = 0;
  /** Buttons that lead to the ad while it shows. */
  private btnAds: readonly Node[] = [];
  /** Screens that turned out to be too small for the big ad. */
  private readonly small = new Set<UI>();

  static override get inst(): OppoMgr {
    return OppoMgr.getInstance(Channel.OPPO);
  }

  showOppoNative(view: BaseView): void {
    if (!fitsBanner(view)) AdMgr.inst.showBannerAd(Ad.BANNER, false);
    if (this.showOppoListNative(view)) return;
    const place = NATIVE_OPPO_AD[view.uiKey];
    if (!place || !this.isTime()) return;
    const room = roomBelow(view, place.bottom);
    if (room < SMALL_HEIGHT) return this.showBanner(room);
    if (room < BIG_HEIGHT) this.small.add(view.uiKey);
    this.countShow();
    const isBig = place.big && !this.small.has(view.uiKey);
    this.show(view.uiKey, isBig, buttonsOf(view, place.button));
  }

  hideOppoNative(view: BaseView): void {
    if (NATIVE_OPPO_LIST_AD[view.uiKey]) this.shopSlot.clear();
    if (NATIVE_OPPO_AD[view.uiKey]) this.hideGameNative();
  }

  /** The game itself has one too, with a button of its HUD. */
  showGameNative(button: Node): void {
    if (!this.isTime()) return;
    this.countShow();
    this.show(UI.GAME, false, [button]);
  }

  hideGameNative(): void {
    this.hideButtons();
    this.btnAds = [];
    this.slot.clear();
    AdMgr.inst.showBannerAd(Ad.BANNER, false);
  }

  /** A screen that sells gets its ad, if it is time. What is tapped there costs no coins and buys nothing. */
  showOppoListNative(view: BaseView): boolean {
    const place = NATIVE_OPPO_LIST_AD[view.uiKey];
    const goods = place && getLimitConfig().iscommitlist ? view.entries[place.goods] : undefined;
    if (!place) return false;
    const room = goods ? BIG_HEIGHT : roomBelow(view, place.bottom);
    if (room < SMALL_HEIGHT || !this.isTime()) return false;
    this.countShow();
    const saveFlag = view.uiKey;
    const isBig = place.big && room >= BIG_HEIGHT;
    this.shopSlot.show({
      saveFlag,
      View: goods ? GoodsAd : NativeBanner,
      goods,
      ask: () => AdMgr.inst.showNativeAd(saveFlag, isBig ? Ad.BIG_NATIVE_AD : Ad.NATIVE_AD),
      pictureOf: isBig && !goods ? largePictureOf : undefined,
      prefabFor: (ad, hasPicture) => (goods ? 'GoodsAd' : prefabFor(ad, hasPicture)),
      closed: () => this.addCloseCount(),
    });
    return true;
  }

  addCloseCount(): void {
    this._totalCloseCount++;
  }

  private show(saveFlag: UI, isBig: boolean, buttons: readonly Node[]): void {
    this.hideButtons();
    this.btnAds = buttons;
    this.hideButtons();
    const unit = isBig ? Ad.BIG_NATIVE_AD : Ad.NATIVE_AD;
    this.slot.show({
      saveFlag,
      View: NativeBanner,
      ask: () => AdMgr.inst.showNativeAd(saveFlag, unit),
      pictureOf: isBig ? largePictureOf : undefined,
      prefabFor,
      failed: () => (saveFlag === UI.GAME ? showGameBanner() : AdMgr.inst.showBannerAd(Ad.BANNER, true)),
      shown: ({ adId }) => {
        if (saveFlag === UI.GAME) gameAd.height = NATIVE_HEIGHT;
        this.offerButtons(adId, () => this.show(saveFlag, isBig, buttons));
      },
      closed: () => this.addCloseCount(),
      gone: () => {
        if (saveFlag === UI.GAME) gameAd.height = 0;
        this.hideButtons();
      },
    });
  }

  /** The operator may want them. They say what they do, and only work while the ad shows. */
  private offerButtons(adId: string, showNext: () => void): void {
    if (!getLimitConfig().iscommit) return;
    for (const button of this.btnAds) {
      button.active = true;
      const label = button.child('labAd')?.get(Label);
      if (label) label.text = '查看广告';
      addClick(button, () => {
        AdMgr.inst.tryReportAdClick(adId);
        showNext();
      });
    }
  }

  private hideButtons(): void {
    for (const button of this.btnAds) {
      if (!button.isValid) continue;
      button.active = false;
      button.off('touchend');
    }
  }

  /** Where there is no room for a native ad there may be for this one. */
  private showBanner(room: number): void {
    if (room >= AdMgr.inst.getBannerHeight()) AdMgr.inst.showBannerAd(Ad.BANNER, true);
  }

  private isTime(): boolean {
    if (this._totalCloseCount >= MOST_CLOSES) return false;
    if (sinceStamp(this._enterTime) < App.SHOW_BANNER_START_TIME * 1000) return false;
    return this._showTimes < SHOWS_IN_A_ROW || sinceStamp(this._lastShowTime) >= PAUSE_MS;
  }

  private countShow(): void {
    this._showTimes = this._showTimes >= SHOWS_IN_A_ROW ? 1 : this._showTimes + 1;
    this._lastShowTime = Date.now();
  }
}

function prefabFor(ad: NativeAdRecord, isBig: boolean): string {
  ad.isBig = isBig;
  return isBig ? 'OppoNativeBigBanner' : 'NativeBanner';
}

function buttonsOf(view: BaseView, name: string | undefined): readonly Node[] {
  const own = name && (view as unknown as Record<string, unknown>)[name];
  if (Array.isArray(own)) return own;
  const button = name ? view.entries[name] : undefined;
  return button ? [button] : [];
}
