import { at, button, closeButton, group, plainPanel, row, tag, text, withParts } from '../../../kit';

const SIZE = { width: 700, height: 150 };
const WORDS = { align: 'left', width: 290 } as const;

const words = group(
  '#words',
  [
    at(-WORDS.width / 2, 24, text('labTitle', '云朵枕头', 'name', WORDS)),
    at(-WORDS.width / 2, -22, text('labContent', '一沾枕头就入梦', 'body', WORDS)),
  ],
  WORDS.width,
  112,
);

/** An advertiser's icon and words along the bottom of a screen. Its origin is the middle of its lower edge. */
export default withParts(
  {
    ...group('NativeBanner', [
      at(
        0,
        SIZE.height / 2,
        plainPanel(SIZE.width, SIZE.height, [
          at(-326, 0, { ...row([group('imgIcon', [], 112, 112), words]), anchorX: 0 }),
        ]),
      ),
      at(-306, SIZE.height - 8, tag('广告', 'blue')),
      at(224, SIZE.height / 2 - 8, button('btnGoAd', 'green', '去看看', { size: 'small' })),
      at(322, SIZE.height - 8, closeButton('btnAdClose')),
    ]),
    ...SIZE,
    anchorY: 0,
  },
  { type: 'NativeBanner' },
);
