/*
 * Draws the furniture for trophies, a papered cabinet and a shelf, both centred on the origin so
 * that callers can place them by the middle.
 */
import { clip } from '../clip';
import { bothSides, fill, place, stroke } from '../draw';
import { colours, tones } from '../palette';
import { roundRect, star } from '../paths';
import { toon } from '../toon';

/** The inside of a trophy cabinet, papered with stars. */
export function cabinet(width: number, height: number): string {
  const opening = roundRect(-width / 2, -height / 2, width, height, 26);
  // Seven stars to a row and a row for every 80 of height, begun ones included: 400 gives 35
  // stars, from y -160 to 160. Odd rows shift by 46, half a column.
  const prints = Array.from({ length: 7 * Math.ceil(height / 80) }, (_, i) => {
    const row = Math.floor(i / 7);
    const print = fill(star(row % 2 ? 9 : 13, { turn: i * 27 }), colours.wallFarEdge, 0.55);
    return place(((i % 7) - 3) * 92 + (row % 2) * 46, 40 + row * 80 - height / 2, print);
  });
  // The shadow's stroke is moved down by 8, so after clipping 19 of it shows at the top and 3 at
  // the bottom. The ink stays outside the clip to keep its full width.
  const inside =
    fill(opening, colours.wallFoot) + prints.join('') + place(0, 8, stroke(opening, colours.shadow, 22, 0.3));
  return clip(opening, inside) + stroke(opening, colours.ink, 5);
}

/** A board on two brackets, thick enough to carry a name. */
export function shelf(height: number): string {
  // Moved by 40, it spans x 210 to 254, within the board's half width of 282. Its top sits 14
  // behind the board, which is drawn last.
  const bracket = toon('M170,0H214V14Q196,18 192,40H170Z', tones.wood, { line: 4, shadeEdge: 4 });
  const board = toon(roundRect(-282, -height / 2, 564, height, 12), tones.wood, {
    line: 5,
    shadeEdge: 8,
    lightEdge: 6,
  });
  return bothSides(place(40, height / 2 - 14, bracket)) + board;
}
