/*
 * Checks a skeleton from the content and gives it back unchanged, or throws one error with a line
 * for each fault. The rough shape is tested first, because the generators after it loop over the
 * lists without asking. Names of bones, pictures and slots are gathered along the way, so skins
 * must be read before slots, and animations last. Each level puts its place before the faults of
 * the level below.
 */
import type { AnimationData, SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { ease } from '../../src/engine/tween/ease';

const BONE_MOVES = ['x', 'y', 'angle', 'scale', 'scaleX', 'scaleY'];

/** The engine trusts a skeleton, so one that is wrong stops here, with all that is wrong in it. */
export function checkSkeleton(path: string, skeleton: unknown): SkeletonData {
  const faults = hasAllParts(skeleton) ? [...faultsOf(skeleton)] : ['it needs bones, slots, animations and a skin'];
  if (faults.length) throw new Error(faults.map((fault) => `skeleton "${path}": ${fault}`).join('\n'));
  return skeleton as SkeletonData;
}

function hasAllParts(skeleton: unknown): skeleton is SkeletonData {
  const { bones, slots, skins, animations } = (skeleton ?? {}) as Partial<SkeletonData>;
  // An empty list of bones or slots passes, and so do empty animations, but there must be at least
  // one skin.
  return Array.isArray(bones) && Array.isArray(slots) && Boolean(animations) && Object.keys(skins ?? {}).length > 0;
}

/** What a skeleton has, by name. A picture counts when any skin has it. */
type Names = Record<'bone' | 'slot' | 'picture', Set<string>>;

function* faultsOf({ bones, slots, skins, animations }: SkeletonData): Iterable<string> {
  const names: Names = { bone: new Set(), slot: new Set(), picture: new Set() };
  for (const { name, parent } of bones) {
    // Parents must stand before their children. The bone's own name is added only afterwards, so a
    // bone can't be its own parent either.
    if (parent && !names.bone.has(parent)) yield `bone "${name}": there is no bone "${parent}" before it`;
    if (names.bone.has(name)) yield `there are two bones "${name}"`;
    names.bone.add(name);
  }
  for (const [name, skin] of Object.entries(skins)) {
    for (const [picture, { frame }] of Object.entries(skin.pictures ?? {})) {
      if (frame?.asset !== 'frame') yield `skin "${name}": picture "${picture}" has no frame`;
      // The name counts even if its frame is wrong, so that a slot showing it doesn't bring a
      // second fault for the same mistake.
      names.picture.add(picture);
    }
    // A picture that a skin goes without is a known name too, and slots and animations may use it.
    for (const picture of skin.without ?? []) names.picture.add(picture);
    if (!skin.pictures) yield `skin "${name}" has no pictures`;
    for (const bone of Object.keys(skin.bones ?? {})) yield* within(`skin "${name}"`, unknown(names, 'bone', bone));
  }
  for (const { name, bone, picture } of slots) {
    yield* within(`slot "${name}"`, unknown(names, 'bone', bone));
    if (picture) yield* within(`slot "${name}"`, unknown(names, 'picture', picture));
    if (names.slot.has(name)) yield `there are two slots "${name}"`;
    names.slot.add(name);
  }
  for (const [name, animation] of Object.entries(animations)) {
    yield* within(`animation "${name}"`, animationFaults(animation, names));
  }
}

function* animationFaults({ seconds, bones = {}, slots = {} }: AnimationData, names: Names): Iterable<string> {
  // Written this way round, it also catches a missing length and NaN, for which `seconds <= 0`
  // would be false.
  if (!(seconds > 0)) yield 'it needs its length in seconds';
  for (const [bone, motion] of Object.entries(bones)) {
    yield* unknown(names, 'bone', bone);
    for (const [move, keys] of Object.entries(motion)) {
      if (BONE_MOVES.includes(move)) yield* within(`${move} of "${bone}"`, numberFaults(keys));
      else yield `bone "${bone}" has no "${move}", only ${BONE_MOVES.join(', ')}`;
    }
  }
  // The defaults pass the checks below, so a slot may leave out either one. Whatever else it has
  // ends up in `others` and is a fault.
  for (const [slot, { picture = null, opacity = 255, ...others }] of Object.entries(slots)) {
    yield* unknown(names, 'slot', slot);
    for (const move of Object.keys(others)) yield `slot "${slot}" has no "${move}", only picture, opacity`;
    yield* within(`opacity of "${slot}"`, numberFaults(opacity));
    // Null is allowed as a picture, both alone and in a key.
    const faults = keyFaults(picture, (name) => (name === null ? [] : unknown(names, 'picture', String(name))));
    yield* within(`picture of "${slot}"`, faults);
  }
}

function numberFaults(keys: unknown): Iterable<string> {
  return keyFaults(keys, (value) => (Number.isFinite(value) ? [] : [`${value} is no number`]));
}

/**
 * Takes a single value or a list of keys, and leaves it to `valueFaults` to say what a right value
 * is. So 5 is checked as it is, while [[0, 5], [1, 8]] is checked key by key.
 */
function* keyFaults(keys: unknown, valueFaults: (value: unknown) => string[]): Iterable<string> {
  if (!Array.isArray(keys)) return yield* valueFaults(keys);
  if (!keys.length) yield 'there are no keys';
  let before = -Infinity;
  for (const key of keys) {
    // What is no key can't be taken apart, so the check of this list ends here and later keys
    // aren't looked at.
    if (!Array.isArray(key) || !Number.isFinite(key[0])) return yield `${JSON.stringify(key)} is no [time, value]`;
    const [time, value, curve = 'linear'] = key;
    // Two keys at the same time are allowed; 0.5 after 1 is not.
    if (time < before) yield `the key at ${time} s comes after the one at ${before} s`;
    // Only the own names of `ease` count, so an inherited one such as "toString" is no curve.
    if (!Object.hasOwn(ease, curve)) yield `there is no curve "${curve}"`;
    yield* valueFaults(value);
    before = time;
  }
}

function unknown(names: Names, kind: keyof Names, name: string): string[] {
  return names[kind].has(name) ? [] : [`there is no ${kind} "${name}"`];
}

/**
 * Nested calls build the place from the inside out: "NaN is no number" becomes "x of "neck": NaN
 * is no number", and then gets "animation "nod": " in front.
 */
function within(place: string, faults: Iterable<string>): string[] {
  return [...faults].map((fault) => `${place}: ${fault}`);
}
