import { LINE, limb } from '../draw';
import type { Tone } from '../palette';
import { toon } from '../toon';

const SILVER = { base: '#dfe4f7', shade: '#9aa3cc', light: '#fff' };

const CUTLERY = {
  fork: 'M-3,16V-20C-10,-22 -12,-26 -12,-32V-50H-7V-33H-2.5V-51H2.5V-33H7V-50H12V-32C12,-26 10,-22 3,-20V16Z',
  spoon: 'M-3,16V-20C-16,-26 -14,-52 0,-52C14,-52 16,-26 3,-20V16Z',
};

/** An arm that hangs down from its shoulder at the origin: a ragged sleeve with a clawed hand. */
export function claw(skin: Tone, line = LINE): string {
  const sleeve = 'M-12,2C-13,-13 13,-13 12,2C14,16 15,24 17,34C8,40 -8,40 -17,34C-15,24 -14,16 -12,2Z';
  return toon(sleeve, skin, { line, shadeEdge: 4 }) + hand(line);
}

/** A clawed hand on a string, a wire or a noodle, for things that have no sleeves. */
export function thinArm(colour: string, path = 'M0,0Q-7,18 0,36'): string {
  return limb(path, 6, colour) + hand(LINE);
}

function hand(line: number): string {
  const path =
    'M-12,33C-15,44 -12,50 -8,54L-5,46C-3,52 -1,56 2,58L4,47C7,51 10,53 13,52C14,45 14,38 11,33C4,37 -5,37 -12,33Z';
  return toon(path, { base: '#f4e6ff', shade: '#bda2e0' }, { line, shadeEdge: 2 });
}

/** What a dream is eaten with. It is gripped at the origin. */
export function cutlery(kind: 'fork' | 'spoon'): string {
  return toon(CUTLERY[kind], SILVER, { line: 2, shadeEdge: 2, lightEdge: 2 });
}
