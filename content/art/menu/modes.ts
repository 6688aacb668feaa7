/*
 * Builds one small scene for each way to play, as a string of SVG. Figures from other modules are
 * placed, scaled and tilted around a common origin, and the order of joining decides who stands in
 * front. Several scenes share the helpers for a lone head and for a sparkle, and the sparkle is
 * exported for other pictures too. No scene keeps state or depends on another having been drawn.
 */
import { dreamCloud, sheep } from '../bedroom/dream';
import { door } from '../buildings/door';
import { clip } from '../clip';
import { bothSides, fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { boss } from '../ghosts/boss';
import { ghost } from '../ghosts/ghost';
import { icon } from '../icon';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, star } from '../paths';
import { thrownPillow } from '../rooms/beds';
import type { Mood } from '../sleepers/face';
import { head } from '../sleepers/head';
import { type Look, looks } from '../sleepers/looks';
import { sleeper } from '../sleepers/sleeper';
import { coin } from '../things/coin';
import { toon } from '../toon';

/** What each way to play is about, in one small scene: at most 150 wide and 120 high, around the origin. */

/** A head alone, around the origin. */
const face = (look: Look, mood: Mood): string => outlined(place(0, 68, head(look, { mood })));

/**
 * A waist of 0.34 pulls the star in between its four points, which makes it a glint and not a
 * badge. The place is that of its centre.
 */
export const sparkle = (x: number, y: number, radius: number, colour = '#fff6d0'): string =>
  place(x, y, fill(star(radius, { points: 4, waist: 0.34 }), colour));

/** Who shares a room has somebody to throw pillows at. */
export function double(): string {
  const burst = toon(star(34, { points: 9, waist: 0.66 }), tones.gold, { shadeEdge: 4, lightEdge: 3 });
  // The burst lies behind both heads, and the pillows come last so that they meet in front of it.
  // They sit 17 either way from the middle with opposite turns.
  return (
    place(0, -22, outlined(burst)) +
    place(-33, 24, face(looks.rose, 'happy'), { scale: 0.58, turn: -4 }) +
    place(38, 24, face(looks.me, 'happy'), { scale: 0.58, turn: 8 }) +
    place(-17, -20, thrownPillow(tones.red), { scale: 0.52, turn: -20 }) +
    place(17, -20, thrownPillow(tones.blue), { scale: 0.52, turn: 20 })
  );
}

/** Sleepers from all sides of the world. */
export function online(): string {
  const lands =
    'M-30,-22q14,-12 24,-2q2,10 -10,14q-2,14 -14,10q-10,-8 0,-22ZM8,-2q14,-10 28,0q2,14 -10,22q-10,10 -14,-4q-10,-6 -4,-18Z';
  const sea = { base: '#2f8be8', shade: '#2062b8', light: '#9ad8ff' };
  const world = toon(ellipse(0, 0, 38), sea, { line: 3, pattern: fill(lands, '#7be08c') });
  // Two arcs above the globe, the upper one 40 wide and the lower 22, both centred on x 0. Moved
  // down by 3, they stay clear of the globe, whose top is at -26.
  const waves = 'M-11,-37q11,-10 22,0M-20,-46q20,-17 40,0';
  return (
    place(0, 12, outlined(world)) +
    place(0, 3, limb(waves, 5, tones.gold.base)) +
    place(-46, 18, face(looks.me, 'happy'), { scale: 0.56, turn: -14 }) +
    place(46, 18, face(looks.mint, 'awake'), { scale: 0.56, turn: 14 })
  );
}

/** For once the player is the one outside the door. */
export function hunter(): string {
  const bang = toon(star(15, { points: 7, waist: 0.55 }), tones.gold, { shadeEdge: 0, lightEdge: 0 });
  return (
    place(36, 48, door(2, true), { scale: 0.62, turn: 7 }) +
    place(-20, 60, ghost('drifter', 'attack'), { scale: 0.66, turn: 6 }) +
    place(42, -18, bang)
  );
}

/** Half sleeper, half ghost already. */
export function join(): string {
  // One jagged edge for both halves. It must start at y -58 and end on the far side of the scene,
  // because each clip goes on from its last point to x -74 or 74, returns to -58 and closes.
  const tear = 'M2,-58L-5,-30L5,-12L-5,8L4,28L-2,54';
  const awake = place(-2, 48, sleeper('me', { mood: 'scared', armsUp: true }), { scale: 0.84 });
  const turned = place(0, 60, ghost('drifter', 'attack'), { scale: 0.68 });
  // As both clips share the edge, the halves meet without a gap or an overlap. The golden line
  // follows the same inner corners and has to come last to cover the seam.
  return (
    clip(`${tear}H-74V-58Z`, awake) +
    clip(`${tear}H74V-58Z`, turned) +
    limb('M0,-50L-5,-30L5,-12L-5,8L4,28L-1,48', 4, tones.gold.base, 2.4)
  );
}

/** A ghost behind a sleeper's face on a stick. */
export function insider(): string {
  // The face is laid over the upper end of the stick, so the stick seems to be fixed behind it.
  const mask = limb('M0,20V76', 8, tones.wood.light, 3.4) + face(looks.coral, 'happy');
  return place(22, 62, ghost('drifter'), { scale: 0.69, turn: 6 }) + place(-30, -4, mask, { scale: 0.7, turn: -14 });
}

export function dance(): string {
  const lights = fill(ellipse(10, 40, 52, 11), '#fff6b0', 0.5) + sparkle(60, 14, 11) + sparkle(62, -34, 7);
  const note = limb('M5,8V-12L15,-8', 3, '#fff', 2.2) + inkedFill(ellipse(0, 9, 6.5, 5), '#fff', 2.2);
  return (
    lights +
    place(-44, -32, icon('mirrorBall', 56)) +
    place(10, 48, sleeper('sun', { mood: 'happy', armsUp: true, step: 1 }), { scale: 0.84, turn: 9 }) +
    place(-54, 22, note, { turn: -12 })
  );
}

/** Nobody knows what will hatch. */
export function egg(): string {
  const shell = 'M0,-46C22,-46 36,-14 36,8C36,30 20,42 0,42C-20,42 -36,30 -36,8C-36,-14 -22,-46 0,-46Z';
  const spots = fill(ellipse(-14, -14, 8) + ellipse(16, 6, 10) + ellipse(-12, 22, 7), '#fff', 0.75);
  // The heavy outline makes up for the scale: 4 times 0.54 leaves about 2.2, where the normal 2.8
  // would shrink to 1.5. The inner line of 5 likewise comes to 2.7, close to the large egg's 3.
  // Dividing x by 3 leans each egg outwards, about 15 degrees at 46.
  const small = (x: number, tone: Tone) =>
    place(x, 24, outlined(toon(shell, tone, { line: 5, shadeEdge: 10, pattern: spots }), 'heavy'), {
      scale: 0.54,
      turn: x / 3,
    });
  const crack = 'M-36,-6L-20,-16L-10,-2L2,-18L12,-3L24,-15L36,-6';
  // Goes in as over, while the star goes in as the pattern. The crack spans the shell's full
  // width, from -36 to 36.
  const over = limb(crack, 4, '#fff', 2.2) + place(-14, -29, fill(ellipse(0, 0, 7, 4), '#fff'), { turn: -45 });
  const print = place(0, 17, fill(star(13), '#ff9a2e'));
  return (
    place(0, 46, groundShadow(62, 7, 0.25)) +
    small(-46, tones.pink) +
    small(46, tones.blue) +
    place(0, 2, outlined(toon(shell, tones.gold, { line: 3, shadeEdge: 9, pattern: print, over }))) +
    sparkle(-46, -26, 12) +
    sparkle(46, -20, 9)
  );
}

/** The crown that four camps fight for. */
export function ghostKing(): string {
  // The foot of the pole is the origin, so a turn swings the flag about the point where it is
  // planted.
  const flag = (tone: Tone) =>
    limb('M0,0V-74', 3, tones.linen.base, 2.2) + toon('M0,-74L26,-64L0,-52Z', tone, { shadeEdge: 3, lightEdge: 2 });
  const pair = (upper: Tone, lower: Tone) =>
    place(14, 24, flag(upper), { turn: 20 }) + place(4, 44, flag(lower), { turn: 50, scale: 0.92 });
  // The left pair is mirrored by hand because its colours differ from the right pair's, and
  // bothSides takes a single drawing. The boss comes last and stands in front of the poles.
  return (
    pair(tones.gold, tones.green) +
    `<g transform="scale(-1,1)">${pair(tones.red, tones.blue)}</g>` +
    place(0, 54, boss(), { scale: 0.45 })
  );
}

export function dream(): string {
  // The sheep is placed in the cloud's own units, so its final size is 1.35 times 0.45, about
  // 0.61.
  return place(2, 2, dreamCloud() + place(-4, -14, sheep(), { scale: 1.35 }), { scale: 0.45 });
}

/** A heap of coins that never ends. */
export function endlessCoins(): string {
  // From back to front: the upper two, the outer two, then the middle one on top. Each x is also
  // the coin's turn in degrees, so the outer coins lean most and the middle one is upright.
  const heap = [
    [-15, 6],
    [15, 6],
    [-34, 26],
    [34, 26],
    [0, 28],
  ] as const;
  const coins = heap.map(([x, y]) => place(x, y, coin(), { scale: 0.9, turn: x })).join('');
  const loop = 'M0,0C10,-17 31,-15 31,0C31,15 10,17 0,0';
  // Both halves get their ink before either gets its white. Done half by half, the ink of the
  // second would cut through the white of the first where they cross. Widths of 15 and 8 leave a
  // rim of 3.5.
  const endless = bothSides(stroke(loop, colours.ink, 15)) + bothSides(stroke(loop, '#fff', 8));
  return outlined(coins) + place(0, -25, endless) + sparkle(-47, -4, 8) + sparkle(48, -6, 7);
}
