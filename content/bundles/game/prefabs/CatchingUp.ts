import { at, backdrop, bar, group, paragraph, plainPanel, stretched, text } from '../../../kit';
import { illustration } from '../menu/offers';

/** Two veils, or a house would be seen through them in which an hour passes in a second. */
export default stretched(
  group('CatchingUp', [
    backdrop(),
    backdrop('_night'),
    plainPanel(580, 520, [
      at(0, 70, illustration('wayBack')),
      at(0, -110, text('_title', '正在回到对局', 'message', { size: 38 })),
      at(0, -160, paragraph('_text', '你不在的时候，大家还在守夜', 480)),
      at(0, -212, bar('progress', 460, { colour: 'amber', progress: 0 })),
    ]),
  ]),
);
