import { expect, test, vi } from 'vitest';
import { everyFrame } from './frames';

function run() {
  let next = (_now: number): void => {};
  vi.stubGlobal('cancelAnimationFrame', () => {});
  vi.stubGlobal('requestAnimationFrame', (cb: typeof next) => {
    next = cb;
  });
  const times: number[] = [];
  const { resume } = everyFrame(
    (dt) => times.push(dt),
    () => 60,
  );
  return { times, resume, tell: (now: number) => next(now) };
}

test.each([
  [30, 30],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('a screen of %i pictures a second gets %i frames, and no time is lost', (hertz, frames) => {
  const SECONDS = 10;
  const { times, tell } = run();
  for (let i = 0; i < hertz * SECONDS; i++) tell(5000 + (i * 1000) / hertz + (i % 3));
  expect(times.length / SECONDS).toBeCloseTo(frames, 0);
  expect(times.reduce((sum, dt) => sum + dt)).toBeCloseTo(SECONDS, 1);
});

test.each(['while the game runs', 'while the player is away'])('a clock that is set back %s stops nothing', (when) => {
  const { times, resume, tell } = run();
  const DAY = 86_400_000;
  for (const day of [2, 1]) {
    for (let frame = 0; frame < 3; frame++) tell(day * DAY + frame * 20);
    if (when !== 'while the game runs') resume();
  }
  expect(times).toEqual([0, 0.02, 0.02, 0, 0.02, 0.02]);
});
