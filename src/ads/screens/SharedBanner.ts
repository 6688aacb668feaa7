import { App } from '../../foundation/channels/App';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';
import type { BannerCustomAd } from './BannerCustomAd';
import type { BottomList } from './BottomList';
import { allowsCustomAd, isBannerTime, stacksOnBanner } from './bannerRules';
import { roomBelow } from './roomBelow';

/** The banner comes first, so that the custom ad can lie above it. */
const CUSTOM_AD_SECONDS = 0.5;

/**
 * A screen's hold on the one banner of the game. That shows while any screen holds it, unless another lies above with no room
 * for it: hosts draw their banners over everything.
 */
export class SharedBanner {
  /** Of all open screens, from back to front. */
  private static open: readonly SharedBanner[] = [];
  private static isOn = false;
  private _isBannerShow = false;

  constructor(
    private readonly view: BaseView,
    private readonly list: BottomList,
    private readonly customAd: BannerCustomAd,
  ) {}

  private static get bannerCount(): number {
    return SharedBanner.open.filter(({ _isBannerShow }) => _isBannerShow).length;
  }

  private static update(): void {
    const { open } = SharedBanner;
    const isHeld = SharedBanner.bannerCount > 0;
    const isOn = isHeld && open.findLast((each) => each._isBannerShow || !each.hasRoom)?._isBannerShow === true;
    if (isOn === SharedBanner.isOn) return;
    SharedBanner.isOn = isOn;
    AdMgr.inst.showBannerAd(Ad.BANNER, isOn);
  }

  show(): void {
    const { open } = SharedBanner;
    // A new scene forgets its screens without closing them.
    if (!open.includes(this))
      SharedBanner.open = [...open.filter(({ view }) => view.isValid), this].sort((a, b) => a.layer - b.layer);
    if (!this._isBannerShow && this.isWanted) this.hold();
    SharedBanner.update();
  }

  hide(): void {
    SharedBanner.open = SharedBanner.open.filter((each) => each !== this);
    if (this._isBannerShow) this.letGo();
    SharedBanner.update();
  }

  private hold(): void {
    this._isBannerShow = true;
    if (SharedBanner.bannerCount > 1 || !App.ads.areCustom) return;
    this.prepareStandIn();
    if (stacksOnBanner(this.view.uiKey)) TimerMgr.inst.once(CUSTOM_AD_SECONDS, this.showCustomAd, this.view);
  }

  private letGo(): void {
    this._isBannerShow = false;
    EventMgr.inst.remove(Evt.WX_BANNER_ERROR, this.onCtrlKavoAdItemList, this.view);
    EventMgr.inst.remove(Evt.WX_BANNER_ERROR, this.showCustomAd, this.view);
    this.list.unwatch();
  }

  private get isWanted(): boolean {
    const { view } = this;
    if (App.NO_AD || WxCustomAdMgr.inst.isCustomGameIn || !isBannerTime()) return false;
    // A closed screen would never let go of it.
    if (!App.BANNER_UI[view.uiKey] || view.isClosed()) return false;
    return this.hasRoom;
  }

  /** A menu opens behind the dialogs that lead back to it. */
  private get layer(): number {
    return this.view.node.parent?.siblingIndex ?? 0;
  }

  /** A screen may keep its lower edge for a banner of its own. */
  private get hasRoom(): boolean {
    return this.view.allowShowBanner() && roomBelow(this.view) >= AdMgr.inst.getBannerHeight();
  }

  /** Something else takes the place of a banner that is missing, or that fails later. */
  private prepareStandIn(): void {
    const withCustomAd = allowsCustomAd(this.view.uiKey);
    const standIn = withCustomAd ? this.showCustomAd : this.onCtrlKavoAdItemList;
    EventMgr.inst.once(Evt.WX_BANNER_ERROR, standIn, this.view);
    if (withCustomAd) this.list.watch();
    if (!AdMgr.inst.existBannerInst()) standIn(true);
  }

  private readonly showCustomAd = (): void => this.customAd.show();

  private readonly onCtrlKavoAdItemList = (failed: boolean): void => {
    if (!failed) this.list.hide();
    else if (this.view.node.active && this._isBannerShow && SharedBanner.bannerCount === 1) this.list.show();
  };
}
