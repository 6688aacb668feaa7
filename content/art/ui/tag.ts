import { fill, place, stroke } from '../draw';
import type { Picture } from '../Picture';
import { colours } from '../palette';
import { roundRect } from '../paths';

/** A small coloured label with a glint: levels, "new", "limited". */
export function tag(colour: string): Picture {
  return label({ height: 30, radius: 13, line: 4.5, colour, glint: 0.5 });
}

/** A dark label for a price beside a button. */
export function priceTag(): Picture {
  return label({ height: 40, radius: 17, line: 5, colour: colours.well });
}

/** A soft dark field that keeps a name readable on any ground. */
export function nameShade(): Picture {
  return label({ height: 30, radius: 15, line: 0, colour: colours.ink, opacity: 0.6 });
}

/** The yellow field for a building's level. */
export function badge(): Picture {
  return label({ height: 26, radius: 10, line: 4, colour: '#ffd23f', glint: 0.75 });
}

/** A pale field for a figure on a card. */
export function chip(): Picture {
  return label({ height: 28, radius: 14, line: 0, colour: '#efe6ff' });
}

interface LabelOptions {
  height: number;
  radius: number;
  line: number;
  colour: string;
  opacity?: number;
  glint?: number;
}

function label({ height, radius, line, colour, opacity = 1, glint = 0 }: LabelOptions): Picture {
  const room = 4;
  const width = 2 * radius + 8;
  const outline = roundRect(0, 0, width, height, radius);
  const end = room + Math.min(radius, height / 2 - 1);
  return {
    svg: place(
      room,
      room,
      fill(outline, colour, opacity) +
        (line ? stroke(outline, colours.ink, line) : '') +
        (glint ? stroke(`M${radius - 3},5.5H${width - radius + 1}`, '#fff', 3.4, glint) : ''),
    ),
    width: width + 2 * room,
    height: height + 2 * room,
    border: [room + radius + 1, end, room + radius + 1, end],
  };
}
