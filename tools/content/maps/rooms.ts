import { type Cell, isInside, isSmallRoom, type Plan } from './Plan';
import type { Problem } from './Problem';
import { pieceOf } from './walls';

/** Beds and doors stand free, and the door layer shows the doors that there are. */
export function* overlapProblems({ cells }: Plan): Iterable<Problem> {
  for (const cell of cells) {
    const { layers, ground } = cell;
    if (layers.has('wall') && layers.has('bed')) yield { layer: 'bed', cell, reason: 'this bed stands in a wall' };
    if (layers.has('wall') && ground === 'door') yield { layer: 'wall', cell, reason: 'this wall fills a door' };
    if (layers.has('bed') && ground === 'door') yield { layer: 'bed', cell, reason: 'this bed stands in a door' };
    if (layers.has('door') && ground !== 'door') yield { layer: 'door', cell, reason: 'no door object lies here' };
    if (!layers.has('door') && ground === 'door') yield { layer: 'door', cell, reason: 'the door here is not shown' };
  }
}

/** There is a picture for every wall. */
export function* wallProblems(plan: Plan): Iterable<Problem> {
  for (const cell of plan.cells) {
    if (cell.ground !== 'wall' || pieceOf(plan, cell)) continue;
    yield { layer: 'wall', cell, reason: 'a wall has to go on at two sides or more' };
  }
}

/** A room has walls all around, a door and a bed. */
export function* roomProblems(plan: Plan): Iterable<Problem> {
  const layer = 'roomfloor';
  for (const { cells, beds, doors } of roomsOf(plan)) {
    const [first] = cells;
    for (const cell of cells) {
      const open = plan.around(cell).find(({ ground }) => ground === 'corridor' || ground === 'outside');
      if (open) yield { layer, cell, reason: `the room is open here, to cell ${open.x}, ${open.y}` };
    }
    if (!doors.length) yield { layer, cell: first, reason: 'this room has no door' };
    if (!beds.length && !cells.some(isSmallRoom)) yield { layer, cell: first, reason: 'this room has no bed' };
  }
}

export interface Room {
  /** Its floor, also that under the beds. */
  readonly cells: readonly Cell[];
  readonly beds: readonly Cell[];
  readonly doors: readonly Cell[];
}

/** Two rooms that share a door are one to the game. */
export function roomsOf(plan: Plan): Room[] {
  const rooms: Room[] = [];
  for (const cell of plan.cells.filter(isInside)) {
    if (rooms.some(({ cells }) => cells.includes(cell))) continue;
    const reached = [...plan.reach(cell, (next) => isInside(next) || next.ground === 'door')];
    rooms.push({
      cells: reached.filter(isInside),
      beds: reached.filter(({ ground }) => ground === 'bed'),
      doors: reached.filter(({ ground }) => ground === 'door'),
    });
  }
  return rooms;
}

/** The rooms that one can sleep in, in the game's order: by their first beds, read like the lines of a page. */
export function bedroomsOf(plan: Plan): Room[] {
  const rooms = roomsOf(plan);
  const beds = plan.cells.filter(({ ground }) => ground === 'bed');
  return [...new Set(beds.flatMap((bed) => rooms.filter((room) => room.beds.includes(bed))))];
}

/** The cells of a room that can be built on from the start. */
export function freeCells(plan: Plan, { cells }: Room): Cell[] {
  const taken = ['buildid', 'unlock', 'lock'].flatMap((property) => plan.marked(property));
  return cells.filter((cell) => cell.ground === 'room' && !taken.includes(cell));
}
