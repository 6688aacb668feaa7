import { Lg } from '../../../../src/foundation/define/Language';
import { group, hidden, notice, pin, popping, stretched } from '../../../kit';

/** Below the card with the goal and above the sign on the player, where nothing else shows for long. */
export default stretched(
  group('WaitingSign', [
    pin(
      { top: 356, horizontalCenter: 0 },
      hidden(popping(notice('_text', 'clock', Lg.HARD_SELECT.WAITING, 250, 'sign'))),
    ),
  ]),
);
