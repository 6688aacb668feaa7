import { type Channels, count } from './samples';

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number];

/** The two filters of ITU-R BS.1770, which weigh frequencies as the ear does. */
const HEAD: Filter = [1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585];
const NO_RUMBLE: Filter = [1, -2, 1, -1.99004745483398, 0.99007225036621];
const BLOCK = count(0.4);
const HOP = count(0.1);

/** In LUFS, with the pauses left out. Mono counts as it is heard, from both speakers. */
export function loudnessOf(channels: Channels): number {
  const weighted = channels.map((samples) => filtered(filtered(samples, HEAD), NO_RUMBLE));
  const length = Math.max(BLOCK, weighted[0]?.length ?? 0);
  const powerAt = (at: number): number => {
    const energies = weighted.map((samples) => samples.subarray(at, at + BLOCK).reduce((sum, x) => sum + x * x, 0));
    return (2 * mean(energies)) / BLOCK;
  };
  const powers: number[] = [];
  for (let at = 0; at + BLOCK <= length; at += HOP) powers.push(powerAt(at));
  // What is short and starts late may lie behind the last whole step.
  if (!powers.some(Boolean)) powers.push(powerAt(length - BLOCK));
  const loudest = Math.max(...powers);
  const heard = powers.filter((power) => power > loudest * 1e-5);
  const gate = mean(heard) / 10;
  return -0.691 + 10 * Math.log10(mean(heard.filter((power) => power > gate)));
}

function mean(values: number[]): number {
  return values.reduce((sum, value) => sum + value, 0) / values.length;
}

function filtered(samples: Float32Array, [b0, b1, b2, a1, a2]: Filter): Float32Array {
  let [first, second] = [0, 0];
  return samples.map((x) => {
    const y = b0 * x + first;
    first = b1 * x - a1 * y + second;
    second = b2 * x - a2 * y;
    return y;
  });
}
