import { App } from '../../foundation/channels/App';
import { getLimitConfig } from '../../foundation/channels/remoteSwitches';
import type { BaseView } from '../../ui/views/BaseView';
import { Ad } from '../AdDefine';
import { WxCustomAdMgr } from '../weChat/WxCustomAdMgr';
import type { BottomList } from './BottomList';
import { hasCustomAds, hideCustomAd, showBottomRow } from './customAds';
import { heightOfRow } from './hostPlaces';
import { roomBelow } from './roomBelow';

const SCALE = 0.8;

/** WeChat: the row of five small ads at the bottom of the screens in `BANNER_1x5_UI`. */
export class RowAd {
  private _isCustomShow = false;

  constructor(
    private readonly view: BaseView,
    private readonly list: BottomList,
  ) {}

  /** The operator may want our own games there. */
  showListInstead(): void {
    if (App.BANNER_1x5_UI[this.view.uiKey] && getLimitConfig().dcgm) this.list.show();
  }

  show(): void {
    if (this._isCustomShow || !hasCustomAds() || !App.BANNER_1x5_UI[this.view.uiKey] || getLimitConfig().dcgm) return;
    // A running game has an ad of its own in that place.
    if (WxCustomAdMgr.inst.isCustomGameIn || WxCustomAdMgr.inst.isCustomGameInShort) return;
    if (roomBelow(this.view) < heightOfRow(SCALE)) return;
    this._isCustomShow = true;
    this.list.standsInFor.add(Ad.CUSTOM_1X5_BANNER);
    this.list.watch();
    showBottomRow(Ad.CUSTOM_1X5_BANNER, this.view.node, SCALE);
  }

  hide(): void {
    if (!this._isCustomShow) return;
    this._isCustomShow = false;
    this.list.unwatch();
    hideCustomAd(Ad.CUSTOM_1X5_BANNER);
  }
}
