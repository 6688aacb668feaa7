/*
 * Lays out the dialog in which the player picks one of three special skills to take into the
 * dormitory. Each card has an icon, a name, a description and a small button.
 */
import { at, button, column, hidden, panel, paragraph, screen, text } from '../../../../kit';
import { blank, cards, WORDS_LEFT } from '../../pieces/skillCards';

/**
 * The description hangs from its top edge at 24, so further lines run down, away from the name.
 */
const skills = cards(
  3,
  184,
  [blank('imgIcon', 1.1)],
  [
    at(WORDS_LEFT, 52, text('labName', '创可贴', 'name', { size: 36, align: 'left', width: 250 })),
    {
      ...at(WORDS_LEFT, 24, paragraph('labContent', '房门立刻恢复20%耐久', 250, 'body', { align: 'left' })),
      anchorY: 1,
    },
    at(
      204,
      0,
      column([
        button('btnUpgrade', 'orange', '带上', { size: 'small' }),
        hidden(button('btnAd', 'blue', '查看广告', { size: 'small', labelName: 'labAd' })),
      ]),
    ),
  ],
);

export default screen('SpecialSkillSelectView', [
  panel(
    '选择神秘技能',
    648,
    770,
    [at(0, 254, text('_hint', '带一个进宿舍，上床以后就能用', 'body', { size: 26 })), at(0, -68, skills)],
    { name: 'dlgbg', close: false },
  ),
]);
