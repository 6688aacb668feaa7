import { materials as m } from '../../buildings/materials';
import { box, dot, each, ink, shape } from '../../buildings/pieces';
import { fill, inkedFill, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import { ground, halo, type MapSkin, repeatAcross, repeatDown, stripeAcross, stripeDown, wallOf } from './MapSkin';

const BARK = { base: '#96603a', shade: '#6b4028', light: '#c08652' };
const SHADED_BARK = { base: '#7a4a2e', shade: '#55311f', light: '#96603a' };
const CUT_WOOD = { base: '#f0cb8c', shade: '#d9a865' };
const FIREFLY = '#eaff7a';

/** Its stalk is at the origin, its tip above. */
const LEAF = 'M0,0Q-13,-12 0,-27Q13,-12 0,0Z';

const leaf = (x: number, y: number, turn: number, colour: string, scale = 1): string =>
  place(x, y, fill(LEAF, colour), { turn, scale });

const ivy = (x: number, y: number, turn: number): string =>
  place(x, y, inkedFill(LEAF, m.green.base, 3) + stroke('M0,-4V-17', m.green.shade, 2.2), { turn, scale: 0.85 });

const moss = ground(
  '#27493a',
  fill(ellipse(28, 30, 30, 20) + ellipse(78, 78, 28, 19), '#2c5240') +
    leaf(66, 34, 50, '#38634a', 0.8) +
    leaf(30, 84, -60, '#48603c', 0.7) +
    stroke('M20,34l-3,-7M26,34l1,-9M32,34l4,-6M74,82l-2,-7M81,82l3,-7', '#3b6a4e', 2.6),
);

const slice = (x: number, y: number, radius: number): string =>
  fill(ellipse(x, y, radius), '#d2a764') +
  stroke(ellipse(x, y, radius), '#ad7f45', 2.6) +
  each([0.7, 0.42, 0.14], (ring) => stroke(ellipse(x + 1, y - 1, radius * ring), '#c39655', 2.2));

const treeRings = ground('#bc8f50', slice(50, 50, 46) + slice(0, 0, 21));

const bough = (x: number, y: number, colour: string): string =>
  each([-110, -55, 0, 55, 110, 180], (turn) => leaf(x, y, turn, colour, 1.25));

const treetops = ground(
  '#12332c',
  bough(75, 22, '#1d5238') +
    bough(22, 76, '#1d5238') +
    bough(25, 26, '#2b7045') +
    bough(72, 74, '#25633f') +
    dot(54, 46, 8, '#4f8544') +
    dot(54, 46, 3.4, FIREFLY),
);

const log = (top: number, bottom: number, tone: typeof BARK, x: number): string =>
  toon(stripeAcross(top, bottom), tone, {
    line: WALL_LINE,
    lightEdge: 7,
    over: repeatAcross(stroke(`M${x},${(top + bottom) / 2}q14,-3 30,0m14,3h14`, tone.shade, 2.6)),
  });

const across =
  log(70, 97.5, SHADED_BARK, 55) +
  log(43, 70, SHADED_BARK, 10) +
  log(2.5, 43, BARK, 68) +
  stroke('M42,6Q30,26 46,42T44,68', m.green.shade, 4) +
  ivy(38, 24, -70) +
  ivy(44, 38, 65) +
  ivy(48, 58, -130);

const down =
  inkedFill(stripeDown(24, 76), BARK.base, WALL_LINE) +
  fill(stripeDown(26.5, 33), BARK.light) +
  fill(stripeDown(65, 73.5), BARK.shade) +
  repeatDown(stroke('M43,74q-3,16 0,34M56,-6v22', BARK.shade, 2.6)) +
  stroke('M25,62Q52,58 75,34', m.green.shade, 4) +
  ivy(32, 60, -50) +
  ivy(50, 54, 150) +
  ivy(66, 42, 35);

const trunk = toon('M13,28V78Q13,90 8,97H92Q87,90 87,78V28Z', BARK, {
  line: 4.4,
  over: stroke('M26,56V84M42,66V92M60,60V80M75,58V88', BARK.shade, 3),
});

const sawnTop =
  toon(ellipse(50, 30, 38, 26), CUT_WOOD, {
    line: 4.4,
    shadeEdge: 4,
    over: each([26, 16, 6], (ring) => stroke(ellipse(50, 29, ring, ring * 0.64), BARK.light, 2.4)),
  }) +
  box(72, 27, 9, 15, 3, m.linen) +
  shape('M58,23Q60,6 72,6Q84,6 86,23Z', m.cherry, dot(68, 13, 2.6, '#fff') + dot(77, 16, 2, '#fff'));

/** A house in an old oak: logs with ivy, floors of tree rings, and fireflies in jars. */
export const treeHouse: MapSkin = {
  corridor: moss,
  room: treeRings,
  outside: treetops,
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
