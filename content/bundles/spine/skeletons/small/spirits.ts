/*
 * Animates the souls, the snowball and the bear's paw that go with spirits. The looping effects
 * end in the pose they began with: the ball turns a full 360 at an even speed, and the swings are
 * whole numbers per round. Only snowBurst plays out, with its pieces shrinking to nothing.
 */
import { glow } from '../../../../art/effects/glow';
import { ICE } from '../../../../art/effects/hauntings';
import { bearPaw, snowball, snowflake, snowLump, soul } from '../../../../art/effects/spirits';
import { around, effect, flung } from '../../../../kit/skeleton/effect';
import { moments, rhythm, springy } from '../../../../kit/skeleton/keys';

/** The red ghost's soul. */
export const hun_2 = effect('soul', {
  drawings: { soul: soul(), light: glow('warm', 42) },
  reach: 44,
  animation: 'idle',
  seconds: 1.2,
  bits: [
    { shows: 'light', scale: rhythm(1.2, 2).swing(1, 1.25) },
    {
      shows: 'soul',
      y: rhythm(1.2, 1).swing(-4, 4),
      angle: rhythm(1.2, 2).swing(-7, 7, 0.2),
      ...springy(rhythm(1.2, 3).swing(0.94, 1.08)),
    },
  ],
});

/** The snowball, which rolls through the air. */
export const hun = effect('snowball', {
  drawings: { ball: snowball(), light: glow('cool', 42) },
  reach: 44,
  animation: 'idle',
  seconds: 0.7,
  bits: [
    { shows: 'light', scale: 1.6 },
    {
      shows: 'ball',
      angle: [
        [0, 0],
        [0.7, 360, 'linear'],
      ],
    },
  ],
});

/**
 * Odd pieces are flakes and fly farther, 112 to the side against 78 for the lumps, so the light
 * snow ends up outside the heavy.
 */
export const snowBurst = effect('snowBurst', {
  drawings: { lump: snowLump(13), flake: snowflake(15, ICE.frost, 3) },
  reach: 20,
  animation: 'snowBurst',
  seconds: 0.55,
  bits: around(12, ({ x, y }, i) => ({
    shows: i % 2 ? 'flake' : 'lump',
    x: flung(0.55, x * 14, x * (i % 2 ? 112 : 78)),
    y: flung(0.55, y * 14, y * (i % 2 ? 96 : 66)),
    scale: moments(0, 0.2, 0.55)(1.4, 1.1, 0),
  })),
});

/**
 * The beats that paw and light share. The paw lifts to 46 by 0.55 s and slams down to 22 by 0.7 s,
 * flattened to 0.82, while the light flares to 1.7. The fifth value has to repeat the first, or
 * the loop would jerk.
 */
const press = moments(0, 0.55, 0.7, 0.8, 1.1);

/** The bear's paw presses a ghost down, again and again. */
export const effect2 = effect('bearPaw', {
  drawings: { paw: bearPaw(), light: glow('warm', 42) },
  reach: 44,
  animation: 'idle',
  seconds: 1.1,
  bits: [
    { shows: 'light', x: 34, y: 30, scale: press(1.2, 0.9, 1.7, 1.6, 1.2) },
    { shows: 'paw', x: 34, y: press(32, 46, 22, 24, 32), angle: -18, ...springy(press(1, 1.1, 0.82, 0.9, 1)) },
  ],
});
