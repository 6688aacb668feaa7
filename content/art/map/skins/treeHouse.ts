/*
 * A tree house is composed from SVG strings built at load time, the back layer first. `leaf` is
 * the basic unit: `bough` and `sprig` fan several of them out from one stalk, and the bed mat is a
 * ring of eight leaves, 45 degrees apart, in two alternating greens. In the walls, foliage is laid
 * over stakes and rope and then dotted with sprigs and an acorn. Floors repeat their details by
 * parity or by position so that the pattern carries on past 100 units. `treeHouse` assigns the
 * results to the map's roles.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, glint, ink, shape } from '../../buildings/pieces';
import { fill, inkedFill, limb, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { billowing, ground, halo, type MapSkin, repeatAcross, repeatDown, stripeAcross, wallOf } from './MapSkin';

const BARK = { base: '#96603a', shade: '#6b4028', light: '#c08652' };
/**
 * Darker than `BARK`, whose base colour is the light of this one, so stakes recede behind the
 * trunks.
 */
const SHADED_BARK = { base: '#7a4a2e', shade: '#55311f', light: '#96603a' };
const CUT_WOOD = { base: '#f0cb8c', shade: '#d9a865' };
const FOLIAGE = { base: '#62b548', shade: '#3c8a40', light: '#a4e06a' };
/**
 * The fireflies among the treetops and the glow of the lamp use the same colour.
 */
const FIREFLY = '#eaff7a';

/** Its stalk is at the origin, its tip above. */
const LEAF = 'M0,0Q-13,-12 0,-27Q13,-12 0,0Z';

/**
 * The stalk lies at the origin of `LEAF`, so a turn swings the tip around `x`, `y`. Leaves with
 * the same position and different turns therefore grow from one point.
 */
const leaf = (x: number, y: number, turn: number, colour: string, scale = 1): string =>
  place(x, y, fill(LEAF, colour), { turn, scale });

/** The planks of the hanging bridges, tied to their ropes. */
const bridge = ground(
  '#392b22',
  each([0, 25, 50, 75], (y, row) => {
    // Odd rows are moved by half a plank, so their joints fall in the middle of the rows above and
    // below. The plank then runs from 50 to 150, and its second half belongs to the next tile.
    const x = row % 2 ? 50 : 0;
    return (
      fill(roundRect(x + 1.5, y + 1.5, 97, 22, 5), row % 2 ? '#4d3a2b' : '#554130') +
      stroke(`M${x + 9},${y + 7}v11M${x + 91},${y + 7}v11`, '#6e593c', 3) +
      stroke(`M${x + 28},${y + 13}q16,-4 34,0`, '#433225', 2.2)
    );
  }) + leaf(62, 46, 60, '#4a6038', 0.7),
);

/**
 * The rings are fractions of the radius, about 32, 19 and 6 for a slice of 46. Their centre is
 * shifted by 1 to the right and up, so the bark looks uneven in width.
 */
const slice = (x: number, y: number, radius: number): string =>
  fill(ellipse(x, y, radius), '#d2a764') +
  stroke(ellipse(x, y, radius), '#ad7f45', 2.6) +
  each([0.7, 0.42, 0.14], (ring) => stroke(ellipse(x + 1, y - 1, radius * ring), '#c39655', 2.2));

/**
 * The centres are about 70.7 apart and the radii add up to 67, so the large slice and the small
 * one at the corner don't touch.
 */
const treeRings = ground('#bc8f50', slice(50, 50, 46) + slice(0, 0, 21));

/**
 * Five leaves are 55 degrees apart and the sixth, at 180, closes the remaining gap. At scale 1.25
 * they reach nearly 34 units, so a bough close to an edge extends past it.
 */
const bough = (x: number, y: number, colour: string): string =>
  each([-110, -55, 0, 55, 110, 180], (turn) => leaf(x, y, turn, colour, 1.25));

/**
 * The firefly is a bright dot on a larger dull one that acts as its glow; both follow the boughs
 * so that no leaf hides them.
 */
const treetops = ground(
  '#12332c',
  bough(75, 22, '#1d5238') +
    bough(22, 76, '#1d5238') +
    bough(25, 26, '#2b7045') +
    bough(72, 74, '#25633f') +
    dot(54, 46, 8, '#4f8544') +
    dot(54, 46, 3.4, FIREFLY),
);

/**
 * The origin is where nut and cup meet; the cup comes second and overlaps the nut by 2.
 */
const acorn = (x: number, y: number): string =>
  place(x, y, shape('M-6,0Q-7,11 0,14Q7,11 6,0Z', m.orange) + shape('M-8,2Q-8,-6 0,-6Q8,-6 8,2Z', m.cocoa));

/**
 * `turn` is the middle direction of the pair, with one leaf 35 degrees to each side. The darker
 * leaf is painted over the lighter one.
 */
const sprig = (x: number, y: number, turn: number): string =>
  leaf(x, y, turn - 35, FOLIAGE.light, 0.55) + leaf(x, y, turn + 35, FOLIAGE.shade, 0.55);

/**
 * Its width of 25 equals the step in `across`, so the stakes stand side by side without a gap.
 */
const stake = (x: number): string =>
  toon(roundRect(x, 20, 25, 77, 7), SHADED_BARK, {
    line: 3.6,
    over: stroke(`M${x + 9},66v8M${x + 16},58v6`, SHADED_BARK.shade, 2.4),
  });

/**
 * The leaves are painted after the stakes and hide their tops at y 20. The rope swings up and down
 * once in 100 units and runs from x -50 to 150, so it crosses both edges in mid-swing.
 */
const across =
  fill(stripeAcross(0, 100), '#12332c') +
  each([0, 25, 50, 75], stake) +
  limb('M-50,80q25,6 50,0t50,0t50,0t50,0', 3.4, CUT_WOOD.shade, 1.8) +
  billowing('across', FOLIAGE, [
    [0, 26, 22],
    [33, 25, 21],
    [66, 27, 23],
    [16, 45, 16],
    [50, 48, 17],
    [83, 44, 15],
  ]) +
  repeatAcross(sprig(14, 32, 10) + sprig(48, 48, -20) + sprig(76, 26, 30)) +
  acorn(80, 60);

/**
 * The clumps alternate between left and right at steps of about 17. Six of them fill 100 units,
 * and the even number keeps the zigzag going where the next section begins.
 */
const down =
  billowing('down', FOLIAGE, [
    [39, 0, 19],
    [62, 16, 18],
    [38, 33, 18],
    [61, 50, 19],
    [39, 66, 19],
    [62, 83, 18],
  ]) +
  repeatDown(sprig(40, 14, -20) + sprig(60, 50, 30) + sprig(42, 84, 0)) +
  acorn(38, 46);

/**
 * The foot widens from 13 to 87 at y 78 to 8 to 92 at the ground. The flat top at y 28 lies within
 * the height of `sawnTop`, which reaches from 4 to 56.
 */
const trunk = toon('M13,28V78Q13,90 8,97H92Q87,90 87,78V28Z', BARK, {
  line: 4.4,
  over: stroke('M26,56V84M42,66V92M60,60V80M75,58V88', BARK.shade, 3),
});

/**
 * Growth rings are flattened to 0.64 of their width to match the tilted cut. The toadstool is
 * added last so that it stands on the wood.
 */
const sawnTop =
  toon(ellipse(50, 30, 38, 26), CUT_WOOD, {
    line: 4.4,
    shadeEdge: 4,
    over: each([26, 16, 6], (ring) => stroke(ellipse(50, 29, ring, ring * 0.64), BARK.light, 2.4)),
  }) +
  box(72, 27, 9, 15, 3, m.linen) +
  shape('M58,23Q60,6 72,6Q84,6 86,23Z', m.cherry, dot(68, 13, 2.6, '#fff') + dot(77, 16, 2, '#fff'));

/**
 * The ropes are painted first, from y 128 to 158: the envelope, which ends at 134, covers their
 * upper ends, and the basket, which starts at 156, the lower ones.
 */
const balloon =
  limb('M34,128L40,158M66,128L60,158', 2, m.cardboard.shade, 1.4) +
  box(50, 168, 32, 24, 6, m.cardboard) +
  toon('M50,22Q92,22 92,70Q92,104 62,134H38Q8,104 8,70Q8,22 50,22Z', m.flame, {
    line: 4.4,
    shadeEdge: 10,
    over: fill('M50,22Q72,40 72,74Q72,106 56,134H44Q28,106 28,74Q28,40 50,22Z', m.lemon.base),
  }) +
  glint(26, 50, 9);

/**
 * The eggs come before the bowl, whose front covers their lower halves and makes them lie inside
 * it.
 */
const nest =
  ball(36, 50, 13, m.mint) +
  ball(62, 50, 13, m.mint) +
  ball(49, 44, 14, m.linen) +
  toon('M12,52Q50,70 88,52Q88,86 50,88Q12,86 12,52Z', BARK, {
    line: 4.4,
    over: stroke('M20,66l24,8M34,78l30,-8M58,80l22,-14', BARK.light, 3),
  });

/**
 * The ears are part of the body's outline. A pupil shares the centre of its eye, so the owl looks
 * straight ahead; the beak comes last and overlaps both eyes slightly.
 */
const owl =
  toon('M22,86V40Q18,28 24,16L38,24H62L76,16Q82,28 78,40V86Q50,98 22,86Z', SHADED_BARK, { line: 4.4 }) +
  fill(ellipse(50, 70, 17, 16), CUT_WOOD.base) +
  each([36, 64], (x) => ball(x, 42, 13, m.lemon) + dot(x, 42, 6)) +
  inkedFill('M45,52H55L50,61Z', m.orange.base);

/** A house in an old oak: hanging bridges, stakes under leaves, floors of tree rings, and fireflies in jars. */
export const treeHouse: MapSkin = {
  corridor: bridge,
  room: treeRings,
  outside: treetops,
  scenery: { tall: balloon, small: [nest, owl] },
  plants: { leaves: FOLIAGE, box: BARK },
  wall: wallOf({ across, down, post: trunk, cap: sawnTop }),
  lamp:
    halo(FIREFLY) +
    fill(roundRect(-15, -12, 30, 35, 10), '#a5d95a') +
    dot(-5, 0, 4.4, '#fffde0') +
    dot(6, 7, 3.6, '#fffde0') +
    dot(-4, 14, 3, '#fffde0') +
    ink(roundRect(-15, -12, 30, 35, 10), 3.6) +
    box(0, -15, 24, 10, 3, m.cardboard),
  doormat: place(-32, 0, inkedFill(LEAF, '#5f8f45', 1.3) + stroke('M0,-2V-21M-4,-13L0,-9L4,-13', '#3b6a3a', 1.2), {
    turn: 90,
    scale: 2.4,
  }),
  bedMat: each([0, 45, 90, 135, 180, 225, 270, 315], (turn) =>
    leaf(50, 52, turn, turn % 90 ? '#6fa04c' : '#5a8c42', 1.7),
  ),
};
