import { hand } from '../host/presence';
import type { Point } from '../tree/geometry';
import type { Node } from '../tree/Node';
import { InputBlocker } from './InputBlocker';
import { Touch } from './Touch';

const HEARD = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

/**
 * Brings fingers to nodes: the topmost node under the finger that listens, or that blocks, has the touch until it ends.
 * The tree itself is searched, so this works without anything drawn.
 */
export class Touches {
  /** Off: while one finger is down, others are ignored. */
  multi = true;
  private readonly fingers = new Map<number, Touch[]>();
  /** Those that have another place since the screen got another size. Where, their next event tells. */
  private readonly displaced = new Set<number>();

  constructor(private readonly root: Node) {}

  /** Whether a finger is on the screen. */
  get areDown(): boolean {
    return this.fingers.size > 0;
  }

  /** The node that a finger would hit here. */
  at(point: Point): Node | undefined {
    return this.hit(point)[0];
  }

  start(id: number, x: number, y: number): void {
    if (this.fingers.has(id) || (!this.multi && this.fingers.size)) return;
    hand.touchedAt = Date.now();
    const touches = this.hit({ x, y }).map((target) => new Touch(id, x, y, target));
    this.fingers.set(id, touches);
    for (const touch of touches) touch.send('touchstart');
  }

  move(id: number, x: number, y: number): void {
    if (this.findAgain(id, x, y)) return;
    for (const touch of this.fingers.get(id) ?? []) {
      touch.move(x, y);
      touch.send('touchmove');
    }
  }

  /** The finger left the screen. Off its target that counts as cancelled. */
  end(id: number, x: number, y: number): void {
    this.findAgain(id, x, y);
    this.finish(id, (touch) => {
      touch.move(x, y);
      return touch.target.live && touch.target.contains(touch) ? 'touchend' : 'touchcancel';
    });
  }

  cancel(id: number): void {
    this.finish(id, () => 'touchcancel');
  }

  cancelAll(): void {
    for (const id of [...this.fingers.keys()]) this.cancel(id);
  }

  /**
   * The screen has another size, as when a browser's bar comes or goes. Only some bars move the page along, so nobody knows
   * yet where on it the fingers are now; but none of them has moved.
   */
  resized(): void {
    for (const id of this.fingers.keys()) this.displaced.add(id);
  }

  private findAgain(id: number, x: number, y: number): boolean {
    if (!this.displaced.delete(id)) return false;
    for (const touch of this.fingers.get(id) ?? []) touch.displace(x, y);
    return true;
  }

  private finish(id: number, how: (touch: Touch) => string): void {
    const touches = this.fingers.get(id) ?? [];
    this.fingers.delete(id);
    this.displaced.delete(id);
    for (const touch of touches) {
      touch.down = false;
      touch.send(how(touch));
    }
  }

  /** The nodes that get a touch here: one, and below it others as long as the upper ones let touches through. */
  private hit(point: Point): Node[] {
    const found: Node[] = [];
    this.search(this.root, point, found);
    return found;
  }

  /** True when the search is over. */
  private search(node: Node, point: Point, found: Node[]): boolean {
    if (!node.active) return false;
    if (node.clips && !node.contains(point)) return false;
    const children = node.backToFront;
    for (let i = children.length - 1; i >= 0; i--) if (this.search(children[i] as Node, point, found)) return true;
    const listens = HEARD.some((type) => node.hears(type));
    const blocks = node.get(InputBlocker)?.enabled ?? false;
    if ((!listens && !blocks) || !node.contains(point)) return false;
    found.push(node);
    return !node.touchThrough;
  }
}
