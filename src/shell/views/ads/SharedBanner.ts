import { Ad } from '../../../ads/AdDefine';
import { AdMgr } from '../../../ads/AdMgr';
import { WxCustomAdMgr } from '../../../ads/weChat/WxCustomAdMgr';
import { App } from '../../../foundation/channels/App';
import { Channel } from '../../../foundation/channels/Channel';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { TimerMgr } from '../../../foundation/time/TimerMgr';
import type { BaseView } from '../BaseView';
import type { BannerCustomAd } from './BannerCustomAd';
import type { BottomList } from './BottomList';
import { allowsCustomAd, isBannerTime, stacksOnBanner } from './bannerRules';
import { roomBelow } from './roomBelow';

/** The banner comes first, so that the custom ad can lie above it. */
const CUSTOM_AD_SECONDS = 0.5;

/** A screen's hold on the one banner of the game, which shows while any screen holds it. */
export class SharedBanner {
  static bannerCount = 0;
  private _isBannerShow = false;

  constructor(
    private readonly view: BaseView,
    private readonly list: BottomList,
    private readonly customAd: BannerCustomAd,
  ) {}

  show(): void {
    if (this._isBannerShow || !this.isWanted) return;
    this._isBannerShow = true;
    if (++SharedBanner.bannerCount > 1) return;
    const isWeChat = App.CHANNEL === Channel.WX;
    if (isWeChat) this.prepareStandIn();
    AdMgr.inst.showBannerAd(Ad.BANNER, true);
    if (isWeChat && stacksOnBanner(this.view.uiKey))
      TimerMgr.inst.once(CUSTOM_AD_SECONDS, this.showCustomAd, this.view);
  }

  hide(): void {
    if (!this._isBannerShow) return;
    this._isBannerShow = false;
    EventMgr.inst.remove(Evt.WX_BANNER_ERROR, this.onCtrlKavoAdItemList, this.view);
    EventMgr.inst.remove(Evt.WX_BANNER_ERROR, this.showCustomAd, this.view);
    this.list.unwatch();
    if (--SharedBanner.bannerCount === 0) AdMgr.inst.showBannerAd(Ad.BANNER, false);
  }

  private get isWanted(): boolean {
    const { view } = this;
    // These two place their banners with their native ads.
    if (App.CHANNEL === Channel.OPPO || App.CHANNEL === Channel.VIVO) return false;
    if (App.NO_AD || WxCustomAdMgr.inst.isCustomGameIn || !isBannerTime()) return false;
    // A closed screen would never let go of it.
    if (!App.BANNER_UI[view.uiKey] || view.isClosed() || !view.allowShowBanner()) return false;
    return roomBelow(view) >= AdMgr.inst.getBannerHeight();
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
