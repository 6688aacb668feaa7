/*
 * Draws a large horned ghost in layers and returns them as one string. The pose decides whether
 * the arms go under the body, face and crown or over them, while cloak and horns stay behind
 * everything. The whole is then outlined and lifted by FLOAT. The parts share one set of
 * coordinates, with the ground at the origin and y pointing down, so whoever moves one has to
 * check its neighbours.
 */
import { bothSides, fill, inkedFill, mirror, place } from '../draw';
import { outlined } from '../outline';
import { type Tone, tones } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';
import { claw } from './claw';
import { eyes, mouth } from './face';

export const LINE = 3;
export const FLOAT = 20;
export const SKIN: Required<Tone> = { base: '#7a3fd0', shade: '#4d2299', light: '#b98aff' };

/** The nightmare lord: 1.8 times as large as any ghost, with horns, crown and cloak. */
export function boss(pose: 'idle' | 'attack' = 'idle'): string {
  // A claw hangs straight down with its hand about 46 below the shoulder. Turned by -38, the hand
  // ends some 28 outwards and 36 below the shoulder; turned by -142, as far outwards but 36 above
  // it.
  const hanging = bothSides(place(66, -84, mirror(claw(SKIN, LINE)), { turn: -38 }));
  const raised = bothSides(place(66, -94, mirror(claw(SKIN, LINE)), { turn: -142 }));
  // The scale works before the shift, so the eyes end up at 14 - 84 * 1.5 = -112 and the mouth at
  // 14 - 62 * 1.5 = -79.
  const face = place(0, 14, place(0, -84, eyes(true)) + place(0, -62, mouth(true)), { scale: 1.5 });
  const figure = body() + face + crown();
  return place(
    0,
    -FLOAT,
    outlined(cloak() + horns() + (pose === 'idle' ? hanging + figure : figure + raised), 'heavy'),
  );
}

export function body(): string {
  // The tatters reach down to 12, so a FLOAT of 20 keeps them 8 above the ground.
  const path =
    'M-70,-78C-74,-140 -40,-166 0,-166C40,-166 74,-140 70,-78C70,-46 76,-26 80,-8C68,-8 62,-16 56,-24C52,-8 42,2 32,5' +
    'C28,-4 24,-12 18,-16C12,-2 4,8 -8,12C-12,2 -14,-8 -18,-16C-26,-4 -36,2 -48,2C-50,-10 -52,-18 -56,-24' +
    'C-62,-16 -70,-8 -81,-8C-76,-26 -70,-46 -70,-78Z';
  const shine = place(-30, -142, fill(ellipse(0, 0, 18, 9), '#fff', 0.25), { turn: -24 });
  const belly = fill(ellipse(0, -40, 42, 34), SKIN.light, 0.22);
  return toon(path, SKIN, { line: LINE, shadeEdge: 10, lightEdge: 7, pattern: shine + belly });
}

export function cloak(): string {
  const cape =
    'M-62,-128C-100,-108 -112,-60 -118,-14C-104,-20 -98,-26 -90,-34C-86,-16 -80,-6 -70,4C-62,-8 -58,-16 -54,-26L54,-26' +
    'C58,-16 62,-8 70,4C80,-6 86,-16 90,-34C98,-26 104,-20 118,-14C112,-60 100,-108 62,-128Z';
  const collar = 'M40,-96C70,-104 92,-120 104,-152C112,-126 108,-92 84,-66Z';
  return (
    toon(cape, { base: '#3a1f6e', shade: '#25124a', light: '#6a3fb8' }, { line: LINE, shadeEdge: 8 }) +
    bothSides(toon(collar, tones.pink, { line: LINE, shadeEdge: 4 }))
  );
}

export function horns(): string {
  const bone = { base: '#ffe2b0', shade: '#c99a6a', light: '#fff6dc' };
  return bothSides(
    toon('M36,-150C48,-152 56,-168 52,-190C72,-178 80,-150 60,-132Z', bone, { line: LINE, shadeEdge: 4 }),
  );
}

export function crown(): string {
  const path = 'M-34,-156L-40,-192L-20,-176L0,-204L20,-176L40,-192L34,-156C14,-149 -14,-149 -34,-156Z';
  // The middle jewel sits 2 lower than its neighbours because the band sags towards the middle.
  const jewel = (x: number, y: number, colour: string) => inkedFill(ellipse(x, y, 4.6), colour, 2);
  return (
    toon(path, tones.gold, { line: LINE }) +
    jewel(-20, -163, '#6ff0ff') +
    jewel(0, -161, tones.red.base) +
    jewel(20, -163, '#6ff0ff')
  );
}
