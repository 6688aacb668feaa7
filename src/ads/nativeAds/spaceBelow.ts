import type { BaseView } from '../../shell/views/BaseView';

/** The room between the screen's bottom and the lower edge of one of its nodes; nothing if it hasn't that node. */
export function spaceBelow(view: BaseView, name: string | undefined): number | undefined {
  const node = name ? view.entries[name] : undefined;
  return node && node.toWorld({ x: 0, y: 0 }).y - node.anchorY * node.height * node.scaleY;
}
