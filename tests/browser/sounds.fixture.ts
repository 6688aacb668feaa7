import { readBytes } from '../../src/engine/host/files';
import { LOOP_OVERLAP, loopOf } from '../../src/engine/host/loops';
import { loudnessOf } from '../../tools/sounds/loudness';
import { count, peakOf, RATE } from '../../tools/sounds/samples';

export interface Measured {
  loudness: number;
  peak: number;
  /** How many decibels of its loudness a small phone's speaker swallows. */
  lostOnPhone: number;
  /** The seconds of one round. */
  round: number;
  /** In decibels: the largest difference between the two sides of the jump back, wherever padding may move it. */
  mismatch: number;
}

/** A small phone's speaker gives 12 dB less with each octave below the first, and 24 dB below the second. */
const PHONE_HZ = [800, 350];

/** What this browser makes of a clip. */
export async function measure(file: string): Promise<Measured> {
  const bytes = await readBytes(`/content/bundles/sound/sounds/${file}`);
  const clip = await new OfflineAudioContext(1, 1, RATE).decodeAudioData(bytes);
  const channels = Array.from({ length: clip.numberOfChannels }, (_, i) => clip.getChannelData(i));
  const { start, end } = loopOf(clip.duration);
  const reach = count(LOOP_OVERLAP / 8);
  const differences = channels.map((samples) =>
    samples
      .slice(count(start) - reach, count(start) + reach)
      .map((sample, i) => sample - (samples[count(end) - reach + i] ?? 1)),
  );
  const loudness = loudnessOf(channels);
  const lostOnPhone = loudness - loudnessOf(await onPhone(clip));
  return { loudness, peak: peakOf(channels), lostOnPhone, round: end - start, mismatch: peakOf(differences) };
}

async function onPhone(clip: AudioBuffer): Promise<Float32Array[]> {
  const phone = new OfflineAudioContext(clip.numberOfChannels, clip.length, RATE);
  const source = new AudioBufferSourceNode(phone, { buffer: clip });
  const speaker = PHONE_HZ.reduce<AudioNode>((from, frequency) => {
    return from.connect(new BiquadFilterNode(phone, { type: 'highpass', frequency, Q: 0 }));
  }, source);
  speaker.connect(phone.destination);
  source.start();
  const heard = await phone.startRendering();
  return Array.from({ length: heard.numberOfChannels }, (_, i) => heard.getChannelData(i));
}
