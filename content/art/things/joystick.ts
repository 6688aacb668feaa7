/*
 * Draws the two parts of a joystick, both centred on the origin: a see-through plate and a solid
 * knob.
 */
import { fill, place, stroke } from '../draw';
import { colours } from '../palette';
import { ellipse } from '../paths';
import { toon } from '../toon';

/** What the thumb rests on, its radius 74. */
export function joystickBase(): string {
  // Drawn once, pointing up, then turned in quarters. It starts 54 out, clear of a centred knob of
  // radius 34.
  const arrow = stroke('M-8,-54L0,-63L8,-54', '#fff', 5, 0.7);
  const arrows = [0, 90, 180, 270].map((turn) => place(0, 0, arrow, { turn }));
  const plate = ellipse(0, 0, 74);
  return fill(plate, colours.ink, 0.42) + stroke(plate, '#fff', 4, 0.5) + arrows.join('');
}

export function joystickKnob(): string {
  const tone = { base: '#b9a6ff', shade: '#7d5fe0', light: '#efe8ff' };
  return toon(ellipse(0, 0, 34), tone, { line: 5, shadeEdge: 8, lightEdge: 5 });
}
