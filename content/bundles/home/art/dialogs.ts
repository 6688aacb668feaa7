import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { bittenCable, keyRing, lockedOut, loneRoom, openLock, truce, wayBack } from '../../../art/menu/dialogs';
import { bell, notes } from '../../../art/menu/entries';
import { double, egg, endlessCoins } from '../../../art/menu/modes';
import { building, coop, duel, hunt, lord } from '../../../art/menu/netModes';
import { later } from '../../../art/Picture';

const enlarged = (scene: string) => centred(340, 280, place(0, 0, scene, { scale: 2 }));

export default {
  ...later({ keyRing: centred(340, 250, keyRing()) }),
  ...later({ truce: centred(480, 270, truce()) }),
  ...later({ openLock: centred(240, 240, openLock()) }),
  ...later({ endlessCoins: enlarged(endlessCoins()) }),
  ...later({
    'suggest/double': enlarged(double()),
    'suggest/single': enlarged(loneRoom()),
    'suggest/egg': enlarged(egg()),
  }),
  ...later({ 'settings/music': centred(80, 80, notes()), 'settings/effect': centred(80, 80, bell()) }),
  ...later({
    'net/coop': centred(220, 184, coop()),
    'net/boss': centred(220, 184, lord()),
    'net/common': centred(220, 184, hunt()),
    'net/sole': centred(220, 184, duel()),
  }),
  ...later({ building: centred(520, 320, building()) }),
  // These show when the line is down or has just come back, so they must have come before.
  wayBack: centred(400, 230, wayBack()),
  bittenCable: centred(460, 250, bittenCable()),
  lockedOut: centred(400, 380, lockedOut()),
};
