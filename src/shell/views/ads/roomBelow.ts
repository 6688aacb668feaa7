import { Layout } from '../../../engine/layout/Layout';
import { ScrollView } from '../../../engine/layout/ScrollView';
import { Label } from '../../../engine/text/Label';
import type { Node } from '../../../engine/tree/Node';
import { App } from '../../../foundation/channels/App';
import type { BaseView } from '../BaseView';
import { hostBoxOf } from './hostPlaces';

/**
 * The room for an ad at a screen's bottom, in design pixels: below all its buttons, texts and lists, and below the node of this
 * name.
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
  const isText = node.live && Boolean(node.get(Label)?.text);
  return Math.min(isButton || isText ? edgeOf(node) : Number.POSITIVE_INFINITY, ...node.children.map(lowestEdge));
}

function edgeOf(node: Node): number {
  return node.toWorld({ x: 0, y: -node.anchorY * node.height }).y;
}

/** Whether an ad that lies there would keep the player from one of the screen's buttons. */
export function coversButton(
  { node }: BaseView,
  ad: { left: number; top: number; width: number; height: number },
): boolean {
  const covers = (each: Node): boolean => {
    if (each.hears('touchend') && each.height < App.VIEW_HEIGHT) {
      const box = hostBoxOf(each);
      const isBeside = box.left >= ad.left + ad.width || box.left + box.width <= ad.left;
      const isAboveOrBelow = box.top >= ad.top + ad.height || box.top + box.height <= ad.top;
      if (!isBeside && !isAboveOrBelow) return true;
    }
    return each.children.some(covers);
  };
  return covers(node);
}
