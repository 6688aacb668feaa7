import { clip } from '../clip';
import { fill, stroke } from '../draw';
import { colours } from '../palette';
import { roundRect } from '../paths';
import { type Neighbours, TOP_FACE, WALL_LINE } from './wallShape';

export type WallFace = 'panel' | 'brick';

/** The front face below a wall's top. Where the wall runs down, only what goes off to its sides has one. */
export function wallFront({ east, south, west }: Neighbours, face: WallFace): string {
  const { left, right } = TOP_FACE;
  if (!south) return front(west ? 0 : left, east ? 100 : right, face, { leftEnd: !west, rightEnd: !east });
  return (west ? front(0, left, face) : '') + (east ? front(right, 100, face) : '');
}

function front(left: number, right: number, face: WallFace, { leftEnd = false, rightEnd = false } = {}): string {
  const area = `M${left},50H${right}V100H${left}Z`;
  const surface =
    fill(area, colours.wallFront) +
    (face === 'brick' ? bricks() : panels()) +
    fill('M0,90H100V100H0Z', colours.wallFoot) +
    fill('M0,50H100V63H0Z', '#2b1f5a', 0.5);
  const bottom = 100 - WALL_LINE / 2;
  const line = `M${left},${leftEnd ? 44 : bottom}V${bottom}H${right}${rightEnd ? 'V44' : ''}`;
  return clip(area, surface) + stroke(line, colours.ink, WALL_LINE);
}

function panels(): string {
  const panel = (x: number) =>
    fill(roundRect(x, 64, 36, 22, 6), '#4d3b8e') + fill(roundRect(x, 66, 36, 20, 6), '#6550ae');
  return panel(7) + panel(57);
}

function bricks(): string {
  const width = 100 / 3;
  let drawing = '';
  for (let row = 0; row < 3; row++) {
    for (let column = -1; column < 3; column++) {
      const x = (column + (row % 2) / 2) * width;
      const colour = (column + row) % 3 ? '#6550ae' : '#6d58b8';
      drawing += fill(roundRect(x + 1.5, 59.5 + row * 13, width - 3, 10, 3), colour);
    }
  }
  return drawing;
}
