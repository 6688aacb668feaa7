/*
 * Frames the two consent drawings, each in its own call of later, so they stay separate groups.
 */
import { centred } from '../../../art/boxes';
import { nameless, postSheep } from '../../../art/menu/consent';
import { later, type Pictures } from '../../../art/Picture';

export default {
  ...later({ 'consent/sheep': centred(240, 130, postSheep()) }),
  ...later({ 'consent/nameless': centred(360, 250, nameless()) }),
} satisfies Pictures;
