import { Layout } from '../../engine/layout/Layout';
import { ScrollView } from '../../engine/layout/ScrollView';
import { Label } from '../../engine/text/Label';
import { InputBlocker } from '../../engine/touch/InputBlocker';
import type { Node } from '../../engine/tree/Node';
import { App } from '../../foundation/channels/App';
import type { BaseView } from '../../ui/views/BaseView';
import { KavoAdItemList } from '../promotion/KavoAdItemList';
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
  // Our other games only stand in for ads.
  if (node.get(KavoAdItemList)) return Number.POSITIVE_INFINITY;
  const isNeeded = isButton(node) || isText(node);
  return Math.min(isNeeded ? edgeOf(node) : Number.POSITIVE_INFINITY, ...node.children.map(lowestEdge));
}

const isButton = (node: Node): boolean => node.hears('touchend') && node.height < App.VIEW_HEIGHT;
const isText = (node: Node): boolean => node.live && Boolean(node.get(Label)?.text);
const isPanel = (node: Node): boolean => Boolean(node.get(InputBlocker)) && node.height < App.VIEW_HEIGHT;

/** How high a node's lower edge lies above the bottom of the screen. */
export function edgeOf(node: Node): number {
  return node.toWorld({ x: 0, y: -node.anchorY * node.height }).y;
}

/** Whether an ad that lies there would cover a button, a text or a part of the screen's panel. Hidden buttons may come later. */
export function coversContent(
  { node }: BaseView,
  ad: { left: number; top: number; width: number; height: number },
  heedsHidden = true,
): boolean {
  const covers = (each: Node): boolean => {
    if (!each.active && !heedsHidden) return false;
    if (each.get(KavoAdItemList)) return false;
    if (isButton(each) || isText(each) || isPanel(each)) {
      const box = hostBoxOf(each);
      const isBeside = box.left >= ad.left + ad.width || box.left + box.width <= ad.left;
      const isAboveOrBelow = box.top >= ad.top + ad.height || box.top + box.height <= ad.top;
      if (!isBeside && !isAboveOrBelow) return true;
    }
    return each.children.some(covers);
  };
  return covers(node);
}
