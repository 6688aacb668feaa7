import { BUILD, CELL_WIDTH, CORRIDOR_TILE, GRID_CELLS, OBJ } from '../../foundation/define/GameDefine';
import { type Cell, cellAt, type Point } from '../../foundation/grid/Cell';
import { RememberedPaths } from '../../foundation/grid/RememberedPaths';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import { type Grid, MapLayout, setAt } from './MapLayout';
import type { MapMgr } from './MapMgr';
import type { OfflineMapFile } from './OfflineMapFile';
import { RoomUtils } from './RoomUtils';
import { findRooms, type RoomRecord } from './rooms';

const NO_MAP: OfflineMapFile = { width: 0, height: 0, layers: [] };

/** Left, right, below, above. */
const SIDES = [cellAt(-1, 0), cellAt(1, 0), cellAt(0, 1), cellAt(0, -1)];

/**
 * The map of one game: its rooms, what stands on each cell and where one can walk. Cells count rows from the top; actors
 * have their places in pixels, with y up.
 */
export class Board {
  readonly layout: MapLayout;
  readonly rooms: readonly RoomRecord[];
  /** Only walls stand in them: doors and buildings are what a ghost meets on its way. */
  readonly paths: RememberedPaths;
  private readonly _walkCells: Grid<OBJ>;
  private readonly _buildingCells: Grid<BuildingBase | undefined>;

  constructor(
    private readonly map: MapMgr,
    file = NO_MAP,
    { hasFog = false, hasSmallRoom = false } = {},
  ) {
    const layout = new MapLayout(file, hasFog);
    this.layout = layout;
    this.rooms = findRooms(layout, hasSmallRoom);
    this._buildingCells = layout.grid(() => undefined);
    this._walkCells = layout.grid<OBJ>((x, y) => (layout.walls[x]?.[y] ? OBJ.WALL : OBJ.FLOOR));
    for (const home of layout.ghostHomes) setAt(this._walkCells, home, OBJ.HOME);
    // A copy: what changes on these cells later stands in nobody's way.
    const codes = this._walkCells.map((column) => [...column]);
    this.paths = new RememberedPaths(codes, false);
    for (const cell of layout.lockCells) setAt(this._walkCells, cell, OBJ.UNLOCK);
  }

  cellX(column: number): number {
    return column * CELL_WIDTH;
  }

  cellY(row: number): number {
    return (this.layout.height - 1 - row) * CELL_WIDTH;
  }

  indexX(x: number): number {
    // Adding 0 turns -0 into 0.
    return Math.round(x / CELL_WIDTH) + 0;
  }

  indexY(y: number): number {
    return this.layout.height - 1 - Math.round(y / CELL_WIDTH);
  }

  has({ x, y }: Cell): boolean {
    return this._walkCells[x]?.[y] !== undefined;
  }

  walkCode(x: number, y: number): OBJ | undefined {
    return this._walkCells[x]?.[y];
  }

  /** A wall stays a wall, whatever is put on it or taken off. */
  setWalkCode(cell: Cell, code: OBJ): void {
    if (this.walkCode(cell.x, cell.y) !== OBJ.WALL) setAt(this._walkCells, cell, code);
  }

  buildingAt(x: number, y: number): BuildingBase | undefined {
    return this._buildingCells[x]?.[y];
  }

  setBuilding(cell: Cell, building: BuildingBase | undefined): void {
    setAt(this._buildingCells, cell, building);
  }

  /** Whether the cell stops the player. Buildings stop only the ghost that he plays in the double mode. */
  isWall(x: number, y: number): boolean {
    const code = this.walkCode(x, y);
    if (code === undefined) return true;
    if (code === OBJ.HOME) return false;
    if (!this.map.isGhostState) return code !== OBJ.FLOOR && code !== OBJ.BUILDING && code !== OBJ.UNLOCK;
    const building = this.buildingAt(x, y);
    return building && !building.isKilled ? !building.isOpenDoor : code === OBJ.WALL;
  }

  /** A door next to this place whose room is still to be had. */
  contactDoor(at: Readonly<Point>): BuildingBase | undefined {
    return this.findAround(at, isUnlockedDoor);
  }

  /** A bed next to this place in which nobody sleeps. */
  contactBed(at: Readonly<Point>): BuildingBase | undefined {
    return this.findAround(at, RoomUtils.isFreeBed);
  }

  /** The free piece of corridor beside a door. */
  getOutCell(door: Cell): Cell | undefined {
    const beside = SIDES.map(({ x, y }) => cellAt(door.x + x, door.y + y));
    return beside.find(({ x, y }) => this.layout.tiles[x]?.[y] === CORRIDOR_TILE && !this.buildingAt(x, y));
  }

  private findAround(at: Readonly<Point>, isMeant: (building: BuildingBase) => boolean): BuildingBase | undefined {
    const column = this.indexX(at.x);
    const row = this.indexY(at.y);
    for (const { x, y } of GRID_CELLS) {
      const building = this.buildingAt(column + x, row + y);
      if (building && isMeant(building)) return building;
    }
    return undefined;
  }
}

function isUnlockedDoor(building: BuildingBase): boolean {
  return building.group_id === BUILD.DOOR && !building.room.isLock;
}
