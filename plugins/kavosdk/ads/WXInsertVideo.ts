/*
 * Pays for an interstitial by the time it stays open. `show` claims the only place and queues,
 * `play` brings up the ad and calls `began`, and the countdown started there sets `isEarned`,
 * which the close event passes on. An error during the show ends it unpaid.
 */
import { surroundings } from '../surroundings';
import { Task } from '../Task';
import type { AdShowCallbacks } from './answers';
import { loadAd } from './askHost';
import { WXPaidAd } from './WXPaidAd';

const SECONDS = 15;
/** Timers are early now and then. */
const ENOUGH_MS = 14_500;

/** An interstitial that pays like a video. A line on the screen counts the seconds until it does. */
export class WXInsertVideo extends WXPaidAd {
  protected readonly kind = 'INSERT';
  private isEarned = false;
  private countdown: ReturnType<typeof setInterval> | undefined;

  override init(adUnitId: string): void {
    this.make(adUnitId, (app) => app.createInterstitialAd?.({ adUnitId }), {
      Load: () => this.say('LOAD_CALLBACK'),
      Close: () => {
        this.say('CLOSE_CALLBACK');
        this.closed(this.isEarned);
      },
      Error: (error) => {
        this._isValid = false;
        this.say('ERROR_CALLBACK', adUnitId, error);
        this.closed(false);
      },
    });
  }

  override load(loaded?: (isLoaded: boolean, error?: unknown) => void): void {
    this.say(this._ad ? 'LOAD_CALL' : 'NOT_CREATE');
    if (!this._ad) return loaded?.(false);
    loadAd(this._ad)
      .then(
        () => loaded?.(true),
        (error) => {
          console.error('res', error);
          loaded?.(false, error);
        },
      )
      .catch(console.error);
  }

  override show(callbacks: AdShowCallbacks = {}): void {
    if (this.accept(callbacks)) this.queue(Task.INSERT, (ad) => this.play(ad));
  }

  override hide(): void {}

  override destroy(): void {
    this.say('HIDE_CALL');
    this.queue(Task.INSERT, async () => {
      this.release();
      this.answer(false);
    });
  }

  protected override began(): void {
    const startedAt = Date.now();
    let seconds = SECONDS;
    // Left true from the show before, this would pay for a new one at once.
    this.isEarned = false;
    // The clock decides, not the number of ticks. On time, the first tick shows 14 and the
    // fourteenth shows 1; the fifteenth, at about 15000 ms, passes 14500 and earns the reward,
    // even when it comes slightly early.
    this.countdown = setInterval(() => {
      if (Date.now() - startedAt >= ENOUGH_MS) {
        this.isEarned = true;
        return this.hideCountdown();
      }
      seconds--;
      surroundings().label(`继续观看${seconds}秒广告可领取奖励`);
    }, 1000);
  }

  /**
   * The countdown goes first, so the asker's callback already finds it stopped.
   */
  protected override answer(earned: boolean, first?: () => void): void {
    this.hideCountdown();
    super.answer(earned, first);
  }

  private hideCountdown(): void {
    // Answers also come for shows that never began or whose countdown has run out.
    if (!this.countdown) return;
    clearInterval(this.countdown);
    this.countdown = undefined;
    surroundings().label();
  }
}
