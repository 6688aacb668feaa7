import { CURVE_STEPS, curveTable } from './curves';
import { BONE, PER_BONE, Pose } from './Pose';
import type { AnimationData, Key, Keys, PictureKey, SkeletonData } from './SkeletonData';

/** The numbers of a stretch: it lasts from one key to the next. */
const STRETCH = { end: 0, start: 1, stepsPerSecond: 2, from: 3, change: 4, curve: 5 } as const;
const PER_STRETCH = 6;

/** One number of the pose over time. */
interface Channel {
  readonly at: number;
  /** Where its first stretch lies. Its last one never ends. */
  readonly first: number;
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
  /** Those of all channels in one row: a crowd reads them in every frame, and scattered lists are slow to reach. */
  private readonly stretches: number[] = [];
  private readonly curves: Float64Array[] = [];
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
    const { stretches, curves } = this;
    const { numbers } = pose;
    for (const { at, first } of this.channels) {
      let i = first;
      while ((stretches[i + STRETCH.end] as number) <= time) i += PER_STRETCH;
      let value = stretches[i + STRETCH.from] as number;
      const change = stretches[i + STRETCH.change] as number;
      if (change) {
        const curve = curves[stretches[i + STRETCH.curve] as number] as Float64Array;
        const along =
          (time - (stretches[i + STRETCH.start] as number)) * (stretches[i + STRETCH.stepsPerSecond] as number);
        const step = Math.floor(along);
        const low = curve[step] as number;
        value += change * (low + ((curve[step + 1] as number) - low) * (along - step));
      }
      numbers[at] = value;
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
    if (!keys.length) return;
    this.channels.push({ at, first: this.stretches.length });
    for (const [i, key] of keys.entries()) {
      const before = keys[i - 1];
      if (before) this.addStretch(before, key);
      else this.addStretch([Number.NEGATIVE_INFINITY, key[1]], key);
      if (i === keys.length - 1) this.addStretch(key, [Number.POSITIVE_INFINITY, key[1]]);
    }
  }

  private addStretch([start, from]: Key, [end, to, curve = 'sineInOut']: Key): void {
    const table = curveTable(curve);
    if (!this.curves.includes(table)) this.curves.push(table);
    this.stretches.push(end, start, CURVE_STEPS / (end - start), from, to - from, this.curves.indexOf(table));
  }
}
