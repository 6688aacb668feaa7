/*
 * Builds the short effects around buildings as skeletons made in code. An effect is a list of
 * bits, each a picture with its own motion, and `effect` turns that list into bones, slots, one
 * skin and one animation. Small helpers supply the keys: `burst` and `flare` for single values,
 * `around` for bits in a circle and `thrown` for debris. Times are in seconds from the start of
 * the effect, so the bits' keys should end within the length given to `effect`.
 */
import type { BoneMotion, Key, Keys, SkeletonData } from '../../../../src/engine/skeleton/SkeletonData';
import { frame } from '../../../kit/nodes';
import { rhythm } from '../../../kit/skeleton/keys';

/** One small picture of the bundle "game" on a bone of its own. */
interface Bit extends BoneMotion {
  readonly picture: string;
  /**
   * Left out, the bit stays at 255, fully opaque.
   */
  readonly opacity?: Keys;
}

/** The later bits lie above. */
function effect(animation: string, seconds: number, bits: readonly Bit[]): SkeletonData {
  // Makes a table with one value for each bit, under the names `bit0`, `bit1` and so on. Bones,
  // slots and pictures all use these names, which is how they find each other; their numbers come
  // from the order of the list.
  const byName = <T>(value: (bit: Bit) => T) => Object.fromEntries(bits.map((bit, i) => [`bit${i}`, value(bit)]));
  const names = bits.map((_, i) => `bit${i}`);
  // The bones have no parent, so no bit moves with another. For the bones' motion, picture and
  // opacity are taken out of the bit, since they belong to the skin and the slot.
  return {
    bones: names.map((name) => ({ name })),
    slots: names.map((name) => ({ name, bone: name, picture: name })),
    skins: { plain: { pictures: byName(({ picture }) => ({ frame: frame('game', picture) })) } },
    animations: {
      [animation]: {
        seconds,
        bones: byName(({ picture: _picture, opacity: _opacity, ...motion }) => motion),
        slots: byName(({ opacity = 255 }) => ({ opacity })),
      },
    },
  };
}

/**
 * Only for pictures among the bits. Others, such as `burst/hot`, are given by their whole path.
 */
const bit = (name: string): string => `effect/bits/${name}`;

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

/** So many bits, each with its direction. */
function around(count: number, make: (x: number, y: number, index: number) => Bit): Bit[] {
  return Array.from({ length: count }, (_, i) => {
    // The 0.3 turns the circle a little, so that no bit lies exactly to the right. With 8 bits
    // they are 45 degrees apart and the first is at 13.5.
    const angle = (2 * Math.PI * (i + 0.3)) / count;
    return make(Math.cos(angle), Math.sin(angle), i);
  });
}

/** Tossed up and aside, it falls to the floor. */
function thrown(name: string, aside: number, high: number, seconds: number, size = 1): Bit {
  // With `aside` 72, `high` 14 and 0.34 seconds, x runs from 14.4 to 72, y peaks at 14 after 0.119
  // seconds and ends at 14 / 2 - 70 = -63, and the bit spins from 72 to -360 degrees. It keeps its
  // size for three quarters of the time, then shrinks to nothing. A negative `aside` throws it to
  // the left and spins it the other way.
  return {
    picture: bit(name),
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
const grade = effect('grade', 0.6, [
  {
    picture: bit('ring'),
    scale: burst(0.4, 1.5, 0.35),
    opacity: [
      [0.1, 255],
      [0.35, 0],
    ],
  },
  ...around(8, (x, y) => ({
    picture: bit('dust'),
    x: burst(x * 30, x * 68, 0.45),
    y: burst(y * 8 - 38, y * 20 - 36, 0.45),
    scale: flare(y > 0.5 ? 0.3 : 0.7, 0.1, 0.45),
  })),
  ...around(5, (x, y, i) => ({
    picture: bit('sparkle'),
    x: burst(x * 24, x * 48, 0.6),
    y: burst(y * 16, y * 28 + 42, 0.6),
    scale: flare(i % 2 ? 0.7 : 1, 0.16 + i * 0.03, 0.48 + i * 0.03, i * 0.03),
  })),
]);

/** Something has burst. */
const pomie = effect('idle', 0.7, [
  ...around(7, (x, y, i) => ({
    picture: bit('dust'),
    x: burst(x * 14, x * 56, 0.6),
    y: burst(y * 14, y * 46 + 8, 0.6),
    angle: burst(i * 50, i * 50 + 40, 0.6),
    scale: flare(i % 2 ? 1.1 : 1.5, 0.08, 0.6),
  })),
  { picture: 'burst/hot', scale: flare(1.7, 0.06, 0.22) },
  ...[-110, -64, -24, 36, 76, 116].map((aside, i) => thrown('splinter', aside, 50 + (i % 3) * 24, 0.7, 1.4)),
  thrown('cog', -46, 104, 0.7),
  thrown('cog', 92, 40, 0.6),
]);

const splinters = effect('idle', 0.36, [
  thrown('splinter', -66, 26, 0.36, 0.8),
  thrown('splinter', 72, 14, 0.34, 0.7),
  thrown('splinter', 34, 40, 0.36, 0.55),
]);

/**
 * The wrench strikes at 0.14 and swings back to its first angle. The sparkle starts at 0.13, so it
 * seems to come from the blow.
 */
const Wrench = effect('idle', 0.5, [
  {
    picture: bit('wrench'),
    angle: [
      [0, 10],
      [0.14, -58, 'quadIn'],
      [0.5, 10],
    ],
  },
  { picture: bit('sparkle'), x: 42, y: 16, scale: flare(0.9, 0.2, 0.4, 0.13) },
]);

/** The bear's spirit is on a building. */
const effect1 = effect('idle', 1, [
  { picture: 'glow/warm', scale: rhythm(1, 1).swing(0.45, 0.6) },
  { picture: bit('paw'), scale: rhythm(1, 1).swing(0.85, 1.05), angle: 14 },
]);

/**
 * The keys name the skeletons. The animation inside is called `idle` in all but `grade`, whose
 * animation has the skeleton's own name.
 */
export default { grade, pomie, splinters, Wrench, effect1 };
