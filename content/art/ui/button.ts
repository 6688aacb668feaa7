import { clip } from '../clip';
import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours, type Tone } from '../palette';
import { roundRect } from '../paths';

interface ButtonShape {
  width: number;
  height: number;
  radius: number;
  /** Height of the darker edge below, on which the button seems to stand. */
  lip: number;
  /** Height of the brighter field in the upper half. */
  shine: number;
  line: number;
}

const SMALL: ButtonShape = { width: 84, height: 68, radius: 24, lip: 8, shine: 25, line: 5 };
const LARGE: ButtonShape = { width: 100, height: 92, radius: 32, lip: 14, shine: 34, line: 6 };

/** Room around the button for its line and, below, for its shadow. */
const ROOM = { side: 4, top: 4, bottom: 8 };

interface ButtonOptions {
  /** For the one main action of a screen and for tiles with a picture; from about 100 high. */
  large?: boolean;
  /** Pushed down on its lip. */
  pressed?: boolean;
}

export function button(tone: Required<Tone>, { large = false, pressed = false }: ButtonOptions = {}): Picture {
  const shape = large ? LARGE : SMALL;
  const { width, height, radius, lip } = shape;
  const sunk = pressed ? lip - 3 : 0;
  return {
    svg: place(
      ROOM.side,
      ROOM.top,
      fill(roundRect(0, 5, width, height, radius), colours.shadow, 0.35) + body(tone, shape, sunk),
    ),
    width: width + 2 * ROOM.side,
    height: height + ROOM.top + ROOM.bottom,
    border: [Math.ceil(radius * 0.8) + 36, sunk + shape.shine + 12, radius + 6, radius + lip - sunk + ROOM.bottom],
  };
}

function body(tone: Required<Tone>, { width, height, radius, lip, shine, line }: ButtonShape, sunk: number): string {
  const outline = roundRect(0, sunk, width, height - sunk, radius);
  const face = height - lip;
  return (
    clip(
      outline,
      fill(outline, tone.shade) +
        fill(roundRect(0, sunk, width, face, radius), tone.light) +
        fill(roundRect(0, sunk + 4, width, face - 4, radius - 1), tone.base) +
        fill(roundRect(8, sunk + 7, width - 16, shine, radius * 0.7), '#fff', 0.2),
    ) +
    stroke(outline, colours.ink, line) +
    stroke(`M${radius * 0.8},${sunk + 10}h16m9,0h3`, '#fff', 4.5, 0.85)
  );
}
