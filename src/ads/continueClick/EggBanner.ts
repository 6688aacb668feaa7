import { attempt } from '../../engine/host/report';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { BannerAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { AdOwner } from '../AdOwner';
import { keepAtBottom } from '../weChat/keepAtBottom';

const UNIT = import.meta.env.VITE_WX_AD_EGG_BANNER ?? '';

/** A banner of WeChat's for one opening of the golden egg. It is loaded at the first tap and comes when the egg gives way. */
export class EggBanner extends AdOwner<BannerAd> {
  /** In design pixels; nothing in a build without one. */
  static readonly height = UNIT ? 260 : 0;
  private isShown = false;

  constructor() {
    super();
    attempt(() => this.create(UNIT));
  }

  show(): void {
    const { ad } = this;
    if (!ad || this.isShown) return;
    this.isShown = true;
    ad.show().then(
      // The egg may have closed before it came.
      () => this.ad === ad || ad.destroy(),
      (error) => LogUtils.log('[ContinueClickView]showBanner err:', error),
    );
  }

  private create(adUnitId: string): void {
    const { weChat } = host;
    if (!weChat || !adUnitId) return;
    const width = weChat.getSystemInfoSync().windowWidth ?? 0;
    const ad = weChat.createBannerAd({ adUnitId, style: { left: 0, top: 0, width } });
    this.ad = ad;
    keepAtBottom(ad);
    ad.onError(() => this.ad === ad && this.destroy());
  }
}
