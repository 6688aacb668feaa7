import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, grid, group, hidden, holding, pin, sized, sliced, squashing, stretched, text } from '../../../kit';

/** As many kinds as a side can have at the same time. */
const SLOTS = 12;
const SIZE = 56;

const icon: NodeData = squashing(
  group(
    'sprSkillIcon',
    [
      { name: 'icon', scaleX: 0.36, scaleY: 0.36, parts: [{ type: 'Sprite' }] },
      at(
        19,
        -18,
        holding(sized('#count', 'common', 'dot/count', 26), text('labSkillCount', '1', 'caption', { size: 18 })),
      ),
    ],
    SIZE,
    SIZE,
  ),
);

const note = holding(
  { ...sliced('sprRogueSkillDesMask', 'tag/price', 400, 62), anchorX: 0 },
  at(200, 0, text('labRogueSkillDes', '150秒内，炮台装弹快22% *1', 'caption', { size: 22, width: 372 })),
);

/** Below the counters, where other games have their ghost's head. */
export default stretched(
  group('TakenSkills', [
    pin(
      { left: 10, top: 152 },
      grid(
        6,
        Array.from({ length: SLOTS }, () => icon),
        { name: 'rogueSkillLayer', gap: 4 },
      ),
    ),
    pin({ left: 10, top: 280 }, hidden(note)),
  ]),
);
