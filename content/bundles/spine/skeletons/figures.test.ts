/*
 * Checks that looping animations close without a jump. For each pair of skeleton and animation it
 * poses the figure at time 0 and at the animation's full length, then compares pictures and
 * numbers.
 */
import { expect, test } from 'vitest';
import { Pose } from '../../../../src/engine/skeleton/Pose';
import type { SkeletonData } from '../../../../src/engine/skeleton/SkeletonData';
import { Timeline } from '../../../../src/engine/skeleton/Timeline';
import { ROLE_ANI } from '../../../../src/foundation/define/game/display';
import skeletons from './figures';

const loops = [
  ...Object.values(ROLE_ANI).map((animation) => ['sleeper', animation] as const),
  ...['move', 'idle', 'dance', 'cry'].map((animation) => ['ghost', animation] as const),
];

/** What may jump back to its start, because it has faded by then. */
const FADING = /^z\d|Tear$/;

/**
 * Starts from a fresh pose at rest each time, so nothing of one moment is left over in the other.
 */
function poseAt(data: SkeletonData, animation: string, time: number): Pose {
  const pose = Pose.atRest(data);
  (Timeline.of(data, animation) as Timeline).write(pose, time);
  return pose;
}

test.each(loops)('the %s\'s "%s" ends as it begins', (path, animation) => {
  const whole = skeletons[path];
  // The fading bones are left out of a copy; the shared skeleton stays whole for the other cases.
  const data = { ...whole, bones: whole.bones.filter(({ name }) => !FADING.test(name)) };
  const [first, last] = [0, whole.animations[animation]?.seconds ?? 0].map((time) => poseAt(data, animation, time));
  expect(last?.pictures).toEqual(first?.pictures);
  // One digit of precision allows a difference below 0.05, enough for rounding but not for a
  // visible jump.
  expect([...(last?.numbers ?? [])]).toEqual([...(first?.numbers ?? [])].map((number) => expect.closeTo(number, 1)));
});
