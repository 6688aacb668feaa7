import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { icon } from '../../../art/icon';
import type { Pictures } from '../../../art/Picture';
import { coin } from '../../../art/things/coin';

/** What flies to a counter when the player gets it, and the small coin of a toast. */
export default {
  'image/propPower': centred(56, 56, icon('gem', 46)),
  'image/coin': centred(56, 56, place(0, 0, coin(), { scale: 1.15 })),
  'common/coin': centred(40, 40, place(0, 0, coin(), { scale: 0.8 })),
} satisfies Pictures;
