import type { Node } from '../../engine/tree/Node';
import type { BaseView } from './BaseView';
import { ViewType } from './UIConfig';

const OPAQUE = 255;

/**
 * Of several windows only the top one shows: the others would look out from behind it, with a ✕ that answers nothing. They stay
 * until it is there. Tells whether it is.
 */
export function hideCovered(views: Iterable<BaseView>): boolean {
  const all = [...views].filter(({ viewType }) => viewType === ViewType.X_WINDOW);
  const windows = all.filter(({ node }) => node.live);
  const top = windows.reduce<BaseView | undefined>(
    (top, view) => (top && isAbove(top.node, view.node) ? top : view),
    undefined,
  );
  const isThere = !top || (top.node.wholeUntil === null && top.node.opacity === OPAQUE);
  for (const view of all) {
    const isCovered = view.node.live && view !== top && isThere && !(view.constructor as typeof BaseView).isPage;
    // For the eye alone: it opens again as it was.
    view.node.effectScale = isCovered ? 0 : 1;
  }
  return isThere;
}

function isAbove(node: Node, other: Node): boolean {
  const [layer, otherLayer] = [node.parent?.siblingIndex ?? 0, other.parent?.siblingIndex ?? 0];
  return layer === otherLayer ? node.siblingIndex > other.siblingIndex : layer > otherLayer;
}
