/*
 * Layers a rim, an inner disc, a crescent and a shine around the origin.
 */
import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** A coin with a moon on it, its radius 20. */
export function coin(): string {
  const rim = { base: colours.coin, shade: '#d9860f', light: '#fff2a0' };
  // The tips lie about 14.4 apart, just within the inner arc's diameter of 14.8.
  const moon = 'M3.5,-9A9,9 0 1 0 8.5,4.5A7.4,7.4 0 0 1 3.5,-9Z';
  return (
    toon(ellipse(0, 0, 20), rim, { line: 4.5, shadeEdge: 4, lightEdge: 3 }) +
    fill(ellipse(0, 0, 13), '#ffb015') +
    stroke(ellipse(0, 0, 13), rim.shade, 2) +
    fill(moon, rim.light) +
    stroke('M-14,-9A17,17 0 0 1 -5,-16', '#fff', 3)
  );
}
