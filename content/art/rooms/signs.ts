import { BOLD, materials } from '../bedroom/materials';
import { fill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import type { Picture } from '../Picture';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

/** The board with the room's number, on two strings. Stretched, the strings and the board get longer. */
export function roomBoard(): Picture {
  const [width, height, strings] = [140, 76, 24];
  const outline = roundRect(4, strings, width - 8, height, 20);
  const x = [32, width - 32];
  const hung = x.map((at) => limb(`M${at},8V${strings + 8}`, 4, '#e8b596', 2.5));
  const nails = x.map((at) => toon(ellipse(at, strings + 14, 7), tones.gold, { line: 3, shadeEdge: 3, lightEdge: 2 }));
  const shadow = fill(roundRect(4, strings + 9, width - 8, height, 20), colours.shadow, 0.35);
  const board = toon(outline, materials.oak, { line: BOLD, shadeEdge: 10, lightEdge: 6 });
  return {
    svg: shadow + hung.join('') + board + nails.join(''),
    width,
    height: strings + height + 12,
    border: [56, 14, 56, height + 17],
  };
}

/** The card at the foot of a bed says who sleeps there. */
export function bedCard(paper: Tone): Picture {
  const [width, height] = [80, 56];
  const outline = roundRect(4, 3, width - 8, height - 10, 16);
  return {
    svg: place(0, 4, fill(outline, colours.shadow, 0.4)) + toon(outline, paper, { line: 4, shadeEdge: 5 }),
    width,
    height,
    border: [24, 24, 24, 26],
  };
}

/** There is room in this bed. */
export function freePlace(): string {
  const dashes = `<g stroke-dasharray="15 13">${stroke(ellipse(0, 0, 42), '#fff', 5)}</g>`;
  return fill(ellipse(0, 0, 46), colours.night, 0.4) + dashes + outlined(limb('M-17,0H17M0,-17V17', 9, '#fff', 0));
}
