/*
 * Frames every drawing in things alike and files it under 'map/things/', as pictures for later.
 */
import { centred } from '../../../art/boxes';
import { things } from '../../../art/map/things';
import { later } from '../../../art/Picture';

export default later(
  Object.fromEntries(
    Object.entries(things).map(([name, drawing]) => [`map/things/${name}`, centred(184, 136, drawing)]),
  ),
);
