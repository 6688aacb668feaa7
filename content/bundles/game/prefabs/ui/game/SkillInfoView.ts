/*
 * Lays out the dialog that explains the skills on four cards, each with an icon, a picture for the
 * name and a paragraph beside them.
 */
import { at, panel, paragraph, screen } from '../../../../../kit';
import { blank, cards, WORDS_LEFT } from '../../../pieces/skillCards';

const words = paragraph('labContent', '狂暴：可以让噬眠者生气进入狂暴状态，攻击速度提高', 408, 'message', {
  size: 27,
  align: 'left',
});

const skills = cards(4, 168, [at(0, 8, blank('icon')), at(0, -40, blank('imgName'))], [at(WORDS_LEFT, 3, words)]);

export default screen('SkillInfoView', [panel('技能说明', 648, 840, [at(0, -42, skills)], { name: 'dlgbg' })]);
