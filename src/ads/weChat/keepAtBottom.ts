import type { BannerAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { FitMgr } from '../../ui/display/FitMgr';

/** What the home bar of an iPhone with a notch takes, in the host's pixels. */
const HOME_BAR = 24;

/** WeChat knows a banner's height only once it has drawn it, so the banner is moved then. */
export function keepAtBottom(banner: BannerAd, homeBar = HOME_BAR): void {
  banner.onResize(({ height }) => {
    const windowHeight = host.weChat?.getSystemInfoSync().windowHeight ?? 0;
    const top = windowHeight - (banner.style.realHeight ?? height) - (FitMgr.inst.isIPhoneX() ? homeBar : 0);
    if (banner.style.top !== top) banner.style.top = top;
  });
}
