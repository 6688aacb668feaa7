/*
 * Everything here is an SVG string made once at load time, and `moonHotel` sorts the strings into
 * floors, wall parts, scenery, lamp and mats. `earth` serves both the window in the wall and the
 * lamp, and `SPACE` is the colour of the sky outside as well as behind the window. The horizontal
 * wall is layered: first the view, then the window posts, then the two bands that cover the ends
 * of the posts. The post and cap form one rocket and must keep their shared outline.
 */
import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, glint, ink, oval, twinkle } from '../../buildings/pieces';
import { bothSides, fill, inkedFill, limb, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import { DOORMAT, ground, halo, type MapSkin, stripeAcross, stripeDown, wallOf } from './MapSkin';

const SHELL = { base: '#e4e9f2', shade: '#a9b4cc', light: '#ffffff' };
const SPACE = '#0d1230';

/**
 * The rim is 3 units larger than the pit and lies 1.5 lower, so it shows most at the bottom. The
 * floor is moved down by 0.2 of the radius and is 0.52 high, which adds up to the pit's 0.72: it
 * touches the lower edge and leaves a dark band above. For radius 23, the pit is about 16.6 high
 * from its centre and the floor 12.
 */
const crater = (x: number, y: number, radius: number): string =>
  fill(ellipse(x, y + 1.5, radius + 3, radius * 0.72 + 3), '#565a63') +
  fill(ellipse(x, y, radius, radius * 0.72), '#393c46') +
  fill(ellipse(x + 1, y + radius * 0.2, radius * 0.82, radius * 0.52), '#42454f');

/**
 * Both craters stay inside the 100 units, rims included, so nothing has to continue on the far
 * side.
 */
const moonDust = ground(
  '#494c56',
  crater(32, 34, 23) +
    crater(78, 76, 10) +
    dot(76, 22, 3, '#42454f') +
    dot(22, 80, 3.6, '#42454f') +
    dot(48, 68, 2, '#565a63'),
);

/**
 * The highlight sits in the upper left corner before the turn of 45 degrees; afterwards it points
 * upwards, as does that corner.
 */
const cushion = (x: number, y: number): string =>
  place(
    x,
    y,
    fill(roundRect(-34, -34, 68, 68, 14), '#7eaad6') + stroke('M-27,14V-16Q-27,-27 -16,-27', '#93bbe2', 3.4),
    { turn: 45 },
  );

/**
 * The centres are about 70.7 apart and a cushion is 68 wide, which leaves a seam of 2.7. The
 * buttons at 50,0 and 0,50 mark where the corners of four cushions meet once the pattern repeats.
 */
const padding = ground(
  '#6c98c8',
  cushion(50, 50) + cushion(0, 0) + dot(50, 0, 4, '#b2d0ee') + dot(0, 50, 4, '#b2d0ee'),
);

const stars = ground(
  SPACE,
  twinkle(26, 28, 9, '#fff3b0') +
    twinkle(76, 70, 6, '#bfe6ff') +
    dot(66, 18, 2, '#dfe6ff') +
    dot(14, 74, 1.6, '#dfe6ff') +
    dot(46, 58, 1.4, '#8f9bd0') +
    dot(92, 42, 1.4, '#8f9bd0') +
    dot(44, 92, 2, '#8f9bd0'),
);

/**
 * Drawn at radius 16 and then scaled: 14 in the window gives 0.875, and 16 in the lamp gives 1.
 */
const earth = (x: number, y: number, radius: number): string => {
  // The coordinates fit a globe of radius 16 around the origin, so they must change along with the
  // 16 in the next line.
  const land = fill('M-14,-10Q-4,-15 -2,-7Q-8,-3 -4,3Q-9,8 -16,0ZM4,-2Q12,-8 16,0Q13,12 6,11Q7,4 4,-2Z', '#8cf0a0');
  return place(x, y, ball(0, 0, 16, { base: '#6cc8ff', shade: m.blue.base }, land), { scale: radius / 16 });
};

/** One long window, with the Earth rising over the moon's horizon. */
const view =
  fill(stripeAcross(44, 84), SPACE) +
  earth(62, 68, 14) +
  twinkle(24, 57, 6) +
  dot(38, 68, 1.6, '#fff') +
  dot(88, 54, 1.6, '#fff') +
  fill('M0,77Q25,71 50,77T100,77V86H0Z', '#8d93a3');

/**
 * The window posts run from y 40 to 86, past the opening on both ends, and the bands starting at
 * 85 and ending at 44 hide the excess. Posts and seams are drawn at x 0 and at 100, so that a line
 * on the edge gets its half from either side.
 */
const across =
  view +
  each([0, 100], (x) => limb(`M${x},40V86`, 4, SHELL.shade, 2)) +
  toon(stripeAcross(85, 97.5), { base: SHELL.shade }, { line: WALL_LINE }) +
  toon(stripeAcross(2.5, 44), SHELL, {
    line: WALL_LINE,
    shadeEdge: 10,
    lightEdge: 8,
    over: each([0, 100], (x) => stroke(`M${x},0V44`, SHELL.shade, 2.4)) + fill(stripeAcross(16, 25), m.flame.base),
  });

/**
 * The orange stripe comes after the curved seams, so they don't cut through it.
 */
const down =
  inkedFill(stripeDown(22, 78), SHELL.base, WALL_LINE) +
  fill(stripeDown(24.5, 31), SHELL.light) +
  fill(stripeDown(66, 75.5), SHELL.shade) +
  each([0, 50, 100], (y) => stroke(`M26,${y - 3}Q50,${y + 7} 74,${y - 3}`, SHELL.shade, 2.4)) +
  fill(stripeDown(44, 54), m.flame.base);

/** The guests' rockets are parked at the corners. */
const rocket =
  place(50, 0, bothSides(toon('M22,56Q42,66 41,97L22,88Z', m.cherry, { line: 4.4 }))) +
  box(50, 91, 32, 12, 3, m.iron) +
  toon('M23,38Q17,66 28,89H72Q83,66 77,38Z', SHELL, { line: 4.4 });

/**
 * A little wider than the rocket's shoulders, 21 to 79 against 23 to 77, and low enough to overlap
 * its top at y 38.
 */
const nose = toon('M21,43Q26,16 50,5Q74,16 79,43Q50,53 21,43Z', m.cherry, { line: 4.4 }) + glint(39, 24, 7);

/**
 * The frame lines of the solar panels use the box's own edges: 152 - 17 = 135 is its top, and
 * `v34` its full height.
 */
const satellite =
  limb('M50,70V150', 7, m.steel.base, 4) +
  box(50, 152, 84, 34, 4, m.cobalt, stroke('M22,135v34M36,135v34M64,135v34M78,135v34M8,152h84', m.cobalt.light, 2.4)) +
  box(50, 100, 34, 40, 8, m.gold) +
  toon('M14,36Q22,80 50,80Q78,80 86,36Q50,52 14,36Z', SHELL, { line: 4.4 }) +
  limb('M50,50V26', 4, m.steel.base, 3) +
  ball(50, 22, 7, m.cherry);

/**
 * The ring is an open curve that leaves out the part behind the planet, so it can be painted last
 * without being cut.
 */
const ringed =
  ball(50, 50, 24, { base: '#ff9f6a', shade: '#c8624e', light: '#ffd0a0' }, stroke('M20,44q30,10 60,0', '#ffc48c', 5)) +
  place(50, 50, limb('M-24,-2Q-48,8 -40,13Q0,20 40,-7Q46,-15 23,-10', 5, '#ffe7a8', 3), { turn: -6 });

/**
 * The beam and the flat bottom of the dome come before the hull, which covers the upper end of one
 * and the lower edge of the other.
 */
const saucer =
  fill('M36,66H64L80,98H20Z', '#b8ffd0', 0.35) +
  toon('M32,44Q32,16 50,16Q68,16 68,44Z', m.glass, { line: 4 }) +
  oval(50, 52, 40, 15, m.violet) +
  each([24, 50, 76], (x) => dot(x, 55, 4, m.lemon.base));

/** A hotel on the moon: white halls with a view of the Earth among the craters, padded floors, globes for lamps. */
export const moonHotel: MapSkin = {
  corridor: moonDust,
  room: padding,
  outside: stars,
  scenery: { tall: satellite, small: [ringed, saucer] },
  plants: { leaves: { base: '#62c4cc', shade: '#3a8a9c', light: '#b0eef0' }, box: SHELL },
  wall: wallOf({ across, down, post: rocket, cap: nose }),
  lamp: halo('#c8f0ff') + earth(0, 4, 16) + glint(-6, -4, 5),
  // The first step.
  doormat:
    fill(DOORMAT, '#7c818f') +
    fill(roundRect(-21, -10, 42, 20, 10), '#565a63') +
    stroke('M-11,-7V7M-3,-7V7M5,-7V7M13,-6V6', '#7c818f', 2.6) +
    ink(DOORMAT, 3),
  // A landing pad.
  bedMat:
    fill(ellipse(50, 52, 45), '#55709c') +
    stroke(`${ellipse(50, 52, 36)}M39,38V66M61,38V66M39,52H61`, m.flame.light, 4.4),
};
