/*
 * Registers the three pictures of the titles screen, each centred in a box; the cabinet's box is 8
 * wider and taller than the cabinet itself.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import { cabinet, shelf } from '../../../art/grade/cabinet';
import { later } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { sparkle } from '../../../art/trinkets';

export default later({
  'titles/cabinet': centred(608, 868, cabinet(600, 860)),
  'titles/shelf': centred(576, 84, shelf(20)),
  'titles/sparkle': centred(44, 44, place(0, 0, sparkle(tones.gold.light), { scale: 1.9 })),
});
