import { stage } from '../../src/engine/Stage';
import { TimerMgr } from '../../src/foundation/time/TimerMgr';

const FRAME = 1 / 60;

/** Lets time pass for nodes, tweens and timers where no scene runs. `each` is what else a scene would do in a frame. */
export function pass(seconds: number, each?: () => void): void {
  for (let frame = 0; frame < Math.round(seconds / FRAME); frame++) {
    each?.();
    TimerMgr.inst.update(FRAME);
    stage.step(FRAME);
  }
}
