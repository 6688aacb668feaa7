import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { aboveAd, at, group, hidden, holding, pin, popping, sliced, text } from '../../../kit';

const [WIDTH, HEIGHT] = [492, 96];

/** Not the kit's panel, which keeps touches: the player is on his way already. */
const card = group(
  'card',
  [
    at(0, -7, sliced('_body', 'panel', WIDTH + 12, HEIGHT + 22)),
    at(0, -14, text('labHow', '找张床躺下，造炮台打败噬眠者', 'name', { size: 29, width: WIDTH - 48 })),
    at(
      0,
      HEIGHT / 2,
      holding(sliced('#plate', 'pill/clock', 290, 70), at(0, 3, text('labWho', '你是噬眠者', 'gain', { width: 250 }))),
    ),
  ],
  WIDTH,
  HEIGHT,
);

const place = (name: string, ...held: NodeData[]): NodeData => group(name, held, WIDTH, HEIGHT);

/** Below the clocks and the heads, beside the ghost's, above the large signs. Or above the task. */
export default aboveAd(
  group('Goal', [
    pin({ top: 256, horizontalCenter: 74 }, place('high', hidden(popping(card)))),
    pin({ bottom: 196 }, place('low')),
  ]),
);
