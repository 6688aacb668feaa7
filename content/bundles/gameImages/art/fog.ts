/*
 * Exports the fog, a cloud centred in a 160 by 160 box.
 */
import { centred } from '../../../art/boxes';
import { cloud } from '../../../art/map/obstacles';
import { later } from '../../../art/Picture';

export default later({ fog: centred(160, 160, cloud()) });
