import { attempt } from '../../engine/host/report';
import { sinceStamp } from '../../foundation/time/sinceStamp';
import { host } from '../../platform/host';
import type { QuickBannerAd } from '../../platform/quickGame/QuickGameAds';
import type { BannerHeard } from '../AdBase';
import { AdOwner } from '../AdOwner';
import { adClocks } from '../adClocks';
import { centreAtBottom } from '../quickGame/centreAtBottom';

/** The host shows another ad in the same banner after so many seconds, and so does the game with a new banner. */
const REFRESH_SECONDS = 120;
/** A player who has closed the banner is left alone for a while. */
const REST_MS = 30_000;

/** Xiaomi's banner, which is shown and hidden again and again. */
export class XmBanner extends AdOwner<QuickBannerAd> {
  private isWanted = false;
  private told: BannerHeard | undefined;
  private _bannerTime = 0;

  show(adUnitId: string, told?: BannerHeard): void {
    if (this._bannerTime && sinceStamp(this._bannerTime) < REST_MS) return;
    this.isWanted = true;
    this.told?.(false);
    this.told = told;
    this.ad ??= attempt(() => this.create(adUnitId));
    const { ad } = this;
    ad?.show().then(
      // It took so long that its screen has closed.
      () => (this.isWanted ? this.told?.(true) : ad.hide()),
      () => this.ad === ad && this.destroy(),
    );
  }

  hide(): void {
    this.isWanted = false;
    this.told?.(false);
    this.told = undefined;
    attempt(() => this.ad?.hide());
    if (!this.ad || adClocks.sinceBanner < REFRESH_SECONDS) return;
    adClocks.sinceBanner = 0;
    this.destroy();
  }

  private create(adUnitId: string): QuickBannerAd | undefined {
    const ad = host.quickGame?.createBannerAd?.({ adUnitId, adIntervals: REFRESH_SECONDS, style: {} });
    ad?.onClose(() => {
      this._bannerTime = Date.now();
      this.told?.(false);
    });
    ad?.onError(() => this.told?.(false));
    ad?.onResize((size) => centreAtBottom(ad, size));
    return ad;
  }
}
