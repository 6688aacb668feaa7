/*
 * Draws the upright face of a wall in the lower half of its cell, as one full piece or, where the
 * wall runs south, as stubs beside the top face. Surface and panels are drawn for the whole cell
 * and then clipped to the piece.
 */
import { clip } from '../clip';
import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { roundRect } from '../paths';
import { type Neighbours, TOP_FACE, WALL_LINE } from './wallShape';

/** The front face below a wall's top. Where the wall runs down, only what goes off to its sides has one. */
export function wallFront({ east, south, west }: Neighbours): string {
  const { left, right } = TOP_FACE;
  if (!south) return front(west ? 0 : left, east ? 100 : right, { leftEnd: !west, rightEnd: !east });
  return (west ? front(0, left) : '') + (east ? front(right, 100) : '');
}

function front(left: number, right: number, { leftEnd = false, rightEnd = false } = {}): string {
  const area = `M${left},50H${right}V100H${left}Z`;
  const surface =
    fill(area, colours.wallFront) +
    panels() +
    fill('M0,90H100V100H0Z', colours.wallFoot) +
    fill('M0,50H100V63H0Z', '#2b1f5a', 0.5);
  const bottom = 100 - WALL_LINE / 2;
  // An open end's line starts at 44, above the top face's lower edge at 56, so the top painted
  // afterwards hides where it begins.
  const line = `M${left},${leftEnd ? 44 : bottom}V${bottom}H${right}${rightEnd ? 'V44' : ''}`;
  return clip(area, surface) + stroke(line, colours.ink, WALL_LINE);
}

function panels(): string {
  const panel = (x: number) =>
    fill(roundRect(x, 64, 36, 22, 6), '#4d3b8e') + fill(roundRect(x, 66, 36, 20, 6), '#6550ae');
  return panel(7) + panel(57);
}
