import { BUILD, GRID_OUT_CELLS } from '../../foundation/define/GameDefine';
import { type Cell, cellAt } from '../../foundation/grid/Cell';
import type { PlayedBuilding } from '../playedThings';

/** Whether this cannon is one of eight that stand all around one of these beds. */
export function closesRing(cannon: PlayedBuilding, beds: readonly PlayedBuilding[]): boolean {
  const cannons = cannon.room.buildings[BUILD.CANNON] ?? [];
  const isArmed = ({ x, y }: Cell): boolean => cannons.some((one) => one.x === x && one.y === y);
  return beds.some((bed) => {
    const ring = GRID_OUT_CELLS.map(({ x, y }) => cellAt(bed.x + x, bed.y + y));
    return ring.some(({ x, y }) => x === cannon.x && y === cannon.y) && ring.every(isArmed);
  });
}
