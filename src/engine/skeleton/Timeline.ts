import { CURVE_STEPS, curveTable } from './curves';
import { BONE, PER_BONE, Pose } from './Pose';
import type { AnimationData, Keys, PictureKey, SkeletonData } from './SkeletonData';

/** One number of the pose over time. */
interface Channel {
  readonly at: number;
  readonly times: Float64Array;
  readonly values: Float64Array;
  readonly curves: readonly Float64Array[];
}

interface Swaps {
  readonly slot: number;
  readonly keys: readonly PictureKey[];
}

const made = new WeakMap<SkeletonData, Map<string, Timeline>>();

/** An animation with its names looked up, ready to be read in every frame. All figures of one skeleton share it. */
export class Timeline {
  readonly seconds: number;
  private readonly channels: Channel[] = [];
  private readonly swaps: Swaps[] = [];

  static of(data: SkeletonData, name: string): Timeline | undefined {
    let all = made.get(data);
    if (!all) {
      all = new Map(Object.entries(data.animations).map(([key, animation]) => [key, new Timeline(data, animation)]));
      made.set(data, all);
    }
    return all.get(name);
  }

  private constructor(data: SkeletonData, { seconds, bones = {}, slots = {} }: AnimationData) {
    this.seconds = seconds;
    for (const [bone, { name }] of data.bones.entries()) {
      const { scale, ...own } = bones[name] ?? {};
      const motion = { scaleX: scale, scaleY: scale, ...own };
      for (const [key, at] of Object.entries(BONE)) this.add(bone * PER_BONE + at, motion[key as keyof typeof BONE]);
    }
    for (const [slot, { name }] of data.slots.entries()) {
      const { picture, opacity } = slots[name] ?? {};
      this.add(Pose.opacityAt(data, slot), opacity);
      if (picture === undefined) continue;
      this.swaps.push({ slot, keys: picture === null || typeof picture === 'string' ? [[0, picture]] : picture });
    }
  }

  /** Writes what the animation moves into the pose, and leaves the rest of it alone. */
  write(pose: Pose, time: number): void {
    for (const { at, times, values, curves } of this.channels) {
      let next = 0;
      while (next < times.length && (times[next] as number) <= time) next++;
      let value = values[Math.max(0, next - 1)] as number;
      if (next > 0 && next < times.length) {
        const start = times[next - 1] as number;
        const curve = curves[next] as Float64Array;
        const along = ((time - start) / ((times[next] as number) - start)) * CURVE_STEPS;
        const step = Math.floor(along);
        const low = curve[step] as number;
        const share = low + ((curve[step + 1] as number) - low) * (along - step);
        value += ((values[next] as number) - value) * share;
      }
      pose.numbers[at] = value;
    }
    for (const { slot, keys } of this.swaps) {
      let last = keys.length - 1;
      while (last > 0 && (keys[last] as PictureKey)[0] > time) last--;
      pose.pictures[slot] = (keys[last] as PictureKey)[1];
    }
  }

  private add(at: number, given: Keys | undefined): void {
    if (given === undefined) return;
    const keys: Exclude<Keys, number> = typeof given === 'number' ? [[0, given]] : given;
    this.channels.push({
      at,
      times: Float64Array.from(keys, ([time]) => time),
      values: Float64Array.from(keys, ([, value]) => value),
      curves: keys.map(([, , curve = 'sineInOut']) => curveTable(curve)),
    });
  }
}
