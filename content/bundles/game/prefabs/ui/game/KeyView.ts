/*
 * Lays out the dialog that refills the keys for a video: an illustration with a seal for the
 * amount, a line of words and the button. The seal's centre lies inside the showcase, near its
 * upper right corner.
 */
import { tones } from '../../../../../art/palette';
import { at, panel, row, screen, seal, text, videoButton } from '../../../../../kit';
import { illustration, showcase } from '../../../menu/offers';

export default screen('KeyView', [
  panel('补充钥匙', 580, 690, [
    at(0, 76, showcase(520, 300, illustration('keyRing'))),
    at(186, 166, seal('+5', { labelName: 'labMain' })),
    at(
      0,
      -126,
      row(
        [
          text('_how', '观看视频可补充', 'message', { size: 34 }),
          text('_what', '全部钥匙', 'name', { size: 34, colour: tones.orange.shade }),
        ],
        { gap: 6 },
      ),
    ),
    at(0, -248, videoButton('btnVideo', '立即补满', { size: 'large' })),
  ]),
]);
