/*
 * Builds the cat and the dog as jointed puppets that idle, trot and do a job, and three scenes in
 * which two pets play together. The single pets share idle and move and differ in their look,
 * their prop and their interaction. The scenes are simple effects instead: each pet is one
 * drawing, and pair adds the shadows and a common length to the bits it is given.
 */
import type { AnimationData, Key } from '../../../../../src/engine/skeleton/SkeletonData';
import { place } from '../../../../art/draw';
import * as art from '../../../../art/pets/pets';
import { coin } from '../../../../art/things/coin';
import { type Bit, effect } from '../../../../kit/skeleton/effect';
import { moments, rhythm, springy } from '../../../../kit/skeleton/keys';
import { edged, type Puppet } from '../../../../kit/skeleton/puppet';

/**
 * All swings fit a whole number of times into 2.4 seconds, so the end meets the start. The eyes
 * close once, around 1.57 s. The cat's supervising spreads these bones, so its length has to stay
 * 2.4 seconds too.
 */
const idle: AnimationData = {
  seconds: 2.4,
  bones: {
    body: springy(rhythm(2.4, 2).swing(0.98, 1.03)),
    head: { angle: rhythm(2.4, 1).swing(-4, 4) },
    tail: { angle: rhythm(2.4, 4).swing(-10, 12) },
    eyes: { scaleY: moments(1.5, 1.57, 1.68)(1, 0.1, 1) },
  },
};

const trot = rhythm(0.36, 1);
/**
 * The paws swing in opposite directions over the same range, which makes the steps alternate, and
 * the body hops once per stride.
 */
const move: AnimationData = {
  seconds: 0.36,
  bones: {
    body: { y: trot.hop(0, 9), angle: trot.swing(7, -7, 0.75) },
    head: { angle: trot.swing(4, -4) },
    tail: { angle: trot.swing(-18, 10, 0.2) },
    frontPaw: { angle: trot.swing(25, -45) },
    hindPaw: { angle: trot.swing(-25, 45) },
  },
};

/** The dog scrabbles until a coin jumps out, and beams. */
const dig = moments(0, 0.2, 1.1, 1.35, 2.2, 2.4);
/**
 * The front paw scratches seven times in the first 1.2 seconds. The coin appears at 1.1 s, when
 * the body begins to rear back, climbs to 78 by 1.5 s and shrinks away between 1.75 and 1.95 s
 * while it falls. The happy eyes replace the usual ones for the whole animation.
 */
const digging: AnimationData = {
  seconds: 2.4,
  bones: {
    body: { angle: dig(0, 14, 14, -8, -4, 0), y: dig(0, 2, 2, 5, 0, 0) },
    head: { angle: dig(0, 8, 8, -10, -6, 0) },
    tail: { angle: rhythm(2.4, 10).swing(-16, 16) },
    frontPaw: { angle: rhythm(1.2, 7).swing(0, -60) },
    prop: {
      x: -34,
      y: [
        [1.1, 0],
        [1.5, 78, 'quadOut'],
        [1.9, 40, 'quadIn'],
      ],
      scale: moments(1.1, 1.25, 1.75, 1.95)(0, 1, 1, 0),
    },
  },
  slots: { eyes: { picture: 'happyEyes' } },
};

/** The cat waves the cannons on, nods, and takes a break. */
const supervising: AnimationData = {
  seconds: 2.4,
  bones: {
    ...idle.bones,
    head: { angle: moments(0, 0.3, 0.6, 0.9, 1.2, 2.4)(0, 7, -3, 7, -3, 0) },
    frontPaw: { x: -14, y: 8, angle: -70 },
    prop: { x: -32, y: 16, angle: rhythm(1.2, 3).swing(14, 48) },
  },
};

/** Its second skin has the thing that it works with. */
function pet(name: string, look: art.PetLook, prop: string, interaction: AnimationData): Puppet {
  // Each name serves as joint, slot, part and key of the look, so a new piece needs an entry in
  // all of them. The slots keep this order, after the shadow and before eyes and prop.
  const pieces = ['tail', 'hindPaw', 'frontPaw', 'body', 'head'] as const;
  // The prop hangs on no other joint, so the dog's coin does not tilt with the digging body. Both
  // pairs of eyes belong to the slot eyes, which lets an animation swap them.
  return {
    bundle: 'spine',
    folder: `pets/${name}`,
    reach: 66,
    mix: 0.12,
    joints: {
      ground: { at: [0, 0] },
      body: { at: [4, -14] },
      tail: { parent: 'body', at: [24, -24] },
      hindPaw: { parent: 'body', at: [17, -13] },
      frontPaw: { parent: 'body', at: [-5, -13] },
      head: { parent: 'body', at: [-10, -30] },
      eyes: { parent: 'head', at: art.FACE },
      prop: { at: [0, 0] },
    },
    slots: [
      { name: 'shadow', bone: 'ground', picture: 'shadow' },
      ...[...pieces, 'eyes', 'prop'].map((piece) => ({ name: piece, bone: piece, picture: piece })),
    ],
    parts: {
      ...Object.fromEntries(pieces.map((piece) => [piece, edged(piece, look[piece])])),
      shadow: { drawing: art.petShadow() },
      eyes: { on: 'eyes', drawing: look.eyes },
      happyEyes: { on: 'eyes', drawing: look.happyEyes },
      prop: { drawing: prop },
    },
    costumes: { skin1: { parts: { prop: { drawing: '' } } }, skin2: { parts: {} } },
    animations: { idle, move, interaction },
  };
}

export const dog = pet('dog', art.dog, place(0, 0, coin(), { scale: 0.6 }), digging);
export const cat = pet('cat', art.cat, art.flag(), supervising);

/**
 * One round of play for every pair. The swings below fit into it once, twice or six times, and two
 * hearts of 0.8 seconds fill it.
 */
const PLAY_SECONDS = 1.6;
const once = rhythm(PLAY_SECONDS, 1);
const twice = rhythm(PLAY_SECONDS, 2);

/** Two pets that face each other over two cells, and the toy between them. */
function pair(name: string, looks: [art.PetLook, art.PetLook], toy: string, bits: [Bit, Bit, ...Bit[]]): Puppet {
  // The first two bits have to be the pets, since their x, moving or fixed, is given to the
  // shadows as well. The shadows come first in the list, before the pets.
  const shadows = bits.slice(0, 2).map(({ x }) => ({ shows: 'shadow', x }));
  return effect(name, {
    drawings: {
      left: art.playfulPet(looks[0], 'right'),
      right: art.playfulPet(looks[1], 'left'),
      shadow: art.petShadow(),
      toy,
    },
    reach: 92,
    rare: true,
    animation: '1',
    seconds: PLAY_SECONDS,
    bits: [...shadows, ...bits],
  });
}

/** A tug of war for a sleeper's sock. */
export const dogAndDog = pair('dogAndDog', [art.dog, art.dog], art.sock(), [
  { shows: 'left', x: once.swing(-62, -38), angle: once.swing(12, -4) },
  { shows: 'right', x: once.swing(38, 62), angle: once.swing(4, -12) },
  { shows: 'toy', x: once.swing(-16, 16), y: 33, angle: rhythm(PLAY_SECONDS, 6).swing(-4, 4) },
]);

/**
 * A jump of 14 with its top at the given time. The left pet meets the ball at 0 s, which is also
 * the end of the round, so it takes header(0) and header(1.6): one jump split over the seam. The
 * right pet jumps at 0.8 s, when the ball has crossed to 44.
 */
const header = (time: number): Key[] => moments(time - 0.2, time, time + 0.2)(0, 14, 0);

/** They head a ball of wool to and fro. */
export const dogAndCat = pair('dogAndCat', [art.dog, art.cat], art.yarn(), [
  { shows: 'left', x: -54, y: [...header(0), ...header(PLAY_SECONDS)], angle: once.swing(10, 0) },
  { shows: 'right', x: 54, y: header(PLAY_SECONDS / 2), angle: once.swing(0, -10) },
  { shows: 'toy', x: once.swing(-44, 44), y: twice.hop(98, 140), angle: once.swing(0, -300) },
]);

/**
 * The heart has scale 0 at both ends, so nobody sees it jump back to its start. The second one
 * begins at 0.8 s, exactly when the first is gone.
 */
const rise = (from: number, x: number): Bit => ({
  shows: 'toy',
  x: moments(from, from + 0.8)(0, x),
  y: moments(from, from + 0.8)(74, 128),
  scale: moments(from, from + 0.2, from + 0.6, from + 0.8)(0, 1, 1, 0),
});

/** Off duty, they rub cheeks. */
export const catAndCat = pair('catAndCat', [art.cat, art.cat], art.heart(), [
  { shows: 'left', x: twice.swing(-46, -35), angle: twice.swing(3, -7) },
  { shows: 'right', x: twice.swing(46, 35), angle: twice.swing(-3, 7) },
  rise(0, -14),
  rise(0.8, 14),
]);
