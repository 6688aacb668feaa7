/*
 * Builds ghosts out of machines: each exported function assembles its drawings and returns them as
 * a GhostKind. Repeated parts such as ticks, snow, cans and coins are computed from their index,
 * with nothing random, so a machine looks the same each time it is drawn. Tatters hang from pivots
 * a little inside the casing, because ghost() paints them before the body and the casing then
 * hides the joints. A glow lies behind the figure and gets no outline.
 */
import { bothSides, fill, inkedFill, limb, place, stroke } from '../../draw';
import { type Piece, piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { text } from '../../text';
import { solid, toneOf, toon } from '../../toon';
import { BOLT, ball, flex, halo, speck } from '../../trinkets';
import { thinArm } from '../claw';
import type { GhostKind } from '../kinds';

/** Machines that run at night by themselves. */

const STEEL = '#cfd3ea';
const BRASS = '#ffc93a';

/** The alarm clock that was slapped a thousand times. Its hands stand at half past five. */
export function alarmClock(): GhostKind {
  const tin = toneOf('#3fb8f0');
  // Twelve steps of 30 degrees make the full circle. The ticks are drawn around the origin and
  // moved with the dial afterwards; they end at 40, which is 3 inside its edge.
  const ticks = Array.from({ length: 12 }, (_, i) =>
    place(0, 0, stroke('M0,-40V-36', '#a08a78', 2.4), { turn: i * 30 }),
  );
  // Drawn upright and then tilted outwards by 34. Only the right bell is made here, and bothSides
  // adds the left one.
  const bell = place(
    33,
    -119,
    ball(0, -20, 4.5, STEEL) + limb('M0,0V10', 4, STEEL) + solid('M-23,2C-23,-24 23,-24 23,2Z', BRASS),
    { turn: 34 },
  );
  const plaster = (turn: number) => place(40, -42, solid(roundRect(-14, -5, 28, 10, 4), '#ffc9a0'), { turn });
  // The hands turn at -46 and not at the dial's middle of -71, because the face is painted over
  // that.
  const hands = stroke('M-3,-46V-29M-3,-46L2,-35', colours.ink, 3.2);
  // The shaft starts at the pivot, 48 from the middle, where the tin still reaches to about 50. As
  // a tail the key is painted behind the clock, so it seems to be stuck into it.
  const key =
    limb('M0,0H16', 5, BRASS) +
    solid(`${ellipse(23, -9, 9.5)}`, BRASS) +
    solid(ellipse(23, 9, 9.5), BRASS) +
    fill(ellipse(24, -9, 3) + ellipse(24, 9, 3), colours.ink);
  // The side is -1 or 1 and flips each x. For 1 the leg starts at 26,-30 and its ball is centred
  // on 37,-9, so it ends 2 above the origin's height.
  const foot = (side: number): Piece =>
    piece(side * 26, -30, limb(`M0,0L${side * 10},19`, 6, STEEL) + ball(side * 11, 21, 7, BRASS));
  const spring = limb(
    'M0,0C14,6 14,14 0,14C-12,14 -12,8 0,10C14,14 12,24 0,23C-9,22 -9,18 0,20Q7,23 4,31',
    2.4,
    STEEL,
    1.6,
  );
  return {
    skin: tin,
    body:
      toon(ellipse(0, -70, 53, 51), tin) +
      place(-3, -71, ball(0, 0, 43, '#fff6e2') + ticks.join('')) +
      hands +
      plaster(-50) +
      plaster(24),
    tatters: [foot(-1), piece(0, -26, spring), foot(1)],
    hat: bothSides(bell),
    dangle: piece(0, -120, limb('M0,0V-20', 3.5, STEEL) + solid(roundRect(-10, -29, 20, 11, 4), '#ff5a6a')),
    tail: piece(48, -86, place(0, 0, key, { turn: -18 })),
    face: { x: -3, y: -84, scale: 0.88 },
    shoulder: [46, -60],
    arms: { drawing: thinArm(STEEL), scale: 0.9, spread: 42 },
    mote: piece(56, -132, speck(BOLT, '#ffe94a')),
  };
}

/** An old television that wants a dream for its programme. */
export function television(): GhostKind {
  const wood = toneOf('#e08a4a');
  const screen = roundRect(-51, -108, 84, 72, 17);
  // Steps that share no divisor with the screen's sides scatter the snow.
  const flakes = Array.from(
    { length: 70 },
    (_, i) => `M${-52 + ((i * 37) % 83)},${-108 + ((i * 23) % 71)}h${3 + (i % 4)}`,
  );
  // The first half of the flakes is white and a little thicker, the second half bluish. Flake 1,
  // for example, starts at -15,-85 and is 4 long.
  const snow = stroke(flakes.slice(0, 35).join(''), '#fff', 2.6) + stroke(flakes.slice(35).join(''), '#7f9ac8', 2.2);
  // The strip beside the screen runs from 33 to 59, and 46 is its middle.
  const knobs =
    ball(46, -96, 6.5, '#fff1d0') +
    ball(46, -78, 6.5, '#fff1d0') +
    stroke('M46,-96l3,-4M46,-78l-4,-2M40,-60H52M40,-53H52M40,-46H52', colours.ink, 2.2);
  // Five bars, 19 apart from -38 to 38, are as many tatters as a kind may have. Colours and
  // heights are matched by index, and the cast hides a missing height from the type checker, so
  // both lists need the same length.
  const bars = ['#ffe94a', '#59e0ff', '#63e070', '#ff6fd8', '#6f7bf7'].map((colour, i) =>
    piece(-38 + i * 19, -32, solid(roundRect(-8, -2, 16, [24, 36, 28, 38, 22][i] as number, 3), colour)),
  );
  const aerials =
    limb('M-3,0L-30,-34M3,0L16,-20L38,-30', 2.8, STEEL, 2) +
    ball(-32, -36, 5.5, '#ff5a6a') +
    ball(40, -31, 5.5, '#ff5a6a');
  // The face's x of -9 is the middle of the screen, which runs from -51 to 33. Moving the screen
  // means moving the face.
  return {
    skin: wood,
    body:
      toon(roundRect(-59, -116, 118, 89, 14), wood) +
      toon(screen, toneOf('#c4dcf5'), { shadeEdge: 0, pattern: snow }) +
      knobs,
    tatters: bars,
    hat: solid('M-16,-115C-16,-134 16,-134 16,-115Z', '#7d7799'),
    dangle: piece(0, -128, aerials),
    tail: piece(50, -36, place(0, 0, flex(STEEL), { turn: 22, scale: 0.9 })),
    face: { x: -9, y: -82, scale: 0.95 },
    shoulder: [54, -80],
    arms: { drawing: thinArm(STEEL), scale: 0.9, spread: 30 },
    glow: piece(0, -76, halo('#8fdcff', 96)),
    mote: piece(54, -122, speck(roundRect(-7, -3, 9, 9, 0), '#59e0ff') + speck(roundRect(1, -9, 7, 7, 0), '#ff6fd8')),
  };
}

const coin = (radius: number): string =>
  ball(0, 0, radius, colours.coin) + stroke(ellipse(0, 0, radius * 0.5), '#d28a17', 1.8);

/** Sold five times in one night. Now it only takes. */
export function vendingMachine(): GhostKind {
  const paint = toneOf('#f0508a');
  // Cans are 13 wide and start every 18, from -34 to 20. The last one ends at 33, inside the
  // showcase that reaches to 39.
  const cans = ['#ff9a3c', '#57cf6c', '#ffe94a', '#6f7bf7'].map(
    (colour, i) =>
      speck(roundRect(-34 + i * 18, -129, 13, 18, 3), colour) + stroke(`M${-32 + i * 18},-120h9`, '#fff', 2.6),
  );
  const showcase = inkedFill(roundRect(-39, -135, 78, 27, 5), '#d8f8ff') + cans.join('');
  const panel = solid(roundRect(-39, -103, 78, 60, 8), '#ffd9e6');
  const slots =
    inkedFill(roundRect(-36, -37, 46, 12, 4), '#2a0f3e') +
    speck(roundRect(19, -39, 17, 16, 3), BRASS) +
    stroke('M27.5,-35v8', colours.ink, 2.6);
  // The coins can be mirrored because they look the same either way; the writing is kept out of
  // bothSides.
  const sign =
    solid(roundRect(-52, -165, 104, 25, 9), '#ffe27a') +
    text(0, -145, '吞', 21, { colour: '#c4364d', line: 0 }) +
    bothSides(place(22, -152.5, coin(7)) + place(39, -152.5, coin(6)));
  // The string starts at the origin, so both tags swing from one point, 40 degrees apart.
  const priceTag = (turn: number, colour: string) =>
    place(
      0,
      0,
      limb('M0,0V14', 1.6, '#fff', 1.2) +
        solid('M0,12L8,19V38H-8V19Z', colour) +
        stroke('M-4,25L4,32M4,25L-4,32', '#c4364d', 2),
      { turn },
    );
  // Coins zigzag downwards and shrink: the first has radius 9 at 0,6, the second radius 8 at 4,17.
  // They overlap, and the reversal paints the upper one last so that it lies on top.
  const coins = (x: number, count: number): Piece =>
    piece(
      x,
      -20,
      Array.from({ length: count }, (_, i) => place(i % 2 ? 4 : 0, 6 + i * 11, coin(9 - i)))
        .reverse()
        .join(''),
    );
  return {
    skin: paint,
    body: toon(roundRect(-46, -143, 92, 125, 9), paint) + showcase + panel + slots,
    tatters: [coins(-32, 2), coins(-11, 1), coins(10, 2), coins(32, 1)],
    hat: sign,
    dangle: piece(50, -150, priceTag(-62, '#9af0ff') + priceTag(-22, '#fff')),
    face: { x: -1, y: -85, scale: 0.95 },
    shoulder: [43, -84],
    arms: { drawing: thinArm(STEEL), spread: 36 },
    held: { left: place(-4, 8, coin(12)) },
    glow: piece(0, -86, halo('#ffd85a', 98)),
    mote: piece(58, -34, coin(7)),
  };
}
