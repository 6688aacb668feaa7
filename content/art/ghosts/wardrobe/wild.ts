/*
 * Makes two ghosts with more than one layer to their heads: a plant with two flowers and a wolf in
 * a fleece. redFlower serves both blossoms; the first gets its face through the face field, the
 * second has eyes and mouth drawn into it and travels in tail. In body as in the single parts,
 * what is joined later lies on top.
 */
import { bothSides, fill, limb, place, stroke } from '../../draw';
import { piece } from '../../extras';
import { colours } from '../../palette';
import { ellipse } from '../../paths';
import { text } from '../../text';
import { solid, toneOf, toon } from '../../toon';
import { ball, halo, leaf, puffy, speck } from '../../trinkets';
import { eyes, mouth } from '../face';
import type { GhostKind } from '../kinds';

/** Ghosts that are alive, and have to be found first. */

const STEM = '#3fa860';

/** Around the origin, with room for a face in the middle. */
function redFlower(): string {
  // The foot lies 26 from the middle, beneath the face, and the tip at the full length. For 56 the
  // curves pull towards y -46, which is 10 short of the tip and rounds it.
  const petal = (colour: string, length: number) =>
    solid(`M-15,-26Q-19,${10 - length} 0,${-length}Q19,${10 - length} 15,-26Z`, colour);
  // Eight petals 45 degrees apart close the circle. The back ring starts at 22.5, half a step, so
  // its petals show in the gaps of the front one.
  const ring = (colour: string, length: number, first: number) =>
    Array.from({ length: 8 }, (_, i) => place(0, 0, petal(colour, length), { turn: first + i * 45 })).join('');
  return ring('#c41e48', 56, 22.5) + ring('#ff3a52', 54, 0) + toon(ellipse(0, 0, 35, 33), toneOf('#ffd9b0'));
}

/** Two red flowers on one stem, squabbling over the same dream. */
export function twinBloom(): GhostKind {
  const thorns = speck('M6,-40L20,-42L9,-30ZM-4,-30L-17,-28L-3,-20Z', '#ffe2b0');
  // The scales multiply: 0.85 here and 0.72 in tail leave the sister's eyes at about 0.61 of their
  // size, and her mouth, with another 0.75, at about 0.46.
  const sister = redFlower() + place(-2, -7, eyes(true) + place(0, 20, mouth(true), { scale: 0.75 }), { scale: 0.85 });
  const root = (x: number, path: string) => piece(x, -18, limb(path, 4.5, '#c9985e'));
  // The roots start at y -18, where the stem ends. The second stem ends 22 below the sister's
  // middle, and her face, about 24 high from there after scaling, covers that end.
  return {
    skin: toneOf(STEM),
    body: thorns + limb('M-14,-70C0,-52 6,-36 1,-18', 10, STEM) + place(-22, -98, redFlower()),
    tatters: [root(-1, 'M0,0C-8,10 -22,4 -26,16'), root(1, 'M0,0C4,8 -5,12 0,22'), root(3, 'M0,0C8,10 22,4 25,15')],
    hat: '',
    tail: piece(4, -32, limb('M0,0C24,-6 44,-24 46,-62', 8, STEM) + place(46, -84, sister, { scale: 0.72, turn: 14 })),
    face: { x: -23, y: -105, scale: 0.84 },
    shoulder: [4, -38],
    arms: { drawing: limb('M0,0V14', 5, STEM) + leaf(0, 10, 180, 1.4, '#57cf6c'), spread: 72 },
    glow: piece(0, -92, halo('#ff3a52', 100)),
    mote: piece(60, -60, leaf(0, 8, 30, 0.55, '#ff3a52')),
  };
}

/** The thousandth sheep that you count is a wolf. */
export function wolf(): GhostKind {
  const fur = toneOf('#8f96c0');
  const fleece = '#fffaf4';
  const ears = bothSides(
    solid('M14,-116Q28,-146 46,-152Q54,-126 40,-100Z', fur.base) + fill('M28,-118L42,-139Q45,-124 39,-112Z', '#ffb3c6'),
  );
  const head =
    'M0,-120C24,-120 38,-108 41,-92L53,-80L43,-77L49,-66L34,-62C24,-48 -24,-48 -34,-62L-49,-66L-43,-77L-53,-80L-41,-92C-38,-108 -24,-120 0,-120Z';
  const snout = solid('M-26,-66C-26,-84 18,-86 20,-66C20,-44 -26,-44 -26,-66Z', '#e4e4f5');
  const wool = toon(puffy(2, -52, 52, 34, 13), toneOf(fleece), {
    pattern: stroke('M-38,-40q2,8 10,5M28,-34q8,3 10,-5M36,-56q8,0 7,-8', '#cdbfe6', 2.4),
  });
  const horn = ball(23, -121, 9, '#ffd9a0') + stroke('M23,-121c3,-2 5,2 1,4c-7,2 -8,-8 0,-9', '#b9763f', 1.8);
  // The white reaches beyond the brush at the top and right, so only its jagged lower edge shows
  // as a border in the fur.
  const brush = solid(
    'M0,8C22,16 48,4 50,-24L45,-20C48,-32 42,-44 34,-50C32,-36 22,-34 19,-24L16,-29C14,-16 8,-10 0,-8Z',
    fur.base,
    fill('M10,-60H60V-26L44,-30L38,-24L32,-32L22,-28Z', '#fff'),
  );
  const paw = (x: number) => piece(x, -24, limb('M0,0V16', 11, fur.base) + stroke('M-2,17v4M3,17v4', colours.ink, 1.6));
  const moon = solid('M4,-17A17,17 0 1 0 17,6A13,13 0 0 1 4,-17Z', '#ffe68a');
  // The wool comes first and looks out from behind the head. Ears, head and snout are moved by -3
  // together, and hat repeats that -3 because it is a field apart. The disc and its character
  // likewise share -2, -29.
  return {
    skin: fur,
    body: wool + place(-3, 0, ears + toon(head, fur) + snout) + place(-2, -29, solid(ellipse(0, 0, 14), '#ffd23f')),
    tatters: [paw(-24), paw(26)],
    writing: piece(-2, -29, text(0, 7, '千', 19, { colour: colours.ink, line: 0 })),
    hat: place(-3, 0, bothSides(horn) + solid(puffy(0, -123, 17, 9, 8), fleece)),
    tail: piece(46, -44, brush),
    face: { x: -5, y: -91, scale: 0.9 },
    overFace: speck('M-14,-78Q-6,-83 2,-78Q0,-71 -6,-70Q-12,-71 -14,-78Z', '#3a2b52'),
    shoulder: [42, -56],
    arms: { scale: 0.8, spread: 40 },
    companion: piece(-72, -132, moon),
    glow: piece(0, -84, halo('#c9b8ff', 98)),
    mote: piece(60, -104, speck(puffy(0, 0, 6, 5, 6), fleece)),
  };
}
