/*
 * Dresses four ghosts, most of them cut from one closed outline that sheet shades, prints and
 * darkens towards the hem. The hem's notches are written twice, in the outline and in seam, and
 * have to agree; flitter has no seam and trails a separate wisp instead. Hats are tilted by two
 * nested places, and details for one side are drawn at positive x and doubled by bothSides.
 * Everything shares one set of coordinates, with negative y upwards.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { linearGradient } from '../../gradients';
import { colours, type Tone } from '../../palette';
import { ellipse, star } from '../../paths';
import { solid, toon } from '../../toon';
import { ball, MOON, puffy, speck, steam } from '../../trinkets';
import { cutlery } from '../claw';
import { hats } from '../hats';
import type { GhostKind } from '../kinds';

/** Ghosts of the old school: a sheet and a hat. */

/** Darker towards the hem, with a glint at x and y. */
function sheet(path: string, skin: Required<Tone>, x: number, y: number, print = ''): string {
  // The offsets are shares of the shape's height: clear down to 0.3, a quarter opaque at 0.65,
  // half opaque at the very bottom. The id is the same for every ghost, which works because the
  // stops are too; stops that differed between ghosts would need ids of their own.
  const fading = linearGradient('hem', [
    [0.3, '#4a1fb0', 0],
    [1, '#3a1490', 0.5],
  ]);
  // The glint goes into the pattern before the print, so a print at the same spot covers it.
  const shine = place(x, y, fill(ellipse(0, 0, 12, 7), '#fff', 0.28), { turn: -24 });
  return toon(path, skin, {
    shadeEdge: 8,
    lightEdge: 6,
    pattern: shine + print,
    over: fading + fill(path, 'url(#hem)'),
  });
}

/**
 * Two short threads across a long one. The coordinates are fixed for the right side of the
 * drifter's sheet, and only the colour can be chosen.
 */
const stitch = (colour: string): string => stroke('M26,-40l12,-6M28,-34l13,-6M31,-50l4,20', colour, 2.4, 0.7);

/** The old tenant, with the moustache of a time when one still knocked first. */
export function drifter(): GhostKind {
  const skin = { base: colours.ghost, shade: '#6a3fc4', light: '#c9a6ff' };
  const path =
    'M-44,-64C-46,-108 -24,-124 0,-124C24,-124 46,-108 44,-64C44,-44 48,-30 52,-16C44,-14 40,-20 36,-26C33,-14 28,-6 20,-4' +
    'C18,-10 15,-16 11,-18C8,-8 2,0 -6,3C-8,-4 -9,-12 -12,-18C-18,-10 -24,-6 -32,-6C-32,-14 -33,-20 -36,-26' +
    'C-41,-20 -46,-14 -53,-15C-48,-30 -44,-44 -44,-64Z';
  // The four inner points of seam are the notches of the path above, such as -36, -26, so a new
  // hem needs new points here. The inner place lifts the point 0, -114 to the origin and the outer
  // one puts it back, so the hat turns around that point and not around the ghost's feet.
  return {
    skin,
    body: sheet(path, skin, -18, -104, fill(ellipse(0, -30, 27, 24), skin.light, 0.28)) + stitch('#3f2585'),
    // biome-ignore format: a line from left to right.
    seam: [[-48, -32], [-36, -26], [-12, -18], [11, -18], [36, -26], [48, -31]],
    hat: place(0, -114, place(0, 114, hats.bowler()), { turn: -7 }),
    overFace: place(-6, 0, bothSides(speck('M0,-61Q8,-69 17,-62Q23,-58 27,-65Q28,-53 17,-53Q6,-52 0,-59Z', '#e9e2ff'))),
  };
}

/** A gaunt gentleman in tails, with toothpicks in his hat. He always has a door for a starter. */
export function gnawer(): GhostKind {
  const coat = { base: '#cf56b4', shade: '#8c2f8c', light: '#ffabe4' };
  const path =
    'M-33,-84C-34,-114 -20,-126 0,-126C20,-126 34,-114 33,-84C34,-66 37,-52 40,-38C44,-22 48,-8 54,4C42,4 33,-4 27,-15' +
    'C25,-7 20,-2 14,0C12,-9 9,-16 4,-21C1,-16 -2,-16 -5,-21C-9,-14 -12,-7 -15,0C-21,-2 -25,-8 -27,-15C-33,-4 -42,4 -54,4' +
    'C-48,-8 -44,-22 -40,-38C-37,-52 -34,-66 -33,-84Z';
  // Both buttons are closed outlines in one path string, so a single fill draws them.
  const shirtfront =
    fill('M-21,-48H21L0,-11Z', '#fff6e2') + fill(`${ellipse(0, -29, 2.4)}${ellipse(0, -21, 2)}`, colours.ink);
  const lapels = bothSides(solid('M21,-50L32,-40L23,-33L27,-30L1,-11Z', '#6b2a80'));
  const bowTie = place(0, -41, bothSides(solid('M0,0L15,-7V7Z', '#ffd23f')) + ball(0, 0, 4, '#ffd23f'));
  // One number gives the lean, the place and the colour: -34 stands at x -17, leans to the left
  // and has a green ball, while 31 stands at x 15.5, leans to the right and has a red one. The
  // picks are joined before the hat, which therefore covers their feet and takes them along when
  // it tilts.
  const picks = [-34, -13, 9, 31].map((turn) =>
    place(turn / 2, -160, limb('M0,0V-24', 3, '#ffe2b0', 1.6) + ball(0, -25, 3, turn < 0 ? '#57cf6c' : '#ff5a6a'), {
      turn,
    }),
  );
  // One tooth from x 0 to 7, rounded at its lower corners only. Its mirror image meets it at 0, so
  // the pair has no gap.
  const frontTeeth = bothSides(speck('M0,-66H7V-57Q7,-55.5 5.5,-55.5H1.5Q0,-55.5 0,-57Z', '#fffaf0'));
  // The monocle's ring and cord have coordinates of their own, near those of face. If the face
  // moves, they have to be moved as well.
  return {
    skin: coat,
    body: sheet(path, coat, -14, -110) + shirtfront + lapels + bowTie,
    // biome-ignore format: a line from left to right.
    seam: [[-43, -26], [-27, -15], [-5, -21], [4, -21], [27, -15], [43, -26]],
    hat: place(0, -112, place(0, 112, picks.join('') + hats.topHat()), { turn: 5 }),
    face: { x: -3, y: -88, scale: 0.82 },
    overFace: place(-4, 1, frontTeeth) + stroke(`${ellipse(14, -89, 15)}M27,-82Q38,-72 36,-56`, '#ffd23f', 3),
    shoulder: [33, -62],
    arms: { scale: 0.8, spread: 40 },
    held: { left: place(-6, 2, bittenDoor(), { turn: -16 }) },
  };
}

/** With a knob, a number, and the marks of two large bites. */
function bittenDoor(): string {
  // The upper right corner is replaced by three arcs. Their sweep flag is 0 while the outline runs
  // clockwise, so they curve into the wood; with 1 they would bulge outwards.
  const rest = 'M-20,16V-58H-2A8,8 0 0 0 6,-46A8,8 0 0 0 14,-35A7,7 0 0 0 22,-25V16Z';
  // The cross boards run from -24 to 24, past the door's sides at -20 and 22, and are passed as
  // the pattern of the door's own shape.
  const boards = stroke('M-6,-60V18M8,-60V18', '#a5652f', 2) + fill('M-24,-44H24V-37H-24ZM-24,0H24V7H-24Z', '#b9763f');
  return solid(rest, '#d9975a', boards) + ball(-13, -20, 4.5, '#ffd23f');
}

/** Its bells always arrive before it does. */
export function flitter(): GhostKind {
  const skin = { base: '#6f7bf7', shade: '#4349c0', light: '#aab6ff' };
  const diamonds = [-12, 6].map((x) => place(x, -26, fill(star(10, { points: 2, waist: 0.7 }), '#ffd23f'))).join('');
  // Drawn in the ghost's coordinates, not around an origin of its own. The shift by 40 inside the
  // piece at y -40 cancels out, so the bell at 50, -32 stays there, while the piece has its origin
  // up at the ruff.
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

/** Never leaves before the pudding: it is broad, licks its lips, and has brought its own cutlery. */
export function glutton(): GhostKind {
  const skin = { base: '#f07ac4', shade: '#b8428f', light: '#ffc0e6' };
  const path =
    'M-36,-92C-30,-108 -16,-112 0,-112C16,-112 30,-108 36,-92C58,-84 72,-60 68,-30C72,-14 56,-6 46,-16C42,0 20,3 15,-10' +
    'C10,4 -10,4 -15,-10C-20,3 -42,0 -46,-16C-56,-6 -72,-14 -68,-30C-72,-60 -58,-84 -36,-92Z';
  // All the lines are one path with one opacity, so the squares where they cross are no darker
  // than the rest.
  const checks = stroke('M-30,-60V0M-15,-60V0M0,-60V0M15,-60V0M30,-60V0M-40,-34H40M-40,-22H40', '#ff5a6a', 5.5, 0.5);
  const bib =
    limb('M-60,-58Q-48,-48 -28,-44M28,-44Q48,-48 60,-58', 4, '#fff6e2', 2) +
    solid('M-31,-46Q0,-38 31,-46Q36,-16 0,-11Q-36,-16 -31,-46Z', '#fff6e2', checks);
  // The sauce starts at -142, just above the pudding's top at -140, and so hides that edge. The
  // stalk comes before the cherry, which covers its lower end.
  const pudding =
    solid('M-21,-140H21L31,-112H-31Z', '#ffe08a') +
    solid(
      'M-21,-142H21L26,-127Q21,-120 17,-128Q11,-134 6,-126Q1,-117 -5,-127Q-11,-133 -15,-126Q-20,-119 -26,-127Z',
      '#b5622c',
    ) +
    limb('M2,-150Q4,-160 12,-163', 1.6, '#57cf6c', 1.4) +
    ball(0, -147, 7.5, '#ff4a5e') +
    fill(ellipse(-2.5, -149.5, 2), '#fff');
  const plate = solid('M-48,-116H48Q46,-104 24,-104H-24Q-46,-104 -48,-116Z', '#e6ebff');
  const tongue =
    solid('M2,-46Q16,-47 20,-52Q27,-38 18,-33Q8,-31 2,-46Z', '#ff4f7e') + stroke('M12,-45L16,-38', '#c22a58', 1.8);
  const dream =
    solid(puffy(0, 0, 21, 12, 9), '#ffd9ec') +
    place(-5, 0, speck(MOON, '#ffe27a')) +
    place(10, -2, fill(star(5), '#a85ad0'));
  // The plate follows the pudding in hat, because its top at -116 has to hide the pudding's foot
  // at -112. Both tilt as one around 0, -108. Here all six points of seam are corners of the path.
  return {
    skin,
    body: sheet(path, skin, -34, -84) + bib,
    // biome-ignore format: a line from left to right.
    seam: [[-68, -30], [-46, -16], [-15, -10], [15, -10], [46, -16], [68, -30]],
    hat: place(0, -108, place(0, 108, pudding + plate), { turn: -5 }),
    face: { x: -4, y: -79, scale: 0.98 },
    overFace: tongue,
    shoulder: [54, -58],
    arms: { scale: 0.74, spread: 58 },
    held: {
      left: place(0, 0, cutlery('fork'), { turn: -6, scale: 1.25 }),
      right: place(0, 0, cutlery('spoon'), { turn: 6, scale: 1.25 }),
    },
    companion: piece(-66, -146, dream),
    mote: piece(46, -128, steam()),
  };
}
