import { centred } from '../../../art/boxes';
import { cellMark } from '../../../art/map/cellMark';
import { flowerBed, ghostTopiary, heap, heapWithSpade, hedge, lockedBox } from '../../../art/map/obstacles';
import type { Pictures } from '../../../art/Picture';

export default {
  'map/cellSelect': centred(100, 100, cellMark(false)),
  'map/hedge_1': centred(110, 110, hedge()),
  'map/hedge_2': centred(110, 110, flowerBed()),
  'map/hedge_3': centred(110, 124, ghostTopiary()),
  'mode/unlock': centred(100, 100, lockedBox()),
  'map/expand/grave': centred(110, 110, heap()),
  'map/expand/shovel': centred(110, 110, heapWithSpade()),
} satisfies Pictures;
