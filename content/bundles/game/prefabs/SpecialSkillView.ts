/*
 * Sets the shared skillList into a panel of the shop's width, with one line of explanation above
 * it.
 */
import { at, panel, screen, text } from '../../../kit';
import { PANEL_WIDTH } from '../pieces/shopCards';
import { skillList } from '../pieces/stallRows';

export default screen('SpecialSkillView', [
  panel(
    '神秘技能',
    PANEL_WIDTH,
    910,
    [at(0, 328, text('_hint', '开局时挑一个带进宿舍，等级一直保留', 'body', { size: 25 })), at(0, 298, skillList)],
    { name: 'dlgbg' },
  ),
]);
