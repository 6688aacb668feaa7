import { VELOCITY } from '../../foundation/define/GameDefine';
import type { ActionPayload } from './messages';

/** The joystick always gives the full speed. Its parts are rounded, so together they may be a little more. */
const MOST_SPEED = VELOCITY + 1;

/** Whether a client of ours could have written these numbers. The room server asks, and then every client's match. */
export function isWellFormed({ x, y, id, vx, vy, param1 }: ActionPayload): boolean {
  if (![x, y, id, vx, vy, param1].every(isInt32)) return false;
  return Math.max(Math.abs(vx), Math.abs(vy)) <= VELOCITY && vx * vx + vy * vy <= MOST_SPEED * MOST_SPEED;
}

export function isInt32(value: unknown): boolean {
  return typeof value === 'number' && (value | 0) === value;
}
