import { roomBelow } from '../../shell/views/ads/roomBelow';
import type { BaseView } from '../../shell/views/BaseView';
import { Ad } from '../AdDefine';
import { AdMgr } from '../AdMgr';

/** The host draws its banner above all screens, so one that opens over the banner's own may be without room for it. */
export function makeWay(view: BaseView): void {
  if (Ad.BANNER && roomBelow(view) < AdMgr.inst.getBannerHeight()) AdMgr.inst.showBannerAd(Ad.BANNER, false);
}
