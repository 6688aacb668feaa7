/*
 * Holds six character looks as plain data, each with an outfit method that draws the extra parts
 * as SVG strings when called. A part goes into a named slot such as hat, held or dangle; within a
 * slot the strings are joined in painting order, so later ones cover earlier ones. Coordinates
 * grow downwards, which gives head parts a negative y. What is handed to piece is drawn around its
 * own origin. Nothing is kept between calls.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours, tones } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { solid, toneOf, toon } from '../../toon';
import { ball, HEART, speck } from '../../trinkets';
import type { Look } from '../looks';
import { pattern } from '../pattern';
import { SKINS } from '../skin';

/** The six who have always lived here. */

const CREAM = '#fff1d0';

/** Plump in the middle, with a little ear at each corner. */
function pillow(colour: string, print: string): string {
  // The slip is centred on the origin, about 45 by 37, so that callers can turn and scale it on
  // the spot: rose wears two as buns, coral holds one.
  const slip =
    'M-22,-18Q-18,-20 -15,-16Q0,-21 15,-16Q18,-20 22,-18Q24,-14 20,-11Q24,0 20,11Q24,14 22,18Q18,20 15,16' +
    'Q0,21 -15,16Q-18,20 -22,18Q-24,14 -20,11Q-24,0 -20,-11Q-24,-14 -22,-18Z';
  return (
    toon(slip, toneOf(colour), { pattern: print }) +
    bothSides(stroke('M16,-12l-4,3M16,12l-4,-3', colours.ink, 1.6, 0.5))
  );
}

/** Under her nightcap the sky may fall. */
export const me: Look = {
  pyjamas: { base: '#4c8dff', shade: '#2f66d0', light: '#8fbcff' },
  pattern: 'stars',
  trim: '#ffd23f',
  head: { cut: 'bob', hair: { base: '#5b3a2e', light: '#7d5443' } },
  // Passes the caller's line on to cap, cuff and bobble, so their outlines match. It reads me
  // itself, which works because it runs after the constant is set.
  outfit(line) {
    const cap =
      'M-36,-80C-34,-112 -8,-122 14,-118C38,-114 52,-98 50,-78C46,-84 40,-88 34,-88L36,-80C14,-88 -14,-88 -36,-80Z';
    // Painted after the cap and 2 wider on each side, 38 against 36, so it hides the cap's lower
    // edge.
    const cuff =
      'M-38,-76C-38,-86 -36,-88 -30,-89C-10,-94 10,-94 30,-89C36,-88 38,-86 38,-76' +
      'C37,-72 34,-73 30,-74C10,-79 -10,-79 -30,-74C-34,-73 -37,-72 -38,-76Z';
    // The box follows the cap's own extent, so a change to the cap's path needs a new box.
    const stars = pattern(me, { left: -36, top: -118, right: 50, bottom: -80 });
    return {
      hat:
        toon(cap, me.pyjamas, { line, shadeEdge: 4, pattern: stars }) +
        toon(cuff, { base: tones.linen.base, shade: '#e5cfae', light: '#fff' }, { line, shadeEdge: 3, lightEdge: 2 }),
      dangle: piece(49, -83, toon(ellipse(1, 11, 9.5), tones.gold, { line, shadeEdge: 3, lightEdge: 3 })),
    };
  },
};

/** Her two buns are pillows. */
export const rose: Look = {
  pyjamas: { base: '#ff6f91', shade: '#d2466f', light: '#ffa9bd' },
  pattern: 'dots',
  trim: CREAM,
  head: { cut: 'straight', hair: { base: '#54386f', light: '#7c5aa0' } },
  face: { eyes: 'lashes', iris: '#d0508a', mouth: 'cat', sleep: 'smiling' },
  lying: 'onSide',
  outfit() {
    const peach = place(0, -3, fill(HEART, '#ff7d9c'), { scale: 0.8 });
    const bow = solid('M0,0L-11,-7V7ZM0,0L11,-7V7Z', '#ff5a8a') + ball(0, 0, 3.5, '#ffd23f');
    // Bun and bow are set on the right and mirrored. The bow sits inwards and below the bun's
    // middle and turns nearly as far, 38 against 36, so it seems to tie the bun on.
    return {
      hair: bothSides(place(39, -106, pillow('#ffe6ec', peach), { turn: 36 })),
      hat: bothSides(place(27, -93, bow, { turn: 38, scale: 0.9 })),
    };
  },
};

/** Searches by torchlight for the mask that is on his forehead. Even his hair wonders. */
export const mint: Look = {
  pyjamas: { base: '#3fcf9a', shade: '#229a72', light: '#8df0c8' },
  pattern: 'stripes',
  trim: '#fff',
  head: { cut: 'short', hair: { base: '#e9a13b', light: '#ffc76b' } },
  face: { eyes: 'large', iris: '#2f9a78', mouth: 'pout', marks: 'freckles', sleep: 'drooling' },
  lying: 'hugging',
  outfit() {
    const mask =
      'M-32,-90C-31,-105 -9,-105 0,-98C9,-105 31,-105 32,-90C32,-78 13,-74 6,-81C2,-84 -2,-84 -6,-81C-13,-74 -32,-78 -32,-90Z';
    const lashes = bothSides(stroke('M10,-92q7,7 14,0M13,-88l-1,3M21,-88l1,3', '#fff', 2.4));
    const torch =
      solid(roundRect(-10, -5, 22, 10, 3), '#ff5a6a') +
      solid('M-8,-6L-19,-11V11L-8,6Z', '#ff5a6a') +
      solid(ellipse(-20, 0, 4, 11), '#fff3a8');
    const band = limb('M-36,-82C-14,-92 14,-92 36,-82', 6, '#6b4fd8');
    // The band comes before the mask, which covers its middle; from behind the band alone remains.
    // The curl is a question mark without its dot, in the hair's base colour, so change both
    // together.
    return {
      hat: band + place(-3, 0, toon(mask, tones.purple, { shadeEdge: 4 }) + lashes),
      dangle: piece(2, -104, limb('M0,0V-8C0,-14 11,-15 11,-24C11,-35 -8,-36 -9,-24', 5.5, '#e9a13b')),
      held: place(0, 0, torch, { turn: 14 }),
      fromBehind: { hat: band },
    };
  },
};

/** Hibernates in a bear suit, even in July. */
export const sun: Look = {
  pyjamas: { base: '#ffb02e', shade: '#d8821a', light: '#ffd684' },
  pattern: 'dots',
  trim: CREAM,
  head: { cut: 'bob', hair: { base: '#6b4130', light: '#8f5d45' } },
  face: { eyes: 'sleepy', iris: '#b5763c', sleep: 'snoring' },
  lying: 'footOut',
  outfit() {
    const fur = sun.pyjamas.base;
    // The hood runs clockwise and the opening anticlockwise. Joined in one path they wind against
    // each other, so the default SVG fill rule leaves a hole for the face; reversing one of them
    // would close it.
    const hood = 'M0,-113C30,-113 47,-94 46,-64C45,-42 28,-31 0,-31C-28,-31 -45,-42 -46,-64C-47,-94 -30,-113 0,-113Z';
    const opening = 'M-3,-81C-26,-81 -36,-72 -36,-59C-36,-44 -22,-36 -3,-36C18,-36 32,-44 32,-59C32,-72 20,-81 -3,-81Z';
    const ears = bothSides(ball(33, -107, 14, fur) + fill(ellipse(33, -107, 7), CREAM));
    const muzzle =
      solid(ellipse(-3, -89, 12, 9), CREAM) +
      fill(ellipse(-3, -92, 4.5, 3.2) + ellipse(-22, -96, 2.8) + ellipse(16, -96, 2.8), colours.ink);
    // From behind, the hood is drawn without its opening, and both snout and pale belly are left
    // out.
    return {
      hat: ears + toon(hood + opening, sun.pyjamas, { shadeEdge: 3 }) + muzzle,
      front: solid(ellipse(0, -21, 28, 16), fur) + fill(ellipse(-5, -20, 14, 10), CREAM),
      tail: piece(22, -16, ball(11, 0, 9, CREAM)),
      fromBehind: {
        hat: ears + toon(hood, sun.pyjamas, { shadeEdge: 3 }),
        clothes: solid(ellipse(0, -21, 28, 16), fur),
      },
    };
  },
};

function curler(x: number, y: number, turn: number, colour: string): string {
  // The wound hair is 20 high on a roller 17 high, so it reaches 1.5 past both edges and leaves no
  // gap. Its colours repeat those of plum's head.
  const hair = fill(roundRect(-6, -10, 12, 20, 0), '#c65a35') + stroke('M-2,-9V9M3,-9V9', '#ef8556', 1.6);
  return place(x, y, solid(roundRect(-15, -8.5, 30, 17, 6), colour, hair), { turn });
}

/** Outdoes everybody, in books and in curlers. */
export const plum: Look = {
  pyjamas: { base: '#a56bff', shade: '#7642cc', light: '#cfaeff' },
  pattern: 'stars',
  trim: '#ffe27a',
  head: { cut: 'parted', hair: { base: '#c65a35', light: '#ef8556' } },
  face: { eyes: 'keen', iris: '#5f7fe0', brows: 'bold', mouth: 'smirk', marks: 'glasses', sleep: 'grim' },
  lying: 'hugging',
  outfit() {
    const [pink, blue, yellow] = ['#ff8fb4', '#6fd0ff', '#ffe27a'];
    // A book fills y to y + 10, so steps of 10 stack without a gap: the first spans -13 to -3, the
    // next -23 to -13.
    const book = (x: number, y: number, colour: string) =>
      solid(roundRect(x - 15, y, 28, 10, 2), colour) + stroke(`M${x - 8},${y + 5}H${x + 11}`, '#fff', 3);
    // Rollers are set one by one because the two sides differ in colour; their turns still mirror,
    // as -72 and 72. The upper row comes last and overlaps the one below.
    return {
      hat:
        curler(-39, -78, -72, blue) +
        curler(39, -78, 72, yellow) +
        curler(-27, -98, -26, pink) +
        curler(27, -98, 26, pink) +
        curler(0, -101, 0, blue) +
        curler(-15, -117, -8, yellow) +
        curler(15, -117, 8, blue),
      dangle: piece(0, -125, curler(0, -8, 0, pink)),
      held: book(-6, -13, '#ff5a6a') + book(-9, -23, '#57cf6c') + book(-5, -33, '#4fb3ff'),
    };
  },
};

/** No hat, no comb, and his pillow always at hand. */
export const coral: Look = {
  pyjamas: { base: '#e95b4b', shade: '#b63a34', light: '#ff9a88' },
  pattern: 'stripes',
  trim: CREAM,
  head: { cut: 'short', hair: toneOf('#f0d9a0') },
  skin: SKINS.tan,
  face: { eyes: 'sleepy', iris: '#4f8fd0', mouth: 'tooth', marks: 'plaster', sleep: 'blowing' },
  lying: 'sprawled',
  outfit() {
    const tufts =
      'M-30,-58Q-46,-56 -52,-68Q-44,-68 -40,-76Q-52,-80 -53,-95Q-44,-89 -35,-94Q-40,-108 -31,-119Q-28,-108 -17,-106' +
      'Q-14,-122 3,-125Q-2,-116 6,-108Q30,-116 52,-100Q42,-100 41,-91Q56,-88 61,-73Q50,-78 43,-72Q50,-64 47,-52Q40,-58 30,-55Z';
    const feather =
      speck('M0,-4C-10,-12 -7,-26 2,-32C8,-24 9,-12 0,-4Z', '#fff') + stroke('M0,4Q-1,-10 1,-22', colours.ink, 1.6);
    // The tufts repeat the colour of head.hair, so both read as one mop. The pillow's stripes run
    // to 20 either way, past its edge at about 18.5.
    return {
      hair: solid(tufts, '#f0d9a0'),
      dangle: piece(18, -104, place(0, 0, feather, { turn: 34 })),
      held: place(-12, 10, pillow('#eaf4ff', stroke('M-8,-20V20M0,-20V20M8,-20V20', '#9ccbff', 3.5)), {
        turn: -14,
        scale: 0.85,
      }),
    };
  },
};
