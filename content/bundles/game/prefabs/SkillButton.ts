/*
 * Builds one skill button as layers on a single node of 104 by 108. The two faces lie at the same
 * spot, the bar after the background and so above it, and the name picture and the title text
 * share another spot. The badges for the video, the time, the count and the gathered amount start
 * hidden, so a plain skill shows none of them.
 */
import type { NodeData, PartData } from '../../../../src/engine/assets/PrefabData';
import { at, dot, group, hidden, holding, icon, mark, rewarding, sliced, squashing, text } from '../../../kit';

const SIZE = 96;

/**
 * The caller's settings are spread last, so they win over the defaults here. That is how the bar
 * becomes a radial fill while it keeps the size and sizeMode of the face below it.
 */
const face = (name: string, sprite: Partial<PartData> = {}): NodeData => ({
  name,
  width: SIZE,
  height: SIZE,
  parts: [{ type: 'Sprite', sizeMode: 'own', ...sprite }],
});

/**
 * It is placed at x -92, outside the button's left edge at -52, so it needs free room on that
 * side.
 */
const clock = holding(
  sliced('specialClock', 'tag/price', 96, 48),
  at(-22, 1, icon('stopwatch', 36)),
  at(17, 0, text('labSpecialTime', ':19', 'gain', { size: 25 })),
);

/** The code gives it its pictures. While the skill rests, the bright one grows back over the dark one like a clock's hand. */
export default rewarding(
  squashing(
    group(
      'SkillButton',
      [
        at(0, 6, face('imgSkillBg')),
        at(0, 6, hidden(face('imgSkillBar', { mode: 'filled', fillAxis: 'radial', fillStart: 0.25 }))),
        at(0, -36, { name: 'imgSkillName', parts: [{ type: 'Sprite' }] }),
        at(0, -36, text('labelTitle', '', 'caption', { size: 22 })),
        at(28, 34, hidden(mark('video', 'imgVideo'))),
        at(30, 36, dot()),
        at(-92, 6, hidden(clock)),
        at(
          -30,
          36,
          hidden(holding(sliced('imgCount', 'tag/price', 66, 40), text('labelCount', '3/3', 'gain', { size: 22 }))),
        ),
        at(
          0,
          44,
          hidden(
            holding(
              sliced('imgGathered', 'tag/price', 92, 38),
              text('labelGathered', '12/30', 'gain', { size: 20, width: 76 }),
            ),
          ),
        ),
      ],
      104,
      108,
    ),
  ),
);
