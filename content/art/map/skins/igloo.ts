/*
 * The pieces of an ice world are composed as SVG strings at load time and handed over in `igloo`.
 * Floors go through `ground`, and their lines are plotted to meet again after 100 units. The wall
 * is made of a horizontal run, a vertical run, a post and a cap, all built on the same brick and
 * snow colours. Painting order carries the depth: joints lie under bricks, and bricks under snow.
 */
import { each, face, glint, ink, twinkle } from '../../buildings/pieces';
import { fill, inkedFill, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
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

const SNOW = { base: '#eefaff', shade: '#addbf2', light: '#ffffff' };
const ICE = { base: '#6cc8ee', shade: '#47a2d6', light: '#c2f1ff' };
const FIR = { base: '#4a8f8a', shade: '#2d6670', light: '#8fd0c4' };
/**
 * Painted as a plain surface behind the bricks; what shows of it between them is the mortar.
 */
const JOINT = '#2d6fa8';
const AURORA = '#6dffc0';

/**
 * Cracks that leave one side come back on the opposite one, 100 units away: 112,20 is 12,20 moved
 * right, 58,108 is 58,8 moved down, and 136,62 is 36,62 moved right. Move such points in pairs, or
 * the cracks break at the seam.
 */
const frozenLake = ground(
  '#1f5070',
  fill('M12,20L58,8L74,46L36,62Z', '#235878') +
    fill('M74,46L112,20L136,62L96,88Z', '#1d4a6a') +
    stroke('M12,20L58,8L74,46L36,62ZM74,46L112,20M36,62L58,108M74,46L96,88L136,62M96,88L112,120', '#33708f', 2.2) +
    stroke('M34,38l12,-12M44,40l6,-6', '#4585a3', 2.6),
);

/**
 * One arm, 14 units long, is turned in steps of 60 degrees and scaled to `radius`. A radius of 26
 * gives a scale of about 1.86, which thickens the 2.4 line to about 4.5 as well.
 */
const snowflake = (colour: string, radius: number): string =>
  each([0, 60, 120, 180, 240, 300], (turn) =>
    place(0, 0, stroke('M0,0V-14M-4,-12L0,-8L4,-12', colour, 2.4), { turn, scale: radius / 14 }),
  );

/**
 * A stitch is 12 wide in a column of 20, so it keeps 4 units from either side. The zigzag has four
 * periods of 25, which add up to 100 and bring it back to y 5.
 */
const knitting = ground(
  '#d08668',
  each([0, 20, 40, 60, 80], (x) =>
    each([22, 36, 50, 64, 78], (y) => stroke(`M${x + 4},${y - 3}l6,6l6,-6`, '#c57a5e', 3.4)),
  ) + stroke(`M0,5${'l12.5,-10l12.5,10'.repeat(4)}`, '#dc9a7a', 5),
);

/**
 * The dark copy, 6 units lower, has to be painted first: what sticks out below the pale one reads
 * as the thickness of the ice.
 */
const floe = (path: string): string => place(0, 6, fill(path, '#2d7099')) + fill(path, '#74aecb');

/**
 * Both waves end at the height and slope they start with, since `T` mirrors the previous control
 * point. That lets them run on without a kink.
 */
const polarSea = ground(
  '#123a55',
  stroke('M0,74Q25,56 50,74T100,74', '#1a6a6c', 22) +
    stroke('M0,78Q25,60 50,78T100,78', '#33b08f', 6) +
    floe('M14,20L32,9L58,14L62,30L42,40L19,35Z') +
    floe('M76,36L88,31L95,39L83,45Z') +
    twinkle(80, 12, 5, '#9ad8e8'),
);

/**
 * An inset of 1.5 on every side leaves a joint of 3 between neighbours that share an edge. A width
 * of 52 thus gives 49 units of ice.
 */
const brick = (x: number, y: number, width: number, height: number): string =>
  toon(roundRect(x + 1.5, y + 1.5, width - 3, height - 3, 6), ICE, { line: 0, shadeEdge: 4, lightEdge: 3 }) +
  stroke(`M${x + 9},${y + 14}l5,-5`, '#fff', 2.6, 0.8);

/**
 * The middle course is shifted by 25, half a brick, so the upright joints don't line up. One
 * repeat of the snow's lower edge goes 26 + 26 + 24 + 24 = 100 units left and 3 - 2 + 6 - 7 = 0
 * down, so the edge is level again after each section. Three repeats lead from x 200 back to -100.
 */
const across =
  fill(stripeAcross(20, 100), JOINT) +
  repeatAcross(each([0, 50], (x) => brick(x, 25, 50, 24) + brick(x + 25, 48, 50, 24) + brick(x, 71, 50, 24))) +
  ink('M-9,97.5H109', WALL_LINE) +
  inkedFill('M16,36L23,60L30,38ZM62,32L67,52L73,34Z', SNOW.base) +
  toon(`M-100,2.5H200V36${'q-12,10 -26,3t-26,-2q-10,8 -24,6t-24,-7'.repeat(3)}Z`, SNOW, { line: 4.4, shadeEdge: 8 });

/**
 * The bricks are 33.4 high at a step of 33.3, so rounding opens no wider gap. Each side of the
 * snow has three waves of 100 units, from y -100 to 200 and back; it leaves a strip of brick
 * visible on both sides.
 */
const down =
  inkedFill(stripeDown(22, 78), JOINT, WALL_LINE) +
  repeatDown(each([0, 33.3, 66.6], (y) => brick(24, y, 52, 33.4))) +
  toon(`M36,-100${'q-7,25 0,50t0,50'.repeat(3)}H65${'q7,-25 0,-50t0,-50'.repeat(3)}Z`, SNOW, {
    line: 2.6,
    over: fill(stripeDown(60, 75), SNOW.shade),
  });

/**
 * Its lower edge sags to y 58 in the middle, while the post starts at y 40, so the two overlap.
 */
const dome = toon('M10,52Q10,4 50,4Q90,4 90,52Q50,64 10,52Z', SNOW, {
  line: 4.4,
  over: stroke('M14,36Q50,47 86,36M24,18Q50,27 76,18M50,23V41M30,40V56M70,40V56M38,6L34,20M62,6L66,20', ICE.base, 2.6),
});

/**
 * The same outline serves for the dark base, 8 units lower, and for the ice itself.
 */
const ICEBERG = 'M8,176L20,112L36,96L44,50L60,28L72,60L88,84L96,176Q50,192 8,176Z';

/**
 * The snow shares the corners 36,96, 44,50, 60,28 and 72,60 with the outline; change them together
 * or ice will show at the left edge.
 */
const iceberg =
  place(0, 8, fill(ICEBERG, '#2d7099')) +
  toon(ICEBERG, ICE, {
    line: 4.4,
    shadeEdge: 12,
    over:
      fill('M44,50L60,28L72,60L58,90L66,130L40,172L34,120L36,96Z', SNOW.base) + stroke('M72,96L80,150', SNOW.base, 4),
  });

const penguin =
  floe('M6,78Q8,66 50,64Q94,66 94,78Q90,92 50,94Q10,92 6,78Z') +
  inkedFill('M38,76h-8M62,76h8', '#ffb03a', 9) +
  toon(roundRect(28, 16, 44, 62, 22), { base: '#3f4f86', shade: '#2b3764', light: '#6d80bf' }, { line: 4 }) +
  fill(ellipse(50, 56, 15, 19), '#fff') +
  place(50, 34, face(0, 0, 'asleep', 0.9)) +
  inkedFill('M44,40H56L50,47Z', '#ffb03a');

/**
 * The glow on the water comes first, in the green of the bright wave in `polarSea`, and the float
 * covers its middle.
 */
const buoy =
  place(50, 84, fill(ellipse(0, 0, 38, 9), '#33b08f', 0.7)) +
  toon(
    'M26,80L40,40H60L74,80Q50,92 26,80Z',
    { base: '#ff7a5c', shade: '#c64a3d', light: '#ffb49a' },
    {
      line: 4,
      over: fill(rect(20, 58, 60, 10), '#fff'),
    },
  ) +
  inkedFill(ellipse(50, 32, 9), AURORA, 3.4);

/** An igloo: ice bricks under snow, knitted rugs, and a piece of the aurora in every lamp. */
export const igloo: MapSkin = {
  corridor: frozenLake,
  room: knitting,
  outside: polarSea,
  scenery: { tall: iceberg, small: [penguin, buoy] },
  plants: { leaves: FIR, box: ICE, snow: SNOW.base },
  wall: wallOf({
    across,
    down,
    post:
      inkedFill(roundRect(12, 40, 76, 57.5, 8), JOINT, WALL_LINE) +
      brick(14, 50, 72, 23) +
      each([14, 50], (x) => brick(x, 72, 36, 23)),
    cap: dome,
  }),
  lamp:
    halo(AURORA) +
    inkedFill('M-4,20L-19,2L-18,-9L-8,-4ZM4,20L19,4L19,-7L8,-2Z', '#ff9de0', 3) +
    inkedFill('M0,-23L11,-9L7,20H-7L-11,-9Z', AURORA, 3.6) +
    glint(-2, -7, 6),
  doormat: inkedFill(DOORMAT, '#3f8fb8', 3) + snowflake('#a9d6ea', 15),
  bedMat:
    fill(ellipse(50, 54, 46, 42), '#b9684f') +
    fill(ellipse(50, 51, 45, 41), '#f3dcc4') +
    place(50, 51, snowflake('#d08668', 26)),
};
