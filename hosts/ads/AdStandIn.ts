import type { AdSize, BannerStyle } from '../../src/platform/HostAds';
import type { HostStandIn } from '../HostStandIn';

export type AdKind = 'banner' | 'interstitial' | 'custom' | 'native' | 'box';
type AdEvent = 'load' | 'close' | 'error' | 'hide' | 'size' | 'resize';
type Listener = (told: never) => void;

/** WeChat's code for "no suitable ad". */
export const NO_AD_TO_SHOW = 1004;

/**
 * Any host's ad but a rewarded video. It loads and shows in its host's mood: a refusal is an error, and a silent host never
 * says anything. Call `tell` for what happens to it later, such as the player's close.
 */
export class AdStandIn {
  isShown = false;
  isDestroyed = false;
  /** How often it came on screen. */
  shows = 0;
  /** What the game has told the host of a native ad that it drew itself, as "show id" or "click id". */
  readonly reports: string[] = [];
  private readonly listeners = new Map<AdEvent, Set<Listener>>();

  constructor(
    readonly kind: AdKind,
    readonly unit: string,
    readonly host: HostStandIn,
    readonly style: Record<string, unknown> = {},
    /** What comes with the answer that the ad has loaded. */
    private readonly content?: object,
  ) {
    host.ads.push(this);
  }

  tell(event: AdEvent, told?: object): void {
    if (event === 'close' || event === 'error') this.isShown = false;
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(told as never);
  }

  /** The host has drawn it and knows its size. */
  measure(size: AdSize): void {
    Object.assign(this.style, { realWidth: size.width, realHeight: size.height });
    this.tell('resize', size);
    this.tell('size', size);
  }

  load(): Promise<void> {
    const loading = this.host.settle();
    loading.then(
      () => this.isDestroyed || this.tell('load', this.content),
      () => this.isDestroyed || this.tell('error', { errCode: NO_AD_TO_SHOW }),
    );
    return loading;
  }

  async show(options?: { style?: object }): Promise<void> {
    Object.assign(this.style, options?.style);
    await this.host.settle();
    if (this.isDestroyed) throw new Error(`The ${this.kind} ${this.unit} was destroyed`);
    this.isShown = true;
    this.shows++;
  }

  async hide(): Promise<void> {
    if (this.isShown) this.tell('hide');
    this.isShown = false;
  }

  isShow(): boolean {
    return this.isShown;
  }

  destroy(): void {
    this.isShown = false;
    this.isDestroyed = true;
  }

  reportAdShow({ adId }: { adId: string }): void {
    this.reports.push(`show ${adId}`);
  }

  reportAdClick({ adId }: { adId: string }): void {
    this.reports.push(`click ${adId}`);
  }

  onLoad = this.on('load');
  onClose = this.on('close');
  onError = this.on('error');
  onHide = this.on('hide');
  onSize = this.on('size');
  onResize = this.on('resize');
  offLoad = this.off('load');
  offClose = this.off('close');
  offError = this.off('error');
  offHide = this.off('hide');
  offSize = this.off('size');
  offResize = this.off('resize');

  private on(event: AdEvent): (listener: Listener) => void {
    return (listener) => {
      this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(listener));
    };
  }

  private off(event: AdEvent): (listener: Listener) => void {
    return (listener) => void this.listeners.get(event)?.delete(listener);
  }
}

/** A banner, whose style the game may write at any time. */
export function bannerOf(host: HostStandIn, unit: string, style: BannerStyle): AdStandIn & { style: BannerStyle } {
  const banner = new AdStandIn('banner', unit, host, { ...style });
  return banner as typeof banner & { style: BannerStyle };
}
