/*
 * Gathers the offer scenes under their picture paths; the limelight and the box go through later,
 * the dream does not.
 */
import { later, type Pictures } from '../../../art/Picture';
import { openingBox } from '../../../art/ui/cellScenes';
import { limelight, richDream } from '../../../art/ui/offerScenes';

export default {
  'offer/dream': richDream(),
  ...later({ 'offer/limelight': limelight() }),
  ...later({ 'offer/unlock': openingBox() }),
} satisfies Pictures;
