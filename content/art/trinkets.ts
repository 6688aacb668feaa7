import { fill, inkedFill, limb, place, stroke } from './draw';
import { radialGradient } from './gradients';
import { colours } from './palette';
import { ellipse, roundRect, star } from './paths';
import { solid } from './toon';

/** Shapes and small things that several skins are made of. Those without a place of their own lie around the origin. */

const THIN = 2;

export const HEART = 'M0,9C-14,0 -11,-10 -5,-10C-2,-10 0,-7 0,-5C0,-7 2,-10 5,-10C11,-10 14,0 0,9Z';
export const BOLT = 'M3,-13L-8,2H-1L-4,13L8,-3H1Z';
export const MOON = 'M3,-8A8,8 0 1 0 8,3A6.5,6.5 0 0 1 3,-8Z';
export const DROP = 'M0,-10C3,-4 7,-1 7,3A7,7 0 0 1 -7,3C-7,-1 -3,-4 0,-10Z';

/** Points all around an oval, the first on top. */
function around(x: number, y: number, count: number, radii: (i: number) => readonly [number, number]): string[] {
  return Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    const [across, up] = radii(i);
    return `${(x + Math.sin(angle) * across).toFixed(1)},${(y - Math.cos(angle) * up).toFixed(1)}`;
  });
}

/** The path of an oval with round bumps: clouds, wool, petals. */
export function puffy(x: number, y: number, radiusX: number, radiusY: number, bumps: number): string {
  const [first, ...others] = around(x, y, bumps, () => [radiusX, radiusY]);
  const bump = ((1.75 * (radiusX + radiusY)) / bumps).toFixed(1);
  return `M${first}${[...others, first].map((to) => `A${bump},${bump} 0 0 1 ${to}`).join('')}Z`;
}

/** The path of an oval with spikes of uneven length: fluff, and hair that stands on end. */
export function spiky(x: number, y: number, radiusX: number, radiusY: number, spikes: number): string {
  const lengths = [1, 0.8, 0.94, 0.78, 1.06, 0.82];
  const corners = around(x, y, 2 * spikes, (i) => {
    const length = lengths[i % lengths.length] as number;
    return [radiusX * length, radiusY * length];
  });
  return `M${corners.join('L')}Z`;
}

export function ball(x: number, y: number, radius: number, colour: string): string {
  return solid(ellipse(x, y, radius), colour);
}

/** A flat little shape that needs no outline but its own. */
export function speck(path: string, colour: string): string {
  return inkedFill(path, colour, THIN);
}

export function sparkle(colour: string): string {
  return speck(star(9, { points: 4, waist: 0.42 }), colour);
}

/** It grows from x and y: upwards, unless it is turned. */
export function leaf(x: number, y: number, turn: number, scale = 1, colour = '#63d468'): string {
  const blade = solid('M0,0C-14,-6 -13,-22 0,-30C13,-22 14,-6 0,0Z', colour);
  return place(x, y, blade + stroke('M0,-3V-18', colours.ink, 1.6, 0.35), { turn, scale });
}

/** A cable from the origin to the right, with its plug in the air. */
export function flex(colour: string): string {
  const plug =
    limb('M-4,-10v-9M4,-10v-9', 2.4, '#ffd23f', 1.6) + solid('M-10,-11H10V-3Q10,6 0,6Q-10,6 -10,-3Z', colour);
  return (
    limb('M0,0C14,10 30,10 30,-1C30,-9 20,-8 22,0C25,12 46,8 45,-12', 3.5, colour) + place(46, -16, plug, { turn: 12 })
  );
}

export function letter(seal = '#ff5a6a'): string {
  return (
    solid(roundRect(-14, -10, 28, 20, 3), '#fffaf0') +
    stroke('M-13,-8L0,2L13,-8', colours.ink, 1.8) +
    place(0, 2, fill(HEART, seal), { scale: 0.45 })
  );
}

export function steam(): string {
  return limb('M0,11C-9,4 8,-3 -1,-11', 4.5, '#fff', 1.4);
}

/** Soft light of any colour. */
export function halo(colour: string, radius: number): string {
  const id = `halo-${colour.slice(1)}`;
  const light = radialGradient(id, [
    [0.3, colour, 0.6],
    [0.65, colour, 0.24],
    [1, colour, 0],
  ]);
  return light + fill(ellipse(0, 0, radius), `url(#${id})`);
}
