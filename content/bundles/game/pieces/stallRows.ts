import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { tones } from '../../../art/palette';
import {
  at,
  button,
  card,
  cardArt,
  column,
  droppingRow,
  hidden,
  holding,
  icon,
  rewarding,
  row,
  sliced,
  tag,
  text,
  videoButton,
  withParts,
} from '../../../kit';
import { buildingArt, CARD_WIDTH, description } from './shopCards';
import { blank } from './skillCards';

/** The two lists of the mystery shop. */

const ROWS = 5;
const HEIGHT = 142;
const [PICTURE_X, WORDS_X, BUTTON_X] = [-238, -166, 214];

const name = (y: number): NodeData =>
  at(WORDS_X, y, text('labName', '冰柜', 'name', { size: 29, align: 'left', width: 280 }));

/** The rows hang from the list's place, however many of them show. */
function rows(listName: string, children: readonly NodeData[]): NodeData {
  const one = droppingRow('item', card('card', CARD_WIDTH, HEIGHT, children));
  const all = column(Array<NodeData>(ROWS).fill(one), { name: listName, gap: 2 });
  return withParts({ ...all, anchorY: 1 }, { type: 'DropIn' });
}

const buy = holding(
  rewarding(button('btnBuy', 'red', '', { size: 'small' })),
  at(0, 6, row([icon('coin', 44), text('labPrice', '50', 'label')], { name: 'cost', gap: 4 })),
  hidden(at(0, 6, row([icon('video', 44, 'imgVideo'), text('_get', '获取', 'label')], { name: 'forVideo', gap: 4 }))),
);

export const voucherList = rows('goods', [
  at(PICTURE_X, 2, buildingArt('imgIcon', 112)),
  at(PICTURE_X + 32, -40, tag('x12', 'green', { labelName: 'labNum' })),
  name(35),
  at(WORDS_X, -18, description('labContent', 292)),
  at(BUTTON_X, 14, buy),
  at(BUTTON_X, -40, text('labOwned', '拥有：2', 'body', { size: 21, width: 150 })),
]);

const next = holding(
  sliced('next', 'tag/figure', 460, 32),
  text('labNext', '下一级：房门立刻恢复30%耐久', 'body', { size: 21, colour: tones.purple.shade, width: 440 }),
);

export const skillList = rows('skills', [
  at(PICTURE_X, 2, cardArt('dark', [blank('imgSkill', 0.95)], 112)),
  at(PICTURE_X + 26, -42, tag('Lv.1', 'purple', { labelName: 'labLevel' })),
  name(44),
  at(WORDS_X, 4, description('labContent', 292, { size: 19 })),
  at(WORDS_X + 226, -43, next),
  at(BUTTON_X, 16, videoButton('btnUpgrade', '升级', { size: 'small', labelName: 'labUpgrade' })),
]);
