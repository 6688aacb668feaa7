import { attempt } from '../../engine/host/report';
import { onlyOnce } from '../../platform/onlyOnce';
import { queueAdStep } from '../adQueue';

interface HostDrawnAd {
  hide(): void;
  destroy(): void;
}

/**
 * Ads that the host draws itself, one for each unit. Each request is answered once: by whether the ad shows. One that has
 * been hidden by then isn't shown any more.
 */
export class HostDrawnAds<Drawn extends HostDrawnAd> {
  private readonly ads = new Map<string, Drawn>();
  private readonly wanted = new Map<string, object>();

  /** `kind` keeps the steps of different ads apart. */
  constructor(private readonly kind: string) {}

  /** `appear` settles when the ad shows, and fails when it doesn't. */
  show(unitId: string, make: () => Drawn | undefined, appear: (ad: Drawn) => Promise<unknown>, cb?: Answer): void {
    const answer = onlyOnce(cb ?? (() => {}));
    const wish = {};
    this.wanted.set(unitId, wish);
    const isWanted = (): boolean => this.wanted.get(unitId) === wish;
    queueAdStep(this.kind + unitId, async () => {
      if (!isWanted()) return answer(false);
      this.drop(unitId);
      const ad = attempt(make);
      if (!ad) return answer(false);
      this.ads.set(unitId, ad);
      try {
        await appear(ad);
      } catch {
        if (this.ads.get(unitId) === ad) this.drop(unitId);
        return answer(false);
      }
      // The host took so long that others went on: nobody would hide it now.
      if (!isWanted() && this.ads.get(unitId) === ad) this.drop(unitId);
      answer(isWanted());
    });
  }

  hide(unitId: string): void {
    this.wanted.delete(unitId);
    queueAdStep(this.kind + unitId, async () => {
      if (!this.wanted.has(unitId)) this.drop(unitId);
    });
  }

  private drop(unitId: string): void {
    const ad = this.ads.get(unitId);
    if (!ad) return;
    this.ads.delete(unitId);
    attempt(() => ad.hide());
    attempt(() => ad.destroy());
  }
}

type Answer = (shown: boolean) => void;
