import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import type { BaseView } from '../../ui/views/BaseView';
import { AdMgr } from '../AdMgr';
import type { KavoAdItemList } from '../promotion/KavoAdItemList';
import type { CustomAdEntry } from '../weChat/CustomAd';
import { stacksOnBanner } from './bannerRules';
import { PromotionList } from './PromotionList';

const GAP_ABOVE_BANNER = 20;

/** WeChat: a row of our other games along a screen's bottom, where the ad that belongs there is missing. */
export class BottomList extends PromotionList {
  /** The custom ads that this screen has put at its bottom. */
  readonly standsInFor = new Set<string>();

  constructor(view: BaseView) {
    super(view, 'KavoAdItemList');
  }

  override show(): void {
    if (App.ads.areCustom) super.show();
  }

  /** Comes up if the next word from the custom ads is that one of `standsInFor` has failed. */
  watch(): void {
    EventMgr.inst.once(Evt.WX_CUSTOM_AD_STATUS, this.onDealWxCustomAd, this.view);
  }

  unwatch(): void {
    EventMgr.inst.remove(Evt.WX_CUSTOM_AD_STATUS, this.onDealWxCustomAd, this.view);
  }

  protected attach(node: Node): void {
    this.view.node.add(node);
  }

  protected arrange({ node, nodeGameList }: KavoAdItemList): number {
    const isRaised = stacksOnBanner(this.view.uiKey) && AdMgr.inst.existBannerInst();
    const raise = isRaised ? AdMgr.inst.getBannerHeight() + GAP_ABOVE_BANNER : 0;
    node.setPosition(0, (node.height - this.view.node.height) / 2 + raise);
    return nodeGameList.length;
  }

  private readonly onDealWxCustomAd = ({ data }: CustomAdEntry, ok: boolean): void => {
    if (!ok && this.standsInFor.has(data.adUnitId) && !this.isShown) this.show();
  };
}
