import { clip } from '../clip';
import { fill, inkedFill, place } from '../draw';
import type { Picture } from '../Picture';
import { roundRect } from '../paths';

const WIDTH = 40;
const THIN = 14;
const ROOM = 4;

/** The empty bar for health and progress. */
export function barBack(height = THIN): Picture {
  return framed(height, inkedFill(roundRect(0, 0, WIDTH, height, height / 2), '#2a1740', 4.5));
}

/** What fills a bar; of the same size as the empty bar, it fits into its outline. */
export function barFill(colour: string, height = THIN): Picture {
  const inside = roundRect(2.2, 2.2, WIDTH - 4.4, height - 4.4, height / 2);
  const gloss = fill(`M0,0H${WIDTH}V${height / 2 - 1}H0Z`, '#fff', 0.35);
  return framed(height, clip(inside, fill(inside, colour) + gloss));
}

function framed(height: number, drawing: string): Picture {
  const end = height / 2 + ROOM;
  return {
    svg: place(ROOM, ROOM, drawing),
    width: WIDTH + 2 * ROOM,
    height: height + 2 * ROOM,
    border: [end + 2, end - 1, end + 2, end - 1],
  };
}
