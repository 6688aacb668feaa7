import type { DIR, FOG, OBJ } from '../foundation/define/GameDefine';
import type { GroupType, RolePowerType } from '../foundation/define/LogicDefine';
import { type Cell, cellAt } from '../foundation/grid/Cell';

/** Where the small room's ghost appears. */
export const ROOM_GHOST_CELL = cellAt(27, 8);
/** In a duel, red starts on the map's start, which lies in this row, and blue so far from it. */
export const RED_ROW = 7;
export const BLUE_START = cellAt(4, 6);
/** The ghosts of the boss appear up to so many cells from a home, whatever is there. */
export const BOSS_SPREAD = 2;

/** Columns, then rows. The online scene draws row 0 at the bottom. */
type Grid<T> = readonly (readonly T[])[];

/** A map as an online match reads it. No match changes it. */
export interface OnlineMapFile {
  readonly width: number;
  readonly height: number;
  /** The number of each cell's tile. */
  readonly arrRes: Grid<number>;
  readonly arrLogic: Grid<OBJ>;
  readonly arrRooms: readonly MapRoom[];
  readonly arrDoors: readonly MapDoor[];
  readonly arrBeds: readonly Cell[];
  readonly unlocks: readonly Cell[];
  readonly startPosition: Cell;
  readonly homes: readonly MapHome[];
  /** A map with fog has a boss. */
  readonly fogCells?: Grid<FogCell | null>;
  readonly clouds?: readonly (readonly (Cell & { readonly cloudid: number })[])[];
}

export interface MapRoom {
  /** Its place in `arrRooms`. */
  readonly id: number;
  readonly isLock: boolean;
  /** Its floor, with the locked cells but without the beds; nearest to the first door first. */
  readonly cells: readonly RoomCell[];
  /** In the same order. */
  readonly walls: readonly (Cell & { readonly len: number })[];
  readonly doors: readonly MapDoor[];
  readonly beds: readonly MapBed[];
}

export interface RoomCell extends Cell {
  /** Columns and rows to the room's first door. */
  readonly len: number;
  /** It belongs to the small room. */
  readonly state?: boolean;
  /** What a computer player must be to put a turret here. */
  readonly size?: RolePowerType;
}

export interface MapDoor extends Cell {
  readonly dir: DIR;
  readonly arrow: DIR;
  /** It is the small room's. */
  readonly state?: boolean;
}

export interface MapBed extends Cell {
  /** What stands in the room as soon as somebody sleeps there. Only the first bed's list counts. */
  readonly initBuilds?: readonly (Cell & { readonly id: number })[];
}

export interface MapHome extends Cell {
  readonly camp?: GroupType;
}

export interface FogCell {
  readonly lock: FOG;
  /** 0 for none. */
  readonly cloudid: number;
}
