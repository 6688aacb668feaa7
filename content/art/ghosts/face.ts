import { bothSides, fill, inkedFill, place, stroke } from '../draw';
import { colours } from '../palette';
import { ellipse } from '../paths';

const DARK = '#2a0f3e';

/** Slanted red eyes around the origin; wide open in a rage. */
export function eyes(raging: boolean): string {
  const socket = raging ? 'M6,-4Q20,-20 33,-16Q36,12 21,13Q7,12 6,-4Z' : 'M6,-4Q20,-16 33,-10Q36,12 21,13Q7,12 6,-4Z';
  const eye =
    fill(socket, DARK) +
    fill('M9,-2Q20,-14 31,-11Q32,9 21,10Q10,9 9,-2Z', colours.ghostEye) +
    fill('M13,0Q20,-8 28,-6Q28,6 21,7Q13,6 13,0Z', '#ff8a5a');
  return bothSides(eye) + fill(ellipse(-16, -2, 3.2) + ellipse(24, -2, 3.2), '#fff');
}

/** Eyes that are pressed shut, or closed with pleasure. */
export function shutEyes(mood: 'pressed' | 'pleased'): string {
  const lid = mood === 'pressed' ? 'M31,-9L11,1L31,8' : 'M9,5Q21,-14 33,3';
  return bothSides(stroke(lid, DARK, 8) + stroke(lid, colours.ghostEye, 3));
}

/** A mouth with two fangs, its corners at the origin's height. */
export function mouth(open: boolean): string {
  if (!open) {
    const grin = 'M-18,2Q0,16 18,2Q14,14 0,14Q-14,14 -18,2Z';
    return inkedFill(grin, DARK) + fill('M-12,6L-8,13L-4,9ZM12,6L8,13L4,9Z', '#fff');
  }
  const jaws = 'M-22,0C-10,-4 10,-4 22,0C22,20 10,26 0,26C-10,26 -22,20 -22,0Z';
  return (
    inkedFill(jaws, DARK) +
    fill('M-12,20Q0,8 12,20Q6,25 0,25Q-6,25 -12,20Z', '#ff5a8a') +
    fill('M-18,-1L-13,9L-8,-3ZM18,-1L13,9L8,-3Z', '#fff')
  );
}

/** A mouth with its corners pulled down, at the same place. */
export function wail(): string {
  return (
    inkedFill('M-21,22C-24,4 -12,-3 0,-3C12,-3 24,4 21,22C10,18 -10,18 -21,22Z', DARK) +
    fill('M-11,18Q0,6 11,18Q0,16.5 -11,18Z', '#ff5a8a') +
    fill('M-15,3L-10,11L-6,-1ZM15,3L10,11L6,-1Z', '#fff')
  );
}

export function faceAt(y: number, raging: boolean): string {
  return place(0, y, eyes(raging)) + place(0, y + 24, mouth(raging));
}
