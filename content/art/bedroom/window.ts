/*
 * Draws the bedroom's window at night and, as separate pieces with origins of their own, the star,
 * the curtain and the rod. The caller chooses where the moon stands; frame, sky and clouds stay
 * put. The scene is painted from back to front and cut to the pane, so its parts may reach beyond
 * the glass.
 */
import { clip } from '../clip';
import { bothSides, fill, place, stroke } from '../draw';
import { linearGradient } from '../gradients';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { BOLD, materials } from './materials';

/**
 * The pane lies 19 inside this, both at the sides (156 and 137) and at the top (172 and 153).
 * Change the two paths together to keep the frame evenly wide.
 */
const FRAME = 'M-156,170V-30C-156,-120 -88,-172 0,-172C88,-172 156,-120 156,-30V170Z';
const PANE = 'M-137,160V-28C-137,-106 -78,-153 0,-153C78,-153 137,-106 137,-28V160Z';

/** An arched window around the origin, with the full moon at `moonX` and `moonY`. */
export function moonWindow(moonX: number, moonY: number): string {
  // The name must match the `url(#sky)` below, and the definition has to be part of the same
  // drawing.
  const sky = linearGradient('sky', [
    [0, '#1d2a6b', 1],
    [0.6, '#2c3a94', 1],
    [1, '#4a62c8', 1],
  ]);
  // The darker bank is painted over the lighter one. Both reach past the pane, to 150 at the sides
  // and 170 below, so the clip leaves no gap. They follow the moon, so a low moon sinks behind
  // them.
  const clouds =
    fill(
      'M-150,122q16,-34 50,-24q16,-30 48,-16q28,-22 52,6q38,-18 56,10q36,-16 48,12q26,-10 46,12V170H-150Z',
      '#3446a4',
    ) + fill('M-150,144q36,-26 74,-8q38,-20 76,0q40,-18 76,2q38,-14 74,8V170H-150Z', '#252f7c');
  return (
    toon(FRAME, materials.paint, { line: 6, lightEdge: 5 }) +
    clip(PANE, sky + fill(PANE, 'url(#sky)') + place(moonX, moonY, moon()) + clouds) +
    stroke(PANE, colours.ink, BOLD) +
    toon(roundRect(-172, 154, 344, 26, 13), materials.paint, { line: BOLD })
  );
}

function moon(): string {
  // The halos overlap within 106, where two layers of 0.16 add up to about 0.29, so the glow gets
  // stronger towards the moon.
  const halo = [132, 106].map((radius) => fill(ellipse(0, 0, radius), '#a9c8ff', 0.16)).join('');
  const craters = ellipse(-34, -38, 13) + ellipse(42, -18, 10) + ellipse(30, 38, 16) + ellipse(12, -54, 6);
  return halo + fill(ellipse(0, 0, 84), '#fffbe0') + fill(ellipse(1, 2, 79), '#ffefb0') + fill(craters, '#f2d488');
}

/** A star in the sky, around the origin. */
export function twinkle(): string {
  return fill(star(11, { points: 4, waist: 0.33 }), '#fff6d0');
}

/** The right one of two curtains, tied back. It hangs from the origin. */
export function curtain(): string {
  // The inner edge runs from -44 near the top to 10 at the tie. The gold band spans 1 to 53, a
  // little wider than the gathered cloth.
  const cloth = 'M-44,0H40C48,100 40,220 50,352C36,364 18,364 2,352C6,300 12,260 10,232C4,150 -20,100 -44,64Z';
  const folds = stroke('M-16,0C-6,110 30,170 22,358M14,0C22,110 36,200 37,358', '#c04066', 6);
  return (
    toon(cloth, materials.velvet, { line: BOLD, shadeEdge: 8, lightEdge: 14, pattern: folds }) +
    toon(roundRect(1, 226, 52, 17, 8), tones.gold, { line: 4.5, shadeEdge: 5 })
  );
}

/** The rod for the curtains, its middle at the origin. */
export function curtainRod(length: number): string {
  // The knobs are centred on the rod's ends and cover them. They add 14 on either side, so a
  // length of 400 takes up 428, not counting lines.
  const knobs = bothSides(toon(ellipse(length / 2, 0, 14), tones.gold, { line: BOLD, shadeEdge: 5 }));
  return toon(roundRect(-length / 2, -8, length, 16, 4), materials.oak, { line: BOLD, shadeEdge: 5 }) + knobs;
}
