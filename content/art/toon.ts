import { clip } from './clip';
import { fill, LINE, place, stroke } from './draw';
import { colours, type Tone } from './palette';

interface ToonOptions {
  /** Width of the ink line around the shape; 0 leaves it out. */
  line?: number;
  /** Height of the darker edge below. */
  shadeEdge?: number;
  /** Height of the lit rim above. */
  lightEdge?: number;
  /** Drawn on the shape, but not on its darker edge. */
  pattern?: string;
  /** Drawn over the whole shape, under the ink line. */
  over?: string;
}

/** The one way to shade: flat colour, a lit upper rim, a darker lower edge, an ink line around it. */
export function toon(
  path: string,
  { base, shade = base, light = base }: Tone,
  { line = LINE, shadeEdge = 6, lightEdge = 4, pattern = '', over = '' }: ToonOptions = {},
): string {
  const lit = fill(path, light) + place(0, lightEdge, fill(path, base)) + pattern;
  const aboveTheEdge = place(0, -shadeEdge, clip(path, place(0, shadeEdge, lit)));
  const shape = clip(path, fill(path, shade) + aboveTheEdge + over);
  return line ? shape + stroke(path, colours.ink, line) : shape;
}

/** A small thing of one colour, with what is printed on it. */
export function solid(path: string, colour: string, pattern = ''): string {
  return toon(path, toneOf(colour), { shadeEdge: 3, lightEdge: 3, pattern });
}

/** What is left of red, green and blue in the shade: least of green, so that shadows lean to violet as the night does. */
const IN_SHADE = [0.84, 0.74, 0.86];
const WHITE_IN_LIGHT = 0.42;

/** Shade and light for a colour that is written "#rrggbb". */
export function toneOf(base: string): Required<Tone> {
  const changed = (change: (value: number, kept: number) => number): string => {
    const values = IN_SHADE.map((kept, i) => change(Number.parseInt(base.slice(1 + 2 * i, 3 + 2 * i), 16), kept));
    return `#${values.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
  };
  return {
    base,
    shade: changed((value, kept) => value * kept),
    light: changed((value) => value + (255 - value) * WHITE_IN_LIGHT),
  };
}
