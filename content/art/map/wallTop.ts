/*
 * Draws a wall's top face from the four neighbour flags. One closed path gives the outline; fill,
 * rims, inner corners and groove are painted in that order, clipped to the path, and the ink line
 * goes over them. Arms run past the cell's edges, so the caller has to clip the result to the
 * cell.
 */
import { clip } from '../clip';
import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { type Neighbours, TOP_FACE, WALL_LINE } from './wallShape';

const { left, right, top, bottom } = TOP_FACE;
/**
 * Width of a rim inside the face. Rims are stroked at twice this, 17, centred on the edge, and the
 * clip in `wallTop` removes the outer half.
 */
const RIM = 8.5;

/** The top face: lit along its upper and left edges, darker along the others, with a groove in the middle. */
export function wallTop(neighbours: Neighbours): string {
  const face = facePath(neighbours);
  const surface = fill(face, colours.wallTop) + rims(neighbours) + innerCorners(neighbours) + groove(neighbours);
  return clip(face, surface) + stroke(face, colours.ink, WALL_LINE);
}

/** Arms reach out of the cell, so that no line closes them. Corners between two closed sides are round. */
function facePath({ north, east, south, west }: Neighbours): string {
  const r = 14;
  // Goes clockwise from the upper left. With only east and west set it gives M22,2.5 L78,2.5 H120
  // V56 L78,56 L22,56 H-20 V2.5 Z: a band whose short ends lie outside the cell.
  return [
    north || west ? `M${left},${top}` : `M${left},${top + r}Q${left},${top} ${left + r},${top}`,
    north ? `V-20H${right}V${top}` : '',
    north || east ? `L${right},${top}` : `H${right - r}Q${right},${top} ${right},${top + r}`,
    east ? `H120V${bottom}` : '',
    south || east ? `L${right},${bottom}` : `V${bottom - r}Q${right},${bottom} ${right - r},${bottom}`,
    south ? `V120H${left}V${bottom}` : '',
    south || west ? `L${left},${bottom}` : `H${left + r}Q${left},${bottom} ${left},${bottom - r}`,
    west ? `H-20V${top}` : '',
    'Z',
  ].join('');
}

function rims({ north, east, south, west }: Neighbours): string {
  const lit = [
    north ? `M${left},0V${top}` : `M${left},${top}H${right}`,
    west ? `M0,${top}H${left}` : `M${left},${top}V${bottom}`,
    east ? `M${right},${top}H100` : '',
    south ? `M${left},${bottom}V100` : '',
  ];
  const dark = [
    north ? `M${right},0V${top}` : '',
    south ? `M${right},${bottom}V100` : `M${left},${bottom}H${right}`,
    east ? `M${right},${bottom}H100` : `M${right},${top}V${bottom}`,
    west ? `M0,${bottom}H${left}` : '',
  ];
  const rim = (edges: string[], colour: string) =>
    `<path d="${edges.join('')}" fill="none" stroke="${colour}" stroke-width="${RIM * 2}"/>`;
  // Lit comes last, so it wins where a lit and a dark rim overlap, as at the lower left of a wall
  // that ends there.
  return rim(dark, colours.wallFarEdge) + rim(lit, colours.wallRim);
}

/** Where two arms meet, their rims meet on the diagonal. */
function innerCorners({ north, east, south, west }: Neighbours): string {
  // Both rims stop at the point where two arms meet, which leaves a bare square of 8.5 by 8.5
  // inside the face. Two triangles fill it, `upper` the upper left half and `lower` the lower
  // right. For north and west the square runs from 22,2.5 to 30.5,11.
  const { wallRim: lit, wallFarEdge: dark } = colours;
  const upper = (x: number, y: number, colour: string) => fill(`M${x},${y}h${RIM}l${-RIM},${RIM}z`, colour);
  const lower = (x: number, y: number, colour: string) => fill(`M${x + RIM},${y}v${RIM}h${-RIM}z`, colour);
  const corner = (x: number, y: number, first: string, second: string) => upper(x, y, first) + lower(x, y, second);
  return (
    (north && west ? corner(left, top, lit, lit) : '') +
    (north && east ? corner(right - RIM, top, dark, lit) : '') +
    (south && west ? corner(left, bottom - RIM, dark, lit) : '') +
    (south && east ? corner(right - RIM, bottom - RIM, dark, dark) : '')
  );
}

function groove({ north, east, south, west }: Neighbours): string {
  // All arms start at 50,28 and share one path, so the half-transparent colour doesn't add up
  // where they cross.
  const arms = [north && 'V-20', east && 'H120', south && 'V120', west && 'H-20'].filter(Boolean);
  return stroke(arms.map((arm) => `M50,28${arm}`).join(''), '#7a5fd2', 20, 0.55);
}
