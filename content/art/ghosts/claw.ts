import { LINE } from '../draw';
import type { Tone } from '../palette';
import { toon } from '../toon';

/** An arm that hangs down from its shoulder at the origin: a ragged sleeve with a clawed hand. */
export function claw(skin: Tone, line = LINE): string {
  const sleeve = 'M-12,2C-13,-13 13,-13 12,2C14,16 15,24 17,34C8,40 -8,40 -17,34C-15,24 -14,16 -12,2Z';
  const hand =
    'M-12,33C-15,44 -12,50 -8,54L-5,46C-3,52 -1,56 2,58L4,47C7,51 10,53 13,52C14,45 14,38 11,33C4,37 -5,37 -12,33Z';
  return (
    toon(sleeve, skin, { line, shadeEdge: 4 }) +
    toon(hand, { base: '#f4e6ff', shade: '#bda2e0' }, { line, shadeEdge: 2 })
  );
}
