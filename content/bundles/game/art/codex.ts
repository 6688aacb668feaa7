/*
 * Draws one codex picture as a string of SVG, layer upon layer: shadow, paper, clipped photo,
 * outline and tape. The order of the joined strings is the order of painting.
 */
import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { fill, inkedFill, place, stroke } from '../../../art/draw';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { ellipse, roundRect, star } from '../../../art/paths';
import { MOON } from '../../../art/trinkets';

/** A snapshot of the corridor by torchlight, taped into the codex. The ghost and its name are laid over it. */
function snapshot(): string {
  // The paper reaches down to 116 but the photo ends at 64, which leaves a blank strip of 52 below
  // it.
  const paper = roundRect(-92, -112, 184, 228, 8);
  const photo = roundRect(-80, -100, 160, 164, 4);
  const corridor =
    fill(photo, colours.wallFoot) +
    fill('M-80,34H80V64H-80Z', colours.corridor) +
    fill(ellipse(0, -8, 74), tones.gold.light, 0.25) +
    fill(ellipse(0, -8, 60), tones.gold.light, 0.35) +
    place(62, -82, fill(MOON, tones.gold.light), { scale: 1.2 }) +
    place(-64, -80, fill(star(6), tones.gold.light));
  // Drawn around its own origin, so that it turns about its middle before it is moved to the
  // paper's upper edge.
  const tape = 'M-40,-13H40L35,-6L40,0L35,6L40,13H-40L-35,6L-40,0L-35,-6Z';
  return (
    place(3, 6, fill(paper, tones.purple.shade, 0.25)) +
    inkedFill(paper, tones.linen.base, 4) +
    clip(photo, corridor) +
    stroke(photo, colours.ink, 3) +
    place(0, -113, inkedFill(tape, tones.pink.light), { turn: 5 })
  );
}

export default later({ 'codex/snapshot': centred(200, 264, snapshot()) });
