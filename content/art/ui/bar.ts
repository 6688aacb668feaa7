import { clip } from '../clip';
import { fill, inkedFill, place } from '../draw';
import type { Picture } from '../Picture';
import { roundRect } from '../paths';

const WIDTH = 40;
const HEIGHT = 14;
const ROOM = 4;

/** The empty bar for health and progress. */
export function barBack(): Picture {
  return framed(inkedFill(roundRect(0, 0, WIDTH, HEIGHT, HEIGHT / 2), '#2a1740', 4.5));
}

/** What fills a bar; of the same size as the empty bar, it fits into its outline. */
export function barFill(colour: string): Picture {
  const inside = roundRect(2.2, 2.2, WIDTH - 4.4, HEIGHT - 4.4, HEIGHT / 2);
  const gloss = fill(`M0,0H${WIDTH}V6H0Z`, '#fff', 0.35);
  return framed(clip(inside, fill(inside, colour) + gloss));
}

function framed(drawing: string): Picture {
  const end = HEIGHT / 2 + ROOM;
  return {
    svg: place(ROOM, ROOM, drawing),
    width: WIDTH + 2 * ROOM,
    height: HEIGHT + 2 * ROOM,
    border: [end + 2, end - 1, end + 2, end - 1],
  };
}
