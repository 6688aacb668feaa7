import { Widget } from '../../engine/layout/Widget';
import type { Node } from '../../engine/tree/Node';

/** Keeps a node as large as its parent. */
export function stretch(node: Node): Node {
  const widget = node.get(Widget) ?? node.addComponent(Widget);
  widget.left = 0;
  widget.right = 0;
  widget.top = 0;
  widget.bottom = 0;
  return node;
}
