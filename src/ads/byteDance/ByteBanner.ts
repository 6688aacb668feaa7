import { attempt } from '../../engine/host/report';
import { LogUtils } from '../../foundation/utils/LogUtils';
import type { BannerAd } from '../../platform/HostAds';
import { host } from '../../platform/host';
import { AdOwner } from '../AdOwner';

/** The host shows another ad in the same banner after so many seconds. */
const REFRESH_SECONDS = 35;
/** Until the host has drawn it, its height is a guess. */
const GUESSED_HEIGHT = 9 / 16;

/** The one banner of ByteDance's apps. It shows while any screen wants it. */
export class ByteBanner extends AdOwner<BannerAd> {
  /** How many screens do. */
  private showBannerCount = 0;
  private isLoaded = false;

  show(unitId: string): void {
    if (++this.showBannerCount > 1) return;
    this.ad ??= attempt(() => this.create(unitId));
    if (this.isLoaded) attempt(() => this.appear());
  }

  hide(): void {
    if (this.showBannerCount === 0 || --this.showBannerCount > 0) return;
    attempt(() => this.ad?.hide());
  }

  private create(adUnitId: string): BannerAd | undefined {
    const tt = host.byteDance;
    const { windowWidth: width = 0, windowHeight = 0 } = tt?.getSystemInfoSync() ?? {};
    const style = { left: 0, top: windowHeight - width * GUESSED_HEIGHT, width };
    const ad = tt?.createBannerAd?.({ adUnitId, adIntervals: REFRESH_SECONDS, style });
    this.isLoaded = false;
    ad?.onLoad(() => {
      this.isLoaded = true;
      if (this.showBannerCount === 1) this.appear();
    });
    ad?.onResize(({ height }) => {
      ad.style.top = windowHeight - height;
    });
    ad?.onError((error) => {
      LogUtils.log('banner error:', error);
      if (this.ad === ad) this.destroy();
    });
    return ad;
  }

  private appear(): void {
    const { ad } = this;
    ad?.show().then(
      () => {
        LogUtils.log('[ByteAdMgr]banner 显示成功');
        // It took so long that its screen has closed.
        if (this.showBannerCount === 0) ad.hide();
      },
      (error) => LogUtils.log('banner error:', error),
    );
  }
}
