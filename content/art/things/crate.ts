/*
 * Draws a crate hanging from a striped parachute as one outlined picture. The parachute is painted
 * first, so the crate's top rim, from y -70 to -57, covers the cords' lower ends at -66.
 */
import { bothSides, fill, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { text } from '../text';
import { toon } from '../toon';

/** A crate that comes down on a parachute, the middle of its foot at the origin. */
export function crateInFlight(): string {
  const wood: Tone = { base: '#d9964f', shade: '#9c6230', light: '#f2c48c' };
  const rim: Tone = { base: '#b9763a', shade: '#85502a', light: '#e0a468' };
  // Stroked twice, 9 wide in dark and 5 wide in light, which leaves a dark edge of 2 on each side.
  const braces = 'M-28,-60L28,-10M28,-60L-28,-10';
  return outlined(
    parachute() +
      toon(roundRect(-34, -68, 68, 68, 8), wood, { shadeEdge: 8 }) +
      stroke(braces, '#9c6230', 9) +
      stroke(braces, '#e8b072', 5) +
      toon(roundRect(-36, -70, 72, 13, 5), rim, { shadeEdge: 4 }) +
      toon(roundRect(-36, -13, 72, 13, 5), rim, { shadeEdge: 4 }) +
      toon(ellipse(0, -35, 15), tones.gold, { shadeEdge: 3 }) +
      text(0, -27, '?', 24, { colour: colours.ink, line: 0 }),
  );
}

function parachute(): string {
  const canopy =
    'M-66,-114C-66,-156 -38,-176 0,-176C38,-176 66,-156 66,-114C58,-124 42,-124 34,-114C26,-124 8,-124 0,-114' +
    'C-8,-124 -26,-124 -34,-114C-42,-124 -58,-124 -66,-114Z';
  // Rises to -180, above the canopy's top at -176, so the stripe leaves no gap there when used as
  // the canopy's pattern.
  const stripe =
    'M-34,-110C-36,-150 -20,-176 0,-180C20,-176 36,-150 34,-110C26,-124 8,-124 0,-112C-8,-124 -26,-124 -34,-110Z';
  const cloth: Tone = { base: '#ff6f7f', shade: '#c93f58', light: '#ffb0b8' };
  return (
    bothSides(stroke('M30,-66L52,-118M8,-66L18,-118', '#fff1d0', 3)) +
    toon(canopy, cloth, { shadeEdge: 7, pattern: fill(stripe, tones.linen.base) })
  );
}
