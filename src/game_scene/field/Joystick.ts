import type { Touch } from '../../engine/touch/Touch';
import type { Node } from '../../engine/tree/Node';
import { loadSprite } from './props';

/** Pixels: how far the thumb goes before the joystick shows, and how far its knob follows. */
const SHOWS_AFTER = 10;
const RADIUS = 100;

/** A ring where the thumb came down, and a knob that follows it. */
export class Joystick {
  private readonly ndRing: Node;
  private readonly ndDot: Node;

  constructor(private readonly parent: Node) {
    this.ndRing = loadSprite('joystick', parent);
    this.ndDot = loadSprite('joystick/knob', parent);
    this.ndRing.scale = (2 * RADIUS) / (this.ndRing.width || 2 * RADIUS);
    this.hide();
  }

  show({ startX, startY, x, y }: Touch): void {
    const length = Math.hypot(x - startX, y - startY);
    if (length <= SHOWS_AFTER && !this.ndRing.active) return;
    const middle = this.parent.toLocal({ x: startX, y: startY });
    const share = Math.min(1, RADIUS / length);
    this.ndRing.setPosition(middle.x, middle.y);
    this.ndDot.setPosition(middle.x + (x - startX) * share, middle.y + (y - startY) * share);
    this.ndRing.active = true;
    this.ndDot.active = true;
  }

  hide(): void {
    this.ndRing.active = false;
    this.ndDot.active = false;
  }
}
