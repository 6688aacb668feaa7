import type { AdError, RewardedVideoAd, VideoCloseResult } from '../src/platform/HostAds';
import { NO_AD_TO_SHOW } from './ads/AdStandIn';
import type { HostStandIn } from './HostStandIn';

/** A rewarded video that plays until it is told how it ends. */
export class RewardedVideoStandIn implements RewardedVideoAd {
  isPlaying = false;
  /** How often it came on screen. */
  shows = 0;
  /** So many of the next shows are refused, as they are while no video is loaded. */
  refusals = 0;
  private readonly loaded = new Set<() => void>();
  private readonly closed = new Set<(result: VideoCloseResult) => void>();
  private readonly failed = new Set<(error?: AdError) => void>();

  constructor(
    readonly adUnitId: string,
    private readonly host?: HostStandIn,
  ) {}

  /** The player watches to the end. */
  finish(): void {
    this.close({ isEnded: true });
  }

  /** The player leaves early. */
  abort(): void {
    this.close({ isEnded: false });
  }

  close(result?: VideoCloseResult): void {
    this.isPlaying = false;
    for (const listener of [...this.closed]) listener(result);
  }

  fail(errCode = NO_AD_TO_SHOW): void {
    this.isPlaying = false;
    for (const listener of [...this.failed]) listener({ errCode });
  }

  async load(): Promise<void> {
    await Promise.resolve();
    for (const listener of [...this.loaded]) listener();
  }

  show(): Promise<void> {
    if (this.host?.mood === 'silent') return new Promise(() => {});
    if (this.refusals > 0) this.refusals--;
    else if (this.host?.mood !== 'refuses') return this.play();
    return Promise.reject({ errCode: NO_AD_TO_SHOW });
  }

  private play(): Promise<void> {
    this.isPlaying = true;
    this.shows++;
    return Promise.resolve();
  }

  destroy(): void {
    this.isPlaying = false;
    for (const listeners of [this.loaded, this.closed, this.failed]) listeners.clear();
  }

  onLoad(listener: () => void): void {
    this.loaded.add(listener);
  }

  offLoad(listener: () => void): void {
    this.loaded.delete(listener);
  }

  onClose(listener: (result: VideoCloseResult) => void): void {
    this.closed.add(listener);
  }

  offClose(listener: (result: VideoCloseResult) => void): void {
    this.closed.delete(listener);
  }

  onError(listener: (error?: AdError) => void): void {
    this.failed.add(listener);
  }

  offError(listener: (error?: AdError) => void): void {
    this.failed.delete(listener);
  }
}
