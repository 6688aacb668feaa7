/*
 * Builds SVG markup for the marks and scraps shown on and around buildings. Each function returns
 * one finished string and keeps no state, and cracks alone takes an argument. Where several parts
 * make up one thing, as in claws, wrench and bearPaw, the whole group goes through outlined, and
 * its parts have little or no ink line of their own.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { radialGradient } from '../gradients';
import { outlined } from '../outline';
import { colours, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toon } from '../toon';

/** What lies on buildings and flies off them. All are drawn around the origin. */

export function upgradeArrow(): string {
  return toon('M0,-16L14,0H6.5V14H-6.5V0H-14Z', tones.green, { line: 4.2, shadeEdge: 4, lightEdge: 3 });
}

/** Four corners around a cell: they show beside whatever stands on it. */
export function chosenCell(): string {
  // This is the upper right corner only. Quarter turns around the origin make the other three,
  // which works because the cell is a square centred there.
  const corner = limb('M26,-47H33Q47,-47 47,-33V-26', 5, colours.coinGain, 2.2);
  // The join is needed: an array put into a string would leave commas in the markup.
  return (
    fill(roundRect(-47, -47, 94, 94, 14), '#fff6c8', 0.28) +
    [0, 90, 180, 270].map((turn) => place(0, 0, corner, { turn })).join('')
  );
}

export function shieldBubble(): string {
  // The skin stays almost clear out to 0.55 of the gradient's radius and thickens towards the rim,
  // so that what stands inside remains visible.
  const skin = radialGradient('bubble', [
    [0.55, colours.energy, 0.1],
    [1, colours.energy, 0.65],
  ]);
  // The gradient has to be part of the markup, since the fill finds it by its id. The highlight
  // follows a circle of radius 50, inside the skin's 60, and its second piece is only 1 unit long:
  // the round ends make a dot of it.
  return (
    skin +
    fill(ellipse(0, 0, 60), 'url(#bubble)') +
    stroke(ellipse(0, 0, 60), '#e0fbff', 4) +
    stroke('M-46,-20A50,50 0 0 1 -22,-45M-50,-6V-5', '#fff', 6, 0.9)
  );
}

/** Icicles along the top of a door. */
export function frost(): string {
  const ice = { base: '#d8f6ff', shade: '#7fd0f2', light: '#fff' };
  // The tips hang unevenly between -29 and -16, while the gaps between them end at -35 to -37.
  const icicles =
    'M-40,-44Q-20,-52 0,-48Q20,-52 40,-44L36,-22L30,-35L23,-28L16,-37L7,-19L0,-36L-9,-29L-16,-37L-24,-16L-31,-35L-37,-26Z';
  return toon(icicles, ice, { shadeEdge: 3, lightEdge: 3 });
}

/** A prickly creeper along the foot of a door. */
export function prickles(): string {
  const thorns = 'M12,36L13,24L19,35ZM30,32L33,19L38,31ZM42,26L52,20L46,32Z';
  // The thorns come first, so that the creeper covers their roots. It starts at x 0, where it
  // meets its mirror image.
  const creeper = bothSides(
    inkedFill(thorns, '#fff6e2', 2) + limb('M0,40C12,34 20,42 30,36S42,30 43,14', 7, tones.green.base),
  );
  // The flower hides the joint of the two halves at 0,40.
  return (
    creeper +
    place(0, 38, inkedFill(star(8, { waist: 0.7 }), tones.pink.light) + fill(ellipse(0, 0, 2.6), tones.gold.base))
  );
}

/** They lie on the leaf of any door, the second over the first. The light line keeps them clear on a dark one. */
export function cracks(stage: 1 | 2): string {
  // Stage 2 holds only the new lines. One of them goes on from -14,14, where a line of stage 1
  // ends, so it looks right only with stage 1 beneath it.
  const lines = {
    1: 'M-33,-30L-19,-18L-25,-7L-8,1L-14,14M-19,-18L-6,-25M-8,1L3,-4M33,30L22,24L17,33',
    2: 'M33,-34L21,-22L25,-13M-33,26L-22,32L-17,45M-14,14L-22,32M9,16L4,30L9,44M22,4L33,9',
  }[stage];
  const hole = inkedFill('M2,-6L10,-15L15,-9L25,-13L22,-2L27,7L16,8L9,18L6,8L-3,6Z', colours.shadow);
  // The light line is shifted right and down and lies under the ink, so it shows along one side
  // only. The hole comes last, over the ends of the cracks around it.
  return place(1.5, 2, stroke(lines, '#fff', 3, 0.6)) + stroke(lines, colours.ink, 3.6) + (stage === 2 ? hole : '');
}

export function claws(): string {
  const scratch = 'M14,-46Q14,0 -18,46Q-6,0 14,-46Z';
  // Half of the red line's width falls inside the scratch, where the white covers it, which leaves
  // 3.5 units of red around it.
  const one = stroke(scratch, tones.red.base, 7) + fill(scratch, '#fff');
  return outlined(place(-25, -6, one, { scale: 0.85 }) + one + place(25, 6, one, { scale: 0.85 }));
}

export function heart(): string {
  const path = 'M0,26C-40,0 -30,-28 -13,-26C-6,-25 -2,-20 0,-16C2,-20 6,-25 13,-26C30,-28 40,0 0,26Z';
  return toon(path, tones.pink, { line: 4.5 }) + stroke('M-20,-12Q-18,-19 -12,-18', '#fff', 3.5);
}

export function dust(): string {
  const cloud = 'M-16,10C-28,8 -26,-8 -15,-7C-14,-20 5,-22 9,-10C24,-14 28,8 15,10C8,17 -9,17 -16,10Z';
  return toon(cloud, { base: '#fff6e2', shade: '#d9cbe8' }, { shadeEdge: 5 });
}

export const sparkle = (): string => inkedFill(star(13, { points: 4, waist: 0.4 }), '#fff3a8', 2.4);

export const splinter = (): string =>
  toon('M-13,-4L-4,-3L13,-5L9,0L13,4L-11,5L-8,0Z', tones.wood, { shadeEdge: 2, lightEdge: 2 });

/**
 * The hole in the middle is a dot of ink and not a gap, so the ground doesn't show through.
 */
export const cog = (): string =>
  inkedFill(star(10, { points: 7, waist: 0.72 }), tones.grey.light) + fill(ellipse(0, 0, 3), colours.ink);

/**
 * Both lines follow the same circle, so 2.5 units of yellow remain on either side of the white.
 */
export const lightRing = (): string =>
  stroke(ellipse(0, 0, 44), '#ffe27a', 9, 0.6) + stroke(ellipse(0, 0, 44), '#fff', 4);

/** Held at the origin. */
export function wrench(): string {
  const head = 'M-5,-44V-33H5V-44C17,-39 16,-22 4,-19V4Q0,9 -4,4V-19C-16,-22 -17,-39 -5,-44Z';
  const steel = { base: '#cdd7f5', shade: '#8f9cc4', light: '#fff' };
  // The grip runs from -12 to 9 and so encloses the origin: turning the drawing swings the head
  // around the hand. It follows the steel to cover the end of the shaft.
  return outlined(
    toon(head, steel, { line: 0, shadeEdge: 3, lightEdge: 2 }) +
      toon(roundRect(-5.5, -12, 11, 21, 5), tones.orange, { line: 2, shadeEdge: 3, lightEdge: 2 }),
  );
}

export function bearPaw(): string {
  const toes =
    ellipse(-11, -5, 3.6, 4.6) + ellipse(-4.2, -11, 3.8, 5) + ellipse(4.2, -11, 3.8, 5) + ellipse(11, -5, 3.6, 4.6);
  // The toes are four closed outlines in a single path, so one fill paints them all.
  return outlined(
    fill(toes, tones.orange.light) + toon(ellipse(0, 5, 10, 8), tones.orange, { line: 0, shadeEdge: 3, lightEdge: 2 }),
  );
}
