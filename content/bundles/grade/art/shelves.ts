import { centred } from '../../../art/boxes';
import { cabinet, shelf } from '../../../art/grade/cabinet';
import { later } from '../../../art/Picture';
import { text } from '../../../art/text';

export default later({
  cabinet: centred(548, 648, cabinet(540, 640)),
  'cabinet/tall': centred(548, 768, cabinet(540, 760)),
  shelf: centred(576, 140, shelf(76)),
  'shelf/thin': centred(576, 110, shelf(46)),
  question: centred(56, 64, text(0, 19, '?', 54)),
});
