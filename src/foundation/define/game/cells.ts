import type { Cell } from '../../events/Cast';

/** Pixels of a cell. */
export const CELL_WIDTH = 100;

/** What stands on a cell. Only walls block the way. */
export enum OBJ {
  WALL,
  FLOOR,
  ROOM_FLOOR,
  BED,
  BUILDING,
  DOOR,
  HOME,
  UNLOCK,
}

/** Opening a cell makes the locked ones around it ready to be dug out. */
export enum FOG {
  EMPTY,
  EXCAVATE,
  LOCK,
}

/** Where a door opens to. */
export enum DIR {
  RIGHT = 1,
  UP,
  LEFT,
  DOWN,
}

/** A cell and the eight around it. Who touches two beds or doors takes the one that comes first here. */
export const GRID_CELLS: readonly Cell[] = [
  { x: -1, y: 0 },
  { x: 0, y: 0 },
  { x: 1, y: 0 },
  { x: -1, y: -1 },
  { x: 0, y: -1 },
  { x: 1, y: -1 },
  { x: -1, y: 1 },
  { x: 0, y: 1 },
  { x: 1, y: 1 },
];

/** Only the eight around it. */
export const GRID_OUT_CELLS: readonly Cell[] = GRID_CELLS.filter(({ x, y }) => x || y);

/** Where the sleepers start, counted from the map's start cell. */
export const START_POS: readonly Cell[] = [
  { x: -2, y: 0 },
  { x: -1, y: 0 },
  { x: 1, y: 0 },
  { x: -1, y: -1 },
  { x: 0, y: -1 },
  { x: 1, y: -1 },
  { x: 2, y: -1 },
];
export const START_SOLE_POS: readonly Cell[] = [
  { x: -5, y: 2 },
  { x: -1, y: 0 },
];
export const GHOST_DANCE_POS: Cell = { x: 0, y: 2 };
