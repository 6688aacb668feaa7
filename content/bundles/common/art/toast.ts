/*
 * Draws the toast's stretchable bubble and the small moon that goes with it.
 */
import { charm } from '../../../art/bedroom/furniture';
import { centred } from '../../../art/boxes';
import type { Pictures } from '../../../art/Picture';
import { bubble } from '../../../art/ui/bubble';

export default { toast: bubble(), 'toast/moon': centred(64, 64, charm('moon')) } satisfies Pictures;
