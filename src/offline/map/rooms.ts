import { BUILD, DIR, ROOM_TILE } from '../../foundation/define/GameDefine';
import { type Cell, cellAt, isSameCell } from '../../foundation/grid/Cell';
import { xy2Index } from '../../foundation/utils/geometry';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { DoorMark, InitialBuilding, MapLayout } from './MapLayout';

/**
 * A room can be divided into zones. Cells, beds and doors carry the `size` of theirs, and a sleeper owns what stands in
 * the zone of his bed.
 */
export interface RoomCell extends Cell {
  readonly size: number;
  /** A cell of the small room. */
  readonly state?: boolean;
}

export interface RoomDoor extends DoorMark {
  /** The door of the small room. */
  readonly state?: boolean;
}

export interface RoomBed extends Cell {
  readonly camp: number | undefined;
  readonly size: number | undefined;
  /** What the room has for free once somebody lies down in it. */
  readonly initBuilds: readonly InitialBuilding[];
}

export interface RoomRecord {
  /** The place of its first bed among the map's beds. */
  readonly id: number;
  /** The floor, and the walls around it: the nearest to the first door come first. */
  readonly cells: readonly RoomCell[];
  readonly walls: readonly Cell[];
  readonly doors: readonly RoomDoor[];
  readonly beds: readonly RoomBed[];
  /** A list for each group. */
  readonly buildings: readonly BuildingBase[][];
  /** Somebody sleeps in it. */
  isLock: boolean;
}

interface Outline {
  cells: RoomCell[];
  doors: RoomDoor[];
  readonly walls: Cell[];
  readonly beds: Cell[];
}

/** Finds the rooms by walking out from each bed. A small room is part of the first one. */
export function findRooms(layout: MapLayout, hasSmallRoom: boolean): RoomRecord[] {
  const rooms: RoomRecord[] = [];
  for (const [id, first] of layout.beds.entries()) {
    if (rooms.some((room) => room.beds.some((bed) => isSameCell(bed, first)))) continue;
    const outline = getRoomCells(layout, first);
    if (hasSmallRoom && id === 0) addSmallRoom(outline, layout);
    const { cells, walls, doors, beds } = outline;
    const initBuilds = layout.initialBuildings.filter((building) => cells.some((cell) => isSameCell(cell, building)));
    const door = doors[0] ?? first;
    const nearestFirst = (a: Cell, b: Cell): number => stepsBetween(a, door) - stepsBetween(b, door);
    rooms.push({
      id,
      cells: cells.sort(nearestFirst),
      walls: walls.sort(nearestFirst),
      doors,
      beds: beds.map((bed) => ({
        ...bed,
        camp: layout.camps[bed.x]?.[bed.y],
        size: layout.sizes[bed.x]?.[bed.y],
        initBuilds,
      })),
      buildings: Array.from({ length: BUILD.END }, () => []),
      isLock: false,
    });
  }
  return rooms;
}

/** Along rows and columns, as if there were no walls. */
export function stepsBetween(a: Cell, b: Cell): number {
  return Math.abs(a.x - b.x) + Math.abs(a.y - b.y);
}

/** The order of the neighbours decides which door is the first and which zone a cell falls to. */
function getRoomCells(layout: MapLayout, bed: Cell): Outline {
  const outline: Outline = { cells: [], doors: [], walls: [], beds: [] };
  const seen = new Set<number>();

  const passDoor = (door: DoorMark): void => {
    const { x, y, arrow } = door;
    const size = door.size || 1;
    const beyond = (inward: DIR): number => (!door.size && arrow === inward ? size - 1 : size);
    outline.doors.push({ ...door, size });
    visit(x + 1, y, beyond(DIR.LEFT));
    visit(x - 1, y, beyond(DIR.RIGHT));
    visit(x, y - 1, beyond(DIR.DOWN));
    visit(x, y + 1, beyond(DIR.UP));
  };

  const visit = (x: number, y: number, size: number): void => {
    if (layout.tiles[x]?.[y] === undefined || seen.has(xy2Index(x, y))) return;
    seen.add(xy2Index(x, y));
    const cell = cellAt(x, y);
    const door = layout.doors.findLast((other) => isSameCell(other, cell));
    if (door) return passDoor(door);
    if (layout.beds.some((other) => isSameCell(other, cell))) outline.beds.push(cell);
    else if (layout.tiles[x][y] === ROOM_TILE) outline.cells.push({ ...cell, size });
    else {
      if (layout.walls[x]?.[y]) outline.walls.push(cell);
      return;
    }
    visit(x - 1, y, size);
    visit(x + 1, y, size);
    visit(x, y - 1, size);
    visit(x, y + 1, size);
  };

  visit(bed.x, bed.y, layout.sizes[bed.x]?.[bed.y] || 1);
  return outline;
}

/** Its door and its cells come last, and once, even where the walk from the bed has reached them. */
function addSmallRoom(outline: Outline, { doors, smallRoomCells }: MapLayout): void {
  const door = doors.at(-1);
  if (!door) return;
  const isOutside = (cell: Cell): boolean => !smallRoomCells.some((small) => isSameCell(small, cell));
  outline.doors = [...outline.doors.filter((other) => !isSameCell(other, door)), { ...door, size: 1, state: true }];
  const small = smallRoomCells.map((cell) => ({ ...cell, size: 1, state: true }));
  outline.cells = [...outline.cells.filter(isOutside), ...small];
}
