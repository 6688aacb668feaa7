/*
 * Builds the codex as a scrolling list with one row per entry of `ghostSkins`. Each row holds the
 * same sample card: a tilted snapshot on the left, story and hobby on the right.
 */
import { ghostSkins } from '../../../art/skins';
import { at, card, droppingRow, group, list, panel, paragraph, picture, screen, tag, text } from '../../../kit';

/**
 * The left edge of the story. The tags are centred 34 further right.
 */
const LEFT = -86;

const snapshot = picture('#snapshot', 'game', 'codex/snapshot', {
  angle: 4,
  children: [
    at(0, 26, group('#stand', [picture('imgGhost', 'dialog', 'role/boss_1')], 184, 184)),
    at(0, -90, text('labName', '飘飘', 'label', { width: 164 })),
  ],
});

const story = paragraph('labStory', '这栋楼最老的住户，敲坏的门比谁都多。', 376, 'message', {
  size: 25,
  align: 'left',
});

/**
 * The story hangs from its top edge at y = 78, so a longer one grows downwards, towards the hobby
 * at -98.
 */
const ghost = card('#card', 612, 288, [
  at(-194, 0, snapshot),
  at(LEFT + 34, 104, tag('故事', 'purple')),
  at(LEFT, 78, { ...story, anchorY: 1 }),
  at(LEFT + 34, -98, tag('爱好', 'orange')),
  at(LEFT + 80, -98, text('labHobby', '敲门，再替门道歉', 'body', { size: 25, align: 'left', width: 292 })),
]);

/**
 * Only the number of keys counts here: a new skin adds a row by itself.
 */
const rows = Object.keys(ghostSkins).map(() => droppingRow('item', ghost));

/** The codex: the sleepers' scrapbook of ghosts. */
export default screen('GhostStoryView', [
  at(
    0,
    -24,
    panel('噬眠者图鉴', 668, 1080, [at(0, -40, list('content', 640, 950, rows, { dropping: true }))], {
      name: 'dlgbg',
    }),
  ),
]);
