import { fill, mirror, place } from '../draw';
import { outlined } from '../outline';
import { tones } from '../palette';
import { roundRect } from '../paths';
import { toon } from '../toon';
import { claw } from './claw';
import { ghost } from './ghost';
import { ghostKinds } from './kinds';

const SILVER = { base: '#dfe4f7', shade: '#9aa3cc', light: '#fff' };

const CUTLERY = {
  fork: 'M-3,16V-20C-10,-22 -12,-26 -12,-32V-50H-7V-33H-2.5V-51H2.5V-33H7V-50H12V-32C12,-26 10,-22 3,-20V16Z',
  spoon: 'M-3,16V-20C-16,-26 -14,-52 0,-52C14,-52 16,-26 3,-20V16Z',
};

/** A ghost that has come to dine, with a napkin under its chin. Its arms are apart, so that they can move. */
export function diner(): string {
  const checks = [-14, -2, 10].map((at) => roundRect(at, -48, 5, 40, 0)).join('');
  const rows = [-38, -27].map((at) => roundRect(-30, at, 60, 5, 0)).join('');
  const pattern = fill(checks, tones.red.base, 0.6) + fill(rows, tones.red.base, 0.6);
  const napkin = toon('M-30,-49Q0,-33 30,-49Q22,-24 0,-12Q-22,-24 -30,-49Z', tones.linen, { shadeEdge: 3, pattern });
  return ghost('drifter', 'peek') + napkin;
}

/** The diner's right arm as we see it, raised from the shoulder at the origin. */
export function dinerArm(holding: keyof typeof CUTLERY): string {
  const tool = place(35, -32, toon(CUTLERY[holding], SILVER, { line: 2, shadeEdge: 2, lightEdge: 2 }), { turn: 8 });
  return outlined(tool + place(0, 0, mirror(claw(ghostKinds.drifter.skin)), { turn: -128, scale: 0.92 }));
}
