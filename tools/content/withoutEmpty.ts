import type { SkeletonData, SlotData } from '../../src/engine/skeleton/SkeletonData';

/** The game takes hats off by these names, and only where it finds both. */
const ASKED_FOR = ['hat1', 'hat2'];

/** The skeleton without slots that none of its skins ever fills, and without the bones that only those need. */
export function withoutEmpty(skeleton: SkeletonData): SkeletonData {
  const { bones, slots, skins, animations } = skeleton;
  const pictures = new Set(Object.values(skins).flatMap((skin) => Object.keys(skin.pictures)));
  const filled = slots.filter(
    (slot) => ASKED_FOR.includes(slot.name) || picturesIn(slot, animations).some((picture) => pictures.has(picture)),
  );
  const needed = new Set(filled.map(({ bone }) => bone));
  for (const { name, parent } of bones.toReversed()) if (parent && needed.has(name)) needed.add(parent);
  return { ...skeleton, bones: bones.filter(({ name }) => needed.has(name)), slots: filled };
}

/** Whatever the slot may show at one time or another. */
function picturesIn({ name, picture }: SlotData, animations: SkeletonData['animations']): string[] {
  const shown = Object.values(animations).flatMap(({ slots }) => {
    const change = slots?.[name]?.picture;
    return typeof change === 'string' ? change : (change?.map(([, each]) => each) ?? []);
  });
  return [picture, ...shown].filter((each) => typeof each === 'string');
}
