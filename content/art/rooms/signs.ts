import { BOLD, materials } from '../bedroom/materials';
import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

/** The board with the room's number. It hangs from two strings and can be stretched sideways. */
export function roomBoard(): Picture {
  const [width, height, up] = [140, 78, 44];
  const strings = stroke(`M34,6L30,${up + 10}M${width - 34},6L${width - 30},${up + 10}`, colours.ink, 9);
  const cords = stroke(`M34,6L30,${up + 10}M${width - 34},6L${width - 30},${up + 10}`, '#e8b596', 4);
  const board = toon(roundRect(4, up, width - 8, height, 20), materials.oak, {
    line: BOLD,
    shadeEdge: 10,
    lightEdge: 6,
  });
  const nail = (x: number): string => toon(ellipse(x, up + 16, 7), tones.gold, { line: 3, shadeEdge: 3, lightEdge: 2 });
  return {
    svg:
      strings +
      cords +
      fill(roundRect(4, up + 8, width - 8, height, 20), colours.shadow, 0.35) +
      board +
      nail(30) +
      nail(width - 30),
    width,
    height: up + height + 10,
    border: [56, up + 40, 56, 40],
  };
}

/** The card at the foot of a bed says who sleeps there. */
export function bedCard(): Picture {
  const [width, height] = [80, 56];
  const outline = roundRect(4, 3, width - 8, height - 10, 16);
  return {
    svg:
      place(0, 4, fill(outline, colours.shadow, 0.4)) +
      toon(outline, { base: '#fffaf0', shade: colours.cardRim, light: '#fff' }, { line: 4, shadeEdge: 5 }),
    width,
    height,
    border: [24, 24, 24, 26],
  };
}
