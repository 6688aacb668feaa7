import { centred, standing } from '../../../art/boxes';
import * as house from '../../../art/matching/house';
import type { Pictures } from '../../../art/Picture';

/** The matching screens are the first thing that a new player sees, so none of this comes later. */
export default {
  'house/wall': { ...centred(60, 120, house.wall()), border: [16, 44, 16, 48] },
  'house/brick': centred(56, 26, house.brick()),
  'house/roof': centred(700, 190, house.roof()),
  'house/window': centred(184, 204, house.litWindow()),
  'house/curtains': centred(184, 204, house.drawnCurtains()),
  'house/shutters': centred(184, 204, house.shutters()),
  'house/sill': centred(200, 28, house.sill()),
  'house/moon': centred(340, 340, house.moon()),
  'house/lurker': standing(132, 196, house.lurker()),
  'house/hedge': centred(250, 100, house.hedge()),
  'house/pointer': centred(56, 48, house.pointer()),
  'house/lawn': { ...centred(40, 60, house.lawn()), border: [12, 26, 12, 12] },
  'house/stone': centred(190, 64, house.steppingStone()),
  'house/tuft': centred(56, 48, house.tuft()),
  'house/toadstool': centred(66, 66, house.toadstool()),
} satisfies Pictures;
