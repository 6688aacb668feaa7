import { fill, place, stroke } from '../draw';
import { colours } from '../palette';
import { roundRect } from '../paths';
import { corridor } from './corridor';
import { wallShadow } from './wallShadow';
import { WALL_LINE } from './wallShape';

/** The gap that an open door leaves in a wall running across, in one cell from its upper left corner. */
export function doorway(): string {
  const shadowOfTheWall = place(-78, 0, wallShadow({ north: true, east: false, south: true, west: false }));
  const mat = roundRect(20, 32, 60, 44, 8);
  return (
    corridor() +
    shadowOfTheWall +
    fill(mat, '#7a4a3a') +
    `<g stroke-dasharray="7 7">${stroke(roundRect(27, 39, 46, 30, 4), '#c98a5e', 3)}</g>` +
    stroke(mat, colours.ink, 3) +
    stroke('M0,0V100M100,0V100', colours.ink, WALL_LINE)
  );
}
