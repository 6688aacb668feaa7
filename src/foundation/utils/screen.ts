import type { Node } from '../../engine/tree/Node';
import { App } from '../channels/App';

/** Wider screens, as width to height, are tablets. */
const TABLET = 0.67;
/** Long screens are at least twice as high as wide. */
const LONG = 2;

export function isLongScreen(): boolean {
  return App.VIEW_HEIGHT / App.VIEW_WIDTH >= LONG;
}

/** Stretches a background to the screen's width. */
export function fitPadBackground(node: Node): void {
  const { VIEW_WIDTH, VIEW_HEIGHT, INIT_WIDTH, BG_HEIGHT } = App;
  if (VIEW_WIDTH / VIEW_HEIGHT > TABLET) node.x = node.anchorX * VIEW_WIDTH - (VIEW_WIDTH - INIT_WIDTH) / 2;
  node.setSize(VIEW_WIDTH, (VIEW_WIDTH / INIT_WIDTH) * BG_HEIGHT);
}
