import type { GroupType } from '../../foundation/define/LogicDefine';
import type { Cell } from '../../foundation/grid/Cell';
import type { Monster } from '../actors/monster/Monster';
import type { GameCore } from '../GameCore';
import { type LogicPoint, LogicUtils } from '../tools/LogicUtils';

/** How turrets find ghosts. One without a target asks at every step, so finding nothing must cost little. */

const NONE: readonly Monster[] = [];

/** The nearest ghost; of two, the earlier in the list. */
export function searchGhostMinDis({ monsters }: GameCore, point: LogicPoint): Monster | undefined {
  if (!monsters.count) return undefined;
  let nearest: Monster | undefined;
  let least = Number.POSITIVE_INFINITY;
  const { places } = monsters;
  for (let i = 0; i < places.length; i++) {
    const ghost = places[i];
    if (!ghost) continue;
    const dx = ghost.x - point.x;
    const dy = ghost.y - point.y;
    const distance = dx * dx + dy * dy;
    if (distance >= least) continue;
    nearest = ghost;
    least = distance;
  }
  return nearest;
}

/** For the screens, since `len` is a root: the ghosts that a camp may shoot at, the nearest one, and how far it is. */
export function search1v1GhostMinDis(
  core: GameCore,
  point: LogicPoint,
  camp: GroupType | undefined,
): { readonly ghost: Monster | undefined; readonly len: number; readonly ghosts: readonly Monster[] } {
  const ghosts = [...core.monsters].filter((ghost) => !core.isSoleMode || ghost.ghostKingGroup !== camp);
  const distances = ghosts.map((ghost) => LogicUtils.lenPow(ghost, point));
  const least = Math.min(...distances);
  return { ghost: ghosts[distances.indexOf(least)], len: Math.sqrt(least), ghosts };
}

/** So many of the other camp's ghosts within the circle, the farthest first. */
export function searchMoreGhostMinDis(
  { monsters, rand }: GameCore,
  cell: Cell,
  count: number,
  radius: number,
  camp: GroupType | undefined,
): readonly Monster[] {
  if (!monsters.count) return NONE;
  let found: Monster[] | undefined;
  const { places } = monsters;
  for (let i = 0; i < places.length; i++) {
    const ghost = places[i];
    if (!ghost || ghost.ghostKingGroup === camp || cellsPow(ghost, cell) > radius * radius) continue;
    found ??= [];
    found.push(ghost);
  }
  return found ? rand.sort(found, (a, b) => cellsPow(b, cell) - cellsPow(a, cell)).slice(0, count) : NONE;
}

function cellsPow(ghost: Monster, cell: Cell): number {
  const dx = LogicUtils.logicToIndex(ghost.x) - cell.x;
  const dy = LogicUtils.logicToIndex(ghost.y) - cell.y;
  return dx * dx + dy * dy;
}
