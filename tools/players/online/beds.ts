import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';

export function isToBeHad(bed: Building): boolean {
  return !bed.isSleep && !bed.isKilled;
}

/** The one that the friends have agreed on, or else the nearest. In a duel each keeps to himself. */
export function chooseBed(mine: Role, stepsTo: (bed: Building) => number): Building | undefined {
  const { core } = mine;
  const rooms = core.board.rooms.filter((room) => !core.isSoleMode || !LogicRoomUtils.getRoomRoles(room).length);
  const [nearest] = rooms
    .flatMap((room) => LogicRoomUtils.getRoomBeds(room).filter(isToBeHad))
    .sort((a, b) => stepsTo(a) - stepsTo(b));
  const agreed = core.isSoleMode ? undefined : agreedBed(mine);
  return agreed && isToBeHad(agreed) ? agreed : nearest;
}

/** All in a room get what each of them earns, so friends move in together, and into the largest rooms. */
function agreedBed(mine: Role): Building | undefined {
  const { core } = mine;
  const rooms = core.board.rooms.toSorted(
    (a, b) => b.beds.length - a.beds.length || a.doors.length - b.doors.length || b.cells.length - a.cells.length,
  );
  const friends = core.roles.filter((role) => !role.isAI);
  const place = rooms.flatMap((room) => room.beds)[friends.indexOf(mine)];
  return place && core.getBuilding(place.x, place.y);
}
