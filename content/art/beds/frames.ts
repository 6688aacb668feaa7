/*
 * Builds the head and the foot of twelve bed frames as SVG strings. `bedFrames` holds the builders
 * in the order of the levels, the first for level 1, and `bed` calls just the one it needs, so
 * nothing is drawn on loading. The head is painted before the mattress and the foot after the
 * blanket. What a head draws within the mattress, 45 to either side and from -104 down to -8, is
 * therefore hidden, and a design shows above and beside it. A level without an entry gives a bed
 * without a frame.
 */
import { materials as m, RAINBOW } from '../buildings/materials';
import {
  ball,
  box,
  crescent,
  dot,
  each,
  gem,
  ink,
  oval,
  puffs,
  shape,
  spring,
  starAt,
  twinkle,
} from '../buildings/pieces';
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { ellipse, roundRect } from '../paths';

/** What a bed is built from. Mattress and pillow are the same in all, so that any sleeper fits any of them. */
export interface BedFrame {
  /** Behind the mattress. */
  readonly head: string;
  /** Before it, and low enough for the blanket to show. */
  readonly foot: string;
}

function plank(): BedFrame {
  const crate = { base: '#bfa07c', shade: '#8d7052', light: '#e0c6a4' };
  // The board is drawn around its own middle and moved afterwards, so grain and nails tilt with
  // it. Head and foot lean opposite ways.
  const board = (y: number, turn: number) =>
    place(
      0,
      y,
      box(0, 0, 94, 17, 2, crate, stroke('M-24,-1h18M8,2h16', crate.shade, 1.8)) + bothSides(dot(39, 0, 1.9)),
      { turn },
    );
  return { head: board(-110, -2.5), foot: board(-7, 1.5) };
}

function wooden(): BedFrame {
  const slats = stroke('M-22,-130V-90M0,-130V-90M22,-130V-90', m.wood.shade, 2.6);
  const heart = inkedFill('M0,-2C-12,-9 -6,-17 0,-11C6,-17 12,-9 0,-2Z', m.cocoa.base, 1.6);
  return {
    head:
      shape('M-42,-90V-118Q0,-134 42,-118V-90Z', m.wood, slats) +
      bothSides(box(43, -106, 10, 36, 3, m.plank) + ball(43, -126, 6.5, m.plank)),
    foot:
      box(0, -8, 86, 21, 4, m.wood) + heart + bothSides(box(43, -7, 10, 24, 3, m.plank) + ball(43, -21, 6, m.plank)),
  };
}

function padded(): BedFrame {
  // A cross runs through each button: for x = 10 and y = -9 it goes from 5,-14 to 15,-4, jumps up
  // to 15,-14 and returns to 5,-4. The head's row is at -119 because the mattress hides the
  // padding below -104.
  const buttons = (y: number) =>
    each(
      [-30, -10, 10, 30],
      (x) => dot(x, y, 2.4, m.green.shade) + stroke(`M${x - 5},${y - 5}l10,10m0,-10l-10,10`, m.green.shade, 1.2),
    );
  return {
    head: box(0, -108, 98, 48, 20, m.green, buttons(-119)),
    foot: box(0, -8, 92, 24, 11, m.green, buttons(-9)) + bothSides(box(44, -10, 14, 28, 7, m.mint)),
  };
}

function sprung(): BedFrame {
  // The outer rails are shorter, to follow the bent tube: they end at -130.75 for x = 9 and at
  // -126.5 for x = 26. The tube is painted later and covers those ends.
  const rails = each([-26, -9, 9, 26], (x) => limb(`M${x},-100V${-133 + Math.abs(x) / 4}`, 3, m.steel.light, 2));
  // The two blue bars are painted after the coils, so the springs seem to be held between them.
  const coil = (x: number) => spring(x, -4, 2, 8);
  return {
    head:
      rails +
      limb('M-44,-90V-114Q-40,-134 0,-134Q40,-134 44,-114V-90', 6, m.blue.base) +
      bothSides(ball(44, -117, 7, m.steel)),
    foot:
      box(0, -8, 90, 18, 2, m.night) +
      each([-33, -11, 11, 33], coil) +
      box(0, -17, 98, 8, 4, m.blue) +
      box(0, 3, 98, 7, 4, m.blue),
  };
}

function bouncy(): BedFrame {
  // Stripes of 12 stand 24 apart, so red and yellow are equally wide. They run from -150 to 10,
  // which lets one set serve as the pattern of both head and foot.
  const stripes = each([-36, -12, 12, 36], (x) => fill(roundRect(x - 6, -150, 12, 160, 0), m.lemon.base));
  const tower = box(43, -104, 17, 44, 8, m.blue) + shape('M32,-123L43,-144L54,-123Q43,-118 32,-123Z', m.red);
  return {
    head: shape('M-40,-90V-116Q0,-150 40,-116V-90Z', m.red, stripes) + bothSides(tower),
    foot: box(0, -7, 100, 25, 12, m.red, stripes) + bothSides(ball(43, -8, 11, m.blue)),
  };
}

function racingCar(): BedFrame {
  // The wheels come before the car's body, which reaches 49 to the side and leaves 5.5 of each
  // tyre in view. The body belongs to the head although it runs the whole length of the bed: it
  // must lie under the mattress.
  const wheels = bothSides(
    each([-84, -24], (y) => box(47, y, 15, 30, 6, m.castIron, ink(`M40,${y - 6}h15m-15,9h15`, 1.6))),
  );
  // Closing the first square returns to its start, so `m6,6` begins the second one diagonally
  // below it. With steps of 12, the pairs join into two rows of a chequerboard, from -24 to 24.
  const chequers = each([-24, -12, 0, 12], (x) => fill(`M${x},-135h6v6h-6zm6,6h6v6h-6z`, '#fff'));
  return {
    head:
      wheels +
      bothSides(box(26, -117, 8, 20, 2, m.castIron)) +
      box(0, -60, 98, 114, 14, m.cherry) +
      box(0, -128, 96, 14, 3, m.castIron, chequers) +
      bothSides(box(46, -128, 9, 22, 3, m.cherry)),
    foot:
      shape('M-48,-21Q0,-16 48,-21Q50,6 30,6H-30Q-50,6 -48,-21Z', m.cherry, fill('M-7,-22h14v30h-14z', '#fff')) +
      bothSides(oval(31, -8, 9, 6.5, m.lemon)),
  };
}

function duck(): BedFrame {
  const wing = shape('M40,-92C60,-88 60,-66 54,-58C60,-50 54,-40 42,-38Z', m.lemon);
  // Each triple is x, y and radius: the skull, two cheeks and two tufts. Eyes and beak keep above
  // -115, since mattress and pillow cover what is lower.
  const head = puffs(m.lemon, [0, -112, 34], [-28, -102, 20], [28, -102, 20], [-3, -146, 5], [5, -145, 4]);
  return {
    head:
      bothSides(wing) +
      head +
      bothSides(dot(16, -130, 3.6) + dot(15, -131, 1.2, '#fff')) +
      oval(0, -122, 13, 6.5, m.flame),
    foot:
      box(0, -9, 96, 22, 11, m.lemon) + bothSides(shape('M12,5Q12,-12 25,-13Q38,-12 38,5L31,2L25,6L19,2Z', m.flame)),
  };
}

function marshmallow(): BedFrame {
  const sweets = [m.rose, m.china, m.mint, m.china, m.rose];
  // The turn fans the sweets out, by 7.2 at x = 36. The fallback colour is there for the type;
  // five places meet five colours.
  const sweet = (x: number, y: number, height: number, i: number) =>
    place(x, y, box(0, 0, 22, height, 8, sweets[i] ?? m.rose), { turn: x / 5 });
  const floss = box(47, -94, 5, 40, 2, m.linen) + puffs(m.rose, [46, -126, 11], [39, -118, 8], [51, -116, 8]);
  // The row forms an arch: the middle sweet is at -120, the outer ones at -108.
  return {
    head: each([-36, -19, 0, 19, 36], (x, i) => sweet(x, -120 + Math.abs(x) / 3, 38, i)) + bothSides(floss),
    foot: each([-39, -20, 0, 20, 39], (x, i) => sweet(x, -8, 24, i)),
  };
}

function cloud(): BedFrame {
  const vapour = { ...m.china, shade: '#b5d8f7' };
  // A half circle that stands on y = -100 and rises by `radius`.
  const arc = (radius: number) => `M${-radius},-100a${radius},${radius} 0 0 1 ${2 * radius},0`;
  // The bands are 5 apart but 5.4 wide, so no ink shows between them. The ink beneath spans the
  // radii 20.5 to 49.5, which leaves a rim of 1.8 outside the first band. That fits five bands,
  // the fifth ending at 22.3; a sixth would run over the inner rim.
  const rainbow = ink(arc(35), 29) + RAINBOW.map((colour, i) => stroke(arc(45 - i * 5), colour, 5.4)).join('');
  return {
    head: rainbow + bothSides(puffs(vapour, [42, -102, 14], [47, -84, 10], [32, -108, 9])),
    foot: puffs(vapour, [-43, -13, 12], [-24, -7, 13], [0, -7, 14], [24, -7, 13], [43, -13, 12]),
  };
}

function royal(): BedFrame {
  // The outer points of the crown carry the violet balls at 24 and 46, so move those along with
  // the path. The cloak is painted first and hangs out from behind it, beside the mattress.
  const points = 'M-47,-86V-128L-34,-116L-24,-138L-12,-122L0,-146L12,-122L24,-138L34,-116L47,-128V-86Z';
  const cloak = shape('M40,-110C58,-90 52,-50 56,-14H40Z', m.cherry);
  return {
    head:
      bothSides(cloak) +
      shape(points, m.gold) +
      gem(0, -123, 8) +
      bothSides(ball(46, -130, 5.5, m.violet) + ball(24, -139, 4.5, m.violet)),
    foot:
      shape('M-49,5V-24Q0,-12 49,-24V5Z', m.gold) +
      gem(0, -7, 8) +
      bothSides(gem(26, -8, 6, m.cyan) + ball(46, -24, 6.5, m.violet)),
  };
}

function moon(): BedFrame {
  const sky = shape(
    'M-50,-86C-58,-160 58,-160 50,-86Z',
    m.night,
    twinkle(-6, -128, 5) + twinkle(16, -132, 3.5) + twinkle(32, -118, 4),
  );
  // Horn and boat are meant to be seen as one sickle: the horn comes down the left side to -52,
  // and the boat's tips rise to -36. The bed lies between them, over the one and behind the other.
  const horn = shape('M6,-148C-48,-156 -70,-100 -50,-52L-40,-60C-52,-100 -36,-136 6,-148Z', m.lemon);
  const boat = shape(
    'M-55,-36C-44,-12 44,-12 55,-36C60,18 -60,18 -55,-36Z',
    m.lemon,
    dot(-28, -7, 4, m.lemon.shade) + dot(8, -6, 5, m.lemon.shade) + dot(33, -11, 3, m.lemon.shade),
  );
  return { head: sky + horn + starAt(42, -134, 11) + starAt(52, -106, 6.5), foot: boat };
}

function alarmClock(): BedFrame {
  const bell = place(37, -134, ball(0, -13, 4, m.gold) + shape('M-16,4C-16,-17 16,-17 16,4Z', m.gold), { turn: 38 });
  // The ticks turn around the dial's middle, 30 degrees for an hour, from ten to two. One at 90
  // degrees would be at y = -96, behind the mattress.
  const ticks = each([-60, -30, 0, 30, 60], (turn) => place(0, -96, ink('M0,-39V-34', 2.4), { turn }));
  const dial =
    ball(0, -96, 52, m.violet) +
    inkedFill(ellipse(0, -96, 43), m.linen.base) +
    ticks +
    stroke('M0,-106L12,-127', m.cherry.base, 3.4);
  // Each stroke goes right by 7, back down to the left and right again, which draws a Z. Three of
  // them, 12 apart, fill the display from -15 to 16.
  const display =
    inkedFill(roundRect(-24, -16, 48, 17, 5), m.night.shade, 2) +
    each([-15, -3, 9], (x) => stroke(`M${x},-11h7l-7,7h7`, m.cyan.base, 2.2));
  return {
    head: bothSides(bell) + dial,
    foot: box(0, -8, 102, 27, 10, m.gold) + display + crescent(-36, -8, 7) + starAt(36, -8, 7.5, m.violet.base),
  };
}

/** One for each level. */
export const bedFrames: readonly (() => BedFrame)[] = [
  plank,
  wooden,
  padded,
  sprung,
  bouncy,
  racingCar,
  duck,
  marshmallow,
  cloud,
  royal,
  moon,
  alarmClock,
];
