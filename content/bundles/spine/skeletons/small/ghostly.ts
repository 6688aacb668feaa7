/*
 * Draws what surrounds ghosts: their arrival, their end, their rage and a dizzy head. Positions
 * count upwards from the shadow on the floor, so what belongs to the body adds MIDDLE and what
 * belongs to the floor stays near zero. One-off effects scale or fade their bits to 0 by the end,
 * whereas rageAura and Dizziness use whole numbers of swings per animation so that they can repeat
 * without a jump. In Dizziness y lags x by a quarter of a swing, which bends the two swings into
 * the 36 by 11 ellipse of the drawn orbit, and the scale shares y's lag, so a star is largest at
 * the lowest, nearest point.
 */
import { stroke } from '../../../../art/draw';
import { glow } from '../../../../art/effects/glow';
import { anger, bang, cloud, dizzyStar, flame, freedSoul, sparkle, swirl } from '../../../../art/effects/hauntings';
import { ellipse } from '../../../../art/paths';
import { around, effect, flung } from '../../../../kit/skeleton/effect';
import { moments, rhythm } from '../../../../kit/skeleton/keys';

/** What every game's ghosts need. The ghost's shadow lies at the origin, and its middle so far above. */
const MIDDLE = 80;

/**
 * The outline is drawn round its own origin, and Rage makes it lie on the floor by scaling the two
 * axes differently. Its half width grows from 54 * 0.5 = 27 to 54 * 2.8 = 151, its half height
 * only from about 11 to 59. A change of the radius therefore changes how far the fire ring
 * reaches, and the flames, which stop at 104 to the side, have their own numbers and would not
 * follow.
 */
const ring = (colour: string): string => stroke(ellipse(0, 0, 54), colour, 6);

/** The floor opens, spits a ghost out and closes. */
export const ghostSwirl = effect('swirl', {
  drawings: { swirl: swirl(), light: glow('aura', 58), sparkle: sparkle(12, '#f3d4ff') },
  reach: 60,
  animation: 'ghostSwirl',
  seconds: 1,
  bits: [
    { shows: 'light', y: 30, scale: moments(0, 0.25, 1)(0.5, 2.6, 1.4), opacity: moments(0, 0.2, 1)(0, 255, 0) },
    { shows: 'swirl', y: 20, angle: flung(1.4, 0, -620), scale: moments(0, 0.18, 0.65, 1)(0, 1.35, 1.2, 0) },
    ...around(6, ({ x }, i) => ({
      shows: 'sparkle',
      x: flung(1, x * 30, x * 84),
      y: flung(1, 0, 70 + 17 * i),
      scale: moments(0.1, 0.3, 0.95)(0, 1.2, 0),
    })),
  ],
});

/** A ghost bursts into smoke, the stars of the dreams that it has eaten fly free, and its soul floats off. */
export const ghostPop = effect('pop', {
  drawings: { cloud: cloud(), star: dizzyStar(), bang: bang(), soul: freedSoul() },
  reach: 60,
  animation: 'ghostPop',
  seconds: 0.95,
  bits: [
    {
      shows: 'bang',
      y: MIDDLE,
      angle: flung(0.3, -8, 10),
      scale: moments(0, 0.1, 0.24, 0.36)(0.7, 2, 1.85, 0),
    },
    ...around(7, ({ x, y }, i) => ({
      shows: 'cloud',
      x: flung(0.6, x * 26, x * 76),
      y: flung(0.6, MIDDLE + y * 26, MIDDLE + 14 + y * 70),
      angle: flung(0.6, i * 20, i * 20 - x * 70),
      scale: moments(0, 0.14, 0.5 + (i % 3) * 0.07)(0.9, i % 2 ? 1 : 1.25, 0),
    })),
    { shows: 'cloud', y: flung(0.5, MIDDLE, MIDDLE + 24), scale: moments(0, 0.08, 0.42)(1.5, 1.9, 0) },
    {
      shows: 'soul',
      x: rhythm(0.95, 2).swing(-7, 7),
      y: moments(0.12, 0.95)(MIDDLE - 20, MIDDLE + 120),
      scale: moments(0.12, 0.32, 0.95)(0, 1.1, 0.9),
      opacity: moments(0.65, 0.95)(255, 0),
    },
    ...around(5, ({ x, y }) => ({
      shows: 'star',
      x: flung(0.7, 0, x * 135),
      y: [...flung(0.4, MIDDLE, MIDDLE + 34 + y * 100), [0.7, MIDDLE + y * 100, 'quadIn']],
      angle: flung(0.7, 0, 260),
      scale: moments(0, 0.15, 0.5, 0.7)(0.5, 1.3, 1.1, 0),
    })),
  ],
});

/** A ghost flies into a rage: a ring of fire leaps from the floor. */
export const Rage = effect('rage', {
  drawings: { flame: flame(), anger: anger(), ring: ring('#ff3d5e') },
  reach: 64,
  animation: 'Rage',
  seconds: 0.9,
  bits: [
    { shows: 'ring', scaleX: flung(0.6, 0.5, 2.8), scaleY: flung(0.6, 0.2, 1.1), opacity: moments(0.2, 0.6)(255, 0) },
    ...around(7, ({ x, y }, i) => ({
      shows: 'flame',
      x: flung(0.6, x * 40, x * 104),
      y: flung(0.6, -y * 10, -y * 30),
      angle: -x * 22,
      scaleX: moments(0, 0.15, 0.7)(0.4, 1, 0),
      scaleY: moments(0, 0.2, 0.4, 0.7)(0.2, i % 2 ? 1.2 : 1.6, 1, 0),
    })),
    { shows: 'anger', x: 46, y: 138, scale: moments(0, 0.12, 0.26, 0.4, 0.54, 0.7, 0.9)(0, 1.6, 1, 1.5, 1, 1.4, 0) },
  ],
});

/** Burns behind a ghost for as long as it rages. */
export const rageAura = effect('aura', {
  drawings: { flame: flame(), light: glow('aura', 62) },
  reach: 64,
  animation: 'idle',
  seconds: 0.6,
  bits: [
    { shows: 'light', y: MIDDLE, scale: rhythm(0.6, 1).swing(2, 2.3) },
    ...[-1, 1].flatMap((side) =>
      [0, 1, 2].map((row) => ({
        shows: 'flame',
        x: side * (44 - row * row * 3),
        y: 34 + row * 38,
        angle: rhythm(0.6, 1).swing(-side * (42 - row * 10), -side * (28 - row * 10), row / 3),
        scaleY: rhythm(0.6, 2).swing(0.85, 1.2, row / 3 + side / 8 + 0.2),
      })),
    ),
  ],
});

/** Three stars circle over a head. */
export const Dizziness = effect('dizziness', {
  drawings: { star: dizzyStar(11), orbit: stroke(ellipse(0, 0, 36, 11), '#fff3a8', 3, 0.7) },
  reach: 42,
  animation: 'Dizziness',
  seconds: 0.9,
  bits: [
    { shows: 'orbit' },
    ...[0, 1 / 3, 2 / 3].map((lag) => ({
      shows: 'star',
      x: rhythm(0.9, 1).swing(-36, 36, lag),
      y: rhythm(0.9, 1).swing(-11, 11, lag + 0.25),
      scale: rhythm(0.9, 1).swing(1.15, 0.7, lag + 0.25),
    })),
  ],
});
