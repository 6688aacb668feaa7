/*
 * Builds the barrels for the cannons, as strings of SVG that point up from the origin. Several
 * stand on tube(), which gives a tapered body with its light and shade; corked, rocket, rainbow
 * and trumpet draw bodies of their own. plain, ringed, double and triple take their tones from the
 * caller, while the others choose theirs. Strings are joined in painting order, so a ring has to
 * come after the tube it goes around.
 */
import { bothSides, fill, place, stroke } from '../draw';
import type { Tone } from '../palette';
import { toon } from '../toon';
import { materials as m, RAINBOW } from './materials';
import { ball, box, each, gem, puffs, shape, starAt } from './pieces';

/** Barrels aim up and turn around the origin. The cannon's body hides nearly half of them. */

/** Lit along its left side, whichever way it points. */
export function tube(tone: Required<Tone>, foot: number, mouth: number, length = 50, pattern = ''): string {
  // foot and mouth are half widths: 9 and 11 give a tube 18 wide at the origin and 22 at the top.
  // The light line aims at y -70 whatever the length, so a short tube keeps the same slant of
  // light as a long one.
  const sides =
    stroke(`M${-foot * 0.45},0L${-mouth * 0.5},-70`, tone.light, 4, 0.8) +
    stroke(`M${foot},0L${mouth},${-length}`, tone.shade, 9, 0.8);
  return toon(`M${-foot},0L${-mouth},${-length}H${mouth}L${foot},0Z`, tone, {
    shadeEdge: 0,
    lightEdge: 0,
    over: pattern + sides,
  });
}

const slanted = (colour: string): string => each([-18, -31, -44], (y) => stroke(`M-24,${y}l48,-12`, colour, 5.5));

export const plain = (metal: Required<Tone>, ring: Tone): string => tube(metal, 9, 11) + box(0, -48, 29, 14, 6, ring);

export const ringed = (metal: Required<Tone>, ring: Tone): string =>
  tube(metal, 11, 12) + box(0, -35, 29, 7, 3, ring) + box(0, -50, 32, 14, 5, ring);

/**
 * The ring is tied to the length, two units below the top: a length of 48 puts it at -46, one of
 * 58 at -56.
 */
const slim = (metal: Required<Tone>, ring: Tone, length = 50): string =>
  tube(metal, 7, 7.5, length) + box(0, 2 - length, 19, 12, 4, ring);

export const double = (metal: Required<Tone>, ring: Tone): string =>
  bothSides(place(10, 0, slim(metal, ring, 53))) + box(0, -36, 39, 7, 3, ring);

/**
 * The outer pair is ten units shorter and painted first, so the middle tube stands in front and
 * above. The band comes last; it is 46 wide and so covers the outer tubes, which end at 21.5 from
 * the middle.
 */
export const triple = (metal: Required<Tone>, ring: Tone): string =>
  bothSides(place(14, 0, slim(metal, ring, 48))) + slim(metal, ring, 58) + box(0, -34, 46, 7, 3, ring);

export const marbleRun = (): string =>
  ball(0, -53, 7, m.red) + tube(m.green, 8, 8, 46) + box(0, -45, 23, 9, 4, m.lemon);

export const corked = (): string =>
  box(0, -53, 16, 14, 3, m.cardboard) +
  shape('M-16,0V-26Q-8,-32 -8,-45H8Q8,-32 16,-26V0Z', m.teal, stroke('M-3,-44V-30', m.teal.light, 3)) +
  box(0, -45, 22, 7, 3, m.teal);

export const funnel = (): string =>
  puffs(m.linen, [-8, -55, 6], [2, -57, 6.5], [10, -54, 5]) + tube(m.orange, 5, 16) + box(0, -49, 37, 8, 4, m.cherry);

export const straw = (): string =>
  tube(m.china, 9, 9, 54, slanted(m.cherry.base)) + box(0, -53, 25, 9, 4, m.steel) + box(0, -29, 24, 8, 4, m.steel);

export const popper = (): string =>
  bothSides(stroke('M8,-50q8,-6 4,-11', m.pink.base, 3.5)) +
  starAt(0, -57, 7) +
  tube(m.gold, 4, 18, 50, slanted(m.pink.base)) +
  box(0, -49, 40, 7, 3, m.cyan);

export const rocket = (): string =>
  bothSides(shape('M9,-42L21,-28V-18H9Z', m.cherry)) +
  shape('M-12,0V-38Q-11,-54 0,-64Q11,-54 12,-38V0Z', m.china, fill('M-14,-47H14V-66H-14Z', m.cherry.base)) +
  ball(0, -37, 5, m.cyan);

export const rainbow = (): string => {
  // Stripes step by 4 at the foot and 7.2 at the mouth but are 4.2 and 7.4 wide, so neighbours
  // overlap by 0.2 and no gap shows. The first starts on the outline's left corners, -10 and -18,
  // and the fifth ends just past the right ones.
  const bands = RAINBOW.map((colour, i) =>
    fill(`M${i * 4 - 10},0L${i * 7.2 - 18},-52h7.4L${i * 4 - 5.8},0Z`, colour),
  ).join('');
  return toon('M-10,0L-18,-52H18L10,0Z', m.china, { shadeEdge: 0, over: bands }) + box(0, -52, 42, 10, 5, m.gold);
};

export const crystal = (): string =>
  bothSides(shape('M6,-16L19,-34L15,-56L11,-36L4,-30Z', m.gold)) + tube(m.steel, 8, 6, 40) + gem(0, -49, 14, m.cyan);

export const trumpet = (): string =>
  shape('M-9,0V-28Q-10,-44 -22,-52H22Q10,-44 9,-28V0Z', m.gold, stroke('M-3,-20Q-3,-40 -10,-49', m.gold.light, 4)) +
  box(0, -53, 49, 9, 4, m.cherry) +
  box(0, -37, 26, 6, 3, m.cherry);
