import { Lg } from '../../../../src/foundation/define/Language';
import { group, hidden, notice, pin, popping, stretched } from '../../../kit';

/** Between the clocks and the player's figure, where nothing else shows for long. */
export default stretched(
  group('WaitingSign', [
    pin(
      { top: 330, horizontalCenter: 0 },
      hidden(popping(notice('_text', 'clock', Lg.HARD_SELECT.WAITING, 250, 'sign'))),
    ),
  ]),
);
