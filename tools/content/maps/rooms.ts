import { type Cell, isInside, type Plan } from './Plan';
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
  for (const room of roomsOf(plan)) {
    const cells = [...room];
    const [first] = cells;
    for (const cell of cells.filter(isInside)) {
      const open = plan.around(cell).find(({ ground }) => ground === 'corridor' || ground === 'outside');
      if (open) yield { layer, cell, reason: `the room is open here, to cell ${open.x}, ${open.y}` };
    }
    if (!cells.some(({ ground }) => ground === 'door')) yield { layer, cell: first, reason: 'this room has no door' };
    const needsBed = !cells.some(({ layers }) => layers.has('smallroom'));
    if (needsBed && !cells.some(({ ground }) => ground === 'bed')) {
      yield { layer, cell: first, reason: 'this room has no bed' };
    }
  }
}

/** Rooms with the doors that lead into them. Two that share a door are one to the game. */
function roomsOf(plan: Plan): Set<Cell>[] {
  const rooms: Set<Cell>[] = [];
  for (const cell of plan.cells.filter(isInside)) {
    if (rooms.some((room) => room.has(cell))) continue;
    rooms.push(plan.reach(cell, (next) => isInside(next) || next.ground === 'door'));
  }
  return rooms;
}
