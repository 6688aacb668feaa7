/*
 * Pays for a video when the host reports that it ran to its end. Unlike the interstitials, `show`
 * plays at once without queueing; `hide` and `destroy` do nothing, and the inherited `end`
 * releases the ad.
 */
import type { AdShowCallbacks } from './answers';
import { loadAd } from './askHost';
import { WXPaidAd } from './WXPaidAd';

const SHOW_SINCE = '2.0.4';

/** A rewarded video. */
export class WXVideo extends WXPaidAd {
  protected readonly kind = 'VIDEO';

  override init(adUnitId: string): void {
    this.make(adUnitId, (app) => app.createRewardedVideoAd?.({ adUnitId }), {
      Load: () => this.say('LOAD_CALLBACK'),
      Close: (result) => {
        // A close without a result counts as unwatched.
        const isEnded = (result as { isEnded?: boolean } | undefined)?.isEnded === true;
        this.say(isEnded ? 'SUCCESS_REWARD' : 'FAIL_REWARD');
        this.closed(isEnded);
      },
      Error: (error) => {
        this.say('ERROR_CALLBACK', error);
        // Before the show has started this changes nothing, as `closed` ignores it; `play` answers
        // a failed start.
        this.closed(false);
      },
    });
  }

  override load(): void {
    this.say(this._ad ? 'LOAD_CALL' : 'NOT_CREATE');
    if (!this._ad) return;
    loadAd(this._ad).then(
      () => this.say('LOAD_OVER'),
      (error) => this.say('LOAD_ERROR', error),
    );
  }

  override show(callbacks: AdShowCallbacks = {}): void {
    if (!this.isVersionOK(SHOW_SINCE)) {
      this.say('VERSION_ERROR');
      return callbacks.onClose?.(false);
    }
    if (this.accept(callbacks)) this.play(this._ad).catch(console.error);
  }

  override hide(): void {}
  override destroy(): void {}
}
