/*
 * Draws the parts of the shop as separate strings of SVG, each around an origin of its own, so
 * that they can be placed and moved one by one. jar and crate build the wares, which crates then
 * stacks by hand-set positions. Where a glow or a rug belongs to a part, it is drawn first and
 * left out of the outline.
 */
import { bothSides, fill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { moneyBag, pillow } from '../skills/homely';
import { toneOf, toon } from '../toon';
import { BOLT, HEART, halo, MOON, sparkle } from '../trinkets';

/** The mystery shop: a stall, the tapir who keeps it, and what he has not unpacked yet. */

const BOLD = { line: 5, shadeEdge: 7, lightEdge: 5 };
/**
 * The pedlar's head and his paws are drawn by different functions; this tone keeps them alike.
 */
const FUR = toneOf('#6f6aa8');
const HAT = toneOf('#2fb5a3');

/** The back wall between two posts, 640 × 240 around the origin. */
export function booth(): string {
  // The folds are joined into one path and so filled in one go. They are 30 wide and repeat every
  // 80.
  const folds = [-250, -170, -90, -10, 70, 150, 230].map((x) => roundRect(x, -120, 30, 240, 0)).join('');
  const post = toon(roundRect(296, -120, 28, 240, 6), tones.wood, {
    line: 5,
    over: stroke('M314,-40v60M305,40v40', tones.wood.shade, 3),
  });
  return (
    fill(roundRect(-310, -120, 620, 240, 0), colours.wallFoot) +
    fill(folds, colours.well, 0.6) +
    place(0, 40, halo('#ffd27a', 150)) +
    bothSides(post)
  );
}

/** Striped cloth with a scalloped hem, 700 × 110 around the origin. */
export function awning(): string {
  // Nine stripes, 76 wide at the hem and 66 at the ridge: 9 * 76 = 684 and 9 * 66 = 594, twice the
  // 342 and 297 in the paths below. Change these numbers together.
  const [count, hem, ridge] = [9, 76, 66];
  // The hem runs from right to left, one half ellipse for each stripe, and hangs down to y 50.
  const cloth = `M-297,-52H297L342,18${`a38,32 0 0 1 ${-hem},0`.repeat(count)}Z`;
  // The odd stripes are light, so both ends stay red. Stripe 1 goes from -231 to -165 at the ridge
  // and from -266 to -190 at the hem, then on to y 58, past the lowest point of its scallop.
  const stripes = [1, 3, 5, 7].map((i) => `M${i * ridge - 297},-52h${ridge}L${(i + 1) * hem - 342},18v40h${-hem}v-40Z`);
  const over = fill(stripes.join(''), tones.linen.base) + fill(roundRect(-350, 18, 700, 40, 0), colours.night, 0.16);
  return toon(cloth, tones.red, { line: 6, over });
}

export function signboard(): string {
  const nail = toon(ellipse(128, 0, 5), tones.brass, { shadeEdge: 2, lightEdge: 1 });
  return toon(roundRect(-148, -36, 296, 72, 20), tones.purple, BOLD) + bothSides(nail);
}

/** The board that the pedlar leans on. */
export function counterTop(): string {
  const grain = stroke('M-290,2h90M-60,-2h70M170,3h110', tones.wood.shade, 3, 0.7);
  return toon(roundRect(-346, -18, 692, 36, 12), tones.wood, { ...BOLD, pattern: grain });
}

/** He stands on the origin. */
export function pedlar(): string {
  const ear = toon(ellipse(47, -98, 15, 18), FUR, { over: fill(ellipse(48, -96, 8, 11), tones.pink.light) });
  // The pupil is two units nearer to the middle than the white, so once mirrored both eyes look
  // slightly inwards.
  const eye = fill(ellipse(23, -70, 13, 11), '#fff') + fill(ellipse(21, -67, 6), colours.ink);
  // Covers the eye down to its middle at y -70, which makes him look sleepy.
  const lid = toon('M9,-70a14,13 0 0 1 28,0Z', toneOf('#57528c'), { shadeEdge: 0, lightEdge: 0 });
  const blush = fill(ellipse(37, -50, 9, 5), '#ff7d8c', 0.7);
  const patch = place(-26, -118, fill(MOON, tones.gold.base), { scale: 1.1 });
  // The order matters: the head covers the inner edges of the ears, the trunk lies over the face,
  // and the brim hides the lower edge of the hat.
  return outlined(
    toon('M-66,24C-70,-44 70,-44 66,24Z', tones.orange) +
      bothSides(ear) +
      toon(ellipse(0, -64, 54, 46), FUR, { over: fill(ellipse(0, -28, 36, 24), tones.linen.base) }) +
      bothSides(eye + lid + blush) +
      limb('M0,-56C0,-34 6,-26 20,-32', 17, FUR.light) +
      stroke('M-4,-47h8M-2,-39l8,-3', FUR.shade, 2.4) +
      fill(ellipse(0, -61, 12, 9), FUR.base) +
      toon('M-42,-98C-44,-150 22,-156 58,-126L40,-122L42,-98Z', HAT, { pattern: patch }) +
      toon(roundRect(-50, -106, 100, 17, 8), tones.linen, { shadeEdge: 4 }) +
      toon(ellipse(62, -122, 10), tones.gold, { shadeEdge: 3 }),
  );
}

/** His hands stay on the counter when he hops. */
export const paws = (): string =>
  bothSides(
    toon(ellipse(46, 0, 17, 12), FUR, { line: 4, shadeEdge: 3, over: stroke('M41,3v9M51,3v9', colours.ink, 2.4) }),
  );

/** It hangs from the origin. */
export function lantern(): string {
  // One narrow ellipse, as tall as the lantern, gives two ribs that meet at the top and the
  // bottom.
  const ribs = stroke(ellipse(0, 52, 11, 26), tones.orange.shade, 2.4);
  return (
    place(0, 52, halo('#ffd27a', 58)) +
    outlined(
      limb('M0,0V28M0,78v14', 2, tones.red.base, 1) +
        toon(ellipse(0, 52, 25, 26), tones.gold, { over: ribs }) +
        toon(roundRect(-12, 22, 24, 8, 3) + roundRect(-12, 74, 24, 8, 3), tones.red, { shadeEdge: 2, lightEdge: 1 }),
    )
  );
}

/** What he says goes in here. Its tail points left. */
export const speech = (): string =>
  toon('M-72,-40H80q18,0 18,18V22q0,18 -18,18H-72q-18,0 -18,-18L-108,16L-90,2V-22q0,-18 18,-18Z', tones.linen, {
    line: 4,
    shadeEdge: 5,
  });

/**
 * Stands on the origin. The glass starts at -60 and overlaps the lid, which reaches down to -56.
 * The dream is a path around its own origin, set in the middle of the glass.
 */
function jar(colour: string, dream: string): string {
  return (
    toon(roundRect(-12, -72, 24, 16, 4), tones.wood, { line: 4, shadeEdge: 3 }) +
    toon(roundRect(-25, -60, 50, 60, 16), toneOf(colour), { line: 4 }) +
    place(0, -30, fill(dream, '#fff'), { scale: 1.15 }) +
    stroke('M-16,-46v14', '#fff', 4, 0.7)
  );
}

/**
 * Stands on the origin. The panel is inset by 14, and by 16 at the bottom, so a crate must be
 * wider than 28 and higher than 30.
 */
function crate(width: number, height: number, stamp: string): string {
  const inner = roundRect(14 - width / 2, 14 - height, width - 28, height - 30, 4);
  // The stamp grows with the crate: a height of 108 scales it by about 2.45, one of 78 by about
  // 1.77.
  const pattern =
    fill(inner, tones.wood.shade, 0.55) + place(0, -height / 2, fill(stamp, tones.wood.light), { scale: height / 44 });
  return toon(roundRect(-width / 2, -height, width, height, 9), tones.wood, { ...BOLD, pattern });
}

/** Crates, sacks and jars on a rug, about 560 × 220 above the origin. */
export function crates(): string {
  const rug = toon(ellipse(0, -6, 280, 24), toneOf(colours.cardRim), { line: 0 });
  // The big crate stands at -4 and is 108 high, so the two jars on it stand at -112. Move or
  // resize it and they have to follow.
  return (
    rug +
    place(-132, -4, crate(150, 108, MOON)) +
    place(-164, -112, jar(tones.blue.base, star(13))) +
    place(-102, -112, jar(tones.pink.base, HEART), { scale: 0.8 }) +
    place(8, -4, crate(120, 78, star(11))) +
    place(8, -116, pillow(), { scale: 1.5 }) +
    place(136, -54, moneyBag(), { scale: 1.8 }) +
    place(222, -4, jar(tones.green.base, BOLT)) +
    place(-240, -2, jar(tones.purple.base, MOON), { scale: 0.75 }) +
    place(-222, -150, sparkle(tones.gold.light), { scale: 1.4 }) +
    place(208, -116, sparkle(tones.gold.light), { scale: 1.1 })
  );
}
