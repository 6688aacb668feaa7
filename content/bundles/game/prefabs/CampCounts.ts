import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { at, column, group, holding, pin, sliced, stretched, text } from '../../../kit';

const [WIDTH, ICON] = [138, 54];

/** The ghosts that a camp has sent out. In the colours of the duel's room, as the bars over them. */
const camp = (number: number, colour: 'blue' | 'red'): NodeData =>
  holding(
    sliced(`imgCamp${number}`, `tag/${colour}`, WIDTH, 46),
    {
      name: `imgGroupIcon${number}`,
      x: ICON / 2 - WIDTH / 2 - 4,
      width: ICON,
      height: ICON,
      parts: [{ type: 'Sprite', sizeMode: 'own' }],
    },
    at(24, 1, text(`labGroupCount${number}`, '数量:0', 'caption', { size: 23, width: 82 })),
  );

/** Below the duellists' heads: the middle belongs to the other one's door, with most of the ghosts before it. */
export default stretched(
  group('CampCounts', [
    pin({ right: 12, top: 192 }, column([camp(1, 'blue'), camp(2, 'red')], { name: 'ghostGroupCount', gap: 6 })),
  ]),
);
