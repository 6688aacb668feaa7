/*
 * Makes one extra WeChat banner and holds on to it until it fails. `init` may be called
 * repeatedly: it does nothing while a banner is held, and makes another after an error has removed
 * the last.
 */
import { attempt } from '../../engine/host/report';
import { App } from '../../foundation/channels/App';
import { Channel } from '../../foundation/channels/Channel';
import { Singleton } from '../../foundation/Singleton';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { BannerAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { Ad } from '../AdDefine';
import { keepAtBottom } from './keepAtBottom';

/** Below any screen. */
const OFF_SCREEN = 1995;
const HOME_BAR = 10;

/** A second banner of WeChat's, which is loaded once the operator has sent its switches. No screen shows it. */
export class WxBannerAdMgr extends Singleton {
  declare static readonly inst: WxBannerAdMgr;
  private _bannerAd: BannerAd | undefined;

  isValid(): boolean {
    return App.CHANNEL === Channel.WX && host.weChat !== undefined;
  }

  init(): void {
    // A throw from the host ends here, and a later `init` may try again.
    if (this.isValid() && Ad.BANNER && !this._bannerAd) attempt(() => this.create());
  }

  private create(): void {
    const { weChat } = host;
    const width = weChat?.getSystemInfoSync().windowWidth ?? 0;
    const ad = weChat?.createBannerAd({ adUnitId: Ad.BANNER, style: { left: 0, top: OFF_SCREEN, width } });
    if (!ad) return;
    // Stored before it is placed, so that a throw while placing doesn't lead the next `init` to
    // make a second one.
    this._bannerAd = ad;
    keepAtBottom(ad, HOME_BAR);
    ad.onError((error) => {
      LogUtils.warn('[WxBannerAdMgr]', error);
      // An error from an earlier banner must not drop the present one.
      if (this._bannerAd === ad) this._bannerAd = undefined;
      attempt(() => ad.destroy());
    });
  }
}
