/*
 * Lays out the dialog for typing a six-digit room number: a row of boxes for the digits, a keypad
 * and a paste button. The join button stands below the panel, on the screen itself.
 */
import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import {
  at,
  button,
  grid,
  holding,
  mainButton,
  panel,
  popping,
  row,
  screen,
  sliced,
  squashing,
  text,
} from '../../../../../kit';

/**
 * Three keys and two gaps of 10 take 578 of the panel's 640.
 */
const KEY = { width: 186, height: 108 };

/**
 * Box names count from 1, so index 0 gives num1 with the sample digit 2. An index past the sample
 * leaves the box empty.
 */
const box = (i: number): NodeData =>
  sliced(`num${i + 1}`, 'field', 86, 108, {
    children: [popping(text('_lab', '208316'[i] ?? '', 'name', { size: 62, width: 80 }), 0, 0.4)],
  });

const digit = (n: number): NodeData =>
  squashing(
    holding(
      sliced(`btn${n}`, 'button/purple/large', KEY.width, KEY.height),
      at(0, 7, text('_label', String(n), 'label', { size: 56 })),
    ),
  );

/**
 * As large as a digit key, so that it fits the same grid; the smaller type makes room for two
 * characters.
 */
const word = (name: string, caption: string): NodeData =>
  squashing(
    holding(
      sliced(name, 'button/grey/large', KEY.width, KEY.height),
      at(0, 7, text('_label', caption, 'label', { size: 36 })),
    ),
  );

/**
 * The grid fills row by row, which puts the zero in the middle of the last row, between reset and
 * delete.
 */
const keys = grid(
  3,
  [...[1, 2, 3, 4, 5, 6, 7, 8, 9].map(digit), word('btnReset', '重置'), digit(0), word('btnDel', '退格')],
  { gap: 10 },
);

export default screen('JoinRoomView', [
  at(
    0,
    60,
    panel('加入房间', 640, 850, [
      at(
        0,
        246,
        row(
          Array.from({ length: 6 }, (_, i) => box(i)),
          { name: 'roomNumber', gap: 10 },
        ),
      ),
      at(0, 142, text('_hint', '向房主要六位房号', 'body', { size: 28 })),
      at(0, 142, button('btnPaste', 'blue', '快捷粘贴', { size: 'small', width: 220 })),
      at(0, -154, keys),
    ]),
  ),
  at(0, -460, popping(mainButton('btnJoin', '进入房间'))),
]);
