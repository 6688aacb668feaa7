import type { Touch } from '../../engine/touch/Touch';
import { ease } from '../../engine/tween/ease';
import { stopTweens, tween } from '../../engine/tween/tween';
import { ScaleEffect } from './ScaleEffect';

const SQUASHED = 0.92;
const DOWN_SECONDS = 0.07;
const UP_SECONDS = 0.18;

/**
 * A button gives way under the finger, for as long as lifting the finger would be a tap.
 * It watches the finger instead of listening for its end: screens replace all "touchend" listeners of their buttons.
 */
export class Squash extends ScaleEffect {
  private finger: Touch | null = null;
  private pressed = false;
  private sinking = false;

  override onEnable(): void {
    this.node.on('touchstart', this.touched, this);
  }

  override onDisable(): void {
    super.onDisable();
    this.node.off('touchstart', this.touched, this);
    this.finger = null;
    this.pressed = false;
    this.sinking = false;
  }

  override update(): void {
    const { finger, node } = this;
    // The quickest tap is still seen.
    if (!finger || this.sinking) return;
    // A list that starts to scroll becomes the finger's target.
    const held = finger.down && finger.target === node;
    if (!held) this.finger = null;
    this.press(held && node.contains(finger));
  }

  private touched(touch: Touch): void {
    // A button on this one gives way alone.
    if (touch.target !== this.node) return;
    this.finger = touch;
    this.press(true);
  }

  private press(pressed: boolean): void {
    if (pressed === this.pressed) return;
    this.pressed = pressed;
    this.sinking = pressed;
    stopTweens(this);
    const motion = tween<Squash>(this);
    if (pressed) motion.to(DOWN_SECONDS, { factor: SQUASHED }, ease.quadOut).call(() => this.sunk());
    else motion.to(UP_SECONDS, { factor: 1 }, ease.backOut);
    motion.start();
  }

  private sunk(): void {
    this.sinking = false;
  }
}
