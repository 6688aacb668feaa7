import type { AdError, RewardedVideoAd, VideoCloseResult } from '../src/platform/weChat/WeChatAds';

/** WeChat's code for "no suitable ad". */
export const NO_AD_TO_SHOW = 1004;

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

  constructor(readonly adUnitId: string) {}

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
    if (this.refusals > 0) {
      this.refusals--;
      return Promise.reject({ errCode: NO_AD_TO_SHOW });
    }
    this.isPlaying = true;
    this.shows++;
    return Promise.resolve();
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
