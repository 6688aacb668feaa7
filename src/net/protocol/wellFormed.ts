import { VELOCITY } from '../../foundation/define/GameDefine';
import type { ActionPayload } from './messages';

/** Whether a client of ours could have written these numbers. The room server asks, and then every client's match. */
export function isWellFormed({ x, y, id, vx, vy, param1 }: ActionPayload): boolean {
  return [x, y, id, vx, vy, param1].every(isInt32) && Math.abs(vx) <= VELOCITY && Math.abs(vy) <= VELOCITY;
}

export function isInt32(value: unknown): boolean {
  return typeof value === 'number' && (value | 0) === value;
}
