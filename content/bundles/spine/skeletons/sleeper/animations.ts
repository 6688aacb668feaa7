/*
 * Makes the animations of the sleepers: standing, walking in three directions, dancing, and lying
 * in bed. Each function returns keys for bones and pictures for slots, and `withExtras` then adds
 * the motion of tails, companions and the like wherever the function gives none itself. Seen from
 * the side, a sleeper uses the pictures and arms of its resting state; the other views swap
 * pictures in the slots and hide the arms that don't fit. The result is one set for each way of
 * lying, alike except for `sleep`.
 */
import type {
  AnimationData,
  BoneMotion,
  PictureKey,
  SlotMotion,
} from '../../../../../src/engine/skeleton/SkeletonData';
import type { Lying } from '../../../../art/sleepers/looks';
import { moments, rhythm, springy } from '../../../../kit/skeleton/keys';
import { withExtras } from '../pieces/extras';
import { asleep } from './asleep';

const BLINK = 0.11;
/**
 * Empties a slot for the whole animation.
 */
const NONE: SlotMotion = { picture: null };
const SEEN_FROM_THE_FRONT = {
  body: { picture: 'bodyFromFront' },
  head: { picture: 'headFromFront' },
  face: { picture: 'awakeFromFront' },
};
/** What hangs on the back or behind the head is now nearer to us than they are. */
const SEEN_FROM_BEHIND = {
  body: { picture: 'bodyFromBack' },
  head: { picture: 'headFromBack' },
  face: NONE,
  hat1: { picture: 'hatFromBack' },
  ...Object.fromEntries(
    ['back', 'tail', 'hair'].flatMap((part) => [
      [part, NONE],
      [`${part}Before`, { picture: part }],
    ]),
  ),
};

/**
 * Made once, while the module loads, so the constants that these functions use must stand above.
 * `dangle` is moved by walks and dance themselves, and that motion replaces the one from
 * `withExtras` for the whole bone.
 */
const onFoot = {
  idle: withExtras(idle()),
  walk: withExtras(walk(), 'hurried'),
  walkDown: withExtras(walkToOrFro('front'), 'hurried'),
  walkUp: withExtras(walkToOrFro('back'), 'hurried'),
  dance: withExtras(dance()),
};

/**
 * The sets share the very same animations on foot; only `sleep` is made anew for each.
 */
const lyingIn = (lying: Lying) => ({ ...onFoot, sleep: asleep(lying) });

/** Sleepers differ in how they lie in bed. */
export const animations: Readonly<Record<Lying, ReturnType<typeof lyingIn>>> = {
  tidy: lyingIn('tidy'),
  onSide: lyingIn('onSide'),
  sprawled: lyingIn('sprawled'),
  hiding: lyingIn('hiding'),
  hugging: lyingIn('hugging'),
  footOut: lyingIn('footOut'),
};

/**
 * A picture stays until the next key, so the second key is what opens the eyes again.
 * shutEyes(2.8, 0.75) closes them at 2.8 and opens them at 3.55. Both pictures show the face from
 * the side, so this suits only animations in that view.
 */
function shutEyes(time: number, seconds = BLINK): PictureKey[] {
  return [
    [time, 'blinking'],
    [time + seconds, 'awake'],
  ];
}

/** Breathes, blinks, and nods off once: it is the middle of the night. */
function idle(): AnimationData {
  const seconds = 4.8;
  const { swing } = rhythm(seconds, 3);
  // The head sinks from 2.6 to 3.5, jerks up within 0.12 seconds and settles by 4.3. The long
  // blink in `face` ends at 3.55, in the middle of the jerk, as if that had woken the sleeper.
  const nod = moments(0, 2.6, 3.5, 3.62, 3.8, 4, 4.3);
  return {
    seconds,
    bones: {
      figure: springy(nod(1, 1, 0.96, 1.07, 0.98, 1.01, 1)),
      body: springy(swing(0.985, 1.02)),
      head: { y: swing(-0.6, 0.8, 0.12), angle: nod(0, 0, 11, -6, 2, -1, 0) },
      nearArm: { angle: swing(-4, 8, 0.15) },
      hat: { y: nod(0, 0, 0, 3, -1, 0, 0), angle: nod(0, 0, 2, 1, -3, 1, 0) },
      hair: { y: nod(0, 0, -1, 3, -2, 1, 0) },
      holdingArm: { angle: nod(0, 0, 12, -8, 3, -1, 0) },
    },
    slots: { face: { picture: [[0, 'awake'], ...shutEyes(1.2), ...shutEyes(2.8, 0.75), ...shutEyes(4.1)] } },
  };
}

/** A hurried patter: in the air while the feet are apart, squashed while they pass each other. */
function walk(): AnimationData {
  const seconds = 2.4;
  // One stride moves both legs there and back in 2.4 / 5 = 0.48 seconds. The far leg lags by half
  // a stride, and the arms swing against each other.
  const stride = rhythm(seconds, 5);
  // Two steps to a stride: hop, squash, shadow and head follow these. Keep this count at twice
  // that of `stride`, or the hops no longer match the feet.
  const step = rhythm(seconds, 10);
  // A foot is lifted on its way to the front.
  const leg = (lag: number, middle: number): BoneMotion => ({
    x: stride.swing(middle - 9, middle + 9, lag + 0.25),
    y: stride.swing(3, -2, lag),
    angle: stride.swing(-26, 38, lag + 0.25),
  });
  return {
    seconds,
    bones: {
      ground: { scale: step.swing(1, 0.86) },
      figure: { y: step.hop(0, 7), ...springy(step.swing(0.95, 1.04)) },
      nearLeg: leg(0, -4),
      farLeg: leg(0.5, 6),
      body: { angle: stride.swing(5, 8, 0.25) },
      nearArm: { angle: stride.swing(62, -58, 0.25) },
      farArm: { x: -5, angle: stride.swing(-75, 40, 0.25) },
      head: { y: step.swing(-1.5, 1, 0.15), angle: stride.swing(-6, -1, 0.4) },
      hat: { y: step.swing(-1, 1.5, 0.3), angle: step.swing(-3, 0, 0.3) },
      hair: { x: 1, y: step.swing(-2, 2.5, 0.35) },
      holdingArm: { angle: stride.swing(-8, 2, 0.25) },
      dangle: { angle: step.swing(-14, 16, 0.45) },
    },
    slots: { face: { picture: [[0, 'awake'], ...shutEyes(1.5)] } },
  };
}

/** Patters towards us or away from us: a waddle, with the feet lifted in turn. */
function walkToOrFro(side: 'front' | 'back'): AnimationData {
  const seconds = 2.4;
  const stride = rhythm(seconds, 5);
  const step = rhythm(seconds, 10);
  // The foot rises to 8 just as the leg is shortest, at 0.86, which makes it look lifted towards
  // or away from us. With lags of 0 and 0.5 the legs take turns.
  const leg = (x: number, lag: number): BoneMotion => ({
    x,
    y: stride.swing(-2, 8, lag),
    scaleY: stride.swing(1.06, 0.86, lag),
  });
  // `out` is the side on which the arm sticks out: -1 swings it between -14 and -30 degrees, 1
  // between 14 and 30. Each arm has the lag of the leg on the other side.
  const arm = (out: number, lag: number): BoneMotion => ({
    angle: stride.swing(out * 14, out * 30, lag),
    scaleY: stride.swing(1.05, 0.78, lag),
  });
  // From the side, the two arms are `nearArm` and `farArm`; here the near one is hidden and
  // `rightArm` stands in for it, while the far one is moved over to the left.
  return {
    seconds,
    bones: {
      ground: { scale: step.swing(1, 0.86) },
      figure: { y: step.hop(0, 6), ...springy(step.swing(0.96, 1.035)) },
      // What was drawn for the front lies the other way round on somebody's back.
      ...(side === 'back' ? { twirl: { scaleX: -1 } } : {}),
      farLeg: leg(-4, 0),
      nearLeg: leg(3, 0.5),
      body: { angle: stride.swing(-4, 4, 0.1) },
      farArm: { x: -14, y: 4, ...arm(-1, 0.5) },
      rightArm: arm(1, 0),
      head: { y: step.swing(-1.5, 1, 0.15), angle: stride.swing(3, -3, 0.2) },
      hat: { y: step.swing(-1, 1.5, 0.3), angle: stride.swing(2, -2, 0.35) },
      hair: { y: step.swing(-2, 2.5, 0.35) },
      holdingArm: { angle: stride.swing(-6, 4, 0.25) },
      dangle: { angle: step.swing(-12, 12, 0.45) },
    },
    slots: {
      nearArm: NONE,
      rightArm: { picture: 'arm' },
      farLeg: { picture: 'legFromFront' },
      nearLeg: { picture: 'legFromFront' },
      ...(side === 'back' ? SEEN_FROM_BEHIND : SEEN_FROM_THE_FRONT),
    },
  };
}

/** Four hops from foot to foot, a crouch, and a leap with a twirl. */
function dance(): AnimationData {
  const seconds = 2.4;
  // Hops up to 1.6, the crouch at 1.64, the leap from 1.7 to 2.26. Each call needs thirteen
  // values. The twirl turns the figure over and back between 1.8 and 2.18, so it is over before
  // the feet land.
  const beat = moments(0, 0.2, 0.4, 0.6, 0.8, 1, 1.2, 1.4, 1.64, 1.8, 2, 2.26, seconds);
  const { swing } = rhythm(seconds, 3);
  // A bounce lasts 0.4 seconds, as long as one hop, whereas the head takes two hops to sway there
  // and back.
  const bounce = rhythm(seconds, 6);
  // Shared by ground and figure, so that the shadow stays under the feet.
  const sidestep = beat(0, -7, 0, 7, 0, -7, 0, 7, 0, 0, 0, 0, 0);
  return {
    seconds,
    bones: {
      ground: { x: sidestep, scale: beat(1, 0.9, 1, 0.9, 1, 0.9, 1, 0.9, 1.1, 0.8, 0.65, 1, 1) },
      figure: {
        x: sidestep,
        y: [...rhythm(1.6, 4).hop(0, 11), [1.7, 0], [1.98, 36, 'quadOut'], [2.26, 0, 'quadIn']],
        angle: beat(0, 9, 0, -9, 0, 9, 0, -9, 0, 0, 0, 0, 0),
        ...springy(beat(0.93, 1.05, 0.93, 1.05, 0.93, 1.05, 0.93, 1.05, 0.84, 1.12, 1, 1.05, 0.93)),
      },
      twirl: { scaleX: moments(1.8, 1.92, 2.06, 2.18)(1, -1, -1, 1) },
      farLeg: { x: -4, angle: beat(0, 0, 0, -50, 0, 0, 0, -50, 0, 0, -35, 0, 0) },
      nearLeg: { x: 3, angle: beat(0, 50, 0, 0, 0, 50, 0, 0, 0, 0, 35, 0, 0) },
      leftArm: {
        angle: beat(14, 52, 14, -8, 14, 52, 14, -8, 48, 0, -8, 5, 14),
        scale: beat(0.88, 0.8, 0.88, 1, 0.88, 0.8, 0.88, 1, 0.75, 1, 1, 1, 0.88),
      },
      rightArm: {
        angle: beat(-14, 8, -14, -52, -14, 8, -14, -52, -48, 0, 8, -5, -14),
        scale: beat(0.88, 1, 0.88, 0.8, 0.88, 1, 0.88, 0.8, 0.75, 1, 1, 1, 0.88),
      },
      head: { angle: swing(6, -6, 0.35) },
      hat: { y: beat(-1, 1, -1, 1, -1, 1, -1, 1, -1, -1, 7, 5, -1) },
      hair: { y: bounce.swing(-2, 3, 0.2) },
      dangle: { angle: bounce.swing(-22, 24, 0.25) },
    },
    slots: {
      holdingArm: NONE,
      farArm: NONE,
      nearArm: NONE,
      leftArm: { picture: 'leftArm' },
      rightArm: { picture: 'rightArm' },
      farLeg: { picture: 'legFromFront' },
      nearLeg: { picture: 'legFromFront' },
      body: { picture: 'bodyFromFront' },
      head: { picture: 'headFromFront' },
      face: { picture: 'happy' },
    },
  };
}
