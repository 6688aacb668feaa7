import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours } from '../palette';
import { roundRect } from '../paths';

const SIZE = 66;
const RADIUS = 28;
const ROOM = 4;
/** Who stands behind a toast still shows. */
const SHEER = 0.7;

/** The dark ground of a toast. Its pale rim parts it from the night, its ink line from a panel. */
export function bubble(): Picture {
  const outline = roundRect(0, 0, SIZE, SIZE, RADIUS);
  const rim = roundRect(4, 4, SIZE - 8, SIZE - 8, RADIUS - 4);
  const drawing =
    fill(outline, colours.well, SHEER) + stroke(rim, colours.wallRim, 4) + stroke(outline, colours.ink, 5);
  const [whole, edge] = [SIZE + 2 * ROOM, RADIUS + ROOM + 2];
  return { svg: place(ROOM, ROOM, drawing), width: whole, height: whole, border: [edge, edge, edge, edge] };
}
