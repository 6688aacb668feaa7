import { fill, stroke } from '../draw';
import { roundRect } from '../paths';

/** Marks a cell around the origin that can be built on; the chosen one is yellow. */
export function cellMark(chosen: boolean): string {
  const colour = chosen ? '#ffe27a' : '#fff3d6';
  const frame = roundRect(-41, -41, 82, 82, 18);
  const opacity = chosen ? 1 : 0.62;
  return (
    fill(frame, '#fff', chosen ? 0.2 : 0.05) +
    `<g stroke-dasharray="13 9.4">${stroke(frame, colour, chosen ? 5 : 3.4, opacity)}</g>` +
    stroke('M0,-13V13M-13,0H13', colour, chosen ? 9 : 7, opacity)
  );
}
