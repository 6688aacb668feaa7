/*
 * Draws the tiles of a pasture in the clouds as strings, made once on loading and collected in one
 * MapSkin. Floors repeat through ground, while the walls come from billowing, which joins its
 * balls with those of the neighbouring cells into one outline. Fence rails and pickets are laid
 * over the clouds, and wallOf sets a bank of puffs with a sheep as cap where walls meet. The sheep
 * is drawn around the origin, so that it can serve both there and in the scenery.
 */
import { materials as m } from '../../buildings/materials';
import { crescent, dot, each, face, oval, puffs, starAt, twinkle } from '../../buildings/pieces';
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { star } from '../../paths';
import { toon } from '../../toon';
import { billowing, ground, halo, type MapSkin, repeatAcross, stripeAcross, wallOf } from './MapSkin';

const CLOUD = { base: '#f4f6ff', shade: '#bcc8f2', light: '#ffffff' };
const WOOL = { base: '#fff6e2', shade: '#ecd2b8', light: '#ffffff' };
const MUZZLE = { base: '#8a6a66', shade: '#6b4f52' };

/** A small cloud with a flat bottom around the origin. */
const CLOUDLET = 'M-24,10a10,10 0 0 1 0,-20a15,15 0 0 1 27,-6a12,12 0 0 1 19,6a10,10 0 0 1 2,20z';

/**
 * The same cloud twice: first in the rim's colour, then in its own and 2.4 lower. At a scale of
 * 1.25 this leaves a rim of 3 along the top.
 */
const billow = (x: number, y: number, colour: string, rim: string): string =>
  place(x, y, fill(CLOUDLET, rim) + place(0, 2.4, fill(CLOUDLET, colour)), { scale: 1.25 });

/**
 * A cloud reaches about 42 to each side, so the one at 28 starts near -14. It relies on ground to
 * bring that part back in on the right.
 */
const nightClouds = ground('#28497a', billow(28, 30, '#2d5285', '#3c659a') + billow(78, 80, '#2d5285', '#3c659a'));

const duskClouds = ground('#d9958f', billow(72, 32, '#dd9c94', '#e6ab9f') + billow(22, 82, '#dd9c94', '#e6ab9f'));

/** Its body is around the origin, and it looks at the player. */
function sheep(): string {
  const wool = puffs(
    WOOL,
    [-24, 0, 13],
    [24, 0, 13],
    [-14, -11, 13],
    [14, -11, 13],
    [0, -13, 12],
    [-14, 11, 13],
    [14, 11, 13],
    [0, 8, 17],
  );
  // Only the right ear is described; bothSides adds the other. The eye works the same way.
  const ear = place(17, 1, oval(0, 0, 8, 4.4, MUZZLE), { turn: 25 });
  const eye = stroke('M3.5,6q3,3 6,0', '#fff', 2);
  // The ears lie on the wool but behind the face. The last three puffs form a fringe and must come
  // after the face, whose upper edge they cover.
  return (
    wool +
    bothSides(ear) +
    oval(0, 7, 13, 14, MUZZLE) +
    bothSides(eye) +
    dot(0, 14, 2.2, m.rose.base) +
    puffs(WOOL, [-7, -6, 6], [0, -8, 7], [7, -6, 6])
  );
}

const sky = ground(
  '#18245c',
  twinkle(18, 20, 7, '#ffe9a0') +
    twinkle(84, 38, 4.4, '#ffe9a0') +
    dot(56, 10, 1.8, '#c9d4ff') +
    dot(10, 62, 1.6, '#c9d4ff') +
    place(52, 68, fill(CLOUDLET, '#5468b0') + place(0, -3, fill(CLOUDLET, '#7488cc'), { scale: 0.9 }), { scale: 0.9 }),
);

/**
 * The star sits at 45 and hides the upper end of the post at 48.
 */
const picket = (x: number): string => limb(`M${x},48V91`, 8, m.cardboard.base) + starAt(x, 45, 13);

/**
 * The plain stripe fills what the clouds leave free, in the ground colour of the corridor. The
 * upper row of clouds lies over the lower one. Balls about 33 apart with a radius of 18 or more
 * overlap, also with the next cell's first one at 100.
 */
const across =
  fill(stripeAcross(0, 100), '#28497a') +
  billowing('across', CLOUD, [
    [0, 76, 20],
    [33, 78, 18],
    [66, 76, 20],
  ]) +
  billowing('across', CLOUD, [
    [0, 30, 26],
    [35, 27, 23],
    [66, 32, 27],
  ]) +
  each([64, 81], (y) => limb(`M-20,${y}H120`, 6, m.plank.base)) +
  repeatAcross(picket(25) + picket(75));

/**
 * The balls sway a little around the middle line. The last one, at 66, overlaps the first of the
 * next cell at 100, since their radii of 26 add up to more than 34.
 */
const down =
  billowing('down', CLOUD, [
    [48, 0, 26],
    [54, 34, 25],
    [47, 66, 26],
  ]) +
  limb('M50,-20V120', 6, m.plank.base) +
  each([25, 75], (y) => limb(`M50,${y}v14`, 8, m.cardboard.base) + starAt(50, y, 13));

/** One colour of a rainbow. */
const arch = (radius: number): string => `M${-radius},14a${radius},${radius} 0 0 1 ${2 * radius},0`;

/**
 * The lowest puff ends 22 below y. A bank at 78 therefore rests on the lower edge of its cell at
 * 100.
 */
const cloudBank = (y: number): string =>
  puffs(CLOUD, [20, y, 14], [80, y, 14], [38, y - 7, 17], [62, y - 5, 18], [50, y + 5, 17]);

/**
 * The thread ends at 34, behind the star, which is drawn later. The moon spans both cells, from 44
 * to 124, and the bank stands in the lower one.
 */
const sleepingMoon =
  stroke('M58,0V34', '#ffe9a0', 3) +
  place(52, 84, crescent(0, 0, 40)) +
  stroke('M22,92q5,5 11,1', '#a8742a', 3.4) +
  starAt(58, 40, 11) +
  cloudBank(164);

const lostSheep = cloudBank(78) + place(50, 48, sheep(), { scale: 0.9 });

/**
 * The star's own turn is given to its outline, and the face is placed separately, so the face
 * stays upright.
 */
const fallingStar =
  stroke('M62,40L96,6M52,34L76,10M70,50L92,28', '#8fa4ee', 5) +
  place(42, 58, toon(star(31, { waist: 0.56, turn: -14 }), m.lemon, { line: 4.4 })) +
  place(42, 58, face(0, -3, 'happy', 0.72));

/** Where the counted sheep live: banks of cloud behind a fence of stars, with a sheep asleep on every corner. */
export const cloudPasture: MapSkin = {
  corridor: nightClouds,
  room: duskClouds,
  outside: sky,
  scenery: { tall: sleepingMoon, small: [lostSheep, fallingStar] },
  plants: { leaves: { base: '#8ccf9c', shade: '#5c9f86', light: '#c8f2c8' }, box: CLOUD },
  wall: wallOf({
    across,
    down,
    post: puffs(CLOUD, [30, 54, 20], [70, 54, 20], [28, 78, 18], [72, 78, 18], [50, 72, 25]),
    cap: place(50, 30, sheep()),
  }),
  lamp: halo('#ffd75a') + crescent(0, 7, 18),
  doormat: ['#c9687c', '#d9b860', '#4fa8a0'].map((colour, i) => stroke(arch(28 - 8 * i), colour, 8)).join(''),
  bedMat: place(50, 58, fill(CLOUDLET, '#f7dcd2'), { scale: 1.4 }),
};
