import type { Point } from '../../foundation/grid/Cell';

/** Ghosts nearer than this look like one. */
const HEAP = 36;
/** More than this to a side would leave the ghosts' place. */
const FURTHEST = 2;

/**
 * Where a ghost stands among those in its place: 0 alone and in the middle, then -0.5 and 0.5, or -1, 0 and 1, and so on. Of many,
 * some stand behind others again.
 */
export function placeInHeap(ghosts: readonly Readonly<Point>[], index: number): number {
  const { x, y } = ghosts[index] as Point;
  let before = 0;
  let after = 0;
  for (let i = 0; i < ghosts.length; i++) {
    const other = ghosts[i] as Point;
    if (i === index || Math.abs(other.x - x) > HEAP || Math.abs(other.y - y) > HEAP) continue;
    if (i < index) before++;
    else after++;
  }
  const place = (before - after) / 2;
  return Math.abs(place) <= FURTHEST ? place : place % FURTHEST;
}
