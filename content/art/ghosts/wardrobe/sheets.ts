import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { linearGradient } from '../../gradients';
import { colours, type Tone } from '../../palette';
import { ellipse, roundRect, star } from '../../paths';
import { solid, toon } from '../../toon';
import { ball, MOON, puffy, speck, steam } from '../../trinkets';
import { cutlery } from '../claw';
import { hats } from '../hats';
import type { GhostKind } from '../kinds';

/** Ghosts of the old school: a sheet and a hat. */

/** Darker towards the hem, with a glint at x and y. */
function sheet(path: string, skin: Required<Tone>, x: number, y: number, print = ''): string {
  const fading = linearGradient('hem', [
    [0.3, '#4a1fb0', 0],
    [1, '#3a1490', 0.5],
  ]);
  const shine = place(x, y, fill(ellipse(0, 0, 12, 7), '#fff', 0.28), { turn: -24 });
  return toon(path, skin, {
    shadeEdge: 8,
    lightEdge: 6,
    pattern: shine + print,
    over: fading + fill(path, 'url(#hem)'),
  });
}

const stitch = (colour: string): string => stroke('M26,-40l12,-6M28,-34l13,-6M31,-50l4,20', colour, 2.4, 0.7);

/** The old tenant, who always knocks first. */
export function drifter(): GhostKind {
  const skin = { base: colours.ghost, shade: '#6a3fc4', light: '#c9a6ff' };
  const path =
    'M-44,-64C-46,-108 -24,-124 0,-124C24,-124 46,-108 44,-64C44,-44 48,-30 52,-16C44,-14 40,-20 36,-26C33,-14 28,-6 20,-4' +
    'C18,-10 15,-16 11,-18C8,-8 2,0 -6,3C-8,-4 -9,-12 -12,-18C-18,-10 -24,-6 -32,-6C-32,-14 -33,-20 -36,-26' +
    'C-41,-20 -46,-14 -53,-15C-48,-30 -44,-44 -44,-64Z';
  return {
    skin,
    body: sheet(path, skin, -18, -104, fill(ellipse(0, -30, 27, 24), skin.light, 0.28)) + stitch('#3f2585'),
    // biome-ignore format: a line from left to right.
    seam: [[-48, -32], [-36, -26], [-12, -18], [11, -18], [36, -26], [48, -31]],
    hat: hats.bowler(),
  };
}

/** A gentleman with toothpicks in his hat, and a slice of door for a starter. */
export function gnawer(): GhostKind {
  const skin = { base: '#c65bd8', shade: '#8e33a6', light: '#f0a0ff' };
  const path =
    'M-36,-92C-36,-116 -20,-124 0,-124C20,-124 36,-116 36,-92C40,-76 60,-68 58,-44C57,-30 54,-22 57,-10C48,-10 42,-14 38,-20' +
    'C34,-10 28,-4 20,-2C18,-8 16,-12 12,-15C8,-6 4,-2 0,1C-4,-2 -8,-6 -12,-15C-16,-12 -18,-8 -20,-2C-28,-4 -34,-10 -38,-20' +
    'C-42,-14 -48,-10 -57,-10C-54,-22 -57,-30 -58,-44C-60,-68 -40,-76 -36,-92Z';
  const picks = [-30, -12, 8, 28].map((turn) =>
    place(turn / 2.2, -160, limb('M0,0V-21', 2.6, '#ffe2b0', 1.6), { turn }),
  );
  const bowTie = place(-5, -35, bothSides(solid('M0,0L15,-7V7Z', '#ffd23f')) + ball(0, 0, 4, '#ffd23f'));
  const slice = 'M-17,8V-52H-5A7,7 0 0 0 4,-42A7,7 0 0 0 12,-32A5,5 0 0 0 17,-28V8Z';
  const plank = solid(slice, '#d9975a', stroke('M-6,-44V8M6,-28V8', '#a5652f', 1.8)) + ball(-10, -22, 4, '#ffd23f');
  return {
    skin,
    body: sheet(path, skin, -16, -108) + bowTie + place(10, -8, stitch('#591c72')),
    // biome-ignore format: a line from left to right.
    seam: [[-56, -26], [-38, -20], [-12, -15], [12, -15], [38, -20], [56, -26]],
    hat: picks.join('') + hats.topHat(),
    face: { y: -86, scale: 0.9 },
    overFace: stroke(`${ellipse(13, -86, 16)}M28,-80Q42,-72 38,-58`, '#ffd23f', 2.6),
    shoulder: [46, -58],
    arms: { scale: 0.8, spread: 44 },
    held: { left: place(-2, -4, plank, { turn: -24, scale: 0.9 }) },
  };
}

/** Its bells always arrive before it does. */
export function flitter(): GhostKind {
  const skin = { base: '#6f7bf7', shade: '#4349c0', light: '#aab6ff' };
  const diamonds = [-12, 6].map((x) => place(x, -26, fill(star(10, { points: 2, waist: 0.7 }), '#ffd23f'))).join('');
  const wisp = 'M-26,-44H26C22,-26 20,-16 34,-14C44,-13 50,-20 50,-28C62,-10 44,6 22,4C-4,2 -24,-16 -26,-44Z';
  return {
    skin,
    body: solid(puffy(0, -46, 38, 9, 12), '#fff1d0') + sheet(ellipse(0, -82, 42, 39), skin, -22, -100),
    tatters: [piece(0, -40, place(0, 40, toon(wisp, skin, { pattern: diamonds }) + ball(50, -32, 6.5, '#ffd23f')))],
    hat: hats.jesterCap(),
    face: { y: -84, scale: 0.92 },
    shoulder: [28, -48],
    arms: { scale: 0.75, spread: 52 },
  };
}

/** Waits at the bedside, napkin on, for a dream to be done. */
export function glutton(): GhostKind {
  const skin = { base: '#a86cf8', shade: '#7440cc', light: '#d4b0ff' };
  const silver = '#dfe4f7';
  const path =
    'M-42,-84C-40,-112 -22,-122 0,-122C22,-122 40,-112 42,-84C56,-72 60,-50 52,-30C54,-14 42,-10 35,-19C33,-3 16,0 12,-12' +
    'C8,4 -8,4 -12,-12C-16,0 -33,-3 -35,-19C-42,-10 -54,-14 -52,-30C-60,-50 -56,-72 -42,-84Z';
  const checks = stroke('M-22,-60V0M-10,-60V0M2,-60V0M14,-60V0M-40,-34H40M-40,-23H40', '#ff5a6a', 5, 0.55);
  const napkin =
    limb('M-50,-66Q-44,-48 -20,-43M12,-43Q42,-48 50,-66', 4, '#fff6e2', 2) +
    solid('M-23,-46Q-4,-40 15,-46L22,-19Q-4,-13 -30,-19Z', '#fff6e2', checks);
  const knot = solid('M42,-62Q46,-86 64,-88Q64,-70 42,-62ZM42,-62Q58,-74 72,-66Q60,-56 42,-62Z', '#fff6e2');
  const cloche =
    ball(0, -156, 7, '#ffd23f') +
    solid('M-36,-118C-36,-162 36,-162 36,-118Z', silver, stroke('M-25,-128Q-22,-140 -10,-144', '#fff', 4)) +
    solid(roundRect(-45, -121, 90, 9, 4.5), '#ffd23f');
  const dream =
    solid(puffy(0, 0, 21, 12, 9), '#ffd9ec') +
    place(-5, 0, speck(MOON, '#ffe27a')) +
    place(10, -2, fill(star(5), '#a85ad0'));
  return {
    skin,
    body: knot + sheet(path, skin, -20, -102) + napkin,
    // biome-ignore format: a line from left to right.
    seam: [[-53, -32], [-35, -19], [-12, -12], [12, -12], [35, -19], [53, -32]],
    hat: place(0, -116, place(0, 116, cloche), { turn: 7 }),
    face: { y: -84, scale: 1 },
    shoulder: [44, -54],
    arms: { scale: 0.85, spread: 48 },
    held: {
      left: place(0, 0, cutlery('fork'), { turn: -24, scale: 1.15 }),
      right: place(0, 0, cutlery('spoon'), { turn: 20, scale: 1.15 }),
    },
    companion: piece(-62, -150, dream),
    mote: piece(46, -128, steam()),
  };
}
