/*
 * Lays out the dialog with two dance privileges side by side, each with its own video button. The
 * cards are children of the panel, while the buttons lie on the screen itself.
 */
import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import { DANCE_FREEZING_TIME } from '../../../../../../src/foundation/define/GameDefine';
import {
  at,
  band,
  card,
  group,
  panel,
  paragraph,
  picture,
  popping,
  screen,
  stretched,
  text,
  videoButton,
} from '../../../../../kit';

/**
 * Half the distance between the card centres: 312 less a width of 300 leaves a gap of 12.
 */
const APART = 156;

const offer = (art: string, name: string, words: string): NodeData =>
  card('#offer', 300, 540, [
    at(0, 130, band(268, 244, [picture('_art', 'game', `offer/${art}`)])),
    at(0, -26, text('_name', name, 'name', { size: 34 })),
    at(0, -96, paragraph('_words', words, 268, 'body', { size: 24 })),
  ]);

/**
 * Placed in screen coordinates, not the panel's, which is raised by 60: moving the panel means
 * moving these too.
 */
const buy = (name: string): NodeData => popping(videoButton(name, '获得'));

/** What a video brings during the dance. */
export default screen('DanceVipView', [
  stretched(group('imgMask', [])),
  at(
    0,
    60,
    panel('舞会特权', 660, 690, [
      at(-APART, -42, offer('freeze', '抢先一步', `噬眠者和室友\n多跳${DANCE_FREEZING_TIME}秒，你先挑房`)),
      at(APART, -42, offer('encore', '再来一曲', '下次房门被砸坏时\n立刻开始新的舞会')),
    ]),
  ),
  at(-APART, -180, buy('btnSkill1')),
  at(APART, -180, buy('btnSkill2')),
]);
