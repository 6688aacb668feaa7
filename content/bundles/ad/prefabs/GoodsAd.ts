import { at, button, card, group, row, tag, text, withParts } from '../../../kit';

const SIZE = { width: 620, height: 146 };
const WORDS = { align: 'left', width: 266 } as const;

const words = group(
  '#words',
  [
    at(-WORDS.width / 2, 20, text('labTitle', '云朵枕头', 'name', WORDS)),
    at(-WORDS.width / 2, -28, text('labContent', '一沾枕头就入梦', 'body', { ...WORDS, size: 22 })),
  ],
  WORDS.width,
  112,
);

/** An ad in a list of goods. It is as large as they are, says what it is, and has no price. */
export default withParts(
  group(
    'GoodsAd',
    [
      card('face', SIZE.width, SIZE.height, [
        at(-292, 2, { ...row([group('imgIcon', [], 112, 112), words]), anchorX: 0 }),
        at(-264, 54, tag('广告', 'blue')),
        at(203, 0, button('btnGoAd', 'blue', '查看广告', { size: 'small', width: 180 })),
      ]),
    ],
    SIZE.width,
    SIZE.height,
  ),
  { type: 'GoodsAd' },
);
