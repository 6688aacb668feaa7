import type { Point } from '../../engine/tree/geometry';
import { randInt } from './picks';

/** Nothing starts within this distance of a side's end. */
const CORNER = 50;

/** Somewhere along a side, in its outer half. */
function alongSide(length: number): number {
  const at = randInt(0, length - CORNER) - length / 2;
  return at / 2 + (at >= 0 ? length / 4 : -length / 4);
}

/** Where something flies in from: a place on the edge of a box around the origin. */
export function getOffScreenPos(width: number, height: number): Point {
  const side = randInt(0, 3);
  if (side < 2) return { x: side === 0 ? -width / 2 : width / 2, y: alongSide(height) };
  return { x: alongSide(width), y: side === 2 ? height / 2 : -height / 2 };
}

/**
 * Where a flight that came from `from` and bounces off the edge at `to` turns next. One that runs along an axis has no
 * such place and stays at `to`.
 */
export function getOffScreenDirPos(from: Readonly<Point>, to: Readonly<Point>, width: number, height: number): Point {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  if (dx === 0 || dy === 0) return { x: to.x, y: to.y };
  const edgeX = dx > 0 ? width / 2 : -width / 2;
  const edgeY = dy > 0 ? height / 2 : -height / 2;
  const turn = Math.abs(to.x) === width / 2 ? -1 : 1;
  const [flyX, flyY] = [turn * dx, -turn * dy];
  const toSide = (edgeX - to.x) / flyX;
  const toEnd = (edgeY - to.y) / flyY;
  // The edge's own number and not a sum that is nearly the same: the next bounce asks which edge it is at.
  if (toSide >= toEnd) return { x: edgeX, y: to.y + toSide * flyY };
  return { x: to.x + toEnd * flyX, y: edgeY };
}
