/*
 * Shows an interstitial and rewards the player for leaving it open long enough. `show` keeps the
 * caller's handlers and, once the ad is up, `count` starts the clock and the label. A tick of that
 * timer sets `_state` when the time is reached, and the host's close event passes it to `onClose`.
 * Then the next ad is loaded.
 */
import { attempt } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import { Label } from '../../engine/text/Label';
import { Node } from '../../engine/tree/Node';
import { Task } from '../../foundation/tasks/Task';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import type { InterstitialAd } from '../../platform/HostAds';
import { host } from '../../platform/host';

/**
 * A show ends in `onClose` or `onError`, not both. `onShow` comes before, once the ad is up.
 */
export interface InsertVideoHandlers {
  onClose(earned: boolean): void;
  onShow?(): void;
  onError(error?: unknown): void;
}

/** Who leaves the interstitial up for so long has earned the reward. */
const EARNED_MS = 14_500;
/**
 * Lowered before it is written, so the label starts at 14. With ticks at 1, 2, 3 seconds and so
 * on, the 14th writes 1 and is too early at 14,000 ms; the 15th is past 14,500 ms and earns the
 * reward.
 */
const COUNT_FROM = 15;
const HINT = { left: 50, top: 90, size: 48, above: 1024 };

/** An interstitial that pays the player for leaving it up, with a label that counts down beside it. */
export class WXInsertVideo {
  _isValid = true;
  private readonly _ad: InterstitialAd | undefined;
  private handlers: InsertVideoHandlers | undefined;
  /** Whether the current show has earned the reward. */
  private _state = false;
  private hint: Node | undefined;

  constructor(adUnitId: string) {
    // Without a unit, without WeChat or after a throw there is no ad, and `show` answers
    // `onClose(false)` at once.
    this._ad = adUnitId ? attempt(() => host.weChat?.createInterstitialAd({ adUnitId })) : undefined;
    this._ad?.onClose(() => {
      // Stops the timer first, so the state can't change any more.
      this.removeHint();
      this.answer(({ onClose }) => onClose(this._state));
      this.load();
    });
    this._ad?.onLoad(() => {
      this._isValid = true;
    });
    this._ad?.onError(() => {
      this._isValid = false;
    });
  }

  show(handlers: InsertVideoHandlers): void {
    const { _ad: ad } = this;
    if (!ad) return handlers.onClose(false);
    this.handlers = handlers;
    Task.start((done) => {
      ad.show()
        .catch(() => ad.load().then(() => ad.show()))
        .then(
          () => {
            // Counting begins only now, so the time spent loading earns nothing.
            this.count();
            handlers.onShow?.();
          },
          (error) => this.answer(({ onError }) => onError(error)),
        )
        .finally(done);
    }, Task.INSERT);
  }

  load(): void {
    // A failed load is no loss: `show` loads again when it is refused.
    this._ad?.load().catch(() => {});
  }

  destroy(): void {
    this.removeHint();
    Task.start((done) => {
      attempt(() => this._ad?.destroy());
      done();
    }, Task.INSERT);
  }

  /** Each show is answered once. */
  private answer(tell: (handlers: InsertVideoHandlers) => void): void {
    const { handlers } = this;
    // Cleared before the call, so a handler that starts another show doesn't lose its new
    // handlers.
    this.handlers = undefined;
    if (handlers) tell(handlers);
  }

  private count(): void {
    this._state = false;
    this.removeHint();
    const begun = Date.now();
    const node = new Node('hint');
    this.hint = node;
    const label = node.addComponent(Label);
    label.size = HINT.size;
    node.anchorX = 0;
    node.z = HINT.above;
    const menuBottom = attempt(() => host.weChat?.getMenuButtonBoundingClientRect().bottom) ?? 0;
    node.setPosition(HINT.left, stage.height - HINT.top - menuBottom);
    stage.scene?.add(node);
    let left = COUNT_FROM;
    const tick = (): void => {
      label.text = `继续观看${--left}秒广告可领取奖励`;
      // Goes by the clock and not by the number of ticks, which may come late.
      if (Date.now() - begun < EARNED_MS) return;
      this._state = true;
      this.removeHint();
    };
    TimerMgr.inst.loop(1, tick, this);
  }

  private removeHint(): void {
    // Also ends the countdown, even when called from its own tick.
    TimerMgr.inst.removeByHost(this);
    this.hint?.destroy();
    this.hint = undefined;
  }
}
