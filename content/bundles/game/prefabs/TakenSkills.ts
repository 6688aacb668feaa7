/*
 * Builds the column of skill icons at the left of the screen and, beside it, a hidden note that
 * describes a skill. The note starts at x 82, to the right of the icons, which begin at 18 and are
 * 56 wide, so it covers none of them.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import {
  at,
  column,
  group,
  hidden,
  holding,
  paragraph,
  pin,
  sized,
  sliced,
  squashing,
  stretched,
  text,
} from '../../../kit';

/** As many kinds as a side can have at the same time. */
const SLOTS = 12;
/**
 * With the gap of 4, twelve icons make a column of 12 * 56 + 11 * 4 = 716.
 */
const SIZE = 56;

/**
 * All the slots hold this same object, name included, so a change made to it in one slot would
 * show in every slot. Only their place in the column tells them apart.
 */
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
  sliced('sprRogueSkillDesMask', 'tag/price', 430, 104),
  paragraph('labRogueSkillDes', '整局有效\n洒水壶等散射塔\n伤害提高150% *1', 394, 'message', {
    size: 24,
    colour: '#ffffff',
  }),
);

/** Below the pause button, where other rooms show friends. */
export default stretched(
  group('TakenSkills', [
    pin(
      { left: 18, top: 244 },
      column(
        Array.from({ length: SLOTS }, () => icon),
        { name: 'rogueSkillLayer', gap: 4 },
      ),
    ),
    pin({ left: 82, top: 240 }, hidden(note)),
  ]),
);
