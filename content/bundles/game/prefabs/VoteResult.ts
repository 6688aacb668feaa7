import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { tones } from '../../../art/palette';
import { at, group, hidden, holding, looping, pin, popping, sliced, stretched, swing, text } from '../../../kit';

const [WIDTH, HEIGHT] = [520, 104];

/** A card under its plate, as that with the player's goal. It keeps no touches. */
function sign(name: string, tip: NodeData, result: NodeData): NodeData {
  const plate = holding(sliced('#plate', 'pill/alarm', WIDTH - 10, 70), at(0, 3, tip));
  const body = at(0, -7, sliced('_body', 'panel', WIDTH - 120, HEIGHT + 22));
  return hidden(
    pin(
      { top: 290, horizontalCenter: 74 },
      popping(
        group(
          name,
          [body, at(0, -16, looping(result, swing('scale', 0.95, 1.05, 0.4))), at(0, HEIGHT / 2 + 6, plate)],
          WIDTH,
          HEIGHT,
        ),
      ),
    ),
  );
}

const tip = (name: string, words: string): NodeData => text(name, words, 'label', { size: 27, width: WIDTH - 60 });
const result = (name: string, words: string): NodeData =>
  text(name, words, 'name', { size: 56, colour: tones.red.shade, width: WIDTH - 170 });

/** What the vote has come to. */
export default stretched(
  group('VoteResult', [
    sign('warningHard', tip('labHardTip', '根据玩家选择，本局噬眠者属性为'), result('labHardValue', '100%')),
    sign('warningHell', tip('_all', '全员同意，地狱的门开了'), result('_hell', '地狱难度')),
  ]),
);
