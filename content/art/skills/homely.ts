/*
 * Draws household things and animals as icons, each returned as a string of SVG. A thing is mostly
 * built upright around its origin, with later pieces covering the joints of earlier ones, and only
 * then turned as a whole by `place`. Symmetrical figures describe their right half and let
 * `bothSides` add the left. The tones and edge widths at the top are shared among them.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { coin } from '../things/coin';
import { toon } from '../toon';

/** What stands on the buttons of the sleepers' skills. */

const STEEL: Tone = { base: '#c9d2ee', shade: '#8690bd', light: '#fff' };
/**
 * There is no `light` here, which `Tone` allows; the base is white already.
 */
const SNOW: Tone = { base: '#fff', shade: '#b5dcf7' };
const FUR: Tone = { base: '#c98a4b', shade: '#96602e', light: '#e8b578' };
const LEAF: Tone = { base: '#6fdc6a', shade: '#36a14e', light: '#c8f7b0' };
/**
 * Narrow edges for small parts. It serves as the whole options of `toon` or is spread into them.
 */
const THIN = { shadeEdge: 3, lightEdge: 2 };

const sparkle = (x: number, y: number, radius: number): string =>
  place(x, y, fill(star(radius, { points: 4, waist: 0.4 }), '#fff'));

/**
 * The shaft begins at -16, under a head that reaches down to -10, so the head must follow it. The
 * grip is a unit wider than the shaft on either side and ends a unit below it.
 */
export function hammer(): string {
  const tool =
    toon(roundRect(-5.5, -16, 11, 48, 5), tones.wood, THIN) +
    inkedFill(roundRect(-6.5, 14, 13, 19, 5), tones.red.base) +
    toon('M-22,-29H8Q22,-28 26,-12Q18,-18 9,-16V-10H-22Z', STEEL, THIN) +
    toon(roundRect(-26, -32, 11, 25, 4), STEEL, THIN);
  return place(2, 2, tool, { turn: -35 });
}

export function plaster(): string {
  const strip = toon(roundRect(-33, -11, 66, 22, 11), tones.skin, THIN);
  const pad = inkedFill(roundRect(-11, -11, 22, 22, 3), '#fff');
  const heart = fill('M0,7C-12,-1 -6,-10 0,-3C6,-10 12,-1 0,7Z', tones.red.base);
  // Both strips are the same drawing, crossed at 40 and -40 degrees. The pad turns with the upper
  // one only, and the heart stays outside both turns to remain upright.
  return place(0, 0, strip, { turn: 40 }) + place(0, 0, strip + pad, { turn: -40 }) + heart;
}

export function pillow(): string {
  const slip = 'M-27,-19Q0,-13 27,-19Q21,0 27,19Q0,13 -27,19Q-21,0 -27,-19Z';
  // Given to `toon` as its pattern, so the stripes belong to the slip and turn with it.
  const stripes = stroke('M-12,-20V20M0,-20V20M12,-20V20', tones.blue.light, 5);
  return (
    place(12, -12, inkedFill(star(23, { points: 7, waist: 0.58 }), tones.gold.base)) +
    place(-4, 7, toon(slip, tones.linen, { pattern: stripes, shadeEdge: 5 }), { turn: -18 })
  );
}

/**
 * The band spans -9 to 9 over a neck that is 16 wide, so it sticks out by one on either side.
 */
export function moneyBag(): string {
  const sack = 'M-8,-15C-32,0 -32,28 0,28C32,28 32,0 8,-15L15,-29Q7,-24 0,-29Q-7,-24 -15,-29Z';
  return (
    toon(sack, { base: '#ff6f61', shade: '#c4364d', light: '#ffb0a0' }) +
    limb('M-9,-14H9', 4, tones.gold.base) +
    place(0, 9, coin(), { scale: 0.65 })
  );
}

export function owl(): string {
  // The light is mirrored along with the eye: at 10.5 against a pupil at 12.5, it lies towards the
  // beak on both sides.
  const eye =
    inkedFill(ellipse(12.5, -1, 12), tones.gold.base) +
    fill(ellipse(12.5, -1, 6.5), colours.ink) +
    fill(ellipse(10.5, -3.5, 2.2), '#fff');
  return (
    toon(
      'M-28,-26Q-16,-24 -10,-19Q0,-22 10,-19Q16,-24 28,-26Q26,-18 27,-12C36,36 -36,36 -27,-12Q-26,-18 -28,-26Z',
      FUR,
    ) +
    bothSides(eye) +
    inkedFill('M-5,9H5L0,19Z', tones.orange.base)
  );
}

export function lullaby(): string {
  // The outer arc is nearly a circle of 29 around the origin. The face sits on the thick left part
  // and the note in the hollow.
  const moon = toon('M-2,-29A29,29 0 1 0 24,17A25,25 0 0 1 -2,-29Z', tones.gold, { shadeEdge: 4, lightEdge: 3 });
  const face = stroke('M-24,1Q-20,6 -15,3', colours.ink, 2.6) + fill(ellipse(-16, 12, 3.5), tones.pink.light);
  const note = fill(ellipse(14, -3, 7, 5.5), '#fff') + stroke('M19,-4V-25Q22,-18 29,-17', '#fff', 4);
  return moon + face + note;
}

export const coins = (): string =>
  bothSides(place(16, 11, coin(), { scale: 0.75 })) + place(0, -9, coin(), { scale: 0.95 }) + sparkle(26, -20, 7);

export function hourglass(): string {
  const glass = 'M-15,-24H15Q15,-6 4,0Q15,6 15,24H-15Q-15,6 -4,0Q-15,-6 -15,-24Z';
  const sand = fill('M-13,-12H13L0,2ZM-16,24Q0,2 16,24Z', colours.coin);
  // Two paths in one fill. The caps reach 2 units over the glass, which ends at -24 and 24, and
  // hide its flat edges.
  const ends = inkedFill(roundRect(-20, -30, 40, 8, 4) + roundRect(-20, 22, 40, 8, 4), tones.wood.base);
  return place(-5, 0, toon(glass, SNOW, { over: sand }) + ends) + place(18, 13, coin(), { scale: 0.62 });
}

/**
 * Two upright bars, the sign for a pause, take the place of hands. The bells come first so that
 * the rim covers their feet.
 */
export function stoppedClock(): string {
  return (
    bothSides(place(17, -21, toon('M-11,4A11,11 0 0 1 11,4Z', tones.gold, THIN), { turn: 36 })) +
    toon(ellipse(0, 4, 25), tones.red, THIN) +
    inkedFill(ellipse(0, 4, 18), '#fff') +
    stroke('M-5.5,-3V11M5.5,-3V11', colours.ink, 5.5)
  );
}

/**
 * The rod starts inside the roller and ends inside the handle, so both must be painted after it.
 * The card `renovation` uses this drawing too, sparkle included.
 */
export function paintRoller(): string {
  const roller =
    limb('M20,-18H27V-1H0V10', 3, STEEL.base) +
    toon(roundRect(-5.5, 8, 11, 23, 5), tones.wood, THIN) +
    toon(roundRect(-25, -28, 46, 20, 7), tones.gold, { shadeEdge: 4, lightEdge: 3 });
  return place(0, 1, roller, { turn: -18 }) + sparkle(-22, 16, 9);
}

export function starCannon(): string {
  // It stands on the origin, so turning it swings the muzzle while the foot stays under the dome.
  const barrel =
    toon(roundRect(-9, -36, 18, 34, 4), STEEL, THIN) + toon(roundRect(-13, -41, 26, 11, 5), tones.orange, THIN);
  return (
    place(-3, 10, barrel, { turn: 36 }) +
    toon('M-27,24C-29,-16 21,-16 19,24Z', tones.gold) +
    place(-4, 10, inkedFill(star(9), tones.red.base, 2)) +
    sparkle(-20, -19, 9)
  );
}

export function snowball(): string {
  // An arm runs through the middle and has a tip at either end, so three turns of 60 degrees make
  // six points.
  const arm = stroke('M0,-14V14M-4,-12L0,-8L4,-12M-4,12L0,8L4,12', tones.blue.base, 2.8);
  return (
    toon(ellipse(0, 0, 26), SNOW, { shadeEdge: 7 }) + [0, 60, 120].map((turn) => place(0, -2, arm, { turn })).join('')
  );
}

export function wolf(): string {
  const grey = { base: '#9aa3c9', shade: '#6b739c', light: '#d5daf2' };
  const head = 'M-25,-31L-9,-19H9L25,-31L26,-7L33,6L24,9L26,16Q10,21 0,30Q-10,21 -26,16L-24,9L-33,6L-26,-7Z';
  const side = fill('M21,-23L14,-17L21,-12Z', tones.pink.light) + inkedFill('M6,0L19,-7Q19,4 6,0Z', tones.gold.base, 2);
  // `THIN` is spread because `over` has to travel in the same options.
  return (
    toon(head, grey, { over: fill(ellipse(0, 19, 12, 14), '#fff'), ...THIN }) +
    bothSides(side) +
    inkedFill('M-4,12H4L0,17Z', colours.ink, 4)
  );
}

export function vine(): string {
  // The stem is at the origin, so `place` names the point where the leaf grows and the turn swings
  // it around that point. The vine is painted last, over the stems.
  const leaf = toon('M0,0Q-12,-10 0,-22Q12,-10 0,0Z', LEAF, THIN);
  return (
    place(-16, -10, leaf, { turn: -45 }) +
    place(12, -16, leaf, { turn: 45, scale: 0.85 }) +
    place(-12, 20, leaf, { turn: -100, scale: 0.85 }) +
    limb('M4,29C-30,18 -24,-20 2,-19C26,-18 27,12 7,12C-6,12 -7,-4 4,-4', 6.5, LEAF.base)
  );
}

export function bear(): string {
  const ear = toon(ellipse(20, -19, 10), FUR, THIN) + fill(ellipse(20, -19, 5), tones.pink.light);
  // The brow falls towards the nose, from -11 to -6, which makes the look stern.
  const eye = fill(ellipse(12, -1, 3.2), colours.ink) + stroke('M7,-6L18,-11', colours.ink, 3);
  return (
    bothSides(ear) +
    toon(ellipse(0, 3, 29, 25), FUR) +
    bothSides(eye) +
    inkedFill(ellipse(0, 13, 12, 10), tones.linen.base, 2) +
    fill(ellipse(0, 9, 5, 3.5), colours.ink) +
    stroke('M0,11V16M-5,17Q0,14 5,17', colours.ink, 2)
  );
}

/**
 * The pages reach down to 27 and the cover to 19, so 8 units of paper show below. The letter is
 * inside `place` and leans with the book.
 */
export function handbook(): string {
  return place(
    0,
    0,
    inkedFill(roundRect(-21, -22, 43, 49, 6), tones.linen.base) +
      toon(roundRect(-22, -27, 44, 46, 6), tones.orange, THIN) +
      stroke('M-14,-26V18', tones.orange.shade, 3) +
      text(4, 8, '?', 34, { line: 5 }),
    { turn: -8 },
  );
}
