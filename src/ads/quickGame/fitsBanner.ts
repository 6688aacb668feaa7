import type { BaseView } from '../../ui/views/BaseView';
import { AdMgr } from '../AdMgr';
import { roomBelow } from '../screens/roomBelow';

/** The host draws its banner above all screens. One that opens over the banner's own may have no room for it. */
export function fitsBanner(view: BaseView): boolean {
  return roomBelow(view) >= AdMgr.inst.getBannerHeight();
}
