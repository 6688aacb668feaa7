/*
 * Describes one character whose outfit method draws a tall hat, a shawl, a ladle and a steaming
 * pot that stands beside her. The parts are SVG strings joined back to front, and the pot is a
 * companion piece with coordinates of its own.
 */
import { fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { ellipse, roundRect } from '../../paths';
import { solid, toneOf } from '../../toon';
import { MOON, sparkle, speck } from '../../trinkets';
import type { Look } from '../looks';
import { SKINS } from '../skin';

/** Sells soup by night, from one pot, and can't remember what went in. */
export const witch: Look = {
  pyjamas: toneOf('#6a45c9'),
  pattern: 'stars',
  trim: '#ffd23f',
  head: { cut: 'bob', hair: toneOf('#c9bfe6') },
  skin: SKINS.pale,
  face: { eyes: 'keen', iris: '#4fae5a', brows: 'raised', mouth: 'smirk', marks: 'mole' },
  // Uses steamOver, a constant set further down, so this must not be called until the module has
  // finished loading.
  outfit() {
    const cloth = '#4b2f9e';
    const cone =
      'M-33,-92C-26,-122 -16,-146 6,-160C18,-168 36,-166 50,-152C36,-152 30,-146 30,-136C32,-122 34,-108 36,-92Z';
    const patch = place(
      12,
      -126,
      solid(roundRect(-9, -8, 18, 16, 3), '#57cf6c', stroke('M-5,0H5M0,-4V4', '#fff', 1.6)),
      {
        turn: -14,
      },
    );
    const brim = 'M-62,-84C-58,-98 -34,-100 0,-100C34,-100 60,-98 64,-82C44,-74 24,-86 0,-86C-24,-86 -44,-76 -62,-84Z';
    const ribbon = solid('M-34,-101Q0,-110 36,-101L37,-91Q0,-99 -35,-91Z', '#ffb03a');
    const pot =
      steamOver(0, -34) +
      solid('M-21,-18C-32,12 -16,22 0,22C16,22 32,12 21,-18Z', '#45456b') +
      solid(ellipse(0, -18, 23, 6.5), '#57cf6c') +
      fill(ellipse(-7, -19, 3) + ellipse(6, -17, 2.2), '#d5ffdc');
    const ladle = limb('M0,8L-8,-34', 4.5, '#b9763f') + solid('M-19,-38H3Q2,-25 -8,-25Q-18,-25 -19,-38Z', '#aebbe0');
    const shawl = solid('M-25,-38Q0,-24 25,-38L30,-24Q0,-10 -30,-24Z', '#57cf6c');
    // The brim is painted last to cover the lower edges of cone and ribbon. Thread and moon share
    // one piece that starts at the hat's tip, so they stay together.
    return {
      hat:
        solid(cone, cloth, stroke('M-8,-116C0,-122 10,-124 20,-120', '#8468dc', 2.6)) +
        patch +
        ribbon +
        solid(brim, cloth),
      dangle: piece(50, -152, limb('M0,0L2,14', 2, '#ffd23f', 1.4) + place(3, 22, speck(MOON, '#fff3a8'))),
      front: shawl,
      held: ladle,
      companion: piece(58, -26, pot),
      mote: piece(50, -66, sparkle('#a8f2b2')),
      fromBehind: { clothes: shawl },
    };
  },
};

/**
 * The t command mirrors the first curve's control point, so the wisp bends left, then right. It
 * rises 20 in all: from -34 to -54 over the pot.
 */
const steamOver = (x: number, y: number): string => limb(`M${x},${y}q-6,-6 0,-11t0,-9`, 3, '#d5ffdc', 1.4);
