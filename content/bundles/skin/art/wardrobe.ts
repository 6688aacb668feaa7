/*
 * Draws the wardrobe, its mirror and a hanger as strings of vector shapes and registers them as
 * three pictures. Each helper returns markup in the wardrobe's own coordinates, with y growing
 * downwards, and `wardrobe` joins the pieces. Whatever comes later in a joined string is painted
 * over what came before, so the order of joining is the order of depth. Both compartments go
 * through `hollow`, which cuts the lining to the opening and gives it an inner shadow.
 */
import { centred } from '../../../art/boxes';
import { clip } from '../../../art/clip';
import { bothSides, fill, limb, place, stroke } from '../../../art/draw';
import { glow } from '../../../art/effects/glow';
import { later } from '../../../art/Picture';
import { colours, tones } from '../../../art/palette';
import { ellipse, roundRect, star } from '../../../art/paths';
import { toon } from '../../../art/toon';
import { MOON } from '../../../art/trinkets';

/** The open wardrobe of the skin shop, 720 by 1200 around the origin, and what hangs in it. */

const BOARD = { line: 5, shadeEdge: 8, lightEdge: 6 };
const TRIM = { line: 4, shadeEdge: 4, lightEdge: 3 };
const DARK_WOOD = { base: tones.wood.shade, shade: '#653a1f', light: tones.wood.base };

function wardrobe(): string {
  const foot = toon('M230,540H306Q306,580 290,592H250Q232,580 230,540Z', DARK_WOOD, BOARD);
  const carcass = toon(roundRect(-332, -480, 664, 1030, 14), tones.wood, BOARD);
  const plinth = toon(roundRect(-344, 528, 688, 36, 14), tones.wood, BOARD);
  // Back to front: the feet start at 540, above the carcass's lower edge at 550, so the carcass
  // hides their tops. The doors come after both compartments, and the plinth after the doors, so
  // that it covers their lower ends. The crown goes last, over the top edge.
  return bothSides(foot) + carcass + dressingShelf() + inside() + bothSides(door()) + plinth + crown();
}

/** The upper compartment, lit by a lamp, where the worn skin stands. */
function dressingShelf(): string {
  const opening = roundRect(-310, -456, 620, 206, 18);
  // Eleven stripes, 60 apart, from -300 to 300. At 24 wide the outer ones reach 312, past the
  // opening's 310, and they also overshoot it above and below; the clip in `hollow` trims them.
  const stripes = Array.from({ length: 11 }, (_, i) => `M${i * 60 - 300},-460V-240`).join('');
  const paper = fill(opening, tones.linen.base) + stroke(stripes, '#ffe9c4', 24) + place(-204, -350, glow('warm', 170));
  return hollow(opening, paper, 0.12);
}

function inside(): string {
  const opening = roundRect(-310, -150, 620, 672, 18);
  // Nine rows of seven, odd rows shifted by half a step. Print 7 starts row 1: x is -3 * 92 + 46 =
  // -230 and y is -40. Prints whose index divides by 3 are moons, the others stars, each turned 27
  // degrees further than the index before.
  const prints = Array.from({ length: 63 }, (_, i) => {
    const row = Math.floor(i / 7);
    const print = fill(i % 3 ? star(8, { turn: i * 27 }) : MOON, colours.wallFarEdge, 0.55);
    return place(((i % 7) - 3) * 92 + (row % 2) * 46, row * 80 - 120, print, { scale: 1.4 });
  });
  return hollow(opening, fill(opening, colours.wallFoot) + prints.join(''), 0.3);
}

function hollow(opening: string, lining: string, depth: number): string {
  // Half of the 22 wide stroke falls inside the opening. Moved down by 8, it shows 19 deep at the
  // top and only 3 at the bottom, as if light came from above.
  const shade = place(0, 8, stroke(opening, colours.shadow, 22, depth));
  // The outline is drawn outside the clip, which would otherwise cut away its outer half.
  return clip(opening, lining + shade) + stroke(opening, colours.ink, 5);
}

/** Swung wide open, so that little more than its edge shows. */
function door(): string {
  const leaf = toon('M322,-160L356,-186V548L322,520Z', DARK_WOOD, BOARD);
  const hinge = (y: number): string => toon(roundRect(314, y, 16, 46, 7), tones.brass, TRIM);
  return leaf + hinge(-90) + hinge(410) + toon(ellipse(345, 180, 10, 16), tones.brass, TRIM);
}

/** The carved top, with a plate for the title. */
function crown(): string {
  const gable = toon('M-320,-490Q-220,-494 -170,-540Q0,-640 170,-540Q220,-494 320,-490Z', tones.wood, BOARD);
  const cornice = toon(roundRect(-348, -500, 696, 36, 14), tones.wood, BOARD);
  const plate = toon(roundRect(-136, -556, 272, 84, 34), tones.purple, BOARD);
  return gable + cornice + plate + bothSides(place(104, -516, toon(star(15), tones.gold, { ...TRIM, line: 3 })));
}

function mirror(): string {
  const glass = ellipse(0, 0, 76, 86);
  const glints = stroke('M-70,10L10,-80M-60,40L44,-76', '#fff', 12, 0.5);
  const frame = toon(ellipse(0, 0, 88, 98), tones.brass, TRIM);
  // The smaller glass on top leaves a brass ring 12 wide all around.
  return frame + toon(glass, { base: tones.blue.light }, { line: 4, over: glints });
}

/** On a brass peg, with a clip that holds the card. */
function hanger(): string {
  const peg = toon(ellipse(0, -22, 7), tones.brass, { ...TRIM, line: 3 });
  const hook = limb('M0,0V-9Q12,-12 12,-22A12,12 0 0 0 -12,-22', 4, tones.grey.light);
  const arms = toon('M0,-4Q34,0 66,14Q72,24 60,24Q0,8 -60,24Q-72,24 -66,14Q-34,0 0,-4Z', tones.wood, TRIM);
  return peg + hook + arms + toon(roundRect(-9, 6, 18, 30, 6), tones.pink, { ...TRIM, line: 3 });
}

export default later({
  wardrobe: centred(720, 1200, wardrobe()),
  'wardrobe/mirror': centred(184, 204, mirror()),
  'wardrobe/hanger': centred(148, 84, hanger()),
});
