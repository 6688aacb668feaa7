/*
 * Composes seven emblems as finished strings while the module loads. Every emblem is a plate with
 * a sign; ribbons, laurel, wings and the sunburst are joined before it and so lie behind, while
 * crown, top star and most gems come after it and lie in front. Because the constants are built at
 * once, gem, tails, moon and the other arrow functions have to stand above their first call.
 */
import { crescent } from '../bedroom/walls';
import { bothSides, fill, inkedFill, limb, mirror, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { toneOf, toon } from '../toon';
import { leaf, puffy } from '../trinkets';

/** The emblems of the seven groups of grades, around the origin: each has all that the one before has, and more. */

const BRONZE = toneOf('#e08a4c');
const SILVER: Tone = { base: '#d5def2', shade: '#93a0c8', light: '#fff' };
const ICE: Tone = { base: '#8fe9ff', shade: '#3fa4d8', light: '#e6fcff' };
const WHITE: Tone = { base: '#fff', shade: '#d7c3f0' };
const LINE = { line: 3 };

const SHAPES = {
  disc: ellipse(0, 0, 62),
  rosette: puffy(0, 0, 60, 60, 14),
  shield: 'M0,-68Q30,-52 60,-54C66,10 48,50 0,74C-48,50 -66,10 -60,-54Q-30,-52 0,-68Z',
  jewel: 'M0,-74L64,-38V38L0,76L-64,38V-38Z',
};

/** A metal rim around a coloured field, with a sign on it. */
function plate(shape: string, metal: Tone, field: string, sign: string): string {
  // The same outline is drawn again at 0.76 of its size, and what remains uncovered is the rim:
  // about 15 wide on the disc of radius 62. The sign is added outside that scaling and keeps its
  // own size, so it has to fit the smaller field.
  const inner = toon(shape, toneOf(field), {
    line: 3.6,
    shadeEdge: 0,
    lightEdge: 0,
    over: fill('M-90,-90H70L-90,50Z', '#fff', 0.14),
  });
  return toon(shape, metal, { ...LINE, shadeEdge: 7, lightEdge: 5 }) + place(0, 0, inner, { scale: 0.76 }) + sign;
}

/**
 * The turn of -18 swings the right ribbon's foot outwards, and the mirror image does the same on
 * the left.
 */
const tails = (cloth: Tone): string =>
  bothSides(place(24, 36, toon('M-20,0H20V66L0,52L-20,66Z', cloth, LINE), { turn: -18 }));

/**
 * The leaf sits 58 from the middle and is turned around it, to 66, 43, 20, -3 and -26 degrees:
 * from low on the right upwards.
 */
const laurel = bothSides([0, 1, 2, 3, 4].map((i) => place(0, 0, leaf(58, 0, 40, 1.7), { turn: 66 - i * 23 })).join(''));

/** So many feathers at each side, the longest on top. */
function wings(feathers: number, reach: number, tone: Tone): string {
  const feather = (i: number): string => {
    // Each further feather is 11 shorter and turned 23 degrees lower. With three feathers and a
    // reach of 82 the lengths are 82, 71 and 60, at -36, -13 and 10 degrees.
    const length = reach - i * 11;
    const shape = `M0,-10Q${length * 0.6},-22 ${length},-16Q${length - 4},14 ${length * 0.5},15H0Z`;
    return place(36, 10, toon(shape, tone, { ...LINE, shadeEdge: 5 }), { turn: -36 + i * 23 });
  };
  // The index is counted backwards so that feather 0 is joined last.
  return bothSides(Array.from({ length: feathers }, (_, i) => feather(feathers - 1 - i)).join(''));
}

const gem = (x: number, y: number, size: number, tone: Tone): string =>
  place(x, y, toon(star(size, { points: 4, waist: 0.66 }), tone, { line: 2.6, shadeEdge: 3, lightEdge: 3 }));

const crown =
  toon('M-36,-58L-46,-102L-21,-84L0,-114L21,-84L46,-102L36,-58Q0,-68 -36,-58Z', tones.gold, LINE) +
  bothSides(inkedFill(ellipse(46, -103, 6), '#fff')) +
  inkedFill(ellipse(0, -115, 7), '#fff') +
  gem(0, -80, 10, tones.red);

const moon = (radius: number): string => toon(crescent(radius), tones.gold, { ...LINE, shadeEdge: 4 });

/**
 * Sole and three toes are one path, so they get their ink in one go, and mirror can make the other
 * foot of it.
 */
const footprint = inkedFill(
  `M-9,-10Q2,-17 10,-9Q10,0 6,5Q10,20 -1,21Q-10,18 -9,-10Z${ellipse(7, -20, 5)}${ellipse(-2, -21, 3.8)}${ellipse(-9, -17, 3.2)}`,
  '#fff',
  2.2,
);

/**
 * All signs are drawn around the origin, at the size in which they appear on the plate.
 */
const SIGNS = {
  snore: text(-8, 22, 'Z', 58, { line: 7 }) + text(22, -8, 'z', 32, { line: 6 }),
  pillow: place(
    0,
    0,
    toon('M-32,-23Q0,-15 32,-23Q25,0 32,23Q0,15 -32,23Q-25,0 -32,-23Z', WHITE, LINE) +
      stroke('M-15,-2q5,6 10,0M5,-2q5,6 10,0', colours.ink, 2.6),
    { turn: -10 },
  ),
  cloud:
    place(12, -14, toon(star(19, { turn: 14 }), tones.gold, { ...LINE, shadeEdge: 3 })) +
    toon(puffy(-3, 11, 26, 12, 7), WHITE, LINE),
  footprints: place(-15, 12, footprint, { turn: -14 }) + place(15, -4, mirror(footprint), { turn: 14 }),
  lantern:
    limb('M-10,-22a10,12 0 0 1 20,0', 3, tones.gold.base) +
    toon(roundRect(-18, -18, 36, 44, 12), { base: tones.gold.light, shade: tones.gold.base }, LINE) +
    fill('M0,-9Q15,10 0,16Q-15,10 0,-9Z', '#ff8a3a') +
    toon(roundRect(-20, -24, 40, 10, 4) + roundRect(-20, 22, 40, 10, 4), tones.red, { ...LINE, shadeEdge: 2 }),
  web: stroke(star(36, { points: 8, waist: 0.42 }) + ellipse(0, 0, 36), '#f0dcff', 2.4) + gem(0, 0, 18, ICE),
  moon: place(-2, 2, moon(32)) + place(15, -10, inkedFill(star(11), '#fff')),
};

const topStar = place(0, -78, toon(star(22), tones.gold, { ...LINE, shadeEdge: 4 }));
const sunburst = toon(star(104, { points: 16, waist: 0.76 }), tones.orange, LINE);

/**
 * The order runs from the lowest group to the highest. In the last emblem both pairs of wings have
 * the same angles, but the pink feathers are 24 longer, so they show as a border behind the white
 * ones. outlined comes last, to take each emblem as a whole and not part by part.
 */
export const EMBLEMS: readonly string[] = [
  plate(SHAPES.disc, tones.wood, '#8f7ac8', SIGNS.snore),
  tails(tones.blue) + plate(SHAPES.rosette, BRONZE, '#4fa8e8', SIGNS.pillow),
  tails(tones.green) + laurel + plate(SHAPES.disc, SILVER, '#3fae8c', SIGNS.cloud),
  tails(tones.red) + wings(2, 66, WHITE) + plate(SHAPES.shield, tones.gold, '#4c6fe0', SIGNS.footprints),
  tails(tones.red) + wings(3, 82, tones.gold) + plate(SHAPES.shield, SILVER, '#2c3a9a', SIGNS.lantern) + topStar,
  tails(tones.purple) +
    wings(4, 96, ICE) +
    plate(SHAPES.jewel, tones.gold, '#8a3fd8', SIGNS.web) +
    gem(0, -80, 24, tones.pink) +
    gem(0, 72, 13, ICE),
  sunburst +
    tails(tones.red) +
    wings(4, 108, tones.pink) +
    wings(4, 84, WHITE) +
    plate(SHAPES.shield, tones.gold, '#c42a58', SIGNS.moon) +
    crown +
    gem(0, 70, 15, ICE),
].map((emblem) => outlined(emblem));
