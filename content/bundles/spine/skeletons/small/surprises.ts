/*
 * Provides three rare treats: a glittering golden frame, hearts that hop across a bed, and a
 * shower of confetti round a ribbon. All three let small pieces swell and vanish through twinkle,
 * and differ in how they stagger or scatter them.
 */
import type { Key } from '../../../../../src/engine/skeleton/SkeletonData';
import { place, stroke } from '../../../../art/draw';
import { ribbon } from '../../../../art/hud/signs';
import { tones } from '../../../../art/palette';
import { roundRect, star } from '../../../../art/paths';
import { HEART, sparkle, speck } from '../../../../art/trinkets';
import { around, type Bit, effect, flung } from '../../../../kit/skeleton/effect';
import { moments, rhythm } from '../../../../kit/skeleton/keys';

/**
 * Swells for the first 40 percent of its time and fades in the rest. The middle heart,
 * twinkle(0.35, 1.2, 1.1), is at 0 at 0.35 s, at 1.1 at 0.83 s and at 0 again at 1.55 s.
 */
const twinkle = (from: number, seconds: number, size = 1): Key[] => [
  [from, 0],
  [from + seconds * 0.4, size, 'quadOut'],
  [from + seconds, 0, 'quadIn'],
];

/**
 * A square of 296 with its middle on the origin. It is stroked twice, wide and faint below, thin
 * and bright on top, which gives the line a soft glow.
 */
const RIM = roundRect(-148, -148, 296, 296, 26);

/** Nine equal buildings: a golden rim around them, and a glitter that runs across from corner to corner. */
export const liuguang = effect('square', {
  drawings: {
    rim: stroke(RIM, tones.gold.base, 13, 0.3) + stroke(RIM, tones.gold.light, 4),
    sparkle: place(0, 0, sparkle('#fff3a8'), { scale: 1.7 }),
  },
  reach: 160,
  rare: true,
  animation: 'idle',
  seconds: 2,
  bits: [
    { shows: 'rim', opacity: rhythm(2, 1).swing(130, 255) },
    ...Array.from({ length: 9 }, (_, i): Bit => {
      // Cells on the same diagonal have the same column + row and so light up together. For i = 5
      // that is column 2, row 1: x 124, y 26, start 0.48 s. The last cell ends at 1.24 s, and the
      // rest of the 2 seconds is a pause.
      const [column, row] = [i % 3, Math.floor(i / 3)];
      return { shows: 'sparkle', x: column * 100 - 76, y: 126 - row * 100, scale: twinkle((column + row) * 0.16, 0.6) };
    }),
  ],
});

/** Hearts hop from the right pillow of a double bed to the left one. */
export const xishun = effect('couple', {
  drawings: { heart: place(0, 0, speck(HEART, tones.pink.base), { scale: 1.4 }) },
  reach: 24,
  rare: true,
  animation: 'toleft',
  seconds: 2,
  bits: [0, 0.35, 0.7].map((from, i) => ({
    shows: 'heart',
    x: moments(from, from + 1.2)(36, -36),
    y: moments(from, from + 0.6, from + 1.2)(34, 82, 40),
    scale: twinkle(from, 1.2, i === 1 ? 1.1 : 0.8),
  })),
});

/**
 * The names serve both as drawing names and as what the confetti shows. The pieces pick one by i %
 * 3, so a fourth colour would need that number changed too.
 */
const CONFETTI = { gold: tones.gold.base, pink: tones.pink.base, blue: tones.blue.base };

/** Super eggs are laid. */
export const ouqitainjiang = effect('luck', {
  drawings: {
    sign: place(0, 0, ribbon('好运从天降！', tones.orange), { scale: 0.9 }),
    ...Object.fromEntries(Object.entries(CONFETTI).map(([name, colour]) => [name, speck(star(20), colour)])),
  },
  reach: 224,
  rare: true,
  animation: '1',
  seconds: 1.6,
  bits: [
    ...around(15, ({ x, y, degrees }, i) => ({
      shows: Object.keys(CONFETTI)[i % 3] as string,
      x: flung(1.3, 0, x * (i % 2 ? 240 : 330)),
      y: flung(1.3, 240, 240 + y * (i % 2 ? 150 : 230)),
      angle: flung(1.3, degrees, degrees + 200),
      scale: twinkle(0.1, 1.3, 1.2),
    })),
    {
      shows: 'sign',
      y: [
        [0, 620],
        [0.35, 240, 'backOut'],
      ],
      opacity: moments(0, 0.1, 1.3, 1.6)(0, 255, 255, 0),
    },
  ],
});
