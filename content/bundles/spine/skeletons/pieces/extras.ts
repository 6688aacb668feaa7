import type {
  AnimationData,
  BoneMotion,
  Key,
  SlotData,
  SlotMotion,
} from '../../../../../src/engine/skeleton/SkeletonData';
import type { Extras, Spot } from '../../../../art/extras';
import { moments, rhythm } from '../../../../kit/skeleton/keys';
import type { Joint, Part } from '../../../../kit/skeleton/puppet';

/** Bones, slots and motions for what moves by itself. Sleepers and ghosts have the same. */

const MOTES = ['mote1', 'mote2', 'mote3'];
/** About so many seconds for a wag, a bob or a throb, and for the flight of a mote. Each animation rounds them to fit. */
const BEAT = 1.2;
const FLIGHT = 2;
const REACH = { tail: 132, companion: 80, glow: 112, mote: 22 };

/** Each costume says where they are. The glow shines from the bone `bright`. */
export function extraJoints(bright: string): Record<string, Joint> {
  const on = (parent: string): Joint => ({ parent, at: [0, 0] });
  return {
    dangle: on('hat'),
    tail: on('body'),
    companion: on('figure'),
    glow: on(bright),
    ...Object.fromEntries(MOTES.map((name) => [name, on('figure')])),
  };
}

export const slotsBehind: SlotData[] = ['glow', 'companion', 'tail'].map((name) => ({
  name,
  bone: name,
  picture: name,
}));
export const slotsInFront: SlotData[] = MOTES.map((name) => ({ name, bone: name, picture: 'mote' }));

export function extraParts({ dangle, tail, companion, glow, mote }: Extras): Record<string, Part> {
  return {
    dangle: { drawing: dangle?.drawing ?? '', outline: 'normal' },
    tail: { drawing: tail?.drawing ?? '', outline: 'normal', reach: REACH.tail },
    companion: { drawing: companion?.drawing ?? '', outline: 'normal', reach: REACH.companion },
    glow: { drawing: glow?.drawing ?? '', reach: REACH.glow },
    mote: { drawing: mote?.drawing ?? '', reach: REACH.mote },
  };
}

export function extraSpots({ dangle, tail, companion, glow, mote }: Extras): Record<string, Spot> {
  const pieces = { dangle, tail, companion, glow, ...Object.fromEntries(MOTES.map((name) => [name, mote])) };
  return Object.fromEntries(Object.entries(pieces).flatMap(([name, piece]) => (piece ? [[name, piece.at]] : [])));
}

/** The animation with the extras in motion, unless it moves them itself. In a hurry they are livelier and trail behind. */
export function withExtras(animation: AnimationData, pace: 'calm' | 'hurried' = 'calm'): AnimationData {
  const { seconds } = animation;
  const hurried = pace === 'hurried';
  const timesIn = (each: number): number => Math.max(1, Math.round(seconds / each)) * (hurried ? 2 : 1);
  const { swing } = rhythm(seconds, timesIn(BEAT));
  const bones: Record<string, BoneMotion> = {
    dangle: { angle: swing(-9, 9, 0.3) },
    tail: { angle: swing(-7, 7, 0.2) },
    companion: { y: swing(-3, 3, 0.4), angle: swing(-4, 4, 0.15) },
    glow: { scale: swing(0.94, 1.06) },
  };
  const slots: Record<string, SlotMotion> = {};
  const flights = timesIn(FLIGHT);
  const flight = seconds / flights;
  const [drift, rise] = hurried ? [46, 16] : [12, 42];
  for (const [i, name] of MOTES.entries()) {
    // The first flight is under way when the animation begins.
    const starts = Array.from({ length: flights + 1 }, (_, n) => (n - 1 + (i + 0.5) / MOTES.length) * flight);
    const inEach = (keys: Key[]): Key[] =>
      starts.flatMap((start) =>
        keys.map(([share, value]): Key => [Number((start + share * flight).toFixed(3)), value]),
      );
    const along = moments(0, 0.99);
    bones[name] = { x: inEach(along(0, drift + (i - 1) * 12)), y: inEach(along(0, rise + (i - 1) * 6)) };
    slots[name] = { opacity: inEach(moments(0, 0.2, 0.6, 0.95)(0, 255, 255, 0)) };
  }
  return { seconds, bones: { ...bones, ...animation.bones }, slots: { ...slots, ...animation.slots } };
}
