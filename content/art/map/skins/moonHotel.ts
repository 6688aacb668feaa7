import { materials as m } from '../../buildings/materials';
import { ball, box, dot, each, glint, ink, twinkle } from '../../buildings/pieces';
import { fill, inkedFill, place, stroke } from '../../draw';
import { ellipse, roundRect } from '../../paths';
import { toon } from '../../toon';
import { WALL_LINE } from '../wallShape';
import {
  DOORMAT,
  ground,
  halo,
  type MapSkin,
  repeatAcross,
  repeatDown,
  stripeAcross,
  stripeDown,
  wallOf,
} from './MapSkin';

const SHELL = { base: '#e4e9f2', shade: '#a9b4cc', light: '#ffffff' };
const SPACE = '#0d1230';

const crater = (x: number, y: number, radius: number): string =>
  fill(ellipse(x, y + 1.5, radius + 3, radius * 0.72 + 3), '#565a63') +
  fill(ellipse(x, y, radius, radius * 0.72), '#393c46') +
  fill(ellipse(x + 1, y + radius * 0.2, radius * 0.82, radius * 0.52), '#42454f');

const moonDust = ground(
  '#494c56',
  crater(30, 32, 17) +
    crater(78, 76, 10) +
    dot(76, 22, 3, '#42454f') +
    dot(22, 80, 3.6, '#42454f') +
    dot(48, 68, 2, '#565a63'),
);

const cushion = (x: number, y: number): string =>
  place(
    x,
    y,
    fill(roundRect(-34, -34, 68, 68, 14), '#7eaad6') + stroke('M-27,14V-16Q-27,-27 -16,-27', '#93bbe2', 3.4),
    { turn: 45 },
  );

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

const earth = (x: number, y: number, radius: number): string => {
  const land = fill('M-14,-10Q-4,-15 -2,-7Q-8,-3 -4,3Q-9,8 -16,0ZM4,-2Q12,-8 16,0Q13,12 6,11Q7,4 4,-2Z', '#8cf0a0');
  return place(x, y, ball(0, 0, 16, { base: '#6cc8ff', shade: m.blue.base }, land), { scale: radius / 16 });
};

/** The modules are joined by bellows, one on every edge between two cells. */
const across =
  inkedFill(stripeAcross(2.5, 97.5), m.castIron.shade, WALL_LINE) +
  repeatAcross(each([-7, 7, 0], (x) => box(x, 48, 9, 78, 4, m.iron))) +
  toon(roundRect(9, 2.5, 82, 95, 20), SHELL, {
    line: WALL_LINE,
    over:
      fill(stripeAcross(44, 100), SHELL.shade) +
      fill(stripeAcross(38, 47), m.flame.base) +
      box(50, 20, 44, 17, 3, m.cobalt, stroke('M39,12v16M50,12v16M61,12v16', m.cobalt.light, 1.8)),
  }) +
  inkedFill(roundRect(24, 55, 52, 31, 15), SPACE, 3.4) +
  earth(57, 71, 10) +
  twinkle(37, 68, 5);

const down =
  repeatDown(each([-7, 7, 0], (y) => box(50, y, 46, 9, 4, m.iron))) +
  toon(roundRect(22, 9, 56, 82, 17), SHELL, {
    line: WALL_LINE,
    over: fill(stripeDown(68, 80), SHELL.shade) + fill(stripeAcross(70, 77), m.flame.base),
  }) +
  box(49, 42, 20, 38, 3, m.cobalt, stroke('M40,32h18M40,42h18M40,52h18', m.cobalt.light, 1.8));

const glassDome =
  toon(ellipse(50, 41, 39, 16), m.flame, { line: 4.4, shadeEdge: 5 }) +
  toon(
    'M20,38Q20,4 50,4Q80,4 80,38Q50,54 20,38Z',
    { base: '#7fdcf5', shade: '#4fb0dc' },
    {
      line: 4,
      over: stroke('M50,4V48M50,4Q32,14 33,44M50,4Q68,14 67,44M22,25Q50,36 78,25', '#d9f8ff', 2),
    },
  ) +
  glint(35, 16, 7);

/** A hotel on the moon: white modules and glass domes among the craters, with padded floors and globes for lamps. */
export const moonHotel: MapSkin = {
  corridor: moonDust,
  room: padding,
  outside: stars,
  wall: wallOf({
    across,
    down,
    post: toon(roundRect(12, 36, 76, 61.5, 12), m.iron, { line: WALL_LINE }),
    cap: glassDome,
  }),
  lamp: halo('#c8f0ff') + earth(0, 5, 18) + glint(-7, -4, 5),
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
