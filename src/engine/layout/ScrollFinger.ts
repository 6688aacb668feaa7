import type { Touch } from '../touch/Touch';
import type { Point } from '../tree/geometry';
import type { ScrollView } from './ScrollView';

/** How far a finger goes before it scrolls instead of pressing what it began on. */
const DRAG_FROM = 10;

/** The finger that pulls a scroll view's content. A second one is left to the buttons. */
export class ScrollFinger {
  private touch: Touch | null = null;
  private last: Point = { x: 0, y: 0 };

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
    const { view } = this;
    if (!this.touch && this.scrolls(touch)) this.take(touch);
    if (touch !== this.touch) return;
    const point = view.node.toLocal(touch);
    view.pull(point.x - this.last.x, point.y - this.last.y);
    this.last = point;
  }

  /** The content follows from the point at which the finger had gone far enough: it neither jumps nor lags by chance. */
  private take(touch: Touch): void {
    const { x, y, startX, startY } = touch;
    const part = DRAG_FROM / Math.max(Math.abs(x - startX), Math.abs(y - startY));
    this.last = this.view.node.toLocal({ x: startX + (x - startX) * part, y: startY + (y - startY) * part });
    this.touch = touch;
    touch.claim(this.view.node);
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
