import { centred } from '../../../art/boxes';
import { attic, cellar, keep, lair, lodge } from '../../../art/menu/houses';
import { later } from '../../../art/Picture';

/** The maps of the single mode, by `pram1` of their rows in "map_manager". */
export default later(
  Object.fromEntries(
    [attic, lodge, cellar, keep, lair].map((draw, i) => [`mapIcon/${i + 1}`, centred(220, 152, draw())]),
  ),
);
