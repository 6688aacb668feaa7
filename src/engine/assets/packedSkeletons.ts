import type { SkeletonData } from '../skeleton/SkeletonData';

/**
 * Dozens of figures move alike, and their animations are most of a skeleton. In a bundle's file only the first has them;
 * the others have its path in their place.
 */
export type PackedSkeletons = Record<
  string,
  SkeletonData | (Omit<SkeletonData, 'animations'> & { animations: string })
>;

export function packSkeletons(skeletons: Readonly<Record<string, SkeletonData>>): PackedSkeletons {
  const owners = new Map<SkeletonData['animations'], string>();
  const packed: PackedSkeletons = {};
  for (const [path, skeleton] of Object.entries(skeletons)) {
    const owner = owners.get(skeleton.animations);
    if (owner === undefined) owners.set(skeleton.animations, path);
    packed[path] = owner === undefined ? skeleton : { ...skeleton, animations: owner };
  }
  return packed;
}

export function unpackSkeletons(packed: PackedSkeletons): Record<string, SkeletonData> {
  const whole = Object.entries(packed).map(([path, skeleton]) => {
    const { animations } = skeleton;
    return [
      path,
      typeof animations === 'string' ? { ...skeleton, animations: packed[animations]?.animations } : skeleton,
    ];
  });
  return Object.fromEntries(whole);
}
