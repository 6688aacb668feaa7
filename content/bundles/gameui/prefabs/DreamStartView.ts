/*
 * Lays out the offer made when the player first lies down: a scene, a row of three gifts, and
 * buttons to take them all for a video or to decline.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  acceptButton,
  at,
  card,
  declineButton,
  icon,
  offerPanel,
  picture,
  row,
  screen,
  sized,
  text,
} from '../../../kit';

/**
 * The width is fixed at 156, so longer words take a smaller size, as the third gift does with 26.
 */
const gift = (sign: NodeData, labelName: string, words: string, size = 34): NodeData =>
  card('#gift', 178, 140, [at(0, 28, sign), at(0, -32, text(labelName, words, 'name', { size, width: 156 }))]);

const gifts = [
  gift(icon('coin', 68), 'labCoin', '+150'),
  gift(icon('energy', 68), 'labEnergy', '+50'),
  gift(sized('_arrow', 'common', 'mark/upgrade', 62), '_label', '床和门升1级', 26),
];

/** What a video brings when the player first lies down. */
export default screen('DreamStartView', [
  offerPanel('美梦开局', [at(0, 46, picture('_scene', 'gameui', 'offer/dream')), at(0, -202, row(gifts, { gap: 6 }))]),
  acceptButton('btnVideo', '全部领取'),
  declineButton('btnClose', '直接睡觉'),
]);
