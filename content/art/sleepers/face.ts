import { fill, place, stroke } from '../draw';
import { ellipse } from '../paths';

export type Mood = 'awake' | 'blinking' | 'happy' | 'scared' | 'asleep';

const DARK = '#2a1f45';
const LIPS = '#8a3b4a';
const MOUTH = '#8a2f4a';

/** Eyes and mouth. Seen from the side they are turned to the right and closer together. */
export function face(mood: Mood, fromSide: boolean): string {
  const squeeze = fromSide ? 0.82 : 1;
  const smile = stroke('M-4,-48Q0,-44 4,-48', LIPS, 2.6);
  const closedEyes = closedEye(-14 * squeeze) + closedEye(14 * squeeze);
  const features = {
    awake: () => openEyes(squeeze, fromSide) + smile,
    blinking: () => closedEyes + smile,
    scared: () => openEyes(squeeze, fromSide) + stroke('M-6,-45q3,-4 6,0t6,0', LIPS, 2.6),
    happy: () => stroke('M-21,-56q7,-9 14,0M7,-56q7,-9 14,0', DARK, 3.4) + laugh(),
    asleep: () => closedEyes + fill(ellipse(1, -47, 3.6, 3), MOUTH),
  };
  return place(fromSide ? 12 : 0, 0, features[mood]());
}

export function blush(fromSide: boolean): string {
  const x = fromSide ? 19 : 23;
  const cheeks = fill(ellipse(-x, -49, 6, 3.6) + ellipse(x, -49, 6, 3.6), '#ff7d8c', 0.55);
  return place(fromSide ? 12 : 0, 0, cheeks);
}

function openEyes(squeeze: number, fromSide: boolean): string {
  return fromSide ? eye(-13.5 * squeeze, 5) + eye(13.5 * squeeze, 4.2) : eye(-13.5, 4.8) + eye(13.5, 4.8);
}

function eye(x: number, width: number): string {
  return place(
    x,
    -59,
    fill(ellipse(0, 0, width, 7), DARK) +
      fill(ellipse(0, 2.9, width * 0.66, 2.8), '#7a5cc0', 0.9) +
      fill(ellipse(-1.3, -2.5, width * 0.42), '#fff') +
      fill(ellipse(1.7, 2.1, width * 0.2), '#fff'),
  );
}

function closedEye(x: number): string {
  return stroke(`M${x - 7},-59Q${x},-52.5 ${x + 7},-59`, DARK, 3);
}

function laugh(): string {
  const mouth = 'M-8,-51Q0,-50 8,-51Q7,-39 0,-39Q-7,-39 -8,-51Z';
  return fill(mouth, MOUTH) + stroke(mouth, DARK, 2.4) + fill(ellipse(0, -42, 4.4, 2.6), '#ff8fa0');
}
