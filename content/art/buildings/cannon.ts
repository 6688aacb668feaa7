/*
 * Puts the cannons together from a body, a barrel and a wheeled carriage. The cannons array pairs
 * a body with a barrel for each level, and cannonParts() looks up the pair, moves both to PIVOT
 * and turns only the barrel. Keeping the two apart lets the barrel move while the body stays
 * still. cannon() stacks them from back to front as carriage, barrel and body, so the body covers
 * the barrel's lower end. A new level needs its entry at the right place in the array, since the
 * position is the level.
 */
import { RESTING_AIM } from '../../../src/game_scene/field/buildingClips';
import { bothSides, fill, inkedFill, limb, place, stroke } from '../draw';
import { outlined } from '../outline';
import { ellipse, star } from '../paths';
import * as barrels from './barrels';
import { materials as m } from './materials';
import {
  ball,
  box,
  crescent,
  crown,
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
  starAt,
  twinkle,
} from './pieces';

/** The barrel turns around this point over the cannon's foot. The bodies are drawn around it. */
export const PIVOT = -44;

/**
 * Both members are functions, so nothing is drawn until a level is asked for. Barrels that need
 * tones are wrapped in an arrow function that supplies them.
 */
interface Cannon {
  readonly body: () => string;
  readonly barrel: () => string;
}

const DOME = 'M-27,10C-27,-12 -15,-22 0,-22C15,-22 27,-12 27,10C27,20 15,25 0,25C-15,25 -27,20 -27,10Z';

const toy = (): string => shape(DOME, m.cobalt) + starAt(0, 6, 10, m.orange.base) + glint(-12, -10);

function marbles(): string {
  const inside =
    ball(-13, 11, 7, m.red) +
    ball(13, 11, 7, m.green) +
    ball(0, 14, 7, m.lemon) +
    ball(-6, 0, 7, m.cobalt) +
    ball(8, -1, 7, m.violet);
  return ball(0, 1, 24, m.glass, inside) + glint(-11, -12) + box(0, 22, 40, 9, 4, m.green);
}

function keg(): string {
  // The control point hangs 6 below the ends, so the middle of a hoop sags by 3 and seems to bend
  // around the front of the keg.
  const hoops = each([-11, 14], (y) => limb(`M-28,${y}Q0,${y + 6} 28,${y}`, 4, m.iron.light, 1.8));
  return (
    shape(
      'M-19,-22H19Q33,2 19,26H-19Q-33,2 -19,-22Z',
      m.plank,
      stroke('M-8,-22Q-13,2 -8,26M8,-22Q13,2 8,26', m.plank.shade, 2) + hoops,
    ) + starAt(0, 4, 7.5)
  );
}

function popcorn(): string {
  // The stripes lean inwards because the tub narrows from 27 to 20 on each side: the outer ones go
  // from 18 at the top to about 13 at the bottom.
  const stripes = each([-18, 0, 18], (x) => stroke(`M${x},-10L${x * 0.72},28`, m.cherry.base, 8));
  const corn = puffs(
    { ...m.linen, shade: m.lemon.base },
    [-19, -10, 8],
    [-9, -17, 9],
    [5, -18, 9],
    [18, -11, 9],
    [0, -8, 9],
  );
  // The corn is painted before the tub, whose upper edge then hides the undersides of the puffs.
  return corn + shape('M-27,-7H27L20,27H-20Z', m.china, stripes) + starAt(0, 9, 9);
}

function alarmClock(): string {
  const bell = place(20, -19, shape('M-11,3C-11,-12 11,-12 11,3Z', m.gold), { turn: 42 });
  return (
    bothSides(bell) +
    ball(0, 2, 26, m.cherry) +
    inkedFill(ellipse(0, 2, 18), '#fff') +
    ink('M0,-10V2L9,7', 3.2) +
    dot(0, 2, 3, m.cherry.base)
  );
}

function sodaCan(): string {
  const print =
    fill('M-26,4Q-12,-8 0,2T26,-2V10Q12,22 0,12T-26,16Z', '#fff') +
    dot(10, -9, 3, '#fff') +
    dot(-12, -10, 2, '#fff') +
    stroke('M-17,-16V20', '#fff', 3, 0.5);
  return (
    box(0, 2, 48, 46, 8, m.green, print) +
    each([-21, 24], (y) => box(0, y, 43, 8, 4, m.steel)) +
    starAt(0, 6, 8, m.flame.base)
  );
}

function spinningTop(): string {
  const bands = stroke('M-36,-6Q0,6 36,-6', m.lemon.base, 6) + stroke('M-36,8Q0,20 36,8', m.cyan.base, 6);
  return (
    shape('M-34,0Q-24,-22 0,-23Q24,-22 34,0Q20,18 0,30Q-20,18 -34,0Z', m.pink, bands) +
    oval(0, -17, 10, 5.5, m.steel) +
    glint(-17, -10, 5)
  );
}

function present(): string {
  // One ribbon serves both boxes. It runs from -24 to 30, which spans the lid, -17.5 to -4.5, as
  // well as the box below, -11 to 27, so the two pieces line up.
  const ribbon = fill('M-6,-24h12v54h-12z', m.gold.base);
  const dots = bothSides(dot(17, 4, 3, m.violet.light) + dot(14, 16, 2.4, m.violet.light));
  return (
    box(0, 8, 50, 38, 4, m.violet, ribbon + dots) +
    box(0, -11, 58, 13, 4, m.violet, ribbon) +
    bothSides(shape('M0,-17C10,-34 26,-22 16,-16Z', m.gold)) +
    ball(0, -18, 4.5, m.gold)
  );
}

function capsule(): string {
  const hull = shape(
    'M-14,-23H14Q26,-10 28,26H-28Q-26,-10 -14,-23Z',
    m.steel,
    fill('M-30,15H30V21H-30Z', m.cherry.base),
  );
  // The fins go first, so that the hull covers their inner edges and they seem to grow out from
  // behind it.
  return (
    bothSides(shape('M22,0L37,16V29L24,22Z', m.cherry)) +
    hull +
    ball(0, -1, 13, m.iron) +
    ball(0, -1, 8.5, m.cyan) +
    glint(-3, -4, 3.4) +
    bothSides(rivet(19, 7))
  );
}

const cloud = (): string =>
  puffs({ ...m.china, shade: '#b5d8f7' }, [-22, 11, 14], [22, 11, 14], [-10, -6, 17], [12, -4, 15], [0, 13, 15]) +
  face(0, 7);

const meteor = (): string =>
  place(0, 3, shape(star(36, { waist: 0.62 }), m.gold)) + face(0, 3, 'cross', 0.9) + glint(-5, -15, 4);

const moon = (): string =>
  ball(0, 1, 28, m.night, twinkle(11, -9, 6) + twinkle(19, 1, 3)) +
  crescent(-1, 2, 26) +
  ink('M-19,5q4,4 8,0', 2.2) +
  fill(ellipse(-12, 14, 3.6, 2.4), m.pink.base, 0.6);

function planet(): string {
  const clouds =
    stroke('M-30,-8Q0,-18 30,-14', m.rose.base, 5) +
    stroke('M-30,20Q0,22 30,10', m.night.light, 6) +
    twinkle(6, -2, 5) +
    twinkle(-12, 3, 3);
  const ring = (path: string) => place(0, 3, limb(path, 6, m.gold.base), { turn: -14 });
  // The ring is drawn twice: whole behind the planet, then only its lower half in front, so it
  // seems to pass around. The arc's last flag, 0, takes it from left to right through the bottom.
  // Both go through ring() and share one shift and tilt, without which the halves would not meet.
  return ring(ellipse(0, 0, 39, 11)) + ball(0, 1, 27, m.violet, clouds) + ring('M-39,0A39,11 0 0 0 39,0');
}

const sun = (): string =>
  shape(star(37, { points: 12, waist: 0.74 }), m.flame) + ball(0, 0, 24, m.lemon) + face(0, 2) + glint(-11, -13, 5);

function grumpyPillow(): string {
  const pillow = shape('M-37,-24Q0,-16 37,-24Q30,2 37,28Q0,21 -37,28Q-30,2 -37,-24Z', m.cherry);
  const teeth = inkedFill('M-11,10H11L13,18H-13Z', '#fff', 2) + ink('M-4,10V18M4,10V18', 1.6);
  const eye =
    inkedFill('M5,-2L21,-8Q22,5 12,5Q6,4 5,-2Z', m.lemon.base, 2.2) + dot(12, 0, 2.6) + ink('M3,-3L23,-11', 4);
  // The eye and the corner buttons are drawn for the right side only and left to bothSides(). The
  // teeth and the crown already sit on the middle, so they stay outside it.
  return pillow + bothSides(eye + ball(37, -24, 4, m.gold) + ball(37, 27, 4, m.gold)) + teeth + crown(0, -17, 0.8);
}

/** One for each level. */
export const cannons: readonly Cannon[] = [
  { body: toy, barrel: () => barrels.plain(m.iron, m.orange) },
  { body: marbles, barrel: barrels.marbleRun },
  { body: keg, barrel: barrels.corked },
  { body: popcorn, barrel: barrels.funnel },
  { body: alarmClock, barrel: () => barrels.ringed(m.iron, m.gold) },
  { body: sodaCan, barrel: barrels.straw },
  { body: spinningTop, barrel: () => barrels.double(m.iron, m.cyan) },
  { body: present, barrel: barrels.popper },
  { body: capsule, barrel: barrels.rocket },
  { body: cloud, barrel: barrels.rainbow },
  { body: meteor, barrel: () => barrels.double(m.cobalt, m.flame) },
  { body: moon, barrel: barrels.crystal },
  { body: planet, barrel: () => barrels.triple(m.night, m.cyan) },
  { body: sun, barrel: barrels.trumpet },
  { body: grumpyPillow, barrel: () => barrels.triple(m.gold, m.castIron) },
];

/** The carriages: wood, iron, steel and gold. */
export const CARRIAGES = [m.wood, m.castIron, m.steel, m.gold] as const;

/** Every cannon rolls on two toy wheels, which is how one knows it for a cannon whatever it is made of. */
export function carriage(tone: (typeof CARRIAGES)[number]): string {
  // The spokes span the full 24 of the wheel and cross at its middle, where the small orange hub
  // is painted over the crossing.
  const wheel = ball(27, -17, 12, tone, stroke('M15,-17H39M27,-29V-5', tone.shade, 2.4)) + ball(27, -17, 4, m.orange);
  // The wheels come after the axle box. It ends at 25 and a wheel begins at 15, so the wheels
  // cover its ends.
  return onMat('basic', box(0, -18, 50, 15, 4, tone) + bothSides(wheel));
}

/** The barrel turns between the carriage and the body. */
export function cannonParts(level: number, turn = 0): { barrel: string; body: string } {
  // Levels count from 1 and the array from 0, so level 1 reads entry 0. The cast tells the
  // compiler that the entry exists; the caller must pass a whole number from 1 to 15, as taking
  // the two members out of a missing entry throws.
  const { body, barrel } = cannons[level - 1] as Cannon;
  // Each part is outlined separately, as the two are handed back as layers that can move against
  // each other. The scale applies to the barrel alone: a tube 50 long comes out at 57.
  return {
    barrel: outlined(place(0, PIVOT, barrel(), { scale: 1.14, turn })),
    body: outlined(place(0, PIVOT, body())),
  };
}

/** A whole cannon at rest, on the first carriage. */
export function cannon(level: number): string {
  // The still picture takes its angle from the same constant as the game's clips, with the sign
  // turned round, so a change there moves this barrel too.
  const { barrel, body } = cannonParts(level, -RESTING_AIM);
  return carriage(m.wood) + barrel + body;
}
