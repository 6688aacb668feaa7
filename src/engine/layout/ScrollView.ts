import { Component } from '../tree/Component';
import type { Point } from '../tree/geometry';
import type { Node } from '../tree/Node';
import { Clip } from './Clip';
import { high, leftEdge, topEdge, wide } from './extent';
import { ScrollAxis } from './ScrollAxis';
import { ScrollFinger } from './ScrollFinger';
import { followScroll } from './scrollBar';

/**
 * A window on a larger content, a child that the finger moves. Its node fires, each with this component:
 * "scroll-began" and "scroll-ended", "scrolling" whenever the content moved, "scroll-to-bottom" when its end comes up.
 */
export class ScrollView extends Component {
  vertical = true;
  horizontal = false;
  /** Whether the content goes on after the finger let it go. */
  inertia = true;
  private readonly across = new ScrollAxis();
  private readonly down = new ScrollAxis();
  private readonly finger = new ScrollFinger(this);
  private inner: Node | null = null;
  private handle: Node | null = null;
  private moving = false;
  private atBottom = false;

  get content(): Node | null {
    return this.inner;
  }
  set content(content: Node | null) {
    this.inner?.off('sizechange', this.refit, this);
    this.inner = content;
    content?.on('sizechange', this.refit, this);
    this.refit();
  }

  /** Shows how much of the content is in view, and where. It runs along its parent, and hides when all fits. */
  get bar(): Node | null {
    return this.handle;
  }
  set bar(bar: Node | null) {
    this.handle = bar;
    this.place();
  }

  /**
   * How far the content went from its start: y grows when it is scrolled down, x falls below zero when scrolled right.
   * Setting it neither ends a drag nor a throw and fires nothing, so that a list can use its items again on the way.
   */
  get offset(): Point {
    return { x: 0 - this.across.at, y: this.down.at };
  }
  set offset({ x, y }: Point) {
    this.across.at = this.across.inside(-x);
    this.down.at = this.down.inside(y);
    this.place();
  }

  /** How far the content can go; both are zero or more. */
  get maxOffset(): Point {
    return { x: this.across.max, y: this.down.max };
  }

  get scrollsAcross(): boolean {
    return this.horizontal && this.across.max > 0;
  }

  get scrollsDown(): boolean {
    return this.vertical && this.down.max > 0;
  }

  override attached(): void {
    this.node.on('sizechange', this.refit, this);
  }

  override onLoad(): void {
    if (!this.node.get(Clip)) this.node.addComponent(Clip);
  }

  override onEnable(): void {
    this.finger.listen();
    this.refit();
  }

  override onDisable(): void {
    this.finger.leave();
    this.stop();
    this.refit();
    this.end();
  }

  override update(dt: number): void {
    if (!this.moving) return;
    this.across.step(dt);
    this.down.step(dt);
    this.show();
    if (this.across.rests && this.down.rests) this.end();
  }

  /** Goes to an offset, signed as `offset` is, at once or in some seconds. */
  scrollTo(x: number, y: number, seconds = 0): void {
    this.across.go(-x, seconds);
    this.down.go(y, seconds);
    if (seconds > 0) this.begin();
    else this.show();
  }

  scrollToTop(seconds?: number): void {
    this.scrollTo(this.offset.x, 0, seconds);
  }

  /** Ends a throw or a scroll under way. */
  stop(): void {
    this.across.stop();
    this.down.stop();
  }

  /** Moves the content with a finger that went this far. */
  pull(dx: number, dy: number): void {
    if (this.scrollsAcross) this.across.drag(-dx);
    if (this.scrollsDown) this.down.drag(dy);
    this.begin();
  }

  /** The finger let the content go. */
  release(): void {
    this.across.release(this.inertia);
    this.down.release(this.inertia);
  }

  private begin(): void {
    if (this.moving) return;
    this.moving = true;
    this.node.emit('scroll-began', this);
  }

  private end(): void {
    if (!this.moving) return;
    this.moving = false;
    this.node.emit('scroll-ended', this);
  }

  /** Takes the sizes of the view and its content. */
  private refit(): void {
    const { inner, node, across, down } = this;
    if (!inner) return;
    across.fit(wide(inner) - node.width);
    down.fit(high(inner) - node.height);
    this.atBottom = down.atEnd;
    this.place();
  }

  /** Puts content and bar where they belong. */
  private place(): void {
    const { inner, node, across, down, handle } = this;
    const left = -node.anchorX * node.width;
    const top = (1 - node.anchorY) * node.height;
    inner?.setPosition(left - across.at - leftEdge(inner), top + down.at - topEdge(inner));
    if (handle) followScroll(handle, down, node.height);
  }

  /** Brings the picture up to date, and tells when that moved something. */
  private show(): void {
    const { inner, down } = this;
    if (!inner) return;
    const { x, y } = inner;
    this.place();
    if (inner.x === x && inner.y === y) return;
    this.node.emit('scrolling', this);
    const arrived = down.atEnd && !this.atBottom;
    this.atBottom = down.atEnd;
    if (arrived) this.node.emit('scroll-to-bottom', this);
  }
}
