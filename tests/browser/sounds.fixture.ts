import { readBytes } from '../../src/engine/host/files';
import { LOOP_OVERLAP, loopOf } from '../../src/engine/host/loops';
import { loudnessOf } from '../../tools/sounds/loudness';
import { count, peakOf, RATE } from '../../tools/sounds/samples';

export interface Measured {
  loudness: number;
  peak: number;
  /** The seconds of one round. */
  round: number;
  /** In decibels: the largest difference between the two sides of the jump back, wherever padding may move it. */
  mismatch: number;
}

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
  return { loudness: loudnessOf(channels), peak: peakOf(channels), round: end - start, mismatch: peakOf(differences) };
}
