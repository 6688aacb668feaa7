import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { EMBLEMS } from '../../../art/grade/emblems';
import { later } from '../../../art/Picture';

/** Beside the names of players in an online match, by the groups of the grade table. */
export default later(
  Object.fromEntries(
    EMBLEMS.map((emblem, i) => [`gradeIcon/${i + 1}`, centred(48, 42, place(0, 1, emblem, { scale: 0.16 }))]),
  ),
);
