/*
 * Builds the ghost's photo album: an old picture with a caption, and over it a mirror that can
 * reveal a young one. The young picture, the hint to touch and the share button start hidden. The
 * window is lifted, but its content is lowered by as much, so it keeps its place on the screen.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  band,
  button,
  glow,
  group,
  hidden,
  looping,
  panel,
  picture,
  screen,
  swing,
  text,
  videoButton,
} from '../../../kit';
import { frame } from '../../../kit/nodes';

/** The window stands this high, which leaves room below it for where OPPO wants the close button. */
const LIFT = 110;
/**
 * Relative to the screen's middle, not the lifted panel. `btnAd` lies outside the panel and still
 * meets `btnClose` exactly, because `LIFT` cancels out: 110 - 110 - 190 = -190.
 */
const BUTTONS = { x: 136, y: -190 };

/**
 * The fill starts at the far end, 1, and runs back by 1 to 0, so the strip is whole at first.
 */
const strip: NodeData = {
  name: 'sprDescBg',
  parts: [{ type: 'Sprite', frame: frame('game', 'secret/caption'), mode: 'filled', fillStart: 1, fillRange: -1 }],
};

const stage = band(540, 520, [
  glow(500),
  picture('node180', 'game', 'secret/old'),
  at(8, -164, group('#caption', [strip, at(0, 2, text('labelDesc', '18岁的样子', 'label', { size: 36 }))])),
  at(
    0,
    -6,
    group('#glass', [
      group('mirror', []),
      hidden(picture('node18', 'game', 'secret/young')),
      group('mirror_1', []),
      hidden(looping(text('labClickMirror', '触碰镜子', 'title'), swing('y', -6, 6, 0.7))),
      group('nodeTouch', [], 340, 420),
    ]),
  ),
]);

/**
 * `btnShare` waits hidden in the very place of `btnVideo`; only one of the two should show.
 */
const content = group('#content', [
  at(0, 134, stage),
  at(-BUTTONS.x, BUTTONS.y, button('btnClose', 'purple', '关闭')),
  at(BUTTONS.x, BUTTONS.y, videoButton('btnVideo', '查看照片')),
  at(BUTTONS.x, BUTTONS.y, hidden(button('btnShare', 'blue', '炫耀彩蛋', { labelName: 'labShare' }))),
]);

export default screen('EggEighteenView', [
  at(0, LIFT, panel('噬眠者的相册', 600, 780, [at(0, -LIFT, content)], { close: false })),
  // On OPPO, this place is free.
  hidden(at(-BUTTONS.x, BUTTONS.y, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
]);
