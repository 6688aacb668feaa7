/*
 * Lists the marks that lie on the map, such as the ghost's home, the first aid box and the door
 * arrow, each centred in its own box.
 */
import { centred } from '../../../art/boxes';
import { rug } from '../../../art/map/furniture';
import { doorArrow, firstAidBox, ghostHome, ownMark } from '../../../art/map/marks';
import type { Pictures } from '../../../art/Picture';

export default {
  'mode/curebg': centred(180, 180, ghostHome()),
  'mode/curebox': centred(70, 70, firstAidBox()),
  'map/arrow': centred(60, 48, doorArrow()),
  'map/you': centred(70, 84, ownMark()),
  rug: centred(308, 224, rug()),
} satisfies Pictures;
