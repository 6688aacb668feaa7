import { Widget } from '../../engine/layout/Widget';
import type { Node } from '../../engine/tree/Node';

/** Keeps a node as large as its parent. */
export function stretch(node: Node): Node {
  Object.assign(node.get(Widget) ?? node.addComponent(Widget), { left: 0, right: 0, top: 0, bottom: 0 });
  return node;
}
