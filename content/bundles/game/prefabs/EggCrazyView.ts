/*
 * Announces a surprise that doubles the walking speed: the picture of the dashing ghost, the gain
 * popping up below it, and a single button that closes the window.
 */
import { at, button, panel, paragraph, picture, popping, screen, text } from '../../../kit';
import { showcase } from '../menu/offers';

export default screen('EggCrazyView', [
  panel(
    '疾风彩蛋',
    600,
    770,
    [
      at(0, 112, showcase(540, 320, picture('_ghost', 'game', 'secret/dash'))),
      at(0, -66, popping(text('label2', '移速翻倍', 'gain', { size: 68 }), 0.2, 0)),
      at(0, -172, paragraph('label1', '恭喜触发彩蛋~ 下一局噬眠者 ！ 强力助攻，畅享快乐！', 410)),
      at(0, -298, button('btnClose', 'green', '确 定', { labelName: 'labClose' })),
    ],
    { close: false },
  ),
]);
