import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { MYINDEX } from '../../../../src/foundation/define/GameDefine';
import {
  at,
  closeButton,
  frame,
  group,
  holding,
  icon,
  looping,
  namePlate,
  picture,
  pin,
  popping,
  sliced,
  stretched,
  swing,
  text,
  withParts,
} from '../../../kit';
import type { Look } from '../../../kit/nodes';
import { drawn, filling } from '../../start/page/pieces';

/** What the two matching screens have in common: the house at night, with a window for each sleeper. */

export const RIDGE = 284;
export const BUTTONS_Y = -478;
const LAWN_Y = -374;
const FLOORS = [38, -212];
/** As far as the widest and the longest screen reach. */
const REACH = { width: 1400, down: 700 };
/** What grows on the lawn, how far from the middle, how far before the house, and its size. */
const GARDEN = [
  ['tuft', -306, 78, 0.9],
  ['toadstool', 300, 92, 0.8],
  ['toadstool', 338, 112, 0.6],
  ['tuft', 262, 176, -1],
  ['toadstool', -320, 214, 0.9],
  ['tuft', -266, 318, 1.1],
  ['toadstool', 246, 326, 1.1],
  ['toadstool', 296, 352, -0.8],
  ['tuft', -196, 392, -1.2],
  ['tuft', 330, 408, 1.2],
  ['tuft', -420, 150, 1],
  ['toadstool', 424, 240, 1],
] as const;
/** The portraits' feet are this share of their height above their lower edge. */
const FOOT = 0.05;

export const piece = (path: string, x: number, y: number, look: Look = {}): NodeData =>
  picture(`_${path}`, 'dialog', `house/${path}`, { x, y, ...look });

const stretchedPiece = (path: string, y: number, width: number, height: number): NodeData =>
  withParts(
    { name: `_${path}`, y, width, height },
    { type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('dialog', `house/${path}`) },
  );

/** Where the code puts a portrait. It springs up when it shows. */
export const figure = (name: string, scale: number): NodeData =>
  popping({ name, anchorY: FOOT, scaleX: scale, scaleY: scale, parts: [{ type: 'Sprite' }] }, 0, 0.4);

function stars(): NodeData[] {
  return Array.from({ length: 26 }, (_, i) => {
    const star = drawn('window/star', ((i * 397) % 1100) - 550, 250 + ((i * 173) % 560));
    return looping(star, swing('scale', 1, 0.35, 0.9 + (i % 5) * 0.2));
  });
}

/** An empty room shows its shutters, which lie behind the slot. */
function room(slot: number, x: number, y: number): NodeData {
  const window = group(`role${slot}`, [
    piece('window', 0, 0),
    at(0, -88, figure(`icon${slot}`, 0.8)),
    { ...piece('curtains', 0, 0), name: `imgNo${slot}` },
    piece('sill', 0, -98),
    at(0, -128, namePlate('?????', 168, { labelName: `labName${slot}` })),
  ]);
  const own =
    slot === MYINDEX + 1 ? [looping({ ...piece('pointer', 0, 0), name: 'trangle' }, swing('y', 108, 118, 0.5))] : [];
  return at(x, y, group('#room', [piece('shutters', 0, 0), piece('sill', 0, -98), window, ...own]));
}

/** Lawn with a way to the house, which comes nearer and so grows. Most phones show it behind the buttons, long ones also below. */
function frontGarden(): NodeData[] {
  const way = Array.from({ length: 9 }, (_, i) =>
    piece('stone', i % 2 ? 16 : -12, LAWN_Y - 26 - 41 * i - 2.2 * i * i, {
      scaleX: 0.7 + 0.08 * i,
      scaleY: 0.56 + 0.08 * i,
    }),
  );
  const growing = GARDEN.map(([plant, x, down, scale]) =>
    piece(plant, x, LAWN_Y - down, { scaleX: scale, scaleY: Math.abs(scale) }),
  );
  return [{ ...stretchedPiece('lawn', LAWN_Y, REACH.width, REACH.down), anchorY: 1 }, ...way, ...growing];
}

/** `columns` are the places of a floor's windows; `onRoof` stands before the moon. */
export function house(columns: readonly number[], onRoof: readonly NodeData[]): NodeData[] {
  const sky = withParts(stretched({ name: '_sky' }), filling('backdrop/wall'), { type: 'InputBlocker' });
  const bricks = Array.from({ length: 40 }, (_, i) =>
    piece('brick', ((i * 237) % 560) - 280, ((i * 4) % 15) * 32 - 336),
  );
  const rooms = FLOORS.flatMap((y, floor) => columns.map((x, i) => room(floor * columns.length + i + 1, x, y)));
  return [
    sky,
    group('_stars', stars()),
    piece('moon', 0, RIDGE + 130),
    ...frontGarden(),
    stretchedPiece('wall', -110, 640, 560),
    group('_bricks', bricks),
    piece('roof', 0, RIDGE - 34),
    piece('hedge', -330, LAWN_Y + 4),
    piece('hedge', 330, LAWN_Y + 4, { scaleX: -1 }),
    ...rooms,
    ...onRoof,
  ];
}

/** The way back, and the seconds that the player has waited. */
export const corner = (): NodeData[] => [
  pin({ left: 20, top: 20 }, closeButton()),
  pin(
    { left: 116, top: 36 },
    holding(
      sliced('#clock', 'tag/price', 136, 52),
      at(-40, 2, icon('clock', 44)),
      at(18, 0, text('labTime', '0s', 'label', { width: 76 })),
    ),
  ),
];
