import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import type { Point } from '../../foundation/grid/Cell';
import type { MapMgr } from '../map/MapMgr';

/** Who is moved by the player's thumb. */
export interface Steered extends Point {
  readonly map: MapMgr;
  /** Degrees: 0 is to the right, 90 up. */
  readonly angle: number;
  isBlockedBy(column: number, row: number): boolean;
}

/** How far ahead walls are felt for. No step is longer, or a long frame would jump over one. */
const REACH = CELL_WIDTH / 2;

/** Each axis is tried by itself, so that one slides along a wall. */
export function steer(actor: Steered, distance: number): void {
  const { map } = actor;
  const radians = (actor.angle * Math.PI) / 180;
  const steps = Math.ceil(distance / REACH);
  const dx = (Math.cos(radians) * distance) / steps;
  const dy = (Math.sin(radians) * distance) / steps;
  for (let step = 0; step < steps; step++) {
    const row = map.indexY(actor.y);
    if (dx && !actor.isBlockedBy(map.indexX(actor.x + dx + Math.sign(dx) * REACH), row)) actor.x += dx;
    // The column that it has reached by now, or a slanting step could end in the corner of a wall, where no ghost gets.
    const column = map.indexX(actor.x);
    if (dy && !actor.isBlockedBy(column, map.indexY(actor.y + dy + Math.sign(dy) * REACH))) actor.y += dy;
  }
}
