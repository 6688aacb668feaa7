import {
  CELL_WIDTH,
  DREAM_LOWER_HALF_TOP,
  FOG,
  GRID_OUT_CELLS,
  ROOM_GHOST_CELL,
  SMALL_ROOM_LEFT,
} from '../../../src/foundation/define/GameDefine';
import { type Cell, isSmallRoom, type Plan } from './Plan';
import type { Problem } from './Problem';
import { bedroomsOf, freeCells, roomsOf } from './rooms';

/** What the maps with something of their own need: the small room, the dream's lower half, snow and fog. */

/** It snows ten piles once four ice boxes stand in a square. */
const CELLS_FOR_SNOW = 10 + 4;

/** The game adds the small room and its one door to the first bedroom, and lets a ghost appear in it. */
export function* smallRoomProblems(plan: Plan): Iterable<Problem> {
  const layer = 'smallroom';
  if (!isSmallRoom(plan.at(ROOM_GHOST_CELL.x, ROOM_GHOST_CELL.y))) {
    yield { layer, cell: ROOM_GHOST_CELL, reason: 'a ghost appears here, so this has to be in the small room' };
  }
  const tooNear = plan.cells.find((cell) => isSmallRoom(cell) && cell.x * CELL_WIDTH < SMALL_ROOM_LEFT);
  if (tooNear) yield { layer, cell: tooNear, reason: 'the camera gets here before the small room opens' };

  for (const { cells, doors } of roomsOf(plan).filter((room) => room.cells.some(isSmallRoom))) {
    const other = cells.find((cell) => !isSmallRoom(cell) || cell.ground === 'bed');
    if (other) yield { layer, cell: other, reason: 'the small room has no bed, and is joined to no other room' };
    if (doors[1]) yield { layer: 'door', cell: doors[1], reason: 'the small room has only one door' };
  }
  for (const { beds } of bedroomsOf(plan).slice(1)) {
    yield { layer: 'bed', cell: beds[0], reason: 'who sleeps here never gets the small room' };
  }
}

export function* noSmallRoom(plan: Plan): Iterable<Problem> {
  const cell = plan.cells.find(isSmallRoom);
  if (cell) yield { layer: 'smallroom', cell, reason: 'no small room opens on this map' };
}

/** The game begins above the lower half, and there is something to gain when it opens. */
export function* dreamProblems(plan: Plan): Iterable<Problem> {
  const isBelow = ({ y }: Cell): boolean => (plan.height - 1 - y) * CELL_WIDTH < DREAM_LOWER_HALF_TOP;
  const rooms = bedroomsOf(plan);
  const neededAtOnce = [...plan.marked('peoplepoint'), ...rooms.flatMap(({ beds, doors }) => [...beds, ...doors])];
  for (const cell of neededAtOnce.filter(isBelow)) {
    yield { cell, reason: 'this is needed from the start, but lies in the lower half, which opens late' };
  }
  // A second bedroom down there would be no gain: the dream's ghosts eat empty beds long before.
  if (!rooms.some(({ cells }) => cells.some(isBelow))) {
    yield { layer: 'roomfloor', reason: 'no room reaches into the lower half' };
  }
}

export function* snowProblems(plan: Plan): Iterable<Problem> {
  for (const room of bedroomsOf(plan).filter((room) => freeCells(plan, room).length < CELLS_FOR_SNOW)) {
    const reason = `ice boxes and snow need ${CELLS_FOR_SNOW} free cells in this room`;
    yield { layer: 'roomfloor', cell: room.cells[0], reason };
  }
}

/** The boss has one home. Its ghosts appear up to a cell away from it. */
export function* bossHomeProblems(plan: Plan): Iterable<Problem> {
  const [home, ...others] = plan.marked('bosspoint');
  for (const cell of others) yield { layer: 'objects', cell, reason: 'the boss has only one home' };
  for (const cell of home ? ringOf(home) : []) {
    if (plan.at(cell.x, cell.y)?.ground === 'corridor') continue;
    yield { layer: 'floor', cell, reason: 'ghosts appear here, so this has to be corridor' };
  }
}

/** All fog can be dug away, cell by cell, and takes all clouds with it. There is a price for so many cells. */
export function* fogProblems(plan: Plan, prices: number): Iterable<Problem> {
  const layer = 'objects';
  const fog = plan.marked('lock');
  const diggable = new Set(plan.marked('lock', FOG.EXCAVATE));
  if (!diggable.size) yield { layer, reason: 'there is no fog to begin digging at ("lock" 1)' };
  if (fog.length > prices) yield { layer, cell: fog[prices], reason: `only ${prices} cells of fog have a price` };

  for (const cell of diggable) {
    for (const { x, y } of ringOf(cell)) {
      const next = plan.at(x, y);
      if (next && fog.includes(next)) diggable.add(next);
    }
  }
  for (const cell of fog) {
    if (cell.ground !== 'room') yield { layer, cell, reason: 'fog has to lie on a room cell' };
    else if (diggable.size && !diggable.has(cell)) yield { layer, cell, reason: 'no digging leads to this fog' };
  }
  for (const cell of plan.marks.filter(({ properties }) => properties.cloud)) {
    if (plan.marked('cloudid', Number(cell.properties.cloud)).some((lifter) => fog.includes(lifter))) continue;
    yield { layer, cell, reason: 'no fog takes this cloud with it ("cloudid")' };
  }
}

export function* noFog(plan: Plan): Iterable<Problem> {
  const [cell] = [...plan.marked('lock'), ...plan.marked('cloud')];
  if (cell) yield { layer: 'objects', cell, reason: 'only the boss has fog and clouds' };
}

const ringOf = (cell: Cell) => GRID_OUT_CELLS.map(({ x, y }) => ({ x: cell.x + x, y: cell.y + y }));
