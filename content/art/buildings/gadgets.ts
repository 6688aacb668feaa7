/*
 * Draws the single-level buildings and the fallen ice lolly. The functions do not depend on one
 * another: each makes its parts as strings, joins them from back to front and, except for the
 * lolly, hands the result to onMat() with the name of a mat. The foot is around the origin and up
 * is negative y. A part that is tilted is drawn around an origin of its own and then put in place.
 * The trap and the drum share windUpKey(), and the slingshot borrows the slipper from the shots.
 */
import { bothSides, fill, groundShadow, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { ellipse, roundRect } from '../paths';
import { slipper } from './bullets';
import { materials as m } from './materials';
import {
  ball,
  bolt,
  box,
  coinAt,
  dot,
  each,
  face,
  glint,
  ink,
  onMat,
  oval,
  puffs,
  rivet,
  shape,
  spring,
  starAt,
  twinkle,
} from './pieces';

/** The buildings with one level and one trick. */

/** Its wings spread away from the toy: two round ones read "-8", as a loss would. */
const windUpKey = (x: number, y: number): string =>
  place(x, y, box(-4, 0, 14, 5, 2, m.brass) + shape('M3,-3L11,-11Q17,-13 17,-7Q12,0 17,7Q17,13 11,11L3,3Z', m.brass));

/** A tin robot in a hard hat, with a hammer and a roll of tape. */
export function workbench(): string {
  // The steel ball at the handle is the robot's fist. Once placed it lies near (30, -44), over the
  // end of the arm at (29, -43), so the hammer and the arm have to be moved together.
  const hammer = place(
    31,
    -48,
    box(0, -6, 6, 36, 2, m.wood) + box(0, -25, 24, 14, 3, m.cherry) + ball(0, 4, 6, m.steel),
    { turn: 12 },
  );
  const tape = ball(-28, -27, 12, m.lemon) + inkedFill(ellipse(-28, -27, 5), m.cardboard.shade, 2);
  const body =
    bothSides(box(9, -12, 15, 9, 3, m.castIron)) +
    limb('M14,-36L29,-43', 5, m.iron.light) +
    box(0, -29, 34, 28, 6, m.cobalt) +
    box(0, -27, 16, 10, 2, m.linen);
  const head =
    box(-1, -55, 42, 28, 8, m.steel) +
    face(-1, -55) +
    shape('M-21,-68C-21,-93 19,-93 19,-68Z', m.orange, stroke('M-1,-90V-68', m.orange.light, 6)) +
    box(-1, -68, 50, 7, 3, m.orange);
  // The tape and the hammer are painted last because they are held in front of the body.
  return onMat('basic', body + head + tape + hammer);
}

/** A little fridge that wears its ice cream as a hat. */
export function freezer(): string {
  // The scoops reach down to -67 and the fridge begins at -69, so the cream goes first and the
  // fridge and its snow cover the lower edge.
  const cream = puffs(m.rose, [0, -80, 13], [-11, -72, 7], [11, -72, 7]) + ball(2, -95, 4.5, m.cherry);
  const snow = shape(
    'M-28,-62Q-28,-72 -18,-72H18Q28,-72 28,-62L25,-50L20,-59L13,-55L6,-60L-2,-52L-8,-60L-15,-56L-20,-60L-25,-48Z',
    m.china,
  );
  const flake = each([0, 60, 120], (turn) => place(3, -24, stroke('M0,-7V7', '#fff', 2.8), { turn }));
  const cubes = place(31, -17, box(0, 0, 15, 15, 4, m.glass), { turn: 14 });
  return onMat(
    'tech',
    cream +
      box(0, -39, 52, 60, 9, m.blue) +
      ink('M-26,-35H26', 2.2) +
      box(-18, -24, 5, 13, 2, m.china) +
      face(0, -46, 'happy', 0.8) +
      flake +
      snow +
      cubes,
  );
}

/** Wind-up teeth on a spring. */
export function trap(): string {
  // The sign of bite decides which way the teeth point: -11 sends the lower ones up, 12 the upper
  // ones down. They are 14 wide and 14 apart, so they touch without overlapping.
  const teeth = (y: number, bite: number) =>
    each([-21, -7, 7, 21], (x) => inkedFill(`M${x - 7},${y}L${x},${y + bite}L${x + 7},${y}Z`, '#fff', 2.1));
  const throat = inkedFill(roundRect(-25, -66, 50, 34, 8), m.cherry.shade) + fill(ellipse(0, -37, 13, 8), m.pink.light);
  // The teeth come before the gum, and their bases at -37 lie one unit inside its edge at -38, so
  // no gap opens between them. The upper jaw does the same with -65 and -64.
  const lower = teeth(-37, -11) + shape('M-32,-38H32Q30,-23 0,-23Q-30,-23 -32,-38Z', m.flame);
  const upper =
    teeth(-65, 12) +
    shape('M-33,-64H33Q32,-82 0,-82Q-32,-82 -33,-64Z', m.flame) +
    bothSides(ball(13, -82, 8, m.china) + dot(12, -81, 3.2));
  // The upper jaw turns around the toy's foot and not around a hinge of its own. At a height of 64
  // the 4 degrees also carry it about 4.5 to the left, which gives the crooked bite.
  return onMat('tech', spring(0, -12, 2, 13) + windUpKey(30, -50) + throat + lower + place(-1, 1, upper, { turn: -4 }));
}

/** A cross cactus in a cocoa mug. */
export function thorns(): string {
  // All the spines are one path, each a jump to its root and a short relative line. They are
  // painted first, so that the arms and the trunk cover the roots.
  const spines = 'M-16,-78l-7,-6M16,-78l7,-6M-31,-73v-7M-36,-60h-7M31,-66v-7M36,-54h7';
  const arms =
    limb('M-12,-50H-24Q-31,-50 -31,-58V-67', 11, m.green.base) + limb('M12,-44H24Q31,-44 31,-52V-60', 11, m.green.base);
  const trunk = box(
    0,
    -56,
    38,
    60,
    19,
    m.green,
    stroke('M-8,-84V-74M8,-84V-74M-8,-46V-30M8,-46V-30', m.green.shade, 2),
  );
  const mug =
    limb('M18,-29C34,-32 33,-15 18,-16', 4.5, m.china.base) +
    box(0, -22, 42, 26, 7, m.china, stroke('M-22,-23H22', m.cherry.base, 7));
  // The mug comes last and hides the foot of the trunk, which ends at -26, well below the rim at
  // -35.
  return onMat(
    'tech',
    limb(spines, 1.6, m.linen.base, 1) +
      arms +
      trunk +
      face(0, -61, 'cross', 0.9) +
      puffs(m.pink, [-5, -88, 4.5], [5, -88, 4.5], [0, -93, 4.5]) +
      dot(0, -89, 2.4, m.lemon.base) +
      mug,
  );
}

/** A snow globe with a door in it. */
export function dreamShield(): string {
  const door =
    shape('M-10,-36V-60Q0,-74 10,-60V-36Z', m.plank, stroke('M0,-70V-36', m.plank.shade, 1.8)) +
    dot(5, -50, 2, m.gold.base);
  const inside =
    dot(0, -54, 21, '#b9a4ff') +
    door +
    fill(ellipse(0, -28, 30, 11), '#fff') +
    twinkle(19, -64, 5) +
    twinkle(-19, -50, 4) +
    twinkle(6, -77, 3);
  const stand = shape('M-20,-31H20L28,-10H-28Z', m.night) + box(0, -30, 46, 7, 3, m.gold) + starAt(0, -18, 6.5);
  // The globe reaches down to -26 while the collar of the stand begins at -33.5. With the stand
  // painted after it, the glass seems to sit in the collar.
  return onMat(
    'tech',
    ball(0, -57, 31, { base: '#8f74f0', shade: '#6a4fd0', light: '#d4c6ff' }, inside) + glint(-15, -75, 7) + stand,
  );
}

/** Cardboard tubes on a pile of books, and an eye that looks out of them. */
export function lookout(): string {
  // A book is a cover with a thinner linen strip for its pages. The strip is moved 3 off the
  // middle, so the lower book shows 8 of its cover on the left and 2 on the right, and the upper
  // one the other way round.
  const books =
    box(0, -15, 52, 12, 3, m.cherry) +
    box(3, -15, 42, 5, 1, m.linen) +
    box(-2, -27, 42, 12, 3, m.cobalt) +
    box(-5, -27, 32, 5, 1, m.linen);
  const eye =
    oval(29, 0, 12, 19, m.brass) +
    oval(31, 0, 8.5, 14.5, m.china) +
    fill(ellipse(33, 0, 4.6, 7), m.night.shade) +
    dot(32, -3, 1.8, '#fff');
  const tubes =
    box(-30, 0, 18, 13, 3, m.brass) +
    box(-13, 0, 24, 21, 3, m.cardboard) +
    box(12, 0, 32, 30, 4, m.violet, twinkle(5, -3, 6, m.lemon.base) + twinkle(14, 6, 3.5, m.lemon.base));
  // The tubes are drawn lying flat with the eye at the right end. As y runs downwards, a negative
  // turn lifts that end, so the eye looks up.
  return onMat(
    'tech',
    limb('M-11,-33L-2,-56L8,-33', 4.5, m.wood.light) + books + place(-1, -64, tubes + eye, { turn: -22 }),
  );
}

/** A forked branch, drawn tight around a slipper. */
export function slingshot(): string {
  const fork =
    limb('M0,-16V-36Q-27,-42 -28,-80M0,-36Q27,-42 28,-80', 10, m.wood.base) +
    stroke('M-2,-40Q-29,-44 -30,-78', m.wood.light, 2.4);
  const band = limb('M-28,-73L0,-54L28,-73', 3.6, m.cherry.base, 1.8) + bothSides(box(28, -73, 15, 7, 3, m.cherry));
  const grip = each([-29, -23], (y) => box(0, y, 17, 6, 3, m.linen));
  // The slipper is painted after the band, whose lowest point at -54 then passes behind its heel
  // as if it were pulled back.
  return onMat(
    'dark',
    fork +
      grip +
      box(0, -14, 36, 11, 4, m.iron) +
      bothSides(rivet(11, -14)) +
      band +
      place(0, -68, slipper(), { scale: 1.05, turn: 16 }),
  );
}

/** A horseshoe on a spring, with the change that it has caught. */
export function magnet(): string {
  const tips = fill('M-40,-30H40V-14H-40Z', m.steel.light) + ink('M-40,-14H40', 2.2);
  // Both arcs pass below the arms, so the horseshoe opens upwards towards the coins. The inner one
  // ends at 12 and the outer at 31, which leaves 19 at the bend, wide enough for the face. The
  // tips' band runs past both arms and colours their ends in one piece.
  const horseshoe =
    shape('M-29,-27H-12V0A12,12 0 0 0 12,0V-27H29V2A29,29 0 0 1 -29,2Z', m.cherry, tips) + face(0, 19, 'happy', 0.72);
  const change = coinAt(-21, -35, 8.5) + coinAt(21, -36, 9.5) + coinAt(3, -33, 6.5);
  return onMat('dark', spring(0, -12, 3, 12) + place(0, -55, change + horseshoe, { turn: 10 }));
}

/** It has not forgotten, and it wears boxing gloves. */
export function teddyBear(): string {
  const fur = m.plank;
  const legs = bothSides(ball(18, -17, 10, fur) + dot(18, -17, 5, m.cardboard.light));
  const head =
    bothSides(ball(20, -82, 9.5, fur) + dot(20, -82, 4.5, m.cardboard.light)) +
    oval(0, -64, 27, 22, fur) +
    oval(0, -55, 10, 8, m.cardboard);
  const plaster = place(-9, -79, inkedFill(roundRect(-8, -3, 16, 6, 3), m.linen.base, 1.6), { turn: -24 });
  // The cuff sits 11 below the middle of the fist and is painted first, so the round glove
  // overlaps its upper edge.
  const glove = (x: number, y: number) =>
    box(x, y + 11, 15, 8, 3, m.china) + ball(x, y, 12.5, m.cherry) + glint(x - 4, y - 5, 3.6);
  return onMat(
    'dark',
    oval(0, -29, 20, 19, fur, dot(0, -26, 11, m.cardboard.light)) +
      legs +
      head +
      face(0, -64, 'cross', 1.15) +
      fill(ellipse(0, -59, 3.8, 2.7), m.cocoa.shade) +
      plaster +
      glove(-27, -40) +
      glove(31, -50),
  );
}

/** A tin drum that beats itself. */
export function drum(): string {
  const cords = stroke('M-31,-46L-20,-17L-10,-42L0,-14L10,-42L20,-17L31,-46', '#fff', 2.6);
  const shell =
    shape('M-31,-52H31V-20Q0,-2 -31,-20Z', m.cherry, cords) + limb('M-30,-19Q0,-4 30,-19', 5, m.gold.base, 2);
  const skin =
    oval(0, -52, 33, 13, m.gold) +
    inkedFill(ellipse(0, -53, 27, 8.5), m.linen.base, 2) +
    twinkle(-8, -54, 7, m.orange.base);
  const sticks =
    limb('M-36,-86L-13,-65', 4, m.wood.light, 2) +
    ball(-11, -63, 6.5, m.cobalt) +
    limb('M35,-66L15,-85', 4, m.wood.light, 2) +
    ball(13, -87, 6.5, m.cobalt);
  // The key goes first because its shaft begins at 22, inside the shell's edge at 31; the shell
  // covers that end and the key seems to be stuck into the side.
  return onMat('workshop', windUpKey(33, -33) + shell + skin + sticks);
}

/** A battery that waves its plug. */
export function charger(): string {
  const plug = place(
    31,
    -66,
    bothSides(box(4, -11, 4, 10, 1, m.steel)) + shape('M-9,-8H9V0Q8,8 0,8Q-8,8 -9,0Z', m.china),
    { turn: 10 },
  );
  // Both ends of the cable are hidden by what follows it: the plug covers the one at (30, -60) and
  // the battery the one at (14, -20). It therefore has to stay first in the final line.
  const cable = limb('M14,-20C40,-14 24,-44 30,-60', 3.6, m.china.base, 2);
  // The bars are 7.5 high and 9.5 apart, so 2 of the dark window shows between them. Three of them
  // fill it from -45 to -18.5, within its -49 to -15.
  const charge =
    inkedFill(roundRect(-20, -49, 28, 34, 4), m.night.shade, 2) +
    each([-45, -35.5, -26], (y) => fill(roundRect(-16.5, y, 21, 7.5, 2), '#8dff8a'));
  const cell =
    box(-6, -83, 18, 10, 3, m.steel) +
    box(
      -6,
      -45,
      44,
      72,
      8,
      m.castIron,
      fill('M-30,-84H20V-53H-30Z', m.orange.base) + stroke('M-24,-77H12', m.orange.light, 3),
    );
  return onMat('workshop', cable + plug + cell + face(-6, -66, 'happy', 0.9) + charge + bolt(-33, -80, 0.85));
}

/** Nobody builds it: it lies where it fell, and melts. */
export function iceLolly(): string {
  // The shadow stays outside outlined(), so it gets no line around it. The puddle and the lolly
  // are outlined separately, which keeps an edge between them where the lolly stands in the
  // puddle.
  const puddle = place(0, -8, groundShadow(36, 10, 0.25)) + outlined(oval(0, -12, 31, 9, m.glass));
  // The coat starts above the lolly and is wider than it, so as its pattern it covers the whole
  // top; only the wavy lower edge, with its drips, is meant to be seen.
  const coat = fill('M-24,-80H24V-50Q18,-42 13,-52Q7,-58 3,-48Q-3,-40 -8,-52Q-16,-58 -24,-50Z', m.rose.base);
  const lolly =
    box(0, -8, 9, 22, 4, m.cardboard) +
    shape('M-19,-18V-54Q-19,-72 2,-72Q2,-63 10,-63Q11,-55 19,-55V-18Q0,-12 -19,-18Z', m.glass, coat) +
    face(0, -34, 'happy', 0.85);
  return puddle + outlined(place(-3, -14, lolly, { turn: 10 }));
}
