/*
 * Lists the pictures of the secret scenes in two groups: the dashing ghost alone, and the old
 * photograph with its caption and the young reflection.
 */
import { centred } from '../../../art/boxes';
import { captionStrip, dashingGhost, oldPhotograph, youngReflection } from '../../../art/menu/secrets';
import { later, type Pictures } from '../../../art/Picture';

export default {
  ...later({ 'secret/dash': centred(480, 300, dashingGhost()) }),
  ...later({
    'secret/old': centred(400, 480, oldPhotograph()),
    'secret/caption': centred(304, 64, captionStrip()),
    'secret/young': centred(312, 388, youngReflection()),
  }),
} satisfies Pictures;
