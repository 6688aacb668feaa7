/*
 * Builds the voucher list and the skill list from one recipe: `rows` lays the given contents on a
 * card and repeats it in a column that hangs by its upper edge. Both lists are made while the
 * module loads, so `ROWS`, `buy` and `next` have to be declared above them.
 */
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
/**
 * Counted from the card's middle. Its left edge is at -310, and a picture 112 wide at -238 begins
 * at -294, 16 further in.
 */
const [PICTURE_X, WORDS_X, BUTTON_X] = [-238, -166, 214];

/** The rows hang from the list's place, however many of them show. */
function rows(listName: string, height: number, children: readonly NodeData[]): NodeData {
  const one = droppingRow('item', card('card', CARD_WIDTH, height, children));
  // `fill` puts the same object into all five places, so changing one of them in place would
  // change the others too.
  const all = column(Array<NodeData>(ROWS).fill(one), { name: listName, gap: 2 });
  return withParts({ ...all, anchorY: 1 }, { type: 'DropIn' });
}

/**
 * Price and video caption share one spot on the button, so one has to be hidden while the other
 * shows.
 */
const buy = holding(
  rewarding(button('btnBuy', 'orange', '', { size: 'small', width: 216 })),
  at(0, 6, row([icon('coin', 50), text('labPrice', '50', 'label', { size: 38 })], { name: 'cost', gap: 6 })),
  hidden(at(0, 6, row([icon('video', 48, 'imgVideo'), text('_get', '获取', 'label')], { name: 'forVideo', gap: 4 }))),
);

/** A tab has few vouchers, so each lies there like in a shop window. */
export const voucherList = rows('goods', 224, [
  at(-200, 2, buildingArt('imgIcon', 180)),
  at(-142, -70, tag('x12', 'green', { labelName: 'labNum' })),
  at(-86, 78, text('labName', '冰柜', 'name', { size: 36, align: 'left', width: 380 })),
  at(-86, 22, description('labContent', 380, { size: 25 })),
  at(-86, -64, text('labOwned', '拥有：2', 'body', { size: 24, align: 'left', width: 140 })),
  at(182, -62, buy),
]);

/**
 * Its middle comes to -166 + 226 = 60, so it reaches from -170 to 290, within the card's edge at
 * 310.
 */
const next = holding(
  sliced('next', 'tag/figure', 460, 32),
  text('labNext', '下一级：房门立刻恢复30%耐久', 'body', { size: 21, colour: tones.purple.shade, width: 440 }),
);

export const skillList = rows('skills', 142, [
  at(PICTURE_X, 2, cardArt('dark', [blank('imgSkill', 0.95)], 112)),
  at(PICTURE_X + 26, -42, tag('Lv.1', 'purple', { labelName: 'labLevel' })),
  at(WORDS_X, 44, text('labName', '冰柜', 'name', { size: 29, align: 'left', width: 280 })),
  at(WORDS_X, 4, description('labContent', 292, { size: 19 })),
  at(WORDS_X + 226, -43, next),
  at(BUTTON_X, 16, videoButton('btnUpgrade', '升级', { size: 'small', labelName: 'labUpgrade' })),
]);
