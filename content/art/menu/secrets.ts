/*
 * Draws larger pictures built around the same ghost: in a hurry, aged in a photograph, young in a
 * mirror, and listening at a padlock. Each function returns one string of SVG and keeps no state.
 * The aged and the young ghost are dressed in the ghost's own units and only then outlined and
 * scaled, so that hair, glasses and clothes stay in place. The mirror and its reflection share one
 * glass shape, which lets the second lie exactly over the first.
 */
import { clip } from '../clip';
import { bothSides, fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { mouth, shutEyes } from '../ghosts/face';
import { ghost } from '../ghosts/ghost';
import { ghostKinds } from '../ghosts/kinds';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';
import { sparkle } from './modes';

/** The pictures of the menu's secrets, each around the origin. */

const WHITE_HAIR: Tone = { base: '#ffffff', shade: '#cfc6e8' };
/**
 * Both the clouded mirror and the reflection clip to this shape and ink its edge. A change here
 * also needs new radii for the frame and its studs, which are written out separately.
 */
const GLASS = ellipse(0, 0, 150, 188);

/** A ghost in a great hurry. */
export function dashingGhost(): string {
  const streaks = 'M50,-70H190M84,-26H226M60,18H170M96,60H206';
  // The puffs shrink and fade from the ghost to the right, the way it came from, while all of them
  // end close to the ground at about 120.
  const dust = ellipse(96, 104, 24, 17) + ellipse(136, 108, 17, 12) + ellipse(168, 111, 10, 7);
  const bolt = toon('M8,-40L-24,6H-3L-9,40L24,-10H3Z', tones.gold, { line: 4, shadeEdge: 4 });
  return (
    stroke(streaks, '#fff', 10, 0.75) +
    fill(dust, '#fff', 0.6) +
    place(-6, 118, groundShadow(70, 11, 0.3)) +
    place(14, 122, outlined(ghost('drifter', 'attack')), { scale: 1.42, turn: -17 }) +
    place(-188, -34, bolt, { turn: -8, scale: 1.2 }) +
    sparkle(-170, 66, 15) +
    sparkle(150, -106, 13)
  );
}

/** The ghost as it is today, at a hundred and eighty: a photograph, taped to the page. */
export function oldPhotograph(): string {
  const beard = 'M-29,-66C-36,-40 -18,-30 -3,-10C12,-30 28,-42 21,-66C8,-58 -16,-58 -29,-66Z';
  const moustache = toon('M0,-4C10,-12 26,-6 34,6C22,12 6,8 0,2Z', WHITE_HAIR, { shadeEdge: 3 });
  const brow = toon('M6,-17C14,-28 34,-28 44,-14C32,-18 18,-14 6,-17Z', WHITE_HAIR, { shadeEdge: 2 });
  const lens = fill(ellipse(20, 0, 17), '#fff', 0.3) + limb(ellipse(20, 0, 17), 2.4, tones.gold.base, 1.4);
  // The arc leads back from x 70 to 48, so the handle bends towards the ghost.
  const cane = limb('M70,0V-62a11,11 0 0 0 -22,0', 6, tones.wood.base);
  // The cane stands behind the ghost. The beard covers the body, the moustache the beard, and the
  // glasses and brows come last. They are written as right halves and mirrored about -5, near the
  // beard's own middle.
  const elder =
    cane +
    ghost('drifter') +
    toon(beard, WHITE_HAIR) +
    place(-5, -70, bothSides(moustache)) +
    place(-5, -94, bothSides(lens + brow));
  // Leaves 24 of the card free at the top and the sides but 90 below, as an instant photograph
  // does.
  const print = roundRect(-156, -188, 312, 310, 8);
  const studio =
    fill(print, '#e9c895') + fill(ellipse(0, -40, 128), '#f7e2b8') + fill('M-160,84H160V130H-160Z', '#c9a06a');
  // The shadow stays outside the outline, or it would get an ink edge too.
  const sitter = place(-4, 106, groundShadow(84, 11, 0.25) + place(0, 0, outlined(elder), { scale: 1.62 }));
  const tape = fill(roundRect(-54, -15, 108, 30, 3), tones.gold.light, 0.85);
  // Only studio and sitter are clipped to the print. The tape straddles the card's upper edge and
  // so has to be added afterwards. It is turned by 5 here and by -3 with the whole picture, which
  // leaves 2.
  const photograph =
    toon(roundRect(-180, -212, 360, 424, 14), tones.linen, { line: 5, shadeEdge: 8 }) +
    clip(print, studio + sitter) +
    stroke(print, colours.ink, 3) +
    place(0, -210, tape, { turn: 5 });
  return place(0, 0, photograph, { turn: -3 });
}

/** The strip under the photograph that its caption is written on. */
export const captionStrip = (): string =>
  toon('M-146,-28H146L132,0L146,28H-146L-132,0Z', tones.pink, { line: 4, shadeEdge: 6 });

/** A mirror in a golden frame, still clouded. */
export function mirrorOnTheWall(): string {
  const gleam = stroke('M-150,10L30,-190M-150,70L70,-174', '#fff', 18, 0.35);
  const clouds = ellipse(-70, 150, 110, 70) + ellipse(80, 170, 110, 76);
  // The studs follow an ellipse of 163 by 201, midway between the glass at 150 by 188 and the
  // frame at 177 by 215. The angles stay between -90 and 90, so these four fall on the right, and
  // bothSides makes eight. At 17 degrees a stud lies at about 156,59.
  const studs = [-50, -17, 17, 50]
    .map((degrees) => (degrees * Math.PI) / 180)
    .map((turn) => inkedFill(ellipse(163 * Math.cos(turn), 201 * Math.sin(turn), 6.5), tones.pink.base, 2.4));
  return (
    toon(ellipse(0, 0, 177, 215), tones.gold, { line: 5, shadeEdge: 9, lightEdge: 6 }) +
    clip(GLASS, fill(GLASS, '#a9d4f5') + gleam + fill(clouds, '#fff', 0.4)) +
    stroke(GLASS, colours.ink, 4) +
    bothSides(studs.join('')) +
    place(0, -206, toon(star(30), tones.pink, { line: 4, shadeEdge: 4 }))
  );
}

/** What the glass shows: the same ghost at eighteen, with a quiff and a bow tie, and very pleased with itself. */
export function youngReflection(): string {
  const quiff =
    'M-36,-100C-48,-122 -40,-140 -22,-146C-34,-160 -6,-166 14,-154C40,-146 46,-120 35,-100C26,-114 6,-120 -8,-112C-16,-116 -28,-112 -36,-100Z';
  const bow =
    bothSides(toon('M0,0L22,-12Q27,0 22,12Z', tones.red, { shadeEdge: 3 })) +
    inkedFill(ellipse(0, 0, 5.5), tones.red.shade);
  const face =
    shutEyes('pleased') + bothSides(fill(ellipse(29, 17, 8, 5), tones.pink.light)) + place(0, 18, mouth(false));
  // Starts from the body of the kind and not from the finished ghost, because it gets a face of
  // its own.
  const youth =
    ghostKinds.drifter.body +
    place(0, -78, face) +
    toon(quiff, tones.orange, { over: stroke('M-20,-140Q4,-150 22,-132', tones.orange.light, 3) }) +
    place(0, -32, bow);
  // A radius of 300 carries the points well past the glass, so that the clip ends the rays at the
  // rim.
  const beams = place(0, 0, fill(star(300, { points: 12, waist: 0.3 }), '#fff', 0.45));
  const scene = fill(GLASS, '#ffc4dc') + beams + place(0, 146, outlined(youth), { scale: 1.8, turn: 4 });
  return (
    clip(GLASS, scene + sparkle(-108, -60, 20, '#fff') + sparkle(112, -20, 15, '#fff')) + stroke(GLASS, colours.ink, 4)
  );
}

/** The ghost listens at a padlock for the code word. */
export function eavesdropper(): string {
  // Its ends reach down to -10, and the body painted over them starts at -16, so the shackle seems
  // to go into the lock.
  const shackle = limb('M-24,-10V-34a24,24 0 0 1 48,0V-10', 12, '#dfe6ff', 4);
  const body = toon(roundRect(-44, -16, 88, 72, 18), tones.gold, { line: 4, shadeEdge: 9, lightEdge: 5 });
  const hole = fill(`${ellipse(0, 12, 9)}M-4,14H4L7,36H-7Z`, colours.ink);
  return (
    place(52, 92, outlined(ghost('drifter')), { turn: -10 }) +
    place(-62, 18, outlined(shackle + body) + hole, { turn: -6 }) +
    sparkle(-140, -36, 15) +
    sparkle(142, -20, 12)
  );
}
