import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { aboveAd, at, dot, group, hidden, holding, icon, pin, sliced, squashing, text } from '../../../kit';

const [WIDTH, HEIGHT] = [290, 58];

/** All that a folded strip says of the reward that waits. */
const gift = hidden(at(-58, 2, icon('gift', 50, 'gift')));

/** Only the button takes touches: a large room may lie behind the rest. */
const strip = holding(
  sliced('bg', 'pill', WIDTH, HEIGHT),
  at(-126, 2, text('labContent', '建造1台售货机', 'caption', { size: 23, align: 'left', width: 166 })),
  at(90, 2, squashing(group('btnGet', [gift, text('labGet', '未完成', 'caption', { size: 25, width: 84 })], 110, 76))),
  at(WIDTH / 2 - 12, 20, dot()),
  hidden(at(60, 32, text('labRewards', '神秘币 + 5', 'gain', { size: 26, width: 180 }))),
);

const place = (name: string, ...held: NodeData[]): NodeData => group(name, held, WIDTH, HEIGHT);

/** Between the skills and above the warnings, or beside the pause button where the player's room reaches down so far. */
export default aboveAd(
  group('TaskPanel', [pin({ bottom: 108 }, place('low', strip)), pin({ top: 160, left: 92 }, place('high'))]),
);
