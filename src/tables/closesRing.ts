/*
 * Tells whether a cannon is part of a complete ring around a bed, by comparing its cell and the
 * cells around each bed with the room's cannons.
 */
import { BUILD, GRID_OUT_CELLS } from '../foundation/define/GameDefine';
import { type Cell, cellAt } from '../foundation/grid/Cell';

type Place = Pick<Cell, 'x' | 'y'>;

interface Furniture extends Place {
  readonly config: { readonly group_id: BUILD };
  readonly room: { readonly buildings: readonly (readonly Place[])[] };
}

/** Whether this is a cannon, and one of eight that stand all around one of these beds. */
export function closesRing(building: Furniture, beds: readonly Place[]): boolean {
  if (building.config.group_id !== BUILD.CANNON) return false;
  const cannons = building.room.buildings[BUILD.CANNON] ?? [];
  const isArmed = ({ x, y }: Cell): boolean => cannons.some((one) => one.x === x && one.y === y);
  return beds.some((bed) => {
    // The offsets are added to the bed's own cell: a bed at 4, 4 with the offset 1, 0 gives 5, 4.
    const ring = GRID_OUT_CELLS.map(({ x, y }) => cellAt(bed.x + x, bed.y + y));
    // A full ring that this cannon isn't part of doesn't count.
    return ring.some(({ x, y }) => x === building.x && y === building.y) && ring.every(isArmed);
  });
}
