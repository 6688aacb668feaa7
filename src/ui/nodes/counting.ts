/*
 * Counts a label by a repeating timer. The start number shows at once, each tick adds the same
 * increment, and the last tick shows the exact end and calls the handler.
 */
import { Label } from '../../engine/text/Label';
import type { Node } from '../../engine/tree/Node';
import type { Handler } from '../../foundation/Handler';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { Utils } from '../../foundation/utils/Utils';

const STEPS = 5;
const INTERVAL = 0.1;

/** The node's label counts from one number to another, within a template if there is one. */
export function rollLabCount(
  node: Node,
  from: number,
  to: number,
  steps?: number | null,
  interval?: number | null,
  done?: Handler<[Label]> | null,
  template?: string,
): void {
  const label = node.get(Label);
  if (!label) return;
  const times = steps || STEPS;
  // Rounding down keeps the increment whole; from 10 to 0 in 3 steps it is -4.
  const increment = Math.floor((to - from) / times);
  const show = (value: number): void => {
    label.text = template ? Utils.fmt(template, value) : String(value);
  };
  let step = 0;
  show(from);
  TimerMgr.inst.loopTimes(interval || INTERVAL, times, () => {
    step++;
    const isLast = step === times;
    show(isLast ? to : from + step * increment);
    if (isLast) done?.exec(label);
  });
}
