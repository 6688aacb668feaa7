/*
 * Draws the tiles of a cellar as strings, made once on loading and collected in one MapSkin.
 * Floors and earth go through ground and repeat in each cell, so they hold nothing that would look
 * odd many times over. Along a wall that runs across, jars stand in a dark niche under a band of
 * stone; a wall that runs down shows the stone top alone. wallOf puts a barrel where they meet,
 * with its head as the cap. Drawing order does the work of depth: what is nearer or has to hide an
 * edge comes later in the string.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, face, glint, ink, oval, shape } from '../../buildings/pieces';
import { clip } from '../../clip';
import { fill, inkedFill, limb, place, stroke } from '../../draw';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { toneOf, toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import { DOORMAT, ground, halo, type MapSkin, repeatAcross, stripeAcross, stripeDown, wallOf } from './MapSkin';

/**
 * Both directions of the wall take their stone from here, and they must match, as they meet at the
 * barrels.
 */
const STONE = { base: '#7f9aa3', shade: '#546f7b', light: '#b4cbd0' };
/**
 * The board under the jars, the barrels and the plant boxes are of this one wood.
 */
const SHELF = { base: '#8a5a38', shade: '#5f3a25', light: '#b98050' };
const JOINT = '#3c5560';

/** Worn flags. A crack would be the same in each cell. */
const flags = ground(
  '#2a4149',
  fill(roundRect(3, 3, 56, 44, 9), '#304a53') +
    fill(roundRect(65, 3, 32, 44, 9), '#2d464e') +
    fill(roundRect(3, 53, 30, 44, 9), '#2d464e') +
    fill(roundRect(39, 53, 58, 44, 9), '#304a53'),
);

/** Clay tiles keep the potatoes cool. */
const clayTiles = ground(
  '#a88b6a',
  fill(roundRect(3, 3, 44, 44, 7), '#b59876') +
    fill(roundRect(53, 53, 44, 44, 7), '#b59876') +
    fill(roundRect(53, 3, 44, 44, 7), '#af9270') +
    fill(roundRect(3, 53, 44, 44, 7), '#af9270') +
    stroke('M12,14l8,-3M64,88l9,3M86,30l4,6', '#9c8060', 2.6),
);

/**
 * The height is 0.7 of the width, so a radius of 8 gives a pebble 8 by 5.6 from its middle.
 */
const pebble = (x: number, y: number, radius: number): string => fill(ellipse(x, y, radius, radius * 0.7), '#5a4038');

/** The garden from below. */
const earth = ground(
  '#3a2926',
  stroke('M0,34Q26,26 50,36T100,34', '#44312d', 16) +
    pebble(22, 70, 8) +
    pebble(74, 12, 6) +
    pebble(84, 78, 5) +
    stroke('M52,0q-6,16 4,28t-2,24', '#5d4438', 3.4) +
    stroke('M40,88q5,-8 10,0t10,0', '#b87a78', 4),
);

/**
 * Here x is the jar's middle, and the streak of light lies 4 to the left of it. The heights are
 * fixed to suit the niche: the glass ends at 87.5, just behind the board that starts at 87, and
 * the lid stays below the stone, which ends at 54.
 */
const jar = (x: number, colour: string): string =>
  box(x, 76, 17, 23, 5, toneOf(colour)) + box(x, 63, 14, 6, 2, m.linen) + stroke(`M${x - 4},72v7`, '#fff', 2.4, 0.7);

/**
 * One colour for each of the four jars in a cell, taken by position. The first one stands in if a
 * position has no colour, so a fifth jar would be red again.
 */
const JAM = ['#d8434f', '#e9a23b', '#7fae4a', '#a65a9c'] as const;

/**
 * The niche starts at 40, but the stone that is drawn later reaches down to 54 and hides its upper
 * edge. In the same way the board hides the feet of the jars, so both must come after them. The
 * jars are 25 apart, also over the seam from 87.5 to 112.5, so the row shows no break between
 * cells.
 */
const across =
  inkedFill(stripeAcross(40, 97.5), '#2c3e47', WALL_LINE) +
  repeatAcross(each([12.5, 37.5, 62.5, 87.5], (x, i) => jar(x, JAM[i] ?? JAM[0]))) +
  inkedFill(stripeAcross(87, 97.5), SHELF.base, 3) +
  toon(stripeAcross(2.5, 54), STONE, { line: WALL_LINE, lightEdge: 6, shadeEdge: 9 }) +
  repeatAcross(stroke('M0,6V42M50,26V42M25,6V26M75,6V26M-20,26H120', JOINT, 2.6, 0.55));

/**
 * The light strip on the left and the dark one on the right lie just inside the outline and, like
 * the wall, run on beyond the cell. The joints need no copies: the lines across at 0 and 50 come
 * again at 100 with the next cell. One upright joint above and two below keep the courses from
 * lining up.
 */
const down =
  inkedFill(stripeDown(22, 78), STONE.base, WALL_LINE) +
  fill(stripeDown(24.5, 31), STONE.light) +
  fill(stripeDown(68, 75.5), STONE.shade) +
  stroke('M24,0H76M24,50H76M50,0V50M38,50V100M62,50V100', JOINT, 2.6, 0.55);

/** A barrel, with its hoops and its tap. */
const barrel =
  toon('M15,38Q7,66 15,95.5H85Q93,66 85,38Z', SHELF, {
    line: WALL_LINE,
    pattern: stroke('M33,36Q28,66 33,97M50,36V97M67,36Q72,66 67,97', SHELF.shade, 3),
  }) + stroke('M13,52H87M13,84H87', m.iron.base, 7);

/**
 * An iron hoop with the wood laid on it. The wood is 8 narrower on each side and sits 1 higher, so
 * the hoop shows 6 wide at the back and 8 at the front. It reaches from 5 to 59 and so covers both
 * the end of a north wall at 30 and the barrel's upper edge at 38.
 */
const barrelHead =
  toon(ellipse(50, 32, 37, 27), m.iron, { line: 4.4 }) +
  toon(ellipse(50, 31, 29, 20), SHELF, {
    line: 2.6,
    shadeEdge: 3,
    pattern: stroke('M36,10V54M50,8V54M64,10V54', SHELF.shade, 3),
  }) +
  ball(50, 31, 5, m.linen);

/**
 * From back to front: the light, the handle, the iron top over the handle's ends at -14, the pane,
 * the flame, and the foot over the pane's lower edge. The flame would vanish if it came before the
 * pane.
 */
const lantern =
  halo('#ffdf8a') +
  ink('M-9,-14Q0,-27 9,-14', 4) +
  box(0, -13, 24, 7, 3, m.iron) +
  inkedFill(roundRect(-10, -10, 20, 24, 6), '#fff0ae', 3) +
  fill('M0,-6Q7,4 0,10Q-7,4 0,-6Z', m.flame.base) +
  box(0, 15, 26, 7, 3, m.iron);

/** A radish that grows in the garden above, and has nodded off. */
const radish =
  limb('M50,16q-14,-10 -26,-6M50,16q14,-12 28,-8M50,18V2', 7, '#4fa35f', 3.4) +
  toon('M50,18Q92,20 88,66Q84,112 56,138Q50,160 52,188Q44,164 43,138Q16,112 12,66Q8,20 50,18Z', toneOf('#e2577c'), {
    line: 4.4,
    shadeEdge: 9,
    over: fill('M0,118H100V200H0Z', '#ffe3ea', 0.85) + stroke('M20,96h14M70,104h12', '#b03a5c', 3),
  }) +
  place(50, 66, face(0, 0, 'asleep', 1.3));

/** He has dug all day. */
const mole =
  fill(ellipse(50, 62, 46, 32), '#241815') +
  shape('M22,80Q18,34 50,34Q82,34 78,80Q50,92 22,80Z', toneOf('#6f5a68')) +
  oval(50, 62, 11, 8, m.rose) +
  ink('M30,52q5,4 9,0M61,52q5,4 9,0', 3) +
  oval(24, 80, 10, 7, m.rose) +
  oval(76, 80, 10, 7, m.rose) +
  shape('M29,42Q34,14 62,16Q74,18 82,32Q72,28 70,42Q50,34 29,42Z', m.cobalt) +
  ball(83, 33, 6, m.linen);

/** A dog has been waiting for it since summer. */
const bone =
  place(
    50,
    52,
    limb('M-22,0H22', 13, m.linen.base, 4) +
      ball(-27, -8, 9, m.linen) +
      ball(-27, 8, 9, m.linen) +
      ball(27, -8, 9, m.linen) +
      ball(27, 8, 9, m.linen) +
      fill(roundRect(-24, -6, 48, 12, 4), m.linen.base),
    { turn: -24 },
  ) + stroke('M16,84l8,-4M80,20l6,5', '#5a4038', 4);

/** The cellar: jam on the shelves, barrels at the corners, and outside nothing but earth. */
export const cellar: MapSkin = {
  corridor: flags,
  room: clayTiles,
  outside: earth,
  scenery: { tall: radish, small: [mole, bone] },
  plants: { leaves: { base: '#8f9c52', shade: '#626f3c', light: '#c2cc80' }, box: SHELF },
  wall: wallOf({ across, down, post: barrel, cap: barrelHead }),
  lamp: lantern,
  doormat:
    fill(DOORMAT, '#b99a63') +
    clip(
      DOORMAT,
      each([-20, -10, 0, 10, 20], (x) => stroke(`M${x - 8},24L${x + 8},-24`, '#9a7c4a', 3)),
    ) +
    stroke(DOORMAT, colours.ink, 3),
  // A potato sack.
  bedMat:
    toon('M10,20Q4,56 12,90Q50,98 88,90Q96,56 90,20Q50,12 10,20Z', toneOf('#cfae74'), { line: 0 }) +
    stroke('M18,34H82M18,52H82M18,70H82', '#b3925a', 3) +
    dot(78, 80, 6, '#8a5a38') +
    glint(24, 28, 5),
};
