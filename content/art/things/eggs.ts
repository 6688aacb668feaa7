/*
 * Draws the eggs, their opening stages, a nest and clouds of puffs. A shell is data, a tone with a
 * pattern and perhaps a hat, which whole turns into an egg. For the last stage eggStages draws
 * that egg twice and clips it along one shared break line, so the two halves fit each other
 * whatever the shell looks like.
 */
import { clip } from '../clip';
import { fill, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, star } from '../paths';
import { toneOf, toon } from '../toon';
import { BOLT, HEART, halo, MOON, puffy, sparkle, speck } from '../trinkets';

/** Its foot is at the origin. */
const SHELL = 'M0,-80C20,-80 32,-50 32,-30C32,-10 18,0 0,0C-18,0 -32,-10 -32,-30C-32,-50 -20,-80 0,-80Z';
/**
 * Left open so that callers can close it upwards or downwards into a clip shape. It runs from -40
 * to 40, beyond the shell's 32, so the cut goes right through.
 */
const BREAK = 'M-40,-38L-21,-47L-11,-33L1,-49L11,-34L22,-46L40,-37';

interface Shell {
  readonly tone: Tone;
  readonly pattern: string;
  /** What it wears on its top. */
  readonly hat?: string;
}

const CROWN = 'M-15,-74L-19,-94L-8,-85L0,-98L8,-85L19,-94L15,-74Q0,-79 -15,-74Z';

/** By the `icon` of the table "random_egg". Later eggs hold more, and look it. */
export const shells: Readonly<Record<number, Shell>> = {
  1: {
    tone: toneOf('#fff1d6'),
    pattern: fill(ellipse(-12, -52, 7) + ellipse(15, -34, 9) + ellipse(-13, -20, 6) + ellipse(9, -65, 4), '#6fd68a'),
  },
  2: {
    tone: tones.blue,
    pattern:
      stroke('M-34,-48l11,-7l11,7l12,-7l12,7l11,-7l11,7', '#fff', 6) +
      stroke('M-34,-22l11,-7l11,7l12,-7l12,7l11,-7l11,7', '#ffe27a', 6),
  },
  3: {
    tone: toneOf('#b06cf0'),
    pattern:
      place(-2, -36, fill(MOON, '#ffe27a'), { scale: 1.9 }) +
      place(14, -54, fill(star(6), '#fff')) +
      place(-19, -20, fill(star(5), '#fff')) +
      place(21, -19, fill(star(4), '#fff')),
  },
  101: {
    tone: tones.gold,
    pattern: stroke('M-34,-32Q0,-20 34,-32', tones.pink.base, 11) + place(0, -28, speck(star(13), '#fff')),
    hat: toon(CROWN, tones.red, { shadeEdge: 3, lightEdge: 3 }),
  },
};

function whole({ tone, pattern, hat = '' }: Shell, cracks = ''): string {
  const glint = place(-13, -63, fill(ellipse(0, 0, 7, 3.6), '#fff', 0.9), { turn: -52 });
  return toon(SHELL, tone, { shadeEdge: 8, pattern, over: glint + cracks }) + hat;
}

/** Whole, cracked, and with its top lifted by the light inside. */
export function eggStages(shell: Shell): string[] {
  const edge = clip(SHELL, stroke(BREAK, colours.ink, 4));
  // The clip reaches up to -110, above the crown's points at -98, so a hat lifts off with the top.
  const top = clip(`${BREAK}V-110H-40Z`, whole(shell)) + edge;
  const bottom = clip(`${BREAK}V10H-40Z`, whole(shell)) + edge;
  const light = fill(ellipse(0, -47, 27, 17), '#fffbe0');
  // The side cracks start at two corners of the break, 1,-49 and 11,-34, and must move with them.
  // In the last stage the light lies behind both halves. Turning the top by 10 around the egg's
  // foot swings it about 8 to the right, and the shift of -6 takes most of that back.
  return [
    outlined(whole(shell)),
    outlined(whole(shell, stroke(`${BREAK}M1,-49L-2,-60M11,-34L9,-24`, colours.ink, 3.2))),
    place(0, -48, halo('#fff3a8', 52)) + outlined(light + bottom + place(-6, -14, top, { turn: 10 })),
  ];
}

export const nest = (): string => outlined(toon(puffy(0, 0, 33, 9, 11), toneOf('#f0c468'), { shadeEdge: 5 }));

const puff = (colour: string, size: number): string =>
  toon(puffy(0, 0, size, size * 0.8, 7), toneOf(colour), { line: 3.6, shadeEdge: 7 });

/**
 * The signs are centred on the origin like the puffs, so joining the strings is enough to place
 * them. The fourth puff is the biggest, and in the bad set it carries the eyes.
 */
const eyes = speck('M-17,-8L-4,-1C-7,7 -18,4 -17,-8ZM17,-8L4,-1C7,7 18,4 17,-8Z', colours.ghostEye);
const bolt = speck(BOLT, '#c9a2ff');
const heart = speck(HEART, tones.pink.base);
const goldStar = speck(star(13), '#fff');

/** Four puffs of each kind: white for coins and energy, a thundercloud for a ghost, gold for a building. */
export const clouds: Readonly<Record<string, readonly string[]>> = {
  normal: [27, 24, 23, 30].map((size) => puff('#ffffff', size)),
  bad: [bolt, '', bolt, eyes].map((sign, i) => puff('#4a3584', i === 3 ? 30 : 25) + sign),
  good: [heart, sparkle('#fff'), heart, goldStar].map((sign, i) => puff('#ffd23f', i === 3 ? 30 : 25) + sign),
};
