import type { BoneMotion, Key, Keys } from '../../../src/engine/skeleton/SkeletonData';
import type { Part, Puppet } from './puppet';

/** One picture of an effect, on a bone of its own. */
export interface Bit extends BoneMotion {
  /** Which of the effect's drawings it shows. */
  readonly shows: string;
  readonly opacity?: Keys;
}

export interface Effect {
  /** By name, each around the origin. */
  readonly drawings: Readonly<Record<string, string>>;
  /** No drawing reaches farther from the origin. */
  readonly reach: number;
  /** True for one that only some games show: its pictures come later. */
  readonly rare?: boolean;
  readonly animation: string;
  readonly seconds: number;
  /** From back to front. */
  readonly bits: readonly Bit[];
}

const ORIGIN = [0, 0] as const;

/** A puppet of loose pictures with one animation, in the bundle "spine". */
export function effect(folder: string, { drawings, reach, rare, animation, seconds, bits }: Effect): Puppet {
  const parts: Record<string, Part> = {};
  for (const [name, drawing] of Object.entries(drawings)) parts[name] = { drawing };
  const named = bits.map(({ shows, opacity = 255, ...motion }, i) => ({ name: `bit${i}`, shows, opacity, motion }));
  return {
    bundle: 'spine',
    folder: `effects/${folder}`,
    reach,
    joints: Object.fromEntries(named.map(({ name }) => [name, { at: ORIGIN }])),
    slots: named.map(({ name, shows }) => ({ name, bone: name, picture: shows })),
    parts: rare ? {} : parts,
    costumes: { plain: { parts: rare ? parts : {} } },
    animations: {
      [animation]: {
        seconds,
        bones: Object.fromEntries(named.map(({ name, motion }) => [name, motion])),
        slots: Object.fromEntries(named.map(({ name, opacity }) => [name, { opacity }])),
      },
    },
  };
}

/** A bit for each of so many directions, evenly all around. `x` and `y` make a step of one pixel that way. */
export function around(count: number, bit: (way: { x: number; y: number; degrees: number }, i: number) => Bit): Bit[] {
  return Array.from({ length: count }, (_, i) => {
    const degrees = 90 + (i * 360) / count;
    const radians = (degrees * Math.PI) / 180;
    return bit({ x: Number(Math.cos(radians).toFixed(3)), y: Number(Math.sin(radians).toFixed(3)), degrees }, i);
  });
}

/** Quick at first, then dying away. */
export const flung = (seconds: number, from: number, to: number): Key[] => [
  [0, from],
  [seconds, to, 'cubicOut'],
];
