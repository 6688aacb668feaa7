/*
 * Strings of SVG markup are built when the module loads and joined with `+`, so whatever comes
 * later in an expression is painted over what comes before. The floors, wall and lamp come
 * straight from shared builders, while the tree, toadstools, pond, doormat and bed mat are drawn
 * here. `dormitory` gathers them under the keys of `MapSkin`; the first entry of `scenery.small`
 * is two toadstools joined into one picture.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, oval, puffs, shape, starAt } from '../../buildings/pieces';
import { fill, groundShadow, limb, place, stroke } from '../../draw';
import { colours, tones } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { cellBoards } from '../boards';
import { corridor } from '../corridor';
import { lamp } from '../furniture';
import { lawn } from '../lawn';
import { BOXWOOD } from '../obstacles';
import { wall } from '../wall';
import { DOORMAT, type MapSkin } from './MapSkin';

const LEAVES = { base: '#4fa377', shade: '#2f7558', light: '#8fdca0' };

/**
 * The shadow comes first and the apples last, so the crown covers the branches and the fruit lies
 * on the leaves. The drawing reaches down to about y 186, unlike the small scenery, which keeps to
 * about 100 units.
 */
const appleTree =
  place(50, 186, groundShadow(36, 9)) +
  limb('M50,182V126M50,146L66,124', 13, m.walnut.base, 4) +
  puffs(LEAVES, [28, 100, 24], [72, 102, 23], [34, 66, 25], [67, 66, 25], [50, 46, 25], [50, 92, 30]) +
  stroke('M24,62q4,-14 16,-17M58,86q8,4 14,-2M30,98q6,5 13,1', LEAVES.light, 4, 0.7) +
  ball(33, 84, 7, m.cherry) +
  ball(68, 62, 7, m.cherry) +
  ball(58, 108, 7, m.cherry);

/**
 * The origin is at the foot of the stem, so scaling leaves the foot at `x`, `y`. With scale 1.15
 * at y 80, the cap's top, 42 units up, lands near y 32. The cap follows the stem to hide its upper
 * end.
 */
const toadstool = (x: number, y: number, scale: number): string =>
  place(
    x,
    y,
    groundShadow(20, 5) +
      box(0, -9, 15, 22, 6, m.linen) +
      shape(
        'M-25,-14Q-24,-42 0,-42Q24,-42 25,-14Q0,-7 -25,-14Z',
        m.cherry,
        dot(-9, -24, 5, '#fff') + dot(9, -30, 4, '#fff'),
      ),
    { scale },
  );

/** The moon looks into it. */
const pond =
  toon(ellipse(50, 56, 42, 27), { base: '#4c93c8', shade: '#4c93c8', light: '#2c5f8c' }, { line: 4, lightEdge: 6 }) +
  place(56, 56, fill(ellipse(0, 0, 11, 7), '#ffeeb0')) +
  stroke('M24,62h12M66,68h10', '#a9dcf4', 3) +
  oval(26, 46, 10, 6, m.green) +
  starAt(26, 42, 6, m.rose.base);

/** The old dormitory: creaking boards, panelled walls and night lights, with a lawn around it. */
export const dormitory: MapSkin = {
  corridor: corridor(),
  room: cellBoards(),
  outside: lawn(),
  scenery: { tall: appleTree, small: [toadstool(38, 80, 1.15) + toadstool(70, 88, 0.75), pond] },
  plants: { leaves: BOXWOOD, box: tones.wood },
  wall,
  lamp: lamp(),
  doormat:
    fill(DOORMAT, '#7a4a3a') +
    `<g stroke-dasharray="7 7">${stroke(roundRect(-23, -15, 46, 30, 4), '#c98a5e', 3)}</g>` +
    stroke(DOORMAT, colours.ink, 3),
  // Where a bed has been eaten, its stitches tell the mat from a hole in the floor.
  bedMat:
    fill(roundRect(3, 8, 94, 90, 22), '#9c3a58') +
    fill(roundRect(6, 8, 88, 86, 20), '#e25f78') +
    `<g stroke-dasharray="11 9">${stroke(roundRect(16, 18, 68, 66, 13), '#ffe0b4', 4)}</g>`,
};
