/*
 * Builds the vote for the most popular host: a column with one card per entry of `HEADS`, a
 * thank-you that fades in and out, and a hidden store of the same heads. Names and votes are
 * samples.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  banner,
  card,
  column,
  glow,
  group,
  hidden,
  icon,
  panel,
  picture,
  screen,
  text,
  track,
  videoButton,
  withClip,
} from '../../../kit';

/** The sleeper whose head each candidate wears, in the order of `res` in the table "false_voting". */
const HEADS = [15, 7, 4, 1, 8, 12];

/**
 * Called through `map`, once per head; each card gets the same name, `#entry`, so their order
 * tells them apart.
 */
const entry = (head: number): NodeData =>
  card('#entry', 570, 122, [
    at(-220, 3, picture('sprHead', 'game', `head/${head}`)),
    at(-162, 23, text('labName', '汤圆不加糖', 'name', { align: 'left', width: 250 })),
    at(-162, -18, text('labVoteNum', '925票', 'body', { size: 26, align: 'left', width: 250 })),
    at(186, 2, videoButton('btnVote', '投票', { size: 'small' })),
  ]);

/**
 * Fades in within 0.15 s, stays until 1.3 s and is gone at 1.6 s.
 */
const thanks = withClip(
  group('voteAniNode', [glow(640), at(0, 150, icon('hearts', 150)), banner('谢谢你的一票')]),
  'thanks',
  track('opacity', [0, 0], [0.15, 255], [1.3, 255], [1.6, 0]),
);

/**
 * The store's names count from 1 in the order of `HEADS`: `_1` is head 15, `_6` is head 12.
 */
export default screen('DouyinVoteView', [
  panel('主播人气投票', 620, 980, [
    at(0, -18, column(HEADS.map(entry), { name: 'voteList', gap: 8 })),
    at(0, -438, text('labHint', '票数每小时刷新一次', 'body')),
  ]),
  hidden(thanks),
  hidden(
    group(
      'headStore',
      HEADS.map((head, i) => picture(`_${i + 1}`, 'game', `head/${head}`)),
    ),
  ),
]);
