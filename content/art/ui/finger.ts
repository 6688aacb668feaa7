import { fill, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { looks } from '../sleepers/looks';
import { toon } from '../toon';

const GLOVE = { base: '#fff', shade: '#d5c4f0' };
const LINE = 4;

const HAND =
  'M-12,12C-12,-4 12,-4 12,12V40C16,30 32,32 33,45C39,38 52,41 52,53C60,49 69,54 68,66C68,88 62,102 52,112H2' +
  'C-12,104 -26,90 -36,74C-43,61 -28,52 -19,63L-12,71Z';

/** A white glove out of a pyjama sleeve. It comes from the lower right, and its fingertip is at the origin. */
export function finger(): string {
  const knuckles = stroke('M12,40V58M33,45V61M52,53V65', colours.ink, 3.4);
  const { pyjamas, trim } = looks.me;
  const print = place(27, 132, fill(star(8), trim));
  const hand =
    toon(HAND, GLOVE, { line: LINE, shadeEdge: 13 }) +
    knuckles +
    toon(roundRect(-2, 114, 58, 34, 11), pyjamas, { line: LINE, shadeEdge: 5, pattern: print }) +
    toon(roundRect(-7, 104, 68, 18, 9), tones.gold, { line: LINE, shadeEdge: 5 });
  return place(0, 0, outlined(hand), { turn: -28, scale: 0.9 });
}

/** The ring that spreads from a fingertip, around the origin. */
export function ripple(): string {
  return stroke(ellipse(0, 0, 34), colours.ink, 11) + stroke(ellipse(0, 0, 34), colours.coinGain, 6);
}
