/*
 * Composes SVG strings for a house front at night, its windows, the moon, a lurking ghost and the
 * things in the garden. Tones set the colours, `toon` shades the shapes, and whatever is added
 * later to a string is painted on top, so the order of the parts matters. The window pictures
 * share one outline, `PANE`, and can therefore stand in for each other in the same place.
 */
import { bothSides, fill, limb, place, stroke } from '../draw';
import { glow } from '../effects/glow';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { text } from '../text';
import { toon } from '../toon';

/** The dormitory from the street, on the evening before a game. Each drawing lies around its origin. */

const WALL: Tone = { base: colours.wallFront, shade: colours.wallFoot, light: colours.wallFarEdge };
const TILES: Tone = { base: '#d9507a', shade: '#9c2f5c', light: '#ff8fae' };
const STONE: Tone = { base: colours.wallRim, shade: colours.wallTop, light: '#d9ccff' };
const CURTAIN: Tone = { base: '#3d3a8c', shade: '#2b2868', light: '#5a57b8' };
const HEDGE: Tone = { base: '#2f7d6b', shade: '#1f5652', light: '#57b08a' };
const SLAB: Tone = { base: '#5b618f', shade: '#41466f', light: '#868cc0' };
const MOON: Tone = { base: '#ffefb0', shade: '#f2d585', light: '#fffbe0' };

/**
 * The control points at -112 lift the arch only to about -89.5, so the middle lines that start at
 * -92 reach its top.
 */
const PANE = 'M-78,88V-22C-78,-112 78,-112 78,-22V88Z';

/**
 * The numbers from 0 up to, but not including, `length`.
 */
const count = (length: number): number[] => Array.from({ length }, (_, i) => i);

/** 60 by 120, to be stretched between the shadow of the eaves and its foot. */
export function wall(): string {
  // Wider than the wall and starting above it, so the shade spans its full width. It darkens the
  // top 36 of the wall's 112 units, from -56 to -20.
  const pattern = fill(roundRect(-30, -60, 60, 40, 0), colours.shadow, 0.35);
  return toon(roundRect(-26, -56, 52, 112, 8), WALL, { line: 6, shadeEdge: 30, pattern });
}

export const brick = (): string => fill(roundRect(-26, -11, 52, 22, 6), colours.wallFarEdge, 0.45);

/** 700 by 190. */
export function roof(): string {
  // Fourteen arcs of 52 make 728, more than the roof's 680 at its widest. The middle row is
  // shifted by 26, half a tile, so that the joints alternate.
  const row = (y: number, shift: number): string => `M${shift - 364},${y}${'a26,20 0 0 0 52,0'.repeat(14)}`;
  const pattern = stroke(row(-14, 0) + row(18, 26) + row(50, 0), TILES.shade ?? '', 4);
  // The chimney reaches down to -6 while the ridge lies at -34, so it must be painted before the
  // roof, which hides its foot.
  const chimney =
    toon(roundRect(196, -76, 52, 70, 4), WALL, { line: 5 }) + toon(roundRect(186, -90, 72, 24, 8), STONE, { line: 5 });
  return (
    chimney +
    toon('M-268,-34H268Q292,40 340,74H-340Q-292,40 -268,-34Z', TILES, { line: 6, lightEdge: 8, pattern }) +
    toon(roundRect(-345, 68, 690, 22, 11), STONE, { line: 5 })
  );
}

/**
 * The frame is a thick line along the pane's edge. What is inside covers its inner half, and the
 * last ink stroke draws the edge again on top.
 */
const framed = (inside: string): string => limb(PANE, 12, tones.linen.base, 4) + inside + stroke(PANE, colours.ink, 4);

/** Somebody has come home. */
export function litWindow(): string {
  const drape = toon('M80,-100H18Q34,-30 66,4Q58,50 62,90H80Z', tones.pink, { line: 3 });
  const lamplight = fill(ellipse(0, 20, 62, 72), '#fff3c4', 0.7);
  // No line here, because `framed` inks the same edge afterwards.
  return framed(toon(PANE, { base: '#ffd27a' }, { line: 0, over: lamplight + bothSides(drape) }));
}

/** Nobody knows yet who lives here. */
export function drawnCurtains(): string {
  const folds = bothSides(stroke('M26,-90Q22,0 28,90M54,-80Q50,0 56,90', CURTAIN.shade ?? '', 5));
  const over = folds + stroke('M0,-92V90', colours.ink, 3);
  return toon(PANE, CURTAIN, { line: 4, over }) + place(0, 28, text(0, 0, '?', 84, { line: 10 }));
}

/** A room that stays empty tonight. */
export function shutters(): string {
  // Seven slats for the right half, at heights -50 to 70 in steps of 20; `bothSides` adds the left
  // half.
  const slats = count(7).map((i) => `M14,${i * 20 - 50}H64`);
  const over = bothSides(stroke(slats.join(''), colours.wallFoot, 5)) + stroke('M0,-92V90', colours.ink, 4);
  return limb(PANE, 12, colours.wallFarEdge, 4) + toon(PANE, { ...WALL, base: '#4a3a8c' }, { line: 4, over });
}

export const sill = (): string => toon(roundRect(-96, -11, 192, 22, 9), STONE, { line: 4 });

export function moon(): string {
  // The craters reach at most about 109 from the centre, well within the disc's radius of 136.
  const craters = fill(
    ellipse(-72, -48, 22) + ellipse(84, 10, 15) + ellipse(48, -84, 11) + ellipse(-92, 30, 10),
    '#f2d585',
  );
  return place(0, 0, glow('warm', 170)) + toon(ellipse(0, 0, 136), MOON, { line: 0, shadeEdge: 12, pattern: craters });
}

/** A ghost in the dark, with its foot on the origin. */
export function lurker(): string {
  // The hem zigzags between -24 and -2, just above the origin, and the head's curve peaks near
  // -162. The sheet has no line of its own, as `outlined` gives it one.
  const sheet = 'M-58,-6V-104C-58,-182 58,-182 58,-104V-6L38,-24L19,-2L0,-24L-19,-2L-38,-24Z';
  return outlined(toon(sheet, CURTAIN, { line: 0 }), 'heavy') + text(0, -62, '?', 84, { line: 10 });
}

export function hedge(): string {
  const leaves = 'M-112,40C-128,-6 -84,-26 -64,-10C-58,-52 6,-54 16,-20C40,-44 84,-28 80,0C112,-8 124,22 112,40Z';
  const blossom = (x: number, y: number): string => place(x, y, fill(star(8, { waist: 0.6 }), tones.pink.light));
  return (
    toon(leaves, HEDGE, { line: 5, shadeEdge: 12, lightEdge: 6 }) +
    blossom(-70, 12) +
    blossom(-18, -14) +
    blossom(52, 8)
  );
}

/** Points down at the player's own window. */
export const pointer = (): string =>
  outlined(toon('M-20,-14H20L0,16Z', tones.green, { line: 0, shadeEdge: 4 }), 'heavy');

/** A strip of the lawn before the house, to be stretched sideways and downwards. */
export const lawn = (): string =>
  toon(roundRect(-14, -24, 28, 48, 0), { base: '#1f3f4a', light: '#35666a' }, { line: 6, lightEdge: 10 });

/** One of the flat stones that lead to the door. */
export const steppingStone = (): string =>
  toon('M-84,4C-92,-22 -50,-26 0,-25C58,-27 94,-20 86,6C80,26 36,25 -8,24C-52,26 -78,22 -84,4Z', SLAB, {
    line: 5,
    shadeEdge: 8,
    lightEdge: 5,
  });

/**
 * Three blades rise from almost the same spot at 14. The flower sits at 4,-16, on the tip of the
 * middle one, and is painted after it.
 */
export const tuft = (): string =>
  stroke('M-4,14Q-8,0 -20,-6M0,14Q0,-8 4,-18M4,14Q10,2 22,-2', '#3c7a76', 5) +
  place(4, -16, fill(star(7, { waist: 0.6 }), tones.pink.light));

/**
 * The stem starts at -4 and the cap's underside sags to 4, so the cap, painted second, covers the
 * stem's top.
 */
export const toadstool = (): string =>
  toon(roundRect(-9, -4, 18, 28, 7), tones.linen, { line: 4 }) +
  toon('M-28,0Q-26,-30 0,-30Q26,-30 28,0Q0,8 -28,0Z', tones.red, {
    line: 4,
    shadeEdge: 5,
    pattern: fill(ellipse(-10, -12, 6) + ellipse(10, -18, 5), '#fff'),
  });
