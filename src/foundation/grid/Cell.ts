export type { Point } from '../../engine/tree/geometry';

/** A place on a map's grid: columns from the left, rows from the top. Places in pixels are `Point`s, with y up. */
export interface Cell {
  readonly x: number;
  readonly y: number;
  /** Only the compiler sees this: it keeps cells and points from being taken for each other. */
  readonly __unit: 'cell';
}

export function cellAt(x: number, y: number): Cell {
  return { x, y } as Cell;
}

export function isSameCell(a: Cell, b: Cell): boolean {
  return a.x === b.x && a.y === b.y;
}
