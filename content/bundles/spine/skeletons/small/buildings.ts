/*
 * Builds the short effects that play on buildings, from rising dust and flying splinters to a
 * turning wrench. Every effect names its drawings and then lists bits, and a bit's shows has to be
 * one of those drawing names. The helpers burst, flare and thrown turn a few numbers into key
 * lists, with times in seconds from the start of the animation. No key may come later than the
 * effect's own seconds: the fifth sparkle of grade starts at 0.12, peaks at 0.28 and ends exactly
 * at 0.6. The export names become lookup names in all.ts, so renaming one changes what the game
 * can ask for.
 */
import type { Key } from '../../../../../src/engine/skeleton/SkeletonData';
import { bearPaw, cog, dust, lightRing, sparkle, splinter, wrench } from '../../../../art/effects/buildingSigns';
import { glow } from '../../../../art/effects/glow';
import { burst as bang } from '../../../../art/effects/shots';
import { around, type Bit, effect } from '../../../../kit/skeleton/effect';
import { moments, rhythm } from '../../../../kit/skeleton/keys';

/** Fast at first. */
const burst = (from: number, to: number, seconds: number): Key[] => [
  [0, from],
  [seconds, Math.round(to * 100) / 100, 'cubicOut'],
];

/** Grows to its size, and is gone at the end. */
const flare = (size: number, peak: number, end: number, start = 0): Key[] => [
  [start, 0],
  [peak, size, 'quadOut'],
  [end, 0, 'quadIn'],
];

/** Tossed up and aside, it falls to the floor. */
function thrown(shows: string, aside: number, high: number, seconds: number, size = 1): Bit {
  // For the first cog (aside -46, high 104, 0.7 seconds) x runs from -9.2 to -46, while y climbs
  // to 104 at 0.245 s and then drops to 104 / 2 - 70 = -18. The angle goes from -46 to 230, so a
  // piece turns against the side it flies to. It keeps its size until 0.525 s and shrinks to
  // nothing just as it lands. A lower toss ends deeper: high 26 lands at -57.
  return {
    shows,
    x: burst(aside / 5, aside, seconds),
    y: [
      [0, 0],
      [seconds * 0.35, high, 'quadOut'],
      [seconds, high / 2 - 70, 'quadIn'],
    ],
    angle: burst(aside, aside * -5, seconds),
    scale: [
      [seconds * 0.75, size],
      [seconds, 0],
    ],
  };
}

/** Something was built or has risen: a ring of dust at its foot, and sparkles above. */
export const grade = effect('grade', {
  drawings: { ring: lightRing(), dust: dust(), sparkle: sparkle() },
  reach: 54,
  animation: 'grade',
  seconds: 0.6,
  bits: [
    { shows: 'ring', scale: burst(0.4, 1.5, 0.35), opacity: moments(0.1, 0.35)(255, 0) },
    ...around(8, ({ x, y }) => ({
      shows: 'dust',
      x: burst(x * 30, x * 68, 0.45),
      y: burst(y * 8 - 38, y * 20 - 36, 0.45),
      scale: flare(y > 0.5 ? 0.3 : 0.7, 0.1, 0.45),
    })),
    ...around(5, ({ x, y }, i) => ({
      shows: 'sparkle',
      x: burst(x * 24, x * 48, 0.6),
      y: burst(y * 16, y * 28 + 42, 0.6),
      scale: flare(i % 2 ? 0.7 : 1, 0.16 + i * 0.03, 0.48 + i * 0.03, i * 0.03),
    })),
  ],
});

/** Something has burst. */
export const pomie = effect('pomie', {
  drawings: { dust: dust(), bang: bang('#ff8a3a', '#fff3b0'), splinter: splinter(), cog: cog() },
  reach: 44,
  animation: 'idle',
  seconds: 0.7,
  bits: [
    ...around(7, ({ x, y, degrees }, i) => ({
      shows: 'dust',
      x: burst(x * 14, x * 56, 0.6),
      y: burst(y * 14, y * 46 + 8, 0.6),
      angle: burst(degrees, degrees + 40, 0.6),
      scale: flare(i % 2 ? 1.1 : 1.5, 0.08, 0.6),
    })),
    { shows: 'bang', scale: flare(1.7, 0.06, 0.22) },
    ...[-110, -64, -24, 36, 76, 116].map((aside, i) => thrown('splinter', aside, 50 + (i % 3) * 24, 0.7, 1.4)),
    thrown('cog', -46, 104, 0.7),
    thrown('cog', 92, 40, 0.6),
  ],
});

/** What a blow knocks off. */
export const splinters = effect('splinters', {
  drawings: { splinter: splinter() },
  reach: 20,
  animation: 'idle',
  seconds: 0.36,
  bits: [
    thrown('splinter', -66, 26, 0.36, 0.8),
    thrown('splinter', 72, 14, 0.34, 0.7),
    thrown('splinter', 34, 40, 0.36, 0.55),
  ],
});

/**
 * The wrench ends at the angle 10 that it began with, so a repeat shows no jerk. The sparkle
 * starts at 0.13 s, just before the wrench reaches -58 at 0.14 s, and so looks like the result of
 * the stroke.
 */
export const Wrench = effect('wrench', {
  drawings: { wrench: wrench(), sparkle: sparkle() },
  reach: 52,
  animation: 'idle',
  seconds: 0.5,
  bits: [
    { shows: 'wrench', angle: moments(0, 0.14, 0.5)(10, -58, 10) },
    { shows: 'sparkle', x: 42, y: 16, scale: flare(0.9, 0.2, 0.4, 0.13) },
  ],
});

/** The bear's spirit is on a building. */
export const effect1 = effect('bearPaw', {
  drawings: { glow: glow('warm', 32), paw: bearPaw() },
  reach: 36,
  animation: 'idle',
  seconds: 1,
  bits: [
    { shows: 'glow', scale: rhythm(1, 1).swing(0.9, 1.2) },
    { shows: 'paw', scale: rhythm(1, 1).swing(0.85, 1.05), angle: 14 },
  ],
});
