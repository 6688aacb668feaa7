import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { EMBLEMS } from '../../../art/grade/emblems';
import { later } from '../../../art/Picture';

/** Small ones beside a player's name, by the groups of the grade table. */
export default later(
  Object.fromEntries(
    EMBLEMS.map((emblem, i) => [`gradeIcon/${i + 1}`, centred(72, 64, place(0, 1, emblem, { scale: 0.25 }))]),
  ),
);
