import { linearGradient, radialGradient, type Stop } from '../gradients';
import type { Neighbours } from './wallShape';

/** How far a wall's shadow reaches into the cell below it. */
const SHADOW_DEPTH = 25;

const FADING: Stop[] = [
  [0, '#120a30', 0.5],
  [1, '#120a30', 0],
];

/** The soft shadow on the floor in front of a wall and to its right. */
export function wallShadow({ north, east, south, west }: Neighbours): string {
  const box = (left: number, top: number, right: number, bottom: number, gradient: string) =>
    `<rect x="${left}" y="${top}" width="${right - left}" height="${bottom - top}" fill="url(#${gradient})"/>`;
  const below = (left: number, right: number) => box(left, 100, right, 100 + SHADOW_DEPTH, 'shadow-below');
  const inFront = south
    ? (west ? below(0, 22) : '') + (east ? below(78, 100) : '')
    : below(west ? 0 : 22, east ? 100 : 78);
  const beside = east ? '' : box(78, north ? 0 : 20, 96, 100, 'shadow-beside');
  const atCorner = east || south ? '' : box(78, 100, 96, 100 + SHADOW_DEPTH, 'shadow-corner');
  return (
    linearGradient('shadow-below', FADING) +
    linearGradient('shadow-beside', FADING, 'right') +
    radialGradient('shadow-corner', FADING, 'corner') +
    inFront +
    beside +
    atCorner
  );
}
