import { BUILD, GRID_CELLS, OBJ } from '../../foundation/define/GameDefine';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { Building } from '../actors/building/Building';
import type { MapRoom, OnlineMapFile } from '../OnlineMapFile';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';

export interface CellRecord {
  /** What the map has here. Only the corridor is floor, also once something in a room was sold. */
  readonly type: OBJ;
  building: Building | undefined;
}

export interface RoomRecord extends MapRoom {
  /** What stands in it, by group, in the order of building. */
  readonly buildings: Building[][];
}

const WAYS_OUT = [cellAt(-1, 0), cellAt(1, 0), cellAt(0, 1), cellAt(0, -1)];

/**
 * The map as it stands, in two grids. A cell's record says what is a door and what is built there. Its code in the path
 * grid changes with what happens, and only `WALL` blocks a search.
 */
export class Board {
  readonly cells: CellRecord[][];
  readonly _wallcells: OBJ[][];
  readonly rooms: RoomRecord[];
  readonly hasSmallRoom: boolean;

  constructor({ arrLogic, arrRooms }: OnlineMapFile) {
    this.cells = arrLogic.map((column) => column.map((type) => ({ type, building: undefined })));
    this._wallcells = arrLogic.map((column) => [...column]);
    this.rooms = arrRooms.map((room) => ({ ...room, buildings: Array.from({ length: BUILD.END }, () => []) }));
    this.hasSmallRoom = arrRooms.some((room) => room.doors.some((door) => door.state));
  }

  clear(): void {
    this.cells.length = this._wallcells.length = this.rooms.length = 0;
  }

  cellAt(x: number, y: number): CellRecord | undefined {
    return this.cells[x]?.[y];
  }

  setCode({ x, y }: Cell, code: OBJ): void {
    const column = this._wallcells[x];
    if (column) column[y] = code;
  }

  /** Lets everybody pass where a building stood. A cannon may have stood on a wall: that stays a wall. */
  makeFloor(cell: Cell): void {
    if (this.cellAt(cell.x, cell.y)?.type !== OBJ.WALL) this.setCode(cell, OBJ.FLOOR);
  }

  /** For sleepers, who walk over buildings. */
  isWall(x: number, y: number): boolean {
    const code = this.codeAt(x, y);
    return code === undefined || (this.doorAt(x, y)?.closed ?? code === OBJ.WALL);
  }

  /** For a player's ghost, which has to break what is in its way. */
  isMonsterWall(x: number, y: number): boolean {
    const code = this.codeAt(x, y);
    if (code === undefined) return true;
    const door = this.doorAt(x, y);
    if (door) return door.closed && !door.isKilled;
    return code === OBJ.BUILDING ? !this.cellAt(x, y)?.building?.isKilled : code === OBJ.WALL;
  }

  isBuilding(x: number, y: number): boolean {
    return this.codeAt(x, y) === OBJ.BUILDING;
  }

  isHome(x: number, y: number): boolean {
    return this.codeAt(x, y) === OBJ.HOME;
  }

  /** The cell is still locked. */
  isUnlock(x: number, y: number): boolean {
    return this.codeAt(x, y) === OBJ.UNLOCK;
  }

  /** The corridor's cell before a door. */
  getOutCell(door: Cell): Cell | undefined {
    const around = WAYS_OUT.map(({ x, y }) => cellAt(door.x + x, door.y + y));
    return around.find(({ x, y }) => this.cellAt(x, y)?.type === OBJ.FLOOR);
  }

  /** The first fitting building on the nine cells around a point. */
  findAround(point: LogicPoint, fits: (building: Building) => boolean): Building | undefined {
    const middle = LogicUtils.cellOf(point);
    for (const { x, y } of GRID_CELLS) {
      const building = this.cellAt(middle.x + x, middle.y + y)?.building;
      if (building && fits(building)) return building;
    }
    return undefined;
  }

  private codeAt(x: number, y: number): OBJ | undefined {
    return this._wallcells[x]?.[y];
  }

  private doorAt(x: number, y: number): Building | undefined {
    const cell = this.cellAt(x, y);
    return cell?.type === OBJ.DOOR ? cell.building : undefined;
  }
}
