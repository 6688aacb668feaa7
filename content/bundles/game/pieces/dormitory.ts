import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  backdrop,
  button,
  closeButton,
  counter,
  frame,
  group,
  hidden,
  holding,
  level,
  list,
  looping,
  mainButton,
  picture,
  pin,
  plainPanel,
  priceTag,
  sized,
  sliced,
  squashing,
  stretched,
  swing,
  tag,
  text,
  withParts,
} from '../../../kit';
import type { Look } from '../../../kit/nodes';
import { drawn, filling } from '../../start/page/pieces';
import { floor, nightWindow, wallpaper } from '../../start/page/room';

/** What the rooms have in common in which friends wait for each other: a dormitory in the evening. */

const BREATH = 1.6;
const CARD = { width: 190, height: 54 };

const own = (path: string, look: Look = {}): NodeData => picture(`_${path}`, 'game', `rooms/${path}`, look);

const scaled = (scale: number): Look => ({ scaleX: scale, scaleY: scale });

/** A picture of the rooms whose edges keep their size. */
const stretchable = (name: string, path: string, width: number, height: number): NodeData => ({
  name,
  width,
  height,
  parts: [{ type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('game', `rooms/${path}`) }],
});

/** Wall, window and floor. They cover the menu, for the eye and for the finger. */
export function evening(floorLine: number): NodeData[] {
  const wall = withParts(stretched({ name: '_wall' }), filling('backdrop/wall'), { type: 'InputBlocker' });
  const room = group('#room', [
    ...wallpaper(),
    { name: '_floor', ...scaled(1.35), children: floor() },
    at(0, 236, { ...nightWindow(0, 0), ...scaled(0.9) }),
    looping(drawn('light/lamp', 0, -60, { scaleX: 26, scaleY: 20, opacity: 120 }), swing('opacity', 120, 90, BREATH)),
  ]);
  return [wall, level('#ground', 0.5, [at(0, floorLine, room)])];
}

/** Somebody's place: whoever sits there stands between the two halves of the bed. */
interface Bed {
  readonly back: NodeData;
  readonly front: NodeData;
  /** Where the figure's feet are, hidden under the blanket. */
  readonly seat: { readonly x: number; readonly y: number; readonly scale: number };
  readonly width: number;
  /** The one who is shown here as a sample. */
  readonly sample: { readonly res: string; readonly name: string };
  readonly cardY?: number;
  readonly canBeKicked?: boolean;
}

/** "icon" is the portrait on the card, "figure" the whole skin in the bed. */
export function bedSlot(index: number, bed: Bed): NodeData {
  const { back, front, seat, width, sample, cardY = -12, canBeKicked = true } = bed;
  const figure = {
    ...picture('figure', 'dialog', `role/${sample.res}`),
    ...at(seat.x, seat.y, { name: 'figure' }),
    ...scaled(seat.scale),
    anchorY: 0.05,
  };
  const card = holding(
    stretchable('card', 'card', CARD.width, CARD.height),
    at(30 - CARD.width / 2, 3, sized('icon', 'game', `head/${sample.res}`, 46)),
    at(24, 3, text('labName', sample.name, 'name', { size: 23, width: CARD.width - 68 })),
  );
  const plus = hidden(at(seat.x, seat.y + 90, { ...picture('imgAdd', 'common', 'mark/plus'), ...scaled(1.8) }));
  const invite = hidden(
    holding(
      sliced('sprInvite', 'button/blue', CARD.width - 20, 62),
      text('_label', '邀请好友', 'caption', { size: 24, width: CARD.width - 50 }),
    ),
  );
  const kick = at(
    width / 2 - 26,
    150,
    squashing(group('_btnRemove', [sized('_cross', 'common', 'round/close', 52)], 68, 68)),
  );
  return squashing(
    group(
      `_head${index}`,
      [back, figure, front, plus, at(0, cardY, card), at(0, cardY, invite), ...(canBeKicked ? [kick] : [])],
      width,
      220,
    ),
  );
}

/** Marks whoever may start the game. */
export const ownerMark = (x: number, y: number): NodeData => at(x, y, tag('房主', 'orange', { name: 'houseOwner' }));

const BLANKETS = ['me', 'rose', 'mint', 'sun', 'plum', 'coral'] as const;

/** A bed seen from its foot. */
export const bunk = (colour: number, scale = 1): Pick<Bed, 'back' | 'front' | 'seat' | 'width'> => ({
  back: picture('_bed', 'home', 'room/headboard', scaled(0.72 * scale)),
  front: own(`blanket/${BLANKETS[colour % BLANKETS.length]}`, scaled(scale)),
  seat: { x: 0, y: 52 * scale, scale: 1.06 * scale },
  width: 300 * scale,
});

export const lair = (scale = 1): Pick<Bed, 'back' | 'front' | 'seat' | 'width'> => ({
  back: own('lair', scaled(scale)),
  front: own('lair/blanket', scaled(scale)),
  seat: { x: 0, y: 60 * scale, scale: 1.1 * scale },
  width: 300 * scale,
});

export const duelBed = (colour: 'blue' | 'red'): Pick<Bed, 'back' | 'front' | 'seat' | 'width'> => {
  const side = colour === 'blue' ? 1 : -1;
  return {
    back: own('duel/bed', { scaleX: side }),
    front: own(`duel/${colour}`, { scaleX: side }),
    seat: { x: -58 * side, y: 46, scale: 1.16 },
    width: 330,
  };
};

/** The way out, the keys, and the number that friends type. */
export const head = (): NodeData[] => [
  pin({ left: 20, top: 20 }, closeButton()),
  pin({ left: 120, top: 27 }, counter('labPower', 'key', '3/5', { plus: 'btnAddPower', width: 190 })),
  pin(
    { top: 96 },
    holding(
      stretchable('#board', 'board', 470, 132),
      at(0, -18, text('labRoomId', '当前房号：208316', 'label', { size: 38, width: 390 })),
      at(300, -18, squashing(holding(sized('btnCopy', 'common', 'round/blue', 84), text('_label', '复制', 'caption')))),
    ),
  ),
];

const WAITING = '匹配中...';

/** Below the beds: what happens next, the main button, and the rest. */
export function foot(extra?: NodeData): NodeData[] {
  const width = extra ? 210 : 300;
  const price = (): NodeData => at(176, 56, priceTag('key', '-1'));
  const caption = (name: string, words: string): NodeData =>
    group(name, [at(0, 9, text('_label', words, 'label', { size: 58, width: 380 })), price()]);
  const letters = [...WAITING].map((letter, i) =>
    at((i - (WAITING.length - 1) / 2) * 50, 0, text(`_letter${i}`, letter, 'label', { size: 50 })),
  );
  const main = mainButton('btnOp', '');
  const operation = {
    ...main,
    children: [
      hidden(caption('matchIcon', '开始匹配')),
      hidden(at(0, 9, group('matchingIcon', letters))),
      caption('startIcon', '开始游戏'),
    ],
  };
  return [
    pin({ bottom: 262 }, text('labNext', '人到齐了，房主来关灯', 'label', { size: 27, width: 640 })),
    pin({ bottom: 262 }, hidden(text('inviteHint', '游戏匹配中无法邀请好友', 'label', { size: 27, width: 640 }))),
    pin({ bottom: 124 }, operation),
    pin({ bottom: 20 }, at(extra ? -236 : -170, 0, button('btnJoin', 'purple', '换房间', { icon: 'house', width }))),
    pin({ bottom: 20 }, at(extra ? 236 : 170, 0, button('btnChat', 'blue', '喊话', { icon: 'speech', width }))),
    ...(extra ? [pin({ bottom: 20 }, extra)] : []),
  ];
}

/** Takes the player to the other side. The code gives it the other colour. */
export const sideSwitch = (words: string): NodeData =>
  button('btnSwitch', 'red', words, { labelName: 'labBtnSwitch', width: 248 });

/** What one can say. A tap beside the box closes it. */
export function chat(): NodeData {
  const item = squashing(
    holding(sliced('item', 'card', 290, 78), text('_lab', '救命！', 'name', { size: 25, width: 250 })),
  );
  const box = {
    ...plainPanel(640, 520, [at(0, 0, list('chatcontent', 610, 490, [item], { columns: 2, gap: 10 }))], 'chatBox'),
  };
  return hidden(stretched({ ...group('chat', [backdrop(), at(0, -120, box)], 720, 1280) }));
}
