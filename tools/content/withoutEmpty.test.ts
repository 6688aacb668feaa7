/*
 * Checks on one small skeleton which slots and bones withoutEmpty keeps.
 */
import { expect, test } from 'vitest';
import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { withoutEmpty } from './withoutEmpty';

test('a skeleton keeps what any skin may show, also if only an animation shows it, and the bones that carry it', () => {
  const frame = { asset: 'frame', bundle: 'spine', path: 'any' } as const;
  // The owl fills the glove. The tear has no picture of its own, but "cry" shows one that the fox
  // has. No skin has a picture for the tail, and the wink is only ever given null.
  const skeleton: SkeletonData = {
    bones: [
      { name: 'body' },
      { name: 'arm', parent: 'body' },
      { name: 'hand', parent: 'arm' },
      { name: 'tail', parent: 'body' },
      { name: 'face', parent: 'body' },
    ],
    slots: [
      { name: 'glove', bone: 'hand', picture: 'glove' },
      { name: 'tail', bone: 'tail', picture: 'tail' },
      { name: 'tear', bone: 'face' },
      { name: 'wink', bone: 'face' },
    ],
    skins: { fox: { pictures: { tear: { frame } } }, owl: { pictures: { glove: { frame } }, without: ['tail'] } },
    animations: {
      cry: { seconds: 1, slots: { tear: { picture: [[0.5, 'tear']] }, tail: { opacity: 0 } } },
      wink: { seconds: 1, slots: { wink: { picture: null } } },
    },
  };
  const { bones, slots } = withoutEmpty(skeleton);
  // The hand needs the arm and the arm the body, so both stay although no slot hangs on them.
  expect(bones.map(({ name }) => name)).toEqual(['body', 'arm', 'hand', 'face']);
  expect(slots.map(({ name }) => name)).toEqual(['glove', 'tear']);
});
