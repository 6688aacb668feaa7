import { clip } from '../clip';
import { type WallFace, wallFront } from './wallFront';
import { wallShadow } from './wallShadow';
import type { Neighbours } from './wallShape';
import { wallTop } from './wallTop';

const CELL = 'M0,0H100V100H0Z';

/** One cell of a wall from its upper left corner. Its shadow reaches into the cell below. */
export function wall(neighbours: Neighbours, face: WallFace): string {
  return wallShadow(neighbours) + wallFront(neighbours, face) + clip(CELL, wallTop(neighbours));
}
