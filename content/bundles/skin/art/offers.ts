import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { bothSides, fill, inkedFill, place, stroke } from '../../../art/draw';
import { glow } from '../../../art/effects/glow';
import { eavesdropper } from '../../../art/menu/secrets';
import { outlined } from '../../../art/outline';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { ellipse, roundRect, star } from '../../../art/paths';
import { toon } from '../../../art/toon';

/** A fitting room with its curtains drawn aside, 540 by 440 around the origin. */
function fittingRoom(): string {
  const opening = roundRect(-270, -220, 540, 440, 26);
  const stripes = [-4, -3, -2, -1, 0, 1, 2, 3, 4].map((i) => `M${i * 60},-220V140`).join('');
  const wall = fill(opening, colours.wallFront) + stroke(stripes, colours.wallFarEdge, 26, 0.6);
  const floor = toon('M-280,130H280V230H-280Z', { base: colours.floorHoney, light: tones.wood.light }, { line: 4 });
  const light = fill('M-50,-220H50L176,168H-176Z', tones.gold.light, 0.22) + place(0, 10, glow('warm', 230));
  const rug =
    toon(ellipse(0, 172, 168, 34), tones.blue, { line: 4 }) +
    `<g stroke-dasharray="10 12">${stroke(ellipse(0, 169, 142, 22), '#fff', 3, 0.7)}</g>`;
  const scallop = (i: number): string => toon(ellipse(i * 77, -214, 42, 38), tones.red, { line: 4, shadeEdge: 9 });
  const valance = [-3, 3, -2, 2, -1, 1, 0].map(scallop).join('');
  return clip(opening, wall + floor + light + rug + bothSides(curtain()) + valance) + stroke(opening, colours.ink, 5);
}

function curtain(): string {
  const cloth = 'M150,-230Q156,-50 236,40Q204,120 206,196Q240,210 280,198V-230Z';
  const folds = stroke('M196,-190Q202,-60 248,30M242,-190Q244,-70 260,26M250,60Q234,130 240,196', tones.red.shade, 6);
  return (
    toon(cloth, tones.red, { line: 4, shadeEdge: 10, pattern: folds }) +
    toon(roundRect(226, 30, 60, 20, 10), tones.gold, { line: 4, shadeEdge: 5 })
  );
}

/** The lower half of the painted egg that a find has hatched from. */
function shell(): string {
  const half = 'M-190,-44L-150,-14L-114,-46L-76,-10L-38,-38L0,-6L40,-38L76,-10L114,-46L150,-14L190,-44';
  const paint = [tones.pink, tones.blue, tones.orange, tones.green, tones.purple].map((tone, i) =>
    place((i - 2) * 66, 48 - 6 * (i - 2) ** 2, fill(star(21, { turn: i * 20 }), tone.base)),
  );
  const bowl = toon(`${half}Q196,100 0,104Q-196,100 -190,-44Z`, tones.linen, {
    shadeEdge: 16,
    pattern: paint.join(''),
  });
  return place(0, -28, outlined(bowl, 'heavy'));
}

/** Its far rim, behind the find. */
function shellBack(): string {
  const rim = 'M-186,-40L-160,-52L-132,-38L-96,-54L-56,-34L-18,-54L20,-34L58,-54L96,-36L134,-52L160,-38L186,-44';
  return place(0, -28, outlined(fill(`${rim}Q170,40 0,40Q-170,40 -186,-40Z`, tones.linen.shade), 'heavy'));
}

const CONFETTI = [
  [-290, -130],
  [-226, -196],
  [-236, -40],
  [-304, 60],
  [-250, 160],
  [232, -186],
  [298, -110],
  [240, -10],
  [306, 84],
  [254, 170],
] as const;

function confetti(): string {
  const paints = [tones.gold, tones.pink, tones.blue, tones.green];
  const shapes = [star(17), roundRect(-6, -11, 12, 22, 4), ellipse(0, 0, 8)];
  const piece = (i: number): string =>
    inkedFill(shapes[i % shapes.length] ?? '', paints[i % paints.length]?.base ?? '', 3);
  return CONFETTI.map(([x, y], i) => place(x, y, piece(i), { turn: i * 37 })).join('');
}

export default {
  ...later({ eavesdropper: centred(340, 210, eavesdropper()) }),
  ...later({ fittingRoom: centred(548, 448, fittingRoom()) }),
  ...later({
    shell: centred(408, 172, shell()),
    shellBack: centred(408, 188, shellBack()),
    confetti: centred(660, 440, confetti()),
  }),
};
