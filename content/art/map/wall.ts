import { clip } from '../clip';
import { wallFront } from './wallFront';
import { wallShadow } from './wallShadow';
import type { Neighbours } from './wallShape';
import { wallTop } from './wallTop';

/** A wall that goes on southwards reaches this far under the next piece, or the floor would shimmer through the joint. */
const OVERLAP = 3;

/** One cell of a wall from its upper left corner. Its shadow reaches into the cell below. */
export function wall(neighbours: Neighbours): string {
  const cell = `M0,0H100V${neighbours.south ? 100 + OVERLAP : 100}H0Z`;
  return wallShadow(neighbours) + wallFront(neighbours) + clip(cell, wallTop(neighbours));
}
