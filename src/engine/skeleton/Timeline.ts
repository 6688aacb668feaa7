/*
 * Turns an animation that names its bones and slots into keyframes and picture swaps that know
 * their places in a pose by number. The names are looked up once, when an animation is first asked
 * for, and the result is kept per skeleton data. A timeline holds no playing time: `write` gets
 * the moment from its caller, so figures at different moments can share one.
 */
import { type Channel, Keyframes } from '../tween/Keyframes';
import { BONE, PER_BONE, Pose } from './Pose';
import type { AnimationData, Keys, PictureKey, SkeletonData } from './SkeletonData';

interface Swaps {
  readonly slot: number;
  readonly keys: readonly PictureKey[];
}

/**
 * Held weakly, so that timelines go when their skeleton data does.
 */
const made = new WeakMap<SkeletonData, Map<string, Timeline>>();

/** An animation with its names looked up, ready to be read in every frame. All figures of one skeleton share it. */
export class Timeline {
  readonly seconds: number;
  private readonly keyframes: Keyframes;
  private readonly swaps: Swaps[] = [];

  static of(data: SkeletonData, name: string): Timeline | undefined {
    const ready = made.get(data) ?? new Map<string, Timeline>();
    made.set(data, ready);
    const animation = data.animations[name];
    if (animation && !ready.has(name)) ready.set(name, new Timeline(data, animation));
    return ready.get(name);
  }

  private constructor(data: SkeletonData, { seconds, bones = {}, slots = {} }: AnimationData) {
    const channels: Channel[] = [];
    // A motion that is missing or has no keys makes no channel, so its number in the pose stays
    // untouched.
    const add = (at: number, keys: Keys = []): void => {
      if (typeof keys === 'number') channels.push({ at, keys: [[0, keys]] });
      else if (keys.length) channels.push({ at, keys });
    };
    for (const [bone, { name }] of data.bones.entries()) {
      const { scale, ...own } = bones[name] ?? {};
      // A scale named for one axis wins: scale 2 with scaleY 3 gives 2 and 3.
      const motion = { scaleX: scale, scaleY: scale, ...own };
      for (const [key, at] of Object.entries(BONE)) add(bone * PER_BONE + at, motion[key as keyof typeof BONE]);
    }
    for (const [slot, { name }] of data.slots.entries()) {
      const { picture, opacity } = slots[name] ?? {};
      add(Pose.opacityAt(data, slot), opacity);
      // Undefined leaves the slot's picture alone, while null is a swap to none.
      if (picture === undefined) continue;
      this.swaps.push({ slot, keys: picture === null || typeof picture === 'string' ? [[0, picture]] : picture });
    }
    this.seconds = seconds;
    this.keyframes = new Keyframes(channels, 'sineInOut');
  }

  /** Writes what the animation moves into the pose, and leaves the rest of it alone. */
  write(pose: Pose, time: number): void {
    this.keyframes.write(pose.numbers, time);
    for (const { slot, keys } of this.swaps) {
      // Searches back from the last key: of keys at 0, 0.5 and 1, time 0.7 takes the one at 0.5.
      // The first one holds even before its moment.
      let last = keys.length - 1;
      while (last > 0 && (keys[last] as PictureKey)[0] > time) last--;
      pose.pictures[slot] = (keys[last] as PictureKey)[1];
    }
  }
}
