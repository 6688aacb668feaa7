import { clip } from '../clip';
import { fill, inkedFill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { ellipse, star } from '../paths';

/** A speech bubble whose lower left corner points at the speaker. */
export function speechBubble(): Picture {
  const shape = 'M4,60L10,44V24A20,20 0 0 1 30,4H48A20,20 0 0 1 68,24V38A20,20 0 0 1 48,58H22Z';
  return { svg: inkedFill(shape, colours.lilac, 4.5), width: 72, height: 64, border: [32, 27, 26, 29] };
}

/** The torn corner of a photograph: a window at night, and the edge of a bed. */
export function photoScrap(): string {
  const paper = 'M-22,-24H22L17,-12L23,-3L12,6L14,16L0,15L-8,24H-22Z';
  const scene =
    fill('M-17,-19H30V30H-17Z', tones.purple.shade) +
    fill(ellipse(-4, -8, 6), tones.gold.light) +
    place(10, -11, fill(star(3.5), '#fff')) +
    fill('M-17,8Q0,0 24,6V30H-17Z', tones.pink.light);
  return fill(paper, tones.linen.base) + clip(paper, scene) + stroke(paper, colours.ink, 3);
}
