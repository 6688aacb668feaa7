/*
 * Draws the six towers of one family and, in a second list of the same order, the thing that each
 * level throws. Most towers spread their load with fan, which turns a drawing about a point on the
 * middle line, so that its own upward direction points away from the tower. Both lists hold
 * functions, and nothing is drawn until one is called; the towers then go through onMat, the shots
 * don't.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { materials as m, RAINBOW } from './materials';
import { ball, box, crescent, dot, each, face, glint, onMat, oval, puffs, shape, starAt, twinkle } from './pieces';

/** The duel's towers that hit a crowd. None of them aims: each throws a fan of things over its head. */

export const drop = (x: number, y: number, turn = 0, scale = 1): string =>
  place(x, y, inkedFill('M0,9Q-11,-8 0,-8Q11,-8 0,9Z', m.cyan.base, 2.1 / scale), { turn, scale });

/** One thing for each of these angles, so far from the point at that height. */
const fan = (y: number, reach: number, turns: readonly number[], draw: (index: number) => string): string =>
  each(turns, (turn, index) => place(0, y, place(0, -reach, draw(index)), { turn }));

/**
 * The spray is set by hand and not by fan, since it leaves the rose on the right and not the
 * middle.
 */
function wateringCan(): string {
  const handle = limb('M-22,-46C-48,-50 -46,-18 -24,-20', 5, m.green.shade);
  const rose = place(32, -58, shape('M-5,6L-12,-5H12L5,6Z', m.lemon), { turn: 24 });
  const can = shape('M-26,-10L-22,-52Q-4,-60 14,-52L18,-10Z', m.green) + oval(-4, -53, 17, 5, m.teal);
  const spray = drop(20, -79, -15) + drop(37, -82, 15) + drop(50, -70, 50);
  return handle + limb('M12,-24L30,-54', 7, m.green.base) + rose + can + face(-4, -32) + spray;
}

function shower(): string {
  const head = shape('M-27,-66Q-24,-46 0,-46Q24,-46 27,-66Z', m.steel) + oval(0, -66, 27, 8, m.glass);
  const holes = each([-16, -5, 5, 16], (x) => dot(x, -66, 2, m.iron.shade));
  const tub = shape('M-31,-36H31Q30,-9 16,-9H-16Q-30,-9 -31,-36Z', m.blue) + box(0, -36, 68, 7, 3, m.china);
  // The narrow end of a drop points down, so after the turn it trails back towards the shower
  // head.
  const spray = fan(-48, 42, [-52, -18, 18, 52], () => drop(0, 0));
  return box(0, -42, 10, 20, 2, m.steel) + head + holes + tub + face(0, -23, 'happy', 0.85) + spray;
}

const bubble = (radius: number): string => ball(0, 0, radius, m.glass) + glint(-radius / 3, -radius / 3, radius / 2.6);

function bubbleMachine(): string {
  // The arc stops 0.1 short of its start, because SVG draws nothing for an arc that ends where it
  // began. The handles reach into the machine, which is drawn over them.
  const wands = fan(-36, 26, [-40, 0, 40], () => limb('M0,20V7M0,7A7,7 0 1 1 0.1,7', 3, m.lemon.base, 2));
  // These angles fall between those of the wands, with radii 11, 8, 11, 8.
  const bubbles = fan(-38, 52, [-50, -17, 17, 50], (i) => bubble(i % 2 ? 8 : 11));
  return wands + box(0, -28, 58, 38, 14, m.pink) + face(0, -28) + bubbles;
}

function partyPopper(): string {
  const streamers = fan(-46, 20, [-50, -25, 0, 25, 50], (i) =>
    limb('M0,4q-7,-8 0,-15t0,-15', 4, RAINBOW[i] as string, 2),
  );
  const stripes = stroke('M-30,-14L30,-26', m.lemon.base, 6);
  const cone = shape('M-29,-58L-12,-10H12L29,-58Z', m.violet, stripes) + oval(0, -58, 30, 7, m.gold);
  return streamers + cone + face(0, -39, 'happy', 0.9) + starAt(-41, -50, 7) + starAt(42, -46, 6, m.cyan.base);
}

function fireworks(): string {
  const tips = [m.cyan, m.pink, m.lemon, m.mint, m.flame];
  // The outer rockets come first and the upright one last, so the middle lies on top. Tips follow
  // this order too: index 4, flame, is the centre.
  const rockets = fan(-26, 44, [-48, 48, -24, 24, 0], (i) => {
    const tone = tips[i] ?? m.cyan;
    return box(0, 6, 13, 34, 2, m.china, stroke('M-8,2H8', tone.base, 5)) + shape('M-10,-10L0,-27L10,-10Z', tone);
  });
  const hoops = box(0, -48, 64, 7, 3, m.gold) + box(0, -12, 64, 7, 3, m.gold);
  return rockets + box(0, -30, 58, 40, 6, m.cherry) + hoops + face(0, -31, 'cross');
}

function meteorShower(): string {
  // Tails run 30 back from a reach of 46, to 16 from the middle of the globe. Its radius is 26, so
  // it hides their ends.
  const meteors = fan(-44, 46, [-58, -29, 0, 29, 58], (i) => {
    const tail = inkedFill('M-7,2L0,30L7,2Z', m.flame.base, 2) + fill('M-3,4L0,20L3,4Z', m.lemon.light);
    return tail + starAt(0, 0, i % 2 ? 10 : 13);
  });
  const stand = shape('M-24,-9L-14,-24H14L24,-9Z', m.gold);
  const globe = ball(0, -44, 26, m.violet, twinkle(-12, -57, 5) + twinkle(14, -54, 3.5)) + face(0, -43, 'asleep');
  const clouds = bothSides(puffs(m.china, [22, -20, 9], [32, -17, 7]));
  return meteors + stand + globe + clouds + crescent(0, -14, 7);
}

/** One for each level. */
export const scatterTowers: readonly (() => string)[] = [
  wateringCan,
  shower,
  bubbleMachine,
  partyPopper,
  fireworks,
  meteorShower,
].map((draw) => () => onMat('basic', draw()));

/**
 * This thickens lines along with the drawing, unlike the scale of drop, which keeps its line at
 * 2.1.
 */
const flying = (drawing: string): string => place(0, 0, drawing, { scale: 1.2 });

/** What each level throws. */
export const scatterShots: readonly (() => string)[] = [
  () => drop(0, 0, 0, 1.3),
  () => drop(0, 0, 0, 1.5) + drop(6, 24),
  () => flying(bubble(10) + place(7, 19, bubble(5))),
  () => flying(limb('M0,4q-7,8 0,15t0,15', 4, m.pink.base, 2) + starAt(0, 0, 9, m.cyan.base)),
  () => flying(starAt(0, 24, 7) + box(0, 5, 11, 22, 2, m.china) + shape('M-9,-5L0,-20L9,-5Z', m.cherry)),
  () => flying(inkedFill('M-8,2L0,40L8,2Z', m.flame.base, 2) + starAt(0, 0, 14)),
];
