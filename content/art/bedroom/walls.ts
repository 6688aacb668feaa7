import { fill } from '../draw';
import { linearGradient, radialGradient } from '../gradients';
import type { Picture } from '../Picture';
import { colours } from '../palette';
import { roundRect } from '../paths';

/** Soft light packs badly, so it is drawn this small and stretched. */
const SOFT = { width: 48, height: 84 };
const ALL = `M0,0H${SOFT.width}V${SOFT.height}H0Z`;

/** The wall at night: brightest in the middle, dark in the corners. */
export function wallLight(): Picture {
  const light = radialGradient('wall-light', [
    [0, '#6450b8', 1],
    [0.35, '#4a3a94', 1],
    [0.7, '#2b2160', 1],
    [1, '#181040', 1],
  ]);
  return { ...SOFT, svg: light + fill(roundRect(-24, -8, 96, 104, 0), 'url(#wall-light)') };
}

/** The night on the floor: it thickens towards the viewer and the sides, where texts stand on it. */
export function floorShade(): Picture {
  const near = linearGradient('floor-near', [
    [0, '#2a1660', 0.5],
    [0.16, '#2a1660', 0.4],
    [0.45, '#1e1050', 0.72],
    [1, colours.night, 0.94],
  ]);
  const sides = linearGradient(
    'floor-sides',
    [
      [0, colours.night, 0.5],
      [0.3, colours.night, 0],
      [0.6, colours.night, 0],
      [1, colours.night, 0.6],
    ],
    'right',
  );
  return { ...SOFT, svg: near + sides + fill(ALL, 'url(#floor-near)') + fill(ALL, 'url(#floor-sides)') };
}

/** A short piece of the board between wall and floor, to be stretched. */
export function skirting(): Picture {
  const band = (top: number, height: number, colour: string) => fill(roundRect(0, top, 8, height, 0), colour);
  return {
    width: 8,
    height: 40,
    svg: band(0, 40, colours.ink) + band(5, 30, colours.wallFoot) + band(5, 8, '#6c55c0'),
  };
}

/** A moon's sickle around the origin, as on the wallpaper. */
export function crescent(radius: number): string {
  const at = (x: number, y: number) => `${(x * radius).toFixed(2)},${(y * radius).toFixed(2)}`;
  return `M${at(0.2, -0.98)}A${at(1, 1)} 0 1 0 ${at(0.92, 0.4)}A${at(0.8, 0.8)} 0 0 1 ${at(0.2, -0.98)}Z`;
}
