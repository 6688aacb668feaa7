/*
 * Lays out the screen of dreams as a scrolling list of three cards. A card has a window on the
 * left and, beside it, either a chapter's story, reward line and button or a notice of more to
 * come. One tile is listed three times, so all cards start alike, with the notice and the green
 * tag hidden.
 */
import { tones } from '../../../../../art/palette';
import {
  at,
  button,
  card,
  group,
  hidden,
  holding,
  list,
  panel,
  paragraph,
  picture,
  screen,
  tag,
  text,
} from '../../../../../kit';

const TILE = { width: 620, height: 284 };
/**
 * From -84, a width of 370 ends at 286, inside the tile's right edge at 310.
 */
const TEXT = { left: -84, width: 370 };

/** The figure that the chapter gives stands in the window; the code fits it into "#stand". */
const outlook = holding(
  picture('iconBg', 'dream', 'images/icon'),
  at(0, -72, group('#stand', [{ name: 'imgIcon', anchorY: 0, parts: [{ type: 'Sprite' }] }], 176, 176)),
  at(0, -90, text('labIconText', '第一夜', 'label', { size: 28, width: 160 })),
);

const story = paragraph('labContent', '数羊数到一半，羊全掉进了井里。', TEXT.width, 'message', {
  size: 24,
  align: 'left',
});

/**
 * The story hangs from its top edge, so further lines grow downwards from 116 and not both ways.
 */
const chapter = group('sprLeft', [
  { ...at(TEXT.left, 116, story), anchorY: 1 },
  at(
    TEXT.left,
    -8,
    text('labNameContent', '通关奖励', 'name', {
      size: 23,
      align: 'left',
      width: TEXT.width,
      colour: tones.orange.shade,
    }),
  ),
  at(176, -80, button('btnUpgrade', 'orange', '进入梦境', { size: 'small', width: 224 })),
  hidden(at(TEXT.left + 48, -76, tag('已通关', 'green', { name: 'labChange' }))),
]);

/**
 * Lies over the same area as `chapter`, so the two are meant to be shown one at a time.
 */
const comingSoon = group('sprLast', [
  at(100, 30, text('_title', '???', 'name', { size: 52 })),
  at(100, -30, text('_hint', '敬请期待', 'body', { size: 32 })),
]);

const tile = group(
  'item',
  [card('all', TILE.width, TILE.height, [at(-196, 3, outlook), chapter, hidden(comingSoon)])],
  TILE.width,
  TILE.height,
);

/** Two chapters, and the card that promises more. */
export default screen('DreamView', [
  panel('梦境', 664, 1004, [
    at(0, -44, list('content', 640, 878, [tile, tile, tile], { fade: false, viewName: 'ScrollView' })),
  ]),
]);
