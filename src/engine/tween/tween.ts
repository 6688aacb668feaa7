/*
 * Makes a motion for a target, which still has to be started, and stops all that a target has,
 * resting ones included.
 */
import { Motion } from './Motion';
import { motions } from './motions';

/** `tween(node).to(0.3, { x: 10 }, ease.quadOut).delay(0.5).call(done).start()` */
export function tween<T extends object>(target: T): Motion<T> {
  return new Motion(target);
}

export function stopTweens(target: object): void {
  for (const motion of motions.of(target)) motion.stop();
}
