/*
 * Draws the cloth and light of a stage as pictures with their own size, starting at the top left
 * corner. Curtain and valance repeat one fold or swag side by side, and the beam lays two fading
 * cones over each other.
 */
import { fill, stroke } from '../draw';
import { linearGradient } from '../gradients';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';

const VELVET = { base: '#d8345f', shade: '#94204f', light: '#f2668a' };
const FOLD = 60;
const FOLDS = 4;

/** The left half of a curtain. It is stretched to the screen's height. */
export function curtain(): Picture {
  const [width, height] = [FOLD * FOLDS, 400];
  const folds = Array.from({ length: FOLDS }, (_, i) => {
    const stripe = (from: number, wide: number, colour: string, top = 0, tall = height): string =>
      fill(`M${i * FOLD + from},${top}h${wide}v${tall}h${-wide}z`, colour);
    return (
      stripe(0, FOLD, VELVET.base) +
      stripe(8, 11, VELVET.light) +
      stripe(43, 17, VELVET.shade) +
      stripe(0, FOLD, tones.gold.base, 384, 5) +
      stripe(43, 17, tones.gold.shade, 384, 5) +
      stripe(57, 3, colours.ink)
    );
  });
  // Spans 228 to 237 and so leaves the last fold's ink edge, 237 to 240, in view.
  const braid = fill(`M${width - 12},0h9v${height}h-9z`, tones.gold.base);
  return { svg: folds.join('') + braid, width, height };
}

/** The swags above a stage. */
export function valance(): Picture {
  const swag = 120;
  const swags = Array.from({ length: 6 }, (_, i) => {
    // A quadratic curve sinks to half its control depth: 72 from y 44 reaches 80. With half the
    // ink line's 15 added that is 87.5, within the height of 92.
    const arc = (depth: number, y: number): string => `M${i * swag},${y}q${swag / 2},${depth} ${swag},0`;
    return (
      fill(`${arc(72, 44)}V0h${-swag}z`, VELVET.base) +
      stroke(arc(56, 20), VELVET.shade, 7) +
      stroke(arc(40, 2), VELVET.light, 6) +
      stroke(arc(72, 44), colours.ink, 15) +
      stroke(arc(72, 44), tones.gold.base, 8)
    );
  });
  return { svg: swags.join(''), width: 6 * swag, height: 92 };
}

/** A spotlight's cone from the middle of the upper edge, white, to be coloured and shown much larger. */
export function beam(): Picture {
  const fading = linearGradient('beam', [
    [0, '#fff', 0.34],
    [0.6, '#fff', 0.13],
    [1, '#fff', 0],
  ]);
  // Both cones are 4 wide at the top. The narrow one lies within the wide one, so the middle of
  // the light is brighter than its edges.
  const cone = (half: number): string => fill(`M58,0h4L${60 + half},320H${60 - half}z`, 'url(#beam)', 0.7);
  return { svg: fading + cone(58) + cone(40), width: 120, height: 320 };
}
