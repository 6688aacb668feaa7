import { xy2Index } from '../../foundation/utils/geometry';
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import { RoomUtils } from './RoomUtils';
import type { RoomRecord } from './rooms';

/**
 * The squares of equal buildings on a room's floor, none of which is in two. Squares are sought, and their buildings
 * listed, column by column from the top left.
 */
export function findSquares(
  room: RoomRecord,
  side: number,
  counts: (building: BuildingBase) => boolean,
): BuildingBase[][] {
  const candidates = RoomUtils.getBuildingAll(room).filter(
    (building) => counts(building) && RoomUtils.getRoomCellInfo(building),
  );
  candidates.sort((a, b) => a.x - b.x || a.y - b.y);
  const free = new Map(candidates.map((building) => [xy2Index(building.x, building.y), building]));
  const squares: BuildingBase[][] = [];
  for (const corner of candidates) {
    const square: BuildingBase[] = [];
    while (square.length < side * side) {
      const next = free.get(xy2Index(corner.x + Math.floor(square.length / side), corner.y + (square.length % side)));
      if (next?.config.id !== corner.config.id) break;
      square.push(next);
    }
    if (square.length < side * side) continue;
    for (const { x, y } of square) free.delete(xy2Index(x, y));
    squares.push(square);
  }
  return squares;
}
