import type { AnimationData, BoneMotion, SlotMotion } from '../../../../../src/engine/skeleton/SkeletonData';
import type { Lying } from '../../../../art/sleepers/looks';
import { moments, rhythm } from '../../../../kit/skeleton/keys';
import { withExtras } from '../pieces/extras';

/** The scenes shrink a sleeper who lies down to this size. With the bed's foot for an origin, the blanket fits then. */
export const IN_BED = 0.8;
/** The height from which the blanket rises and sinks. */
export const BLANKET = 24;

const UNDER_THE_BLANKET = ['shadow', 'tail', 'back', 'holdingArm', 'farArm', 'nearArm', 'farLeg', 'nearLeg', 'body'];

interface Pose {
  /** Degrees by which the head lies to one side, and how far it has slipped there. */
  readonly tilt: number;
  readonly slipped?: number;
  readonly bones?: Record<string, BoneMotion>;
  readonly slots?: Record<string, SlotMotion>;
}

/** The blanket, with the hands or feet that show, is drawn for each of them in `covers`. */
const POSES: Record<Lying, Pose> = {
  tidy: { tilt: 0 },
  onSide: { tilt: -13, slipped: -3, slots: { head: { picture: 'head' }, face: { picture: 'blinking' } } },
  sprawled: {
    tilt: 10,
    slipped: 2,
    bones: { leftArm: { angle: 12, scale: 0.86 }, rightArm: { angle: -4, scale: 0.9 } },
    slots: { leftArm: { picture: 'leftArm' }, rightArm: { picture: 'rightArm' } },
  },
  hiding: { tilt: 4 },
  hugging: { tilt: -7, slipped: -1 },
  footOut: { tilt: 8, slipped: 3 },
};

/** Tucked in: only the head shows, the blanket rises and sinks, and letters drift off one after another. */
export function asleep(lying: Lying): AnimationData {
  const { tilt, slipped = 0, bones: posed, slots: shown } = POSES[lying];
  const seconds = 3.2;
  const { swing } = rhythm(seconds, 2);
  const bones: Record<string, BoneMotion> = {
    // Where the head of a sleeper in the pictures of the beds is.
    figure: { y: 34 / IN_BED, scale: 0.76 / IN_BED },
    head: { x: slipped, y: swing(-0.5, 1.2, 0.1), angle: rhythm(seconds, 1).swing(tilt - 3, tilt + 3) },
    blanket: { scaleX: 1 / IN_BED, scaleY: swing(1 / IN_BED, 1.05 / IN_BED) },
    ...posed,
  };
  const slots: Record<string, SlotMotion> = {
    ...Object.fromEntries(UNDER_THE_BLANKET.map((slot) => [slot, { picture: null }])),
    head: { picture: 'headFromFront' },
    face: { picture: 'asleep' },
    blanket: { picture: 'blanket' },
    ...shown,
  };
  for (const [i, letter] of ['z1', 'z2', 'z3'].entries()) {
    const start = i * 0.5;
    const rise = moments(start, start + 2.2);
    bones[letter] = { x: rise(0, 34), y: rise(0, 66), scale: rise(0.35, 0.85), angle: rise(12, -14) };
    slots[letter] = { picture: 'z', opacity: moments(start, start + 0.4, start + 1.5, start + 2.2)(0, 255, 255, 0) };
  }
  return withExtras({ seconds, bones, slots });
}
