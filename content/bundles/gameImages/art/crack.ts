/*
 * Exports the crack drawing, centred in a 620 by 620 box.
 */
import { centred } from '../../../art/boxes';
import { crack } from '../../../art/effects/spirits';
import { later } from '../../../art/Picture';

export default later({ crack: centred(620, 620, crack()) });
