import { at, panel, paragraph, screen, well } from '../../../kit';

export default screen('NoticeView', [
  panel('公告', 600, 520, [at(0, -42, well(540, 370, [paragraph('labContent', '今晚也要一觉睡到天亮！', 480)]))]),
]);
