/*
 * Lays out the dialog in which the player picks one of three skills against the other side, each
 * taken with a video button. The offers become three cards, one above the other, with a countdown
 * line below the panel.
 */
import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import {
  at,
  button,
  card,
  cardArt,
  hidden,
  panel,
  paragraph,
  popping,
  screen,
  text,
  videoButton,
} from '../../../../../kit';
import { blank, CARD_WIDTH } from '../../../pieces/skillCards';

const HEIGHT = 196;
const GAP = 8;
const OFFERS = ['浓缩咖啡', '磨牙', '加顿夜宵'];
/**
 * Name and description share these, so they stay in line.
 */
const WORDS = { x: -130, width: 250 };

/**
 * Hangs from its top edge, so longer words grow downwards.
 */
const effect = (i: number): NodeData => ({
  ...at(
    WORDS.x,
    22,
    paragraph(`labDes${i}`, '150秒内，炮台装弹快22%', WORDS.width, 'message', { size: 23, align: 'left' }),
  ),
  anchorY: 1,
});

/**
 * Index 1 is the middle card. One step is 196 + 8 = 204, which gives the heights 158, -46 and
 * -250.
 */
const offer = (name: string, i: number): NodeData =>
  at(
    0,
    (1 - i) * (HEIGHT + GAP) - 46,
    popping(
      card(`offer${i}`, CARD_WIDTH, HEIGHT, [
        at(-214, 3, cardArt('dark', [blank(`icon${i}`, 0.86)], 144)),
        at(WORDS.x, 50, text(`labName${i}`, name, 'name', { size: 34, align: 'left', width: WORDS.width })),
        effect(i),
        at(208, 0, videoButton(`btnChoose${i}`, '选它', { colour: 'orange', size: 'small', width: 156 })),
      ]),
      0.07 * (i + 1),
    ),
  );

export default screen('RogueSkillView', [
  panel('选一招对付对面', 648, 760, OFFERS.map(offer), { close: false }),
  at(0, -424, text('labTips', '（20）秒后自动选择', 'label', { width: 600 })),
  hidden(at(0, -500, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
]);
