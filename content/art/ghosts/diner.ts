import { fill, mirror, place } from '../draw';
import { outlined } from '../outline';
import { tones } from '../palette';
import { roundRect } from '../paths';
import { toon } from '../toon';
import { claw, cutlery } from './claw';
import { ghost } from './ghost';
import { ghostKinds } from './kinds';

/** A ghost that has come to dine, with a napkin under its chin. Its arms are apart, so that they can move. */
export function diner(): string {
  const checks = [-14, -2, 10].map((at) => roundRect(at, -48, 5, 40, 0)).join('');
  const rows = [-38, -27].map((at) => roundRect(-30, at, 60, 5, 0)).join('');
  const pattern = fill(checks, tones.red.base, 0.6) + fill(rows, tones.red.base, 0.6);
  const napkin = toon('M-30,-49Q0,-33 30,-49Q22,-24 0,-12Q-22,-24 -30,-49Z', tones.linen, { shadeEdge: 3, pattern });
  return ghost('drifter', 'peek') + napkin;
}

/** The diner's right arm as we see it, raised from the shoulder at the origin. */
export function dinerArm(holding: 'fork' | 'spoon'): string {
  const tool = place(35, -32, cutlery(holding), { turn: 8 });
  return outlined(tool + place(0, 0, mirror(claw(ghostKinds.drifter.skin)), { turn: -128, scale: 0.92 }));
}
