/*
 * Lays out the list from which each player picks a difficulty, between a title and goal above and
 * hints below. The whole column is pinned to the vertical centre.
 */
import type { NodeData } from '../../../../../../src/engine/assets/PrefabData';
import { at, column, frame, group, pin, screen, squashing, text } from '../../../../../kit';

const [WIDTH, HEIGHT] = [608, 148];
/**
 * With gaps of 6, the list is 5 × 148 + 4 × 6 = 764 high.
 */
const CHOICES = 5;

/** The code deals them, and gives them their pictures. */
function choice(i: number): NodeData {
  // Nodes count from 0 but pictures from 1: _choice0 starts with hardImage/1 and hardName/1.
  const sprite = (name: string, folder: string): NodeData => ({
    name,
    parts: [{ type: 'Sprite', frame: frame('remote', `${folder}/${i + 1}`) }],
  });
  const face = group('all', [sprite('_bgIcon', 'hardImage'), at(104, 0, sprite('_icon', 'hardName'))], WIDTH, HEIGHT);
  return squashing(group(`_choice${i}`, [face], WIDTH, HEIGHT));
}

export default screen('HardSelectView', [
  pin(
    { verticalCenter: 0 },
    column(
      [
        text('_title', '今晚的噬眠者多凶？', 'banner', { size: 54, width: 640 }),
        text('labGoal', '各守各的门，一起撑过100关', 'label', { size: 29, width: 640 }),
        column(
          Array.from({ length: CHOICES }, (_, i) => choice(i)),
          { name: 'content', gap: 6 },
        ),
        text('_how', '每人选一个，取平均', 'label', { size: 26 }),
        text('labTips', '(10)秒后自动选择', 'label', { size: 31, width: 500 }),
      ],
      { gap: 16 },
    ),
  ),
]);
