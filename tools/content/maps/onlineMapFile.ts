/*
 * Turns a plan of the editor into the map file that the online game reads. Two grids are filled
 * cell by cell, one with pictures and one with codes for what a cell is, while rooms, doors, beds
 * and homes become lists. The plan is only read, and its marks are looked up by cell and property
 * name. Distances and neighbours are worked out in the editor's rows; cells are turned over as
 * they are written out.
 */
import { floorTiles } from '../../../content/art/map/wallPieces';
import { OBJ } from '../../../src/foundation/define/GameDefine';
import { cellAt, type Cell as FileCell } from '../../../src/foundation/grid/Cell';
import type { FogCell, MapDoor, MapRoom, OnlineMapFile } from '../../../src/lockstep/OnlineMapFile';
import { type Cell, isSmallRoom, type Plan } from './Plan';
import { type Room, roomsOf } from './rooms';
import { pieceOf } from './walls';

/**
 * Homes and unlock cells are missing here because they come from marks, not from the ground;
 * `codeOf` asks for those first.
 */
const CODES: Readonly<Record<Cell['ground'], OBJ>> = {
  outside: OBJ.WALL,
  wall: OBJ.WALL,
  corridor: OBJ.FLOOR,
  room: OBJ.ROOM_FLOOR,
  bed: OBJ.BED,
  door: OBJ.DOOR,
};

/** The editor counts rows from the top, and the online scene draws row 0 at the bottom: so the rows are turned over. */
export function turnedOver({ height }: Plan, { x, y }: Pick<Cell, 'x' | 'y'>): FileCell {
  // In a plan 6 rows high, row 3 becomes 6 - 1 - 3 = 2. Turning 2 over gives 3 again, so the same
  // function also leads from the game's cells back to the editor's.
  return cellAt(x, height - 1 - y);
}

export function isSmallDoor(plan: Plan, cell: Cell): boolean {
  return cell.ground === 'door' && plan.around(cell).some(isSmallRoom);
}

export function onlineMapFile(plan: Plan): OnlineMapFile {
  const { width, height } = plan;
  const place = (cell: Cell): FileCell => turnedOver(plan, cell);
  // The outer list holds columns and the inner one rows from the bottom, so a cell is found as
  // `[x][y]`. Both indexes stay inside the plan, which is what the cast relies on.
  const grid = <T>(read: (cell: Cell) => T): T[][] =>
    Array.from({ length: width }, (_, x) =>
      Array.from({ length: height }, (_, y) => read(plan.at(x, height - 1 - y) as Cell)),
    );
  const arrRooms = roomsOf(plan).map((room, id) => mapRoom(plan, room, id));
  // Without a locked cell this is 0, and spreading 0 adds no fields: the file then has neither
  // `fogCells` nor `clouds`, even if clouds are painted.
  const fog = plan.marked('lock').length && {
    fogCells: grid((cell) => fogOf(plan, cell)),
    clouds: [plan.marked('cloud').map((cell) => ({ ...place(cell), cloudid: numberAt(plan, cell, 'cloud') ?? 0 }))],
  };
  return {
    width,
    height,
    arrRes: grid((cell) => tileOf(plan, cell)),
    arrLogic: grid((cell) => codeOf(plan, cell)),
    arrRooms,
    arrDoors: arrRooms.flatMap((room) => room.doors),
    arrBeds: plan.cells.filter(({ ground }) => ground === 'bed').map(place),
    unlocks: plan.marked('unlock').map(place),
    startPosition: plan.marked('peoplepoint').map(place)[0] ?? cellAt(0, 0),
    homes: plan.marked('bosspoint').map((cell) => ({ ...place(cell), camp: numberAt(plan, cell, 'camp') })),
    ...fog,
  };
}

function mapRoom(plan: Plan, { cells, beds, doors: found }: Room, id: number): MapRoom {
  // Distances count from the door that the ghosts come to.
  const doors = found.toSorted((a, b) => Number(isSmallDoor(plan, a)) - Number(isSmallDoor(plan, b)));
  // A room without a door is measured from its first cell instead.
  const [door = cells[0] as Cell] = doors;
  // Columns plus rows, not the way one walks: a cell 2 columns and 2 rows from the door has `len`
  // 4.
  const measured = (cell: Cell) => ({
    ...turnedOver(plan, cell),
    len: Math.abs(cell.x - door.x) + Math.abs(cell.y - door.y),
  });
  const nearestFirst = <T extends { len: number }>(list: T[]): T[] => list.sort((a, b) => a.len - b.len);
  const floor = cells.filter(({ ground }) => ground === 'room');
  // The set keeps a wall that borders several cells from being listed more than once.
  const walls = new Set(cells.flatMap((cell) => plan.around(cell)).filter(({ ground }) => ground === 'wall'));
  // Gathers the buildings of the whole room, which are then handed to its first bed only. In a
  // room without beds they are dropped.
  const initBuilds = floor.flatMap((cell) => {
    const building = numberAt(plan, cell, 'buildid');
    return building ? [{ id: building, ...turnedOver(plan, cell) }] : [];
  });
  return {
    id,
    isLock: false,
    cells: nearestFirst(
      floor.map((cell) => ({
        ...measured(cell),
        state: isSmallRoom(cell) || undefined,
        size: numberAt(plan, cell, 'size'),
      })),
    ),
    walls: nearestFirst([...walls].map(measured)),
    doors: doors.map((cell) => mapDoor(plan, cell)),
    beds: beds.map((cell, index) => ({
      ...turnedOver(plan, cell),
      ...(index === 0 && initBuilds.length ? { initBuilds } : {}),
    })),
  };
}

function mapDoor(plan: Plan, cell: Cell): MapDoor {
  return {
    ...turnedOver(plan, cell),
    dir: numberAt(plan, cell, 'direction') ?? 1,
    arrow: numberAt(plan, cell, 'arrowhead') ?? 1,
    state: isSmallDoor(plan, cell) || undefined,
  };
}

function codeOf(plan: Plan, cell: Cell): OBJ {
  // The order matters: a home or an unlock cell lies on ordinary ground, whose code would
  // otherwise win.
  if (propertyAt(plan, cell, 'bosspoint')) return OBJ.HOME;
  if (propertyAt(plan, cell, 'unlock')) return OBJ.UNLOCK;
  // Skills that aim before a door look for corridor there, but the small room's door opens on a bedroom.
  const isThreshold =
    cell.ground === 'room' && !isSmallRoom(cell) && plan.around(cell).some((next) => isSmallDoor(plan, next));
  return isThreshold ? OBJ.FLOOR : CODES[cell.ground];
}

function tileOf(plan: Plan, cell: Cell): number {
  const { lawn, corridor, doorway, room, underBed } = floorTiles;
  const tiles = { outside: lawn, wall: lawn, corridor, door: doorway, room, bed: underBed };
  // A wall for which there is no piece falls back to lawn.
  return (cell.ground === 'wall' ? pieceOf(plan, cell) : undefined) ?? tiles[cell.ground];
}

function fogOf(plan: Plan, cell: Cell): FogCell | null {
  const lock = numberAt(plan, cell, 'lock');
  return lock ? { lock, cloudid: numberAt(plan, cell, 'cloudid') ?? 0 } : null;
}

function numberAt(plan: Plan, cell: Cell, name: string): number | undefined {
  // A missing property, a text that is no number and 0 all come out as undefined, so a caller's
  // `??` replaces a 0 too.
  return Number(propertyAt(plan, cell, name)) || undefined;
}

function propertyAt({ marks }: Plan, { x, y }: Cell, name: string): string | undefined {
  // Several marks can share a cell, so the search is for the first one there that has this
  // property.
  return marks.find((mark) => mark.x === x && mark.y === y && name in mark.properties)?.properties[name];
}
