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
