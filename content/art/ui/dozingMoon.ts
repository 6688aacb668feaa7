/*
 * Draws a sleeping moon by using a disc in place of a head and putting a sleeper's face and
 * headwear on it.
 */
import { fill, place } from '../draw';
import { outlined } from '../outline';
import { ellipse } from '../paths';
import { face } from '../sleepers/face';
import { headwear } from '../sleepers/head';
import { looks } from '../sleepers/looks';
import { toon } from '../toon';

const MOONLIGHT = { base: '#ffe68a', shade: '#f2b94e', light: '#fffbe0' };

/** The full moon around the origin, asleep under a nightcap. */
export function dozingMoon(): string {
  const line = 2.2;
  const cheeks = fill(ellipse(-23, -49, 6, 3.6) + ellipse(23, -49, 6, 3.6), '#ff7d8c', 0.6);
  const moon =
    toon(ellipse(0, -64, 38, 36), MOONLIGHT, { line, shadeEdge: 5, over: cheeks }) +
    face('asleep', false) +
    headwear(looks.me, line);
  // Scaled by 1.4 and lowered by 100, the disc's centre moves from -64 to about 10, which leaves
  // room for the cap above.
  return outlined(place(0, 100, moon, { scale: 1.4 }));
}
