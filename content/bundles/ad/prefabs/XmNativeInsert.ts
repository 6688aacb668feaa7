import { at, button, closeButton, group, plainPanel, tag, text, withParts } from '../../../kit';

/** An advertiser's picture and words in the middle of the screen. */
export default withParts(
  group(
    'XmNativeInsert',
    [
      plainPanel(620, 560, [
        at(0, 84, group('imgIcon', [], 570, 320)),
        at(0, -114, text('labTitle', '云朵枕头', 'name', { width: 560 })),
        at(0, -156, text('labContent', '一沾枕头就入梦', 'body', { width: 560 })),
      ]),
      at(-268, 268, tag('广告', 'blue')),
      at(0, -222, button('btnGoAd', 'green', '去看看')),
      at(292, 262, closeButton('btnAdClose')),
    ],
    620,
    560,
  ),
  { type: 'NativeInsert' },
);
