import { attempt } from '../../engine/host/report';
import type { AdError, Tells } from '../../platform/HostAds';

/** The hosts' code for a banner that must be made anew. */
const WORN_OUT = 30002;

interface Banner extends Tells<{ close: undefined; error: AdError }> {
  show(): Promise<unknown>;
  hide(): unknown;
}

/** The one banner of the reward layer. It is ready before anybody wants it, and again after the player has closed it. */
export class LayerBanner<Made extends Banner> {
  private ad: Made | undefined;
  private isWanted = false;

  constructor(private readonly make: () => Made | undefined) {}

  create(): void {
    const ad = attempt(this.make);
    this.ad = ad;
    const again = (): void => {
      if (this.ad === ad) this.create();
    };
    ad?.onClose(again);
    ad?.onError((error) => error?.errCode === WORN_OUT && again());
  }

  show(prepare?: (ad: Made) => void): void {
    const { ad } = this;
    this.isWanted = true;
    if (!ad) return this.create();
    prepare?.(ad);
    ad.show().then(
      // It took so long that its screen has closed.
      () => this.isWanted || ad.hide(),
      (error?: AdError) => error?.errCode === WORN_OUT && this.ad === ad && this.create(),
    );
  }

  hide(): void {
    this.isWanted = false;
    if (this.ad) attempt(() => this.ad?.hide());
    else this.create();
  }
}
