/*
 * Builds small pictures as strings of SVG markup. Each exported function takes no arguments, makes
 * its parts from path strings through toon, inkedFill and stroke, joins them with + and passes the
 * sum through outlined as its last step. What comes later in a string is painted on top, so the
 * order of the terms decides what hides what. Parts that exist twice are drawn for the right half
 * and doubled by bothSides. Apart from constant colours nothing is shared, so the functions can be
 * called in any order.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { colours, type Tone, tones } from '../palette';
import { ellipse, roundRect, star } from '../paths';
import { toneOf, toon } from '../toon';
import { HEART, MOON, puffy } from '../trinkets';

/** What somebody owns, or would like to. Each is about 64 large around the origin, as are all icons. */

const CREAM: Required<Tone> = { base: '#fff6e2', shade: '#e0c9d8', light: '#ffffff' };
/**
 * A slanting white gleam around x, y. The length is the ellipse's longer radius and the other is
 * half of it, so 5.5 gives 5.5 by 2.75.
 */
const glint = (x: number, y: number, length = 6): string =>
  place(x, y, fill(ellipse(0, 0, length, length / 2), '#fff', 0.85), { turn: -38 });

/** Its bow is a moon's face with a star to look through. */
export function key(): string {
  // The star is painted in a dark colour on the gold, not cut out, so the background doesn't show
  // through it.
  const hole = 'M0,-24L-2.6,-18.5L-8.6,-17.8L-4.2,-13.6L-5.3,-7.6L0,-10.5L5.3,-7.6L4.2,-13.6L8.6,-17.8L2.6,-18.5Z';
  // Both teeth start at x 0, beneath the shaft that is painted after them, so only what lies
  // beyond its edge at x 5 is seen.
  const bit = toon(roundRect(0, 14, 15, 7, 2) + roundRect(0, 24, 12, 7, 2), tones.gold, { shadeEdge: 2, lightEdge: 2 });
  const whole =
    bit +
    toon(roundRect(-5, -2, 10, 36, 4), tones.gold, { shadeEdge: 3 }) +
    toon(roundRect(-8, -1, 16, 7, 3), tones.gold, { shadeEdge: 2, lightEdge: 2 }) +
    toon(ellipse(0, -16, 17), tones.gold, { shadeEdge: 5 }) +
    inkedFill(hole, colours.well, 2.2) +
    stroke('M-11.5,-20A12.5,12.5 0 0 1 -6,-26.5', '#fff', 3);
  return outlined(place(-3, -1, whole, { turn: 40 }));
}

/** Good for one video that needn't be watched. */
export function ticket(): string {
  // The arcs bite into the paper: radius 5 at the top and bottom between x 5 and 15, radius 7 at
  // both ends.
  const paper =
    'M-27,-19H5a5,5 0 0 0 10,0H27Q31,-19 31,-15V-7a7,7 0 0 0 0,14V15Q31,19 27,19H15a5,5 0 0 0 -10,0H-27' +
    'Q-31,19 -31,15V7a7,7 0 0 0 0,-14V-15Q-31,-19 -27,-19Z';
  // The path inherits its dashes from the group. The line at x 10 joins the middles of the upper
  // and lower notches, and stops short of their ends at y -14 and 14.
  const perforation = `<g stroke-dasharray="0.1 6">${stroke('M10,-9V10', '#a85a12', 3)}</g>`;
  const print = place(-9, 0, inkedFill(star(11, { waist: 0.54 }), '#fff', 2.2));
  return outlined(
    place(0, 0, toon(paper, tones.gold, { shadeEdge: 6, lightEdge: 4, pattern: perforation }) + print, { turn: -14 }),
  );
}

export function gem(): string {
  const tone = { base: '#43bdf7', shade: '#1c7fd0', light: '#b9f1ff' };
  const cut = 'M-19,-25H19L32,-6L0,29L-32,-6Z';
  // The lower middle facet has no fill of its own and shows the tone's base. Several fills run one
  // or two units past the cut, so that no base colour is left along its edge. They do the shading
  // too, hence a shadeEdge of 0 below.
  const facets =
    fill('M-19,-27H19L32,-6H-32Z', '#8fe2ff') +
    fill('M-19,-27L-11,-6H-34ZM0,-27L11,-6H-11Z', '#d3f7ff') +
    fill('M-34,-6H-11L0,30Z', '#6fd2ff') +
    fill('M11,-6H34L0,30Z', '#2295e0') +
    stroke('M-32,-6H32M-11,-6L0,29L11,-6L0,-25L-11,-6', '#1b6fc0', 1.6, 0.7);
  return outlined(toon(cut, tone, { shadeEdge: 0, over: facets }) + stroke('M-18,-19L-23,-12', '#fff', 3.4));
}

/** A pyjama top. */
export function shirt(): string {
  const cloth = toneOf('#ff6f91');
  // Pairs of x and y. TypeScript takes them for plain number arrays of any length, hence the casts
  // below: an entry with one number would compile and spoil the path.
  const dots = [
    [-11, 4],
    [-12, 20],
    [11, 12],
    [-24, -5],
    [25, -5],
    [12, -4],
  ]
    .map(([x, y]) => fill(ellipse(x as number, y as number, 2.6), '#ffd3dd'))
    .join('');
  // The sleeves meet the body at x 20 and -20, y 8. The short ink seams below start at that point,
  // so they have to move with it.
  const cut =
    'M-12,-27Q0,-20 12,-27L24,-22Q34,-12 35,4Q28,9 20,8V25Q20,29 16,29H-16Q-20,29 -20,25V8Q-28,9 -35,4Q-34,-12 -24,-22Z';
  const lapel = toon('M1,-14L11,-28L20,-22L12,-8Z', CREAM, { line: 2.2, shadeEdge: 2, lightEdge: 0 });
  const cuff = stroke('M22,4Q28,5 33,1', CREAM.base, 4);
  const whole =
    toon(cut, cloth, { pattern: dots, over: bothSides(cuff) }) +
    bothSides(stroke('M20,8L19,-6', colours.ink, 2.2) + lapel) +
    stroke('M0,-12V28', cloth.shade, 2.4) +
    inkedFill(ellipse(0, 0, 3.4) + ellipse(0, 14, 3.4), tones.gold.base, 1.8);
  // The cut is 70 wide, from -35 to 35. The scale of 0.93 brings it to about 65, near the common
  // size.
  return outlined(place(0, 0, whole, { scale: 0.93 }));
}

/** What a title is pinned on with. */
export function rosette(): string {
  // Only the right tail. Its upper end lies under the red ruffle, which is painted later.
  const tail = toon('M3,8L17,33L20,24L29,26L17,2Z', tones.blue, { shadeEdge: 3, lightEdge: 0 });
  return outlined(
    bothSides(tail) +
      toon(puffy(0, -7, 22, 22, 11), tones.red, { shadeEdge: 5, lightEdge: 4 }) +
      toon(ellipse(0, -7, 15.5), tones.gold, { line: 2.4, shadeEdge: 4, lightEdge: 3 }) +
      place(0, -7, fill(star(9.5, { waist: 0.54 }), '#fff')),
  );
}

/** Loved for years: one ear has a plaster. */
export function teddy(): string {
  const fur: Required<Tone> = { base: '#cf8a4a', shade: '#93592c', light: '#efb681' };
  const pale = '#f9dcae';
  const ear = toon(ellipse(18, -25, 8.5), fur, { shadeEdge: 3, lightEdge: 3 }) + fill(ellipse(18, -24, 4), pale);
  const limbs =
    toon(ellipse(23, 9, 7.5, 9), fur, { shadeEdge: 3, lightEdge: 2 }) +
    toon(ellipse(15, 25, 10, 8.5), fur, { shadeEdge: 3, lightEdge: 3 }) +
    fill(ellipse(15.5, 25, 5, 4.4), pale);
  // The gleams in the eyes stay out of bothSides: each sits 0.9 to the left of its eye's middle,
  // at -13.4 and 11.6 for eyes at -12.5 and 12.5. Mirrored, they would look to opposite sides.
  const face =
    inkedFill(ellipse(0, -4, 9.5, 7), pale, 1.8) +
    fill(ellipse(0, -6.5, 3.8, 2.8), colours.ink) +
    stroke('M-3,-1.5Q0,1 3,-1.5', colours.ink, 1.8) +
    bothSides(fill(ellipse(12.5, -11, 3, 3.6), colours.ink) + fill(ellipse(18, -4, 3.6, 2.4), '#ff7d8c', 0.6)) +
    fill(ellipse(-13.4, -12.4, 1.1) + ellipse(11.6, -12.4, 1.1), '#fff');
  // Drawn around its own middle, so that the turn doesn't shift it. It is added outside bothSides,
  // or the other ear would get one as well.
  const plaster = place(-13, -22, inkedFill(roundRect(-6.5, -2.6, 13, 5.2, 2.4), CREAM.base, 1.7), { turn: -34 });
  const bow = bothSides(toon('M0,9L11,4V15Z', tones.red, { line: 2, shadeEdge: 2, lightEdge: 2 }));
  // From back to front: the head covers the lower part of the ears, and the bow's knot at y 9.5
  // sits just where the head ends (-10 + 19.5).
  return outlined(
    toon(ellipse(0, 16, 19, 16), fur, { pattern: fill(ellipse(0, 20, 10, 9), pale) }) +
      bothSides(limbs + ear) +
      toon(ellipse(0, -10, 25, 19.5), fur, { shadeEdge: 5 }) +
      face +
      plaster +
      bow +
      inkedFill(ellipse(0, 9.5, 2.8), tones.gold.base, 1.8),
  );
}

/** Home, where somebody has left the light on. */
export function house(): string {
  const walls = toon(roundRect(-23, -8, 46, 37, 3), CREAM, { shadeEdge: 5 });
  // A bent band, not a full triangle: its underside rises to y -17 in the middle. The cream gable
  // without a line fills the space beneath it, its tip at -24 hidden behind the band.
  const roof = 'M-32,-1Q-36,-5 -32,-9L-4,-30Q0,-33 4,-30L32,-9Q36,-5 32,-1Q29,2 25,0L0,-17L-25,0Q-29,2 -32,-1Z';
  const pane =
    toon(roundRect(3, 3, 14, 14, 3), { base: '#ffe27a', shade: '#ffb648', light: '#fff6c4' }, { line: 2.2 }) +
    stroke('M10,4V16M4,10H16', colours.ink, 1.8);
  return outlined(
    toon(roundRect(13, -29, 10, 20, 2), tones.wood, { shadeEdge: 0 }) +
      toon('M0,-24L25,-3V6H-25V-3Z', CREAM, { line: 0, shadeEdge: 0 }) +
      walls +
      toon('M-17,29V10Q-17,3 -10,3Q-3,3 -3,10V29Z', tones.purple, { line: 2.2, shadeEdge: 3, lightEdge: 3 }) +
      fill(ellipse(-6.5, 17, 1.8), tones.gold.base) +
      pane +
      toon(roof, tones.red, { shadeEdge: 4, lightEdge: 4 }),
  );
}

/** It shows what the night will bring. */
export function crystalBall(): string {
  const mist: Required<Tone> = { base: '#9a63f0', shade: '#5c35b8', light: '#dcc2ff' };
  const inside =
    fill(ellipse(-2, 10, 25, 13), '#c795ff', 0.75) +
    place(-3, -8, fill(MOON, '#ffe27a'), { scale: 1.35 }) +
    place(13, -15, fill(star(5.5, { points: 4, waist: 0.36 }), '#fff')) +
    place(13, 4, fill(star(4.5, { points: 4, waist: 0.36 }), '#fff'));
  const stand = 'M-16,15H16L23,27Q24,31 20,31H-20Q-24,31 -23,27Z';
  // The ball reaches down to y 18 and the stand begins at 15, so the stand must come later for the
  // ball to seem to rest in it.
  return outlined(
    toon(ellipse(0, -7, 25), mist, { shadeEdge: 6, lightEdge: 4, pattern: inside }) +
      stroke('M-18,-12A19,19 0 0 1 -10,-23', '#fff', 3.6) +
      toon(stand, tones.gold, { shadeEdge: 5, lightEdge: 3 }) +
      inkedFill(ellipse(0, 23, 3.6), tones.red.base, 1.8),
  );
}

export function hearts(): string {
  // The scale enlarges the line too: 1.1 times 2.25 is about 2.5, and 1.8 times 1.35 for the small
  // heart is about 2.4. Whoever changes a scale must adapt the line, or the two won't match.
  const large = place(-7, 7, toon(HEART, tones.pink, { line: 1.1, shadeEdge: 2, lightEdge: 1.4 }), { scale: 2.25 });
  const small = place(17, -17, toon(HEART, tones.pink, { line: 1.8, shadeEdge: 2, lightEdge: 1.6 }), { scale: 1.35 });
  // These turns go around the origin, not around each heart's middle, so they also move the hearts
  // a little: the large one from -7, 7 to about -5.7, 8.1. The glints are placed after that and
  // stay where they are.
  return outlined(
    place(0, 0, large, { turn: -10 }) + place(0, 0, small, { turn: 8 }) + glint(-21, 0, 5.5) + glint(14, -25, 3.4),
  );
}

const SPARKS = ['#ffffff', '#8ea0ee', '#ff9dd0', '#aebcf8', '#7ee7ff', '#8ea0ee', '#ffe27a', '#c7a2ff'];

/** The little mirrors of a ball with this radius, in six rings of which one sees half. */
function mirrors(radius: number): string {
  // Where a corner of the grid lies on the ball seen from the front. Both numbers run from 0 to 6
  // in steps of 30 degrees, with 3 in the middle. For radius 26, at(5, 1) is 60 degrees right and
  // 60 up, which gives 11.3,-22.5. At down 0 and 6 the corners of a ring fall together, so the
  // outermost tiles are triangles.
  const at = (across: number, down: number): string => {
    const [longitude, latitude] = [((across - 3) * Math.PI) / 6, ((down - 3) * Math.PI) / 6];
    const x = radius * Math.sin(longitude) * Math.cos(latitude);
    return `${x.toFixed(1)},${(radius * Math.sin(latitude)).toFixed(1)}`;
  };
  const tiles = Array.from({ length: 36 }, (_, i) => {
    const [across, down] = [i % 6, Math.floor(i / 6)];
    const corners = [at(across, down), at(across + 1, down), at(across + 1, down + 1), at(across, down + 1)];
    // One step across moves the index by 3 and one step down by 5, so tiles that share an edge
    // differ, even though one blue is listed twice, four places apart. Diagonally down to the
    // right the sum is 8, and the colour repeats. Another number of colours needs new factors.
    return fill(`M${corners.join('L')}Z`, SPARKS[(across * 3 + down * 5) % SPARKS.length] as string);
  });
  // Six tiles have seven edges. Each round draws one line from pole to pole and one across,
  // through the same corners as the tiles, so the joints cover their seams.
  const joints = Array.from({ length: 7 }, (_, i) => {
    const whole = [0, 1, 2, 3, 4, 5, 6];
    return `M${whole.map((j) => at(i, j)).join('L')}M${whole.map((j) => at(j, i)).join('L')}`;
  });
  return tiles.join('') + stroke(joints.join(''), '#4e4f9c', 1.7);
}

/** It throws coloured spots over the whole dormitory. */
export function mirrorBall(): string {
  const glass: Required<Tone> = { base: '#8ea0ee', shade: '#5c5fb4', light: '#eef2ff' };
  const twinkle = (x: number, y: number, radius: number): string =>
    place(x, y, inkedFill(star(radius, { points: 4, waist: 0.38 }), '#fff', 1.8));
  // The mirrors are made around the origin, so they need the ball's own middle and radius: 0, 4
  // and 26 have to change in both places.
  return outlined(
    limb('M0,-32V-24', 3, tones.gold.base, 1.6) +
      toon(ellipse(0, 4, 26), glass, { shadeEdge: 5, lightEdge: 0, pattern: place(0, 4, mirrors(26)) }) +
      toon(roundRect(-8, -27, 16, 8, 3), tones.gold, { line: 2.2, shadeEdge: 2, lightEdge: 2 }) +
      twinkle(-17, -11, 9.5) +
      twinkle(20, 17, 7),
  );
}

export function party(): string {
  const cone = 'M-29,31Q-32,29 -31,25L-13,-8Q4,-2 10,15L-24,31Q-27,32 -29,31Z';
  const stripes = stroke('M-25,8Q-11,16 -8,30M-18,-4Q0,6 5,22', '#fff', 6);
  const confetti = (x: number, y: number, turn: number, colour: string): string =>
    place(x, y, inkedFill(roundRect(-4, -3, 8, 6, 1.6), colour, 2), { turn });
  // Both streamers start beneath the golden rim, which is painted after them and hides their ends.
  return outlined(
    limb('M1,1C6,-6 -4,-13 2,-20C5,-24 0,-28 0,-30', 4.4, tones.blue.base, 1.4) +
      limb('M6,6C14,8 14,-4 21,-1C27,1 26,-4 32,-4', 4.4, tones.green.base, 1.4) +
      toon(cone, tones.purple, { shadeEdge: 5, lightEdge: 3, pattern: stripes }) +
      toon('M-16,-11C-9,-16 16,9 12,17C6,22 -20,-5 -16,-11Z', tones.gold, { line: 2.4, shadeEdge: 3, lightEdge: 2 }) +
      place(18, -20, inkedFill(star(9.5, { waist: 0.54 }), tones.gold.base, 2.2), { turn: 14 }) +
      confetti(-14, -24, 30, tones.pink.base) +
      confetti(9, -8, -30, tones.pink.base) +
      confetti(27, 14, 20, tones.blue.base),
  );
}
