import { DIR } from '../../../src/foundation/define/GameDefine';
import { isDoor, isInside, isSmallRoom, type Plan } from './Plan';
import type { Problem } from './Problem';

const OPPOSITE: Readonly<Record<number, DIR>> = {
  [DIR.RIGHT]: DIR.LEFT,
  [DIR.UP]: DIR.DOWN,
  [DIR.LEFT]: DIR.RIGHT,
  [DIR.DOWN]: DIR.UP,
};

/** A door leads from the corridor into a room, and slides over the wall beside it when it opens. */
export function* doorProblems(plan: Plan): Iterable<Problem> {
  const doors = plan.marks.filter(isDoor);
  for (const door of doors) {
    const [slides, inwards] = [Number(door.properties.direction), Number(door.properties.arrowhead)];
    const outwards = OPPOSITE[inwards];
    if (!(slides in OPPOSITE) || !outwards) continue;
    const tell = (reason: string): Problem => ({ layer: 'objects', cell: door, reason });

    if (!isInside(plan.beside(door, inwards))) yield tell('the "arrowhead" of this door points into no room');
    const outside = plan.beside(door, outwards);
    // A door with a size of its own may lead from one part of a room to the next.
    const isBetweenParts = door.properties.size && isInside(outside);
    if (outside?.ground !== 'corridor' && !isBetweenParts) yield tell('outside this door is no corridor');
    if (plan.beside(door, slides)?.ground !== 'wall') {
      yield tell('the "direction" in which this door opens leads to no wall');
    }
  }

  // An online map's file says which door is the small room's.
  const hasSmallRoom = !plan.roomType && plan.cells.some(isSmallRoom);
  const last = doors.at(-1);
  if (hasSmallRoom && last && !isSmallRoom(plan.beside(last, Number(last.properties.arrowhead)))) {
    yield { layer: 'objects', cell: last, reason: 'the last door in the list has to be that of the small room' };
  }
}
