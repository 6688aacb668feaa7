import type { KuaishouVideoAd } from '../src/platform/kuaishou/KuaishouAds';
import type { Answers } from '../src/platform/MiniGameHost';
import type { HostStandIn } from './HostStandIn';

/** Kuaishou's rewarded video, which plays until it is told how it ends. */
export class KuaishouVideoStandIn implements KuaishouVideoAd {
  isPlaying = false;
  /** How often it came on screen. */
  shows = 0;
  private rewarded = (_result?: unknown): void => {};
  private closed = (_result?: unknown): void => {};

  constructor(
    readonly adUnitId: string,
    private readonly host: HostStandIn,
  ) {}

  /** The player watches to the end. Kuaishou pays first, and tells of the close after that. */
  finish(): void {
    this.rewarded({});
    this.abort();
  }

  /** The player leaves early. */
  abort(): void {
    this.isPlaying = false;
    this.closed({});
  }

  async show({ success, fail }: Answers): Promise<void> {
    const begin = (): void => {
      this.isPlaying = true;
      this.shows++;
      success?.();
    };
    this.host.settle().then(begin, fail);
  }

  onReward(listener: (result?: unknown) => void): void {
    this.rewarded = listener;
  }

  onClose(listener: (result?: unknown) => void): void {
    this.closed = listener;
  }
}
