/*
 * Draws the leaves of the door, one function for each of the fifteen levels, and lists them in
 * order in doorLeaves. doorParts() calls the entry at level - 1, outlines the result and keeps the
 * posts as a separate part. A leaf has the middle of its foot at the origin and spans about -37 to
 * 37, so its edges just reach the posts. Most leaves begin with slab() or arch(), the two common
 * outlines. Surface detail is passed in as the pattern, and whatever stands out from the leaf is
 * added after it.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import type { Tone } from '../palette';
import { ellipse, roundRect } from '../paths';
import { materials as m } from './materials';
import { ball, box, crescent, crown, dot, each, gem, glint, ink, oval, rivet, shape, starAt, twinkle } from './pieces';

/**
 * A box is placed by its middle, so a height of 90 around -45 stands exactly on the foot line at
 * 0.
 */
const slab = (tone: Tone, pattern = ''): string => box(0, -45, 74, 90, 5, tone, pattern);
const arch = (tone: Tone, pattern = ''): string => shape('M-37,0V-78Q-30,-98 0,-99Q30,-98 37,-78V0Z', tone, pattern);
/**
 * The lines start at -99, the top of an arch, although a slab ends at -90. Both callers therefore
 * hand them over as a pattern instead of painting them on top.
 */
const grooves = (colour: string, ...xs: number[]): string => each(xs, (x) => stroke(`M${x},-99V0`, colour, 2.6));
const corners = (colour?: string): string => bothSides(rivet(27, -81, colour) + rivet(27, -10, colour));

function cardboard(): string {
  // The strip is drawn around its own origin and moved afterwards, so turn tilts it about its
  // middle wherever it is stuck.
  const tape = (x: number, y: number, turn: number) =>
    place(x, y, fill(roundRect(-17, -5, 34, 10, 1), '#fff3d6', 0.9), { turn });
  // One path makes a whole arrow: the shaft goes up from -16 to -31, then small relative steps go
  // down to the left, back to the tip and down to the right.
  const thisSideUp = each([-20, -6], (x) => stroke(`M${x},-16V-31m-4,5l4,-5l4,5`, m.cherry.base, 2.6));
  const folds = stroke('M-37,-46H37', m.cardboard.shade, 2.6) + tape(-4, -46, -6) + tape(-19, -71, -42) + thisSideUp;
  return (
    shape('M-37,0V-84L-14,-88L-10,-81L-5,-87L24,-84L37,-72V0Z', m.cardboard, folds) +
    inkedFill(roundRect(15, -34, 13, 7, 3.5), m.cocoa.base, 2)
  );
}

function planks(): string {
  // Turned by 42, the 66 long brace reaches about 22 above and below -45, from -67 to -23. Its
  // ends land under the laths at -70 and -20, which is why the laths are painted after it.
  const brace = place(0, -45, box(0, 0, 66, 10, 2, m.wood), { turn: -42 });
  const laths = each([-70, -20], (y) => box(0, y, 70, 12, 2, m.wood) + bothSides(dot(26, y, 1.8)));
  return slab(m.plank, grooves(m.plank.shade, -18, 0, 18)) + brace + laths + ball(25, -44, 5, m.gold);
}

function bricks(): string {
  const plastic = [m.red, m.blue, m.lemon, m.green];
  // Rows are counted from the bottom, 18 high and 18 apart. With the 1 added below, the first
  // covers -18 to 0 and the last ends at -90. Odd rows hold three bricks and even rows two, so the
  // joints never line up with those of the next row, and both kinds fill -37 to 37.
  return each([-10, -28, -46, -64, -82], (y, row) => {
    const laid =
      row % 2
        ? [
            [-27, 20],
            [0, 34],
            [27, 20],
          ]
        : [
            [-18.5, 37],
            [18.5, 37],
          ];
    return laid
      .map(([x = 0, width = 0], i) => {
        // Stepping by 3 for a row and 1 for a brick shifts the colours: the bottom row is red and
        // blue, the next green, red and blue, the third lemon and green. The remainder stays
        // within 0 to 3, so an entry is always found.
        const tone = plastic[(row * 3 + i) % 4] as Required<Tone>;
        return (
          box(x, y + 1, width, 18, 3, tone) +
          each(width > 20 ? [-8, 8] : [0], (off) => dot(x + off, y + 0.5, 3, tone.light))
        );
      })
      .join('');
  });
}

function wardrobe(): string {
  const wing =
    box(18, -60, 23, 42, 11, m.glass, stroke('M11,-58L24,-71M14,-51L24,-61', '#fff', 2.6)) +
    box(18, -17, 23, 17, 3, m.wood) +
    ball(6, -33, 3.8, m.gold);
  return arch(m.walnut) + ink('M0,-98V0') + bothSides(wing);
}

function tin(): string {
  // A dark line with a light one 4 to its right reads as a single ridge in the metal.
  const ribs = each(
    [-28, -17, -6, 5, 16, 27],
    (x) => stroke(`M${x},-90V0`, m.iron.shade, 3) + stroke(`M${x + 4},-90V0`, m.iron.light, 2),
  );
  const patch = place(-10, -28, box(0, 0, 30, 24, 2, m.flame) + bothSides(dot(10, -6, 1.7) + dot(10, 5, 1.7)), {
    turn: -9,
  });
  // Only the base colour is replaced; shade and light remain those of iron. The band across the
  // tin uses plain iron and so stands out from the sheet.
  return (
    slab({ ...m.iron, base: '#8289b8' }, ribs) +
    box(0, -70, 74, 12, 2, m.iron) +
    each([-26, 0, 26], (x) => rivet(x, -70)) +
    patch +
    box(25, -42, 7, 18, 3, m.steel)
  );
}

function biscuitTin(): string {
  const chips =
    dot(-7, -52, 2.8, m.cocoa.base) +
    dot(6, -54, 2.2, m.cocoa.base) +
    dot(8, -42, 3, m.cocoa.base) +
    dot(-5, -39, 2.4, m.cocoa.base);
  // Rings are made by stacking discs from the largest to the smallest, 29, 23 and 16. In any other
  // order the big one would hide the rest.
  const lid = ball(0, -45, 29, m.steel) + ball(0, -45, 23, m.night) + ball(0, -45, 16, m.cardboard, chips);
  return slab(m.cobalt, stroke(roundRect(-31, -84, 62, 76, 6), m.steel.light, 2.4)) + lid + corners();
}

function fryingPan(): string {
  const egg =
    inkedFill('M-15,-38C-17,-52 -4,-54 2,-50C16,-54 18,-38 12,-33C10,-22 -12,-22 -15,-38Z', '#fff', 2) +
    ball(0, -39, 7, m.orange);
  const bands = each([-72, -18], (y) => box(0, y, 74, 13, 2, m.steel) + bothSides(rivet(29, y)));
  // The handle reaches down to -60 and the pan begins at -66, so the pan has to follow it to cover
  // the joint.
  return (
    slab(m.iron) +
    bands +
    box(0, -74, 11, 28, 5, m.cherry) +
    ball(0, -38, 28, m.castIron) +
    dot(0, -38, 22, m.castIron.shade) +
    egg
  );
}

function steelPlate(): string {
  // A bar 92 long at 52 degrees reaches about 28 sideways and 36 up or down, plus a little for its
  // thickness. That keeps the cross inside the slab's 37 by 45.
  const cross = bothSides(place(0, -45, box(0, 0, 92, 14, 3, m.iron), { turn: 52 }));
  const hub = box(0, -45, 26, 26, 6, m.steel) + ball(0, -45, 6, m.flame);
  return (
    slab(m.steel, stroke('M-37,-45H37', m.steel.shade, 2.6)) +
    cross +
    hub +
    bothSides(rivet(22, -73) + rivet(22, -17) + rivet(29, -45)) +
    rivet(0, -80) +
    rivet(0, -11)
  );
}

function fridge(): string {
  const note = place(
    11,
    -30,
    inkedFill(roundRect(-11, -12, 22, 25, 2), m.lemon.base, 2) + ink('M-6,-1H6M-6,5H2', 1.8) + ball(0, -11, 4, m.red),
    { turn: 8 },
  );
  const handles = box(-24, -74, 8, 18, 4, m.iron) + box(-24, -37, 8, 32, 4, m.iron);
  // Three strokes through the middle make six arms; a fourth turn, to 180, would only repeat the
  // first.
  const flake = place(
    11,
    -75,
    each([0, 60, 120], (turn) => place(0, 0, stroke('M0,-8V8', m.blue.base, 3), { turn })),
  );
  // The two boxes meet at -60, and that seam is the gap between the fridge's doors. The top ends
  // at -92, slightly higher than a slab.
  return (
    box(0, -30, 74, 60, 7, { ...m.china, base: '#eef7ff' }) +
    box(0, -76, 74, 32, 9, { ...m.china, base: '#eef7ff' }) +
    handles +
    note +
    flake
  );
}

function safe(): string {
  // The spokes reach 19 from the middle and the dial painted over them only 13, so 6 of each end
  // sticks out as a grip.
  const spokes = each([0, 60, 120], (turn) => place(0, 0, limb('M0,-19V19', 4.4, m.steel.light, 2), { turn }));
  const dial = place(4, -45, spokes + ball(0, 0, 13, m.steel) + ball(0, 0, 6, m.gold));
  const hinges = each([-68, -24], (y) => box(-28, y, 13, 17, 3, m.gold));
  return (
    slab(m.castIron) +
    box(1, -45, 58, 74, 7, m.iron, stroke(roundRect(-21, -75, 44, 58, 4), m.gold.base, 2)) +
    hinges +
    dial
  );
}

function submarine(): string {
  // ellipse() gives path data and not a finished element, so the tail can be appended to it and
  // filled as one shape with the body. The wheel below joins its rim and spokes in the same way.
  const fish = fill(`${ellipse(-2, -60, 7, 4.5)}M3,-60L10,-65V-55Z`, m.orange.base) + dot(-5, -61, 1.2);
  const porthole = ball(0, -61, 21, m.brass) + ball(0, -61, 14.5, m.cyan, fish) + glint(-6, -69, 4);
  const wheel = limb(`${ellipse(0, -21, 12)}M-12,-21H12M0,-33V-9`, 3.6, m.red.base, 2);
  return (
    arch(m.teal, stroke(roundRect(-31, -90, 62, 84, 22), m.teal.shade, 2.6)) +
    porthole +
    wheel +
    bothSides(each([-12, -28, -44], (y) => rivet(28, y, m.brass.light)))
  );
}

function golden(): string {
  const panel = { ...m.gold, base: '#ffe27a' };
  return (
    arch(m.brass, grooves(m.brass.shade, 0)) +
    bothSides(box(17, -23, 22, 28, 6, panel)) +
    gem(0, -65, 19) +
    twinkle(-22, -74, 7) +
    twinkle(23, -52, 5)
  );
}

function trophy(): string {
  const ears = bothSides(limb('M14,-68C29,-70 26,-50 10,-48', 3.6, m.gold.base, 2));
  const cup =
    box(0, -31, 8, 16, 2, m.gold) +
    box(0, -20, 30, 10, 3, m.gold) +
    shape('M-16,-75H16C17,-52 10,-39 0,-39C-10,-39 -17,-52 -16,-75Z', m.gold);
  const velvet = shape('M-29,-8V-74Q-22,-90 0,-91Q22,-90 29,-74V-8Z', m.cherry);
  // The ears come before the cup, so that the cup hides the ends where they are joined on.
  return arch(m.brass) + velvet + ears + cup + starAt(0, -60, 8, '#fff');
}

function castle(): string {
  const joints = stroke('M-37,-78H37M-37,-58H37M-37,-38H37M-37,-19H37M-18,-90V-78M18,-90V-78', m.stone.shade, 2.2);
  const bars =
    each([-14, 0, 14], (x) => limb(`M${x},-80V0`, 4, m.gold.base, 1.6)) +
    each([-48, -32, -16], (y) => limb(`M-30,${y}H30`, 4, m.gold.base, 1.6));
  const shield = shape('M-12,-84H12V-71Q10,-61 0,-57Q-10,-61 -12,-71Z', m.cobalt) + starAt(0, -72, 6.5);
  return (
    shape('M-37,0V-102H-21V-92H-9V-102H9V-92H21V-102H37V0Z', m.stone, joints) +
    shape('M-26,0V-50Q-24,-74 0,-74Q24,-74 26,-50V0Z', m.night, bars) +
    shield
  );
}

function doNotDisturb(): string {
  // The chain leaves out its middle links, since the sign, 21 in radius, is painted over that
  // spot.
  const links = each([-40, -28, -16, 16, 28, 40], (x) => oval(x, 0, 7.5, 5, m.gold) + ink(`M${x - 2},0h4`, 2));
  const chains = bothSides(place(0, -45, links, { turn: 47 }));
  const sky = shape(
    'M-30,-7V-75Q-23,-91 0,-92Q23,-91 30,-75V-7Z',
    m.night,
    twinkle(0, -14, 4) + bothSides(twinkle(24, -46, 4)),
  );
  // The dark disc leaves a red rim 6.5 wide. The moon lies on the disc, and the bar comes last in
  // the rim's red, so that it crosses the moon out.
  const sign =
    ball(0, -45, 21, m.cherry) +
    dot(0, -45, 14.5, m.night.base) +
    crescent(0, -45, 10) +
    stroke('M-12,-57L12,-33', m.cherry.base, 4.5);
  return arch(m.brass) + sky + chains + sign + crown(0, -86, 1.05);
}

/** What swings between the posts, for each level. */
export const doorLeaves: readonly (() => string)[] = [
  cardboard,
  planks,
  bricks,
  wardrobe,
  tin,
  biscuitTin,
  fryingPan,
  steelPlate,
  fridge,
  safe,
  submarine,
  golden,
  trophy,
  castle,
  doNotDisturb,
];
