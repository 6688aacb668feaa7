import type { HostAd } from '../HostApp';
import type { AdShowCallbacks } from './answers';
import { showPatiently } from './askHost';
import { WXAd } from './WXAd';

/** Far longer than any video: one that hasn't closed by then never will. */
const LONGEST_SHOW = 120_000;

/** An ad that pays whoever watches it. There is one show at a time, and each has one answer. */
export abstract class WXPaidAd extends WXAd {
  private asker: AdShowCallbacks | undefined;
  private patience: ReturnType<typeof setTimeout> | undefined;
  private isLeft = false;

  /** Whoever watches it still has the reward. */
  override end(): void {
    this.isLeft = true;
    if (!this.asker) this.release();
  }

  /** Whether there is an ad for this player now. If not, that is the answer already. */
  protected accept(callbacks: AdShowCallbacks): boolean {
    this.say('SHOW_CALL');
    if (this._ad && !this.asker) {
      this.asker = callbacks;
      return true;
    }
    this.say(this._ad ? 'SHOW_NO' : 'NOT_CREATE');
    callbacks.onClose?.(false);
    return false;
  }

  protected async play(ad: HostAd | undefined): Promise<void> {
    const { asker } = this;
    // It was destroyed while it waited for its turn.
    if (!ad || !asker) return this.answer(false);
    try {
      await showPatiently(ad, (error) => this.say('LOAD_RETRY', error));
    } catch (error) {
      this.say('SHOW_ERROR', error);
      return this.answer(false, () => asker.onShow?.(false, error));
    }
    this.say('SHOW_START');
    this._isShow = true;
    this.patience = setTimeout(() => this.answer(false), LONGEST_SHOW);
    this.began();
    asker.onShow?.(true);
  }

  protected began(): void {}

  /** The game's own videos may close here too, and WeChat may tell of each close twice. */
  protected closed(earned: boolean): void {
    if (this._isShow) this.answer(earned);
  }

  protected answer(earned: boolean, first?: () => void): void {
    const { asker } = this;
    this.asker = undefined;
    this._isShow = false;
    clearTimeout(this.patience);
    if (this.isLeft) this.release();
    first?.();
    asker?.onClose?.(earned);
  }
}
