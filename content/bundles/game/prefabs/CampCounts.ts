import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { colours } from '../../../art/palette';
import { at, holding, row, sliced, text } from '../../../kit';

const [WIDTH, ICON] = [140, 54];

/** The ghosts that a camp has sent out, in its colour. */
const camp = (number: number, colour: 'blue' | 'red'): NodeData =>
  holding(
    sliced(`#camp${number}`, `tag/${colour}`, WIDTH, 46),
    {
      name: `imgGroupIcon${number}`,
      x: ICON / 2 - WIDTH / 2,
      width: ICON,
      height: ICON,
      parts: [{ type: 'Sprite', sizeMode: 'own' }],
    },
    at(24, 1, text(`labGroupCount${number}`, '数量:0', 'caption', { size: 23, width: 82, colour: colours.card })),
  );

export default row([camp(1, 'blue'), camp(2, 'red')], { name: 'ghostGroupCount', gap: 8 });
