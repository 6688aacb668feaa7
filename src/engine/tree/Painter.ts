import type { Node } from './Node';

/** The drawn side of one node. */
export interface View {
  /** The place, turn, scale or opacity of the node changed, or of the pieces that it shows. */
  moved(): void;
  /** The node left its parent, or is hidden. It may come back or go elsewhere. */
  removeFromParent(): void;
  destroy(options: { children: true }): void;
}

/** What the stage offers the tree. A tree without a painter works as well: in tests nothing is drawn. */
export interface Painter {
  /** The node is active in the tree and should hang below its parent, as it looks by now. */
  show(node: Node): void;
  /** The order of the node's children changed. */
  reorder(parent: Node): void;
  /** The node's picture, size, anchor or colour changed. */
  repaint(node: Node): void;
}
