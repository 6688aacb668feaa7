import { isSameCell } from '../../src/foundation/grid/Cell';
import { randArray } from '../../src/foundation/utils/picks';
import type { BuildingBase } from '../../src/offline/actors/buildings/BuildingBase';
import type { Role } from '../../src/offline/actors/roles/Role';
import { RoomUtils } from '../../src/offline/map/RoomUtils';
import type { RoomRecord } from '../../src/offline/map/rooms';
import { BuildingMgr } from '../../src/tables/BuildingMgr';
import { worthStanding } from './Plan';

/** Among empty rooms a player takes one of the nearest, as it comes. */
const NEAR_ROOMS = 3;

/**
 * The bed to run for. A player stays with his choice while he can be the first there. After a dance he goes for the
 * best room that he can get.
 */
export function chooseBed(mine: Role, chosen: BuildingBase | undefined): BuildingBase | undefined {
  const { map } = mine;
  const steps = (bed: BuildingBase): number => map.getPath(map.cellOf(mine), bed).length;
  const isToBeHad = (bed: BuildingBase): boolean =>
    !bed.role && !bed.isKilled && (!bed.room.isLock || isIn(mine, bed.room));
  const isSafe = (bed: BuildingBase): boolean => isIn(mine, bed.room) || steps(bed) < stepsOfRival(mine, bed.room);
  if (chosen && isToBeHad(chosen) && isSafe(chosen)) return chosen;

  const free = map
    .getRooms()
    .flatMap((room) => RoomUtils.getRoomBeds(room).find(isToBeHad) ?? [])
    .sort((a, b) => steps(a) - steps(b));
  const safe = free.filter(isSafe);
  if (!mine.bedInCount) return randArray(safe.slice(0, NEAR_ROOMS)) ?? free[0];
  const worth = (bed: BuildingBase): number => worthStanding(bed.room.buildings.flat(), BuildingMgr.inst);
  return safe.sort((a, b) => worth(b) - worth(a))[0] ?? free[0];
}

function isIn(mine: Role, { cells, beds }: RoomRecord): boolean {
  const here = mine.map.cellOf(mine);
  return [...cells, ...beds].some((cell) => isSameCell(cell, here));
}

/** How far the nearest of the roommates who run for this room still has to go. */
function stepsOfRival({ map }: Role, room: RoomRecord): number {
  const rivals = map.players.filter(({ pathPoints, nextPos }) => {
    const goal = pathPoints.at(-1) ?? nextPos;
    return goal && room.beds.some((bed) => isSameCell(bed, map.cellOf(goal)));
  });
  return Math.min(...rivals.map((rival) => rival.pathPoints.length));
}
