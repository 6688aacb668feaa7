/*
 * Draws four rides as strings of SVG, each built from curves and small parts in coordinates of its
 * own. What is joined on later is painted over what came before, so the order of the parts decides
 * what hides what. The finished string goes through one helper that outlines it and lays a shadow
 * beneath.
 */
import { fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** What a sleeper rides, heading left. The rider stands on it about 22 above the origin. */

const CLOUD: Tone = { base: '#ffffff', shade: '#b9d6ff' };
/** Pale, or it would pass for a banana. */
const MOON: Tone = { base: '#fff6cf', shade: '#cdbff5', light: '#ffffff' };
const PUMPKIN: Tone = { base: '#ff9330', shade: '#d4620f', light: '#ffc47a' };

/**
 * The shadow is joined on first and kept out of `outlined`, so it lies under the ride and gets no
 * outline of its own.
 */
const onGround = (drawing: string): string => place(0, 16, groundShadow(52, 10)) + outlined(drawing);

/**
 * The hub grows with the wheel, the edges do not: radius 12 gives a hub of 4, radius 8 one of
 * about 2.7, both with a darker edge 3 high.
 */
const wheel = (x: number, y: number, radius: number, tone: Tone): string =>
  toon(ellipse(x, y, radius), tone, { shadeEdge: 3, lightEdge: 2 }) +
  inkedFill(ellipse(x, y, radius / 3), '#fff6e2', 1.8);

/**
 * The gleam sits up and to the left by a third of the radius and is a quarter as large: for radius
 * 10, about 3.3 each way and 2.5 in size.
 */
const bubble = (x: number, y: number, radius: number): string =>
  inkedFill(ellipse(x, y, radius), '#e6f7ff', 2) + fill(ellipse(x - radius / 3, y - radius / 3, radius / 4), '#fff');

/**
 * The wheels reach down to 18 and are joined on before the cloud, which thus covers their upper
 * parts. The face comes last and far to the left, where the ride is heading.
 */
export function cloudBoard(): string {
  const shape =
    'M-44,2C-66,2 -68,-22 -52,-24C-50,-38 -32,-36 -28,-26C-16,-32 14,-32 26,-25C36,-34 52,-28 50,-18C64,-14 60,4 44,2C36,10 22,8 16,4C6,11 -8,10 -14,4C-24,10 -38,9 -44,2Z';
  // Three bands 6 wide and 6 apart, so they touch without a gap. They start at x 40, inside the
  // cloud, which is painted later and hides their blunt ends.
  const rainbow = ['#ff7f8f', '#ffd23f', '#4fb3ff'].map((colour, i) =>
    stroke(`M40,${-16 + i * 6}Q58,${-14 + i * 6} 70,${-22 + i * 6}`, colour, 6),
  );
  const face = stroke('M-52,-13q3,4 6,0M-38,-13q3,4 6,0', colours.ink, 2.2) + fill(ellipse(-29, -7, 4, 2.4), '#ff9dbb');
  return onGround(
    rainbow.join('') + wheel(-28, 10, 8, tones.pink) + wheel(28, 10, 8, tones.pink) + toon(shape, CLOUD) + face,
  );
}

/**
 * Here the wheels come after the body and stand in front of it. The pale oval covers the straight
 * upper edge of the pumpkin; its `light` is darker than its base, so its upper rim looks like the
 * inside of a cut.
 */
export function pumpkinCart(): string {
  // The type `Tone` lets `shade` be absent, hence the fallback, though this tone has one. As a
  // pattern, the ribs are clipped to the body and stay off its darker edge.
  const ribs = stroke('M-26,-26Q-38,-6 -24,12M0,-26V12M26,-26Q38,-6 24,12', PUMPKIN.shade ?? '', 2.6);
  return onGround(
    limb('M-42,-24C-54,-34 -46,-50 -56,-52C-64,-52 -62,-42 -57,-44', 3.5, tones.green.base, 2) +
      toon('M-44,-28H44C60,-8 48,12 24,12H-24C-48,12 -60,-8 -44,-28Z', PUMPKIN, { pattern: ribs }) +
      toon(ellipse(0, -26, 44, 9), { base: '#ffd98a', shade: '#ffc45c', light: '#d4620f' }, { shadeEdge: 2 }) +
      inkedFill(ellipse(-51, -9, 5, 7), tones.gold.light, 2.2) +
      wheel(-27, 8, 12, tones.purple) +
      wheel(29, 8, 12, tones.purple),
  );
}

/**
 * The five bubbles, by turns 10 and 8 in radius, are centred at -25, and the rim painted after
 * them covers -22 to -12, so they seem to well up from the tub. The legs come before the tub for
 * the same reason.
 */
export function bubbleBath(): string {
  const duck =
    inkedFill('M-9,-13L-17,-11L-9,-8Z', tones.orange.shade, 2) +
    toon('M-9,-6C-14,-22 6,-24 4,-8L13,-11C14,6 -12,6 -9,-6Z', tones.gold, { shadeEdge: 3, line: 2.2 }) +
    fill(ellipse(-4, -13, 1.6), colours.ink);
  return onGround(
    limb('M46,-22V-50Q46,-58 38,-56', 4, tones.grey.light, 2) +
      limb('M-30,8L-36,17M30,8L36,17', 6, tones.brass.base, 2) +
      toon('M-50,-18H50C50,4 40,12 24,12H-24C-40,12 -50,4 -50,-18Z', {
        base: '#7fdcd0',
        shade: '#3fa8a8',
        light: '#c8fff4',
      }) +
      [-32, 34, -16, 20, 2].map((x, i) => bubble(x, -25, 10 - (i % 2) * 2)).join('') +
      place(-46, -26, duck) +
      toon(roundRect(-56, -22, 112, 10, 5), tones.linen, { shadeEdge: 3 }) +
      bubble(60, -36, 5),
  );
}

/**
 * The craters are three ellipses joined into one path, filled once. The star comes after its cord,
 * whose end at -38 it covers.
 */
export function moonBoat(): string {
  const face = stroke('M-36,-8q4,5 9,2M-22,3q5,3 9,-1', colours.ink, 2.2) + fill(ellipse(-40, 0, 4, 2.4), '#ff9d7a');
  return onGround(
    toon('M-56,-54C-44,-12 40,-10 58,-44C64,-8 36,17 0,17C-38,17 -66,-10 -56,-54Z', MOON, {
      pattern: fill(ellipse(24, -2, 6, 4.5) + ellipse(40, -12, 3.5) + ellipse(8, 4, 3), '#b9a8ee', 0.8),
    }) +
      face +
      stroke('M-56,-53Q-68,-52 -68,-38', colours.ink, 1.6) +
      place(-68, -32, toon(star(9, { waist: 0.55 }), tones.blue, { line: 2, shadeEdge: 2, lightEdge: 2 })),
  );
}
