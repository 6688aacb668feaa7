import { fill } from '../draw';
import { radialGradient, type Stop } from '../gradients';
import { ellipse } from '../paths';

const LIGHTS = {
  warm: [
    [0, '#ffd27a', 0.85],
    [0.45, '#ff9d4a', 0.34],
    [1, '#ff7a3a', 0],
  ],
  cool: [
    [0, '#a9c8ff', 0.6],
    [0.5, '#6f8cff', 0.22],
    [1, '#5a6cff', 0],
  ],
  aura: [
    [0, '#c86bff', 0.75],
    [0.5, '#8a3cff', 0.3],
    [1, '#5a20ff', 0],
  ],
} as const satisfies Record<string, readonly Stop[]>;

/** Light around the origin: warm from lamps and beds, cool from machines, violet around a ghost in rage. */
export function glow(light: keyof typeof LIGHTS, radius: number): string {
  const id = `glow-${light}`;
  return radialGradient(id, LIGHTS[light]) + fill(ellipse(0, 0, radius), `url(#${id})`);
}
