/*
 * Draws one boy at three levels. A single function gives all three the same head, skin, face and
 * pose, so they differ in the colour of the pyjamas and in the outfit passed in. The outfits are
 * put together from shared parts such as topknot, headband, sash, drumstick and drum, which take
 * size or colour as arguments. From level to level the drum's radius goes 21, 29, 35 and the knob
 * of the stick 5.5, 8, 10.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse, roundRect } from '../../paths';
import { solid, toneOf } from '../../toon';
import { ball, halo, speck } from '../../trinkets';
import type { Look, Outfit } from '../looks';
import { SKINS } from '../skin';

/** The boy who guards the mountain. His drum grows with every level, until it wakes the spirit of the bear. */

const HAIR = '#4a3a5e';
const RED = '#f0483e';
const SPIRIT = '#8fe4ff';

function mountainBoy(pyjamas: string, outfit: () => Outfit): Look {
  const hair = { base: HAIR, light: '#6f5a8c' };
  return {
    pyjamas: toneOf(pyjamas),
    pattern: 'stripes',
    trim: '#fff1d0',
    head: { cut: 'short', hair },
    skin: SKINS.tan,
    face: { eyes: 'keen', iris: '#c0603a', brows: 'bold', mouth: 'tooth', sleep: 'snoring' },
    lying: 'sprawled',
    outfit,
  };
}

/**
 * Drawn around the origin and about 20 wide, so that users can scale and place it: on a drum, a
 * jewel or the spirit's paws.
 */
function pawPrint(colour: string): string {
  const toes = ellipse(-7.5, -3, 2.8) + ellipse(-3, -8, 2.8) + ellipse(3, -8, 2.8) + ellipse(7.5, -3, 2.8);
  return fill(ellipse(0, 3, 6.5, 5.5) + toes, colour);
}

/** With its skin towards us, studded all around. */
function drum(x: number, y: number, radius: number, rim: string): string {
  // Each stud is drawn at the top and turned about the centre, 12 times 30 degrees making the full
  // circle. The rim is 7.5 wide at any size and the studs sit in its middle: with a radius of 21
  // the skin ends at 13.5 and the studs lie at 17.2.
  const studs = Array.from({ length: 12 }, (_, i) =>
    place(0, 0, fill(ellipse(0, 3.8 - radius, 1.7), '#fff3a8'), { turn: i * 30 }),
  );
  const skin = ball(0, 0, radius - 7.5, '#fff1d0') + place(0, 0, pawPrint(RED), { scale: radius / 26 });
  // The red ball lies 7 to the right beneath the rim; the sliver that stays visible is the side of
  // the drum.
  return place(x, y, ball(7, 0, radius, RED) + ball(0, 0, radius, rim) + studs.join('') + skin);
}

function drumstick(knob: number): string {
  return limb('M2,8L-9,-22', 4, '#dba06a') + ball(-10, -25, knob, RED);
}

const topknot = (): string => ball(0, -116, 12, HAIR) + solid(roundRect(-8, -109, 17, 7, 3), RED);
const headband = (colour: string): string => solid('M-37,-90Q0,-99 37,-90L38,-80Q0,-89 -38,-80Z', colour);
/**
 * Both tails start at the origin and run to the right. The outfits turn them by 190 degrees at
 * (-37, -85), the left end of the headband, so that they stream away from the head.
 */
const ribbons = (colour: string): string =>
  solid('M0,0Q10,-16 26,-14L20,-7L25,-2Q12,-4 0,0ZM0,0Q14,0 21,11L13,11L11,17Q8,6 0,0Z', colour);
const sash = (): string => limb('M15,-37L-16,-15', 4.5, RED, 1.8);

/**
 * The pole stands on the origin, so a turn tilts it about its foot. That foot, at y -56, is hidden
 * only because the drum is painted after the pennants.
 */
function pennant(x: number, turn: number, colour: string): string {
  return place(x, -56, solid('M0,-56L26,-46L0,-32Z', colour) + limb('M0,0V-58', 2.6, '#dba06a', 2), { turn });
}

export const drummer1 = mountainBoy('#5aa0e0', () => ({
  hair: topknot(),
  hat: headband('#fff6e2'),
  back: drum(35, -28, 21, RED),
  front: sash(),
  held: drumstick(5.5),
}));

/**
 * The drum's centre rises as its radius grows, which keeps its lower edge just above the ground:
 * -28 + 21 is -7, here -35 + 29 is -6, and on the last level -39 + 35 is -4.
 */
export const drummer2 = mountainBoy('#f0a83a', () => ({
  hair: topknot(),
  hat: headband(RED) + ball(-4, -89, 6, '#ffd23f'),
  dangle: piece(-37, -85, place(0, 0, ribbons(RED), { turn: 190 })),
  back: pennant(40, 4, '#ffd23f') + pennant(46, 28, '#57cf6c') + drum(42, -35, 29, RED),
  front: sash(),
  held: drumstick(8),
  mote: piece(60, -40, stroke('M-4,-9Q4,0 -4,9M3,-13Q13,0 3,13', '#fff1d0', 3)),
  fromBehind: { hat: headband(RED) },
}));

/** Just woken, and not pleased. */
function bearSpirit(): string {
  const paws = bothSides(ball(44, 22, 13, SPIRIT) + place(44, 23, pawPrint('#4fa8e8'), { scale: 0.8 }));
  const ears = bothSides(ball(27, -25, 11, SPIRIT) + fill(ellipse(27, -25, 5), '#4fa8e8'));
  const scowl = bothSides(speck('M8,-9L23,-15Q22,-3 8,-9Z', '#fff') + stroke('M6,-10L25,-18', colours.ink, 3.4));
  const muzzle =
    solid(ellipse(0, 5, 14, 11), '#eafcff') +
    fill(ellipse(0, 0, 5, 3.6), colours.ink) +
    stroke('M-6,10Q0,5 6,10', colours.ink, 2);
  // Painted from back to front: wisp, paws and ears lie under the head, scowl and muzzle on it.
  // The wisp's tip at (16, 70) comes to (48, -61) on the figure, inside the big drum, so the
  // spirit seems to rise out of it. Move the two together.
  return (
    solid('M-34,14H36C42,40 28,52 16,70C8,54 -42,56 -34,14Z', SPIRIT) +
    paws +
    ears +
    solid(ellipse(0, -3, 36, 29), SPIRIT) +
    scowl +
    muzzle
  );
}

export const drummer3 = mountainBoy('#e8503e', () => ({
  hair: topknot(),
  hat: headband('#ffd23f') + ball(-4, -89, 8, SPIRIT) + place(-4, -88.5, pawPrint('#2b6fc0'), { scale: 0.5 }),
  dangle: piece(-37, -85, place(0, 0, ribbons('#ffd23f'), { turn: 190 })),
  back: drum(44, -39, 35, '#ffb03a'),
  front: sash(),
  held: drumstick(10),
  companion: piece(32, -131, bearSpirit()),
  glow: piece(10, -98, halo('#59c8ff', 84)),
  mote: piece(62, -52, pawPrint(SPIRIT)),
  fromBehind: { hat: headband('#ffd23f') },
}));
