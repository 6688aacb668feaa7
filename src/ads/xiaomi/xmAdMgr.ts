import { Channel } from '../../foundation/channels/Channel';
import { UI } from '../../foundation/define/UIDefine';
import { Singleton } from '../../foundation/Singleton';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { LogicMgr } from '../../lockstep/LogicMgr';
import { MapMgr } from '../../offline/map/MapMgr';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { adClocks } from '../adClocks';
import { gameAd } from '../gameAd';
import { NativeAdSlot } from '../nativeAds/NativeAdSlot';
import { NativeBanner } from '../nativeAds/NativeBanner';
import { NativeInsert } from '../nativeAds/NativeInsert';
import { fitsBanner } from '../quickGame/fitsBanner';
import { isOnTop } from '../screens/isOnTop';
import { roomBelow } from '../screens/roomBelow';
import { showGameBanner } from '../screens/showGameBanner';
import { BANNER, ELECT_AD, NATIVE_BANNER } from './xiaomiScreens';

const LEAST_ROOM = 200;
/** By this type Xiaomi knows its row of games. */
const BOX_TYPE = 120;
const BOX_HEIGHT = 115;
/** Seconds since the last interstitial before the results bring one. */
const INSERT_GAP = 30;
/** After a dialog with a banner, the game gets it, and keeps it but for other dialogs. */
const SECONDS_TO_COME_BACK = 0.5;

/** Places Xiaomi's ads on the screens: a native ad, the banner or a box of games, and interstitials on two of them. */
export class xmAdMgr extends Singleton {
  private readonly banner = new NativeAdSlot();
  private readonly insert = new NativeAdSlot();
  /** The results bring a native ad and the host's interstitial in turn. */
  private _cutState = false;
  private hasGameBanner = false;

  static override get inst(): xmAdMgr {
    return xmAdMgr.getInstance(Channel.XM);
  }

  showBanner(view: BaseView): void {
    const key = view.uiKey;
    if (ELECT_AD.includes(key) && roomBelow(view) >= BOX_HEIGHT) AdMgr.inst.showBoxIcon(Ad.ELECT_BANNER, BOX_TYPE);
    const bottom = NATIVE_BANNER[key];
    if (!bottom && !BANNER.includes(key)) {
      if (!fitsBanner(view)) this.showHostBanner(false);
      return;
    }
    this.showHostBanner(false);
    const room = roomBelow(view, bottom);
    if (bottom && room >= LEAST_ROOM) this.showNative(key);
    else if (room >= AdMgr.inst.getBannerHeight()) this.showHostBanner(true);
  }

  hideBanner(view: BaseView): void {
    const key = view.uiKey;
    if (ELECT_AD.includes(key)) AdMgr.inst.hideBoxIcon(BOX_TYPE);
    const isBanner = BANNER.includes(key);
    if (isBanner || NATIVE_BANNER[key]) this.showHostBanner(false);
    if (this.banner.saveFlag === key) this.banner.clear();
    this.hasGameBanner ||= isBanner;
    if (this.hasGameBanner) TimerMgr.inst.once(SECONDS_TO_COME_BACK, this.giveBackBanner, this);
  }

  showInsert(view: BaseView): void {
    const key = view.uiKey;
    if (key !== UI.RESULTS_VIEW && key !== UI.PAUSE_VIEW) return;
    this.showHostBanner(false);
    if (key === UI.RESULTS_VIEW) {
      if (adClocks.sinceInsert < INSERT_GAP) return;
      this._cutState = !this._cutState;
      if (!this._cutState) return AdMgr.inst.showInsertAd(Ad.INSERT, key);
    }
    this.insert.show({
      saveFlag: key,
      View: NativeInsert,
      // Over the picture of the results, and below the buttons of the pause.
      isCentred: key === UI.RESULTS_VIEW,
      ask: () => AdMgr.inst.showNativeAdVivo(key, Ad.NATIVE_AD),
      prefabFor: () => 'XmNativeInsert',
    });
  }

  hideInsert(view: BaseView): void {
    if (this.insert.saveFlag === view.uiKey) this.insert.clear();
  }

  private showNative(key: UI): void {
    this.banner.show({
      saveFlag: key,
      View: NativeBanner,
      ask: () => AdMgr.inst.showNativeAdVivo(key, Ad.NATIVE_BANNER),
      prefabFor: (ad) => {
        ad.isBig = true;
        return 'NativeBanner';
      },
      failed: () => this.showHostBanner(true),
    });
  }

  /** A dialog that is still open gives it back when it closes. The results close it too, and have ads of their own. */
  private giveBackBanner(): void {
    this.hasGameBanner = MapMgr.inst.hasStarted || LogicMgr.inst.isPlay;
    const isRunning = MapMgr.inst.isPlay || LogicMgr.inst.isPlay;
    if (isRunning && !gameAd.height && isOnTop(UI.GAME)) showGameBanner();
  }

  private showHostBanner(visible: boolean): void {
    // The game's may be on its way back, and would lie over what has opened since.
    TimerMgr.inst.removeByHost(this);
    AdMgr.inst.showBannerAd(Ad.BANNER, visible);
  }
}
