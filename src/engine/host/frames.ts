import { requestFrame } from './requestFrame';

/** Milliseconds that a picture may come early: a screen's beat is never quite even. */
const SLACK = 4;

/**
 * Calls back for the pictures that the screen shows, up to `rate` of them a second, with the seconds since the last call.
 * Ends when `stop` is called.
 */
export function everyFrame(frame: (dt: number) => void, rate: () => number): { stop(): void; resume(): void } {
  let last: number | null = null;
  let due = 0;
  let request = 0;
  const beginAnew = (): void => {
    last = null;
    due = 0;
  };
  const next = (now: number): void => {
    request = requestFrame(next);
    // Some hosts tell the phone's own clock, which may be set back. The game doesn't wait until it has caught up.
    if (last !== null && now < last) beginAnew();
    if (now < due - SLACK) return;
    due = Math.max(due + 1000 / rate(), now);
    const dt = last === null ? 0 : (now - last) / 1000;
    last = now;
    frame(dt);
  };
  const stop = (): void => cancelAnimationFrame(request);
  const resume = (): void => {
    stop();
    beginAnew();
    request = requestFrame(next);
  };
  resume();
  return { stop, resume };
}
