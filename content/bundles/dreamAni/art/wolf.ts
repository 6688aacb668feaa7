/*
 * Draws the moon, the wolf and its howl, the separate pieces that `skillLangEffect` moves.
 */
import { centred, standing } from '../../../art/boxes';
import { fullMoon, howlingWolf, howlWaves } from '../../../art/effects/spirits';
import { later } from '../../../art/Picture';

export default later({
  'wolf/moon': centred(336, 336, fullMoon()),
  'wolf/wolf': standing(260, 250, howlingWolf()),
  'wolf/howl': centred(96, 96, howlWaves()),
});
