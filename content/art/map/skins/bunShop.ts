/*
 * Draws the tiles of a steamed bun shop as strings, built once when the module loads and gathered
 * in one MapSkin. Small helpers give bricks, blossoms, baskets and buns, and the larger drawings
 * are those strings joined, where later ones lie on top. Two floors go through ground, which
 * repeats them into the cells around; the roofs fill their cell themselves with tiles that run
 * past its edges. The straight walls, the stove and its cap go to wallOf, which cuts and stacks
 * them for the neighbours it is given. Constants are evaluated from top to bottom, so a piece must
 * stand above whatever uses it.
 */
import { materials as m } from '../../buildings/materials';
import { box, dot, each, face, ink, oval, puffs, shape } from '../../buildings/pieces';
import { fill, inkedFill, limb, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { BOXWOOD } from '../obstacles';
import { WALL_LINE } from '../wallShape';
import { DOORMAT, ground, halo, type MapSkin, rect, repeatAcross, repeatDown, stripeAcross, wallOf } from './MapSkin';

/**
 * The plant boxes take this tone too, so a change here reaches beyond the baskets.
 */
const BAMBOO = { base: '#e6bd6e', shade: '#b98a42', light: '#f9e2a4' };
const DOUGH = { base: '#fffaf0', shade: '#ecd8c4' };
const BRICK = { base: '#b8543f', shade: '#8a382e' };

/** Two bricks side by side, in a square of half a cell around the origin. */
const brickPair = (colour: string): string =>
  fill(roundRect(-24, -24, 48, 23, 4) + roundRect(-24, 1, 48, 23, 4), colour);

/**
 * Four squares of bricks, centred on 25 and 75. Where x equals y the bricks lie flat and are a
 * little paler; the other two squares are turned by 90 degrees. A pair reaches 24 from its middle,
 * so 1 stays free at each side and joints of 2 run on over the cell's edge.
 */
const greyBricks = ground(
  '#2f3a40',
  each([25, 75], (x) =>
    each([25, 75], (y) => place(x, y, brickPair(x === y ? '#3f4d52' : '#39464c'), { turn: x === y ? 0 : 90 })),
  ),
);

/**
 * Each petal's middle lies one radius above the origin, so all four touch there and the flower
 * reaches twice the radius: 16 for a radius of 8. The turns start at 45, which points the petals
 * at the corners.
 */
const blossom = (colour: string, radius: number): string =>
  each([45, 135, 225, 315], (turn) => place(0, 0, fill(ellipse(0, -radius, radius * 0.6, radius), colour), { turn }));

/**
 * The second circle and the blossom sit on the upper left corner, and ground's copies bring them
 * to the other three. Both circles have a radius of 50 and so cross in the middle of the cell's
 * sides, such as at 50,0, where the pattern meets that of the next cell.
 */
const jadeTiles = ground(
  '#8fb583',
  stroke(ellipse(50, 50, 50), '#80a776', 3) +
    stroke(ellipse(0, 0, 50), '#80a776', 3) +
    place(0, 0, blossom('#a5c795', 8)),
);

/**
 * Here y is where the straight sides end: the tile starts 25 above it and its round end hangs 16
 * below. The paler inside is 1.5 narrower on each side but ends 5 higher, which leaves a thick
 * dark lip. A width of 33.4 is a hair more than a third of a cell, so that no gap shows between
 * three tiles.
 */
const roofTile = (x: number, y: number): string =>
  fill(`M${x},${y - 25}v25a16.7,16 0 0 0 33.4,0v-25z`, '#232b3c') +
  fill(`M${x + 1.5},${y - 25}v22a15.2,14 0 0 0 30.4,0v-22z`, '#46566e') +
  stroke(`M${x + 8},${y + 1}q8.7,8 17.4,0`, '#5f7390', 2.4);

/** Laid from the bottom up, so that each row lies over the next. */
const roofs =
  fill(rect(0, 0, 100, 100), '#232b3c') +
  each([125, 100, 75, 50, 25, 0], (y, row) => each([-1, 0, 1, 2], (i) => roofTile(((i + (row % 2) / 2) * 100) / 3, y)));

/** It sits on the origin. */
const bun = (x: number, y: number, scale: number, features = ''): string =>
  place(
    x,
    y,
    shape('M-17,-7Q-18,-21 -4,-25L0,-29L4,-25Q18,-21 17,-7Q16,1 0,1Q-16,1 -17,-7Z', DOUGH) +
      stroke('M-3,-23l-5,5M0,-23v5M3,-23l5,5', '#d9b99c', 1.8) +
      features,
    { scale },
  );

/** One basket of a stack, seen from the front. */
const basket = (x: number, y: number): string =>
  place(
    x,
    y,
    toon('M-25,0V19Q0,31 25,19V0Z', BAMBOO, {
      line: 3.2,
      shadeEdge: 5,
      over: stroke('M-4,14v7M4,14v7', BRICK.shade, 2.2),
    }),
  );

const lid = (x: number, y: number, radiusX: number, radiusY: number): string => {
  // Each step gives two diagonals that cross at its own x on the middle line. For -18 they run
  // from -42 to 6 and from 6 back to -42.
  const weave = each([-18, -6, 6, 18], (at) =>
    stroke(`M${at - 24},-24l48,48M${at + 24},-24l-48,48`, BAMBOO.shade, 1.8),
  );
  const top = toon(ellipse(0, 0, radiusX - 6, radiusY - 6), { base: BAMBOO.base }, { line: 1.8, over: weave });
  return place(x, y, inkedFill(ellipse(0, 0, radiusX, radiusY), BAMBOO.light, 3.4) + top);
};

/**
 * Unlike the lid it puts x and y straight into the ellipses. A bun has to be added after it, or
 * the dark inside would cover the bun.
 */
const openBasket = (x: number, y: number, radiusX: number, radiusY: number): string =>
  inkedFill(ellipse(x, y, radiusX, radiusY), BAMBOO.light, 3.4) +
  fill(ellipse(x, y, radiusX - 6, radiusY - 5), '#96692f');

/**
 * The lower basket comes first. The upper one's belly hangs down to 47 in the middle and so covers
 * the rim at 41.
 */
const stack = (x: number): string => basket(x, 41) + basket(x, 22);

/** The baskets stand on a counter with a blue cloth, or wooden doors would be lost among them. */
const counter =
  inkedFill(stripeAcross(56, 97.5), '#2f5fa8', WALL_LINE) +
  fill(stripeAcross(90, 95), '#24487f') +
  each([0, 25, 50, 75, 100], (x) => place(x, 80, blossom('#dcebff', x % 50 ? 2 : 4)));

/**
 * From back to front: the dark wall, the counter over its lower edge, then the baskets. These are
 * 50 wide and touch the cell's sides, so they are repeated to complete the outlines there.
 */
const across =
  inkedFill(stripeAcross(2.5, 60), m.cocoa.shade, WALL_LINE) +
  counter +
  repeatAcross(stack(25) + lid(25, 22, 25, 19) + stack(75) + openBasket(75, 24, 25, 18) + bun(75, 34, 0.95));

/**
 * At a scale of 1.12 a basket is 56 wide and stands between 22 and 78. Each one is drawn after the
 * one above it, also across the seam, so the nearer lid lies over the belly behind.
 */
const down = repeatDown(
  place(50, 0, basket(0, 0) + lid(0, 0, 25, 22), { scale: 1.12 }) +
    place(50, 50, basket(0, 0) + openBasket(0, 0, 25, 21) + bun(0, 11, 0.95), { scale: 1.12 }),
);

/**
 * It ends at 97.5 like the counter. Its top is at 34, while wallOf cuts a wall from the north at
 * 30; the open basket in the cap, from 14 to 56, hides that gap.
 */
const stove = toon(roundRect(11, 34, 78, 63.5, 7), BRICK, {
  line: WALL_LINE,
  over: stroke('M11,62H89M11,78H89M30,46V62M70,46V62M22,62V78M50,62V78M78,62V78M34,78V95M66,78V95', BRICK.shade, 2.4),
});

/**
 * The lantern and its tassel end at 98, inside the upper cell, and the pole alone goes on into the
 * lantern's own cell. The golden caps come last and hide where the cords meet the red paper.
 */
const lanterns =
  limb('M50,188V20M50,26H78', 8, m.walnut.base, 4) +
  box(50, 186, 34, 14, 4, m.stone) +
  limb('M76,28V44M76,84V98', 3, m.gold.base, 2) +
  oval(76, 62, 21, 19, m.cherry, stroke('M69,44q-6,18 0,36M83,44q6,18 0,36', m.cherry.light, 2.6)) +
  box(76, 43, 20, 6, 2, m.gold) +
  box(76, 81, 20, 6, 2, m.gold);

/**
 * The smoke is drawn first, so that its lower puff, which reaches 41, seems to rise from behind
 * the stone top.
 */
const chimney =
  puffs({ base: '#a9b4cc', shade: '#7f8bab' }, [62, 18, 11], [48, 28, 13]) +
  toon(roundRect(26, 44, 48, 50, 5), BRICK, {
    line: 4.4,
    over: stroke('M26,62H74M26,78H74M50,62V78', BRICK.shade, 3),
  }) +
  box(50, 44, 60, 13, 4, m.stone);

const cat =
  limb('M74,76Q96,70 84,52', 9, m.flame.base, 4) +
  oval(50, 70, 34, 20, m.flame, stroke('M44,52v10M56,52v10M68,56v9', m.flame.shade, 4)) +
  shape('M12,66L10,38L22,46H38L50,38L48,66Q30,80 12,66Z', m.flame) +
  place(30, 58, face(0, 0, 'asleep', 0.8));

/** A shop for steamed buns: stacks of bamboo baskets between brick stoves, above the roofs of the old town. */
export const bunShop: MapSkin = {
  corridor: greyBricks,
  room: jadeTiles,
  outside: roofs,
  scenery: { tall: lanterns, small: [chimney, cat] },
  plants: { leaves: BOXWOOD, box: BAMBOO },
  wall: wallOf({
    across,
    down,
    post: stove,
    cap: openBasket(50, 35, 39, 21) + bun(50, 47, 1.5, face(0, -11, 'asleep', 0.7)),
  }),
  // The mouth of the stove.
  lamp:
    halo('#ffb04a') +
    inkedFill('M-18,25V8Q-18,-8 0,-8Q18,-8 18,8V25Z', '#5a1f1a', 3.6) +
    fill('M-13,23Q-17,12 -9,5L-6,10Q-5,1 2,-4Q4,5 8,8L11,4Q17,15 13,23Z', m.flame.base) +
    fill('M-6,23Q-8,15 1,8Q9,16 6,23Z', m.lemon.base),
  doormat: fill(DOORMAT, '#a03c36') + stroke(ellipse(0, 0, 14) + rect(-5, -5, 10, 10), '#d9a04a', 3) + ink(DOORMAT, 3),
  // The cloth from the bottom of a steamer.
  bedMat:
    fill(ellipse(50, 52, 45), '#efe3c4') +
    each([0, 60, 120, 180, 240, 300], (turn) => place(50, 52, dot(0, 28, 4.4, '#cdbb92'), { turn })),
};
