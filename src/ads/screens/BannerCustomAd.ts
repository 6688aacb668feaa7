import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';
import type { BottomList } from './BottomList';
import { allowsCustomAd, isBannerTime } from './bannerRules';
import { hasCustomAds, hideCustomAd, showBottomRow } from './customAds';

const SCALE_ABOVE_BANNER = 0.9;

/** WeChat: the row of small ads that lies above a screen's banner, or in the place of a missing one. */
export class BannerCustomAd {
  /** A timer or a banner's error may ask for it while another screen lies on top. */
  isCovered = false;
  /** The unit that shows. */
  private _customViewSaveFlag: string | undefined;

  constructor(
    private readonly view: BaseView,
    private readonly list: BottomList,
  ) {}

  show(): void {
    if (this._customViewSaveFlag !== undefined || this.isCovered || !hasCustomAds()) return;
    const hasBanner = AdMgr.inst.existBannerInst();
    const unit = hasBanner ? Ad.CUSTOM_1X5_VIEW : Ad.CUSTOM_1X5_BANNER;
    this._customViewSaveFlag = unit;
    this.list.standsInFor.add(unit);
    if (hasBanner) showBottomRow(unit, this.view.node, SCALE_ABOVE_BANNER, AdMgr.inst.getBannerHeight());
    else showBottomRow(unit, this.view.node, 1);
  }

  /** The screen is the top one again. */
  showWhenRecover(): void {
    if (allowsCustomAd(this.view.uiKey) && isBannerTime()) this.show();
  }

  hide(): void {
    const unit = this._customViewSaveFlag;
    if (unit === undefined) return;
    this._customViewSaveFlag = undefined;
    hideCustomAd(unit);
  }
}
