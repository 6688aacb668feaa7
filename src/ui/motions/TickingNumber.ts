import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { setLabel } from '../nodes/labels';

const SECONDS = 0.4;

/** The number of a counter, which runs to its new value instead of leaping there. */
export class TickingNumber {
  private current = 0;

  constructor(private readonly label: Node) {}

  get shown(): number {
    return this.current;
  }

  set shown(value: number) {
    this.current = value;
    setLabel(this.label, Math.round(value));
  }

  show(value: number): void {
    stopTweens(this);
    this.shown = value;
  }

  tickTo(value: number): void {
    stopTweens(this);
    if (value !== this.current) tween<TickingNumber>(this).to(SECONDS, { shown: value }).start();
  }
}
