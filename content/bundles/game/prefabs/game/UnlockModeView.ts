/*
 * Lays out the dialog that offers a new mode for a video. Two of its buttons have a hidden twin in
 * the same place, so whoever shows the twin must hide the first.
 */
import { Lg } from '../../../../../src/foundation/define/Language';
import { at, button, hidden, panel, richText, screen, textButton, videoButton } from '../../../../kit';
import { adMarkers, illustration, showcase } from '../../menu/offers';

/**
 * Sample text for the label: {0} becomes 1 and {1} the mode's name. With a string pattern, replace
 * changes just the first match.
 */
const sample = Lg.UNLOCK_MODE.CONTENT2.replace('{0}', '1').replace('{1}', '双人模式');

export default screen('UnlockModeView', [
  at(
    0,
    60,
    panel(
      '解锁新玩法',
      580,
      720,
      [
        at(0, 104, showcase(520, 272, illustration('openLock'))),
        at(0, -112, { ...richText('labContent', sample, 420), scaleX: 1.25, scaleY: 1.25 }),
        at(0, -262, videoButton('btnVideo', '立即挑战', { size: 'large' })),
        hidden(
          at(0, -262, videoButton('btnCusVideo', '免费挑战', { size: 'large', note: '点击体验15S 即可立即挑战' })),
        ),
      ],
      { close: false },
    ),
  ),
  at(0, -374, button('btnClose', 'purple', '不了，谢谢')),
  hidden(at(0, -374, textButton('btnClose1', '不了,谢谢', 'night'))),
  hidden(at(0, -478, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
  ...adMarkers(-318),
]);
