import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { Sprite } from './Sprite';

/** What grows: the bar node's width or height, from its anchor on, or the filled part of its sprite. */
export type ProgressMode = 'width' | 'height' | 'fill';

/** The pale end waits this long before it follows, and then runs so much of the bar in a second. */
const TRAIL_DELAY = 0.3;
const TRAIL_SPEED = 1.5;

/** A bar that shows a share of something: health, loading, experience. */
export class ProgressBar extends Component {
  mode: ProgressMode = 'width';
  bar: Node | null = null;
  /** A paler bar below the other one. It shows for a moment what was just lost. */
  trail: Node | null = null;
  private full = 0;
  private share = 1;
  private trailing = 1;
  private wait = 0;

  /** 0 to 1; nothing out of nothing counts as 0. */
  get progress(): number {
    return this.share;
  }
  set progress(v: number) {
    const share = Math.min(1, Math.max(0, v || 0));
    if (this.trailing === this.share) this.wait = TRAIL_DELAY;
    this.trailing = Math.max(this.trailing, share);
    this.share = share;
    this.draw();
  }

  /** How long the bar is when full. The node's own length, unless it is set. */
  get length(): number {
    return this.full;
  }
  set length(v: number) {
    this.full = v;
    this.draw();
  }

  override onEnable(): void {
    this.trailing = this.share;
    this.draw();
  }

  override update(dt: number): void {
    if (this.trailing === this.share) return;
    this.wait -= dt;
    if (this.wait > 0) return;
    this.trailing = Math.max(this.share, this.trailing - dt * TRAIL_SPEED);
    this.draw();
  }

  private draw(): void {
    const { node, bar, trail, mode } = this;
    // Before it wakes, not all of its settings are there.
    if (!node.live) return;
    if (bar && !this.full) this.full = mode === 'height' ? bar.height : bar.width;
    if (bar) this.stretch(bar, this.share);
    if (!trail) return;
    // Nearly always the other bar hides it.
    trail.active = this.trailing > this.share;
    if (trail.active) this.stretch(trail, this.trailing);
  }

  private stretch(bar: Node, share: number): void {
    const sprite = bar.get(Sprite);
    if (this.mode === 'fill') {
      if (sprite) sprite.fillRange = share;
      return;
    }
    const [left, top, right, bottom] = (sprite?.mode === 'sliced' && sprite.frame?.border) || [0, 0, 0, 0];
    const ends = this.mode === 'width' ? left + right : top + bottom;
    // The last bit of health is as long as the round ends together: squeezed ends look broken, and no bar looks dead.
    const length = share && Math.max(ends, share * this.full);
    if (this.mode === 'width') bar.width = length;
    else bar.height = length;
  }
}
