import { fill, limb, stroke } from '../draw';
import { radialGradient } from '../gradients';
import { outlined } from '../outline';
import { tones } from '../palette';
import { ellipse, roundRect } from '../paths';
import { toneOf, toon } from '../toon';

const STEEL = toneOf('#b9b6d8');
const [REACH, LINK] = [270, 34];

/** What keeps a newcomer from most modes: a chain between two bolts, and a board in its middle. */
export function chainWithSign(): string {
  const places = Array.from(
    { length: 2 * Math.floor(REACH / LINK) + 1 },
    (_, i) => (i - Math.floor(REACH / LINK)) * LINK,
  );
  const lying = places.map((x) => stroke(roundRect(x - 12, -8, 24, 16, 8), STEEL.base, 5)).join('');
  const upright = places.map((x) => limb(`M${x + 12},0H${x + 22}`, 5, STEEL.light, 2)).join('');
  const bolts = [-REACH, REACH].map((x) => toon(ellipse(x, 0, 13), tones.gold, { shadeEdge: 4 })).join('');
  const board = toon(roundRect(-178, -24, 356, 48, 13), tones.wood, { line: 0, shadeEdge: 7, lightEdge: 4 });
  return outlined(lying) + upright + outlined(bolts + board);
}

/** Lamplight around the games that a newcomer can begin. */
export function halo(): string {
  const light = radialGradient('halo', [
    [0.6, '#ffc66a', 0.85],
    [0.8, '#ff9d5c', 0.4],
    [1, '#ff8f7a', 0],
  ]);
  return light + fill(ellipse(0, 0, 62), 'url(#halo)');
}
