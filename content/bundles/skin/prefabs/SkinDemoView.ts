/*
 * Lays out a dialog that offers a skin: the model in its room, its name and story, and buttons
 * below. Two pairs of buttons lie in the same spot, `btnVideo` with `btnTry` and `btnClose` with
 * `btnNo`. The second of each pair starts hidden, so whoever shows it must hide the first.
 */
import {
  at,
  breathing,
  button,
  group,
  hidden,
  looping,
  panel,
  paragraph,
  picture,
  screen,
  swing,
  text,
  textButton,
  videoButton,
} from '../../../kit';
import { adMarkers } from '../../game/menu/offers';

/**
 * With its anchor at the lower edge, the model sways about its feet by 1.5 degrees to either side.
 */
const model = looping(picture('imgSkin', 'dialog', 'role/2', { anchorY: 0 }), swing('angle', -1.5, 1.5, 1.4));

/** The offer of a skin before a game: it stands in a fitting room. */
export default screen('SkinDemoView', [
  at(
    0,
    86,
    panel(
      '今晚换个造型？',
      600,
      880,
      [
        at(0, 104, picture('_room', 'skin', 'fittingRoom')),
        at(0, -92, group('stand', [model], 400, 380)),
        at(0, -158, text('labName', '桃丸子', 'name', { size: 42, width: 500 })),
        at(0, -224, paragraph('labStory', '两个丸子头不是发型，是随身带的两个枕头。', 430, 'body', { size: 26 })),
        at(
          0,
          -346,
          breathing(videoButton('btnVideo', '立即使用', { size: 'large', width: 460, labelName: 'labVideo' })),
        ),
        hidden(at(0, -346, videoButton('btnTry', '点击体验15S 即可试用', { size: 'large', width: 520 }))),
      ],
      { close: false },
    ),
  ),
  at(0, -428, button('btnClose', 'purple', '暂不领取', { labelName: 'labClose' })),
  hidden(at(0, -428, textButton('btnNo', '不了,谢谢', 'night'))),
  hidden(at(0, -532, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
  ...adMarkers(-370),
]);
