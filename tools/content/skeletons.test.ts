/*
 * Takes one skeleton that has no faults, replaces part of it for each case, and expects the exact
 * message. Since the whole text is compared, a case also fails when a second fault is told along
 * with the first.
 */
import { expect, test } from 'vitest';
import { checkSkeleton } from './skeletons';

const frame = { asset: 'frame', bundle: 'spine', path: 'head' };
/**
 * Only the skin "whole" has the picture that the slot shows, and "bare" comes before it: one skin
 * that has it is enough. A change replaces a whole field, so a case with `slots` has none of these
 * slots left.
 */
const sound = {
  bones: [{ name: 'neck' }],
  slots: [{ name: 'head', bone: 'neck', picture: 'head' }],
  skins: { bare: { pictures: {} }, whole: { pictures: { head: { frame } } } },
  animations: {},
};
/**
 * The length of 1 s keeps the other cases free of a fault in `seconds`; a case can still override
 * it, as the one with 0 does.
 */
const nod = (animation: object): object => ({ animations: { nod: { seconds: 1, ...animation } } });

// biome-ignore format: a case a line.
const faults: [change: object, told: string][] = [
  [{ skins: {} }, 'it needs bones, slots, animations and a skin'],
  [{ bones: [{ name: 'neck', parent: 'back' }, { name: 'back' }] }, 'bone "neck": there is no bone "back" before it'],
  [{ bones: [{ name: 'neck' }, { name: 'neck' }] }, 'there are two bones "neck"'],
  [{ slots: [{ name: 'head', bone: 'nek' }] }, 'slot "head": there is no bone "nek"'],
  [{ slots: [{ name: 'head', bone: 'neck', picture: 'hed' }] }, 'slot "head": there is no picture "hed"'],
  [{ skins: { a: { pictures: { head: { frame: 'head' } } } } }, 'skin "a": picture "head" has no frame'],
  [{ skins: { a: { ...sound.skins.whole, bones: { tail: {} } } } }, 'skin "a": there is no bone "tail"'],
  [nod({ seconds: 0 }), 'animation "nod": it needs its length in seconds'],
  [nod({ bones: { tail: { x: 1 } } }), 'animation "nod": there is no bone "tail"'],
  [nod({ slots: { hat: {} } }), 'animation "nod": there is no slot "hat"'],
  [nod({ bones: { neck: { turn: 1 } } }), 'animation "nod": bone "neck" has no "turn", only x, y, angle, scale, scaleX, scaleY'],
  [nod({ bones: { neck: { x: [[1, 0], [0.5, 0]] } } }), 'animation "nod": x of "neck": the key at 0.5 s comes after the one at 1 s'],
  [nod({ bones: { neck: { x: [[0, Number.NaN]] } } }), 'animation "nod": x of "neck": NaN is no number'],
  [nod({ bones: { neck: { x: [0, 5] } } }), 'animation "nod": x of "neck": 0 is no [time, value]'],
  [nod({ bones: { neck: { x: [[0, 1, 'soft']] } } }), 'animation "nod": x of "neck": there is no curve "soft"'],
  [nod({ slots: { head: { opacity: [] } } }), 'animation "nod": opacity of "head": there are no keys'],
  [nod({ slots: { head: { picture: [[0, null], [1, 'hed']] } } }), 'animation "nod": picture of "head": there is no picture "hed"'],
];

test.each(faults)('%#: a fault is told with its place', (change, told) => {
  // Given an error, `toThrow` compares its whole message, where a string would only have to be
  // contained in it.
  expect(() => checkSkeleton('doll', { ...sound, ...change })).toThrow(new Error(`skeleton "doll": ${told}`));
});
