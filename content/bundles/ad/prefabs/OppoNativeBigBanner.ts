import { at, button, closeButton, group, plainPanel, tag, text, withParts } from '../../../kit';

const SIZE = { width: 560, height: 316 };

/** An advertiser's picture along the bottom of a screen with room for it. Its origin is the middle of its lower edge. */
export default withParts(
  {
    ...group('OppoNativeBigBanner', [
      at(
        0,
        SIZE.height / 2,
        plainPanel(SIZE.width, SIZE.height, [
          at(0, 24, group('imgIcon', [], 462, 260)),
          at(-246, -130, text('labTitle', '云朵枕头', 'body', { align: 'left', width: 300 })),
        ]),
      ),
      at(-236, SIZE.height - 8, tag('广告', 'blue')),
      at(176, 34, button('btnGoAd', 'green', '立即体验', { size: 'small' })),
      at(252, SIZE.height - 8, closeButton('btnAdClose')),
    ]),
    ...SIZE,
    anchorY: 0,
  },
  { type: 'NativeBanner' },
);
