/*
 * Draws the things that are shot or thrown, as well as the slipper and the snare they are made
 * from. cannonShots holds functions in level order, so a shot is drawn only when its entry is
 * called. Apart from the rainbow one, they pass through trailing(), which lays a tail and a glow
 * under the head. The head sits around the origin and the tail hangs below it, towards positive y.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { glow } from '../effects/glow';
import { outlined } from '../outline';
import { star } from '../paths';
import { materials as m, RAINBOW } from './materials';
import { ball, box, crescent, each, glint, ink, puffs, shape, starAt } from './pieces';

/** Shots fly up, around the origin. They are small and bright. */

function trailing(colour: string, head: string): string {
  // A white core 34 long lies on a coloured tail of 52, which leaves a coloured rim and tip. Both
  // start flat at y 0, so the head has to be painted after them to hide that edge.
  const trail = fill('M-8,0Q-6,28 0,52Q6,28 8,0Z', colour, 0.6) + fill('M-3.5,0Q-3,18 0,34Q3,18 3.5,0Z', '#fff', 0.9);
  return trail + glow('warm', 18) + head;
}

/**
 * The stripes get shorter away from the third: it ends at 46, its neighbours at 39 and the next
 * two at 32. Both the middle at x 0 and this point count on RAINBOW having five colours.
 */
const rainbowTrail = (): string =>
  RAINBOW.map((colour, i) => stroke(`M${i * 4 - 8},0V${46 - Math.abs(i - 2) * 7}`, colour, 4)).join('');

/** One for each level of the cannon. */
export const cannonShots: readonly (() => string)[] = [
  () => trailing(m.gold.base, starAt(0, 0, 12)),
  () => trailing(m.cyan.base, ball(0, 0, 9, m.red) + glint(-3, -3, 3)),
  () => trailing(m.linen.base, box(0, 0, 15, 18, 3, m.cardboard)),
  () => trailing(m.lemon.base, puffs(m.linen, [-5, 2, 5.5], [5, 2, 5.5], [0, -5, 6])),
  () => trailing(m.gold.base, ball(0, 8, 3.5, m.cherry) + shape('M-11,7C-8,-16 8,-16 11,7Z', m.gold)),
  () => trailing(m.mint.base, ball(0, 0, 10, m.mint) + glint(-3, -4, 4) + ball(5, 18, 4, m.mint)),
  () => trailing(m.pink.base, shape('M0,-13L12,2Q0,13 -12,2Z', m.pink, stroke('M-12,0H12', m.lemon.base, 4))),
  () =>
    trailing(
      m.violet.base,
      inkedFill(star(13, { points: 8 }), m.pink.light, 2) + starAt(-6, 20, 5, m.cyan.base) + starAt(6, 32, 4.5),
    ),
  () =>
    trailing(
      m.flame.base,
      bothSides(inkedFill('M5,2L12,13H5Z', m.cherry.base, 2)) +
        shape('M-7,12V-4Q-6,-12 0,-18Q6,-12 7,-4V12Z', m.china, fill('M-8,-6H8V-20H-8Z', m.cherry.base)),
    ),
  () => rainbowTrail() + starAt(0, 0, 13, '#fff'),
  () => trailing(m.flame.base, starAt(0, 0, 15) + starAt(-5, 24, 6, m.lemon.light)),
  () => trailing(m.cyan.base, place(0, 0, crescent(0, 0, 13), { turn: 130 })),
  () => trailing(m.violet.base, ball(0, 0, 10, m.violet) + limb('M-15,4Q0,6 15,-4', 2.6, m.gold.base, 1.6)),
  () =>
    trailing(m.flame.base, inkedFill(star(16, { points: 9, waist: 0.68 }), m.flame.base, 2) + ball(0, 0, 8, m.lemon)),
  () =>
    trailing(
      m.cherry.base,
      inkedFill(star(18, { points: 7, waist: 0.56 }), m.cherry.base, 2.4) + fill(star(10, { points: 7 }), m.lemon.base),
    ),
];

/** A slipper, toe first. */
export function slipper(): string {
  const sole = shape('M0,-24C17,-24 16,-6 12,4C14,26 -14,26 -12,4C-16,-6 -17,-24 0,-24Z', m.blue);
  const print = stroke('M-5,9H5M-5,14H5', m.blue.light, 2);
  return sole + print + shape('M-16,-16Q0,-23 16,-16L15,0Q0,-7 -15,0Z', m.pink) + starAt(0, -12, 5.5, m.lemon.base);
}

/**
 * slipper() returns a bare drawing, because the slingshot uses it as a part too, so the outline is
 * added here. snare() already brings its own.
 */
export const thrownSlipper = (): string => trailing(m.rose.base, outlined(slipper()));

/** Jaws that snap shut on a ghost's hem. */
export function snare(): string {
  // The teeth are 18 wide but 16 apart, so neighbours overlap by 2. They are painted before the
  // jaw, which hides their bases at y 10.
  const teeth = each([-24, -8, 8, 24], (x) => inkedFill(`M${x - 9},10L${x},-18L${x + 9},10Z`, '#fff', 2.2));
  const jaw = shape('M-38,-4Q0,14 38,-4Q40,20 0,22Q-40,20 -38,-4Z', m.flame);
  return outlined(teeth + jaw + bothSides(ball(38, 0, 7.5, m.steel) + ink('M35,0H41', 2)));
}

/**
 * At full size the snare is about 91 wide, from one hinge to the other; half of that suits a shot.
 * Its outline is part of the drawing and shrinks with it.
 */
export const thrownSnare = (): string => trailing(m.cyan.base, place(0, 0, snare(), { scale: 0.5 }));
