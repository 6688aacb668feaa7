import type { Node } from '../tree/Node';
import { topEdge } from './extent';
import type { ScrollAxis } from './ScrollAxis';

/** The bar of a very long list is still to be seen. */
const SHORTEST = 40;

/** Shows in a bar which part of the content is in view. The bar runs along its parent, and hides when all fits. */
export function followScroll(bar: Node, axis: ScrollAxis, viewHeight: number): void {
  const track = bar.parent;
  bar.active = axis.max > 0;
  if (!track || !bar.active) return;
  bar.height = Math.max(SHORTEST, (track.height * viewHeight) / (viewHeight + axis.max));
  const way = (axis.inside(axis.at) / axis.max) * (track.height - bar.height);
  bar.y = (1 - track.anchorY) * track.height - way - topEdge(bar);
}
