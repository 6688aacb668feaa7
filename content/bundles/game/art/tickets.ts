/*
 * Draws a paper ticket and makes two pictures from it, a fan of three and a single one. The same
 * function serves both, with the paper's tone as its one choice.
 */
import { centred } from '../../../art/boxes';
import { fill, inkedFill, place, stroke } from '../../../art/draw';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';
import { type Tone, tones } from '../../../art/palette';
import { roundRect, star } from '../../../art/paths';
import { toon } from '../../../art/toon';
import { MOON, sparkle } from '../../../art/trinkets';

/** A ticket with the moon on it, and a stub to tear off. */
function ticket(paper: Required<Tone> = tones.gold): string {
  // The outline runs from -76 to 76 and from -44 to 44. The arcs between x = 26 and 46 bite into
  // the top and bottom edges, and their middle, 36, is where the dashed line of the stub is
  // printed.
  const shape =
    'M-64,-44H26a10,10 0 0 0 20,0H64q12,0 12,12V32q0,12 -12,12H46a10,10 0 0 0 -20,0H-64q-12,0 -12,-12V-32q0,-12 12,-12Z';
  const print =
    fill(roundRect(-64, -30, 82, 56, 10), tones.purple.base) +
    place(-28, -2, inkedFill(MOON, tones.gold.light, 1), { scale: 2.5 }) +
    place(2, -14, fill(star(7), '#fff')) +
    stroke('M36,-24v7M36,-5v7M36,14v7', paper.shade, 4) +
    place(57, -2, fill(star(11), paper.shade));
  return outlined(toon(shape, paper, { line: 2, shadeEdge: 8, pattern: print }));
}

/**
 * Later pieces cover earlier ones, so the larger gold ticket has to come after the blue and the
 * pink.
 */
const fan =
  place(-34, -22, ticket(tones.blue), { turn: -28 }) +
  place(30, -20, ticket(tones.pink), { turn: 20 }) +
  place(0, 18, ticket(), { turn: -7, scale: 1.15 }) +
  place(-112, 46, sparkle('#fff'), { scale: 1.4 }) +
  place(116, 40, sparkle(tones.gold.light), { scale: 1.2 });

/**
 * At 0.58 a ticket is about 88 by 51, which leaves room in the box for its turned corners.
 */
export default later({
  'tickets/fan': centred(268, 204, fan),
  'tickets/one': centred(108, 84, place(0, 0, ticket(), { scale: 0.58, turn: -10 })),
});
