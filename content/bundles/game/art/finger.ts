/*
 * Frames the pointing hand, its ripple and the guide arrow. These are not wrapped in later, unlike
 * the feature pictures.
 */
import { centred } from '../../../art/boxes';
import { guideArrow } from '../../../art/map/marks';
import type { Pictures } from '../../../art/Picture';
import { finger, ripple } from '../../../art/ui/finger';

export default {
  'finger/hand': centred(240, 280, finger()),
  'finger/ripple': centred(84, 84, ripple()),
  arrowGuide: centred(100, 100, guideArrow()),
} satisfies Pictures;
