import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import { ScaleEffect } from './ScaleEffect';

const SECONDS = 0.24;

/** Springs to its full size when it is told to. */
export class Pop extends ScaleEffect {
  /** The size that it starts from. */
  from = 0.8;

  /** The node isn't seen while it waits. */
  play(delay: number): void {
    stopTweens(this);
    this.factor = delay ? 0 : this.from;
    tween<Pop>(this).delay(delay).set({ factor: this.from }).to(SECONDS, { factor: 1 }, ease.backOut).start();
  }
}

/** A window springs open, each time that it shows. */
export class PopIn extends Pop {
  delay = 0;

  override onEnable(): void {
    this.play(this.delay);
  }
}
