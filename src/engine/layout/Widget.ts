import { Component } from '../tree/Component';
import { type Insets, NO_INSETS } from '../tree/geometry';
import type { Node } from '../tree/Node';

/** Design pixels, or null where nothing is pinned. */
type Margin = number | null;

/**
 * Pins its node's edges to its parent's, so that a screen fits every phone. Two opposite edges stretch the node.
 * The node's scale is left out: buttons breathe and dialogs pop in while the screen may turn.
 */
export class Widget extends Component {
  private readonly pins = {
    top: null as Margin,
    bottom: null as Margin,
    left: null as Margin,
    right: null as Margin,
    horizontalCenter: null as Margin,
    verticalCenter: null as Margin,
  };
  /** The parent whose size is followed. */
  private parent: Node | null = null;
  private careful = false;
  /** The screen's insets when the node was last placed. */
  private insets = NO_INSETS;

  /** Where the parent reaches from one edge of the screen to the other, margins begin behind notch and home bar. */
  get safe(): boolean {
    return this.careful;
  }
  set safe(on: boolean) {
    this.careful = on;
    this.align();
  }
  get top(): Margin {
    return this.pins.top;
  }
  set top(v: Margin) {
    this.pin('top', v);
  }
  get bottom(): Margin {
    return this.pins.bottom;
  }
  set bottom(v: Margin) {
    this.pin('bottom', v);
  }
  get left(): Margin {
    return this.pins.left;
  }
  set left(v: Margin) {
    this.pin('left', v);
  }
  get right(): Margin {
    return this.pins.right;
  }
  set right(v: Margin) {
    this.pin('right', v);
  }
  /** How far the node's middle lies to the right of its parent's. Goes before the edges. */
  get horizontalCenter(): Margin {
    return this.pins.horizontalCenter;
  }
  set horizontalCenter(v: Margin) {
    this.pin('horizontalCenter', v);
  }
  /** How far the node's middle lies above its parent's. Goes before the edges. */
  get verticalCenter(): Margin {
    return this.pins.verticalCenter;
  }
  set verticalCenter(v: Margin) {
    this.pin('verticalCenter', v);
  }

  override onEnable(): void {
    this.node.on('sizechange', this.align, this);
    this.follow(this.node.parent);
  }

  override onDisable(): void {
    this.node.off('sizechange', this.align, this);
    this.follow(null);
  }

  /** No hook runs when a node only moves to another parent, or when only the insets change: every frame looks. */
  override lateUpdate(): void {
    if (this.node.parent !== this.parent) this.follow(this.node.parent);
    if (this.node.root?.insets !== this.insets) this.align();
  }

  private pin(side: keyof Widget['pins'], margin: Margin): void {
    this.pins[side] = margin;
    this.align();
  }

  private follow(parent: Node | null): void {
    this.parent?.off('sizechange', this.align, this);
    this.parent = parent;
    parent?.on('sizechange', this.align, this);
    this.align();
  }

  private align(): void {
    const { node, parent, pins } = this;
    if (!parent) return;
    this.insets = node.root?.insets ?? NO_INSETS;
    const top = this.margin('top', 'height');
    const bottom = this.margin('bottom', 'height');
    const left = this.margin('left', 'width');
    const right = this.margin('right', 'width');
    const width = left !== null && right !== null ? Math.max(0, parent.width - left - right) : node.width;
    const height = top !== null && bottom !== null ? Math.max(0, parent.height - top - bottom) : node.height;
    node.setSize(width, height);
    const x = lowEdge(left, right, pins.horizontalCenter, parent.width, width);
    const y = lowEdge(bottom, top, pins.verticalCenter, parent.height, height);
    if (x !== null) node.x = x + node.anchorX * width - parent.anchorX * parent.width;
    if (y !== null) node.y = y + node.anchorY * height - parent.anchorY * parent.height;
  }

  private margin(side: keyof Insets, length: 'width' | 'height'): Margin {
    const pinned = this.pins[side];
    const atScreenEdge = this.parent?.[length] === this.node.root?.[length];
    return pinned !== null && this.careful && atScreenEdge ? pinned + this.insets[side] : pinned;
  }
}

/** The distance from the parent's left or lower edge to the node's, or null where the node is free. */
function lowEdge(low: Margin, high: Margin, middle: Margin, room: number, length: number): number | null {
  if (middle !== null) return (room - length) / 2 + middle;
  if (low !== null) return low;
  return high === null ? null : room - high - length;
}
