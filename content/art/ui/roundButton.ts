/*
 * Draws round buttons as centred pictures. Both kinds share one stack of discs, from the shadow up
 * to the ink line, and add only their own glint or cross on top.
 */
import { centred } from '../boxes';
import { fill, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, type Tone, tones } from '../palette';
import { ellipse } from '../paths';

const RADIUS = 38;
/**
 * The shadow reaches lowest: 4 down plus a radius of 40 makes 44, within half of 92.
 */
const SIZE = 92;

/** A round button for an icon. */
export function roundButton(tone: Required<Tone>): Picture {
  return centred(SIZE, SIZE, disc(tone, RADIUS) + fill(ellipse(0, -18, 23.5, 11.5), '#fff', 0.25));
}

export function closeButton(): Picture {
  const cross = 'M-10,-11L10,9M10,-11L-10,9';
  return centred(84, 84, disc(tones.red, 34) + stroke(cross, colours.ink, 14) + stroke(cross, '#fff', 7.5));
}

function disc(tone: Required<Tone>, radius: number): string {
  return (
    fill(ellipse(0, 4, radius + 2), colours.shadow, 0.35) +
    fill(ellipse(0, 0, radius), tone.shade) +
    fill(ellipse(0, -3, radius - 3), tone.light) +
    fill(ellipse(0, -1, radius - 4), tone.base) +
    stroke(ellipse(0, 0, radius), colours.ink, 5)
  );
}
