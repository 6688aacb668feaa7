import type { Point } from '../../src/engine/tree/geometry';
import { CELL_WIDTH } from '../../src/foundation/define/GameDefine';

/** The camera circles around the player's door, as under a restless finger. */
export const CIRCLE = { pixels: 1.5 * CELL_WIDTH, frames: 240 };

export function circling({ x, y }: Readonly<Point>, frame: number): Point {
  const turn = (2 * Math.PI * frame) / CIRCLE.frames;
  return { x: x + CIRCLE.pixels * Math.cos(turn), y: y + CIRCLE.pixels * Math.sin(turn) };
}
