/** Samples in a second: what most phones play at, and what the loudness filter is made for. */
export const RATE = 48_000;

/** One list of samples for mono, two for stereo. */
export type Channels = readonly Float32Array[];

export const count = (seconds: number): number => Math.round(seconds * RATE);
export const toGain = (decibels: number): number => 10 ** (decibels / 20);

export function addTo(sum: Float32Array, samples: Float32Array, gain = 1, offset = 0): void {
  samples.forEach((sample, i) => {
    sum[offset + i] = (sum[offset + i] ?? 0) + sample * gain;
  });
}

/** Fades both ends, which would click otherwise. */
export function softened(samples: Float32Array, inSeconds: number, outSeconds: number): Float32Array {
  const last = samples.length - 1;
  return samples.map((sample, i) => sample * Math.min(1, i / count(inSeconds), (last - i) / count(outSeconds)));
}

/** In decibels below full scale. */
export function peakOf(channels: Channels): number {
  const peaks = channels.map((samples) => samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0));
  return 20 * Math.log10(Math.max(...peaks));
}
