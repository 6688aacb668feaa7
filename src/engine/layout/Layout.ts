import { Component } from '../tree/Component';
import type { Node } from '../tree/Node';
import { high, leftEdge, topEdge, wide } from './extent';

/** A row goes to the right, a column down; a grid is filled in rows as long as the node is wide. */
export type Direction = 'row' | 'column' | 'grid';
export type Alignment = 'start' | 'center' | 'end';

/** Lets sums of scaled sizes fill a row exactly. */
const ROUNDING = 0.01;

/**
 * Puts the active children side by side, in the order in which they stand. They stay where it puts them: what should
 * move inside a layout hangs below its child.
 */
export class Layout extends Component {
  direction: Direction = 'row';
  /** Where the children of a row stand between top and bottom, and those of a column between left and right. */
  align: Alignment = 'center';
  spacingX = 0;
  spacingY = 0;
  paddingTop = 0;
  paddingBottom = 0;
  paddingLeft = 0;
  paddingRight = 0;
  /** The node becomes as long as its content: a row's width, the height of a column or grid. */
  fit = false;

  override lateUpdate(): void {
    if (!layoutOf(this.node.parent)) this.arrange();
  }

  /** Puts the children in place now. Runs in every frame by itself. */
  arrange(): void {
    const { node, direction } = this;
    for (const child of node.children) if (child.active) layoutOf(child)?.arrange();
    const length = this.put();
    if (!this.fit) return;
    const { width, height } = node;
    if (direction === 'row') node.width = length;
    else node.height = length;
    // The children were put in place from the edges that the node had before.
    if (node.width !== width || node.height !== height) this.put();
  }

  /** Gives the length that the content needs. */
  private put(): number {
    if (this.direction === 'row') return this.row();
    return this.direction === 'column' ? this.column() : this.grid();
  }

  private row(): number {
    const { node, paddingTop, paddingRight, spacingX } = this;
    const room = node.height - paddingTop - this.paddingBottom;
    let x = this.paddingLeft;
    let gap = 0;
    for (const child of node.children) {
      if (!child.active) continue;
      x += gap;
      this.place(child, x, paddingTop + this.before(room - high(child)));
      x += wide(child);
      gap = spacingX;
    }
    return x + paddingRight;
  }

  private column(): number {
    const { node, paddingLeft, paddingBottom, spacingY } = this;
    const room = node.width - paddingLeft - this.paddingRight;
    let y = this.paddingTop;
    let gap = 0;
    for (const child of node.children) {
      if (!child.active) continue;
      y += gap;
      this.place(child, paddingLeft + this.before(room - wide(child)), y);
      y += high(child);
      gap = spacingY;
    }
    return y + paddingBottom;
  }

  private grid(): number {
    const { node, paddingLeft, spacingX, spacingY } = this;
    const end = node.width - this.paddingRight + ROUNDING;
    let x = paddingLeft;
    let y = this.paddingTop;
    let tallest = 0;
    for (const child of node.children) {
      if (!child.active) continue;
      if (x > paddingLeft && x + wide(child) > end) {
        x = paddingLeft;
        y += tallest + spacingY;
        tallest = 0;
      }
      this.place(child, x, y);
      x += wide(child) + spacingX;
      tallest = Math.max(tallest, high(child));
    }
    return y + tallest + this.paddingBottom;
  }

  /** The part of the free room that lies before a child. */
  private before(free: number): number {
    if (this.align === 'start') return 0;
    return this.align === 'end' ? free : free / 2;
  }

  /** Takes the distances from the node's upper left corner to the child's. */
  private place(child: Node, left: number, top: number): void {
    const { anchorX, anchorY, width, height } = this.node;
    const x = left - anchorX * width - leftEdge(child);
    const y = (1 - anchorY) * height - top - topEdge(child);
    child.setPosition(x, y);
  }
}

function layoutOf(node: Node | null): Layout | undefined {
  const layout = node?.get(Layout);
  return layout?.enabled ? layout : undefined;
}
