import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { later, type Picture } from '../../../art/Picture';
import { type Tone, tones } from '../../../art/palette';
import { head } from '../../../art/sleepers/head';
import { looks, type SleeperName } from '../../../art/sleepers/looks';
import { toon } from '../../../art/toon';

const JIGSAW =
  'M-34,-26H-10C-18,-44 10,-44 2,-26H26V-2C44,-10 44,18 26,10V34H2C8,20 -16,20 -10,34H-34V10C-22,14 -22,-6 -34,-2Z';

/** A piece of a jigsaw with the face of the skin that it adds up to. */
function piece(name: SleeperName, tone: Tone): Picture {
  const face = place(-4, 40, head(looks[name]), { scale: 0.44 });
  // Large enough to fill the popup that hands it over.
  return centred(264, 264, place(0, 0, toon(JIGSAW, tone, { line: 3.5, shadeEdge: 4, over: face }), { scale: 3 }));
}

export default later({ 1001: piece('sprout1', tones.green), 1002: piece('drummer1', tones.orange) });
