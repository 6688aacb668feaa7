import type { Point } from '../tree/geometry';
import type { Sprite } from './Sprite';

/** The filled stretch of an axis as two shares of its length, the lower one first. */
export function filledStretch({ fillStart, fillRange }: Sprite): [number, number] {
  const end = fillStart + fillRange;
  const clamp = (v: number): number => Math.min(1, Math.max(0, v));
  return [clamp(Math.min(fillStart, end)), clamp(Math.max(fillStart, end))];
}

/**
 * The outline of a radial fill's sector around the node's middle, in the node's space: that point, then points on a circle that holds the node.
 * Angles run from the right, counter-clockwise, as the fill's start and range do.
 */
export function filledSector(sprite: Sprite): Point[] {
  const { node, fillStart, fillRange } = sprite;
  const range = Math.min(1, Math.max(-1, fillRange));
  const x = (0.5 - node.anchorX) * node.width;
  const y = (0.5 - node.anchorY) * node.height;
  const radius = 2 * Math.hypot(node.width, node.height);
  const steps = Math.max(1, Math.ceil(Math.abs(range) * 16));
  const points: Point[] = [{ x, y }];
  for (let i = 0; i <= steps; i++) {
    const a = (fillStart + (range * i) / steps) * 2 * Math.PI;
    points.push({ x: x + Math.cos(a) * radius, y: y + Math.sin(a) * radius });
  }
  return points;
}
