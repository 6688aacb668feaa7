/*
 * Draws the tiles of a castle as strings, made once on loading and collected in one MapSkin. Yard,
 * carpet and meadow go through ground, which lets a stone or a wave leave the cell on one side and
 * come in on the other. The walls are seen from above and from the front at once: a grey walk on
 * top, battlements along it, and a stone front below where the wall runs across. wallOf joins them
 * under a tower, whose roof is drawn last. Banners, roofs and the knight share one red, and the
 * heights of wall and tower are matched by hand.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, face, glint, oval, shape } from '../../buildings/pieces';
import { clip } from '../../clip';
import { fill, groundShadow, inkedFill, limb, place, stroke } from '../../draw';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { BOXWOOD } from '../obstacles';
import { WALL_LINE } from '../wallShape';
import {
  DOORMAT,
  ground,
  halo,
  type MapSkin,
  rect,
  repeatAcross,
  repeatDown,
  stripeAcross,
  stripeDown,
  wallOf,
} from './MapSkin';

const STONE = { base: '#b9b2c6', shade: '#837b9a', light: '#ebe6f2' };
/**
 * The top of the wall has this colour in both directions, so that the walk seems to go on where
 * walls meet at a tower.
 */
const WALK = '#8f88a2';
const JOINT = '#6f6886';
/**
 * Banners, roofs and the knight follow a change here. The doormat writes out its dark red by
 * itself.
 */
export const VELVET = { base: '#c23a4e', shade: '#8a2440', light: '#ee7a80' };
/**
 * For the edge and crown of the banners, and for the doormat's border and crown.
 */
const GOLD = '#f2b945';

/**
 * The height is fixed at 21 and the rows start 25 apart, which leaves joints of 4. A stone that
 * crosses the cell's edge is listed on both sides, a hundred apart and with the same width and
 * colour: the one from -14 to 18 is also the one from 86 to 118. If the two differed, ground's
 * copies would lie unevenly over each other.
 */
const cobble = (x: number, y: number, width: number, colour: string): string =>
  fill(roundRect(x, y, width, 21, 9), colour);

/** The yard. Moss grows where no knight has walked for a while. */
const cobbles = ground(
  '#33382f',
  cobble(2, 2, 30, '#3d4338') +
    cobble(36, 2, 34, '#41473a') +
    cobble(74, 2, 24, '#3a4036') +
    cobble(-14, 27, 32, '#41473a') +
    cobble(86, 27, 32, '#41473a') +
    cobble(22, 27, 28, '#3a4036') +
    cobble(54, 27, 28, '#3d4338') +
    cobble(2, 52, 36, '#3a4036') +
    cobble(42, 52, 26, '#3d4338') +
    cobble(72, 52, 26, '#41473a') +
    cobble(-10, 77, 30, '#3d4338') +
    cobble(90, 77, 30, '#3d4338') +
    cobble(24, 77, 34, '#41473a') +
    cobble(62, 77, 24, '#3a4036'),
);

/**
 * The middle petal and the two curled ones are parts of a single path, so the flower takes one
 * colour. The right petal mirrors the left by a change of sign in x.
 */
const lily = (x: number, y: number): string =>
  place(x, y, fill('M0,-13Q7,-3 0,10Q-7,-3 0,-13ZM-3,8Q-15,6 -11,-5Q-4,-2 -3,8ZM3,8Q15,6 11,-5Q4,-2 3,8Z', '#7a8dba'));

/** The carpet of the king's guests. */
const carpet = ground(
  '#6a7dab',
  lily(25, 26) + lily(75, 76) + fill(ellipse(75, 26, 4) + ellipse(25, 76, 4), '#7a8dba'),
);

/**
 * The root is at x,y and the blades grow up from it, the middle one 12 high and the others 9. Each
 * blade needs its own move back to the root, since the relative lines would otherwise go on from
 * the last tip.
 */
const tuft = (x: number, y: number): string => stroke(`M${x},${y}l-5,-9M${x},${y}v-12M${x},${y}l5,-9`, '#b0703c', 3);

/** Meadows in the evening sun. */
const meadow = ground(
  '#7a4630',
  stroke('M0,24Q25,12 50,24T100,24M0,74Q25,62 50,74T100,74', '#865036', 13) +
    tuft(22, 56) +
    tuft(76, 92) +
    tuft(66, 46),
);

/**
 * Two courses, with a joint halfway between top and bottom. The upright joints lie at 22 and 72
 * above and at 47 and 97 below, so they are half a stone apart. The wall asks for 54 to 92 and
 * gets its long joint at 73. The tower asks for 44 to 86, which gives 65, and moves it down by 8
 * to the same 73.
 */
const stones = (top: number, bottom: number): string =>
  stroke(
    `M0,${(top + bottom) / 2}H100M22,${top}V${(top + bottom) / 2}M72,${top}V${(top + bottom) / 2}M47,${(top + bottom) / 2}V${bottom}M97,${(top + bottom) / 2}V${bottom}`,
    JOINT,
    2.6,
    0.6,
  );

/** The king's colours hang from every piece of wall. */
const banner = toon('M32,52H68V84L50,95L32,84Z', VELVET, { line: 3, lightEdge: 3, over: stroke('M32,56H68', GOLD, 4) });

/**
 * Here x is the left edge. With 10 and 60 and a width of 30 the gaps are 20, also over the seam,
 * where the next one starts at 110.
 */
const merlon = (x: number): string => toon(roundRect(x, 2.5, 30, 30, 5), STONE, { line: WALL_LINE, shadeEdge: 8 });

/**
 * The walk comes after the front and reaches down to 56, so it covers the front's upper edge at
 * 52. Battlements and banner follow on top. The banner keeps between 32 and 68, so at a junction
 * the tower, from 10 to 90, hides it whole.
 */
const across =
  toon(stripeAcross(52, 97.5), STONE, {
    line: WALL_LINE,
    lightEdge: 0,
    shadeEdge: 8,
    over: repeatAcross(stones(54, 92)),
  }) +
  inkedFill(stripeAcross(22, 56), WALK, WALL_LINE) +
  repeatAcross(merlon(10) + merlon(60)) +
  repeatAcross(banner + place(50, 70, fill('M-10,6V-6L-5,0L0,-9L5,0L10,-6V6Z', GOLD)));

/**
 * The battlements stick out by 2 over both edges of the walk and leave 26 free between them. They
 * are 34 long and start at 2 and 52, so the gap is 16 within the cell and 16 again to the next
 * one's at 102.
 */
const down =
  inkedFill(stripeDown(22, 78), WALK, WALL_LINE) +
  repeatDown(
    each([2, 52], (y) => toon(roundRect(20, y, 17, 34, 5), STONE, { line: 3.4, shadeEdge: 6 })) +
      each([2, 52], (y) => toon(roundRect(63, y, 17, 34, 5), STONE, { line: 3.4, shadeEdge: 6 })),
  );

/**
 * The stone starts at 30, exactly where wallOf ends a wall from the north. The roof covers that
 * line: above the wall's left edge at 22, its slope is already at 27.
 */
const tower =
  toon(roundRect(10, 30, 80, 67.5, 8), STONE, { line: WALL_LINE, shadeEdge: 9, over: place(0, 8, stones(44, 86)) }) +
  inkedFill('M43,78V62Q50,52 57,62V78Z', '#3a2c3c', 3);

/** The roof of a tower, from above and a little from the front. */
const roof = toon('M4,51Q2,45 10,37L44,9Q50,4 56,9L90,37Q98,45 96,51Q50,68 4,51Z', VELVET, {
  line: 4.4,
  shadeEdge: 8,
  over: stroke('M50,9V58M36,18L22,55M64,18L78,55', VELVET.shade, 3),
});

/**
 * The flame's tip at -30 stays inside the halo's radius of 34. The bowl is drawn after the handle,
 * to hide its upper end.
 */
const torch =
  halo('#ffc070') +
  limb('M0,22V2', 8, m.walnut.base, 3) +
  shape('M-13,-2H13L9,9H-9Z', m.iron) +
  inkedFill('M0,-30Q16,-12 10,-3H-10Q-16,-10 -7,-17Q-2,-20 0,-30Z', m.flame.base, 3) +
  fill('M1,-17Q8,-8 4,-4H-5Q-8,-9 1,-17Z', m.lemon.base);

/** He has guarded the castle standing up for three hundred years, and asleep for two hundred and ninety-nine. */
const knight =
  place(50, 188, groundShadow(38, 9)) +
  limb('M84,184V40', 6, m.walnut.base, 3.4) +
  inkedFill('M84,8L95,34L84,46L73,34Z', m.steel.base, 3.4) +
  box(37, 170, 22, 32, 7, m.steel) +
  box(63, 170, 22, 32, 7, m.steel) +
  toon('M22,104Q50,90 78,104L74,158Q50,168 26,158Z', m.steel, { line: 4.4, shadeEdge: 9 }) +
  toon('M34,108H66V138L50,154L34,138Z', VELVET, { line: 3 }) +
  ball(18, 116, 13, m.steel) +
  ball(82, 116, 11, m.steel) +
  toon('M22,92V60Q22,34 50,34Q78,34 78,60V92Q50,104 22,92Z', m.steel, { line: 4.4, shadeEdge: 8 }) +
  inkedFill('M28,62H72V78Q50,84 28,78Z', '#2e2d4d', 3) +
  stroke('M35,70q5,4 10,0M55,70q5,4 10,0', '#ffe9a8', 3) +
  inkedFill('M50,34Q40,8 66,6Q84,6 82,24Q70,16 50,34Z', VELVET.base, 3.4);

/** Whoever pulls it out is king, and has clean teeth. */
const toothbrushInStone =
  place(50, 84, groundShadow(42, 9)) +
  limb('M50,62L62,14', 9, m.cyan.base, 3.4) +
  place(60, 20, box(11, 0, 14, 26, 4, m.china) + stroke('M6,-6H17M6,0H17M6,6H17', '#a9c4e0', 2.4), { turn: 14 }) +
  toon('M10,84Q8,60 28,58Q44,46 62,56Q88,56 90,84Q50,96 10,84Z', m.stone, { line: 4.4, shadeEdge: 9 });

/**
 * The nest is drawn after the egg and the face, because the egg reaches down to 84 and has to sit
 * in it. The nest's rim dips from 72 at the sides to 80 in the middle and so leaves the sleeping
 * face free.
 */
const dragonEgg =
  place(50, 86, groundShadow(42, 9)) +
  toon('M24,62Q26,16 50,16Q74,16 76,62Q74,84 50,84Q26,84 24,62Z', m.mint, {
    line: 4.4,
    over:
      dot(38, 36, 5, m.teal.base) +
      dot(62, 30, 4, m.teal.base) +
      dot(66, 70, 5, m.teal.base) +
      dot(34, 70, 4, m.teal.base),
  }) +
  place(50, 50, face(0, 0, 'asleep', 0.95)) +
  toon('M8,72Q28,82 50,80Q72,82 92,72Q92,94 50,95Q8,94 8,72Z', m.plank, {
    line: 4.4,
    over: stroke('M20,80l14,8M40,84l16,5M64,88l16,-8', m.plank.shade, 3),
  }) +
  glint(40, 26, 5);

/** The lonely castle: battlements under the king's colours, red roofs, torches, and meadows in the evening sun. */
export const castle: MapSkin = {
  corridor: cobbles,
  room: carpet,
  outside: meadow,
  scenery: { tall: knight, small: [toothbrushInStone, dragonEgg] },
  plants: { leaves: BOXWOOD, box: STONE },
  wall: wallOf({ across, down, post: tower, cap: roof }),
  lamp: torch,
  doormat:
    fill(DOORMAT, '#8a2440') +
    clip(DOORMAT, stroke(DOORMAT, GOLD, 11)) +
    place(0, 1, fill('M-13,8V-8L-6,0L0,-12L6,0L13,-8V8Z', GOLD)) +
    stroke(DOORMAT, colours.ink, 3),
  bedMat:
    fill(rect(8, 12, 84, 78), '#7c2f40') +
    fill(rect(13, 17, 74, 68), '#d9a44a') +
    fill(rect(19, 23, 62, 56), '#8f3a48') +
    stroke(
      'M10,12v-6M26,12v-6M42,12v-6M58,12v-6M74,12v-6M90,12v-6M10,90v6M26,90v6M42,90v6M58,90v6M74,90v6M90,90v6',
      '#d9a44a',
      3,
    ) +
    oval(50, 51, 9, 9, { base: '#d9a44a', shade: '#b07f30' }),
};
