import { attempt } from '../engine/host/report';
import { Action } from '../foundation/tasks/TweenUtils';
import { Deadline } from '../foundation/time/Deadline';

/** A host that doesn't answer holds up an ad's next steps for so long. */
const SECONDS_TO_ANSWER = 10;

/**
 * Steps of one ad that must not overlap: the next of the same key waits until this one's promise has settled. By then the ad
 * may be gone, so a step looks for it when its turn comes, not when it is asked for.
 */
export function queueAdStep(key: string, step: () => Promise<unknown> | undefined): void {
  Action.push((done) => {
    const answer = attempt(step);
    if (!answer) return done();
    const deadline = new Deadline(SECONDS_TO_ANSWER, done);
    const end = (): void => {
      deadline.cancel();
      done();
    };
    answer.then(end, end);
  }, key);
}
