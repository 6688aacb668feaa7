import type { Building } from '../../../src/lockstep/actors/building/Building';
import type { Role } from '../../../src/lockstep/actors/role/Role';
import { LogicRoomUtils } from '../../../src/lockstep/core/LogicRoom';

/** A bed beside a friend's is worth so many more steps, since all in a room get what each of them earns. */
const STEPS_FOR_A_FRIEND = 20;

export function isToBeHad(bed: Building): boolean {
  return !bed.isSleep && !bed.isKilled;
}

/** The nearest, but friends move in together. In a duel each keeps to himself. */
export function chooseBed({ core }: Role, stepsTo: (bed: Building) => number): Building | undefined {
  const beds = core.board.rooms.flatMap((room) => {
    const friends = LogicRoomUtils.getRoomRoles(room).length;
    if (core.isSoleMode && friends) return [];
    return LogicRoomUtils.getRoomBeds(room)
      .filter(isToBeHad)
      .map((bed) => ({ bed, effort: stepsTo(bed) - (friends ? STEPS_FOR_A_FRIEND : 0) }));
  });
  return beds.filter(({ effort }) => Number.isFinite(effort)).sort((a, b) => a.effort - b.effort)[0]?.bed;
}
