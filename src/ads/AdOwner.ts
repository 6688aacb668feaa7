import { attempt } from '../engine/host/report';

/** Has one ad of the host's at a time. */
export abstract class AdOwner<Made extends { destroy(): unknown }> {
  protected ad: Made | undefined;

  /** The host may tell of the end at once, and by then the ad is nobody's. */
  destroy(): void {
    const { ad } = this;
    this.ad = undefined;
    attempt(() => ad?.destroy());
  }
}
