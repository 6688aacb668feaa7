/*
 * Builds three growing stages of one character. The shared gardener function fixes hair, face and
 * pose, so a stage differs in its pyjama colour and its outfit alone. The plant is a dangle piece
 * set at y -120, just above the pot's rim at -119, and its stem starts from that point. Leaves and
 * creepers joined before the pot are tucked behind it, while blossoms joined after it lie on its
 * front.
 */
import { fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { ellipse, roundRect } from '../../paths';
import { solid, toneOf } from '../../toon';
import { ball, halo, leaf, puffy } from '../../trinkets';
import type { Look, Outfit } from '../looks';

/** Forgot to take the flower pot off her head. What is in it grows with every level. */

const STEM = '#46b85a';
const PETAL = '#ff7fb0';

function gardener(pyjamas: string, outfit: () => Outfit): Look {
  const hair = toneOf('#8a5a3c');
  return {
    pyjamas: toneOf(pyjamas),
    pattern: 'dots',
    trim: '#fff1d0',
    head: { cut: 'bob', hair },
    face: { eyes: 'small', mouth: 'laugh', marks: 'freckles', sleep: 'smiling' },
    lying: 'onSide',
    outfit,
  };
}

function pot(colour: string): string {
  // Eight steps of 6 carry the zigzag from -24 to 24, past the pot's sides, which are about 21.6
  // from the middle at this height.
  const zigzag = stroke('M-24,-97l6,-5l6,5l6,-5l6,5l6,-5l6,5l6,-5l6,5', '#fff1d0', 2.4);
  return solid('M-25,-110H25L20,-91Q0,-86 -20,-91Z', colour, zigzag) + solid(roundRect(-29, -119, 58, 12, 4), colour);
}

/**
 * The body is painted last, so it hides the inner ends of spout and handle.
 */
function wateringCan(colour: string): string {
  return (
    limb('M-14,13L-28,0', 4.5, colour) +
    place(-30, -2, solid(ellipse(0, 0, 3.5, 7), '#fff1d0'), { turn: 42 }) +
    limb('M-11,6C-11,-6 7,-6 7,6', 3, colour) +
    solid(roundRect(-16, 4, 27, 19, 5), colour)
  );
}

function blossom(x: number, y: number, radius: number): string {
  return solid(puffy(x, y, radius, radius, 6), '#fff6fa') + fill(ellipse(x, y, radius / 2), '#ffc62e');
}

export const sprout1 = gardener('#a5dc5a', () => ({
  hat: pot('#e07a4a'),
  dangle: piece(0, -120, limb('M0,0V-10', 4, STEM) + leaf(0, -9, -62, 0.8) + leaf(0, -9, 56, 0.95)),
}));

export const sprout2 = gardener('#4fcf8a', () => {
  const bud = solid('M0,2C-14,0 -13,-14 -9,-20L-4,-13L0,-22L4,-13L9,-20C13,-14 14,0 0,2Z', PETAL);
  const creeper = limb('M24,-113C46,-114 54,-98 48,-84C43,-72 56,-66 57,-75', 3.5, STEM) + leaf(46, -104, 62, 0.65);
  // The bud is set at -1,-23, where the stem's path ends; move one and the other must follow.
  return {
    hat: creeper + leaf(-18, -114, -66, 1) + pot('#e07a4a'),
    dangle: piece(0, -120, leaf(1, -8, 64, 0.8) + limb('M0,0C5,-8 -5,-14 -1,-23', 4, STEM) + place(-1, -23, bud)),
    held: wateringCan('#6fd0ff'),
    mote: piece(44, -64, leaf(0, 8, 20, 0.55)),
  };
});

export const sprout3 = gardener('#ff9cc2', () => {
  const seeds =
    fill(ellipse(-4, -25, 1.7) + ellipse(4, -25, 1.7), '#85502a') + stroke('M-2.5,-21q2.5,2.5 5,0', '#85502a', 1.4);
  const flower = solid(puffy(0, -23, 20, 18, 8), PETAL) + ball(0, -23, 11, '#ffd23f') + seeds;
  const vine = 'M0,0C26,6 48,-4 50,-26C52,-44 66,-52 68,-64C69,-78 52,-78 53,-67';
  // Outer leaves come first, so the middle one lies on top. Adding 180 points them down: -58 gives
  // a leaf turned 122 at x 11.6, which starts on the right and leans right.
  const skirt = [-58, 58, -28, 28, 0].map((turn) => leaf(-turn / 5, -30, 180 + turn, 0.8)).join('');
  return {
    hair: limb('M-24,-104C-52,-108 -64,-90 -56,-74C-50,-62 -66,-56 -68,-66', 4, STEM) + leaf(-54, -94, -58, 0.7),
    hat:
      leaf(-16, -114, -68, 1.2) +
      leaf(16, -114, 68, 1.2) +
      pot('#ffc93a') +
      blossom(31, -84, 7) +
      blossom(-32, -86, 5.5),
    dangle: piece(0, -120, limb('M0,0V-10', 4, STEM) + flower),
    front: skirt,
    tail: piece(14, -18, leaf(34, -2, 130, 0.7) + leaf(52, -34, 78, 0.7) + limb(vine, 5, STEM) + blossom(48, -18, 6)),
    held: wateringCan('#ffc93a'),
    glow: piece(0, -92, halo('#b6ff8a', 88)),
    mote: piece(42, -116, leaf(0, 8, 20, 0.5, PETAL)),
    fromBehind: { clothes: skirt },
  };
});
