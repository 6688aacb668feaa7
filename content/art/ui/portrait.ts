import { clip } from '../clip';
import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { ellipse } from '../paths';

const RADIUS = 36;
const LILAC = '#8f78e8';

/** A round picture of somebody, the drawing cut to the circle. */
export function portrait(somebody: string): string {
  const disc = ellipse(0, 0, RADIUS);
  return (
    fill(ellipse(0, 3, RADIUS + 3), colours.shadow, 0.4) +
    fill(disc, LILAC) +
    clip(disc, fill(ellipse(0, 9, RADIUS), '#fff', 0.18) + somebody) +
    portraitRing(LILAC)
  );
}

/** Lies over a portrait and tells by its colour how somebody fares. */
export function portraitRing(colour: string): string {
  return stroke(ellipse(0, 0, RADIUS - 4), colour, 5) + stroke(ellipse(0, 0, RADIUS), colours.ink, 5);
}
