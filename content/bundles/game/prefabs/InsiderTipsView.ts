/*
 * Explains two modes in one window. `tips` builds a page from a picture, a headline and numbered
 * steps, and the pages `insider` and `egg` fill the same place, so only one can be read at a time.
 * A finger that swells and shrinks points at the button below.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  badge,
  group,
  looping,
  mainButton,
  panel,
  paragraph,
  picture,
  screen,
  swing,
  text,
  well,
} from '../../../kit';
import { showcase } from '../menu/offers';
import finger from './finger';

const WIDTH = 580;

function tips(name: string, path: string, headline: string, steps: readonly string[]): NodeData {
  // Steps lie 100 apart and are 92 high, which leaves gaps of 8: y is -6, -106 and -206. A fourth
  // would reach from -260 down to -352 and run into the button at -346.
  const step = (words: string, i: number): NodeData =>
    at(
      0,
      -6 - i * 100,
      well(WIDTH, 92, [
        at(-248, 0, badge(i + 1)),
        at(-210, 0, paragraph('_words', words, 480, 'message', { size: 27, align: 'left' })),
      ]),
    );
  return group(name, [
    at(0, 206, showcase(WIDTH, 280, picture('_picture', 'game', path, { y: 22 }))),
    at(0, 104, text('_headline', headline, 'title', { size: 40 })),
    ...steps.map(step),
  ]);
}

const insider = tips('insider', 'tips/insider', '嘘，你就是内诡', [
  '装作普通室友，先把自己的房门守好',
  '用技能帮噬眠者攻破别人的门\n倒下的室友会把建筑留给你',
  '等到只剩你一个人，再打败噬眠者\n它倒得太早，你就输了',
]);

const egg = tips('egg', 'tips/egg', '今晚全看欧气', [
  '上床以后，房间里会不时冒出彩蛋',
  '点开它：可能是金币、闪电或建筑\n也可能蹦出一只噬眠者',
  '等不及就用超级彩蛋，第一次免费',
]);

/**
 * The finger comes last, so that it lies over the button.
 */
export default screen('InsiderTipsView', [
  panel(
    '玩法说明',
    640,
    920,
    [
      insider,
      egg,
      at(0, -346, mainButton('btnGo', '行动开始')),
      looping(at(160, -356, finger), swing('scale', 1, 0.88, 0.57)),
    ],
    { close: false },
  ),
]);
