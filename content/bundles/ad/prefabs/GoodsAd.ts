import { at, button, card, group, tag, text, withParts } from '../../../kit';

const SIZE = { width: 620, height: 146 };
const WORDS = { align: 'left', width: 266 } as const;

/** An ad in a list of goods. It is as large as they are, says what it is, and has no price. */
export default withParts(
  group(
    'GoodsAd',
    [
      card('face', SIZE.width, SIZE.height, [
        at(-236, 2, group('imgIcon', [], 112, 112)),
        at(-206, -40, tag('广告', 'blue')),
        at(-160, 30, text('labTitle', '云朵枕头', 'name', WORDS)),
        at(-160, -20, text('labContent', '一沾枕头就入梦', 'body', { ...WORDS, size: 22 })),
        at(203, 0, button('btnGoAd', 'blue', '查看广告', { size: 'small', width: 180 })),
      ]),
    ],
    SIZE.width,
    SIZE.height,
  ),
  { type: 'GoodsAd' },
);
