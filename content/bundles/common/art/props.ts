import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import type { Pictures } from '../../../art/Picture';
import { coin } from '../../../art/things/coin';
import { energy } from '../../../art/things/energy';

/** What flies to a counter when the player gets it. */
export default {
  'images/金币': centred(56, 56, place(0, 0, coin(), { scale: 1.15 })),
  'images/light': centred(56, 56, place(0, 0, energy(), { scale: 1.05 })),
} satisfies Pictures;
