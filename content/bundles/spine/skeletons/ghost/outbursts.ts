/*
 * Three outbursts of a ghost, each returned as keys for bones and for the pictures in slots. A
 * list of moments is fixed first, and its function then pairs one value with each moment, so every
 * call needs as many values as there are moments. Body, limbs and face follow the main timing,
 * while the hem gets its motion for all five tatters from `hem` or `ripple`. Upward is positive in
 * these motions, whereas the drawings and joints count downward.
 */
import type { AnimationData, BoneMotion, Key, SlotMotion } from '../../../../../src/engine/skeleton/SkeletonData';
import { during, moments, rhythm, springy } from '../../../../kit/skeleton/keys';
import { hem, ripple } from './hem';

/** The blow at a door: rears up, hangs for a moment, slams both claws down, and wobbles back. */
export function blow(): AnimationData {
  // The body leans back and up until 0.19, and has slammed forward and down by 0.25. The arms
  // change to the slots in front of the face at 0.21, in the middle of that fall, and go back at
  // 0.42.
  const at = moments(0, 0.14, 0.19, 0.25, 0.33, 0.46, 0.6);
  // The same seven phases for hem, cloak and hat, 0.02 to 0.05 seconds behind the body, so that
  // they seem to be dragged along. Both lists end at 0.6, the length of the animation.
  const late = moments(0, 0.16, 0.23, 0.29, 0.38, 0.5, 0.6);
  return {
    seconds: 0.6,
    bones: {
      ...hem(() => ({ angle: late(0, -12, 4, 17, -10, 5, 0), scaleY: late(1, 1.3, 1.2, 0.75, 1.1, 0.95, 1) })),
      ground: { x: at(0, 10, 12, -20, -17, 2, 0), scale: at(1, 0.8, 0.78, 1.15, 1.1, 0.96, 1) },
      body: {
        x: at(0, 12, 14, -24, -20, 3, 0),
        y: at(0, 18, 21, -14, -10, 4, 0),
        angle: at(0, -13, -15, 19, 15, -3, 0),
        ...springy(at(1, 1.1, 1.12, 0.85, 0.92, 1.04, 1)),
      },
      cloak: { angle: late(0, -5, 0, 8, -4, 2, 0) },
      leftArm: {
        x: at(0, -2, -2, -8, -6, 0, 0),
        y: at(0, 12, 14, -6, -5, 0, 0),
        angle: at(0, -108, -120, -22, -30, 6, 0),
        scale: at(1, 1.15, 1.2, 1.35, 1.25, 1, 1),
      },
      rightArm: {
        y: at(0, 12, 14, -8, -6, 0, 0),
        angle: at(0, 118, 130, -56, -48, -8, 0),
        scale: at(1, 1.15, 1.2, 1.25, 1.2, 1, 1),
      },
      face: { x: at(0, 2, 2, -6, -5, 0, 0), y: at(0, 5, 6, -4, -3, 0, 0) },
      mouth: { scale: at(0.7, 1, 1.05, 1.1, 1, 0.85, 1) },
      hat: { x: late(0, -2, 5, 6, -3, 0, 0), y: late(0, -2, 6, 20, 5, -2, 0), angle: late(0, 7, -8, -18, 9, -3, 0) },
      swish: { angle: moments(0.19, 0.36)(-25, 22) },
    },
    slots: {
      // The claws are raised behind the face and come down in front of it.
      leftArm: { picture: during(0.21, 0.42, null, 'leftArm') },
      rightArm: { picture: during(0.21, 0.42, null, 'rightArm') },
      leftArmInFront: { picture: during(0.21, 0.42, 'leftArm', null) },
      rightArmInFront: { picture: during(0.21, 0.42, 'rightArm', null) },
      eyes: { picture: during(0, 0.46, 'ragingEyes', 'eyes') },
      mouth: { picture: during(0.04, 0.46, 'jaws', 'grin') },
      swish: { picture: 'swish', opacity: moments(0.19, 0.23, 0.38)(0, 255, 0) },
    },
  };
}

/** Ducks to draw breath, then roars so that it shakes and its hat lifts off. */
export function howl(): AnimationData {
  const seconds = 1.6;
  // Crouched at 0.32, bursting open at 0.46, held until 1.2, sagging a little at 1.42, and at rest
  // by the end. Eyes and jaws change at 0.38, on the way up.
  const at = moments(0, 0.32, 0.46, 0.56, 1.2, 1.42, seconds);
  // Eight quick swings within 0.8 seconds, moved on by 0.45 so that the shaking starts with the
  // roar and not with the breath before it. The tatters swing by -12, -6, 8, 6 and 12: the middle
  // one would get 0 and hang still without the fallback to 8.
  const tremble = (by: number): Key[] =>
    rhythm(0.8, 8)
      .swing(0, by)
      .map(([time, value]) => [time + 0.45, value]);
  // Three waves, one after another. The doubled moments let the scale jump from 1.2 back to 0.8 at
  // once, which nobody sees because the opacity is 0 at 0.7 and 0.98.
  const waves = moments(0.42, 0.7, 0.7, 0.98, 0.98, 1.3);
  return {
    seconds,
    bones: {
      ...hem((i) => ({ angle: tremble((i - 2) * 6 || 8), scaleY: at(1, 0.75, 1.4, 1.3, 1.3, 0.9, 1) })),
      figure: { scale: at(1, 0.96, 1.1, 1.1, 1.1, 1, 1) },
      ground: { scale: at(1, 1.15, 0.76, 0.8, 0.8, 1.05, 1) },
      body: { x: tremble(3), y: at(0, -12, 18, 12, 14, -4, 0), ...springy(at(1, 0.82, 1.16, 1.06, 1.08, 0.94, 1)) },
      cloak: { scaleX: at(1, 0.88, 1.28, 1.2, 1.22, 0.96, 1) },
      leftArm: { angle: at(0, 26, -116, -98, -106, 8, 0), scale: at(1, 1, 1.25, 1.2, 1.2, 1, 1) },
      rightArm: { angle: at(0, -26, 116, 98, 106, -8, 0), scale: at(1, 1, 1.25, 1.2, 1.2, 1, 1) },
      face: { x: at(0, 4, 4, 4, 4, 0, 0), y: at(0, -6, 9, 7, 7, -2, 0) },
      mouth: { scaleX: at(1, 0.6, 1.35, 1.25, 1.3, 0.9, 1), scaleY: at(1, 0.6, 1.5, 1.35, 1.4, 0.9, 1) },
      hat: { y: at(0, -3, 12, 24, 17, -3, 0), angle: tremble(-9) },
      roar: { y: 18, scale: waves(0.8, 1.2, 0.8, 1.2, 0.8, 1.3) },
    },
    slots: {
      eyes: {
        picture: [
          [0, 'eyes'],
          [0.1, 'pressedEyes'],
          [0.38, 'ragingEyes'],
          [1.36, 'eyes'],
        ],
      },
      mouth: { picture: during(0.38, 1.36, 'jaws', 'grin') },
      roar: { picture: 'roar', opacity: moments(0.42, 0.5, 0.7, 0.78, 0.98, 1.06, 1.3)(0, 255, 0, 255, 0, 255, 0) },
    },
  };
}

/** Bawls with its head thrown back, flaps its arms, and spouts tears to both sides. */
export function cry(): AnimationData {
  // Has to agree with `spouts`, whose four flights of 0.4 seconds fill this time exactly.
  const seconds = 1.6;
  // A sob takes 1.6 / 4 = 0.4 seconds, as long as the flight of a tear, so the two stay in step.
  const sob = rhythm(seconds, 4);
  const rock = rhythm(seconds, 1);
  // Repeats the keys of one flight at each start and keeps their easing. Rounding removes the
  // noise of adding fractions: 0.8 + 0.4 would come out slightly above 1.2, and so after the start
  // of the next flight.
  const spouts = (keys: Key[]): Key[] =>
    [0, 0.4, 0.8, 1.2].flatMap((start) =>
      keys.map(([time, ...rest]): Key => [Number((start + time).toFixed(3)), ...rest]),
    );
  const flight = moments(0, 0.4);
  // `side` is -1 for the left and 1 for the right, and mirrors drift and angle. The left tear
  // flies out to -52 while it climbs to 14 and then drops to -26.
  const tear = (side: number): BoneMotion => ({
    x: spouts([
      [0, 0],
      [0.4, side * 52, 'linear'],
    ]),
    y: spouts([
      [0, 0],
      [0.14, 14, 'quadOut'],
      [0.4, -26, 'quadIn'],
    ]),
    angle: spouts(flight(side * 120, side * 20)),
    scale: spouts(flight(0.8, 1.3)),
  });
  // Clear at both ends of a flight, which hides the jump back to the eye.
  const wet: SlotMotion = { picture: 'tear', opacity: spouts(moments(0, 0.05, 0.3, 0.4)(0, 255, 255, 0)) };
  return {
    seconds,
    bones: {
      ...ripple(sob, -6, 6),
      body: { y: sob.swing(-5, 0), angle: rock.swing(-5, 5), ...springy(sob.swing(0.92, 1.01)) },
      leftArm: { angle: sob.swing(12, -10, 0.15) },
      rightArm: { angle: sob.swing(-12, 10, 0.15) },
      face: { x: 4, y: sob.swing(4, 7, 0.1) },
      mouth: springy(sob.swing(0.9, 1.15)),
      leftTear: tear(-1),
      rightTear: tear(1),
      hat: { x: 4, y: sob.swing(-2, 2, 0.2), angle: rock.swing(-8, -16, 0.15) },
    },
    slots: { eyes: { picture: 'pressedEyes' }, mouth: { picture: 'wail' }, leftTear: wet, rightTear: wet },
  };
}
