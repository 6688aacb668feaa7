import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, star } from '../paths';
import { toon } from '../toon';

/** What comes and goes with the ghosts, and what the sleepers do to them. All is drawn around the origin. */

const SMOKE: Tone = { base: '#d9c2ff', shade: '#a583ee', light: '#fff' };
const LEAF: Tone = { base: '#6fdc63', shade: '#36a14e', light: '#c4f79a' };
export const ICE = { deep: '#4fb3ff', clear: '#9fe6ff', frost: '#eafcff', line: '#1f4f94' };

export function cloud(tone: Tone = SMOKE): string {
  const shape =
    'M-20,18C-38,18 -40,-6 -24,-8C-26,-28 2,-34 9,-18C26,-26 38,-8 29,3C38,16 22,27 11,20C4,30 -14,29 -20,18Z';
  return toon(shape, tone, { line: 3.5, shadeEdge: 7 }) + stroke('M-10,4q5,8 14,3', tone.shade ?? tone.base, 3);
}

/** The ring of dust that a hit knocks out of a ghost. */
export function puff(): string {
  const balls = Array.from({ length: 9 }, (_, i) => {
    const angle = (i * 2 * Math.PI) / 9;
    return toon(ellipse(Math.cos(angle) * 58, Math.sin(angle) * 52, i % 2 ? 15 : 20), SMOKE, { line: 0 });
  });
  return balls.join('');
}

/** The bang behind it when it bursts. */
export function bang(): string {
  const jags = star(54, { points: 11, waist: 0.68 });
  return inkedFill(jags, '#ff9d2e', 4.5) + fill(star(43, { points: 11, waist: 0.68 }), '#fff3a8');
}

/** What is left of a ghost: it has slept itself out at last, and goes. */
export function freedSoul(): string {
  const body = 'M-24,26V-6Q-24,-32 0,-32Q24,-32 24,-6V26L16,19L8,27L0,19L-8,27L-16,19Z';
  const wing = toon('M22,-4Q34,-22 45,-13Q47,-4 40,0Q42,8 32,9Z', { base: '#fff', shade: '#cfc6ea' }, { line: 3 });
  const eye = stroke('M5,-5Q9.5,0 14,-5', colours.ink, 3) + fill(ellipse(16, 3, 4, 2.6), '#ff9dbb', 0.8);
  return (
    bothSides(wing) +
    toon(body, { base: '#eee4ff', shade: '#b9a2ee', light: '#fff' }, { line: 3.6 }) +
    bothSides(eye) +
    stroke('M-4,3Q0,7 4,3', colours.ink, 2.6) +
    limb(ellipse(0, -42, 14, 4.6), 3.4, '#ffd23f', 2.4)
  );
}

export function dizzyStar(radius = 13): string {
  return toon(star(radius, { waist: 0.55 }), tones.gold, { line: 3.2, shadeEdge: 3, lightEdge: 2 });
}

export function sparkle(radius: number, colour = '#fff'): string {
  return fill(`M0,${-radius}Q2,-2 ${radius},0Q2,2 0,${radius}Q-2,2 ${-radius},0Q-2,-2 0,${-radius}z`, colour);
}

/** A hole into the ghosts' world, seen from straight above. */
export function swirl(): string {
  const arm =
    stroke('M0,0C4,-16 30,-18 36,2C38,14 34,24 26,34', '#c86bff', 7) + stroke('M10,-10Q26,-14 33,0', '#f3d4ff', 3);
  const arms = [0, 120, 240].map((turn) => place(0, 0, arm, { turn }));
  return (
    inkedFill(ellipse(0, 0, 54), '#a24df0', 5) +
    fill(ellipse(0, 0, 46), '#3b1580') +
    arms.join('') +
    fill(ellipse(0, 0, 9), colours.shadow)
  );
}

/** A tongue of fire, its root at the origin. */
export function flame(): string {
  const outer =
    'M0,8C-22,8 -26,-14 -16,-30C-14,-22 -10,-22 -9,-26C-8,-42 0,-52 8,-60C4,-42 22,-34 22,-14C22,0 14,8 0,8Z';
  const inner = 'M0,4C-12,4 -14,-10 -6,-18C-2,-20 0,-26 3,-32C4,-22 13,-18 13,-8C13,0 8,4 0,4Z';
  return inkedFill(outer, '#ff3d5e', 3.5) + fill(inner, '#ffb03a');
}

/** The throbbing vein of somebody furious. */
export function anger(): string {
  const corner = limb('M5,-16Q6,-6 16,-5', 5, colours.ghostEye, 2.4);
  return [0, 90, 180, 270].map((turn) => place(0, 0, corner, { turn })).join('');
}

/** A block that a ghost shows through. */
export function iceBlock(): string {
  const block = 'M-68,86L-76,10L-66,-62L-36,-88L-8,-80L22,-98L62,-70L76,-6L68,86Q0,102 -68,86Z';
  const shard = toon('M58,92L66,52L78,70L88,62L84,92Z', { base: ICE.clear, shade: ICE.deep, light: '#fff' });
  return (
    fill(block, ICE.clear, 0.5) +
    fill('M44,-50L62,-70L76,-6L68,86L44,92L52,4Z', ICE.deep, 0.55) +
    fill('M-66,-62L-36,-88L-8,-80L22,-98L62,-70L44,-50L-44,-46Z', ICE.frost, 0.6) +
    fill('M-70,66Q-40,56 -20,70Q10,58 30,70Q52,58 70,64L68,86Q0,102 -68,86Z', ICE.frost, 0.85) +
    stroke('M-66,-62L-44,-46L44,-50L52,4L46,60M-44,-46L-52,14', '#fff', 2.6, 0.7) +
    stroke('M-60,-8L-28,-36M-58,12L-44,0', '#fff', 6, 0.85) +
    stroke(block, colours.ink, 5) +
    bothSides(shard) +
    place(48, -66, sparkle(17))
  );
}

export function leaf(): string {
  return (
    toon('M0,0C-14,-8 -12,-26 0,-36C12,-26 14,-8 0,0Z', LEAF, { shadeEdge: 4 }) + stroke('M0,-3V-22', '#2b8441', 2)
  );
}

export function blossom(): string {
  const petals = [0, 72, 144, 216, 288].map((turn) =>
    place(0, 0, inkedFill(ellipse(0, -8, 6, 7), '#ff9dbb', 2), { turn }),
  );
  return petals.join('') + inkedFill(ellipse(0, 0, 4.5), tones.gold.base, 2);
}

export function stem(path: string, thickness: number): string {
  return limb(path, thickness, '#3fb257') + place(-1, -thickness / 5, stroke(path, '#8fe878', thickness / 3));
}

/** Creepers that wind up a ghost from the floor. */
export function vine(): string {
  const leaves = [
    [-50, 40, -70],
    [52, 44, 75],
    [-48, 2, -50],
    [46, -4, 50],
    [10, 26, 150],
    [-54, -30, -15],
  ] as const;
  return outlined(
    leaves.map(([x, y, turn]) => place(x, y, leaf(), { turn, scale: 0.75 })).join('') +
      stem('M-34,54C-70,34 -20,26 14,20C44,14 62,0 50,-18C44,-28 56,-40 64,-30', 9) +
      stem('M36,56C68,38 20,40 -16,30C-56,18 -62,-6 -52,-28', 9) +
      stem('M-4,58Q-12,46 2,40', 7) +
      place(24, 16, blossom()),
  );
}

/** The floor bursts under a boss that howls. Drawn as it lies there, seen from above at a slant. */
export function burstFloor(): string {
  const arms = [
    'M0,0L52,-14L88,2L138,-16L196,-4',
    'M0,0L44,26L96,30L128,58L182,66',
    'M0,0L8,32L-14,58L4,84L-10,104',
    'M0,0L-50,20L-84,12L-130,42L-186,44',
    'M0,0L-58,-12L-96,-34L-148,-28L-194,-46',
    'M0,0L-12,-30L10,-54L-4,-82L14,-104',
    'M0,0L40,-34L78,-42L106,-72L150,-80',
  ].join('');
  const twigs = 'M88,2L112,22M96,30L106,14M-84,12L-98,-6M-96,-34L-104,-58M78,-42L72,-66M-14,58L-42,72';
  const hole = inkedFill('M-46,-6L-22,-24L8,-18L34,-26L50,-4L36,18L6,14L-20,26Z', colours.shadow, 5);
  return (
    place(2, 4, stroke(arms + twigs, '#ffffff', 5, 0.35)) +
    stroke(arms, colours.ink, 8) +
    stroke(twigs, colours.ink, 4) +
    hole
  );
}

/** What runs over the floor from there. */
export function shockRing(): string {
  const ring = ellipse(0, 0, 120, 72);
  return stroke(ring, colours.ink, 20, 0.8) + stroke(ring, '#ffd9f2', 9);
}
