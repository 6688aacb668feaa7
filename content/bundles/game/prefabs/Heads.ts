import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { colours } from '../../../art/palette';
import {
  at,
  group,
  hidden,
  holding,
  picture,
  pin,
  pinToEdge,
  popping,
  row,
  sized,
  sliced,
  squashing,
  stretched,
  text,
} from '../../../kit';

const SLOTS = 6;

/** The code gives it its picture. */
const head = (name: string, size: number, width = size) =>
  squashing(
    group(
      name,
      [
        { name: 'icon', width: size, height: size, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
        hidden(sized('dead', 'game', 'hud/dead', size)),
        hidden(at(size * 0.3, size * 0.3, popping(picture('alarm', 'game', 'hud/alarm')))),
      ],
      width,
      size,
    ),
  );

/** The code puts it on the player's own head. */
const you = hidden(at(0, -29, text('labYou', '你', 'caption', { size: 25, colour: colours.coinGain })));

const sleepers = Array.from({ length: SLOTS }, (_, slot) => head(`_head${slot}`, 70, 60));

/** It lies over whatever is built below it. */
const count = group(
  'ghostCount',
  [
    { ...sliced('_pill', 'pill', 232, 58), scaleX: 0.62, scaleY: 0.62 },
    at(2, 0, text('labGhostCount', '噬眠人数：1', 'caption', { width: 134 })),
  ],
  140,
  30,
);

const ghost = holding(head('headGhost', 84), at(0, -42, text('labTips', '噬眠者', 'caption')), at(28, -48, count));

const place = (name: string, ...held: NodeData[]): NodeData => group(name, held, 84, 84);
const scaled = (scale: number, node: NodeData): NodeData => ({ ...node, scaleX: scale, scaleY: scale });

/**
 * Where no roommates need it, the ghost takes their corner, and where the clocks are a single line, the gap between the purse
 * and the roommates: it hides less of the room there.
 */
export default stretched(
  group('Heads', [
    pin({ right: 14, top: 92 }, row(sleepers, { name: 'heads', gap: 0 })),
    pin({ left: 6, top: 226 }, place('beside', ghost)),
    // Both side by side are no lower than the clocks: from a bed, ghosts are seen to come just below.
    pin({ right: 130, top: 82 }, scaled(0.75, place('corner'))),
    pin({ right: 8, top: 109 }, group('cornerCount', [], 140, 30)),
    // In the co-op room, where the pause button has a neighbour already.
    pin({ left: 164, top: 146 }, place('besideChat')),
    pin({ right: 425, top: 70 }, scaled(0.85, place('gap'))),
    // Where the clocks reach so far that they leave no room for a row beside them.
    pinToEdge({ left: 0, right: 0, top: 194 }, group('below', [])),
    you,
  ]),
);
