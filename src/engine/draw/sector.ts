import { filledSector } from '../picture/fill';
import type { Sprite } from '../picture/Sprite';
import type { Point } from '../tree/geometry';
import type { Edges } from './edges';

/** The triangles that a radial fill, like a cooldown, leaves of a picture between these edges. */
export function sectorCorners(sprite: Sprite, edges: Edges): Point[] {
  if (!sprite.fillRange) return [];
  const [middle, ...rim] = filledSector(sprite).map(({ x, y }) => ({ x, y: -y }));
  // Beyond the edges lie the page's other pictures.
  return rim.slice(1).flatMap((to, i) => fan(within([middle, rim[i], to] as Point[], edges)));
}

/** The triangles of a polygon without dents. */
function fan(polygon: Point[]): Point[] {
  return polygon.slice(2).flatMap((corner, i) => [polygon[0], polygon[i + 1], corner] as Point[]);
}

function within(polygon: Point[], { left, top, right, bottom }: Edges): Point[] {
  let rest = cut(polygon, ({ x }) => x - left);
  rest = cut(rest, ({ x }) => right - x);
  rest = cut(rest, ({ y }) => y - top);
  return cut(rest, ({ y }) => bottom - y);
}

/** Cuts a polygon along a straight line. `depth` tells how far a point lies on the side that stays. */
function cut(polygon: Point[], depth: (point: Point) => number): Point[] {
  const rest: Point[] = [];
  for (const [i, to] of polygon.entries()) {
    const from = polygon.at(i - 1) as Point;
    if (depth(from) * depth(to) < 0) {
      const share = depth(from) / (depth(from) - depth(to));
      rest.push({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share });
    }
    if (depth(to) >= 0) rest.push(to);
  }
  return rest;
}
