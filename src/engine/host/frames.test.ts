import { expect, test, vi } from 'vitest';
import { everyFrame } from './frames';

test.each([
  [30, 30],
  [60, 60],
  [90, 60],
  [120, 60],
  [144, 60],
])('a screen of %i pictures a second gets %i frames, and no time is lost', (hertz, frames) => {
  const SECONDS = 10;
  let next = (_now: number): void => {};
  vi.stubGlobal('cancelAnimationFrame', () => {});
  vi.stubGlobal('requestAnimationFrame', (cb: typeof next) => {
    next = cb;
  });
  const times: number[] = [];
  everyFrame(
    (dt) => times.push(dt),
    () => 60,
  );
  for (let i = 0; i < hertz * SECONDS; i++) next(5000 + (i * 1000) / hertz + (i % 3));
  expect(times.length / SECONDS).toBeCloseTo(frames, 0);
  expect(times.reduce((sum, dt) => sum + dt)).toBeCloseTo(SECONDS, 1);
});
