import type { Point, Rect } from '../../engine/tree/geometry';
import { type Cell, cellAt } from '../grid/Cell';

export interface Circle {
  readonly x: number;
  readonly y: number;
  readonly r: number;
}

const DEGREE = 0.017453292;

/** Written out, because all players of an online game must get the very same number. */
export function getDistance(a: Cell, b: Cell): number;
export function getDistance(a: Readonly<Point>, b: Readonly<Point>): number;
export function getDistance(a: Cell | Point, b: Cell | Point): number {
  const dx = a.x - b.x;
  const dy = a.y - b.y;
  return Math.sqrt(dx * dx + dy * dy);
}

/** The direction from b to a, in degrees clockwise from straight up. */
export function getAngle(a: Readonly<Point>, b: Readonly<Point>): number {
  return Math.atan2(a.x - b.x, a.y - b.y) / DEGREE;
}

/** Whether two rectangles overlap or touch. */
export function rect2rect(a: Readonly<Rect>, b: Readonly<Rect>): boolean {
  return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
}

/** Whether two circles overlap; touching is not enough. */
export function circle2circle(a: Circle, b: Circle): boolean {
  const dx = a.x - b.x;
  const dy = a.y - b.y;
  const reach = a.r + b.r;
  return dx * dx + dy * dy < reach * reach;
}

/** One number for a cell, to be used as a key. */
export function xy2Index(x: number, y: number): number {
  return ((x << 16) + y) | 0;
}

export function index2xy(index: number): Cell {
  return cellAt(index >> 16, index & 0xffff);
}
