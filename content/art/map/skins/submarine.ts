/*
 * Strings of SVG are composed at load time, with the bottom layer first, and collected in
 * `submarine`. `fish` swims both in the sea outside and behind the portholes; `pipe` runs along
 * both directions of the wall. Floors and walls count on lines that continue after 100 units. The
 * lifebuoy on the bed mat gets its stripes from a dash length: its circle of radius 33 is about
 * 207.3 long, and 207.3 / 25.9 gives eight parts, alternately red and white.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, face, ink, oval, shape } from '../../buildings/pieces';
import { clip } from '../../clip';
import { fill, inkedFill, limb, place, stroke } from '../../draw';
import { ellipse, roundRect, star } from '../../paths';
import { toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import { DOORMAT, ground, halo, type MapSkin, repeatAcross, stripeAcross, stripeDown, wallOf } from './MapSkin';

const HULL = { base: '#f5bf3a', shade: '#cf8f1f', light: '#ffe58a' };
/**
 * Shared by the rivets and the seam between the plates of the horizontal wall.
 */
const RIVET = '#96601a';

/**
 * Neighbouring marks lean opposite ways, by the parity of column plus row. With four of each, an
 * even number, the alternation also holds from one tile to the next. The seam is drawn along the
 * left and top sides, as the adjoining tiles supply the other two.
 */
const treadPlate = ground(
  '#26464f',
  each([0, 25, 50, 75], (x, column) =>
    each([0, 25, 50, 75], (y, row) =>
      place(x + 12.5, y + 12.5, stroke('M-6,0H6', '#325963', 4.4), { turn: (column + row) % 2 ? 45 : -45 }),
    ),
  ) + stroke('M0,100V0H100', '#1d3842', 3),
);

/**
 * The cut corners of the plate make room for a small diamond. It is centred on the origin, so each
 * corner of a tile shows a quarter of it when the pattern repeats; between diamond and plate stays
 * a gap of about 5.
 */
const deckPlates = ground(
  '#4f968f',
  fill('M20,2H80L98,20V80L80,98H20L2,80V20Z', '#69b3a6') +
    stroke('M6,22L22,6H78', '#7fc5b6', 2.6) +
    fill('M0,-15L15,0L0,15L-15,0Z', '#5fa89d') +
    dot(0, 0, 4, '#4a8c87') +
    stroke('M38,42H62M38,50H62M38,58H62', '#5fa89d', 3.4),
);

/** It swims to the right. */
const fish = (x: number, y: number, scale: number, colour: string): string =>
  place(x, y, fill('M14,0Q2,-14 -9,-2L-17,-8V8L-9,2Q2,14 14,0Z', colour) + dot(7, -1, 1.8), { scale });

/**
 * The current starts and ends at y 58 with the same slope. The bubbles are joined into one path,
 * so a single stroke draws all three.
 */
const deepSea = ground(
  '#12457a',
  stroke('M0,58Q25,46 50,58T100,58', '#16528a', 20) +
    fish(30, 26, 1.15, '#e89a54') +
    fish(72, 80, 0.8, '#4fb0d8') +
    stroke(ellipse(60, 20, 3) + ellipse(70, 9, 4.6) + ellipse(22, 78, 4), '#5aa6d6', 2),
);

/**
 * At scale 0.6 the fish is 18.6 long, which fits the pane's width of 27.
 */
const porthole =
  ball(50, 70, 20, m.steel) + inkedFill(ellipse(50, 70, 13.5), '#1f7fc4') + fish(51, 70, 0.6, m.orange.base);

/**
 * The path is drawn twice, the second time thin and light, shifted 3 up and 3 left. This puts the
 * highlight above a horizontal pipe and to the left of a vertical one. The shift also moves the
 * ends, so a path should run well past the visible edges, as -20 to 120 does.
 */
const pipe = (path: string): string => limb(path, 15, m.teal.base, 3) + place(-3, -3, stroke(path, m.teal.light, 3));

/**
 * Rivets stand 8 units to either side of the seam at x 0. The left ones fall outside the section,
 * so they depend on `repeatAcross` to turn up at 92.
 */
const across =
  inkedFill(stripeAcross(40, 97.5), HULL.shade, WALL_LINE) +
  repeatAcross(
    stroke('M0,46V93', RIVET, 2.6) + each([56, 70, 84], (y) => dot(-8, y, 2.6, RIVET) + dot(8, y, 2.6, RIVET)),
  ) +
  toon(stripeAcross(2.5, 44), HULL, { line: WALL_LINE, lightEdge: 7 }) +
  pipe('M-20,22H120') +
  box(50, 22, 12, 27, 3, m.steel) +
  porthole;

/**
 * Rivets are 25 apart and start at half that distance, so the spacing stays the same from section
 * to section.
 */
const down =
  inkedFill(stripeDown(22, 78), HULL.base, WALL_LINE) +
  fill(stripeDown(24.5, 30), HULL.light) +
  fill(stripeDown(70, 75.5), HULL.shade) +
  each([12.5, 37.5, 62.5, 87.5], (y) => dot(33, y, 2, RIVET) + dot(67, y, 2, RIVET)) +
  pipe('M50,-20V120') +
  box(50, 50, 27, 12, 3, m.steel);

/**
 * Spokes, rim and hub, in this order: the rim covers the outer ends of the spokes and the hub
 * their crossing.
 */
const valve =
  toon(ellipse(50, 31, 38, 27), m.steel, { line: 4.4 }) +
  limb('M30,28H70M50,14V42', 4, m.cherry.shade) +
  limb(ellipse(50, 28, 23, 15.5), 6, m.cherry.base) +
  ball(50, 28, 6, m.brass);

/**
 * The tentacles start at y 4, above the lower edge of the bell, which then covers their tops.
 */
const jellyfish =
  halo('#ffb8e6') +
  each([-10, 0, 10], (x) => limb(`M${x},4q-5,6 0,11t0,9`, 3, m.rose.light, 1.8)) +
  shape('M-19,6Q-20,-20 0,-20Q20,-20 19,6Q0,11 -19,6Z', { base: '#ffd0ec', shade: m.rose.base, light: '#fff' }) +
  face(0, -6, 'asleep', 0.8);

/**
 * The slanted lines are longer than the doormat is high; the skin clips them to its outline and
 * inks the edge afterwards, so the clipping leaves no ragged border.
 */
const warningStripes = each([-44, -22, 0, 22], (x) => stroke(`M${x},26l26,-52`, '#2e3a48', 9));

/**
 * The mound of sand comes last and buries the feet of the stems at y 192.
 */
const kelp =
  limb('M30,192Q14,160 32,130T28,70', 15, '#3aa978', 4) +
  limb('M66,192Q84,150 64,116T72,36', 15, '#4cc488', 4) +
  limb('M48,192Q40,170 50,150T46,112', 13, '#2f8f6e', 4) +
  oval(50, 190, 42, 9, { base: '#c9a76a', shade: '#9c7c48' });

/**
 * Body and lid meet at the local y 0, which is 58 after placing; the gold strap at 59 covers the
 * joint.
 */
const chest =
  place(50, 58, shape('M-34,0V26Q0,34 34,26V0Z', m.plank) + shape('M-36,0Q-34,-30 0,-30Q34,-30 36,0Z', m.plank)) +
  limb('M16,59H84', 5, m.gold.base, 3) +
  ball(50, 62, 8, m.gold) +
  stroke(ellipse(80, 20, 5) + ellipse(70, 8, 3), '#9fd8f4', 2.4);

/**
 * The turn of 12 belongs to the star alone. The face is placed separately and stays upright.
 */
const starfish =
  place(
    50,
    54,
    toon(star(40, { waist: 0.52, turn: 12 }), { base: '#ff8f7a', shade: '#cc5a5a', light: '#ffc4b0' }, { line: 4.4 }),
  ) + place(50, 56, face(0, -4, 'asleep', 0.9));

/** A submarine: a riveted hull with pipes, valves and portholes, lit by jellyfish. */
export const submarine: MapSkin = {
  corridor: treadPlate,
  room: deckPlates,
  outside: deepSea,
  scenery: { tall: kelp, small: [chest, starfish] },
  plants: { leaves: { base: '#f28a9c', shade: '#b9557a', light: '#ffc0c4' }, box: HULL },
  wall: wallOf({ across, down, post: toon(roundRect(12, 24, 76, 73.5, 12), m.iron, { line: WALL_LINE }), cap: valve }),
  lamp: jellyfish,
  doormat: fill(DOORMAT, '#a8842e') + clip(DOORMAT, warningStripes) + ink(DOORMAT, 3),
  // A lifebuoy.
  bedMat:
    stroke(ellipse(50, 52, 33), '#e9f3ea', 20) +
    `<path d="${ellipse(50, 52, 33)}" fill="none" stroke="#e2685c" stroke-width="20" stroke-dasharray="25.9"/>`,
};
