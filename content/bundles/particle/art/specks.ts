import { centred } from '../../../art/boxes';
import { fill } from '../../../art/draw';
import { radialGradient } from '../../../art/gradients';
import type { Pictures } from '../../../art/Picture';
import { ellipse } from '../../../art/paths';

/** Soft light around the origin. */
function haze(id: string, radius: number, opacity: number): string {
  const light = radialGradient(id, [
    [0, '#fff', opacity],
    [0.35, '#fff', opacity * 0.6],
    [0.7, '#fff', opacity * 0.15],
    [1, '#fff', 0],
  ]);
  return light + fill(ellipse(0, 0, radius), `url(#${id})`);
}

/** A star with four hollow sides. */
const twinkle = (r: number): string => fill(`M0,${-r}Q2,-2 ${r},0Q2,2 0,${r}Q-2,2 ${-r},0Q-2,-2 0,${-r}z`, '#fff');

/** All are white, for an effect to colour, and of one size: the small ones keep their size among the large. */
export default {
  mist: centred(64, 64, haze('mist', 30, 0.19)),
  // Off the middle, so that a particle's spin swings it out of the stream.
  twinkle: centred(64, 64, `<g transform="translate(17,0)">${haze('halo', 13, 0.5)}${twinkle(13)}</g>`),
  mote: centred(64, 64, fill(ellipse(25, 0, 3.2), '#fff')),
} satisfies Pictures;
