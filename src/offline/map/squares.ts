import { findSquares } from '../../tables/squares';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';

/** The squares of equal buildings on a room's floor, of those that count. */
export function squaresIn(
  room: RoomRecord,
  side: number,
  counts: (building: BuildingBase) => boolean,
): BuildingBase[][] {
  const candidates = RoomUtils.getBuildingAll(room).filter(
    (building) => counts(building) && RoomUtils.getRoomCellInfo(building),
  );
  candidates.sort((a, b) => a.x - b.x || a.y - b.y);
  return findSquares(candidates, side);
}
