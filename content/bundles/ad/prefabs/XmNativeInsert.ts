import { at, button, closeButton, group, plainPanel, row, tag, text, withParts } from '../../../kit';

const SIZE = { width: 690, height: 236 };
const WORDS = { width: 280 } as const;

const words = group(
  '#words',
  [
    at(0, 70, text('labTitle', '云朵枕头', 'name', WORDS)),
    at(0, 24, text('labContent', '一沾枕头就入梦', 'body', WORDS)),
    at(0, -50, button('btnGoAd', 'green', '去看看', { size: 'small' })),
  ],
  WORDS.width,
  200,
);

/** An advertiser's picture with words beside it. It is low enough for the room below a dialog. */
export default withParts(
  group(
    'XmNativeInsert',
    [
      plainPanel(SIZE.width, SIZE.height, [row([group('imgIcon', [], 356, 200), words])]),
      at(-300, SIZE.height / 2 - 8, tag('广告', 'blue')),
      at(318, SIZE.height / 2 - 8, closeButton('btnAdClose')),
    ],
    SIZE.width,
    SIZE.height,
  ),
  { type: 'NativeInsert' },
);
