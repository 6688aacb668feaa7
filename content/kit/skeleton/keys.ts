import type { Key, PictureKey } from '../../../src/engine/skeleton/SkeletonData';

/** Makes the keys of what goes on and on through a loop. */
export interface Rhythm {
  /** To and fro once in a beat. `lag` is the share of a beat by which it is late: what trails, lags. */
  swing(from: number, to: number, lag?: number): Key[];
  /** Leaves the ground and is back on it with every beat, as a ball does. */
  hop(ground: number, top: number): Key[];
}

/** A loop of so many seconds with a whole number of beats in it, so that it has no seam. */
export function rhythm(seconds: number, beats: number): Rhythm {
  const halves = (first: number, lag: number, key: (time: number, onBeat: boolean) => Key): Key[] =>
    Array.from({ length: 2 * beats + 1 - first }, (_, i) => {
      const time = (((first + i) / 2 + lag) * seconds) / beats;
      return key(Math.round(time * 1000) / 1000, (first + i) % 2 === 0);
    });
  return {
    swing: (from, to, lag = 0) => halves(-Math.ceil(2 * lag), lag, (time, onBeat) => [time, onBeat ? from : to]),
    hop: (ground, top) => halves(0, 0, (time, onBeat) => (onBeat ? [time, ground, 'quadIn'] : [time, top, 'quadOut'])),
  };
}

/** Keys for one value after another, at moments that several things share. */
export function moments(...times: number[]): (...values: number[]) => Key[] {
  return (...values) => {
    if (values.length !== times.length) throw new Error(`${values.length} values for ${times.length} moments`);
    return times.map((time, i) => [time, values[i] as number]);
  };
}

/** Squash and stretch: what gets taller gets thinner. */
export function springy(height: readonly Key[]): { scaleX: Key[]; scaleY: readonly Key[] } {
  const thinned = ([time, tall, ...curve]: Key): Key => [time, Math.round(1000 / tall ** 0.8) / 1000, ...curve];
  return { scaleX: height.map(thinned), scaleY: height };
}

/** One picture for a while, and another before and after. */
export function during(from: number, to: number, picture: string | null, otherwise: string | null): PictureKey[] {
  return [
    [0, otherwise],
    [from, picture],
    [to, otherwise],
  ];
}
