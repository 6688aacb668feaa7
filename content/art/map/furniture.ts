import { fill, stroke } from '../draw';
import { glow } from '../effects/glow';
import { colours, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toon } from '../toon';

/** A lamp on a wall's front, with its light. */
export function lamp(): string {
  const glass = { base: '#ffe27a', shade: tones.orange.base, light: '#fffbe0' };
  return (
    glow('warm', 44) +
    stroke('M0,-20V-8M-9,-20H9', colours.ink, 7) +
    toon(roundRect(-13, -12, 26, 28, 11), glass, { line: 4.4 }) +
    fill(ellipse(-4, -1, 4, 7), '#fff', 0.9)
  );
}

/** The round rug under the bed of one's own room. */
export function rug(): string {
  const dashes = `<g stroke-dasharray="14 11">${stroke(ellipse(0, 0, 127, 82), '#ffe0b4', 5)}</g>`;
  return (
    fill(ellipse(0, 6, 147, 99), '#5a2f18', 0.4) +
    fill(ellipse(0, 0, 146, 98), '#e25f78') +
    stroke(ellipse(0, 0, 146, 98), '#9c3a58', 5) +
    dashes +
    fill(ellipse(0, 0, 106, 65), '#f58c92') +
    fill(ellipse(0, 0, 70, 42), '#ffb09c', 0.7)
  );
}
