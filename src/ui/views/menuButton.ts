import { attempt } from '../../engine/host/report';
import { stage } from '../../engine/Stage';
import type { Node } from '../../engine/tree/Node';
import { host, isPlainPage } from '../../platform/host';
import type { BaseView } from './BaseView';

/** Only WeChat tells how far its menu button reaches. Elsewhere: so far below the status bar, in design pixels. */
const USUAL_REACH = 72;
/** A round button's corners may lie under the host's. */
const CLEAR_RIM = 8;

/**
 * The host has a menu button of its own at the top right, over the game. On short phones a high dialog would have its close
 * button there, where no tap reaches it: the dialog moves down, as far as the screen goes.
 */
export function clearMenuButton({ node, entries }: BaseView): void {
  const button = entries.btnClose;
  if (!button || isPlainPage() || host.nativeShell) return;
  // A dialog that pops in is still small. So its scale is left out.
  let [panel, x, y] = [button, button.x, button.y];
  while (panel.parent && panel.parent !== node) {
    panel = panel.parent;
    x += panel.x;
    y += panel.y;
  }
  const top = stage.height / 2 - y - (1 - button.anchorY) * button.height;
  const covered = reachOfMenuButton() - top - CLEAR_RIM;
  if (x > 0 && covered > 0) panel.y -= Math.min(covered, Math.max(0, roomUnder(panel)));
}

function roomUnder(panel: Node): number {
  return panel.y - panel.anchorY * panel.height + stage.height / 2 - stage.insets.bottom;
}

/** From the top of the screen, in design pixels. */
function reachOfMenuButton(): number {
  const told = attempt(() => host.weChat?.getMenuButtonBoundingClientRect().bottom);
  return told ? told / stage.scale : stage.insets.top + USUAL_REACH;
}
