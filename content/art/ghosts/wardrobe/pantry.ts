/*
 * Builds two ghosts from kitchen things, each returned as a GhostKind whose drawings are strings
 * of SVG. A function first draws its parts around convenient origins, and the record then joins
 * the fixed ones into body and hands over the rest with positions of their own. Up is negative y,
 * and in a joined string the later part covers the earlier, so the order of the sums is the order
 * of the layers.
 */
import { fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { text } from '../../text';
import { solid, toneOf, toon } from '../../toon';
import { ball, HEART, halo, puffy, speck, steam } from '../../trinkets';
import { thinArm } from '../claw';
import type { GhostKind } from '../kinds';

/** What has stood too long, and turned. */

/** The guitarist's greatest fan: a jar of vinegar whose lid jumps with jealousy. */
export function vinegarJar(): GhostKind {
  const clay = toneOf('#c9784a');
  const sour = '#b6e84a';
  const jar =
    'M-26,-120H26C26,-112 60,-108 60,-72C60,-44 44,-24 32,-12H-32C-44,-24 -60,-44 -60,-72C-60,-108 -26,-112 -26,-120Z';
  const glaze =
    fill('M-70,-130H70V-98Q52,-88 44,-100Q30,-108 0,-106Q-30,-108 -44,-100Q-52,-88 -70,-98Z', '#8a4a34') +
    stroke('M-51,-78Q-51,-66 -47,-58', '#fff', 4, 0.5);
  const label = place(-4, -31, solid(roundRect(-18, -16, 36, 32, 4), '#ff6a5a'), { turn: -5 });
  // The drip ends in a half circle: from x 37 back to 28 is 9, twice the arc's radius of 4.5.
  const froth = solid(puffy(0, -126, 30, 6, 10), sour) + solid('M24,-124Q38,-124 37,-108A4.5,4.5 0 0 1 28,-108Z', sour);
  const lid =
    solid('M-22,-6C-32,-28 -10,-30 0,-27C10,-30 32,-28 22,-6L33,4L18,1L10,7L0,2L-10,7L-18,1L-33,4Z', '#f0384a') +
    limb('M-22,-7Q0,-2 22,-7', 3, '#ffd23f', 1.6);
  const placard =
    limb('M0,8V-26', 4, '#fff6e2') +
    place(0, -38, solid(HEART, '#ff7fb0'), { scale: 2 }) +
    fill('M-1,-37V-50L8,-46V-42L2,-44V-35A4.5,4 0 1 1 -1,-38Z', '#fff');
  // A strip 24 wide whose ragged lower edge is measured back from its length: 20 gives points at
  // 14, 20, 12 and 10. It begins at y -18, which is 6 above the jar's bottom at -12, so the two
  // overlap without a gap.
  const wisp = (x: number, length: number) =>
    piece(
      x,
      -18,
      solid(`M-12,0H12Q12,${length - 6} 5,${length}Q2,${length - 8} -4,${length - 6}Q-12,${length - 10} -12,0Z`, sour),
    );
  // The character is kept out of body, in writing, but shares the point -4, -31 with its label:
  // move both together.
  return {
    skin: clay,
    body:
      toon(jar, clay, { shadeEdge: 8, pattern: glaze }) +
      label +
      solid(roundRect(-32, -124, 64, 11, 5), '#8a4a34') +
      froth,
    tatters: [wisp(-20, 20), wisp(0, 26), wisp(20, 20)],
    writing: piece(-4, -31, text(0, 9, '醋', 27, { colour: colours.ink, line: 0 })),
    dangle: piece(-4, -139, place(0, 0, lid, { turn: -12 })),
    hat: '',
    face: { x: -7, y: -88, scale: 0.95 },
    shoulder: [48, -58],
    arms: { drawing: thinArm('#c9784a'), scale: 0.85, spread: 30 },
    held: { left: place(0, 0, placard, { turn: -16, scale: 0.9 }) },
    glow: piece(0, -84, halo('#b6e84a', 92)),
    mote: piece(44, -130, speck(HEART, sour) + stroke('M0,-5L-2,-1L2,2L0,8', colours.ink, 1.6)),
  };
}

/** Was to steep for three minutes, but you fell asleep. */
export function cupNoodles(): GhostKind {
  const cup = toneOf('#fff3e0');
  const noodle = '#ffd96a';
  const bands =
    fill('M-60,-42Q-40,-50 -20,-42T20,-42T60,-42V0H-60Z', '#f0483e') +
    stroke('M-26,-26v-7h8v7h8v-7h8v7h8v-7h8v7h8v-7', '#ffd23f', 2.2);
  // Each t mirrors the bend before it, so the line sways from side to side. Every bend is 10 high
  // and the first is always there: wavy(3) is 40 long.
  const wavy = (bends: number): string => `M0,0q6,5 0,10${'t0,10'.repeat(bends)}`;
  const strand = (x: number, y: number, bends: number) => place(x, y, limb(wavy(bends), 5, noodle, 2));
  const curls = stroke('M-34,-124q6,-8 12,0t12,0t12,0t12,0t12,0M-20,-133q6,-6 12,0t12,0t12,0', '#e0a030', 2.2);
  const heap = solid(puffy(0, -122, 43, 15, 11), noodle, curls);
  const rim = solid(roundRect(-56, -118, 112, 11, 5.5), '#f0483e');
  const print =
    fill(ellipse(0, 0, 31, 22), '#f0483e') +
    speck(ellipse(0, -5, 13), '#fff3e0') +
    fill('M0,-5V-16A11,11 0 0 1 11,-5Z', '#ffb03a') +
    stroke('M0,-14V-5H8', colours.ink, 2);
  // The knob comes first, so that the disc hides its foot: it reaches down to -24, and the disc
  // begins at -29.
  const lid = place(
    16,
    -146,
    solid(roundRect(-8, -40, 16, 16, 5), '#fff3e0') + solid(ellipse(0, 0, 39, 29), '#fff3e0', print),
    { turn: 18 },
  );
  const fork = limb('M0,0V-30', 5, '#6fd0ff') + limb('M-7,-46V-36Q0,-26 7,-36V-46M0,-32V-47', 3, '#6fd0ff', 2);
  const fishCake =
    solid(puffy(0, 0, 12, 12, 9), '#ffffff') + stroke('M0,0C3,-3 6,2 1,5C-7,7 -9,-6 1,-8', '#ff6f9c', 2.4);
  const egg = solid(ellipse(0, 0, 13, 11), '#ffffff') + ball(0, 0, 6, '#ff9a2a');
  // The cup covers the lower part of the heap and the egg, the rim covers the cup's upper edge at
  // -112, and three strands hang over the rim. The tatters hang at x -26, -13, 0, 13 and 26, by
  // turns 20 and 30 long.
  return {
    skin: cup,
    body:
      heap +
      place(-10, -126, egg, { turn: 14 }) +
      toon('M-51,-112H51L36,-22Q35,-17 30,-17H-30Q-35,-17 -36,-22Z', cup, { pattern: bands }) +
      rim +
      strand(-50, -118, 2) +
      strand(42, -118, 3) +
      strand(51, -118, 1),
    tatters: [1, 2, 1, 2, 1].map((bends, i) => piece(-26 + i * 13, -22, strand(0, 0, bends))),
    hat: '',
    cloak: lid,
    dangle: piece(-32, -128, place(0, 0, fork, { turn: -32, scale: 0.9 })),
    face: { y: -86, scale: 0.92 },
    shoulder: [38, -66],
    arms: { drawing: thinArm(noodle, wavy(3)), spread: 44 },
    companion: piece(80, -104, fishCake),
    glow: piece(0, -88, halo('#ffb04a', 98)),
    mote: piece(64, -142, steam()),
  };
}
