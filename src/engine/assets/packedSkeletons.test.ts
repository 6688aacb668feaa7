/*
 * Packs skeletons, sends them through JSON and checks that they come back equal.
 */
import { expect, test } from 'vitest';
import type { SkeletonData } from '../skeleton/SkeletonData';
import { packSkeletons, unpackSkeletons } from './packedSkeletons';

const doll = (skin: string, animations: SkeletonData['animations']): SkeletonData => ({
  bones: [],
  slots: [],
  skins: { [skin]: { pictures: {} } },
  animations,
});

test('animations that skeletons share are written once, and every skeleton gets its own back', () => {
  const [walk, fly] = [{ walk: { seconds: 1 } }, { fly: { seconds: 2 } }];
  // A key like 7 is listed before the others, so 7 keeps the walk and fox refers to it, although
  // fox is written first.
  const skeletons = { fox: doll('fox', walk), owl: doll('owl', fly), 7: doll('cat', walk), bat: doll('bat', fly) };
  const file = JSON.stringify(packSkeletons(skeletons));
  expect(file.match(/"seconds"/g)).toHaveLength(2);
  expect(unpackSkeletons(JSON.parse(file))).toEqual(skeletons);
});
