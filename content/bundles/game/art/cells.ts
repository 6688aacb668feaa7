/*
 * Frames the marks and obstacles of map cells. Heaps get 110 instead of 100, which lets them reach
 * past a cell's edge.
 */
import { centred } from '../../../art/boxes';
import { cellMark } from '../../../art/map/cellMark';
import { heap, heapWithSpade, lockedBox } from '../../../art/map/obstacles';
import type { Pictures } from '../../../art/Picture';

export default {
  'map/cellSelect': centred(100, 100, cellMark(false)),
  'mode/unlock': centred(100, 100, lockedBox()),
  'map/expand/grave': centred(110, 110, heap()),
  'map/expand/shovel': centred(110, 110, heapWithSpade()),
} satisfies Pictures;
