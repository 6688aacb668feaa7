import { tween } from '../../engine/tween/tween';
import { Singleton } from '../Singleton';
import { sinceStamp } from '../time/sinceStamp';

/** Seconds between two slices. */
const PAUSE = 0.01;

/** Spreads long work over several frames, so that the picture doesn't stand still meanwhile. */
export class FrameLimitMgr extends Singleton {
  declare static readonly inst: FrameLimitMgr;

  /**
   * Takes step after step until a slice has lasted longer than `budget` milliseconds, then goes on in a later frame. The
   * work ends unfinished with its host, when that is a node.
   */
  loadFrame(steps: Iterator<unknown>, budget: number, host: object = this): Promise<void> {
    return new Promise((resolve, reject) => {
      const slice = (): void => {
        const begun = Date.now();
        try {
          do {
            if (steps.next().done) return resolve();
          } while (sinceStamp(begun) <= budget);
          tween(host).delay(PAUSE).call(slice).start();
        } catch (error) {
          reject(error);
        }
      };
      slice();
    });
  }
}
