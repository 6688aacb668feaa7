import { ease } from './ease';

type Curve = keyof typeof ease;

/** A moment in seconds, the value by then, and how it is reached from the key before. On and off have nothing in between. */
export type Key = readonly [time: number, value: number | boolean, curve?: Curve];

/** One number over time. The first key holds before its moment, the last after it. */
export interface Channel {
  /** Where the number is written. */
  readonly at: number;
  readonly keys: readonly Key[];
}

/** The numbers of a stretch, which lasts from one key to the next. */
const END = 0;
const START = 1;
const STEPS_PER_SECOND = 2;
const FROM = 3;
const CHANGE = 4;
const CURVE = 5;
const PER_STRETCH = 6;

const CURVE_STEPS = 128;
/** Both ends, and one more for a share that is rounded up to the whole. */
const PER_CURVE = CURVE_STEPS + 2;
const CURVE_NAMES = Object.keys(ease);
/** The values of all curves at even steps from 0 to 1. */
const CURVES = Float64Array.from(
  Object.values(ease).flatMap((curve) =>
    Array.from({ length: PER_CURVE }, (_, i) => curve(Math.min(1, i / CURVE_STEPS))),
  ),
);

/**
 * The channels of an animation as plain rows of numbers. A full screen reads a thousand of them in every frame: scattered
 * lists would be slow to reach, and calling a curve for each would leave as many boxed numbers to the garbage collector.
 */
export class Keyframes {
  private readonly ats: Int32Array;
  private readonly stretches: Float64Array;
  /** Where each channel's first stretch lies. */
  private readonly firsts: Int32Array;

  /** `usual` is the curve of keys that name none. */
  constructor(channels: readonly Channel[], usual: Curve) {
    const stretches: number[] = [];
    this.ats = Int32Array.from(channels, ({ at }) => at);
    this.firsts = new Int32Array(channels.length);
    for (const [channel, { keys }] of channels.entries()) {
      this.firsts[channel] = stretches.length;
      addStretches(stretches, keys, usual);
    }
    this.stretches = Float64Array.from(stretches);
  }

  /** Writes each channel's value at this moment, and leaves the other numbers alone. */
  write(numbers: Float64Array, time: number): void {
    const { ats, firsts, stretches } = this;
    for (let channel = 0; channel < ats.length; channel++) {
      let i = firsts[channel] as number;
      while ((stretches[i + END] as number) <= time) i += PER_STRETCH;
      const along = (time - (stretches[i + START] as number)) * (stretches[i + STEPS_PER_SECOND] as number);
      const step = along | 0;
      const at = ((stretches[i + CURVE] as number) | 0) + step;
      const low = CURVES[at] as number;
      const share = low + ((CURVES[at + 1] as number) - low) * (along - step);
      numbers[ats[channel] as number] = (stretches[i + FROM] as number) + (stretches[i + CHANGE] as number) * share;
    }
  }
}

/** Files a channel's stretches behind the others. The last one never ends. */
function addStretches(stretches: number[], keys: readonly Key[], usual: Curve): void {
  let [start, from] = keys[0] ?? [0, 0];
  for (const [end, to, curve = usual] of keys) {
    if (start === end || typeof to === 'boolean') stretches.push(end, 0, 0, Number(from), 0, 0);
    else {
      const first = CURVE_NAMES.indexOf(curve) * PER_CURVE;
      stretches.push(end, start, CURVE_STEPS / (end - start), Number(from), to - Number(from), first);
    }
    start = end;
    from = to;
  }
  stretches.push(Number.POSITIVE_INFINITY, 0, 0, Number(from), 0, 0);
}
