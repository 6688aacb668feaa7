import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { roundRect } from '../paths';

/** A tab over a list. The chosen one is orange and reaches a little higher. */
export function tab(chosen: boolean): Picture {
  const [width, height] = [60, chosen ? 86 : 74];
  const outline = roundRect(0, 0, width, height, 20);
  return {
    svg: place(
      4,
      4,
      fill(outline, chosen ? tones.orange.base : '#cbb8f0') +
        stroke(outline, colours.ink, chosen ? 5 : 4) +
        fill(roundRect(8, 7, width - 16, 24, 12), '#fff', 0.3),
    ),
    width: width + 8,
    height: height + 8,
    border: [28, 38, 28, 28],
  };
}
