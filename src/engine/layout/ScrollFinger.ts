import type { Touch } from '../touch/Touch';
import type { ScrollView } from './ScrollView';

/** How far a finger goes before it scrolls instead of pressing what it began on. */
const DRAG_FROM = 10;

/** The finger that pulls a scroll view's content. A second one is left to the buttons. */
export class ScrollFinger {
  private touch: Touch | null = null;

  constructor(private readonly view: ScrollView) {}

  listen(): void {
    const { node } = this.view;
    node.on('touchstart', this.down, this);
    node.on('touchmove', this.move, this);
    node.on('touchend', this.up, this);
    node.on('touchcancel', this.up, this);
  }

  leave(): void {
    for (const type of ['touchstart', 'touchmove', 'touchend', 'touchcancel']) {
      this.view.node.off(type, undefined, this);
    }
    if (this.touch) this.up(this.touch);
  }

  private down(): void {
    if (!this.touch) this.view.stop();
  }

  private move(touch: Touch): void {
    if (!this.touch && this.scrolls(touch)) return this.take(touch);
    if (touch === this.touch) this.pull(touch, touch.dx, touch.dy);
  }

  /** The content follows from the point at which the finger had gone far enough: it neither jumps nor lags by chance. */
  private take(touch: Touch): void {
    const [x, y] = [touch.x - touch.startX, touch.y - touch.startY];
    const part = 1 - DRAG_FROM / Math.max(Math.abs(x), Math.abs(y));
    this.touch = touch;
    touch.claim(this.view.node);
    this.pull(touch, x * part, y * part);
  }

  /** So far on the screen, up to where the finger is. */
  private pull({ x, y }: Touch, dx: number, dy: number): void {
    const { node } = this.view;
    const [from, to] = [node.toLocal({ x: x - dx, y: y - dy }), node.toLocal({ x, y })];
    this.view.pull(to.x - from.x, to.y - from.y);
  }

  private up(touch: Touch): void {
    if (touch !== this.touch) return;
    this.touch = null;
    this.view.release();
  }

  /** Only a finger that goes the content's way is taken, so that a list may lie in another one. */
  private scrolls({ x, y, startX, startY }: Touch): boolean {
    const across = Math.abs(x - startX);
    const down = Math.abs(y - startY);
    if (Math.max(across, down) < DRAG_FROM) return false;
    return across > down ? this.view.scrollsAcross : this.view.scrollsDown;
  }
}
