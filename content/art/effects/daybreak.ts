import { clip } from '../clip';
import { fill, place } from '../draw';
import { radialGradient } from '../gradients';
import type { Picture } from '../Picture';

/** So many sunbeams, by the degrees below the horizon at which each begins and ends. */
const BEAMS = [
  [4, 13],
  [20, 27],
  [35, 48],
  [56, 62],
  [70, 82],
] as const;
const FAR = 460;
const [WIDTH, HEIGHT, RIM] = [270, 480, 2];
const SKY = `M0,0H${WIDTH}V${HEIGHT}H0Z`;

/** Sunlight that falls into the house from its upper left corner. Its clear rim lies outside the screen. */
export function sunlight(): Picture {
  const warmth = radialGradient(
    'warmth',
    [
      [0, '#ffe9a8', 0.95],
      [0.35, '#ffb56b', 0.6],
      [1, '#ff7f7a', 0.25],
    ],
    'corner',
  );
  const beam = radialGradient(
    'beam',
    [
      [0, '#fff6d0', 0.7],
      [1, '#fff6d0', 0],
    ],
    'corner',
  );
  const at = (degrees: number): string => {
    const angle = (degrees * Math.PI) / 180;
    return `${(Math.cos(angle) * FAR).toFixed(1)},${(Math.sin(angle) * FAR).toFixed(1)}`;
  };
  const beams = BEAMS.map(([from, to]) => fill(`M0,0L${at(from)}L${at(to)}Z`, 'url(#beam)'));
  const light = clip(SKY, fill(SKY, 'url(#warmth)') + beams.join(''));
  return { svg: warmth + beam + place(RIM, RIM, light), width: WIDTH + 2 * RIM, height: HEIGHT + 2 * RIM };
}
