import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  backdrop,
  button,
  closeButton,
  counter,
  grid,
  group,
  hidden,
  holding,
  level,
  looping,
  mainButton,
  pin,
  priceTag,
  sliced,
  squashing,
  stretched,
  swing,
  text,
  withParts,
} from '../../../kit';
import { drawn, filling } from '../../start/page/pieces';
import { floor, nightWindow, wallpaper } from '../../start/page/room';
import { stretchable } from './beds';

/** What the online rooms have in common: a dormitory in the evening, in which friends wait for each other. */

const BREATH = 1.6;

/** Its curtain rod is hidden by the board with the room's number. */
const WINDOW_Y = 308;

/** Wall, window and floor. They cover the menu, for the eye and for the finger. */
export function evening(floorLine: number): NodeData[] {
  const wall = withParts(stretched({ name: '_wall' }), filling('backdrop/wall'), { type: 'InputBlocker' });
  const lamplight = drawn('light/lamp', 0, -60, { scaleX: 26, scaleY: 20, opacity: 120 });
  const room = group('#room', [
    ...wallpaper(),
    { name: '_floor', scaleX: 1.35, scaleY: 1.7, children: floor() },
    { ...nightWindow(0, WINDOW_Y - floorLine), scaleX: 0.9, scaleY: 0.9 },
    looping(lamplight, swing('opacity', 120, 90, BREATH)),
  ]);
  return [wall, level('#ground', 0.5, [at(0, floorLine, room)])];
}

/** The way out, the keys, and the number that friends type. */
export function head(): NodeData[] {
  const copy = button('btnCopy', 'blue', '复制', { size: 'small', width: 118 });
  const board = holding(
    stretchable('#board', 'board', 480, 400),
    at(0, -152, text('labRoomId', '当前房号：208316', 'label', { size: 38, width: 400 })),
    at(290, -154, copy),
  );
  return [
    pin({ top: -186 }, board),
    pin({ left: 20, top: 20 }, closeButton()),
    pin({ left: 120, top: 27 }, counter('labPower', 'key', '3/5', { plus: 'btnAddPower', width: 190 })),
  ];
}

const MATCHING = '匹配中...';

/** Has a caption for each state of the room, of which the code shows one. */
function operation(): NodeData {
  const priced = (name: string, words: string): NodeData =>
    group(name, [
      at(0, 9, text('_label', words, 'label', { size: 58, width: 380 })),
      at(176, 56, priceTag('key', '-1', { name: '_price' })),
    ]);
  const letters = [...MATCHING].map((letter, i) =>
    at((i - (MATCHING.length - 1) / 2) * 52, 0, text(`_letter${i}`, letter, 'label', { size: 54 })),
  );
  return {
    ...mainButton('btnOp', ''),
    children: [
      hidden(priced('matchIcon', '开始匹配')),
      hidden(at(0, 9, group('matchingIcon', letters))),
      priced('startIcon', '开始游戏'),
    ],
  };
}

/** Below the beds: what happens next, the main button, and the other ways. A third one stands in the middle. */
export function foot(between?: NodeData): NodeData[] {
  const [width, x] = between ? [202, 238] : [300, 166];
  const line = (name: string, words: string): NodeData =>
    pin({ bottom: 250 }, text(name, words, 'label', { size: 26, width: 640 }));
  const below = (side: number, node: NodeData): NodeData => pin({ bottom: 18 }, at(side, 0, node));
  return [
    line('labNext', '随时能开始，就等你关灯'),
    hidden(line('inviteHint', '游戏匹配中无法邀请好友')),
    pin({ bottom: 114 }, operation()),
    below(-x, button('btnJoin', 'purple', '换房间', { icon: 'house', width })),
    ...(between ? [below(0, between)] : []),
    below(x, button('btnChat', 'blue', '喊话', { icon: 'speech', width })),
  ];
}

/** Takes the player to the other side. The code gives it the other colour. */
export const sideSwitch = (words: string): NodeData =>
  button('btnSwitch', 'red', words, { icon: 'swap', labelName: 'labBtnSwitch', width: 262 });

const LINE_WIDTH = { 1: 420, 2: 306, 3: 214 };

/**
 * What one can say, above the button that opens it. The code shows as many of the places as there are lines, and the box
 * is as high as these; a tap beside it closes it.
 */
export function chat(columns: keyof typeof LINE_WIDTH = 2, places = 12): NodeData {
  const width = LINE_WIDTH[columns];
  const line = text('_lab', '救命！', 'name', { size: 27, width: width - 30 });
  const item = squashing(holding(sliced('item', 'card', width, 82), at(0, 3, line)));
  const items = Array.from({ length: places }, () => item);
  const lines = { ...grid(columns, items, { name: 'chatcontent', gap: 6 }), width: columns * (width + 6) - 6 };
  const box = { ...sliced('chatBox', 'panel', lines.width + 48, 140, { children: [lines] }), anchorY: 0 };
  const growing = { type: 'Layout', direction: 'column', paddingTop: 22, paddingBottom: 40, fit: true };
  const above = pin({ bottom: 108 }, withParts(box, growing, { type: 'InputBlocker' }));
  return hidden(holding(backdrop('chat'), above));
}
