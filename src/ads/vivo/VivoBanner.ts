import { attempt } from '../../engine/host/report';
import { host } from '../../platform/host';
import type { QuickBannerAd } from '../../platform/quickGame/QuickGameAds';
import { AdOwner } from '../AdOwner';
import { queueAdStep } from '../adQueue';
import { centreAtBottom } from '../quickGame/centreAtBottom';
import { isHostSince } from '../quickGame/hostVersion';

const QUEUE = 'banner';
/** The host shows another ad in the same banner after so many seconds. */
const REFRESH_SECONDS = 30;
const STYLE_SINCE = 1053;

/** vivo's banner, which is made anew for every show. */
export class VivoBanner extends AdOwner<QuickBannerAd> {
  private isWanted = false;

  show(posId: string): void {
    if (this.isWanted) return;
    this.isWanted = true;
    queueAdStep(QUEUE, async () => {
      if (!this.isWanted || this.ad) return;
      const ad = attempt(() => this.create(posId));
      this.ad = ad;
      try {
        await ad?.show();
      } catch {
        // The next screen may have more luck.
        if (this.ad === ad) this.destroy();
      }
      if (!this.isWanted) this.destroy();
    });
  }

  hide(): void {
    this.isWanted = false;
    queueAdStep(QUEUE, async () => {
      // It may have been asked for again since.
      if (!this.isWanted) this.destroy();
    });
  }

  private create(posId: string): QuickBannerAd | undefined {
    const style = isHostSince(STYLE_SINCE) ? { style: {} } : {};
    const ad = host.quickGame?.createBannerAd?.({ posId, adIntervals: REFRESH_SECONDS, ...style });
    ad?.onSize((size) => centreAtBottom(ad, size));
    return ad;
  }
}
