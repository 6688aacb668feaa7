/*
 * Draws ribbons, won and missing stars, and shining light, all handed to `later` in one batch.
 * Each ribbon takes a tone and a second, fixed colour.
 */
import { centred } from '../../../art/boxes';
import { glow } from '../../../art/effects/glow';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { bigStar, rays, ribbon } from '../../../art/ui/triumph';

export default later({
  'ribbon/red': ribbon(tones.red, '#93253a'),
  'ribbon/purple': ribbon(tones.purple, '#3d2a85'),
  'star/won': bigStar(true),
  'star/missing': bigStar(false),
  'shine/rays': rays(),
  'shine/glow': centred(96, 96, glow('warm', 46)),
});
