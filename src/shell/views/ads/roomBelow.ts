import { Layout } from '../../../engine/layout/Layout';
import { ScrollView } from '../../../engine/layout/ScrollView';
import type { Node } from '../../../engine/tree/Node';
import { App } from '../../../foundation/channels/App';
import type { BaseView } from '../BaseView';

/**
 * The room for an ad at a screen's bottom, in design pixels: below all its buttons and lists, and below the node of this name.
 * Buttons that are hidden count too, since many come a little later.
 */
export function roomBelow({ node, entries }: BaseView, name?: string): number {
  const named = name ? entries[name] : undefined;
  return Math.min(lowestEdge(node), named ? edgeOf(named) : Number.POSITIVE_INFINITY);
}

function lowestEdge(node: Node): number {
  // At the first opening it has not had a frame yet.
  node.get(Layout)?.arrange();
  if (node.get(ScrollView)) return edgeOf(node);
  const isButton = node.hears('touchend') && node.height < App.VIEW_HEIGHT;
  return Math.min(isButton ? edgeOf(node) : Number.POSITIVE_INFINITY, ...node.children.map(lowestEdge));
}

function edgeOf(node: Node): number {
  return node.toWorld({ x: 0, y: -node.anchorY * node.height }).y;
}
