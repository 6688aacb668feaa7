import { type Cell, cellAt } from '../../grid/Cell';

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

/** The numbers of the tiles on which everybody walks: a corridor's floor, and a room's. */
export const CORRIDOR_TILE = 1;
export const ROOM_TILE = 4;

/** Opening a cell makes the locked ones around it ready to be dug out. */
export enum FOG {
  EMPTY,
  EXCAVATE,
  LOCK,
}

/** What the player can do with a cell of his room: build on it, dig its fog away, each now or later, or unlock it for a video. */
export type CellUse = 'build' | 'buildLater' | 'expand' | 'expandLater' | 'unlock';

/** Where a door opens to. */
export enum DIR {
  RIGHT = 1,
  UP,
  LEFT,
  DOWN,
}

/** A cell and the eight around it. Who touches two beds or doors takes the one that comes first here. */
export const GRID_CELLS: readonly Cell[] = [
  cellAt(-1, 0),
  cellAt(0, 0),
  cellAt(1, 0),
  cellAt(-1, -1),
  cellAt(0, -1),
  cellAt(1, -1),
  cellAt(-1, 1),
  cellAt(0, 1),
  cellAt(1, 1),
];

/** Only the eight around it. */
export const GRID_OUT_CELLS: readonly Cell[] = GRID_CELLS.filter(({ x, y }) => x || y);

/** Where the sleepers start, counted from the map's start cell. */
export const START_POS: readonly Cell[] = [
  cellAt(-2, 0),
  cellAt(-1, 0),
  cellAt(1, 0),
  cellAt(-1, -1),
  cellAt(0, -1),
  cellAt(1, -1),
  cellAt(2, -1),
];
export const START_SOLE_POS: readonly Cell[] = [cellAt(-5, 2), cellAt(-1, 0)];
export const GHOST_DANCE_POS: Cell = cellAt(0, 2);

/** Where the small room's ghost appears. */
export const ROOM_GHOST_CELL: Cell = cellAt(20, 11);

/** In pixels: until they open, the camera stays left of the small room and above the dream's lower half. */
export const SMALL_ROOM_LEFT = 1250;
export const DREAM_LOWER_HALF_TOP = 1500;
