/*
 * Holds the shared pieces from which buildings are drawn, each returning a string of SVG that
 * callers join from back to front. Solid pieces such as box, oval and shape go through shaded,
 * which fits edges and line to their size; flat marks go straight to fill, stroke or inkedFill.
 * onMat is the last step for a building: it adds the mat and its shadow, and outlines the lot.
 */
import { bothSides, fill, groundShadow, inkedFill, LINE, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { materials as m } from './materials';

/** The few strokes from which all buildings are put together. A building has the middle of its foot at the origin. */

/** Small things get narrower edges and a finer line. */
function shaded(path: string, tone: Tone, size: number, pattern: string): string {
  // Size 22 gives a shaded edge of 4 and a light edge of 3. From 28 upwards the edge stays at 6,
  // so large things don't get broad bands.
  const edge = Math.min(6, Math.round(size / 5));
  return toon(path, tone, { line: size < 16 ? 2.1 : LINE, shadeEdge: edge, lightEdge: Math.ceil(edge * 0.6), pattern });
}

/**
 * A free path has no known measure, so it counts as 22 whatever its real size: full line, medium
 * edges.
 */
export const shape = (path: string, tone: Tone, pattern = ''): string => shaded(path, tone, 22, pattern);

/** Around its middle, as are all of these. */
export function box(
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  tone: Tone,
  pattern = '',
): string {
  // The shorter side decides, so a long thin plank gets the fine edges of a small thing.
  return shaded(
    roundRect(x - width / 2, y - height / 2, width, height, radius),
    tone,
    Math.min(width, height),
    pattern,
  );
}

export function oval(x: number, y: number, radiusX: number, radiusY: number, tone: Tone, pattern = ''): string {
  // Doubled, because shaded expects a full width and not a radius.
  return shaded(ellipse(x, y, radiusX, radiusY), tone, 2 * Math.min(radiusX, radiusY), pattern);
}

export const ball = (x: number, y: number, radius: number, tone: Tone, pattern = ''): string =>
  oval(x, y, radius, radius, tone, pattern);

export const dot = (x: number, y: number, radius: number, colour: string = colours.ink): string =>
  fill(ellipse(x, y, radius), colour);

export const ink = (path: string, width = LINE): string => stroke(path, colours.ink, width);

export const rivet = (x: number, y: number, colour: string = m.steel.light): string =>
  inkedFill(ellipse(x, y, 2.8), colour, 1.6);

export const glint = (x: number, y: number, length = 6): string =>
  place(x, y, fill(ellipse(0, 0, length, length / 2), '#fff', 0.7), { turn: -38 });

export const starAt = (x: number, y: number, radius: number, colour: string = m.gold.base): string =>
  place(x, y, inkedFill(star(radius, { waist: 0.54 }), colour, 2.1));

export const twinkle = (x: number, y: number, radius: number, colour = '#fff'): string =>
  place(x, y, fill(star(radius, { points: 4, waist: 0.36 }), colour));

/**
 * Dividing by the scale undoes the scaling in place, so the line stays 2.2 wide: at scale 0.5 it
 * is set to 4.4 and halved again.
 */
export const bolt = (x: number, y: number, scale = 1): string =>
  place(x, y, inkedFill('M1,-13L-9,2H-2L-4,13L9,-4H2L7,-13Z', m.cyan.base, 2.2 / scale), { scale });

/**
 * Drawn 10 high to each side and scaled to the radius. The line is set to match: radius 7 gives 3,
 * which the scale of 0.7 brings back to 2.1.
 */
export const gem = (x: number, y: number, radius: number, tone: Required<Tone> = m.pink): string =>
  place(x, y, inkedFill('M0,-10L8,0L0,10L-8,0Z', tone.base, 21 / radius) + fill('M0,-7L-5,0H0Z', tone.light), {
    scale: radius / 10,
  });

/**
 * The mark is sized by the radius: at 9 it starts 3.6 above the middle, runs 6.3 down and is 3
 * wide.
 */
export const coinAt = (x: number, y: number, radius = 9): string =>
  ball(x, y, radius, m.gold) + stroke(`M${x},${y - radius * 0.4}v${radius * 0.7}`, m.gold.shade, radius / 3);

export const crown = (x: number, y: number, scale = 1): string =>
  place(x, y, shape('M-13,0L-16,-17L-7,-10L0,-20L7,-10L16,-17L13,0Z', m.gold) + dot(0, -7, 2.6, m.cherry.base), {
    scale,
  });

export const crescent = (x: number, y: number, radius: number): string =>
  place(x, y, inkedFill('M3,-10A10.4,10.4 0 1 0 10,4A8.4,8.4 0 0 1 3,-10Z', m.lemon.base, 22 / radius), {
    scale: radius / 10,
  });

/** Balls that have one line around them all: clouds, popcorn, foam. */
export function puffs(tone: Tone, ...balls: (readonly [x: number, y: number, radius: number])[]): string {
  // The line is twice as wide as needed because the fill, which has no line of its own, covers its
  // inner half. That also hides the lines where balls overlap.
  const path = balls.map(([x, y, radius]) => ellipse(x, y, radius)).join('');
  return ink(path, 2 * LINE) + toon(path, tone, { line: 0, shadeEdge: 4, lightEdge: 2 });
}

/** One drawing at each of these places. */
export const each = (places: readonly number[], draw: (at: number, index: number) => string): string =>
  places.map(draw).join('');

/** So many turns, from this height upwards. */
export const spring = (x: number, bottom: number, turns: number, radius: number): string =>
  Array.from({ length: turns }, (_, turn) => box(x, bottom - turn * 6.5, 2 * radius, 6.5, 3, m.steel)).join('');

const MOUTHS = { happy: 'M-3.5,5Q0,9 3.5,5', cross: 'M-4,9Q0,5 4,9', asleep: 'M-2,7H2' };

/** Eyes low and far apart, as the sleepers have them. */
export function face(x: number, y: number, mood: keyof typeof MOUTHS = 'happy', scale = 1): string {
  // Only a cross face has brows, which slope down towards the middle; the other moods get pink
  // cheeks instead.
  const eye = mood === 'asleep' ? ink('M5,0Q9,4 13,0', 2.3) : dot(9, 0, 3.1) + dot(8.2, -1.1, 1, '#fff');
  const extra = mood === 'cross' ? ink('M4,-4L14,-8.5', 3) : fill(ellipse(15, 6, 3.8, 2.4), m.pink.base, 0.55);
  return place(x, y, bothSides(eye + extra) + ink(MOUTHS[mood], 2.1), { scale });
}

/** The colours of the build menu's tabs. */
const MATS = {
  basic: { base: '#4f7fe0', shade: '#3056aa', light: '#8fb4ff' },
  earning: { base: '#ffb83a', shade: '#c97c16', light: '#ffe08a' },
  tech: { base: '#3ec6d8', shade: '#1f8a9c', light: '#9af0fa' },
  dark: { base: '#9a63f0', shade: '#6538b4', light: '#cfaeff' },
  workshop: { base: '#55c66a', shade: '#2f8c45', light: '#a6f0b2' },
} as const;

/** A building on a piece of play mat, whose colour tells its tab. The thing itself stands 10 above the origin. */
export function onMat(tab: keyof typeof MATS, thing: string): string {
  // These tones match GROUPS in pedestal.ts, so a new colour for a tab belongs in both. The ground
  // shadow stays outside outlined and gets no outline.
  const mat = toon(roundRect(-39, -22, 78, 24, 11), MATS[tab], { line: 0, shadeEdge: 6, lightEdge: 2 });
  const shadow = fill(ellipse(0, -11, 31, 5.5), colours.shadow, 0.25);
  return place(0, -2, groundShadow(46, 11, 0.3)) + outlined(mat + shadow + thing);
}
