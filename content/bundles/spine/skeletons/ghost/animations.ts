/*
 * Describes how the ghost moves, as tables of keys for its bones and slots. Calm or busy, the
 * motions follow the same plan: `rhythm` divides the length of the loop into beats, `swing` moves
 * a part between two values, and differing offsets keep the parts from moving in step. A loop has
 * to end as it begins, so keys written by hand must return to their first value. The outbursts
 * come from a file of their own and join the others here.
 */
import type { AnimationData, Key } from '../../../../../src/engine/skeleton/SkeletonData';
import { moments, rhythm, springy } from '../../../../kit/skeleton/keys';
import { withExtras } from '../pieces/extras';
import { hem, ripple } from './hem';
import { blow, cry, howl } from './outbursts';

/**
 * These calls run while the module loads, before the code further down. That works because `idle`,
 * `move` and `dance` are function declarations; as constants they would not exist yet.
 */
export const animations = {
  /** On a ghost that is mirrored, its writing is mirrored back. */
  turned: { seconds: 1, bones: { writing: { scaleX: -1 } } },
  idle: withExtras(idle()),
  move: withExtras(move(), 'hurried'),
  skill1: withExtras(blow()),
  dance: withExtras(dance()),
  houjiao: withExtras(howl()),
  cry: withExtras(cry()),
};

/**
 * Three keys: open, nearly shut 0.07 seconds later, open again after 0.18. Several blinks can be
 * joined in one track if they are in order and don't overlap.
 */
function blink(time: number): Key[] {
  return moments(time, time + 0.07, time + 0.18)(1, 0.15, 1);
}

/** Bobs, and looks around for somebody to wake. */
function idle(): AnimationData {
  const seconds = 3.6;
  const bob = rhythm(seconds, 3);
  const { swing } = bob;
  // Pairs these times with the values given later. The face moves from 0 to 10 between 1.1 and
  // 1.3, stays there until 2.2 and is back at 2.4. The hat turns at the same times, and the first
  // blink, at 1.08, covers the start of the glance.
  const glance = moments(1.1, 1.3, 2.2, 2.4);
  return {
    seconds,
    bones: {
      ...ripple(bob, -8, 8),
      ground: { scale: swing(1, 0.88) },
      body: { y: swing(0, 8), ...springy(swing(0.98, 1.025, 0.85)) },
      cloak: { scaleX: swing(1.03, 0.97, 0.2) },
      leftArm: { angle: swing(-8, 5, 0.15) },
      rightArm: { angle: swing(8, -5, 0.15) },
      face: { x: glance(0, 10, 10, 0), y: swing(-1, 1, 0.1) },
      eyes: { scaleY: [...blink(1.08), ...blink(3)] },
      hat: { y: swing(-1, 1.5, 0.2), angle: glance(2, -4, -4, 2) },
    },
  };
}

/** Leans into its way and swims along, with arms, hat and hem trailing. */
function move(): AnimationData {
  const seconds = 2.4;
  // The hem ripples on a rhythm of 6 over the same length, twice as fast as the body's 3.
  const { swing } = rhythm(seconds, 3);
  return {
    seconds,
    bones: {
      ...ripple(rhythm(seconds, 6), -1, 14),
      ground: { scale: swing(1, 0.88) },
      body: { y: swing(0, 8), angle: swing(11, 6, 0.1), ...springy(swing(0.96, 1.045, 0.85)) },
      cloak: { angle: swing(2, 7, 0.3) },
      leftArm: { angle: swing(-52, -26, 0.2) },
      rightArm: { angle: swing(8, -12, 0.25) },
      face: { x: -3, y: swing(-1, 1.5, 0.1) },
      eyes: { scaleY: blink(1.5) },
      hat: { x: 2, y: swing(-1.5, 2.5, 0.2), angle: swing(-4, -11, 0.3) },
    },
  };
}

/** Sways from side to side with the claws in the air, and tosses its hat. */
function dance(): AnimationData {
  const seconds = 2.4;
  const sway = rhythm(seconds, 3);
  // Twice as fast as the sway, so the ghost hops on each side. The hat bobs at this pace, 0.4
  // seconds a beat, only until 1.6; then it flies up to 42 at 2 seconds and lands on -1, where its
  // bobbing starts over.
  const beat = rhythm(seconds, 6);
  return {
    seconds,
    bones: {
      ...hem((i) => ({ angle: sway.swing(-14, 14, 0.6 + i * 0.05), scaleY: beat.swing(0.8, 1.25, 0.1) })),
      ground: { x: sway.swing(-12, 12), scale: beat.swing(1.05, 0.85) },
      body: {
        x: sway.swing(-12, 12),
        y: beat.hop(-4, 14),
        angle: sway.swing(12, -12, 0.06),
        ...springy(beat.swing(0.9, 1.08)),
      },
      cloak: { angle: sway.swing(-5, 5, 0.2) },
      leftArm: { angle: sway.swing(-30, -122, 0.1) },
      rightArm: { angle: sway.swing(122, 30, 0.1) },
      face: { x: sway.swing(0, 10, 0.05) },
      mouth: { scale: beat.swing(0.7, 0.9, 0.1) },
      hat: {
        y: [...rhythm(1.6, 4).swing(-1, 5), [2, 42, 'quadOut'], [seconds, -1, 'quadIn']],
        angle: moments(0, 0.4, 0.8, 1.2, 1.6, 1.85, 2.15, seconds)(6, -6, 6, -6, 6, -28, 24, 6),
      },
    },
    slots: { eyes: { picture: 'pleasedEyes' }, mouth: { picture: 'jaws' } },
  };
}
