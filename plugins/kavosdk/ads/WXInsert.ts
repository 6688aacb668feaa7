/*
 * Puts up a full-screen ad without any reward: `show` takes no callbacks, and only `load` tells
 * its caller how it went. `init` must come first, or `load` answers false and `show` merely says
 * so. Showing and releasing both queue under `Task.INSERT`.
 */
import { Task } from '../Task';
import { loadAd, showPatiently } from './askHost';
import { WXAd } from './WXAd';

/** An ad over the whole screen, which the player closes. */
export class WXInsert extends WXAd {
  protected readonly kind = 'INSERT';

  override init(adUnitId: string): void {
    this.make(adUnitId, (app) => app.createInterstitialAd?.({ adUnitId }), {
      Load: () => this.say('LOAD_CALLBACK'),
      Close: () => this.say('CLOSE_CALLBACK'),
      Error: (error) => {
        this._isValid = false;
        this.say('ERROR_CALLBACK', adUnitId, error);
      },
    });
  }

  override load(loaded?: (isLoaded: boolean) => void): void {
    this.say(this._ad ? 'LOAD_CALL' : 'NOT_CREATE');
    if (!this._ad) return loaded?.(false);
    // Both outcomes become true or false before `loaded` runs, so an exception thrown inside
    // `loaded` is logged and doesn't call it a second time.
    loadAd(this._ad)
      .then(
        () => true,
        () => false,
      )
      .then(loaded)
      .catch(console.error);
  }

  override show(): void {
    this.say('SHOW_CALL');
    this.queue(Task.INSERT, async (ad) => {
      if (!ad) return this.say('NOT_CREATE');
      this.say('SHOW_TASK');
      await showPatiently(ad, (error) => this.say('LOAD_RETRY', error)).catch((error) => this.say('SHOW_ERROR', error));
    });
  }

  override hide(): void {}

  override destroy(): void {
    this.say('HIDE_CALL');
    this.queue(Task.INSERT, async () => this.release());
  }
}
