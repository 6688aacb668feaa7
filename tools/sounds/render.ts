import type { Score } from '../../content/sounds/Score';
import { LOOP_OVERLAP } from '../../src/engine/host/loops';
import { loudnessOf } from './loudness';
import { toMidi } from './midi';
import { readNotes } from './notes';
import { perform } from './programs';
import { addTo, type Channels, count, peakOf, softened, toGain } from './samples';
import { synthesize } from './synth';

/** Leaves room for the encoder's overshoot, and for other sounds at the same time. */
const HIGHEST_PEAK_DB = -3;
/** An effect ends where it has fallen this far below its peak. */
const FADED_DB = -48;

interface Layer {
  readonly channels: Channels;
  readonly level?: number;
}

/** The samples of a score, at its loudness. */
export function render(score: Score): Channels {
  const layers = layersOf(score);
  const mixed = [mix(layers)];
  const { loop } = score;
  const cut = loop ? mixed.map((samples) => looped(samples, count(loop))) : trimmed(mixed);
  const gain = toGain(score.loudness - loudnessOf(cut));
  const channels = cut.map((samples) => samples.map((sample) => sample * gain));
  const peak = peakOf(channels);
  if (peak > HIGHEST_PEAK_DB) throw new Error(`peaks at ${peak.toFixed(1)} dB: make it softer or less sharp`);
  return channels;
}

function layersOf({ parts = [], tones = [], tempo = 120, beatsPerBar }: Score): Layer[] {
  return [
    ...parts.map((part) => {
      const notes = readNotes(part.notes, beatsPerBar);
      return { ...part, channels: perform(toMidi(part.instrument, notes, tempo)) };
    }),
    ...tones.map((tone) => ({ ...tone, channels: [synthesize(tone)] })),
  ];
}

/** In mono: a phone has one speaker, and decoded stereo would take twice the memory. */
function mix(layers: readonly Layer[]): Float32Array {
  const mixed = new Float32Array(Math.max(...layers.map(({ channels }) => channels[0]?.length ?? 0)));
  for (const { channels, level = 0 } of layers) {
    const gain = toGain(level - loudnessOf(channels));
    for (const side of [channels[0], channels.at(-1)]) addTo(mixed, side as Float32Array, gain);
  }
  return mixed;
}

/** One round, with what rings on past its end heard over its start, and then the beginning of the next round. */
function looped(samples: Float32Array, length: number): Float32Array {
  const round = new Float32Array(length);
  for (let at = 0; at < samples.length; at += length) addTo(round, samples.subarray(at, at + length));
  const clip = new Float32Array(length + count(LOOP_OVERLAP)).map((_, i) => round[i % length] ?? 0);
  return softened(clip, 0.005, 0.02);
}

function trimmed(channels: Channels): Channels {
  const faded = toGain(peakOf(channels) + FADED_DB);
  const end = Math.max(...channels.map((samples) => samples.findLastIndex((sample) => Math.abs(sample) > faded)));
  return channels.map((samples) => softened(samples.subarray(0, end), 0.001, 0.03));
}
