/*
 * Draws four pictures for the skill shows from shared shapes: a tendril and a leaf, and a bear's
 * head and paw. They are registered in two groups and merged under one set of names.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { blossom, leaf, stem } from '../../../art/effects/hauntings';
import { bearHead, bearPaw } from '../../../art/effects/spirits';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';

/** One arm of the vortex. It sweeps in from the lower left and curls up at the right. */
function tendril(): string {
  // Each leaf as x, y and turn in degrees, following the curve of the stem.
  const leaves = [
    [-150, 26, -75],
    [-110, -12, 125],
    [-70, -36, -35],
    [-10, -54, 165],
    [40, -56, 10],
    [128, -20, 65],
  ] as const;
  // Leaves first, so that the stem covers where they join it, and the blossoms on top. The outline
  // goes around the joined shape, not around each part.
  return outlined(
    leaves.map(([x, y, turn]) => place(x, y, leaf(), { turn, scale: 1.5 })).join('') +
      stem('M-180,76C-130,-30 -20,-70 70,-50C150,-30 160,50 104,58C64,62 56,14 90,12', 17) +
      place(-40, -48, blossom(), { scale: 1.5 }) +
      place(140, 22, blossom(), { scale: 1.2 }),
  );
}

export default {
  ...later({ tendril: centred(420, 250, tendril()), leaf: centred(56, 124, place(0, 26, leaf(), { scale: 1.5 })) }),
  ...later({ bear: centred(304, 290, bearHead()), paw: centred(170, 180, place(0, 8, bearPaw(), { scale: 2.6 })) }),
};
