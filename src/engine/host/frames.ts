/** Calls back once for every picture the screen shows, with the seconds since the last one. Ends when `stop` is called. */
export function everyFrame(frame: (dt: number) => void): { stop(): void; resume(): void } {
  let last: number | null = null;
  let request = 0;
  const next = (now: number): void => {
    request = requestAnimationFrame(next);
    const dt = last === null ? 0 : (now - last) / 1000;
    last = now;
    frame(dt);
  };
  const stop = (): void => cancelAnimationFrame(request);
  const resume = (): void => {
    stop();
    last = null;
    request = requestAnimationFrame(next);
  };
  resume();
  return { stop, resume };
}
