/*
 * Draws small icons as strings of SVG, with the origin in the middle and y growing downwards. A
 * function joins its pieces with `+`, and a later piece is painted over an earlier one, so the
 * order of a sum decides what hides what. Several icons reuse whole drawings from the neighbouring
 * files, shrunk by `place`.
 */
import { materials as m } from '../buildings/materials';
import { box, dot, each, glint, ink, oval, shape, starAt } from '../buildings/pieces';
import { drop } from '../buildings/scatterTowers';
import { bothSides, inkedFill, limb, place, stroke } from '../draw';
import { ellipse, star } from '../paths';
import { text } from '../text';
import { coin } from '../things/coin';
import { energy } from '../things/energy';
import { upgradeMark } from '../ui/marks';
import { imp } from './ghostly';
import { hammer } from './homely';
import { renovation } from './waveCards';

/** What stands on the icons of a duel's skills. Each reaches about 32 from its origin. */

const steam = (...places: number[]): string => each(places, (x) => limb(`M${x},-16q-5,-5 0,-9t0,-8`, 3, '#fff', 1.6));

/**
 * The handle starts at x 14, inside the cup's right edge at 18, so the cup has to come after it to
 * hide the joint. The saucer goes before the cup for the same reason.
 */
export const coffee = (): string =>
  steam(-11, 3) +
  limb('M14,-1C33,-4 31,18 11,17', 4, m.china.base) +
  oval(-3, 27, 27, 5, m.china) +
  shape('M-24,-7H18Q18,26 -3,26Q-24,26 -24,-7Z', m.china) +
  inkedFill(ellipse(-3, -7, 21, 6), m.cocoa.base) +
  place(-3, 11, energy(), { scale: 0.34 });

export function fangs(): string {
  // A negative bite makes a tooth point upwards. The lower row runs from 19 to 5 and the upper one
  // from -14 to 4, so the tips stop one unit apart. The rows stand at different x and interlock.
  const teeth = (y: number, bite: number, places: number[]) =>
    each(places, (x) => inkedFill(`M${x - 7},${y}L${x},${y + bite}L${x + 7},${y}Z`, '#fff', 2.1));
  const mouth = inkedFill(ellipse(0, 2, 29, 22), '#2a0f3e') + teeth(19, -14, [-8, 8]) + teeth(-14, 18, [-16, 0, 16]);
  return mouth + limb(ellipse(0, 2, 29, 21), 5, m.pink.base, 2.2) + starAt(25, -22, 9);
}

/**
 * The noodles end at y 2 and the bowl starts at 0; painted last, the bowl covers their straight
 * lower edge and the ends of the sticks.
 */
export const noodles = (): string =>
  limb('M0,-8L30,-28M4,-3L33,-19', 3, m.plank.light, 1.8) +
  steam(-16) +
  shape('M-25,2C-22,-20 22,-20 25,2Z', m.lemon, stroke('M-16,2Q-12,-12 4,-11M-5,2Q0,-7 14,-5', m.lemon.shade, 2.4)) +
  shape('M-30,0H30Q28,22 12,25V30H-12V25Q-28,22 -30,0Z', m.cherry, stroke('M-30,10H30', '#fff', 4));

export const smallRepair = (): string =>
  place(-6, -2, hammer(), { scale: 0.9 }) + place(18, 12, upgradeMark(), { scale: 0.8 });

/**
 * The ghost's hem comes down to 26 * 0.85 - 9, about 13, and the box, painted later, begins at 2.
 * That is why it seems to sit inside.
 */
export const takeaway = (): string =>
  place(0, -9, imp('grim'), { scale: 0.85 }) +
  bothSides(shape('M22,2L34,-8L36,6Z', m.cardboard)) +
  shape('M-26,2H26L21,31H-21Z', m.cardboard) +
  text(0, 24, '外卖', 17, { line: 4 });

export const swag = (): string =>
  place(8, -18, box(0, 0, 12, 26, 2, m.steel) + box(0, -12, 17, 8, 3, m.orange), { turn: 28 }) +
  shape('M-13,-8C-42,12 -26,31 -2,31C22,31 36,12 9,-8L16,-16H-19Z', m.linen) +
  limb('M-14,-6H10', 3, m.cherry.base, 1.8) +
  text(-2, 22, '借', 22, { line: 5 });

export const wallet = (): string =>
  place(-11, -15, coin(), { scale: 0.62 }) +
  place(12, -17, coin(), { scale: 0.55 }) +
  box(0, 10, 56, 38, 8, m.plank) +
  box(19, 10, 22, 15, 6, m.walnut) +
  dot(17, 9, 3.2, m.gold.base);

/**
 * The pipe bends down to x 11; its mouth and the middle drop share that x, and the outer drops
 * fall 15 to either side.
 */
export const tap = (): string =>
  limb('M-12,-12V-23M-22,-24H-2', 5, m.cherry.base) +
  limb('M-28,-7H0Q11,-7 11,3', 12, m.steel.base) +
  box(11, 5, 21, 7, 3, m.steel) +
  drop(-4, 22, 210) +
  drop(11, 25, 180, 1.15) +
  drop(26, 20, 150);

export const chilli = (): string =>
  limb('M14,-18Q16,-29 26,-29', 4, m.green.base, 2) +
  shape('M3,-16C0,8 -12,18 -31,20C-6,40 32,20 25,-13Z', m.cherry) +
  shape('M0,-14Q14,-29 28,-10L19,-12L13,-7L8,-13Z', m.green) +
  glint(11, 4, 6) +
  starAt(-17, -12, 10, m.flame.base);

/**
 * Prongs and body are joined upright and then turned as one, so `bothSides` can still mirror the
 * prong around x 0.
 */
export const plug = (): string =>
  limb('M-12,16Q-18,30 -30,24', 4, m.china.base, 2) +
  place(-4, 6, bothSides(box(7, -19, 6, 16, 2, m.gold)) + shape('M-17,-12H17V0Q17,16 0,16Q-17,16 -17,0Z', m.china), {
    turn: 35,
  }) +
  place(22, -19, energy(), { scale: 0.5 }) +
  place(-21, -18, energy(), { scale: 0.36, turn: -30 });

export const sleepingDoor = (): string =>
  box(-6, 6, 40, 52, 6, m.plank) +
  ink('M-19,4q4,5 8,0M-1,4q4,5 8,0M-8,16h4', 2.6) +
  shape('M-27,-16Q-16,-40 12,-28L15,-16Z', m.cobalt) +
  box(-6, -15, 46, 8, 4, m.china) +
  text(26, -4, 'Z', 24, { line: 5 });

export const durian = (): string =>
  limb('M0,-22L4,-32', 5, m.wood.base, 2) +
  place(0, 3, shape(star(31, { points: 13, waist: 0.76 }), { ...m.lemon, base: '#c8d84a', shade: '#8ea62c' })) +
  ink('M-15,-3l4,-7l4,7M5,-6l4,-7l4,7M-5,8l4,-7l4,7M-16,15l4,-7l4,7M8,14l4,-7l4,7', 2.2);

/**
 * The coin is 25 right of the barrel's origin and 26 above it, close to the barrel's turn of 42
 * degrees, so it seems to fly out of the muzzle.
 */
export const coinCannon = (): string =>
  place(-5, 7, box(0, -8, 16, 28, 3, m.steel) + box(0, -21, 22, 8, 3, m.orange), { turn: 42 }) +
  shape('M-31,27C-32,-6 10,-6 9,27Z', m.cobalt) +
  place(20, -19, coin(), { scale: 0.6 });

/**
 * The card's drawing reaches about 70, and 0.52 of that is about 36.
 */
export const wholeHouse = (): string => place(0, 0, renovation(), { scale: 0.52 });
