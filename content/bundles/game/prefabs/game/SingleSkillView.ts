/*
 * Lays out the dialog in which the player picks one of two skill cards. The left card is free; the
 * right place holds either a card paid for with a video or a second free one. The cards share
 * their size and heights, so the two sides line up.
 */
import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import {
  at,
  band,
  button,
  card,
  cardArt,
  group,
  hidden,
  looping,
  panel,
  paragraph,
  popping,
  rays,
  screen,
  tag,
  text,
  track,
  videoButton,
} from '../../../../kit';
import { rgb } from '../../../../kit/nodes';
import { adMarkers } from '../../menu/offers';
import { blank } from '../../pieces/skillCards';

const CARD = { width: 300, height: 520, words: 276 };
/**
 * Heights count from the card's centre. Half of 520 is 260, so a button at -192 sits 68 above the
 * lower edge.
 */
const [PICTURE_Y, NAME_Y, BUTTON_Y] = [124, -6, -192];

/**
 * Returns a copy in which each part of the label has the outline; the label passed in stays as it
 * was, and one without parts gains none.
 */
function outlined(label: NodeData, colour: string, width: number): NodeData {
  return { ...label, parts: label.parts?.map((part) => ({ ...part, outline: { color: rgb(colour), width } })) };
}

/**
 * With the anchor at its top, a longer description grows downwards from -54 and stays clear of the
 * name at -6.
 */
const effect = (name: string): NodeData => ({
  ...at(0, -54, paragraph(name, '30秒内，金币收入变成1.5倍', CARD.words, 'message', { size: 23 })),
  anchorY: 1,
});

const free = card('#free', CARD.width, CARD.height, [
  at(0, PICTURE_Y, cardArt('basic', [blank('icon1')], 190)),
  at(0, NAME_Y, text('labName1', '压岁钱到账', 'name', { size: 38, width: CARD.words })),
  effect('labDes1'),
  at(0, BUTTON_Y, button('btnNormal', 'purple', '选这个')),
  at(0, CARD.height / 2 - 6, tag('普通', 'blue')),
]);

const superName = text('labName2', '压岁钱到账', 'label', { size: 38, width: CARD.words, colour: '#fff66c' });
/**
 * A full turn ends at the angle where it began, so the loop restarts without a jump.
 */
const turning = looping(rays(290), track('angle', [0, 0], [16, -360]));

const forVideo = band(
  CARD.width,
  CARD.height,
  [
    at(0, PICTURE_Y, group('#prize', [turning, blank('icon2', 1.15)])),
    at(0, NAME_Y, outlined(superName, '#e84200', 7)),
    outlined(effect('labDes2'), '#ffffff', 6),
    at(0, BUTTON_Y, videoButton('btnVideo', '选这个')),
    at(0, CARD.height / 2 - 6, tag('超级', 'orange')),
  ],
  'skillbg2',
);

/** Where nobody pays for the second card, as in an online match. */
const alsoFree = card('skillbg3', CARD.width, CARD.height, [
  at(0, PICTURE_Y, cardArt('tech', [blank('icon3')], 190)),
  at(0, NAME_Y, text('labName3', '木头人', 'name', { size: 38, width: CARD.words })),
  effect('labDes3'),
  at(0, BUTTON_Y, button('btnNormal1', 'purple', '选这个')),
  at(0, CARD.height / 2 - 6, tag('普通', 'blue')),
]);

/**
 * The last two cards share one place, so show one and hide the other. Cards 300 wide at -157 and
 * 157 leave a gap of 14.
 */
export default screen('SingleSkillView', [
  panel(
    '选一张技能卡',
    664,
    696,
    [
      at(-157, -48, popping(free, 0.07)),
      at(157, -48, popping(forVideo, 0.14)),
      hidden(at(157, -48, popping(alsoFree, 0.14))),
    ],
    {
      close: false,
    },
  ),
  hidden(at(0, -386, text('labTips', '（10）秒后自动选择', 'label', { width: 600 }))),
  hidden(at(0, -420, button('btnAd', 'blue', '查看广告', { labelName: 'labAd' }))),
  ...adMarkers(520),
]);
