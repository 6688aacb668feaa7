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
const START = 0;
const STEPS_PER_SECOND = 1;
const FROM = 2;
const CHANGE = 3;
const CURVE = 4;
const PER_STRETCH = 5;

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
  /** Each channel's first stretch. */
  private readonly firsts: Int32Array;
  /** When each stretch ends: by themselves these lie so close together that the right one is found quickly. */
  private readonly ends: Float64Array;
  private readonly stretches: Float64Array;

  /** `usual` is the curve of keys that name none. */
  constructor(channels: readonly Channel[], usual: Curve) {
    const ends: number[] = [];
    const stretches: number[] = [];
    this.ats = Int32Array.from(channels, ({ at }) => at);
    this.firsts = new Int32Array(channels.length);
    for (const [channel, { keys }] of channels.entries()) {
      this.firsts[channel] = ends.length;
      addStretches(ends, stretches, keys, usual);
    }
    this.ends = Float64Array.from(ends);
    this.stretches = Float64Array.from(stretches);
  }

  /** Writes each channel's value at this moment, and leaves the other numbers alone. */
  write(numbers: Float64Array, time: number): void {
    const { ats, firsts, ends, stretches } = this;
    for (let channel = 0; channel < ats.length; channel++) {
      let stretch = firsts[channel] as number;
      while ((ends[stretch] as number) <= time) stretch++;
      const i = stretch * PER_STRETCH;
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
function addStretches(ends: number[], stretches: number[], keys: readonly Key[], usual: Curve): void {
  let [start, from] = keys[0] ?? [0, 0];
  for (const [end, to, curve = usual] of keys) {
    ends.push(end);
    if (start === end || typeof to === 'boolean') stretches.push(0, 0, Number(from), 0, 0);
    else {
      const first = CURVE_NAMES.indexOf(curve) * PER_CURVE;
      stretches.push(start, CURVE_STEPS / (end - start), Number(from), to - Number(from), first);
    }
    start = end;
    from = to;
  }
  ends.push(Number.POSITIVE_INFINITY);
  stretches.push(0, 0, Number(from), 0, 0);
}
