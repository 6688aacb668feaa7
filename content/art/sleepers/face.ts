/*
 * Draws a sleeper's face as an SVG string, putting together eyes, mouth, brows and marks from
 * tables of small drawings. `face` takes the mood first and the personal features second, so some
 * moods replace what the features ask for. Parts are drawn around their own middle and then moved
 * into place. For the side view the same parts stand closer together and shift to the right, and
 * `blush` follows the same shift.
 */
import { bothSides, fill, inkedFill, place, stroke } from '../draw';
import { ellipse } from '../paths';

export type Mood = 'awake' | 'blinking' | 'happy' | 'scared' | 'asleep';

/** What one knows a sleeper by, even with the hat off. */
export interface Features {
  /**
   * These types come from the tables' keys, so a new entry in a table can be chosen without
   * further changes.
   */
  readonly eyes?: keyof typeof EYES;
  readonly iris?: string;
  readonly brows?: keyof typeof BROWS;
  readonly mouth?: keyof typeof MOUTHS;
  readonly marks?: keyof typeof MARKS;
  readonly sleep?: keyof typeof SLEEPS;
}

/**
 * The tables below are built when the module loads and use these colours, so the colours have to
 * stay above them.
 */
const DARK = '#2a1f45';
const LIPS = '#8a3b4a';
const MOUTH = '#8a2f4a';
const TONGUE = '#ff8fa0';

/** Around the middle of an eye that is so wide. The one on the left is mirrored, but for its light. */
const EYES = {
  round: (width: number, iris: string) => ball(width, 7, iris),
  large: (width: number, iris: string) => ball(width + 1.3, 8.4, iris),
  // Takes no iris, so that colour has no effect on these eyes.
  small: (width: number) => fill(ellipse(0, 0.5, width * 0.78, 5), DARK),
  // The lashes are on the positive side, which is the outer one; mirroring turns the left eye's
  // lashes outwards too.
  lashes: (width: number, iris: string) =>
    ball(width, 7, iris) +
    stroke(
      `M${width - 1},-4.4Q${width + 2},-4.8 ${width + 3.6},-6.6M${width},-1Q${width + 2.6},-1 ${width + 4.4},-2.2`,
      DARK,
      2,
    ),
  /** Half shut. */
  sleepy: (width: number, iris: string) =>
    fill(`M${-width - 0.4},-1.4A${width + 0.4},7.6 0 0 0 ${width + 0.4},-1.4Z`, DARK) +
    fill(ellipse(0, 2.8, width * 0.62, 2), iris, 0.9) +
    stroke(`M${-width - 2.2},-1.6H${width + 2.2}`, DARK, 3),
  /** They mean it. */
  keen: (width: number, iris: string) =>
    fill(`M${-width},-2.5L${width + 0.6},-6.4Q${width + 1.8},7 0,7Q${-width - 0.6},6 ${-width},-2.5Z`, DARK) +
    fill(ellipse(0.4, 2.6, width * 0.62, 2.6), iris, 0.9) +
    stroke(`M${-width - 1.4},-2L${width + 2},-7`, DARK, 2.8),
};

/** The one on the right, seen from the middle of its eye. */
const BROWS = {
  none: '',
  soft: 'M-4,-12.5Q1,-15 6,-12',
  raised: 'M-5,-14Q1,-19 6.5,-14.5',
  worried: 'M-6,-15.5L5,-11.5',
  bold: 'M-6,-10.5L6.5,-15',
};

/** Between the corners of the mouth, around its middle. */
const MOUTHS = {
  smile: stroke('M-4,0Q0,4 4,0', LIPS, 2.6),
  cat: stroke('M-6.5,-1Q-3.4,3.8 0,0Q3.4,3.8 6.5,-1', LIPS, 2.4),
  pout: stroke('M-3.6,2Q0,-2 3.6,2', LIPS, 2.6),
  smirk: stroke('M-4.5,1.5Q2,3.5 6.5,-2', LIPS, 2.6),
  laugh: inkedFill('M-6,-2.4Q0,-1 6,-2.4Q5,5 0,5Q-5,5 -6,-2.4Z', MOUTH, 2) + fill(ellipse(0, 3, 3, 1.6), TONGUE),
  tooth: stroke('M-6,-1.4Q0,5 6,-1.4', LIPS, 2.6) + inkedFill('M-3.6,1V4.6H0.4V1.8Z', '#fff', 1.2),
  yawn: inkedFill(ellipse(0, 1, 3.4, 4.2), MOUTH, 1.8),
};

/** Around the middle of the face. */
const MARKS = {
  none: '',
  freckles: bothSides(fill(ellipse(18, -52, 1.2) + ellipse(22.5, -50.5, 1.2) + ellipse(26.5, -52.5, 1.2), '#b5623c')),
  mole: fill(ellipse(9.5, -44, 1.5), DARK),
  plaster: place(-20, -50, inkedFill('M-7,-3H7V3H-7Z', '#fff1d0', 1.7) + fill('M-2.4,-2H2.4V2H-2.4Z', '#f0b48f'), {
    turn: -18,
  }),
  glasses:
    bothSides(fill(ellipse(13.5, -58, 10.5), '#dff4ff', 0.35) + stroke(ellipse(13.5, -58, 10.5), '#e0485e', 2.6)) +
    stroke('M-3,-59Q0,-61 3,-59', '#e0485e', 2.6),
};

/** Mouths of those who sleep. */
const SLEEPS = {
  quiet: fill(ellipse(1, -47, 3.6, 3), MOUTH),
  smiling: stroke('M-4,-48Q0,-44 4,-48', LIPS, 2.6),
  snoring:
    inkedFill('M-7,-49Q0,-52 7,-49Q7,-39 0,-39Q-7,-39 -7,-49Z', MOUTH, 2.2) + fill(ellipse(0, -41.6, 4, 2), TONGUE),
  drooling: stroke('M-5,-48Q0,-44 6,-47', LIPS, 2.6) + inkedFill('M5,-47Q11,-44 10,-38Q6,-35 4,-39Z', '#aee9ff', 1.6),
  blowing:
    stroke('M-5,-44Q-1,-42 3,-44', LIPS, 2.6) +
    inkedFill(ellipse(9.5, -48, 8.5), '#c9f1ff', 1.8) +
    fill(ellipse(6.5, -51.5, 2.2, 1.6), '#fff'),
  grim: stroke('M-5,-45L5,-47', LIPS, 2.6),
};

/** Eyes and mouth. Seen from the side they are turned to the right and closer together. */
export function face(mood: Mood, fromSide: boolean, features: Features = {}): string {
  const { brows = 'none', mouth = 'smile', marks = 'none', sleep = 'quiet' } = features;
  // From the side, eyes at 13.5 come in to about 11.1. With the shift of 12 at the end they stand
  // near 0.9 and 23.1.
  const squeeze = fromSide ? 0.82 : 1;
  const at = 13.5 * squeeze;
  const speaking = place(0, -48, MOUTHS[mouth]);
  const closedEyes = closedEye(-14 * squeeze) + closedEye(14 * squeeze);
  // Functions, so that only the chosen mood is drawn. Being scared replaces the personal mouth,
  // and being happy replaces the eyes as well; only `asleep` looks at `sleep`.
  const moods = {
    awake: () => openEyes(at, fromSide, features) + speaking,
    blinking: () => closedEyes + speaking,
    scared: () => openEyes(at, fromSide, features) + stroke('M-6,-45q3,-4 6,0t6,0', LIPS, 2.6),
    happy: () => stroke('M-21,-56q7,-9 14,0M7,-56q7,-9 14,0', DARK, 3.4) + laugh(),
    asleep: () => closedEyes + SLEEPS[sleep],
  };
  const brow = BROWS[mood === 'scared' ? 'worried' : brows];
  // `none` is an empty string, so `&&` passes it on and nothing is added.
  const frown = brow && bothSides(place(at, -59, stroke(brow, DARK, brows === 'bold' ? 3.4 : 2.4)));
  return place(fromSide ? 12 : 0, 0, moods[mood]() + frown + place(0, 0, squeezed(MARKS[marks], squeeze)));
}

export function blush(fromSide: boolean): string {
  // Narrower from the side, like the eyes, and shifted by the same 12 as in `face`; changing one
  // without the other would pull the cheeks away from the eyes.
  const x = fromSide ? 19 : 23;
  const cheeks = fill(ellipse(-x, -49, 6, 3.6) + ellipse(x, -49, 6, 3.6), '#ff7d8c', 0.55);
  return place(fromSide ? 12 : 0, 0, cheeks);
}

/**
 * Squeezes the width alone and leaves the height. The group is left out when there is nothing to
 * squeeze.
 */
const squeezed = (drawing: string, by: number): string =>
  by === 1 || !drawing ? drawing : `<g transform="scale(${by},1)">${drawing}</g>`;

function openEyes(x: number, fromSide: boolean, { eyes = 'round', iris = '#7a5cc0' }: Features): string {
  // Looking to the right, the left eye is the nearer one and is drawn wider, 5 against 4.2.
  const [near, far] = fromSide ? [5, 4.2] : [4.8, 4.8];
  const light = eyes === 'sleepy' ? '' : fill(ellipse(-1.3, -2.5, 2), '#fff') + fill(ellipse(1.7, 2.1, 1), '#fff');
  // Mirrored around its own middle. The lights are added afterwards, unmirrored, so that they fall
  // from the same side in both eyes.
  const left = `<g transform="translate(${-x},-59) scale(-1,1)">${EYES[eyes](near, iris)}</g>`;
  return left + place(x, -59, EYES[eyes](far, iris)) + place(-x, -59, light) + place(x, -59, light);
}

/**
 * The iris sits low and stays inside the dark: for a height of 7 its middle is at 2.9 and its
 * lower edge at about 5.7.
 */
function ball(width: number, height: number, iris: string): string {
  return (
    fill(ellipse(0, 0, width, height), DARK) + fill(ellipse(0, height * 0.42, width * 0.66, height * 0.4), iris, 0.9)
  );
}

/**
 * The lid sags to about -55.75, half way to its control point. It is 14 wide in both views; only
 * the distance between the eyes shrinks.
 */
function closedEye(x: number): string {
  return stroke(`M${x - 7},-59Q${x},-52.5 ${x + 7},-59`, DARK, 3);
}

function laugh(): string {
  const mouth = 'M-8,-51Q0,-50 8,-51Q7,-39 0,-39Q-7,-39 -8,-51Z';
  return fill(mouth, MOUTH) + stroke(mouth, DARK, 2.4) + fill(ellipse(0, -42, 4.4, 2.6), TONGUE);
}
