/*
 * Plays a short floor effect from borrowed props: one patch of cracks and several rings, each on a
 * tween of its own that gives its prop back as the last step.
 */
import type { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import type { Point } from '../../foundation/grid/Cell';
import { borrow, giveBack } from '../field/props';

const CRACKS_SECONDS = 1.6;
/**
 * Seconds until each ring starts. A ring runs for 0.7, so they overlap, and the last ends after
 * 1.26.
 */
const RINGS = [0, 0.28, 0.56];

/** The floor cracks under a ghost of that size, and rings run over it. */
export function quake(floor: Node, at: Readonly<Point>, size: number): void {
  const cracks = borrow('effect/burstFloor', floor, at);
  cracks.scale = 0.3;
  tween(cracks)
    .to(0.15, { scale: size }, ease.backOut)
    .delay(CRACKS_SECONDS)
    .to(0.6, { opacity: 0 })
    .call(() => giveBack(cracks))
    .start();
  for (const delay of RINGS) runRing(floor, at, delay);
}

function runRing(floor: Node, at: Readonly<Point>, delay: number): void {
  const ring = borrow('effect/shockRing', floor, at);
  ring.scale = 0.4;
  // Unseen until its delay is over, or it would lie still on the floor.
  ring.opacity = 0;
  tween(ring)
    .delay(delay)
    .set({ opacity: 255 })
    .to(0.7, { scale: 5, opacity: 0 }, ease.quadOut)
    .call(() => giveBack(ring))
    .start();
}
