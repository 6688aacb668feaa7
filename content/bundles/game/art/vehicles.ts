import { centred } from '../../../art/boxes';
import type { Pictures } from '../../../art/Picture';
import { bubbleBath, cloudBoard, moonBoat, pumpkinCart } from '../../../art/things/vehicles';

/** By the `res` of their rows in the item table. Roommates ride them from a game's first moment, so none comes later. */
export default {
  'car/201': centred(164, 132, cloudBoard()),
  'car/202': centred(164, 132, pumpkinCart()),
  'car/203': centred(164, 132, bubbleBath()),
  'car/204': centred(164, 132, moonBoat()),
} satisfies Pictures;
