import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { bothSides, fill, place, stroke } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { roundRect, star } from '../../../art/paths';
import { text } from '../../../art/text';
import { toon } from '../../../art/toon';

/** The inside of a trophy cabinet, papered with stars. */
function cabinet(width: number, height: number): string {
  const opening = roundRect(-width / 2, -height / 2, width, height, 26);
  const prints = Array.from({ length: 7 * Math.ceil(height / 80) }, (_, i) => {
    const row = Math.floor(i / 7);
    const print = fill(star(row % 2 ? 9 : 13, { turn: i * 27 }), colours.wallFarEdge, 0.55);
    return place(((i % 7) - 3) * 92 + (row % 2) * 46, 40 + row * 80 - height / 2, print);
  });
  const inside =
    fill(opening, colours.wallFoot) + prints.join('') + place(0, 8, stroke(opening, colours.shadow, 22, 0.3));
  return clip(opening, inside) + stroke(opening, colours.ink, 5);
}

/** A board on two brackets, thick enough to carry a name. */
function shelf(height: number): string {
  const bracket = toon('M170,0H214V14Q196,18 192,40H170Z', tones.wood, { line: 4, shadeEdge: 4 });
  const board = toon(roundRect(-282, -height / 2, 564, height, 12), tones.wood, {
    line: 5,
    shadeEdge: 8,
    lightEdge: 6,
  });
  return bothSides(place(40, height / 2 - 14, bracket)) + board;
}

export default later({
  cabinet: centred(548, 648, cabinet(540, 640)),
  'cabinet/tall': centred(548, 768, cabinet(540, 760)),
  shelf: centred(576, 140, shelf(76)),
  'shelf/thin': centred(576, 110, shelf(46)),
  question: centred(56, 64, text(0, 19, '?', 54)),
});
