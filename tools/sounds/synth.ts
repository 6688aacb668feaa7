import { type Tone, VOWELS } from '../../content/sounds/Score';
import { addTo, count, RATE, softened, toGain } from './samples';

const TURN = 2 * Math.PI;
/** Nothing above this is pleasant for long. */
const HIGHEST_HZ = 5000;
/** How far a struck tone has died away at its end. */
const DECAY_DB = -42;
const OVERTONES = {
  sine: [1],
  round: [1, 0.35, 0.14, 0.05],
  buzz: Array.from({ length: 40 }, (_, i) => 1 / (i + 1)),
};

/** The samples of a tone, with all its repeats. */
export function synthesize(tone: Tone): Float32Array {
  const { at = [0] } = tone;
  const once = sound(tone);
  const all = new Float32Array(count(Math.max(...at)) + once.length);
  for (const start of at) addTo(all, once, 1, count(start));
  return all;
}

function sound({ wave, hz, seconds, effectScale, vowels, vibrato, flutter }: Tone): Float32Array {
  const source = wave === 'noise' ? noise() : oscillator(OVERTONES[wave]);
  const octaves = hz.map(Math.log2);
  const speak = vowels && mouth(vowels);
  const samples = new Float32Array(count(seconds)).map((_, i) => {
    const time = i / RATE;
    const progress = time / seconds;
    const bend = vibrato ? (vibrato.semitones / 12) * Math.sin(TURN * vibrato.hz * time) : 0;
    const raw = source(2 ** (along(octaves, progress) + bend));
    const strength = effectScale ? along(effectScale, progress) : toGain(DECAY_DB * progress);
    const tremble = flutter ? 0.65 + 0.35 * Math.cos(TURN * flutter * time) : 1;
    return (speak ? speak(raw, progress) : raw) * strength * tremble;
  });
  return softened(samples, effectScale ? 0.008 : 0.002, 0.008);
}

/** The value of a path at a progress from 0 to 1, with rounded corners. */
function along(path: readonly number[], progress: number): number {
  const place = progress * (path.length - 1);
  const [from = 0, to = from] = path.slice(Math.floor(place));
  return from + ((to - from) * (1 - Math.cos(Math.PI * (place % 1)))) / 2;
}

function oscillator(overtones: readonly number[]): (hz: number) => number {
  let phase = 0;
  return (hz) => {
    phase += (TURN * hz) / RATE;
    return overtones.reduce((sum, strength, i) => {
      const fade = Math.max(0, 1 - ((hz * (i + 1)) / HIGHEST_HZ) ** 4);
      return sum + strength * fade * Math.sin(phase * (i + 1));
    }, 0);
  };
}

/** The same noise every time, so that a score that hasn't changed gives the same file. */
function noise(): (hz: number) => number {
  const [first, second] = [resonance(1), resonance(1)];
  let seed = 20_011;
  return (hz) => {
    seed = (seed * 48_271) % 2_147_483_647;
    return second(first(seed / 2 ** 30 - 1, hz), hz);
  };
}

function mouth(vowels: NonNullable<Tone['vowels']>): (sample: number, progress: number) => number {
  const [throat, tongue] = [resonance(4), resonance(6)];
  const low = vowels.map((vowel) => VOWELS[vowel][0]);
  const high = vowels.map((vowel) => VOWELS[vowel][1]);
  return (sample, progress) => throat(sample, along(low, progress)) + 0.7 * tongue(sample, along(high, progress));
}

/** A band filter that may move while it sounds. The sharper it is, the narrower the band. */
function resonance(sharpness: number): (sample: number, hz: number) => number {
  let [low, band] = [0, 0];
  return (sample, hz) => {
    const step = 2 * Math.sin((Math.PI * hz) / RATE);
    low += step * band;
    band += step * (sample - low - band / sharpness);
    return band / sharpness;
  };
}
